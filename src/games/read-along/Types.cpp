/*
 * Puts the classes of the read-along into the host's type registry, after the types that the games
 * share. A new class that content refers to by name has to be added to one of these groups as
 * well. Several of the classes are just forward declared in ReadingWithPimm.h, which is why their
 * full headers are included here.
 */
#include "games/read-along/Types.h"

#include "games/common/Types.h"
#include "games/read-along/ReadingWithPimmGameBootstrap.h"
#include "games/read-along/Scenes.h"
#include "games/read-along/Versions.h"
#include "games/read-along/gameplay/PracticeGameplayController.h"
#include "games/read-along/projector/DragAndDrop.h"
#include "games/read-along/projector/ProjectorController.h"
#include "games/read-along/projector/ReadOutLoudIcon.h"
#include "games/read-along/projector/TextController.h"
#include "games/read-along/world/SoundCues.h"

namespace Pimm = Ombrel::Keldra::Reading::ReadingWithPimm;

void RegisterReadAlongTypes() {
  RegisterGamesCommonTypes();
  using Host::TypeRegistry;
  TypeRegistry::Add<Pimm::ReadingWithPimmGameBootstrap, Ombrel::GameSdk::Metadata::ReadingWithPimmVersionProvider>();
  TypeRegistry::Add<Pimm::Scenes::GameEntryManager, Pimm::Scenes::GameEntrySettings, Pimm::Scenes::GameScene,
                    Pimm::Scenes::GameSceneData>();
  // GameplayController is missing from the list because its SetupStory is pure virtual, so no
  // object of it can be made.
  TypeRegistry::Add<Pimm::Gameplay::PracticeGameplayController, Pimm::Gameplay::BasicGameplaySettings>();
  TypeRegistry::Add<Pimm::ProjectorController, Pimm::TextController, Pimm::DragAndDrop, Pimm::ReadOutLoudIcon,
                    Pimm::SpriteDictionary, Pimm::SoundCues>();
  TypeRegistry::Add<Pimm::PlayButton, Pimm::NextButton, Pimm::YesButton, Pimm::NoButton, Pimm::PictureButton>();
}
