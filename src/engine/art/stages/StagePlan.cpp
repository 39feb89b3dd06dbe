/*
 * Turns the parsed lines of a stage into records, and answers how high the ground is and where
 * there is room. The constructor reads whatever is not a prop first, then sets the props on the
 * land and decks it has by then. Both passes add to `kept`, the plots where nothing may be
 * scattered. Scattered props are chosen at the first call of `Scattered`, from `kept` and the
 * paths, so they depend on the whole file having been read.
 */
#include "engine/art/stages/StagePlan.h"

#include "engine/art/ArtLibrary.h"

namespace art {
namespace {
constexpr float mostCells = 1e6f, mostProps = 5000;

// The test for `area` is made at compile time, so records without one, such as a hill with no such
// field, skip it. An area that is turned around or empty has a size of 0 or less and is refused.
template <class T>
T ReadAs(const form::Node& line) {
  T record = Read<T>(line.settings, line.line);
  if constexpr (requires { record.area; }) {
    const Vec2 size = record.area.Size();
    Require(size.x > 0 && size.y > 0 && size.x + size.y < 1e5f, line.line,
            "an area is (least x, least z, most x, most z)");
  }
  return record;
}

void RequireGrid(const Plot& area, float cell, int line) {
  // The cell is tested before it divides. An area of 300 by 200 with cells of .5 makes 240000
  // cells, which is within the limit.
  Require(cell > 0 && area.Size().x * area.Size().y / cell / cell <= mostCells, line, "that makes too many cells");
}

// The count is a float because `put` keeps it in a vector. A count of 2.5 passes here, and `Place`
// then cuts it to 2.
std::shared_ptr<const Piece> ModelOf(const Name& name, float count, int line, Library& library) {
  Require(count >= 1 && count <= mostProps, line, "there are 1 to 5000 of a kind");
  auto model = library.FindModel(name);
  if (!model) throw Mistake(line, fmt::format("the model \"{}\" is missing", name.c_str()));
  return model;
}

float DistanceToStretch(Vec2 point, Vec2 from, Vec2 to) {
  // The dot product over the squared length is the share of the way at which the point lies beside
  // the stretch. From (0, 0) to (10, 0), the point (4, 3) gives 40 / 100 = .4, so it is measured
  // from (4, 0) and is 3 away.
  return Distance(point, Lerp(from, to, Dot(point - from, to - from) / SqrLength(to - from)));
}
}

// Props come last, since they stand on the land.
StagePlan::StagePlan(const std::vector<form::Node>& lines, Library& library) {
  Require(!lines.empty() && lines[0].name == "land", 1, "the first line is the land");
  for (const form::Node& line : lines) {
    if (line.name != "put") ReadLine(line, library);
  }
  // Decks are known by now as well, so a prop may come before its deck in the file and still stand
  // on it.
  for (const form::Node& line : lines) {
    if (line.name != "put") continue;
    const auto put = ReadAs<Put>(line);
    Place(put, ModelOf(put.model, put.row.x, line.line, library));
  }
}

void StagePlan::ReadLine(const form::Node& line, Library& library) {
  const std::string& kind = line.name;
  if (kind == "land" || kind == "hill" || kind == "flat") return ReadLand(line);
  if (kind == "walk") return ReadWalk(line);
  // A second sea replaces the first, while decks, paths and pavings add up.
  if (kind == "sea") return void(sea = ReadAs<Sea>(line));
  if (kind == "deck") return decks.push_back(ReadAs<Deck>(line));
  if (kind == "path") return paths.push_back(ReadAs<Path>(line));
  if (kind == "clear") return kept.push_back(ReadAs<Clear>(line).area);
  if (kind == "paving") {
    const Paving& paving = pavings.emplace_back(ReadAs<Paving>(line));
    RequireGrid(paving.area, paving.tile, line.line);
    // The margin keeps scattered props off the rim of the stones too.
    return kept.push_back(paving.area.Grown(1.5f));
  }
  if (kind != "scatter") throw Mistake(line.line, fmt::format("a stage has no \"{}\"", kind));
  const auto scatter = ReadAs<Scatter>(line);
  scatters.emplace_back(scatter, ModelOf(scatter.model, float(scatter.count), line.line, library));
}

void StagePlan::ReadLand(const form::Node& line) {
  if (line.name == "hill") return land.hills.push_back(ReadAs<Land::Hill>(line));
  if (line.name == "flat")
    return Require(land.flats.emplace_back(ReadAs<Land::Flat>(line)).edge > 0, line.line, "an edge is above 0");
  land.grid = ReadAs<Land::Grid>(line);
  RequireGrid(land.grid.area, land.grid.cell, line.line);
}

void StagePlan::ReadWalk(const form::Node& line) {
  walk = ReadAs<Walk>(line);
  RequireGrid(walk->area, walk->cell, line.line);
  // `WalkGrid` starts its search in the cell of this point, so it has to lie on the grid.
  Require(walk->area.Contains(walk->from), line.line, "the walk begins outside of its area");
}

void StagePlan::Place(const Put& put, const std::shared_ptr<const Piece>& model) {
  for (int i = 0; i < static_cast<int>(put.row.x); ++i) {
    // A row of (3, 2, 0) from (10, 5) stands at (10, 5), (12, 5) and (14, 5).
    const Vec2 at = put.at + Vec2{put.row.y, put.row.z} * float(i);
    // The look follows from the place in tenths, so other lines can come and go without changing
    // it. The step through int matters for places below 0, since a negative float has no defined
    // conversion to unsigned.
    const Look look{Hash(uint32_t(int(at.x * 10)), uint32_t(int(at.y * 10))), {put.only}};
    // Each prop of a row asks for its own ground, so a row follows a slope. The y of a Vec2 is z
    // in the world.
    const Vec3 place{at.x, put.y == onTheGround ? Ground(at) : put.y, at.y};
    const Prop& prop = props.emplace_back(model, place, put.yaw, put.scale, look);
    if (model->blocks != Vec2::zero) kept.push_back(prop.Reach(.5f));
  }
}

float StagePlan::Ground(Vec2 place) const {
  // The first deck in the order of the file wins where decks overlap, even if the land is higher.
  for (const Deck& deck : decks) {
    if (deck.area.Contains(place)) return deck.height;
  }
  return land.Height(place);
}

bool StagePlan::IsFree(Vec2 place) const {
  for (const Plot& plot : kept) {
    if (plot.Contains(place)) return false;
  }
  for (const Path& path : paths) {
    for (size_t i = 1; i < path.through.size(); ++i) {
      // A path of the usual width of 3.5 keeps 1.75 + 2.5 = 4.25 clear on either side of its
      // middle line.
      if (DistanceToStretch(place, path.through[i - 1], path.through[i]) < path.width / 2 + 2.5f) return false;
    }
  }
  return true;
}

const std::vector<StagePlan::Prop>& StagePlan::Scattered() const {
  if (scattered) return *scattered;
  constexpr int triesForEach = 30;
  scattered.emplace();
  uint32_t seed = 0;
  for (const auto& [scatter, model] : scatters) {
    // The number of the line goes into the hash, so two equal scatter lines still fill different
    // places.
    ++seed;
    // A crowded area would never take the full count, so the tries are limited: 10 props get at
    // most 300, and fewer may stand in the end.
    for (int tried = 0, count = 0; count < scatter.count && tried < scatter.count * triesForEach; ++tried) {
      const uint32_t own = Hash(tried, seed);
      const Vec2 at =
          Vec2{scatter.area.left, scatter.area.near} + scatter.area.Size() * Vec2{Fraction(1, own), Fraction(2, own)};
      // This is the height of the land alone, so decks do not lift what is scattered.
      const float height = land.Height(at);
      if (height < scatter.heights.x || height > scatter.heights.y || !IsFree(at)) continue;
      const float scale = Lerp(scatter.scale.x, scatter.scale.y, Fraction(3, own));
      scattered->emplace_back(model, Vec3{at.x, height, at.y}, 360 * Fraction(4, own), scale, Look{own, {}});
      ++count;
    }
  }
  return *scattered;
}

// Looks at the models and their largest scale only, so a mesh can get its bounds before anything
// is scattered.
float StagePlan::ScatterReach() const {
  float reach = 0;
  for (const auto& [scatter, model] : scatters) {
    const Box& box = model->Bounds();
    reach = std::max({reach, Length(box.max) * scatter.scale.y, Length(box.min) * scatter.scale.y});
  }
  return reach;
}

// Turns the offset back by the yaw into the axes of the model, then compares it with half the
// scaled size. At a yaw of 90, an offset of 3 along z becomes -3 along the model's x. The margin
// is in units of the world and is not scaled.
bool StagePlan::Prop::Blocks(Vec2 point, float margin) const {
  const float x = point.x - place.x, z = point.y - place.z;
  const float cosine = std::cos(ToRadians(yaw)), sine = std::sin(ToRadians(yaw));
  return std::abs(x * cosine - z * sine) < model->blocks.x * scale / 2 + margin &&
         std::abs(x * sine + z * cosine) < model->blocks.y * scale / 2 + margin;
}
}
