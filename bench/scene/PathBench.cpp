/*
 * Measures a thousand path searches over the town's ground, once by NavGraph and once by Detour on
 * a mesh made of the same triangles, and counts the bytes that the NavGraph searches allocate.
 * PathsInTown loads the ground and draws the pairs from a fixed seed, so each benchmark asks for
 * the same paths. The replaced operator new at the end adds every size it is asked for to a
 * counter of the calling thread, which the third benchmark reads before and after its searches.
 */
#include <benchmark/benchmark.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourNavMeshQuery.h>

#include "engine/bundles/Bundle.h"
#include "engine/bundles/TextAsset.h"
#include "engine/device/Paths.h"
#include "scene/navigation/NavGraph.h"

namespace {
std::string TownMesh() {
  const auto bundle = Bundle::Open(ThePaths().Package() + "/android/navigation.ab");
  const auto mesh = bundle ? bundle->Load<TextAsset>("harbour_nav") : nullptr;
  return mesh ? mesh->bytes : "";
}

// The town's ground, and a thousand seeded pairs of places on it.
struct PathsInTown {
  NavGraph graph;
  std::vector<std::pair<TInt3, TInt3>> pairs;

  PathsInTown() {
    if (!graph.Deserialize(TownMesh())) throw Error("the town has no mesh");
    std::mt19937 dice{20};
    const auto anyNode = [&]() -> const NavNode& { return graph.AllNodes()[dice() % graph.NodeCount()]; };
    while (pairs.size() < 1000) {
      const NavNode &from = anyNode(), &to = anyNode();
      // Only pairs within one area are kept, because FindAll throws when there is no path between
      // two places.
      if (from.area == to.area) pairs.emplace_back(from.position, to.position);
    }
  }

  void FindAll(std::vector<TInt3>& path) {
    for (const auto& [from, to] : pairs) {
      if (!graph.FindPath(from, to, path)) throw Error("no path");
    }
  }
};

// The same triangles with the same neighbours, on a grid of centimetres.
void FillDetourMesh(const NavGraph& graph, dtNavMesh& mesh) {
  // The grid has 16-bit steps of 10 units. Starting the height at -100,000 keeps lower ground
  // positive: a height of -500 becomes (-500 + 100,000) / 10 = 9,950. On each axis the offset from
  // the origin has to stay between 0 and 655,359.
  constexpr int cell = 10, depth = 100'000;
  const TInt3 origin(graph.Rasterizer().origin.x, -depth, graph.Rasterizer().origin.y);
  std::vector<uint16_t> corners, triangles;
  TInt3 size;
  for (const NavNode& node : graph.AllNodes()) {
    // Detour takes a neighbour with the top bit set for a border or portal, so 0xFFFF is a closed
    // edge and node indices must stay below 0x8000.
    std::array<uint16_t, 6> triangle{0, 0, 0, 0xFFFF, 0xFFFF, 0xFFFF};  // its corners, then its neighbours
    for (int corner = 0; corner < 3; ++corner) {
      // Corners are not shared: triangle n owns corners 3n to 3n + 2. Detour wants fewer than
      // 65,535 of them, which allows 21,844 triangles.
      triangle[corner] = corners.size() / 3;
      for (int axis = 0; axis < 3; ++axis) {
        corners.push_back((node.GetVertex(corner) - origin)[axis] / cell);
        size[axis] = std::max(size[axis], corners.back() * cell);
      }
    }
    // Polygons are numbered in the order of AllNodes, so a node's index has to be its place in
    // that list.
    for (const auto* link : node.connections) triangle[3 + link->EdgeOf(node)] = node.GetNeighbour(*link)->index;
    triangles.insert(triangles.end(), triangle.begin(), triangle.end());
  }
  // The default filter passes a polygon only if it has some flag set; with 0 here no search would
  // find any ground.
  const std::vector<uint16_t> flags(graph.NodeCount(), 1);
  const std::vector<uint8_t> areas(graph.NodeCount(), 0);
  dtNavMeshCreateParams params{};
  params.verts = corners.data();
  params.vertCount = static_cast<int>(corners.size() / 3);
  params.polys = triangles.data();
  params.polyFlags = flags.data();
  params.polyAreas = areas.data();
  params.polyCount = graph.NodeCount();
  params.nvp = 3;
  for (int axis = 0; axis < 3; ++axis) {
    params.bmin[axis] = origin.vec3()[axis];
    params.bmax[axis] = (origin + size).vec3()[axis];
  }
  params.cs = params.ch = IntMath::Unfix(cell);
  params.buildBvTree = true;
  unsigned char* data = nullptr;
  int bytes = 0;
  if (!dtCreateNavMeshData(&params, &data, &bytes)) throw Error("Detour refuses the mesh");
  // With this flag the mesh owns the data and frees it at its end.
  mesh.init(data, bytes, DT_TILE_FREE_DATA);
}

void Find1000Paths(benchmark::State& state) {
  PathsInTown town;
  std::vector<TInt3> path;
  for (auto _ : state) town.FindAll(path);
}
BENCHMARK(Find1000Paths)->Unit(benchmark::kMillisecond);

void Find1000PathsByDetour(benchmark::State& state) {
  const PathsInTown town;
  dtNavMesh mesh;
  FillDetourMesh(town.graph, mesh);
  dtNavMeshQuery query;
  query.init(&mesh, 8192);
  const dtQueryFilter filter;
  // Half the size of the box searched for the nearest polygon: narrow sideways, so that the
  // place's own triangle is found, and tall enough to bridge differences in height.
  constexpr float reach[] = {0.02f, 2, 0.02f};
  std::vector<dtPolyRef> corridor(2048);
  std::vector<float> corners(3 * 256);
  for (auto _ : state) {
    for (const auto& pair : town.pairs) {
      const Vec3 from = pair.first.vec3(), to = pair.second.vec3();
      dtPolyRef first = 0, last = 0;
      int length = 0, count = 0;
      query.findNearestPoly(&from.x, reach, &filter, &first, nullptr);
      query.findNearestPoly(&to.x, reach, &filter, &last, nullptr);
      query.findPath(first, last, &from.x, &to.x, &filter, corridor.data(), &length, 2048);
      // Detour also returns a corridor that ends short of the goal, so its last polygon has to be
      // compared.
      if (length == 0 || corridor[length - 1] != last) throw Error("no path");
      query.findStraightPath(&from.x, &to.x, corridor.data(), length, corners.data(), nullptr, nullptr, &count, 256);
    }
  }
}
BENCHMARK(Find1000PathsByDetour)->Unit(benchmark::kMillisecond);

// One counter per thread, so allocations of other threads don't enter the figure. Its constant
// start value makes it usable for allocations before main.
thread_local size_t bytesAllocated = 0;

void BytesAllocatedByFind1000Paths(benchmark::State& state) {
  PathsInTown town;
  std::vector<TInt3> path;
  town.FindAll(path);  // its lists grow once
  size_t bytes = 0;
  for (auto _ : state) {
    const size_t before = bytesAllocated;
    town.FindAll(path);
    bytes += bytesAllocated - before;
  }
  state.counters["figure_in_bytes"] = static_cast<double>(bytes);
}
// A single round makes the figure the bytes of one pass over the thousand pairs.
BENCHMARK(BytesAllocatedByFind1000Paths)->Iterations(1);
}

// Replaces the allocation of the whole program. Plain array new ends up here as well. Memory comes
// from malloc, so both forms of delete below have to use free.
void* operator new(size_t size) {
  bytesAllocated += size;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }
