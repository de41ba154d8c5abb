#pragma once
#include "games/word-house/data/ScoreService.h"
#include "games/word-house/data/WordUnits.h"
#include "games/word-house/house/BirdHouseEvents.h"
#include "games/word-house/house/BirdHouseView.h"
#include "games/word-house/tiles/AnimalSprites.h"
#include "games/word-house/tiles/QuillfinchTile.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse {

using DoneButtonUpdateFunctionToCall = Host::Callback<bool>;  // false when the boxes are full, true when no longer

// The play piece: three answer boxes, the slider that blends them, the check mark and the pendulum. It keeps the boxed
// tiles in their seats and decides when an answer may be submitted. Locators, lights and animators are its view's.
class BirdHouseController final : public BrambletMVC::Core::Controller<BirdHouseModel, BirdHouseView>,
                                  public BirdHouseEvents {
 public:
  static void Describe(Host::Description<BirdHouseController>& d);

  Host::Ref<IGameWorldController> WorldController;
  BoxList AllDropTargets;  // from the left
  DoneButtonUpdateFunctionToCall DoneButtonActiveFunction;

  void OnReady() override;
  void SetActive(bool isActive) { View()->MyTransform->SetActive(isActive); }
  void Pause();
  void Resume();
  const AnimalSprites& Animals() const { return *_animalSprites; }
  Place TweebleTransform() const { return View()->TweebleLocator; }
  Place CuckooTransform() const { return View()->CuckooLocator; }
  Place SliderLocator() const { return View()->SliderSceneObject; }

  // The boxes.
  Host::Ref<TileDropTarget> GetSingleTargetTileDropTarget(int position) const { return AllDropTargets.at(position); }
  BoxList GetTargetTileDropTarget(int position) const { return {GetSingleTargetTileDropTarget(position)}; }
  BoxList GetCurrentRoundTileTargets() const;  // the empty ones
  TileList BoxedTiles() const;
  int GetNumberOfTilesOnBench() const { return static_cast<int>(BoxedTiles().size()); }
  bool HaveNeededNumberOfTiles() const;
  Texts GetCombinedTileStringArray() const;
  std::string GetCombinedTileString() const;

  void SetTileDropTargetColliders();
  void AnswerChanged(AnswerChange eventType, const std::string& tileText, bool fireEvent, int targetSlot);
  bool ExitWATiles();  // the word's letters go home, the others into the hatch; true if there were such
  void ReturnElkoninBoxTilesBackToHome();
  void ReleaseDropZones();
  void MakeElkoninBoxTilesLookAt(Place toLookAt, Host::Ref<QuillfinchTile> exceptThisTile);
  Place FindNextElkoninBoxTransform(Host::Ref<QuillfinchTile> notThisTile) const;

  // Seats: the middle of a box, or else the place that suits the sizes of the tiles.
  Place GetWordTileSnapTransform(int index, bool getNormalTransform = false) const;
  Place GetWordTileSnapTransform(int index, const TileList& tiles) const;
  void TweenTilesToSpecialLocators();
  void TweenTilesToSpecialLocators(const TileList& tiles);
  void TweenElkoninTilesBackToSlots();
  void ResetSpotLightPositions();
  void UpdateSpotlightsToCurrentTilePositions();

  // The check mark. Where the child blends by itself, it stays off until the slider has been pulled.
  bool DoneButtonEnabled() const { return View()->IsButtonEnabled(); }
  bool DoneButtonClickable() const { return _doneButtonClickable->IsEnabled(); }
  void SetButtonEnabled(bool toEnable);
  void UpdateDoneButton();

  // In BirdHouseBlending.cpp. They take the boxed tiles from the left, whichever boxes are empty.
  Host::Routine RecitePhonemes(bool elongated, bool moveSlider = false);
  Host::Routine BlendAloud();          // in one of these ways, by the module
  Host::Routine LongSoundBlending();   // sound by sound, then the first two, then the word
  Host::Routine ShortSoundBlending();  // the word only
  Host::Routine SoundBlending();       // sound by sound, and the first two
  Host::Routine AutomaticTileSlidingSequence();
  Host::Routine OpenAndCloseHatch();
  void CloseUpWord(Host::Duration timeToTake);  // the tiles slide together while the slider runs below them
  void MoveSlider(Host::Vector3 toPosition, float speed);

 private:
  Host::Shared<IClickableController> RaiseOnClick(Place object, ClickableEvent BirdHouseEvents::* event);
  void RaiseOnDrag(Place object, DraggableEvent BirdHouseEvents::* event);
  void LerpSpotlightToSpecificPosition(int spotlightIndex, Place seat);

  Host::Routine SliderLerpToSpecificPosition(Host::Vector3 toPosition, float speed);
  void SliderLerpToEnd(Host::Vector3 toPosition, Host::Duration timeToTake);
  Host::Routine SoundOut(Host::Ref<QuillfinchTile> tile);
  void JoinFirstTwo(const TileList& tiles);
  Host::Routine BlendFirstTwo(TileList tiles);
  Host::Routine MouthTheVowel(TileList tiles, Host::Duration wordLength);
  Host::Duration PlayWholeWord();
  std::string BegunWordKey() const;

  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Injected<GameSounds> _sounds;
  Host::Injected<IPlayerDataService> _playerDataService;
  Host::Injected<IScoreService> _score;
  Host::Injected<QuillfinchReporter> _reporter;
  Host::Injected<IGameRoutineService> _gameRoutineService;

  Host::Shared<IClickableController> _doneButtonClickable;
  Host::Ref<AnimalSprites> _animalSprites;
  std::array<Host::RoutineHandle, BoxCount> _spotlightRoutine;
  std::vector<Host::Ref<Host::Animator>> _animatorsToResume;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse
