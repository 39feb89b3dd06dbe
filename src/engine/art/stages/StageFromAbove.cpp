/*
 * Paints a stage as seen from above, in its own colours or as a chart on paper. Both ways first
 * measure a Relief: land, growth and props are drawn into a grid that keeps the height and colour
 * of the highest face at each pixel. The colours are then read from it, with water, shade and
 * lines worked out from the heights alone. The last Relief is kept and used again while plan, plot
 * and picture size stay the same.
 */
#include "engine/art/stages/StageFromAbove.h"

#include "engine/art/models/MeshBuilder.h"
#include "engine/art/stages/Tile.h"
#include "engine/drawing/Surface.h"
#include "engine/looks/Mesh.h"

namespace art {
namespace {
// The highest thing at each pixel. Its points have the column in x, the row in z, and the world's height in y.
class Relief {
 public:
  Relief(const Plot& plot, int width, int height, float floor)
      : plot(plot), width(width), height(height), spots(size_t(width) * size_t(height), {floor, Color::clear}) {}

  bool Fits(const Plot& other, const Surface& picture) const {
    return plot.left == other.left && plot.near == other.near && plot.Size() == other.Size() &&
           width == picture.width && height == picture.height;
  }

  void Add(const Mesh& mesh) {
    const Box& bounds = mesh.Bounds();
    // The bounds are enough to leave out a mesh beside the plot, before its corners are asked for.
    if (!plot.Overlaps({bounds.min.x, bounds.min.z, bounds.max.x, bounds.max.z})) return;
    const auto& corners = mesh.Corners();
    const auto& triangles = mesh.Triangles();
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
      const Vec3 &a = corners[triangles[i]], &b = corners[triangles[i + 1]], &c = corners[triangles[i + 2]];
      const Vec3 normal = Normalize(Cross(b - a, c - a));
      // Upright faces and those that look down cannot be seen from above.
      if (normal.y <= 0) continue;
      // Level ground gets about 1.01 and so nearly keeps its own colour; slopes turned from the
      // light get darker.
      const float light = 0.6f + 0.52f * Dot(normal, Normalize(Vec3{-0.5f, 0.8f, 0.35f}));
      AddFace(Pixel(a), Pixel(b), Pixel(c), mesh.Colors()[triangles[i]] * light);
    }
  }

  Color At(int x, int y, const std::optional<StagePlan::Sea>& sea) const {
    const Spot& spot = spots[Index(x, y)];
    // Without a sea the depth is 0, which counts as land.
    const float depth = sea ? sea->level - spot.height : 0;
    if (depth <= 0) return IsInShade(x, y) ? spot.color * Color{0.7f, 0.73f, 0.84f} : spot.color;
    const Color water = Lerp(sea->shallow, sea->deep, Clamp01(depth / 4));
    // At the water's edge the colour is 35% water and the rest white. The white is gone at a depth
    // of about .29.
    return Lerp(Color::white, water, Clamp01(0.35f + depth / 0.45f));  // foam along the shore
  }

  Color OnChart(int x, int y, float level) const {
    constexpr Color paper = Color32(0xEB, 0xD7, 0xA9), shallows = Color32(0xC5, 0xDD, 0xCF),
                    deeps = Color32(0x8F, 0xBD, 0xBC);
    constexpr Color ink = Color32(0x55, 0x33, 0x19);
    const Spot& spot = spots[Index(x, y)];
    const float depth = level - spot.height;
    const Color ground = depth > 0 ? Lerp(shallows, deeps, Clamp01(depth / 8))
                                   : Lerp(IsInShade(x, y) ? spot.color * 0.75f : spot.color, paper, 0.38f);
    const int line = LineAt(depth);
    float strength = 0;
    // Looks only right and down, so that a line is drawn on one side of a border and not on both.
    for (const auto& [right, down] : {std::pair{1, 0}, {0, 1}, {1, 1}}) {
      if (x + right >= width || y + down >= height) continue;
      const int next = LineAt(level - spots[Index(x + right, y + down)].height);
      // A change between land and water is the coast and gets strong ink; other steps are faint.
      if (next != line) strength = std::max(strength, (next > 0) != (line > 0) ? 0.8f : 0.14f);
    }
    return Lerp(ground, ink, strength).WithAlpha(1);
  }

 private:
  struct Spot {
    float height;
    Color color;
  };

  // Which step of depth; 0 and below on land.
  static int LineAt(float depth) {
    constexpr float storey = 5;
    // Steps in the water grow wider with depth: a new one begins at depths 1, 3 and 7. On land
    // there is one every 5, so 12 above the water gives -2.
    return depth > 0 ? 1 + static_cast<int>(std::log2(1 + depth)) : -static_cast<int>(-depth / storey);
  }

  size_t Index(int x, int y) const { return size_t(y) * size_t(width) + size_t(x); }
  Vec3 Pixel(const Vec3& point) const {
    // z grows upwards in the picture while rows grow downwards, so row 0 is the far side of the
    // plot.
    return {(point.x - plot.left) / plot.Size().x * width, point.y, (plot.far - point.z) / plot.Size().y * height};
  }

  void AddFace(const Vec3& a, const Vec3& b, const Vec3& c, const Color& color) {
    const auto side = [](const Vec3& from, const Vec3& to, float x, float z) {
      return (to.x - from.x) * (z - from.z) - (to.z - from.z) * (x - from.x);
    };
    const auto span = [](std::initializer_list<float> ends, int count) {
      // Cut to the picture. A face that lies wholly outside gives an end before its start, and the
      // loops do not run.
      return std::pair{std::max(ToInt<int>(std::min(ends)), 0), std::min(ToInt<int>(std::max(ends)), count - 1)};
    };
    // Twice the area, with a sign for the direction of the corners. Dividing by it makes the
    // shares positive inside the face either way; a face seen as a line has none and is left out.
    const float whole = side(a, b, c.x, c.z);
    if (whole == 0) return;
    const auto [left, right] = span({a.x, b.x, c.x}, width);
    const auto [top, bottom] = span({a.z, b.z, c.z}, height);
    for (int y = top; y <= bottom; ++y) {
      for (int x = left; x <= right; ++x) {
        // The share of each corner at the middle of the pixel, from which the height there is
        // mixed.
        const float ofA = side(b, c, x + 0.5f, y + 0.5f) / whole, ofB = side(c, a, x + 0.5f, y + 0.5f) / whole;
        const float ofC = 1 - ofA - ofB, level = a.y * ofA + b.y * ofB + c.y * ofC;
        Spot& spot = spots[Index(x, y)];
        // The small allowance keeps gaps from opening between faces that share an edge. Of two
        // faces at the same height the first stays.
        if (std::min({ofA, ofB, ofC}) > -1e-4f && level > spot.height) spot = {level, color};
      }
    }
  }

  // The sun stands high in the north-west.
  bool IsInShade(int x, int y) const {
    constexpr int reach = 5;
    // The height a shadow line climbs with each diagonal step, three times the width of a pixel.
    // With 200 units on 400 pixels it is 1.5, so something 4 steps away must stand more than 6
    // higher to give shade.
    const float rise = 3 * plot.Size().x / width, own = spots[Index(x, y)].height;
    // Also stops at the picture's edge, so the first row and column have no shade.
    for (int step = 1; step <= std::min({reach, x, y}); ++step) {
      if (spots[Index(x - step, y - step)].height > own + rise * step) return true;
    }
    return false;
  }

  Plot plot;
  int width, height;
  std::vector<Spot> spots;
};
}

static Relief MeasureRelief(const std::shared_ptr<const StagePlan>& plan, const Plot& plot, const Surface& picture) {
  constexpr float clouds = 40, abyss = -1000;
  Relief relief(plot, picture.width, picture.height, abyss);
  for (const Tile& tile : Tile::Of(plan)) {
    relief.Add(*tile.Surface());
    relief.Add(*tile.Scattered());
  }
  MeshBuilder builder;
  for (const auto& prop : plan->props) {
    // What floats higher is left out, as it would cover the ground below it.
    if (prop.place.y <= clouds) builder.Add(*prop.model, prop.look, prop.Pose());
  }
  Mesh props;
  std::move(builder).Fill(props);
  relief.Add(props);
  return relief;
}

// The small and the large map of a scene are painted from one, the second when the player asks for it.
static const Relief& ReliefOf(const std::shared_ptr<const StagePlan>& plan, const Plot& plot, const Surface& picture) {
  // Weak, so that the kept relief does not hold the plan in memory. Once that plan is gone, lock
  // gives null and a new one is measured.
  static std::weak_ptr<const StagePlan> measured;
  static std::optional<Relief> last;
  if (!last || measured.lock() != plan || !last->Fits(plot, picture)) {
    // This replaces the relief that earlier calls returned by reference, so such a reference must
    // not be kept across calls.
    last.emplace(MeasureRelief(plan, plot, picture));
    measured = plan;
  }
  return *last;
}

void PaintFromAbove(const std::shared_ptr<const StagePlan>& plan, const Plot& plot, Surface& picture) {
  const Relief& relief = ReliefOf(plan, plot, picture);
  for (int y = 0; y < picture.height; ++y) {
    // Pixels that nothing covers are still clear, so alpha is set to 1 for all.
    for (int x = 0; x < picture.width; ++x) picture.At(x, y) = Color32(relief.At(x, y, plan->sea).WithAlpha(1));
  }
}

void PaintChart(const std::shared_ptr<const StagePlan>& plan, const Plot& plot, Surface& picture) {
  const Relief& relief = ReliefOf(plan, plot, picture);
  // Without a sea the level equals the height of empty spots, so no depth is above 0 and all is
  // drawn as land.
  const float level = plan->sea ? plan->sea->level : -1000, margin = picture.width * 0.06f;
  for (int y = 0; y < picture.height; ++y) {
    for (int x = 0; x < picture.width; ++x) {
      const int edge = std::min({x, y, picture.width - 1 - x, picture.height - 1 - y});
      const float ragged = 5 * std::sin(x * 0.11f) * std::sin(y * 0.13f + x * 0.03f);
      // Fades out towards a wavy rim. On a picture 500 wide the margin is 30, so 20 pixels in,
      // with a wave of -5, the factor is .5.
      picture.At(x, y) = Color32(relief.OnChart(x, y, level) * Clamp01((edge + ragged) / margin));
    }
  }
}
}
