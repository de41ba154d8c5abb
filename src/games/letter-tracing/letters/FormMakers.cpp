/*
 * Builds what a painter needs for its letter or animal. `Setup` loads the animal's look, and
 * `OnAnimalLoaded` names the letter and the animal and leaves the rest to `Complete`. For a letter
 * that reads the strokes from the settings, draws the shapes, mixes the paints and adds for each
 * stroke its paint, waypoints, trackers, bands and guides. For an animal the areas exist already
 * and are only given their pictures and paint.
 */
#include "games/letter-tracing/letters/FormMakers.h"

#include "games/letter-tracing/letters/LetterShapes.h"
#include "games/letter-tracing/letters/StrokeLayout.h"
#include "host/looks/MeshRenderer.h"
#include "host/physics/BoxCollider.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

// The band is a rail. In a wide one a step to the side would count as a way back.
constexpr float RailHalfWidth = 1, TrackerWidth = 40, TrackerThickness = 0.001f;
// Only the last tracker of a stroke is this deep; the others are as thin as `TrackerThickness`.
// With a way back, that is the one at the end of the way back and not at the turn.
constexpr float StarDepth = 130;  // along the stroke: whoever comes to its edge is there
constexpr float PaperTint = 0.2f;
constexpr float PawStride = 12;  // to either side

static Shared<Material> MixPaint(Color color, Masking masking = Masking::None, Shared<Texture> texture = nullptr) {
  // Each call makes a new material, so a change to one paint leaves the others alone.
  auto paint = Make<Material>();
  paint->SetColor("_Color", color);
  paint->Masking = masking;
  paint->IsTwoSided = true;
  if (texture) paint->MainMap().Texture = texture;
  return paint;
}

static Place AddChild(std::string name, SceneObject& parent, Vector2 position = Vector2(0)) {
  auto child = SceneObject::Create(std::move(name), parent);
  child->SetLocalPosition({position, 0});
  return child;
}

// Finds pictures that are still hidden too. The object must have one, as the result is not
// checked.
static SpriteRenderer& PictureIn(const Place& object) { return *object->GetBelow<SpriteRenderer>(Inactive::Included); }

void AnimalLook::Describe(Description<AnimalLook>& d) {
  d.Field("kind", &AnimalLook::Kind)
      .Field("picture", &AnimalLook::Picture)
      .Field("colouringPage", &AnimalLook::ColouringPage)
      .Field("asLetter", &AnimalLook::AsLetter)
      .Field("track", &AnimalLook::Track)
      .Field("coat", &AnimalLook::Coat);
}

void FormSettings::Describe(Description<FormSettings>& d) {
  d.Bases<IEntityComponentSettings>()
      .Field("Letter", &FormSettings::Letter)
      .Field("Paint", &FormSettings::Paint)
      .Field("Strokes", &FormSettings::Strokes);
}

void FormMaker::Describe(Description<FormMaker>& d) {
  d.Bases<EntityComponent>().Mark(Injects<&FormMaker::_content>());
}

// The scene has preloaded the animal's bundle, so the painter is whole when its entity is.
void FormMaker::Setup(Shared<FormSettings> settings) {
  EntityComponent::Setup(settings);
  _content->LoadContentItem<AnimalLook>(Entity()->Scene(), "Content", "Animal")->Then(this, &FormMaker::OnAnimalLoaded);
}

void FormMaker::OnAnimalLoaded(const Shared<AnimalLook>& animal) {
  // The painter must sit on the same object as its maker.
  auto& painter = *Owner().Get<PointerPainter>();
  painter.Letter = Settings->Letter;
  painter.LetterAnimal = animal->Kind;
  Complete(painter, *animal);
}

// A letter

void LetterMaker::Complete(PointerPainter& painter, const AnimalLook& animal) {
  auto form = LetterForm::Read(Settings->Strokes);
  // The body is drawn before the paints are mixed, because `MixPaints` cuts the coat to the shape
  // of this very picture.
  LetterShapes::DrawBody(form, PictureIn(painter.SolidWhiteLetter));
  MixPaints(painter, animal);
  LetterShapes::DrawOutline(form, PictureIn(painter.BaseOutlinedLetter));
  painter.SolidMesh = LetterShapes::Body(form.Lines());
  painter.OutlineMesh = LetterShapes::Rim(form.Lines());

  // Set on the original before any stroke is added: `AddGuides` copies it, and the copies take the
  // sprite they find.
  PictureIn(Original("Paw")).Sprite = animal.Track;
  for (auto& stroke : form.Strokes) AddStroke(painter, stroke);
  // Set when the last stroke is a dot. The form must have at least one stroke for this.
  painter.SpecialDotMechanic = form.Strokes.back().IsDot();
  // A painter without this transform is finished here; what follows centres the letter and places
  // its animal.
  if (!painter.AnimalTransform) return;

  // Whatever lines a small letter reaches, it is traced in the middle of the paper.
  float middle = form.Bounds().Center.y;
  painter.LetterOffset = {0, -middle, 0};
  // A quarter of the way from the letter's middle to half the baseline: from a middle of 40 and a
  // half baseline of -60 it would be 15.
  painter.AnimalTransform->SetLocalPosition({0, Lerp(middle, LetterForm::Baseline / 2, 0.25f), 0});
  PictureIn(painter.AnimalTransform).Sprite = animal.AsLetter;
}

void LetterMaker::MixPaints(PointerPainter& painter, const AnimalLook& animal) {
  auto color = Color::Parse(Settings->Paint);
  if (!color) throw FormatException(Format("The paint \"{0}\" is no colour.", Settings->Paint));
  painter.SolidMaterial = MixPaint(*color);
  painter.StencilRevealSolidMaterial = MixPaint(*color, Masking::Revealed);
  // White leaves the colours of the coat as they are, so the settings' paint does not tint it.
  painter.TexturedMaterial = MixPaint(Color::White(), Masking::None, animal.Coat);
  painter.StencilRevealTexturedMaterial = MixPaint(Color::White(), Masking::Revealed, animal.Coat);
  painter.TransformedSolidMaterial =
      MixPaint(Color::White(), Masking::None, LetterShapes::CutFrom(*animal.Coat, PictureIn(painter.SolidWhiteLetter)));
  // One fifth of the paint on white: pure red (1, 0, 0) becomes the pale (1, 0.8, 0.8).
  painter.BackgroundMaterial = MixPaint(Lerp(Color::White(), *color, PaperTint));
}

// Each stroke appends one entry to every list of the painter used here, so the same index finds
// its paint, start, trackers, band, guides and paws. An early return halfway would shift the lists
// against each other.
void LetterMaker::AddStroke(PointerPainter& painter, const PenStroke& stroke) {
  auto paint = AddPaint(painter, stroke.Line);
  painter.StrokeObjects.push_back(paint->Owner());
  painter.StrokeRenderers.push_back(paint);

  auto waypoints = AddChild("Waypoints", Owner());
  for (auto& waypoint : stroke.Waypoints) AddChild(waypoint.Move, *waypoints, waypoint.End);
  // The first waypoint is where the Voxling is put, so a stroke needs at least one.
  painter.VoxlingPositions.push_back(waypoints->Child(0));

  StrokeLayout layout(stroke);
  auto trackers = AddTrackers(layout.Trackers);
  // The first tracker of the way back. With ten trackers, six of them before it, the first band
  // spans 0 to 5, tracker 5 is marked as the overlap, and the hidden band spans 7 to 9.
  auto turn = trackers.begin() + layout.TrackersBeforeWayBack;
  // A copy goes in, as the bands below are still cut from the local list.
  painter.StrokeTrackers.push_back(trackers);
  painter.StrokeColliders.push_back(AddBand({trackers.begin(), turn}));
  if (stroke.WayBack) {
    (*std::prev(turn))->SpecialOverlapTracker = true;
    painter.HiddenStrokeRenderer = AddPaint(painter, *stroke.WayBack);
    // It begins where the Voxling touches the turn: a finger that goes further draws it no further.
    painter.HiddenStrokeCollider = AddBand({turn + 1, trackers.end()});
  }

  painter.StrokeGuides.push_back(AddGuides(layout.Guides, /*arePaws=*/false));
  painter.StrokePaws.push_back(AddGuides(layout.Guides, /*arePaws=*/true));
}

// Lines across the stroke. Each faces the next, and the last looks on from the one before it.
LetterMaker::Trackers LetterMaker::AddTrackers(const std::vector<Vector2>& positions) {
  auto root = AddChild("Trackers", Owner());
  for (auto position : positions) AddChild("Tracker", *root, position);

  Trackers trackers;
  auto points = root->Children();
  for (std::size_t i = 0; i < points.size(); ++i) {
    // With four points the first looks from 0 to 1, and the last takes the direction from 2 to 3.
    // A single point gives no direction and keeps its rotation, as do points that lie on each
    // other.
    auto to = std::min(i + 1, points.size() - 1), from = to == 0 ? 0 : to - 1;
    auto way = points[to]->Position() - points[from]->Position();
    if (glm::length(way) > 1e-5f) points[i]->SetRotation(LookRotation(way, {0, 0, -1}));

    auto line = points[i]->Add<BoxCollider>();
    line->IsTrigger = true;
    line->SetSize({TrackerWidth, TrackerThickness, i + 1 == points.size() ? StarDepth : TrackerThickness});
    trackers.push_back(points[i]->Add<TraceTracker>());
  }
  return trackers;
}

// Up the left side of the trackers and down their right, which ends in a point at the first.
Ref<PolygonCollider2D> LetterMaker::AddBand(const Trackers& trackers) {
  auto band = AddChild("Band", Owner());
  auto beside = [&](std::size_t i, float side) -> Vector2 {
    auto& tracker = trackers[i]->Owner();
    return band->ToLocal(tracker.Position() + tracker.Right() * side * RailHalfWidth);
  };
  std::vector<Vector2> outline;
  // Three trackers give five corners: left of 0, 1 and 2, then right of 2 and 1. The right of the
  // first is left out, and that makes the point. The list must not be empty.
  for (std::size_t i = 0; i < trackers.size(); ++i) outline.push_back(beside(i, -1));
  for (std::size_t i = trackers.size() - 1; i > 0; --i) outline.push_back(beside(i, 1));
  auto collider = band->Add<PolygonCollider2D>();
  collider->SetPath(std::move(outline));
  return collider;
}

Ref<Renderer> LetterMaker::AddPaint(const PointerPainter& painter, const PenLine& line) {
  auto renderer = Original("Paint")->Copy(Owner())->Get<MeshRenderer>();
  renderer->SetMesh(LetterShapes::Body({&line}));
  // `MixPaints` must have run, or there would be no material to give.
  renderer->SetMaterial(painter.StencilRevealSolidMaterial);
  return renderer;
}

// Their originals point upward. Paws walk left, right, left.
LetterMaker::Guides LetterMaker::AddGuides(const std::vector<PenLine::Spot>& spots, bool arePaws) {
  auto root = AddChild(arePaws ? "Paws" : "Guides", Owner());
  float side = arePaws ? PawStride : 0;
  for (auto& [position, heading] : spots) {
    auto guide = Original(arePaws ? "Paw" : "Guide")->Copy(root);
    // The side is measured across the heading. Going up, (0, 1), the first paw stands 12 towards
    // positive x and the next 12 towards negative x. Guides have side 0, which the change of sign
    // leaves at 0, so they stay on the line.
    guide->SetLocalPosition({position + Vector2(heading.y, -heading.x) * side, 0});
    // Turns the upright original into the heading: (0, 1) gives 0 degrees, and (1, 0) gives -90.
    guide->SetLocalAngles({0, 0, glm::degrees(std::atan2(-heading.x, heading.y))});
    side = -side;
  }
  return root->Children();
}

// A picture

void AnimalMaker::Complete(PointerPainter& painter, const AnimalLook& animal) {
  PictureIn(painter.SolidWhiteLetter).Sprite = animal.ColouringPage;
  PictureIn(painter.HeroAnimalObject).Sprite = animal.Picture;
  painter.SolidMaterial = MixPaint(Color::White());
  // Every area holds the whole finished picture, and its masked paint shows it where it is
  // revealed. So the areas need no pictures of their own and fit together without seams.
  for (auto& area : painter.StrokeObjects) {
    PictureIn(area).Sprite = animal.Picture;
    PictureIn(area).SetMaterial(MixPaint(Color::White(), Masking::Revealed));
  }
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
