/*
 * Answers questions about the ground of the current scene from three sources. Loading puts a fresh
 * NavGraph in place, and paths, moves and triangle look-ups are handed on to it. Air walls come
 * from the current scene at each call, and heights from rays cast down at the colliders. LineCast
 * joins mesh and walls and reports the nearer obstacle. Without a mesh the queries give neutral
 * answers such as false, null or a zero vector.
 */
#include "scene/navigation/PathUtil.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/bundles/TextAsset.h"
#include "engine/device/Files.h"
#include "engine/space/Cast.h"
#include "scene/navigation/NavGraph.h"
#include "scene/navigation/RectShape.h"
#include "scene/SceneManager.h"

namespace {
std::span<const std::shared_ptr<RectShape>> AirWallsOfScene() {
  const auto& scene = SceneManager::Instance().currentScene;
  if (!scene) return {};
  return scene->GetAirWallEnumerator();
}

struct WallStop {
  Vec3 point;
  std::pair<Vec3, Vec3> edge;
};

std::optional<WallStop> StopBeforeAirWalls(const Vec3& start, const Vec3& end) {
  constexpr float gap = 0.2f;
  std::optional<WallStop> stop;
  for (const auto& wall : AirWallsOfScene()) {
    // Each wall is tested only up to the stop found so far, so the order of the walls does not
    // matter much. If the first is hit at 5, the stop is 4.8; a second one hit at 3 then moves it
    // to 2.8.
    if (const auto crossing = wall->IntersectSegment(start, stop ? stop->point : end)) {
      stop = {crossing->hitPoint - Normalize(crossing->hitPoint - start) * gap, wall->GetLine(crossing->hitIndex)};
    }
  }
  return stop;
}

// The ray starts 50 above the position, so that ground somewhat higher is found too. A `length` of
// 100 therefore reaches 50 below the position, and one of 70 only 20 below. The mask lets it hit
// nothing but the given layer.
std::optional<float> HeightOfLayer(const Vec3& position, float length, layers::Layer layer) {
  constexpr float rayDistance = 50;
  const auto hit = Cast({position + Vec3::up * rayDistance, -Vec3::up}, length, 1 << layer);
  return hit ? std::optional(hit->point.y) : std::nullopt;
}
}

PathUtil::PathUtil() = default;
PathUtil::~PathUtil() = default;

bool PathUtil::LoadFromTextAsset(const TextAsset& asset, int flotageNumber) {
  // This is set whether or not the mesh loads, since heights do not depend on the mesh.
  hasFlotage = flotageNumber > 0;
  return Load(asset.bytes, "TextAsset");
}

bool PathUtil::LoadFromFile(const std::filesystem::path& path) {
  if (const auto bytes = ReadFile(path)) return Load(*bytes, "File");
  // The empty graph replaces the former mesh, so that later queries cannot answer from the wrong
  // one.
  navGraph = std::make_unique<NavGraph>();
  Log::Error("[PathFinding] file {} not exist", path.string());
  return false;
}

bool PathUtil::Load(std::string_view bytes, std::string_view source) {
  navGraph = std::make_unique<NavGraph>();
  const double began = TheClock().Real();
  const bool loaded = navGraph->Deserialize(bytes);
  Log::Info("[PathFinding] {} load navmesh {} {} ,cost time: {}ms nodes:{} connections:{}", source, Name(),
            loaded ? "True" : "False", ToInt((TheClock().Real() - began) * 1000), navGraph->NodeCount(),
            navGraph->ConnectionCount());
  if (!loaded) Log::Error("[PathFinding] {} load navmesh error: {}", source, Name());
  return loaded;
}

void PathUtil::Clear() { navGraph.reset(); }

std::string_view PathUtil::Name() const { return navGraph ? std::string_view(navGraph->Name()) : ""; }
std::string_view PathUtil::Md5() const { return navGraph ? std::string_view(navGraph->Md5()) : ""; }

bool PathUtil::IsReady() const {
  // This tells only whether a graph exists. After a refused load it does, so the queries go on to
  // an empty mesh.
  if (!navGraph) Log::Error("[PathFinding] not init");
  return navGraph != nullptr;
}

bool PathUtil::FindPath(const TInt3& start, const TInt3& end, std::vector<TInt3>& path, const NavNode* hint) {
  path.clear();
  if (!IsReady() || !navGraph->FindPath(start, end, path, hint)) return false;
  // The first point is the start. Erasing it relies on a successful search giving at least one
  // point.
  path.erase(path.begin());
  return true;
}

TInt3 PathUtil::Move(const TInt3& src, const TInt3& delta, const NavNode*& hint) {
  return navGraph ? navGraph->Move(src, delta, hint) : TInt3::zero;
}

TInt3 PathUtil::Move(const TInt3& src, const TInt3& delta, const NavNode*& hint, bool& hit, TInt3& interactPoint) {
  // Without a mesh this stands, so the caller sees a blocked move of zero length.
  hit = true;
  return navGraph ? navGraph->Move(src, delta, hint, hit, interactPoint) : TInt3::zero;
}

const NavNode* PathUtil::GetWalkableArea(const TInt3& point, const NavNode* hint) const {
  return IsReady() ? navGraph->GetLocatedByRasterizer(point, hint) : nullptr;
}

const NavNode* PathUtil::GetWalkableAreaAppropriate(const TInt3& point, const NavNode* hint) const {
  return IsReady() ? navGraph->GetNearestByRasterizer(point, hint) : nullptr;
}

TInt3 PathUtil::GetNormal(const TInt3& point) const {
  const NavNode* node = navGraph ? navGraph->GetLocatedByRasterizer(point) : nullptr;
  return node ? node->GetNormal() : TInt3::up;
}

bool PathUtil::LineCast(const TInt3& start, const TInt3& end, NavHit& hit, const NavNode* hint) {
  if (!navGraph) {
    Log::Error("PathFinding not init");
    hit = {};
    return false;
  }
  const bool blocked = navGraph->Linecast(start, end, hint, hit);
  // The walls are tested only as far as the mesh lets the way go, so a wall that is found is the
  // nearer obstacle and may overwrite `hit`. AirwallHit must stand before `blocked`, or a way
  // blocked by the mesh would skip the walls.
  return AirwallHit(start.vec3(), (blocked ? hit.hitPoint : end).vec3(), hit) || blocked;
}

bool PathUtil::LineCast(const TInt3& start, const TInt3& end, const NavNode* hint) {
  NavHit hit;
  return LineCast(start, end, hit, hint);
}

bool PathUtil::HasAirwall() { return !AirWallsOfScene().empty(); }

bool PathUtil::AirwallHit(const Vec3& start, const Vec3& end, NavHit& hit) {
  const auto stop = StopBeforeAirWalls(start, end);
  // A wall belongs to no triangle, hence the null node. `hit` stays untouched when no wall is met.
  if (stop) hit = {hit.origin, hit.end, TInt3(stop->point), nullptr, TInt3(stop->edge.first), TInt3(stop->edge.second)};
  return stop.has_value();
}

std::optional<Vec3> PathUtil::CheckAirwall(const Vec3& start, const Vec3& end) {
  const auto stop = StopBeforeAirWalls(start, end);
  return stop ? std::optional(stop->point) : std::nullopt;
}

std::optional<float> PathUtil::GetHeight(const Vec3& position) const {
  // Floating ground wins wherever the ray finds it, even if the ordinary ground is higher. The
  // ordinary ground is tried only when there is none.
  const auto afloat = hasFlotage ? HeightOfLayer(position, 100, layers::FloatingGround) : std::nullopt;
  return afloat ? afloat : HeightOfLayer(position, 100, layers::Ground);
}

std::optional<float> PathUtil::CheckFlotage(const Vec3& position) const {
  return hasFlotage ? HeightOfLayer(position, 70, layers::FloatingGround) : std::nullopt;
}
