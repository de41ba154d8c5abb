#pragma once
#include <map>
#include <memory>
#include <set>
#include <vector>

#include "host/frame/Facility.h"
#include "host/text/Typeface.h"

struct _FcConfig;

namespace Host {

// The fonts of this machine, for what a font of ours lacks, such as a name in Arabic or Chinese. They are looked
// through when the first such letter comes.
class MachineFonts final : public Facility {
 public:
  MachineFonts();
  ~MachineFonts() override;

  Shared<Typeface> FaceWith(char32_t character, bool isBold);  // the same for a whole script; none if none has it

 private:
  Shared<Typeface> Find(char32_t character, bool isBold) const;

  std::unique_ptr<_FcConfig, void (*)(_FcConfig*)> _fonts;
  std::map<std::pair<int, bool>, std::vector<Shared<Typeface>>> _known;  // by script and weight
  std::set<char32_t> _missing;
};

}  // namespace Host
