/*
 * Ties two promises together by hanging handlers on them, one function for each direction of
 * cancel, progress and failure.
 */
#include "legacy/web/PromiseRelay.h"

using namespace Host;

namespace Ombrel::PromiseRelay {

void PassCancel(const IPromise<>& result, const IPromise<>& work) {
  result->CancelRequested.Add([work = Ref<Promise<>>(work)](auto, auto) {
    if (work) work->RequestCancel();
  });
}

void PassProgress(const IPromise<>& work, const IPromise<>& result) {
  work->Progress([result](float progress) {
    // A handler or a cancel may have settled the result first; late progress is then dropped.
    if (result->State() == PromiseState::Pending) result->SetProgress(progress);
  });
}

void PassFailure(const IPromise<>& work, const IPromise<>& result) {
  work->Catch([result](const Error& error) {
    if (result->State() == PromiseState::Pending) result->Fail(error);
  });
}

}  // namespace Ombrel::PromiseRelay
