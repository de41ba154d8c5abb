/*
 * Describes the view data and the view to the host, and finds the text object when the view
 * becomes ready. The parameter names are data handed to the model, so one view class can serve
 * animators that name their parameters differently. Reset and OnReady read them from the model,
 * while SetTrigger takes a name from its caller.
 */
#include "games/common/tiles/WordTileView.h"

#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Games::Common {

void WordTileViewData::Describe(Description<WordTileViewData>& d) {
  d.Field("ResetTrigger", &WordTileViewData::ResetTrigger)
      .Field("TextSceneObjectPath", &WordTileViewData::TextSceneObjectPath)
      .Field("IsLookingFlag", &WordTileViewData::IsLookingFlag)
      .Field("BlinkTrigger", &WordTileViewData::BlinkTrigger)
      .Field("BlendInt", &WordTileViewData::BlendInt)
      .Field("RunRightFlag", &WordTileViewData::RunRightFlag)
      .Field("RunLeftFlag", &WordTileViewData::RunLeftFlag)
      .Field("CelebrateFlag", &WordTileViewData::CelebrateFlag)
      .Field("WordTrigger", &WordTileViewData::WordTrigger)
      .Field("PhonemesTrigger", &WordTileViewData::PhonemesTrigger)
      .Field("DisappointedTrigger", &WordTileViewData::DisappointedTrigger)
      .Field("DragFlag", &WordTileViewData::DragFlag)
      .Field("RunTrigger", &WordTileViewData::RunTrigger)
      .Field("StairsTrigger", &WordTileViewData::StairsTrigger)
      .Field("PositionInt", &WordTileViewData::PositionInt)
      .Field("StartPositionFloat", &WordTileViewData::StartPositionFloat)
      .Field("EnterTrigger", &WordTileViewData::EnterTrigger)
      .Field("ToCuckooTrigger", &WordTileViewData::ToCuckooTrigger);
}

void WordTileView::Describe(Description<WordTileView>& d) {
  // Nothing else in this class assigns these two references, and SetTrigger and OnReady use them
  // unchecked, so they must be injected first.
  d.Bases<View>().Mark(InjectReference(&WordTileView::_animator)).Mark(InjectReference(&WordTileView::_transform));
}

// Needs the model and _transform in place. TextSceneObject isn't set before this has run.
void WordTileView::OnReady() {
  TextSceneObject = TransformUtilities::GetChildSceneObject(_transform, Model()->ViewData.TextSceneObjectPath);
}

}  // namespace Ombrel::Games::Common
