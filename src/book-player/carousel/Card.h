#pragma once
#include "book-player/data/PageData.h"

namespace Ombrel::TemplatesBookPlayer {

// One screen of the carousel: a template that is loaded when the reader comes, and taken down when they leave.
class Card : public Host::Object {
 public:
  explicit Card(Host::Shared<ICardData> data) : _data(std::move(data)) {}

  const Host::Shared<ICardData>& Data() const { return _data; }
  Host::Ref<Host::SceneObject> Content() const { return _content; }  // none unless it is loaded

  virtual Host::Task<> Initialize() = 0;
  virtual Host::Task<> Run() = 0;
  virtual void Pause() = 0;
  virtual void Resume() = 0;
  virtual void Cancel() = 0;   // a turn away from it begins
  virtual void Abandon() = 0;  // the book is over: it stays on the screen, but nothing of it goes on

  // Does nothing if it is loaded. If it fails or is cancelled, there is no content afterwards.
  virtual Host::Task<> Load(Host::Shared<Host::Container> container, Host::Ref<Host::SceneObject> parent,
                            Host::CancelToken token = {});
  virtual void End() { OnComplete(this); }
  virtual Host::Task<> Dismiss();  // disposes and unloads it, or pauses one that is to persist
  void DestroyContent();           // without a word to anybody

  Host::Callback<Host::Shared<Card>> OnComplete;

 private:
  static Host::Task<> CheckToUnloadedOldPages();

  Host::Shared<ICardData> _data;
  Host::Ref<Host::SceneObject> _content;
};

}  // namespace Ombrel::TemplatesBookPlayer
