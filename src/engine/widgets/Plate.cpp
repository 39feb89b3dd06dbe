#include "engine/widgets/Plate.h"

#include "engine/drawing/Shapes.h"
#include "engine/templates/Class.h"

static Class<Plate> plateEntry{"Plate"};

namespace {
constexpr int platePixels = 2;  // for a unit, so that edges stay sharp on large screens
constexpr float shadowReach = 8, shadowDrop = 4;

// The four corners of a box, with a pixel or two between them.
struct PlateCorners {
  std::shared_ptr<const Surface> surface;
  float reach;  // of each corner, in units
};

float CoverOfBox(Vec2 point, Vec2 min, Vec2 max, float radius) {
  const Vec2 middle = (min + max) / 2, inner = (max - min) / 2 - Vec2{radius, radius};
  const Vec2 away{std::abs(point.x - middle.x) - inner.x, std::abs(point.y - middle.y) - inner.y};
  const float outside =
      Length(Vec2{std::max(away.x, 0.f), std::max(away.y, 0.f)}) + std::min(std::max(away.x, away.y), 0.f) - radius;
  return Clamp01(0.5f - outside);
}

// All of a box, or only its rim.
const PlateCorners& CornersOfBox(int radius, int rim = 0, int lip = 0) {
  static std::map<std::array<int, 3>, PlateCorners> made;
  PlateCorners& corners = made[{radius, rim, lip}];
  if (corners.surface) return corners;
  const int reach = std::max({radius, rim + lip, 1}), side = 2 * reach * platePixels + 2;
  const auto pixels = [](int units) { return static_cast<float>(units * platePixels); };
  const Vec2 whole = Vec2::one * static_cast<float>(side), inset = Vec2::one * pixels(rim);
  auto surface = std::make_shared<Surface>(side, side);
  for (int y = 0; y < side; ++y) {
    for (int x = 0; x < side; ++x) {
      const Vec2 at{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f};
      float cover = CoverOfBox(at, {}, whole, pixels(radius));
      if (rim + lip > 0) {
        cover *= 1 - CoverOfBox(at, inset, whole - inset - Vec2{0, pixels(lip)}, pixels(std::max(radius - rim, 0)));
      }
      const int byte = static_cast<int>(cover * 255 + 0.5f);
      surface->At(x, y) = {byte, byte, byte, byte};
    }
  }
  return corners = {std::move(surface), static_cast<float>(reach)};
}

const PlateCorners& CornersOfShadow(int radius) {
  static std::map<int, PlateCorners> made;
  PlateCorners& corners = made[radius];
  if (!corners.surface) corners = {std::make_shared<Surface>(shapes::Shadow(radius)), static_cast<float>(radius)};
  return corners;
}

void AddBox(Quads& quads, const PlateCorners& corners, const Area& area, const Color& top, const Color& bottom,
            bool isHollow = false) {
  const auto cuts = [&](float from, float length) {
    const float reach = std::min(corners.reach, length / 2);
    return std::array{from, from + reach, from + length - reach, from + length};
  };
  const auto x = cuts(area.x, area.width), y = cuts(area.y, area.height);
  const float hair = 0.25f / static_cast<float>(corners.surface->width), uv[] = {0, 0.5f - hair, 0.5f + hair, 1};
  for (size_t row = 0; row < 3; ++row) {
    for (size_t column = 0; column < 3; ++column) {
      const bool isMiddle = row == 1 && column == 1;
      if (x[column + 1] <= x[column] || y[row + 1] <= y[row] || (isMiddle && isHollow)) continue;
      Quad& quad = quads.Add({x[column], y[row]}, {x[column + 1], y[row + 1]}, {}, corners.surface,
                             {uv[column], uv[row]}, {uv[column + 1], uv[row + 1]});
      for (Vertex& corner : quad.corners) {
        corner.color = Color32(Lerp(bottom, top, (corner.position.y - area.y) / area.height));
      }
    }
  }
}

Area GrownBy(const Area& area, float by) {
  return {area.x - by, area.y - by, area.width + 2 * by, area.height + 2 * by};
}

// What is put into the shade keeps its corners.
float RadiusBelow(const Plate& shade) {
  const Node* parent = shade.node.Parent();
  const auto* below = parent ? parent->Get<Plate>() : nullptr;
  return below && below->Rect().Size() == shade.Rect().Size() ? theme::CoatOf(below->Paint()).radius : 0;
}
}

void Plate::SetPaint(theme::Paint value) {
  paint = value;
  MarkVertices();
}

void Plate::SetRound(bool value) {
  round = value;
  MarkVertices();
}

void Plate::Fill(Quads& quads) {
  Area area = Rect().Area();
  if (Sprite()) {
    Image::Fill(quads);
    if (GetType() == Type::Simple) KeepShape(quads, area, Sprite()->Size());
    return;
  }
  if (GetType() == Type::Filled) area.width *= Fill();
  if (*paint == theme::Paint::None || !(area.width >= 1 && area.height >= 1)) return;

  const theme::Coat& coat = theme::CoatOf(paint);
  constexpr float roundest = 100;
  const float cut = round ? roundest : *paint == theme::Paint::Dim ? RadiusBelow(*this) : coat.radius;
  const int radius = static_cast<int>(std::min({cut, area.width / 2, area.height / 2}));
  if (coat.shadow > 0) {
    Area below = GrownBy(area, shadowReach);
    below.y -= shadowDrop;
    const ::Color shade = theme::Night.WithAlpha(coat.shadow * Color().a);
    AddBox(quads, CornersOfShadow(radius + static_cast<int>(shadowReach)), below, shade, shade, radius >= shadowDrop);
  }
  // The face ends below the rim, or it would shine through the rim's soft outer edge.
  const int inset = coat.rim.a >= 1 && coat.rimWidth > 0 && radius > 1 ? 1 : 0;
  AddBox(quads, CornersOfBox(radius - inset), GrownBy(area, static_cast<float>(-inset)), coat.top * Color(),
         coat.bottom * Color());
  if (coat.rim.a <= 0) return;
  const auto& rim = CornersOfBox(radius, static_cast<int>(coat.rimWidth), static_cast<int>(coat.lip));
  AddBox(quads, rim, area, coat.rim * Color(), coat.rim * Color(), true);
}

void KeepShape(Quads& quads, const Area& area, Vec2 picture) {
  if (picture.x <= 0 || picture.y <= 0 || area.width <= 0 || area.height <= 0) return;
  const Vec2 size = picture * std::min(area.width / picture.x, area.height / picture.y);
  const Vec2 scale{size.x / area.width, size.y / area.height};
  for (Quad& quad : quads) {
    for (Vertex& corner : quad.corners) corner.position = area.Center() + (corner.position - area.Center()) * scale;
  }
}
