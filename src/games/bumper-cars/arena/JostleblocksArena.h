/*
 * Holds references to the parts of the scene and passes start and end on to them. Describe ties
 * the content's field names to the members, Init hands the round count to Nibbet and starts Crane,
 * and Dispose ends Crane.
 */
#pragma once
#include "games/bumper-cars/arena/JostleblocksCrane.h"
#include "games/bumper-cars/arena/JostleblocksNibbet.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// The parts of the game's world. The cars become its children.
struct JostleblocksArena final : Host::Component {
  static void Describe(Host::Description<JostleblocksArena>& d) {
    using Self = JostleblocksArena;
    // Some strings differ from their member, as _playsetDefault does from PlaysetMesh, so renaming
    // a member must leave its string alone.
    d.Field("_gameCamera", &Self::GameCamera)
        .Field("_crane", &Self::Crane)
        .Field("_nibbet", &Self::Nibbet)
        .Field("_flagWipeLeft", &Self::FlagWipeLeft)
        .Field("_flagWipeRight", &Self::FlagWipeRight)
        .Field("_cameraOutro", &Self::CameraOutro)
        .Field("_introPos", &Self::IntroPos)
        .Field("_outroPos", &Self::OutroPos)
        .Field("_playsetDefault", &Self::PlaysetMesh)
        .Field("_playsetIntro", &Self::IntroMesh)
        .Field("_playsetOutro", &Self::OutroMesh);
  }

  void Init(int roundCount) {
    Nibbet->Init(roundCount);
    Crane->Init();
  }
  void Dispose() override {
    // Crane may be unset here, whereas Init needs both references in place.
    if (Crane) Crane->Dispose();
  }

  Host::Ref<Host::Camera> GameCamera;
  Host::Ref<JostleblocksCrane> Crane;
  Host::Ref<JostleblocksNibbet> Nibbet;
  Host::Ref<Host::Animator> FlagWipeLeft, FlagWipeRight, CameraOutro;
  Host::Ref<Host::SceneObject> IntroPos, OutroPos;                 // where the cars line up
  Host::Ref<Host::SceneObject> PlaysetMesh, IntroMesh, OutroMesh;  // the scenery of each
};

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
