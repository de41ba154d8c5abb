#pragma once
#include <string>

#include "host/core/Object.h"

namespace Host {

// Something that content is made of: one object in memory, shared by all who use it. A described and
// registered subclass can be written as a file `Name.asset.json` with its "type" and its fields.
class Asset : public Object {
 public:
  const std::string& Name() const { return _name; }
  void SetName(std::string name) { _name = std::move(name); }

 private:
  std::string _name;
};

}  // namespace Host
