/*
 * Passes each step of the page on to its features, looping over the copy that `GetFeatures`
 * returns, so that a change of the list on the way does not disturb the loop.
 */
#include "book-player/page/PageContent.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void PageContent::Describe(Description<PageContent>& d) {
  d.Field("_button", &PageContent::_button).Field("_pageFeatures", &PageContent::_pageFeatures);
}

Task<> PageContent::Initialize() {
  std::vector<Task<>> tasks;
  for (auto& feature : GetFeatures()) tasks.push_back(feature->Initialize());
  if (_button) _button->Owner().SetActive(false);
  co_await WhenAll(tasks);
}

void PageContent::Pause() {
  for (auto& feature : GetFeatures()) feature->Pause();
}

void PageContent::Resume() {
  for (auto& feature : GetFeatures()) feature->Resume();
}

void PageContent::Cancel() {
  for (auto& feature : GetFeatures()) feature->Cancel().Forget();
}

void PageContent::Abandon() {
  for (auto& feature : GetFeatures()) feature->Abandon();
}

void PageContent::Dispose() {
  for (auto& feature : GetFeatures()) feature->Dispose();
  // Later calls then find no features, and a second `Dispose` does nothing.
  _pageFeatures.clear();
}

void PageContent::AddFeatures(const Features& features) {
  for (auto& feature : features) AddFeature(feature);
}

void PageContent::AddUnlistedFeatures() {
  Features features = Owner().GetAllBelow<PageFeature>(Inactive::Included);
  // Listed features keep their places in front: with B listed and A, B, C in the hierarchy, the
  // order becomes B, A, C.
  for (auto& listed : _pageFeatures) std::erase(features, listed);
  AddFeatures(features);
}

void PageContent::RemoveFeature(Ref<PageFeature> feature) {
  if (!feature) return;
  for (auto& going : feature->Owner().GetAllBelow<PageFeature>(Inactive::Included)) {
    // Disposed and unlisted before the object is destroyed, so that no later step of the page
    // reaches them.
    going->Dispose();
    std::erase(_pageFeatures, going);
  }
  feature->Owner().Destroy();
}

}  // namespace Ombrel::TemplatesBookPlayer
