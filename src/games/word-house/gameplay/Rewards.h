#pragma once
#include "games/word-house/gameplay/Storyteller.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// What becomes of a right word: its letters blend into a card, which the cuckoo flies to a nest of the tree if it was
// right at once. A full tree wins the level.
class Rewards final : public Host::Object {
 public:
  static void Describe(Host::Description<Rewards>& d);

  void Setup();  // once the world has been built
  bool IsTreeFull() const { return Tree().WordsEarnedAtMax(); }

  Host::Routine BlendInto(Host::Ref<QuillfinchTile> card);
  Host::Routine Earn(Host::Ref<QuillfinchTile> card);
  Host::Routine PutAside(Host::Ref<QuillfinchTile> card);
  Host::Routine BringBonusCard();
  Host::Routine EarnBonusCard();
  Host::Routine EndLevel();

 private:
  IBirdHouseView& HouseView() const { return *_world->BirdHouse->View(); }
  IScoreTreeView& Tree() const { return *_world->ScoreTree->View(); }
  IChickadeeController& Tweeble() const { return *_world->Chickadee; }
  ICuckooController& Cuckoo() const { return *_world->Cuckoo; }
  const NarratorVoKeys& Narrator() const { return _stage->Lines(); }
  const SfxKeys& Sfx() const { return _stage->Sfx(); }

  Host::Routine CuckooTakes(Host::Ref<QuillfinchTile> card, std::string attachTag);
  Host::Routine AdmireCard(Host::Ref<QuillfinchTile> card);
  Host::Routine FlyToNest(Host::Ref<QuillfinchTile> card);
  Host::Routine EarnedWordAudioRoutine();
  void ShowTree();
  void KeepInNest(Host::Ref<QuillfinchTile> card);
  Host::Routine CelebrateFullTree();
  Host::Routine CountTheWords();

  Host::Injected<IGameWorldController> _world;
  Host::Injected<IPlayerDataService> _round;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<Storyteller> _stage;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
