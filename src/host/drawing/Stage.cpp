/*
 * Collects what is running, sorts it for each view and writes it into draw lists, which an easel
 * turns into pixels. The cast of drawables and their figures is kept between pictures and found
 * anew when the hierarchy changes; entries are made for each picture. Within a list, figures are
 * added as one thing, followed by their parts.
 */
#include "host/drawing/Stage.h"

#include <algorithm>

#include "host/cameras/Cameras.h"
#include "host/drawing/Easel.h"
#include "host/looks/Figure.h"
#include "host/looks/Lighting.h"
#include "host/scene/Scenes.h"
#include "host/window/Screen.h"

namespace Host {

// Units are pixels, and everything lies halfway between near and far.
static const Matrix ScreenProjection{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 0, 0}, {0, 0, 0.5f, 1}};

static void AddBackground(DrawList& list, Color sky, std::optional<Color> ground = {}) {
  Vector2 size = list.Size();
  // On a whole pixel, so that sky and ground meet sharply: a height of 101 puts it at 50.
  float horizon = ground ? std::floor(size.y / 2) : 0;
  list.BeginView(ScreenProjection, Matrix(1));
  list.AddQuad({{0, horizon}, {size.x, size.y - horizon}}, sky);
  if (ground) list.AddQuad({{0, 0}, {size.x, horizon}}, *ground);
}

Stage::Stage() = default;
Stage::~Stage() = default;

void Stage::Dispose() { _targets.clear(); }

// A figure does not contain itself, and one that is switched off is passed over, so its parts
// belong to the next running one or to none.
static Ref<Figure> FigureAround(const Drawable& part) {
  for (auto& figure : part.Owner().GetAllAbove<Figure>())
    if (figure.Get() != &part && figure->IsRunning()) return figure;
  return nullptr;
}

void Stage::FindCast() {
  // ForgetCast empties the version, which differs from any number and so forces a new search.
  if (std::exchange(_castVersion, Transform::TreeVersion()) == Transform::TreeVersion()) return;
  _cast.clear();
  for (auto& drawable : The<Scenes>().FindAll<Drawable>())
    _cast.push_back({drawable, FigureAround(*drawable), dynamic_cast<Figure*>(drawable.Get()) != nullptr});
  _lighting = The<Scenes>().Find<Lighting>();
}

std::vector<Stage::Entry> Stage::Entries() {
  FindCast();
  std::vector<Entry> entries;
  for (auto& member : _cast) {
    if (!member.Shown || !member.Shown->IsRunning()) continue;
    Guarded([&] {
      auto order = member.Shown->Order();
      // What lies on the screen or belongs to one camera leaves its figure and is sorted on its
      // own.
      bool isPart = member.PartOf && !order.IsOnScreen && !order.OnlyCamera;
      entries.push_back({member.Shown.Get(), isPart ? member.PartOf.Get() : nullptr, member.IsFigure, order});
    });
  }
  return entries;
}

DrawList Stage::BeginList(PixelSize size) const {
  DrawList list(size);
  list.Ambient = _lighting ? _lighting->Ambient() : Lighting::DefaultAmbient;
  return list;
}

void Stage::AddInOrder(DrawList& list, std::vector<Entry>& entries) {
  // Groups the parts of each figure, then puts lower orders and greater depths first, to be
  // painted over. Of two with the same order, depth 5 comes before depth 3; equal ones keep the
  // order of the hierarchy.
  std::stable_sort(entries.begin(), entries.end(), [](auto& a, auto& b) {
    return std::tie(a.PartOf, a.Order.SortingOrder, b.Depth) < std::tie(b.PartOf, b.Order.SortingOrder, a.Depth);
  });
  AddParts(list, entries, nullptr);
  list.EndView();
}

void Stage::AddParts(DrawList& list, std::span<const Entry> sorted, const Drawable* figure) {
  const auto manner = list.Manner;
  // The search relies on the order from AddInOrder. Parts are reached only through their figure,
  // so they vanish with it.
  auto part = std::partition_point(sorted.begin(), sorted.end(), [&](auto& each) { return each.PartOf < figure; });
  for (; part != sorted.end() && part->PartOf == figure; ++part) {
    // Drawing may change manner, place and clip, so each part starts afresh. What a figure's own
    // Draw leaves in Manner goes on to its parts.
    list.Manner = manner;
    list.Place(part->Shown->Owner().LocalToWorld());
    list.SetClip(std::nullopt);
    Guarded([&] { part->Shown->Draw(list); });
    if (part->IsFigure) AddParts(list, sorted, part->Shown);
  }
}

void Stage::AddView(DrawList& list, const Camera& camera, std::vector<Entry> entries) {
  std::erase_if(entries, [&](auto& entry) {
    if (entry.Order.IsOnScreen) return true;
    if (entry.Order.OnlyCamera) return entry.Order.OnlyCamera != &camera;
    // A figure stays whatever its layer, because its parts are judged by their own.
    return !entry.IsFigure && !camera.Layers.Contains(entry.Shown->Owner().Layer());
  });
  constexpr float steps = 1e4;  // in a unit: what lies closer together keeps the order of the hierarchy
  // 5.00001 and 5.00003 both become 50000. Parts keep depth 0, so distance does not count within a
  // figure.
  for (auto& entry : entries)
    if (!entry.PartOf) entry.Depth = std::round(camera.DepthOf(entry.Order.Position) * steps);
  if (!camera.IsOverlay) AddBackground(list, camera.Background, camera.Ground);
  list.BeginView(camera.Projection(), camera.ToWorld());
  AddInOrder(list, entries);
}

DrawList Stage::Compose() {
  // Before the screen's list, which may show these textures.
  for (auto& camera : The<Cameras>().All())
    if (camera->Target) Render(*camera);

  auto entries = Entries();
  auto list = BeginList(The<Screen>().Size());
  AddBackground(list, Color::Black());
  // Each view gets its own copy of the entries, since it removes those it does not show.
  for (auto& camera : The<Cameras>().OnScreen()) AddView(list, *camera, entries);
  std::erase_if(entries, [](auto& entry) { return !entry.Order.IsOnScreen; });
  list.BeginView(ScreenProjection, Matrix(1));
  AddInOrder(list, entries);
  return list;
}

Bitmap Stage::Snapshot() {
  Easel easel(Redrawing::AtOnce);
  easel.Show(Compose());
  auto picture = easel.Picture();
  for (auto& pixel : picture.Pixels) pixel |= Bitmap::Pack(Color::Black());  // blending leaves opacity a hair short
  return picture;
}

void Stage::Render(Camera& camera) {
  auto entries = Entries();
  auto list = BeginList(camera.Target->Size());
  AddView(list, camera, entries);

  std::erase_if(_targets, [](auto& target) { return !target.first; });
  auto target =
      std::find_if(_targets.begin(), _targets.end(), [&](auto& each) { return each.first == camera.Target.Get(); });
  // An easel stays with its target, so that it can tell what has changed since the last picture.
  // If nothing has, the texture is left alone.
  auto& easel = target != _targets.end()
                    ? target->second
                    : _targets.emplace_back(camera.Target, std::make_unique<Easel>(Redrawing::AtOnce)).second;
  if (easel->Show(list).empty()) return;
  camera.Target->SetPixels(easel->Picture());
  // The easel's colors are multiplied by their opacity, those of a texture are not: half opaque
  // red is stored as full red.
  camera.Target->EditPixels().DivideByOpacity();
}

}  // namespace Host
