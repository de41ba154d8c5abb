/*
 * Plays timelines on demand from a context of its own. It binds the manager, its factory and a
 * decoder taken from a field, then plays the chosen key when a flag is set. TimelineTesterDecoder
 * knows no objects: it logs an error for each request and gives null.
 */
#include "legacy/game-kit/timelines/TimelineTester.h"

using namespace Host;

namespace Ombrel::Keldra::Timeline::Editor {

Ref<Object> TimelineTesterDecoder::GetObject(const TimelineLookupReference& lookupReference) {
  Log::Error("Decoder key was not found: {0}", lookupReference.Key);
  return nullptr;
}

void TimelineTesterDecoder::SetTimelineKey(const std::string&) { Log::Error("Set the timeline key"); }

void TimelineTester::Describe(Description<TimelineTester>& d) {
  d.Bases<Context>()
      .Field("_timelineMap", &TimelineTester::_timelineMap)
      .Field("_timelineDecoder", &TimelineTester::_timelineDecoder)
      .Field("_timelineKey", &TimelineTester::_timelineKey)
      .Field("_play", &TimelineTester::_play);
}

void TimelineTester::OnSetupBindings() {
  Container().Bind<ITimelineManager>().AsSingleton();
  Container().Bind<ITimelineCreatorFactory>().AsSingleton();
  Container().BindValue<ITimelineSetupDecoder>(_timelineDecoder);
  Container().BindValue<Ioc::Interfaces::IInjector>(Shared(&Injector()));
  // Must follow the bindings, since the manager has its factory and decoder injected.
  _timelineManager = Container().Resolve<ITimelineManager>();
  _timelineManager->Setup(nullptr, *_timelineMap);
}

void TimelineTester::OnUpdate() {
  // Reading the flag also clears it, so setting it once starts one play and not one in each
  // update.
  if (std::exchange(_play, false)) PlayTimeline(_timelineKey);
}

}  // namespace Ombrel::Keldra::Timeline::Editor
