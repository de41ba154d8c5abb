#include "shell/parent-gate/MultiplicationParentGate.h"

#include "host/frame/Chance.h"
#include "host/window/Screen.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr int LowestNum = 2, HighestNum = 9;
constexpr float DefaultYAnchor = 0.5f, PortraitYAnchor = 0.65f;  // upright, the device's keyboard needs the room

static int SanitizeAnswer(std::string_view input) { return ParseNumber<int>(input).value_or(-1); }

void MultiplicationParentGate::Describe(Description<MultiplicationParentGate>& d) {
  using Self = MultiplicationParentGate;
  d.Bases<IParentGate>()
      .Field("_dismissableBg", &Self::_dismissableBg)
      .Field("_parentGateContainer", &Self::_parentGateContainer)
      .Field("_firstNumText", &Self::_firstNumText)
      .Field("_secondNumText", &Self::_secondNumText)
      .Field("_answer", &Self::_answer);
}

void MultiplicationParentGate::OnCreated() {
  Hide();
  SetLayout();
}

void MultiplicationParentGate::OnEnabled() {
  _dismissableBg->Clicked.Add({this, &MultiplicationParentGate::Hide});
  _answer->EditEnded.Add({this, &MultiplicationParentGate::OnFieldLeft});
  _answer->Submitted.Add({this, &MultiplicationParentGate::ReadInput});
}

void MultiplicationParentGate::OnDisabled() {
  _dismissableBg->Clicked.Remove({this, &MultiplicationParentGate::Hide});
  _answer->EditEnded.Remove({this, &MultiplicationParentGate::OnFieldLeft});
  _answer->Submitted.Remove({this, &MultiplicationParentGate::ReadInput});
}

void MultiplicationParentGate::SetLayout() {
  Vector2 anchor(0.5f, The<Screen>().Orientation() == Orientation::Portrait ? PortraitYAnchor : DefaultYAnchor);
  _parentGateContainer->SetAnchors(anchor, anchor);
  _parentGateContainer->SetAnchoredPosition({0, 0});
}

void MultiplicationParentGate::Present(Callback<bool> callback) { PresentAndAnswer(std::move(callback)).Forget(); }

Task<> MultiplicationParentGate::PresentAndAnswer(Callback<bool> callback) { callback(co_await Present()); }

Task<bool> MultiplicationParentGate::Present() {
  Show();
  co_await Until([this] { return _isCorrect.has_value(); }, _lifetime);
  bool isCorrect = *_isCorrect;
  Hide();
  co_return isCorrect;
}

void MultiplicationParentGate::Show() {
  _isCorrect.reset();
  _dismissableBg->Owner().SetActive(true);
  GenerateProblem();
  UpdateDisplay();
  _answer->Focus();
}

void MultiplicationParentGate::Hide() {
  _dismissableBg->Owner().SetActive(false);
  _isCorrect = false;
}

void MultiplicationParentGate::GenerateProblem() {
  _firstNum = The<Chance>().Int(LowestNum, HighestNum + 1);
  _secondNum = The<Chance>().Int(LowestNum, HighestNum + 1);
  _product = _firstNum * _secondNum;
}

void MultiplicationParentGate::UpdateDisplay() {
  _firstNumText->SetText(std::to_string(_firstNum));
  _secondNumText->SetText(std::to_string(_secondNum));
  _answer->SetText("");
}

// The field has the keyboard from the start, so leaving it empty is no answer yet.
void MultiplicationParentGate::OnFieldLeft(std::string input) {
  if (!input.empty()) ReadInput(std::move(input));
}

void MultiplicationParentGate::ReadInput(std::string input) {
  if (!_isCorrect.has_value()) _isCorrect = SanitizeAnswer(input) == _product;
}

}  // namespace Ombrel::Shell
