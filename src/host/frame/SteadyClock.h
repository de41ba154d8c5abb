#pragma once
#include "host/core/Duration.h"

// For lengths of time in reports. It runs on in the background, and setting the date or the time zone does not move
// it. In a stepped run it goes with the frames.
namespace Host::SteadyClock {

Duration Now();  // since some moment of no meaning

}  // namespace Host::SteadyClock
