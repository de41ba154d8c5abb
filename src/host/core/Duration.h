#pragma once
#include <chrono>

namespace Host {

using namespace std::chrono_literals;
using Duration = std::chrono::duration<double>;  // 0.3s, 250ms, Duration(_fadeTime)

}  // namespace Host
