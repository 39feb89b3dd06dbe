/*
 * Cuts the land's grid into squares and makes up to three meshes for each: the visible surface,
 * the scattered props and a plain ground for rays. A mesh gets its bounds at once, and a function
 * that fills it later. That function holds a copy of the tile, which shares the plan and so keeps
 * it alive. Whatever crosses a border goes whole to the tile that owns its middle or its place, so
 * neighbours neither repeat it nor leave a gap.
 */
#include "engine/art/stages/Tile.h"

#include "engine/art/models/MeshBuilder.h"
#include "engine/looks/Mesh.h"

namespace art {
namespace {
constexpr int cellsOfATile = 16;
// Layers that lie on the land are lifted by steps of this size, since faces at the same height
// would flicker through each other.
constexpr float layerLift = .012f, pathStep = 1.5f;

// The same place gives the same tint each time. An amount of .05 scales the color by .975 to
// 1.025, and alpha is put back to 1 afterwards.
Color Jittered(const Color& color, Vec2 place, float amount) {
  const float chance = Fraction(uint32_t(int(place.x * 8)), uint32_t(int(place.y * 8)));
  return (color * (1 + amount * (chance - .5f))).WithAlpha(1);
}

// What of a triangle lies below a height, and what above: so the sand ends in a line, not in teeth.
std::array<std::vector<Vec3>, 2> CutAt(float height, const std::array<Vec3, 3>& corners) {
  std::array<std::vector<Vec3>, 2> sides;
  for (int i = 0; i < 3; ++i) {
    const Vec3 &from = corners[i], &to = corners[(i + 1) % 3];
    // The comparison is the index: 0 is below, 1 is at the height or above.
    sides[from.y >= height].push_back(from);
    if ((from.y >= height) == (to.y >= height)) continue;
    // Both sides get the crossing point, so they meet without a gap. The heights differ here, so
    // the division is sound. With a height of 1 and corners at 0, 2 and 2, the lower side gets 3
    // points and the upper 4, in the order of the triangle.
    for (auto& side : sides) side.push_back(Lerp(from, to, (height - from.y) / (to.y - from.y)));
  }
  return sides;
}

// Through the points, with the corners cut and in even steps.
std::vector<Vec2> Rounded(std::vector<Vec2> points) {
  // Each round puts two points in place of every inner one, a quarter of the way to its neighbours
  // but at most 5 away. The corner (10, 0) between (0, 0) and (10, 10) becomes (7.5, 0) and (10,
  // 2.5). The ends stay, and a straight path of two points is left alone.
  for (int round = 0; round < 2 && points.size() > 2; ++round) {
    std::vector<Vec2> cut{points.front()};
    for (size_t i = 1; i + 1 < points.size(); ++i) {
      for (const Vec2 toward : {points[i - 1], points[i + 1]}) {
        cut.push_back(MoveTowards(points[i], Lerp(points[i], toward, .25f), 5));
      }
    }
    cut.push_back(points.back());
    points = std::move(cut);
  }
  std::vector<Vec2> steps;
  for (size_t i = 1; i < points.size(); ++i) {
    // A stretch of 4 gets 3 steps of about 1.33. Two equal points still count as one step, which
    // avoids a division by 0.
    const float count = std::clamp(std::ceil(Distance(points[i - 1], points[i]) / pathStep), 1.f, 1000.f);
    // The end of a stretch is left to the next one, so that it does not come twice; the very last
    // point is added below.
    for (float step = 0; step < count; ++step) steps.push_back(Lerp(points[i - 1], points[i], step / count));
  }
  if (!points.empty()) steps.push_back(points.back());
  return steps;
}
}

Tile::Tile(std::shared_ptr<const StagePlan> stage, int column, int row)
    : plan(std::move(stage)),
      left(column),
      near(row),
      right(std::min(column + cellsOfATile, plan->land.Columns())),
      far(std::min(row + cellsOfATile, plan->land.Rows())) {
  const Land::Grid& grid = plan->land.grid;
  // The same square in units of the world. With 40 columns the tiles span 0 to 16, 16 to 32 and 32
  // to 40, so the last can be narrower.
  plot = {grid.area.left + float(left) * grid.cell, grid.area.near + float(near) * grid.cell,
          grid.area.left + float(right) * grid.cell, grid.area.near + float(far) * grid.cell};
}

std::vector<Tile> Tile::Of(const std::shared_ptr<const StagePlan>& plan) {
  std::vector<Tile> tiles;
  for (int row = 0; row < plan->land.Rows(); row += cellsOfATile) {
    for (int column = 0; column < plan->land.Columns(); column += cellsOfATile) {
      Tile tile(plan, column, row);
      // Without a sea every tile stays, however low it is.
      if (!plan->sea || plan->land.Ceiling(tile.plot) > plan->land.grid.floor + 1) tiles.push_back(std::move(tile));
    }
  }
  return tiles;
}

// A place on the right or far border belongs to the next tile, so no two tiles own it.
bool Tile::Owns(Vec2 place) const { return plot.Contains(place) && place.x < plot.right && place.y < plot.far; }

Box Tile::Bounds(float margin) const {
  const Plot wide = plot.Grown(margin);
  return {{wide.left, plan->land.grid.floor - 2, wide.near}, {wide.right, plan->land.Ceiling(plot) + margin, wide.far}};
}

std::shared_ptr<Mesh> Tile::Ground() const {
  return std::make_shared<Mesh>(Bounds(0), [tile = *this](Mesh& mesh) {
    std::vector<Vec3> corners;
    std::vector<int> triangles;
    const int width = tile.right - tile.left + 1;
    for (int row = tile.near; row <= tile.far; ++row) {
      for (int column = tile.left; column <= tile.right; ++column) {
        // The corner about to be added, and the one diagonally before it. In a tile 16 cells wide
        // a row has 17 corners, so corner 18 closes the cell that begins at 0, with the triangles
        // 0, 17, 18 and 0, 18, 1. `AddLand` splits its cells along the same diagonal, so rays meet
        // the land that is seen.
        const int last = static_cast<int>(corners.size()), first = last - width - 1;
        corners.push_back(tile.plan->land.Corner(column, row));
        if (row == tile.near || column == tile.left) continue;
        triangles.insert(triangles.end(), {first, last - 1, last, first, last, first + 1});
      }
    }
    mesh.SetCorners(std::move(corners));
    mesh.SetTriangles(std::move(triangles));
  });
}

std::shared_ptr<Mesh> Tile::Surface() const {
  constexpr float overhang = 4;  // of paths and stones that lie mostly on this tile
  return std::make_shared<Mesh>(Bounds(overhang), [tile = *this](Mesh& mesh) {
    MeshBuilder builder;
    tile.AddLand(builder);
    // Grows with each layer: the first path lies at .03, the next at .036, and pavings follow
    // above all paths.
    float lift = 2 * layerLift;
    for (const auto& path : tile.plan->paths) tile.AddPath(builder, path, lift += layerLift / 2);
    for (const auto& paving : tile.plan->pavings) tile.AddPaving(builder, paving, lift += layerLift);
    std::move(builder).Fill(mesh);
  });
}

std::shared_ptr<Mesh> Tile::Scattered() const {
  return std::make_shared<Mesh>(Bounds(plan->ScatterReach()), [tile = *this](Mesh& mesh) {
    MeshBuilder builder;
    // The first tile to be filled makes the plan scatter for the whole stage; the others find the
    // list ready.
    for (const auto& prop : tile.plan->Scattered()) {
      if (tile.Owns({prop.place.x, prop.place.z})) builder.Add(*prop.model, prop.look, prop.Pose());
    }
    std::move(builder).Fill(mesh);
  });
}

void Tile::AddLand(MeshBuilder& builder) const {
  const Land& land = plan->land;
  const auto add = [&](const Vec3& a, const Vec3& b, const Vec3& c) {
    // Land close to the floor is left out under a sea. One higher corner is enough to keep the
    // triangle.
    if (plan->sea && std::max({a.y, b.y, c.y}) < land.grid.floor + .4f) return;
    const Vec3 middle = (a + b + c) / 3;
    const auto tinted = [&](const Color& color) { return Jittered(color, {middle.x, middle.z}, .05f); };
    const auto [below, above] = CutAt(land.grid.beach, {a, b, c});
    if (!below.empty()) builder.AddFace(below, tinted(land.grid.sand));
    // The slope is taken from the whole triangle, not from the cut piece. The corners are passed
    // in the order that makes this normal point up.
    if (!above.empty()) builder.AddFace(above, tinted(land.ColorAt(middle, Normalize(Cross(b - a, c - a)))));
  };
  for (int row = near; row < far; ++row) {
    for (int column = left; column < right; ++column) {
      const Vec3 first = land.Corner(column, row), last = land.Corner(column + 1, row + 1);
      add(first, land.Corner(column, row + 1), last);
      add(first, last, land.Corner(column + 1, row));
    }
  }
}

void Tile::AddPatch(MeshBuilder& builder, const std::array<Vec2, 4>& corners, float lift, const Color& color) const {
  const Vec2 middle = (corners[0] + corners[1] + corners[2] + corners[3]) / 4;
  // A patch over the border is drawn whole by one tile, which is why `Surface` has wider bounds
  // than the land.
  if (!Owns(middle)) return;
  // Each corner finds its own ground, so the patch bends with the land or lies on a deck.
  const auto at = [&](int i) { return Vec3{corners[i].x, plan->Ground(corners[i]) + lift, corners[i].y}; };
  builder.AddFace(std::array{at(0), at(1), at(2), at(3)}, Jittered(color, middle, .09f));
}

void Tile::AddPaving(MeshBuilder& builder, const StagePlan::Paving& paving, float lift) const {
  const Plot& area = paving.area;
  if (!area.Overlaps(plot)) return;
  // Rings are counted from the middle outwards, so they need only half the depth: 12 deep with
  // tiles of 1.5 makes 8 rows, or 4 rings.
  const int rows = static_cast<int>(std::ceil(area.Size().y / paving.tile / (paving.round ? 2 : 1)));
  for (int row = 0; row < rows && paving.round; ++row) {
    const int stones = 8 + 4 * row;
    const auto at = [&](int stone, float ring) {
      const float angle = ToRadians(360.f * float(stone) / float(stones));
      // The two sizes scale apart, so an oblong area gets oval rings, and the outermost touches
      // its edges.
      return area.Centre() + area.Size() * Vec2{std::sin(angle), std::cos(angle)} * (ring / float(rows) / 2);
    };
    const float in = float(row) - .15f, out = float(row + 1);  // each ring reaches under the one within
    const Color color = row % 2 == 0 ? paving.color : Lerp(paving.color, Color::white, .25f);
    for (int i = 0; i < stones; ++i) {
      // Inner rings lie slightly higher, so they cover the part of the next ring that reaches
      // under them.
      AddPatch(builder, {at(i, in), at(i, out), at(i + 1, out), at(i + 1, in)}, lift + float(rows - row) * .002f,
               color);
    }
  }
  for (int row = 0; row < rows && !paving.round; ++row) {
    const float z = area.near + float(row) * paving.tile, top = std::min(z + paving.tile, area.far);
    // Every other row starts half a tile to the left, as bricks do, and the stones at the edges
    // are cut to the area.
    for (float x = area.left - float(row % 2) * paving.tile / 2; x < area.right; x += paving.tile) {
      const float from = std::max(x, area.left), to = std::min(x + paving.tile, area.right);
      AddPatch(builder, {{{from, z}, {from, top}, {to, top}, {to, z}}}, lift, paving.color);
    }
  }
}

void Tile::AddPath(MeshBuilder& builder, const StagePlan::Path& path, float lift) const {
  constexpr int lanes = 3;
  const std::vector<Vec2> steps = Rounded(path.through);
  const auto at = [&](size_t i, int lane) {
    // The direction runs from the point before to the point after, so the strip bends evenly; at
    // the ends the point itself stands in.
    const Vec2 way = Normalize(steps[std::min(i + 1, steps.size() - 1)] - steps[i > 0 ? i - 1 : 0]);
    // The width varies from .88 to 1.12 by step and lane alone. Patches that share a corner
    // therefore agree on it, even across tiles.
    const float ragged = .88f + .24f * Fraction(uint32_t(i), lane);
    return steps[i] + Vec2{way.y, -way.x} * (path.width * ragged * (float(lane) / lanes - .5f));
  };
  for (size_t i = 0; i + 1 < steps.size(); ++i) {
    // Skips most of a long path cheaply. The margin leaves room for patches whose middle lies
    // aside of the step.
    if (plot.DistanceTo(steps[i]) > path.width + pathStep) continue;
    for (int lane = 0; lane < lanes; ++lane) {
      AddPatch(builder, {at(i, lane), at(i + 1, lane), at(i + 1, lane + 1), at(i, lane + 1)}, lift, path.color);
    }
  }
}
}
