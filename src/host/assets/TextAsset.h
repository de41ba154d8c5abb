#pragma once
#include <string>

#include "host/assets/Asset.h"

namespace Host {

// What stands in a `.txt` or `.csv` file, or in a `.json` file of no other kind.
class TextAsset final : public Asset {
 public:
  explicit TextAsset(std::string text) : _text(std::move(text)) {}
  const std::string& Text() const { return _text; }

 private:
  std::string _text;
};

}  // namespace Host
