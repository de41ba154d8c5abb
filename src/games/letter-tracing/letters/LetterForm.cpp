/*
 * Turns a letter's written moves into lines that are measured and sampled by their length. Each
 * move is parsed and checked on its own, then performed on its stroke, where it extends the line
 * or, after a turn, the way back. Read goes through the moves twice, because the letter's middle
 * is known only after the first time. A line needs its first point before it can be measured.
 */
#include "games/letter-tracing/letters/LetterForm.h"

#include <algorithm>
#include <cmath>

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

// A point that repeats the last one is dropped, so neighbours differ and At has no piece of length
// 0 to divide by.
void PenLine::Add(Vector2 point) {
  if (!_points.empty() && point == _points.back()) return;
  _distances.push_back(_points.empty() ? 0 : Length() + glm::distance(_points.back(), point));
  _points.push_back(point);
}

PenLine::Spot PenLine::At(float distance) const {
  if (_points.size() == 1) return {_points.front(), {0, -1}};
  // The search leaves out the first and last distance, so there is a point on either side even
  // beyond the ends, where the clamp then holds the spot. With distances 0, 30 and 100, At(65)
  // finds the piece from 30 to 100 and goes half of it.
  auto to = std::upper_bound(_distances.begin() + 1, _distances.end() - 1, distance) - _distances.begin();
  float part = std::clamp((distance - _distances[to - 1]) / (_distances[to] - _distances[to - 1]), 0.f, 1.f);
  return {Lerp(_points[to - 1], _points[to], part), glm::normalize(_points[to] - _points[to - 1])};
}

std::vector<PenLine::Spot> PenLine::Spread(float from, float to, float spacing) const {
  // A dot has the length 0 and ends here with its one spot.
  if (to <= from) return {At(from)};
  // The spacing gives way so that both ends are met: 200 units at a spacing of 90 make 2 gaps of
  // 100, thus 3 spots.
  int gaps = std::max<int>(1, std::lround((to - from) / spacing));
  std::vector<Spot> spots;
  for (int i = 0; i <= gaps; ++i) spots.push_back(At(Lerp(from, to, float(i) / gaps)));
  return spots;
}

// Measures to samples about 20 units apart, not to the pieces between them, so the result can be a
// little too large.
float PenLine::DistanceTo(Vector2 point) const {
  constexpr float precision = 20;
  float nearest = INFINITY;
  for (auto& spot : Spread(0, Length(), precision)) nearest = std::min(nearest, glm::distance(spot.Position, point));
  return nearest;
}

namespace {

constexpr float MidlineStep = 50;
constexpr int PiecesOfACurve = 20;
constexpr int MaxStrokeCount = 4;

// "round 0,0 0,50": a verb and its points.
struct Move {
  Move(const std::string& text, float middle) : Text(text) {
    auto words = Split(text, ' ');
    Verb = words.front();
    for (auto& word : std::span(words).subspan(1)) {
      auto numbers = Split(word, ',');
      auto x = ParseNumber<float>(numbers.front()), y = ParseNumber<float>(numbers.back());
      // A word without a comma gives the same number as front and back, which only the count
      // reveals.
      if (numbers.size() != 2 || !x || !y) Refuse("has a point that is none");
      // Written y runs downward from the top line: with the middle at 30, "10,100" becomes (-260,
      // -650), on the baseline.
      Points.push_back(Vector2(*x - middle, MidlineStep - *y) * LetterForm::UnitsPerStep);
    }
    if (Points.size() != (Verb == "round" ? 2u : 1u)) Refuse("has the wrong number of points");
  }
  [[noreturn]] void Refuse(std::string_view reason) const {
    throw FormatException(Format("The move \"{0}\" {1}.", Text, reason));
  }

  std::string Text, Verb;
  std::vector<Vector2> Points;
};

// The curve that leaves toward the corner and arrives from it. Between equal legs it is a piece of a circle.
void AddCurve(PenLine& line, Vector2 corner, Vector2 end) {
  Vector2 start = line.Points().back();
  // The weight is the cosine of half the turn, about 0.71 for a right angle, which makes equal
  // legs give a true arc.
  float weight = std::sqrt((1 + glm::dot(glm::normalize(corner - start), glm::normalize(end - corner))) / 2);
  for (int i = 1; i <= PiecesOfACurve; ++i) {
    float t = float(i) / PiecesOfACurve;
    float ofStart = (1 - t) * (1 - t), ofCorner = 2 * weight * t * (1 - t), ofEnd = t * t;
    line.Add((start * ofStart + corner * ofCorner + end * ofEnd) / (ofStart + ofCorner + ofEnd));
  }
}

void Perform(const Move& move, PenStroke& stroke) {
  Vector2 end = move.Points.back();
  bool setsPenDown = move.Verb == "from" || move.Verb == "dot";
  // The first move must set the pen down and no later one may, so one comparison refuses both
  // mistakes.
  if (setsPenDown != stroke.Waypoints.empty()) move.Refuse("is out of place: a stroke begins with \"from\" or \"dot\"");
  if (move.Verb == "back") {
    if (stroke.WayBack) move.Refuse("turns back a second time");
    // The way back starts with the point of the turn, so the two lines join there.
    stroke.WayBack.emplace().Add(stroke.Line.Points().back());
  }

  auto& line = stroke.WayBack ? *stroke.WayBack : stroke.Line;
  if (move.Verb == "round") {
    Vector2 corner = move.Points.front();
    // Either leg would have no direction, and AddCurve could not normalize it.
    if (corner == end || corner == line.Points().back()) move.Refuse("has no corner to go round");
    AddCurve(line, corner, end);
  } else if (setsPenDown || move.Verb == "line" || move.Verb == "back") {
    line.Add(end);
  } else {
    move.Refuse("is unknown");
  }
  stroke.Waypoints.push_back({move.Text, end});
}

LetterForm ReadAround(const LetterForm::Moves& strokes, float middle) {
  LetterForm form;
  for (auto& moves : strokes) {
    if (moves.empty()) throw FormatException("A stroke has no moves.");
    auto& stroke = form.Strokes.emplace_back();
    for (auto& text : moves) Perform(Move(text, middle), stroke);
  }
  return form;
}

}  // namespace

LetterForm LetterForm::Read(const Moves& strokes) {
  if (strokes.empty() || std::ssize(strokes) > MaxStrokeCount)
    throw FormatException("A letter has one to four strokes.");
  // The first reading, around 0, only serves to find the middle. For x from 0 to 60 it lies at 390
  // units, which is step 30, and the second reading puts the ends at -390 and 390.
  auto form = ReadAround(strokes, ReadAround(strokes, 0).Bounds().Center.x / UnitsPerStep);

  if (std::ranges::count_if(form.Strokes, [](auto& stroke) { return stroke.WayBack.has_value(); }) > 1)
    throw FormatException("Only one stroke of a letter can turn back.");
  for (auto& stroke : form.Strokes)
    if (stroke.IsDot() && (form.Strokes.size() != 2 || &stroke != &form.Strokes.back()))
      throw FormatException("A dot is the second of two strokes.");
  return form;
}

// The pointers lead into this form, so it must outlive them and keep its strokes unchanged. A way
// back follows directly after its way there.
std::vector<const PenLine*> LetterForm::Lines() const {
  std::vector<const PenLine*> lines;
  for (auto& stroke : Strokes) {
    lines.push_back(&stroke.Line);
    if (stroke.WayBack) lines.push_back(&*stroke.WayBack);
  }
  return lines;
}

// Encloses the middles of the strokes only; whoever draws them must add room for the pen's width.
Bounds LetterForm::Bounds() const {
  std::vector<Vector3> points;
  for (auto* line : Lines())
    for (auto& point : line->Points()) points.emplace_back(point, 0);
  return Host::Bounds::Around(points);
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
