#pragma once
#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "host/Host.h"
#include "host/core/Files.h"

namespace Ombrel {

// Shows scenes and templates of the `Resources`, and does with them what a list of words says.
class Preview {
 public:
  static const char* const Steps;  // for people

  // `step` lets one frame pass.
  Preview(Host::Files::Path pictureFolder, std::function<void()> step)
      : _pictureFolder(std::move(pictureFolder)), _step(std::move(step)) {}

  void Add(const std::string& key);  // a scene is opened; a template gets the camera or canvas that it lacks
  void Do(const std::vector<std::string>& words);
  void Save(const std::string& name);

  std::vector<Host::Files::Path> Pictures;  // those saved

 private:
  void DoOne(const std::string& verb);
  void DoWithObject(const std::string& verb);
  void Animate(const std::string& verb, Host::SceneObject& object);
  void EnsureCamera();
  void PrintTree() const;

  std::string NextWord();
  float NextNumber();
  Host::Vector3 NextVector() { return {NextNumber(), NextNumber(), NextNumber()}; }
  Host::Ref<Host::SceneObject> NextObject();

  Host::Files::Path _pictureFolder;
  std::function<void()> _step;
  std::deque<std::string> _words;
  Host::Ref<Host::SceneObject> _last;
};

}  // namespace Ombrel
