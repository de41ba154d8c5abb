/*
 * Sets out the contracts between the parts that put activities on cards: a resolver for icons and
 * the asset bundle, a pool that lends cards, a view that holds a card's scene parts, and a
 * controller that fills the card and reports clicks. Loading goes through promises, so callers
 * must be ready for a result that comes later. Cards are borrowed from the pool and handed back to
 * it, and the activity's info is the payload that runs through resolver, controller and events.
 */
#pragma once
#include "host/assets/Catalogue.h"
#include "host/looks/Texture.h"
#include "host/ui/Button.h"
#include "host/ui/RawImage.h"
#include "host/ui/RectTransform.h"
#include "legacy/framework/contracts/ActivityEvents.h"
#include "legacy/framework/facades/IText.h"
#include "legacy/framework/mvc/IController.h"
#include "legacy/framework/mvc/IView.h"
#include "legacy/promises/IPromise.h"

namespace Ombrel::ActivityServices::V1::Interfaces {

// Loads and frees what the cards of a list of activities show.
class IActivityCardAssetResolver {
 public:
  virtual ~IActivityCardAssetResolver() = default;

  virtual IPromise<Host::Shared<Host::Texture>> GetActivityIcon(Host::Shared<IActivityInfo> activityInfoPayload) = 0;
  // Takes the activity and not the texture, so a caller needs to keep only the info it asked with.
  virtual void UnloadActivityIcon(Host::Shared<IActivityInfo> activityInfoPayload) = 0;
  virtual void UnloadCached() = 0;
  virtual IPromise<Host::Shared<Host::Catalogue>> GetActivityCardAssetBundle() = 0;
  virtual void UnloadActivityCardAssets() = 0;
};

// Keeps cards for using them again.
template <class T>
class IActivityCardPoolService {
 public:
  virtual ~IActivityCardPoolService() = default;

  virtual void Setup(Host::Ref<Host::SceneObject> storageObject) = 0;
  virtual int NumAvailableCards() const = 0;
  virtual int NumTotalCards() const = 0;
  virtual int MaxPooledCards() const = 0;
  virtual IPromise<> PreWarmAsset() = 0;
  // The card comes through a promise, even if one is free at once. It has the same type T that
  // ReturnToPool takes, so a card can't be handed to a pool of another type.
  virtual IPromise<Host::Shared<T>> GetNextAvailable(Host::Ref<Host::SceneObject> parent) = 0;
  virtual void ReturnToPool(Host::Shared<T> card) = 0;
  virtual void ReturnAllCardsToPool() = 0;
};

// The parts of one card.
class IActivityCardView : public virtual BrambletMVC::Interfaces::IView<> {
 public:
  virtual Host::Ref<Host::Button> ActivityButton() const = 0;
  virtual void SetActivityButton(Host::Ref<Host::Button> value) = 0;
  virtual Host::Ref<Host::RectTransform> ActivityIcon() const = 0;
  virtual void SetActivityIcon(Host::Ref<Host::RectTransform> value) = 0;
  virtual Host::Ref<Host::RawImage> ActivityIconImage() const = 0;
  virtual void SetActivityIconImage(Host::Ref<Host::RawImage> value) = 0;
  // The label is reached through a facade interface, unlike the other parts, which are host types.
  // Code that uses the view is thus not tied to one kind of text component.
  virtual Host::Shared<FacadeService::Engine::V1::Interfaces::UI::Text::IText> ActivityLabel() const = 0;
  virtual void SetActivityLabel(Host::Shared<FacadeService::Engine::V1::Interfaces::UI::Text::IText> value) = 0;
  virtual Host::Ref<Host::RectTransform> XpEarnedToggleContainer() const = 0;
  virtual void SetXpEarnedToggleContainer(Host::Ref<Host::RectTransform> value) = 0;
  virtual Host::Ref<Host::SceneObject> LoadingSpinner() const = 0;
  virtual void SetLoadingSpinner(Host::Ref<Host::SceneObject> value) = 0;
  virtual Host::Ref<Host::SceneObject> SceneObject() const = 0;
  virtual void SetSceneObject(Host::Ref<Host::SceneObject> value) = 0;
};

// Declared first so that the void form can be specialised before the general one derives from it.
// Lists and pools can hold IActivityCardViewController<> without knowing the view's type, and the
// default argument may stand only here.
template <class T = void>
class IActivityCardViewController;

// Shows one activity on a card.
template <>
class IActivityCardViewController<void> {
 public:
  virtual ~IActivityCardViewController() = default;

  // Both events are returned by reference, so that handlers are added to the controller's own
  // event and not to a copy.
  virtual Events::ActivityEvent<Events::ActivityClickedEventArgs>& ActivityClicked() = 0;
  virtual Events::ActivityEvent<Events::ActivitySetFavoriteEventArgs>& ActivitySetFavorite() = 0;

  virtual Host::Ref<Host::SceneObject> SceneObject() const = 0;
  virtual Host::Shared<IActivityInfo> ActivityInfoPayload() const = 0;
  virtual IPromise<> Setup(Host::Shared<IActivityInfo> activityInfoPayload, bool isFavorite, int activityPlays,
                           bool preload) = 0;
  // Takes the same info, favourite mark and play count as Setup but returns no promise, so a
  // caller can't wait for anything it sets off.
  virtual void UpdateActivityInfo(Host::Shared<IActivityInfo> activityInfoPayload, bool isFavorite,
                                  int activityPlays) = 0;
  virtual void SetCardVisible(bool isVisible) = 0;
  virtual void LoadVisibleContent(bool immediate) = 0;
  virtual void UnloadInvisibleContent(bool immediate) = 0;
  virtual Host::Rect GetWorldRect() const = 0;
};

// The same with its view.
template <class T>
class IActivityCardViewController : public virtual IActivityCardViewController<>,
                                    public virtual BrambletMVC::Interfaces::IController<T> {};

}  // namespace Ombrel::ActivityServices::V1::Interfaces
