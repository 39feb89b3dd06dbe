/*
 * Rasterises the world in software into a surface, with a depth for each pixel. Begin sizes and
 * empties the picture and must come first; each Paint of a camera then works on what stands there,
 * so cameras layer in the order of the calls. Corners go through the world matrix and the
 * projection, then triangles are cut at the near plane and filled row by row where they are nearer
 * than the stored depth. Boxes may also leave a label, and labels gather until the next Begin.
 */
#include "engine/drawing/WorldPainter.h"

#include "engine/animation/Animator.h"
#include "engine/cameras/Camera.h"
#include "engine/drawing/Blend.h"
#include "engine/looks/MeshRenderer.h"

namespace {
// Of length one, so that the dot product in Shaded is a plain cosine.
constexpr Vec3 light{0.36f, 0.8f, -0.48f};
const Color plain{0.72f, 0.76f, 0.8f};

Color32 Shaded(const Color& color, const Vec3& side) {
  // The sign is dropped, so both faces of a triangle are lit alike and its winding does not
  // matter. The result runs from 0.55 to 1: a side that points straight up gets 0.55 + 0.45 * 0.8
  // = 0.91.
  const float lit = 0.55f + 0.45f * std::abs(Dot(Normalize(side), light));
  return Color32(Color{color.r * lit, color.g * lit, color.b * lit});
}

// Things without a shape are told apart by a colour that their name decides.
Color ColorOf(std::string_view name) {
  static constexpr Color colors[] = {{0.85f, 0.45f, 0.35f}, {0.95f, 0.72f, 0.35f}, {0.5f, 0.72f, 0.42f},
                                     {0.35f, 0.65f, 0.8f},  {0.55f, 0.5f, 0.8f},   {0.82f, 0.55f, 0.7f}};
  // Unsigned, so a long name wraps around with a defined result. "ab" gives 97 * 31 + 98 = 3105,
  // and 3105 % 6 = 3 picks the fourth colour.
  const unsigned sum =
      std::accumulate(name.begin(), name.end(), 0u, [](unsigned a, char c) { return a * 31 + uint8_t(c); });
  return colors[sum % std::size(colors)];
}

Color ColorOf(const Renderer& renderer) {
  static const PropertyId names[] = {"_Color", "_BaseColor", "_MainColor"};
  const auto material = renderer.SharedMaterial();
  for (const PropertyId& name : names) {
    if (material && material->IsSet(name)) return material->Color(name);
  }
  return plain;
}

// The six sides of a box, as triangles of its eight corners; bit 0 is x, bit 1 y, bit 2 z.
constexpr std::array<int, 36> boxTriangles{0, 2, 3, 0, 3, 1, 4, 5, 7, 4, 7, 6, 0, 4, 6, 0, 6, 2,
                                           1, 3, 7, 1, 7, 5, 2, 6, 7, 2, 7, 3, 0, 1, 5, 0, 5, 4};

// Of the whole figure that it is a part of, as its maker wrote it.
std::string NameOf(const Renderer& renderer) {
  const auto* animator = renderer.node.GetAbove<Animator>();
  const std::string& name = (animator ? animator->node : renderer.node).Name();
  // Where the suffix is missing, find gives npos and the whole name stays.
  return name.substr(0, name.find("(Clone)"));
}

std::vector<Vec3> CornersOf(const Box& box) {
  std::vector<Vec3> corners;
  for (int i = 0; i < 8; ++i) {
    // Corner 5, binary 101, takes the greatest x and z and the least y; boxTriangles relies on
    // this numbering.
    corners.push_back({i & 1 ? box.max.x : box.min.x, i & 2 ? box.max.y : box.min.y, i & 4 ? box.max.z : box.min.z});
  }
  return corners;
}
}

void WorldPainter::Begin(int width, int height, const Color32& background) {
  target = Surface(width, height, background);
  depths.assign(target.pixels.size(), 1);
  labels.clear();
}

void WorldPainter::Paint(const Camera& camera) {
  const Area area = camera.PixelArea();
  const auto pixel = [](float at) { return static_cast<int>(std::floor(at + 0.5f)); };
  // The camera's area counts from the bottom and the surface from the top, so the two edges swap:
  // in a height of 100, an area from 0 to 30 becomes the rows 70 to 100.
  view =
      PixelArea{pixel(area.x), pixel(target.height - area.Max().y), pixel(area.Max().x), pixel(target.height - area.y)}
          .Within({0, 0, target.width, target.height});
  Clear(camera);
  const Mat4 projection = camera.Projection() * camera.View();
  for (const Renderer* renderer : Renderer::All()) {
    // Layer n is seen if bit n of the mask is set: a mask of 8 shows layer 3 alone.
    if (camera.Mask() >> renderer->node.Layer() & 1 && renderer->IsVisible()) Paint(*renderer, projection);
  }
}

void WorldPainter::Clear(const Camera& camera) {
  if (camera.GetClear() == Camera::Clear::Nothing) return;
  const bool colors = camera.GetClear() != Camera::Clear::Depth;
  // On a texture the background may be seen through.
  const Color32 color = blend::Multiplied(Color32(camera.Target() ? camera.Color() : camera.Color().WithAlpha(1)));
  for (int y = view.top; y < view.bottom; ++y) {
    std::fill_n(depths.begin() + y * target.width + view.left, std::max(view.Width(), 0), 1.f);
    if (colors) std::fill_n(&target.At(view.left, y), std::max(view.Width(), 0), color);
  }
}

void WorldPainter::Paint(const Renderer& renderer, const Mat4& projection) {
  const auto* shaped = dynamic_cast<const MeshRenderer*>(&renderer);
  const Mesh* mesh = shaped ? shaped->Mesh().get() : nullptr;
  const bool isBox = !mesh || mesh->Triangles().empty();
  if (!shaped) return;
  if (isBox && renderer.LocalBounds().Size() == Vec3::zero) return;

  const std::vector<Vec3> corners = isBox ? CornersOf(renderer.LocalBounds()) : mesh->Corners();
  const std::span<const int> triangles = isBox ? std::span<const int>(boxTriangles) : mesh->Triangles();
  const std::string name = isBox ? NameOf(renderer) : "";
  const Color color = isBox ? ColorOf(name) : ColorOf(renderer);
  const Mat4& world = renderer.node.ToWorldMatrix();
  // World positions serve the shading, projected ones the place on the screen; both keep the order
  // of the corners, so one index fits both.
  std::vector<Vec3> placed;
  std::vector<Corner> seen;
  for (const Vec3& corner : corners) {
    const Vec3 at = placed.emplace_back(world.Point(corner));
    const Vec4 projected = projection * Vec4{at.x, at.y, at.z, 1};
    seen.push_back({projected.x, projected.y, projected.z, projected.w});
  }
  for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
    const auto a = static_cast<size_t>(triangles[i]), b = static_cast<size_t>(triangles[i + 1]),
               c = static_cast<size_t>(triangles[i + 2]);
    PaintTriangle({seen[a], seen[b], seen[c]}, Shaded(color, Cross(placed[b] - placed[a], placed[c] - placed[a])));
  }
  if (!isBox) return;
  // The label stands at the middle of the upper side of the bounds, and is left out if that point
  // lies outside the camera's view.
  const Vec3 top = projection.Project(renderer.Bounds().Center() + Vec3{0, renderer.Bounds().Size().y / 2, 0});
  if (std::abs(top.x) > 1 || std::abs(top.y) > 1 || std::abs(top.z) > 1) return;
  labels.push_back({name, {view.left + (top.x + 1) / 2 * view.Width(), view.top + (1 - top.y) / 2 * view.Height()}});
}

// Cuts off what lies before the near plane.
void WorldPainter::PaintTriangle(const std::array<Corner, 3>& triangle, const Color32& color) {
  // One plane cuts at most one corner more into a triangle, so four are enough.
  std::array<Point, 4> kept;
  size_t count = 0;
  const auto keep = [&](const Corner& c) {
    // Keeps the division from meeting zero or a negative w.
    const float w = std::max(c.w, 1e-6f);
    kept[count++] = {view.left + (c.x / w + 1) / 2 * view.Width(), view.top + (1 - c.y / w) / 2 * view.Height(),
                     c.z / w};
  };
  for (size_t i = 0; i < 3; ++i) {
    const Corner &from = triangle[i], &to = triangle[(i + 1) % 3];
    // Positive in front of the near plane, where z is greater than -w. With 3 before and -1 after,
    // t is 3 / 4, so the new corner lies three quarters of the way. It is mixed before the
    // division by w, while the edge is still linear.
    const float before = from.z + from.w, after = to.z + to.w;
    if (before > 0) keep(from);
    if ((before > 0) == (after > 0)) continue;
    const float t = before / (before - after);
    const auto mix = [t](float a, float b) { return a + (b - a) * t; };
    keep({mix(from.x, to.x), mix(from.y, to.y), mix(from.z, to.z), mix(from.w, to.w)});
  }
  // A fan around the first corner: four corners give two triangles, none give nothing.
  for (size_t i = 2; i < count; ++i) Fill(kept[0], kept[i - 1], kept[i], color);
}

void WorldPainter::Fill(const Point& a, const Point& b, const Point& c, const Color32& color) {
  const float size = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
  // Twice the signed area. Both windings pass; the negated test also turns away NaN, which a plain
  // "less than" would let through.
  if (!(std::abs(size) > 1e-6f)) return;
  // A pixel counts if its centre is inside: an edge at 2.5 starts at pixel 2, one at 2.6 at pixel
  // 3. The end is rounded in the same way but left out, so triangles that share an edge neither
  // overlap nor leave a gap. The clamp comes before the cast, which could not hold huge values.
  const auto first = [](float at, int limit) {
    return static_cast<int>(std::ceil(std::clamp(at - 0.5f, limit * 1.f, 1e6f)));
  };
  const auto last = [](float at, int limit) {
    return static_cast<int>(std::ceil(std::clamp(at - 0.5f, -1e6f, limit * 1.f)));
  };
  // After the division by w depth is linear on the screen, so two slopes per pixel describe it for
  // the whole triangle.
  const float across = ((b.depth - a.depth) * (c.y - a.y) - (c.depth - a.depth) * (b.y - a.y)) / size;
  const float down = ((c.depth - a.depth) * (b.x - a.x) - (b.depth - a.depth) * (c.x - a.x)) / size;
  for (int y = first(std::min({a.y, b.y, c.y}), view.top); y < last(std::max({a.y, b.y, c.y}), view.bottom); ++y) {
    const float middle = static_cast<float>(y) + 0.5f;
    float from = 1e9f, to = -1e9f;
    for (const auto& [p, q] : {std::pair(a, b), std::pair(b, c), std::pair(c, a)}) {
      // Skips edges that do not cross the middle of this row, level ones among them, which would
      // divide by zero below. If no edge crosses, from stays above to and the row is empty.
      if ((p.y <= middle) == (q.y <= middle)) continue;
      const float x = p.x + (q.x - p.x) * (middle - p.y) / (q.y - p.y);
      from = std::min(from, x);
      to = std::max(to, x);
    }
    for (int x = first(from, view.left); x < last(to, view.right); ++x) {
      const float depth = a.depth + (static_cast<float>(x) + 0.5f - a.x) * across + (middle - a.y) * down;
      float& nearest = depths[static_cast<size_t>(y * target.width + x)];
      // At equal depth the earlier painted pixel stays. Depths start at 1, so nothing at or beyond
      // the far plane gets through.
      if (depth >= nearest) continue;
      nearest = depth;
      target.At(x, y) = color;
    }
  }
}
