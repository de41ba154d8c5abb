#pragma once
#include "choice-activities/frog-and-flies/island/IslandAnimationController.h"
#include "choice-activities/frog-and-flies/island/LilyPadController.h"
#include "choice-activities/frog-and-flies/media/ImageLoader.h"
#include "choice-activities/frog-and-flies/model/ToadsnackCoreModel.h"

namespace Ombrel::Toadsnack {

// One island: it puts its round's words on its prompts, flies and lily pads, and finds them there again.
class RoundController final : public Host::Component {
 public:
  static void Describe(Host::Description<RoundController>& d);

  void Initialize(Host::Shared<ToadsnackCoreModel> model, Host::Shared<ImageLoader> imageLoader,
                  Host::Shared<Host::Material> frogColor);
  void CheckPlayable(const RoundData& round) const;  // an ArgumentException says what does not fit the island

  void SetupPromptWords();
  const std::vector<Host::Ref<PromptController>>& Prompts() const { return _promptControllers; }
  Host::Ref<PromptController> GetPromptControllerByWord(const std::string& text) const;

  void AssignWordsToFlies();                     // by chance; the flies left over are switched off
  std::vector<std::string> GetFlyWords() const;  // from the top
  FlyPosition GetPositionOfFlyFromText(const std::string& text) const;
  void SelectFly(FlyPosition position);  // and no other
  void DeselectFly(FlyPosition position) { FlyAt(position).Deselect(); }
  void SetFlyCorrect(FlyPosition position, bool isCorrect) { FlyAt(position).SetCorrectMaterial(isCorrect); }
  void ChangeSizeOfAllFlies(bool enlarge);

  void SetupLilyPads(const std::vector<WordData>& lilyPadWords);
  void OpenLilyPad(int lilyPadIndex);
  Host::Task<> CloseLilyPads();  // in a ripple

 private:
  FlyController& FlyAt(FlyPosition position) const { return *_flyControllers.at(static_cast<int>(position)); }

  std::vector<Host::Ref<FlyController>> _flyControllers;  // by position
  std::vector<Host::Ref<PromptController>> _promptControllers;
  std::vector<Host::Ref<LilyPadController>> _lilyPadControllers;
  Host::Ref<IslandAnimationController> _islandAnimations;
  std::vector<Host::Ref<Host::Renderer>> _frogMeshes;  // what wears the frog's colour

  Host::Shared<ToadsnackCoreModel> _model;
  Host::Shared<ImageLoader> _imageLoader;
  std::vector<Host::Ref<FlyController>> _fliesInUse;
};

}  // namespace Ombrel::Toadsnack
