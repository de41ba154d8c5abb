/*
 * Leads from a scene to its content set, from the set to an item's payload, and from there through
 * the content factory to a promise of the asset. JSON takes the same path as a text asset and is
 * then parsed into a promise of its own. The plural forms start one load per name and gather the
 * results in a group promise. Argument checks, factory failures and parse errors are logged by the
 * helpers at the end, which also settle the promises.
 */
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "host/assets/TextAsset.h"
#include "legacy/framework/json/IJsonService.h"
#include "legacy/sdk/factories/EntityFactory.h"

namespace Ombrel::Keldra::Reading::Activities {
// A declaration is enough here, because the templates report through Logged, and the source file
// that defines it includes the full type.
class IReadingActivityService;
}

namespace Ombrel::GameSdk::V1::inline Services {

// A game's way to what its scene's content sets name. Every failure is logged and reported to the platform, and fails
// the promise. Groups keep the order of their names.
//
//   _content->LoadContentItem<Material>(Entity()->Scene(), "Main", "Shadow")->Then(this, &World::UseShadow);
class ContentLoadingService final : public Host::Object {
 public:
  using ContentSet = Host::Shared<IContentSetPayload>;
  using Names = std::vector<std::string>;
  template <class T>
  using ReadAs = JsonServices::V1::Interfaces::ReadAs<T>;

  static void Describe(Host::Description<ContentLoadingService>& d);

  Host::Injected<IContentFactory> ContentFactory;
  Host::Injected<IEntityFactory> EntityFactory;
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> JsonService;

  template <class T>
  IPromise<Host::Shared<T>> LoadContentItem(const Host::Shared<IContentItemPayload>& contentItemPayload) {
    // The factory throws at once for a null payload. This check makes it a failed promise instead,
    // so that callers have one way to learn of it.
    if (!contentItemPayload)
      return FailWithLog<Host::Shared<T>>("Content-item-payload is null. Cannot load content-item.");
    return ContentFactory->Load<T>(contentItemPayload)->Catch(this, &ContentLoadingService::HandleException);
  }

  template <class T>
  IPromise<Host::Shared<T>> LoadContentItem(const ContentSet& contentSetPayload, const std::string& contentItemName) {
    // Once WhyNotIn finds no problem, the set is not null and FindByName below yields a payload.
    if (auto problem = WhyNotIn(contentSetPayload, contentItemName)) return FailWithLog<Host::Shared<T>>(*problem);
    return LoadContentItem<T>(contentSetPayload->FindByName(contentItemName));
  }

  template <class T>
  IPromise<std::vector<Host::Shared<T>>> LoadContentItems(const ContentSet& contentSetPayload,
                                                          const Names& contentItemNames) {
    return ForEachName<Host::Shared<T>>(contentItemNames,
                                        "Content-item names are empty/blank. Cannot load content-items.",
                                        [&](auto& name) { return LoadContentItem<T>(contentSetPayload, name); });
  }

  // ParseJson settles the promise made here instead of returning a value, so the chain only has to
  // carry the text. A failed load is logged twice, by LoadContentItem and by the handler below. A
  // parse failure is logged once, because ParseJson fails the promise itself and throws nothing
  // on.
  template <class T>
  IPromise<ReadAs<T>> LoadAndDeserializeJson(const ContentSet& contentSetPayload, const std::string& contentItemName) {
    auto result = Host::Make<Promise<ReadAs<T>>>();
    LoadContentItem<Host::TextAsset>(contentSetPayload, contentItemName)
        ->Then(this, &ContentLoadingService::ParseJson<T>, result)
        ->Catch(this, [this, result](const Host::Error& error) { HandleExceptionAndFail(error, result); });
    return result;
  }

  template <class T>
  IPromise<std::vector<ReadAs<T>>> LoadAndDeserializeJsons(const ContentSet& contentSetPayload,
                                                           const Names& contentItemNames) {
    return ForEachName<ReadAs<T>>(contentItemNames,
                                  "Content-item names are empty/blank. Cannot load/deserialize content-items.",
                                  [&](auto& name) { return LoadAndDeserializeJson<T>(contentSetPayload, name); });
  }

  // The same four from the named set of a scene, or of a scene's payload.
  template <class T>
  auto LoadContentItem(const auto& scene, const std::string& contentSetName, const std::string& contentItemName) {
    // The scene's type picks the overload of GetContentSetPayload. If that returns null, the load
    // still runs and fails with its own message.
    return LoadContentItem<T>(GetContentSetPayload(scene, contentSetName), contentItemName);
  }
  template <class T>
  auto LoadContentItems(const auto& scene, const std::string& contentSetName, const Names& contentItemNames) {
    // The set is looked up once for the whole list, but its absence is noticed for each name. Two
    // names in a missing set give four reports: one critical for the set, one for each name, and
    // one for the group.
    return LoadContentItems<T>(GetContentSetPayload(scene, contentSetName), contentItemNames);
  }
  template <class T>
  auto LoadAndDeserializeJson(const auto& scene, const std::string& contentSetName,
                              const std::string& contentItemName) {
    return LoadAndDeserializeJson<T>(GetContentSetPayload(scene, contentSetName), contentItemName);
  }
  template <class T>
  auto LoadAndDeserializeJsons(const auto& scene, const std::string& contentSetName, const Names& contentItemNames) {
    return LoadAndDeserializeJsons<T>(GetContentSetPayload(scene, contentSetName), contentItemNames);
  }

  IPromise<Host::Ref<IEntity>> CreateEntity(const Host::Ref<IScene>& scene, const std::string& entityName);
  IPromise<std::vector<Host::Ref<IEntity>>> CreateEntities(const Host::Ref<IScene>& scene, const Names& entityNames);

  // None for a missing one, which is reported as critical.
  ContentSet GetContentSetPayload(const Host::Ref<IScene>& scene, const std::string& contentSetName);
  ContentSet GetContentSetPayload(const Host::Shared<IScenePayload>& scenePayload, const std::string& contentSetName);

  // Only logs and reports, so it can be attached with Catch to a promise that has to stay failed
  // for its caller.
  void HandleException(const Host::Error& exception);
  void HandleExceptionAndFail(const Host::Error& exception, const IPromise<>& promise);
  template <class T = void>
  IPromise<T> FailWithLog(const std::string& message) {
    // Logged runs before the promise exists, so the failure is recorded even if the caller drops
    // the result.
    return Promise<T>::Failed(Logged(message));
  }

 private:
  static std::optional<std::string> WhyNotIn(const ContentSet& contentSet, const std::string& itemName);
  Host::Error Logged(const std::string& message);
  ContentSet NoContentSet(const std::string& message);

  // Settles the promise in every case: with the value, with the exception from parsing, or with a
  // message that quotes the text.
  template <class T>
  void ParseJson(const Host::Shared<Host::TextAsset>& text, const IPromise<ReadAs<T>>& promise) {
    // The optional tells JSON null from an object: "null" parses without an error but leaves this
    // empty.
    std::optional<ReadAs<T>> value;
    try {
      // The text itself can be null, as when a Resources item isn't found. Reading it has to stay
      // inside the try, so that the exception fails the promise.
      value = JsonService->Deserialize<decltype(value)>(text->Text());
    } catch (...) {
      return HandleExceptionAndFail(Host::Error::Current(), promise);
    }
    // For a scalar type, null counts as its default value. For other types an empty result is a
    // failure, handled below.
    if (value || std::is_scalar_v<T>) return promise->Resolve(value.value_or(ReadAs<T>()));
    promise->Fail(
        Logged(Host::Format("Could not parse into {0}\nOriginal:\n{1}", Host::FullTypeName(typeid(T)), text->Text())));
  }

  // An empty list is a failure, not an empty group. All loads are started in turn without waiting
  // for one another, and start isn't kept after the return.
  template <class T>
  IPromise<std::vector<T>> ForEachName(const Names& names, const std::string& withoutNames,
                                       const std::function<IPromise<T>(const std::string&)>& start) {
    if (names.empty()) return FailWithLog<std::vector<T>>(withoutNames);
    std::vector<IPromise<T>> members;
    for (auto& name : names) members.push_back(start(name));
    return ResolveGroupFromAll(members);
  }

  // The group is a promise of its own: nothing here reads a cancel request made on it, so the
  // members run on. If a member fails, the group fails with that error, which is then logged once
  // more for the group.
  template <class T>
  IPromise<std::vector<T>> ResolveGroupFromAll(const std::vector<IPromise<T>>& members) {
    auto group = Host::Make<Promise<std::vector<T>>>();
    // All works on promises without values, so it only tells when the members are done. The lambda
    // keeps its own copy of the list to read the values afterwards.
    Host::Make<Promise<>>()
        ->All({members.begin(), members.end()})
        ->Then([members, group] { ResolveFromPromisesList(members, group); })
        ->Catch(this, [this, group](const Host::Error& error) { HandleExceptionAndFail(error, group); });
    return group;
  }

  // Must run only after all members have resolved, since it reads their values directly. It goes
  // by the list and not by the time of arrival: for "far" and "near", the value of "far" comes
  // first even if "near" was ready earlier.
  template <class T>
  static void ResolveFromPromisesList(const std::vector<IPromise<T>>& members, const IPromise<std::vector<T>>& group) {
    std::vector<T> values;
    for (auto& member : members) values.push_back(member->Value());
    group->Resolve(std::move(values));
  }

  Host::Injected<LogServices::Interfaces::V1::Interfaces::ILogService> _logService;
  Host::Injected<Keldra::Reading::Activities::IReadingActivityService> _activityService;
};

using IContentLoadingService = ContentLoadingService;

}  // namespace Ombrel::GameSdk::V1::inline Services
