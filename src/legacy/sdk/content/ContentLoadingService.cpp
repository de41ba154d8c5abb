/*
 * Creates entities by name, finds content sets, and holds the logging that the templates in the
 * header build on. Checks run before any factory is called, and each turns a bad argument into a
 * message. Messages end in Logged, which reports an error and returns an exception to fail a
 * promise with, or in NoContentSet, which reports a critical error and returns null.
 */
#include "legacy/sdk/content/ContentLoadingService.h"

#include "legacy/web/activities/IReadingActivityService.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Services {

using Keldra::Reading::Activities::ErrorSeverity;

void ContentLoadingService::Describe(Description<ContentLoadingService>& d) {
  d.Mark(Injects<&ContentLoadingService::ContentFactory, &ContentLoadingService::EntityFactory,
                 &ContentLoadingService::JsonService, &ContentLoadingService::_logService,
                 &ContentLoadingService::_activityService>());
}

IPromise<Ref<IEntity>> ContentLoadingService::CreateEntity(const Ref<IScene>& scene, const std::string& entityName) {
  auto refuse = [&](std::string_view format) { return FailWithLog<Ref<IEntity>>(Format(format, entityName)); };
  // The order of the checks decides the message: with a null scene and a blank name, the name is
  // what gets reported. Each later check also relies on the one before it, as the scene is
  // dereferenced next.
  if (entityName.empty()) return refuse("Entity name is empty/blank. Cannot create entity.");
  if (!scene) return refuse("Scene is null. Cannot create entity: {0}.");
  if (!scene->ScenePayload()) return refuse("Scene-payload is null. Cannot create entity: {0}.");
  auto entityType = scene->ScenePayload()->GetEntityType(entityName);
  if (!entityType) return refuse("Entity-type-payload is null. Cannot create entity: {0}.");

  // The handler only logs and reports; the failure still reaches the caller through the returned
  // promise.
  return EntityFactory->Create(scene, entityType)->Catch(this, &ContentLoadingService::HandleException);
}

IPromise<std::vector<Ref<IEntity>>> ContentLoadingService::CreateEntities(const Ref<IScene>& scene,
                                                                          const Names& entityNames) {
  // Capturing by reference is fine because ForEachName calls the lambda for all names before it
  // returns.
  return ForEachName<Ref<IEntity>>(entityNames, "Entity names are empty/blank. Cannot create entities.",
                                   [&](auto& name) { return CreateEntity(scene, name); });
}

ContentLoadingService::ContentSet ContentLoadingService::GetContentSetPayload(const Ref<IScene>& scene,
                                                                              const std::string& contentSetName) {
  if (!scene) return NoContentSet("Cannot get content-set-payload from a null scene.");
  return GetContentSetPayload(scene->ScenePayload(), contentSetName);
}

ContentLoadingService::ContentSet ContentLoadingService::GetContentSetPayload(const Shared<IScenePayload>& scenePayload,
                                                                              const std::string& contentSetName) {
  if (!scenePayload) return NoContentSet("Cannot get content-set-payload from a scene without a scene-payload.");
  auto contentSet = scenePayload->GetContentSet(contentSetName);
  // The null goes on into the item lookup, where WhyNotIn finds it again. One missing set
  // therefore gives a critical report here and an error report there.
  return contentSet ? contentSet : NoContentSet(Format("Could not content-set-payload: {0}", contentSetName));
}

void ContentLoadingService::HandleException(const Error& exception) {
  Logged(Format("ContentLoadingService exception: {0}", exception.Text()));
}

// The promise fails with the exception it was given, not with the one that Logged builds around
// the text, so callers see the original type.
void ContentLoadingService::HandleExceptionAndFail(const Error& exception, const IPromise<>& promise) {
  HandleException(exception);
  promise->Fail(exception);
}

// Returns the reason why an item can't be loaded, or nothing if it is there. It doesn't log; the
// caller passes the reason to FailWithLog. The set has to be checked before the search, which
// dereferences it.
std::optional<std::string> ContentLoadingService::WhyNotIn(const ContentSet& contentSet, const std::string& itemName) {
  if (itemName.empty()) return Format("Content-item name is empty/blank. Cannot load content-item: {0}", itemName);
  if (!contentSet) return Format("Content-set-payload is null. Cannot load content-item: {0}.", itemName);
  if (!contentSet->FindByName(itemName))
    return Format("Content-item-payload is null. Cannot load content-item: {0}.", itemName);
  return std::nullopt;
}

// Log, report and returned exception carry the same text, so a failed promise can be matched with
// its log entry.
Error ContentLoadingService::Logged(const std::string& message) {
  _logService->Fatal(message);
  _activityService->ReportError(ErrorSeverity::ERROR, message);
  return InvalidOperationException(message);
}

ContentLoadingService::ContentSet ContentLoadingService::NoContentSet(const std::string& message) {
  _logService->Fatal(message);
  _activityService->ReportError(ErrorSeverity::CRITICAL, message);
  return nullptr;
}

}  // namespace Ombrel::GameSdk::V1::inline Services
