#pragma once
#include "host/core/Callback.h"

namespace Ombrel {
namespace Promises::V1 {

namespace Core {
template <class T1 = void>
class Promise;
}

namespace Interfaces {
// What every caller holds: work that somebody finishes later, with a value or without. A typed one converts
// to an untyped one.
template <class T1 = void>
using IPromise = Host::Shared<Core::Promise<T1>>;

// The same in the hands of somebody who only waits for the work.
template <class T1 = void>
using IPromiseBase = IPromise<T1>;
}  // namespace Interfaces

}  // namespace Promises::V1

// The whole legacy side speaks in promises.
using Promises::V1::Core::Promise;
using Promises::V1::Interfaces::IPromise;
using Promises::V1::Interfaces::IPromiseBase;

}  // namespace Ombrel

template <class T1>
inline constexpr bool Host::MayBeDropped<Host::Shared<Ombrel::Promise<T1>>> = false;
