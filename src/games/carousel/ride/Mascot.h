#pragma once
#include "games/carousel/data/Payloads.h"
#include "games/carousel/ride/ShelfAnchor.h"
#include "host/particles/ParticleEffect.h"
#include "host/scene/Template.h"
#include "legacy/game-kit/touch/Clickable.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// What the slots of a shelf expect, from the left.
struct Ghosts {
  std::vector<std::string> Phonemes, Texts;
  TileList Tiles;
};

// The animal on one seat of the carousel, with a shelf for a word's letters before it and the whole word above it.
class Mascot final : public Host::Component {
 public:
  enum class AnimationState { Idle, ITW_Idle, Submit, CA, WA, Celebrate };
  // S is a slot for one letter, M for several. `Default` goes by the number of sounds.
  enum class TileLayoutGroup { S, SS, SSS, MSS, SSM, SSSS, Default };
  static void Describe(Host::Description<Mascot>& d);
  static TileLayoutGroup GetLayoutGroup(const std::vector<std::string>& ghostPhonemes);

  Host::Event<> MascotTapEvent;
  bool IsWithinTappableBounds = false;  // it was the last to come to the front
  bool CanTap = false;
  std::string Word;  // that it shows in an identify round
  Host::Ref<Host::Collider> Collider;
  Host::Ref<ISpinnertextTile> FinalWordTile;

  // For each round: `Init`, one of the two set-ups, and at its end `Reset`.
  void Init(GameMode mode);
  void SetupBuildWord(Host::Ref<ISpinnertextTile> finalWordTile, Ghosts ghosts, TileLayoutGroup layout);
  void SetupIdentifyWord(Host::Ref<ISpinnertextTile> finalWordTile, TileLayoutGroup layout = TileLayoutGroup::Default,
                         const std::optional<Ghosts>& ghosts = {});  // with ghosts it gets a hidden shelf
  void Reset();

  void AllowClickMascot(bool allow);
  void PlayAnimation(AnimationState state) { _animator->SetTrigger(std::string(Host::NameOf(state))); }
  void PlayMascotSelectAnim() { PlayAnimation(AnimationState::Celebrate); }

  IPromise<> ShowFinalWordTile(bool withCelebration);
  IPromise<> CombineTiles();
  IPromise<> SplitOutTiles(const TileList& tiles);

  const Spinnertext::Anchors& Anchors() const { return _anchors; }
  bool HasCorrectAnswer() const;
  bool HasAtLeastOneTilePlaced() const;
  IPromise<> RemoveAllTiles();  // they jump home
  IPromise<> CleanupCombinedTiles();

 private:
  void CreateShelf(TileLayoutGroup layout, int soundCount);
  void InitSlots(const Ghosts& ghosts, bool canDrop);
  void HideWordTileInHolder();
  bool IsInnerSlot(int index) const;
  void OnButtonDown(Host::Ref<Host::Object>, Host::Shared<ClickableEventArgs>) { MascotTapEvent.Raise(); }

  std::vector<Host::Shared<Host::Template>> _layoutGroups;  // by `TileLayoutGroup`
  Host::Ref<Host::SceneObject> _wordTileHolder;             // the word hangs on its first child

  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Shared<IClickableController> _clickable;
  Host::Ref<Host::SceneObject> _currentLayoutGroup;
  Spinnertext::Anchors _anchors;
  GameMode _gameplayMode = GameMode::build_word;
  Host::Ref<Host::ParticleEffect> _particles;
  Host::Ref<Host::Animator> _animator;
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
