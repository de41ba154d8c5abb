#pragma once

namespace Ombrel {

// What an event hands on that has nothing to tell but its sender.
struct EventArgs {};

}  // namespace Ombrel
