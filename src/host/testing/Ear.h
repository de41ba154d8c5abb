#pragma once
#include <map>
#include <string>
#include <vector>

#include "host/sound/AudioClip.h"
#include "host/sound/AudioSource.h"

namespace Host::Testing {

// Notes which clips begin to play, from its making on, whoever plays them.
//
//   Ear ear;
//   finger.Tap("Cat");
//   EXPECT_THAT(ear.Take(), ElementsAre("narr_cat"));
class Ear {
 public:
  Ear();

  std::vector<std::string> Take();            // their names since the last take, in order
  bool Heard(const std::string& name) const;  // since the last take; for `StepUntil`
  bool Hears(const std::string& name) const;  // at this moment

 private:
  struct Notes : Object {
    void Add(const AudioClip& clip, const AudioSource& source);
    std::vector<std::string> Names;
    std::map<const AudioSource*, std::string> Latest;
  };
  Shared<Notes> _notes = Make<Notes>();
};

// A steady tone at half of full loudness: the bytes of a WAV file for `AddContent`, or the clip itself.
std::string ToneFile(Duration length, double frequency = 375);
std::string SpokenFile(const std::string& speaker, Duration length);  // a tone whose file names its artist
Shared<AudioClip> Tone(const std::string& name, Duration length, double frequency = 375);

}  // namespace Host::Testing
