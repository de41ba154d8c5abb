/*
 * Gives the birds a common view and controller, both built on a model that carries only view data.
 * When ready, the view makes its animator from that data, and the controller makes the bird's
 * transform clickable. From then on commands run from the controller through the view to the
 * animator, and taps come back out as Clicked.
 */
#pragma once
#include "games/common/world/NamedAnimator.h"
#include "games/word-house/birds/BirdViewData.h"
#include "legacy/util/scene/TransformUtilities.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds {

// Base of a bird's view: an animator whose names, listed in TName, the view data gives.
template <class TViewData, class TName>
class BirdView : public BrambletMVC::Core::View<ModelOf<TViewData>> {
 public:
  using Name = TName;
  using Data = TViewData;

  static void Describe(Host::Description<BirdView>& d) {
    // The type of d depends on the class's parameters, so without the word template the compiler
    // would read the bracket after Bases as less-than.
    d.template Bases<BrambletMVC::Core::View<ModelOf<TViewData>>>().Mark(InjectReference(&BirdView::MyTransform));
  }

  Place MyTransform;
  NamedAnimator<TName> Animator;

  void OnReady() override {
    auto& data = this->Model()->ViewData;
    // NamesIn is answered by the derived view, which a constructor of this base could not yet
    // reach.
    Animator = {TransformUtilities::GetComponentInChild<Host::Animator>(MyTransform, data.AnimatorPath), NamesIn(data)};
  }
  // The controller's SetBool comes through here, so a derived view can act on a flag. Triggers and
  // numbers go to the animator directly.
  virtual void SetBool(TName name, bool isOn) { Animator.SetBool(name, isOn); }

 protected:
  virtual typename NamedAnimator<TName>::Names NamesIn(const TViewData& data) const = 0;
};

// Base of a bird's controller. It tells of taps and passes commands on; the round's sequences direct the bird.
template <class TView>
class BirdController : public BrambletMVC::Core::Controller<ModelOf<typename TView::Data>, TView> {
 public:
  using Name = typename TView::Name;

  static void Describe(Host::Description<BirdController>& d) {
    d.template Bases<BrambletMVC::Core::Controller<ModelOf<typename TView::Data>, TView>>().Mark(
        Injects<&BirdController::_clickableFactory>());
  }

  Host::Ref<IGameWorldController> WorldController;
  ClickableEvent Clicked;

  void OnReady() override {
    _clickable = _clickableFactory->CreateDefault(MyTransform());
    _clickable->ButtonClicked.Add({this, &BirdController::OnClicked});
  }

  Place MyTransform() const { return this->View()->MyTransform; }
  void SetTrigger(Name name) { Animator().SetTrigger(name); }
  void SetBool(Name name, bool isOn) { this->View()->SetBool(name, isOn); }
  void SetFloat(Name name, float value) { Animator().SetFloat(name, value); }
  void SetInt(Name name, int value) { Animator().SetInt(name, value); }
  // Needs a ResetTrigger among the bird's names, but only if Reset is used, as a template's member
  // is compiled on use.
  void Reset() { SetTrigger(Name::ResetTrigger); }

  bool IsCurrentTag(const std::string& tag) const { return Animator().IsCurrentTag(tag); }
  std::function<bool()> UntilTag(Name tag) const { return Animator().UntilTag(tag); }
  std::function<bool()> UntilTag(const std::string& tag) const {
    // The qualified name is needed because a plain UntilTag would find this class's own members.
    return Games::Common::UntilTag(Animator().Animator(), tag);
  }

 protected:
  const NamedAnimator<Name>& Animator() const { return this->View()->Animator; }

 private:
  // Listeners get the bird's controller as the sender, not the clickable.
  void OnClicked(Sender, ClickArgs args) { Clicked.Raise(this, args); }

  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Shared<IClickableController> _clickable;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Birds
