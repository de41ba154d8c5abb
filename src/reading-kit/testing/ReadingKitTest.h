/*
 * Prepares a run in which pieces can be made and heard: the constructor adds their content, binds
 * their services and starts the audio, so a test body finds all of it ready. The helpers then time
 * events on the frame clock and look into a piece's objects.
 */
#pragma once
#include "app/audio/AudioServiceInstaller.h"
#include "app/testing/AppTest.h"
#include "content/ActivityContent.h"
#include "host/testing/Ear.h"
#include "reading-kit/tiles/TilesServiceInstaller.h"
#include "reading-kit/tokens/TokensServiceInstaller.h"
#include "reading-kit/voxlings/VoxlingServiceInstaller.h"

namespace Ombrel::Testing {

// A run with the real tiles, tokens and Voxlings, their factories and the audio service.
class ReadingKitTest : public AppTest {
 protected:
  ReadingKitTest() {
    AddSharedContent({"voxlings", "tiles", "tokens"});
    AudioService::AudioServiceInstaller::InstallBindings(Services());
    Reading::TileService::TilesServiceInstaller::InstallBindings(Services());
    Reading::TokenService::TokensServiceInstaller::InstallBindings(Services());
    Reading::VoxlingService::VoxlingServiceInstaller::InstallBindings(Services());
    // The service can be fetched only after its installer has bound it, and awaiting it here means
    // that no test begins before the audio is ready.
    Await(Get<AudioService::AudioService>()->Initialize(AudioService::Snapshots::Activity));
  }

  // Seconds since the last `StartClock`, when the condition has come true.
  double TimeWhen(const std::function<bool()>& condition) {
    // Time passes in whole frames, so the result is that of the first frame on which the condition
    // was seen to hold. Without a StartClock it counts from 0 on the frame clock.
    StepUntil(condition);
    return (Host::The<Host::Frames>().Time() - _clockStart).count();
  }
  void StartClock() { _clockStart = Host::The<Host::Frames>().Time(); }

  static Host::Ref<Host::Animator> AnimatorOf(const Host::Component& piece) {
    return piece.Owner().GetBelow<Host::Animator>();
  }
  static bool Shows(const Host::Component& piece, std::string_view part) {
    return piece.Owner().FindBelow(part)->IsActiveInHierarchy();
  }

  Host::Testing::Ear ear;

 private:
  Host::Duration _clockStart{};
};

}  // namespace Ombrel::Testing
