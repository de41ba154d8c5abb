#pragma once

namespace Host {

// What a running component derives from to hear that its object is about to get another parent. It still has
// the old one in the call; `Component::OnParentChanged` follows.
struct IParentListener {
  virtual ~IParentListener() = default;
  virtual void OnParentChanging() = 0;
};

}  // namespace Host
