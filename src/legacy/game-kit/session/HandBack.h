#pragma once

// What every way from a legacy game back to the shell begins with.
namespace Ombrel::Keldra::Reading::GameSession::HandBack {

// The legacy app goes at the end of the frame, with its container and its screens.
void DestroyLegacyApp();

// The shell is to report no result and to open the hub. Otherwise it gives stars, also for a game that never ran.
void MarkUnfinished();

}  // namespace Ombrel::Keldra::Reading::GameSession::HandBack
