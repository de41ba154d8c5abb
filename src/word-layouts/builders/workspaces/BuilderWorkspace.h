#pragma once
#include "app/states/IStateContainer.h"
#include "host/ui/Toggle.h"
#include "templates/widgets/FeedbackWorkspace.h"
#include "word-layouts/builders/InputHold.h"
#include "word-layouts/builders/rows/TileRow.h"

namespace Ombrel::WordLayouts::Builders {

// A workspace whose answer is a row of tiles. Any row that is not empty may be submitted, and has a play button, which
// lights its tiles in turn for the child to read along.
class BuilderWorkspace : public Templates::FeedbackWorkspaceBase {
 public:
  static void Describe(Host::Description<BuilderWorkspace>& d);

  bool IsInputValid() final;
  bool IsInputComplete() final { return IsInputValid() && Row().ResponseSequence().size() >= AnswerLength(); }
  Host::Task<> TriggerEvent(std::string eventName) final;  // the play button comes back where another try follows

 protected:
  static constexpr Templates::Cue Narration{.MultiPlay = MultiPlayHandlingType::IgnoreMultiple};

  virtual TileRow& Row() const = 0;
  virtual std::size_t AnswerLength() const = 0;  // in slots of the row
  virtual std::string PlayButtonVoKey() const = 0;
  virtual void ReadRoundRecord(const std::string& settings, int round) = 0;
  virtual Host::Task<> DealTiles() = 0;
  virtual void OnRowRefreshed(TileRow::Anchors row);

  // Throws if the widget's entry could not be read.
  static TileRow::Texts TrayOf(bool hasData, TileRow::Texts answer, const TileRow::Texts& distractors);
  void CancelReadAlong();
  Host::Task<> Say(std::string key) { return _voice->Say(std::move(key), Narration); }
  Host::Task<> SayIfGiven(std::string key) { return key.empty() ? Host::Task<>() : Say(std::move(key)); }

  Host::Ref<Host::Toggle> _playToggle;

 private:
  void SetInputHold(Host::Injected<Host::Container> scene) { _inputHold = InputHold::Of(*scene); }
  Host::Task<> OnInit() final;
  void OnDestroyed() override;
  void OnTilesOrderChanged(Host::Ref<IDragItem>, Host::Ref<IDropZone>) { InvokeOnInputChange(); }
  void OnPlayToggle(bool isOn);
  Host::Task<> ReadAlong();

  Host::Duration _dragItemReturnTime{};  // of a released tile's flight, into its slot or home
  Host::Injected<ApplicationFramework::IStateContainer> _stateContainer;
  Host::Injected<InputHold> _inputHold;
  std::optional<Host::CancelSource> _readAlong;  // while one runs
};

}  // namespace Ombrel::WordLayouts::Builders
