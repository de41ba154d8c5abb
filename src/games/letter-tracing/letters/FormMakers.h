#pragma once
#include <string>

#include "games/letter-tracing/letters/LetterForm.h"
#include "games/letter-tracing/painter/PointerPainter.h"
#include "host/looks/Sprite.h"
#include "legacy/sdk/content/ContentLoadingService.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// The pictures of a lesson's animal: its content item "Animal".
struct AnimalLook final : Host::Asset {
  static void Describe(Host::Description<AnimalLook>& d);

  std::string Kind;  // "goat", as in its sound keys
  Host::Shared<Host::Sprite> Picture, ColouringPage;
  Host::Shared<Host::Sprite> AsLetter, Track;
  Host::Shared<Host::Texture> Coat;  // that its letters take on
};

// What a lesson's packet says of its capital, its small letter or its picture.
struct FormSettings final : Sdk::IEntityComponentSettings {
  static void Describe(Host::Description<FormSettings>& d);

  std::string Letter;
  std::string Paint;  // "#5CC96B"
  LetterForm::Moves Strokes;
};

// Base of the components that complete their entity's painter for one lesson.
class FormMaker : public Sdk::EntityComponent<FormSettings> {
 public:
  static void Describe(Host::Description<FormMaker>& d);
  void Setup(Host::Shared<FormSettings> settings) final;

 protected:
  virtual void Complete(PointerPainter& painter, const AnimalLook& animal) = 0;

 private:
  void OnAnimalLoaded(const Host::Shared<AnimalLook>& animal);

  Host::Injected<Sdk::IContentLoadingService> _content;
};

// Builds a letter from its strokes. Its template has the originals of a stroke's parts.
class LetterMaker final : public FormMaker {
  using Trackers = PainterParts::Trackers;
  using Guides = PainterParts::Guides;

  void Complete(PointerPainter& painter, const AnimalLook& animal) override;
  void MixPaints(PointerPainter& painter, const AnimalLook& animal);
  void AddStroke(PointerPainter& painter, const PenStroke& stroke);
  Trackers AddTrackers(const std::vector<Host::Vector2>& positions);
  Host::Ref<Host::PolygonCollider2D> AddBand(const Trackers& trackers);
  Guides AddGuides(const std::vector<PenLine::Spot>& spots, bool arePaws);
  Host::Ref<Host::Renderer> AddPaint(const PointerPainter& painter, const PenLine& line);
  Place Original(const std::string& name) const { return Owner().Find("Originals/" + name); }
};

// Puts the animal on the colouring page.
class AnimalMaker final : public FormMaker {
  void Complete(PointerPainter& painter, const AnimalLook& animal) override;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
