#pragma once
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// Measures a letter in the shape of its animal. Corners that it is not given are those of the shared rig.
class AnimalLetter final : public Host::Component {
 public:
  static void Describe(Host::Description<AnimalLetter>& d) {
    d.Field("_cornerLowerLf", &AnimalLetter::_cornerLowerLf)
        .Field("_cornerLowerRt", &AnimalLetter::_cornerLowerRt)
        .Field("_cornerUpperLf", &AnimalLetter::_cornerUpperLf)
        .Field("_cornerUpperRt", &AnimalLetter::_cornerUpperRt);
  }

  float LetterAlignmentWidth() const { return glm::distance(_cornerLowerLf->Position(), _cornerLowerRt->Position()); }
  float LetterAlignmentHeight() const { return glm::distance(_cornerLowerLf->Position(), _cornerUpperLf->Position()); }

 private:
  void OnCreated() override {
    if (_cornerLowerLf) return;
    _cornerLowerLf = Owner().Find("Corners/LowerLeft");
    _cornerLowerRt = Owner().Find("Corners/LowerRight");
    _cornerUpperLf = Owner().Find("Corners/UpperLeft");
    _cornerUpperRt = Owner().Find("Corners/UpperRight");
  }

  Host::Ref<Host::SceneObject> _cornerLowerLf, _cornerLowerRt, _cornerUpperLf, _cornerUpperRt;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
