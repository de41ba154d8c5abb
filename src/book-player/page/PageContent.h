#pragma once
#include "book-player/page/PageFeature.h"

namespace Ombrel::TemplatesBookPlayer {

// The root of a page's template, and the list of its features. Their order is that in which they are set up and
// searched, and in which text boxes are read. A search for a class also finds its subclasses.
class PageContent final : public Host::Component {
 public:
  using Features = std::vector<Host::Ref<PageFeature>>;

  static void Describe(Host::Description<PageContent>& d);

  Host::Task<> Initialize();  // all features begin before any is awaited
  void Pause();
  void Resume();
  void Cancel();
  void Abandon();
  void Dispose() override;

  template <class T = PageFeature>
  std::vector<Host::Ref<T>> GetFeatures() const {
    std::vector<Host::Ref<T>> found;
    for (auto& feature : _pageFeatures)
      if (auto match = feature.As<T>()) found.push_back(match);
    return found;
  }

  template <class T>
  Host::Ref<T> GetFeature() const {
    auto found = GetFeatures<T>();
    return found.empty() ? nullptr : found.front();
  }

  template <class... Exempt>
  Features GetAllFeaturesExcept() const {
    Features features = GetFeatures();
    std::erase_if(features, [](auto& feature) { return (bool(feature.template As<Exempt>()) || ...); });
    return features;
  }

  void AddFeature(Host::Ref<PageFeature> feature) { _pageFeatures.push_back(std::move(feature)); }
  void AddFeatures(const Features& features);
  void AddUnlistedFeatures();  // those on and below its object, in the order of the hierarchy

  void RemoveFeature(Host::Ref<PageFeature> feature);  // with its object, and the features on that and below it

  template <class... T>
  void RemoveFeatures() {
    (RemoveAll(GetFeatures<T>()), ...);
  }

 private:
  template <class T>
  void RemoveAll(const std::vector<Host::Ref<T>>& features) {
    for (auto& feature : features) RemoveFeature(feature);
  }

  Host::Ref<Host::Button> _button;  // hidden on a live page
  Features _pageFeatures;
};

}  // namespace Ombrel::TemplatesBookPlayer
