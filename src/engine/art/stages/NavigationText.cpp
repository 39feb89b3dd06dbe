/*
 * Cuts the walkable patches of a stage into triangles and writes these, and the links between
 * them, as text. The corners of all patches are numbered before the first is filled, because a rim
 * also takes in corners that belong to its neighbours. Each triangle adds a line to the nodes and
 * looks for its neighbours by their shared edges, which adds the connections. Text comes last and
 * puts the bounds, the counts and a digest in front.
 */
#include "engine/art/stages/NavigationText.h"

#include "engine/art/stages/WalkGrid.h"
#include "engine/device/Digest.h"

namespace art {
namespace {
// Rounds to the nearest, so 1.2346 becomes 1235; cutting off would pull points towards 0.
int Thousandths(float metres) { return static_cast<int>(std::lround(metres * 1000)); }

std::string PointText(const Vec3& point) {
  return std::to_string(Thousandths(point.x)) + ',' + std::to_string(Thousandths(point.y)) + ',' +
         std::to_string(Thousandths(point.z));
}

// Triangles meet edge to edge: a patch takes in the corners of its neighbours that lie on its rim.
class NavigationWriter {
 public:
  explicit NavigationWriter(WalkGrid& grid) {
    const auto patches = grid.Patches();
    for (const auto& [left, near, right, far] : patches) {
      for (const int row : {near, far}) {
        for (const int column : {left, right}) {
          const int index = grid.CornerIndex(column, row);
          // The first patch to reach a corner adds its point, and later ones find it there. One
          // number for each shared corner is what lets Connect match edges. The size is read
          // before AddPoint, so it is the number the new point gets.
          if (byGridCorner.try_emplace(index, int(points.size())).second) AddPoint(grid.Corner(index));
        }
      }
    }
    for (const auto& patch : patches) Fill(Rim(grid, patch));
  }

  bool IsEmpty() const { return middles.empty(); }

  std::string Text(const std::string& name) const {
    // Needs at least one point, so IsEmpty has to be asked first.
    Box box{points[0], points[0]};
    for (const Vec3& point : points) box = box.With(point);
    const std::string mesh = fmt::format("bound:{},{};{},{}\nnodes:{}\n{}connections:{}\n{}", Thousandths(box.min.x),
                                         Thousandths(box.min.z), Thousandths(box.max.x), Thousandths(box.max.z),
                                         middles.size(), nodes, connectionCount, connections);
    // The digest covers the mesh without the name.
    return fmt::format("{}\n{}\n{}", name, Hex(Md5(mesh)), mesh);
  }

 private:
  struct Side {
    int node, edge;
  };

  int AddPoint(const Vec3& point) {
    points.push_back(point);
    texts.push_back(PointText(point));
    return int(points.size()) - 1;
  }

  std::vector<int> Rim(const WalkGrid& grid, const WalkGrid::Patch& patch) const {  // clockwise
    std::vector<int> rim;
    const auto pass = [&](int column, int row) {
      // A grid corner on the rim that is no patch's corner is passed over. Each side stops one
      // short of its end, where the next begins, so no corner comes twice.
      const auto found = byGridCorner.find(grid.CornerIndex(column, row));
      if (found != byGridCorner.end()) rim.push_back(found->second);
    };
    for (int row = patch.near; row < patch.far; ++row) pass(patch.left, row);
    for (int column = patch.left; column < patch.right; ++column) pass(column, patch.far);
    for (int row = patch.far; row > patch.near; --row) pass(patch.right, row);
    for (int column = patch.right; column > patch.left; --column) pass(column, patch.near);
    return rim;
  }

  // Cuts off the corner with the shortest cut, again and again, as long as what is left has an inside.
  void Fill(std::vector<int> rim) {
    // The area still to be cut, summed as a fan from the first corner.
    float left = 0;
    for (size_t i = 2; i < rim.size(); ++i) left += AreaOf(rim[0], rim[i - 1], rim[i]);
    constexpr float none = 1e-3f;
    while (rim.size() > 3) {
      const size_t count = rim.size();
      size_t best = 0;
      float shortest = std::numeric_limits<float>::infinity(), cut = 0;
      for (size_t i = 0; i < count; ++i) {
        const int before = rim[(i + count - 1) % count], after = rim[(i + 1) % count];
        const float area = AreaOf(before, rim[i], after), length = SqrLength(points[before] - points[after]);
        // A corner on a straight line has no area to cut off. A cut must not take everything
        // either: in a triangle A, B, C with an extra point M between A and B, cutting off C would
        // leave A, M, B in one line.
        if (area > none && area < left * .9999f && length < shortest) best = i, shortest = length, cut = area;
      }
      AddTriangle({rim[(best + count - 1) % count], rim[best], rim[(best + 1) % count]});
      // Each cut takes one corner away, so a rim of 6 becomes 4 triangles.
      rim.erase(rim.begin() + best);
      left -= cut;
    }
    AddTriangle({rim[0], rim[1], rim[2]});
  }

  // Positive if the corners run clockwise as seen from above; height plays no part.
  float AreaOf(int a, int b, int c) const {
    const Vec3 &p = points[a], &q = points[b], &r = points[c];
    return ((q.z - p.z) * (r.x - p.x) - (q.x - p.x) * (r.z - p.z)) / 2;
  }

  void AddTriangle(const std::array<int, 3>& corners) {
    const auto [a, b, c] = corners;
    // A triangle's number is its place in `middles`, so both are taken before Connect reads the
    // middle.
    const int node = int(middles.size());
    middles.push_back((points[a] + points[b] + points[c]) / 3);
    nodes += fmt::format("{};0;{};{};{};{}\n", node, PointText(middles[node]), texts[a], texts[b], texts[c]);
    for (int edge = 0; edge < 3; ++edge) Connect({node, edge}, corners[edge], corners[(edge + 1) % 3]);
  }

  // Who leaves a triangle has the start of that edge on the left.
  void Connect(Side side, int from, int to) {
    // The start fills the upper half and the end the lower, so 3 to 5 and 5 to 3 are different
    // keys.
    const auto key = [](int start, int end) { return int64_t(start) << 32 | end; };
    // A neighbour is clockwise too and so runs along the shared edge the other way. Whichever
    // triangle comes first waits in `unpaired`; edges at the outer rim stay there and give no
    // connection.
    const auto other = unpaired.find(key(to, from));
    if (other == unpaired.end()) return void(unpaired.emplace(key(from, to), side));
    const auto [node, edge] = other->second;
    connections +=
        fmt::format("{};{};{};{};{};{};{};{}\n", connectionCount++, side.node, node,
                    Thousandths(Distance(middles[side.node], middles[node])), side.edge, edge, texts[from], texts[to]);
  }

  std::vector<Vec3> points, middles;
  std::vector<std::string> texts;  // of the points
  std::unordered_map<int, int> byGridCorner;
  std::unordered_map<int64_t, Side> unpaired;
  std::string nodes, connections;
  int connectionCount = 0;
};
}

Result<std::string> NavigationText(const StagePlan& plan, const std::string& name) {
  WalkGrid grid(plan);
  const NavigationWriter writer(grid);
  if (writer.IsEmpty()) return Failure("nobody can stand where the walk of \"{}\" begins", name);
  return writer.Text(name);
}
}
