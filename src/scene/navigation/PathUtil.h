#pragma once
#include "framework/core/Singleton_Plano.h"
#include "scene/navigation/NavHit.h"

class NavGraph;
class TextAsset;

// The ground of the current scene: its navigation mesh, its air walls and its heights.
// A `hint` is the triangle that the caller was in last. It spares a look-up, and may be kept past the end of its mesh
// as long as it is only handed back.
class PathUtil : public Singleton_Plano<PathUtil> {
 public:
  PathUtil();
  ~PathUtil() override;

  // A mesh that is refused leaves an empty one. `flotageNumber` counts the scene's floating things.
  bool LoadFromTextAsset(const TextAsset& asset, int flotageNumber = 0);
  bool LoadFromFile(const std::filesystem::path& path);
  void Clear();

  const NavGraph* Graph() const { return navGraph.get(); }  // none outside a scene
  std::string_view Name() const;
  std::string_view Md5() const;
  bool HasFlotage() const { return hasFlotage; }

  // `path` becomes the corners and the end, without the start.
  bool FindPath(const TInt3& start, const TInt3& end, std::vector<TInt3>& path, const NavNode* hint = nullptr);

  // What is left of `delta` when the mover slides along the border of the mesh. Air walls do not count here.
  TInt3 Move(const TInt3& src, const TInt3& delta, const NavNode*& hint);
  TInt3 Move(const TInt3& src, const TInt3& delta, const NavNode*& hint, bool& hit, TInt3& interactPoint);

  // The "appropriate" ones are content with a triangle near by.
  const NavNode* GetWalkableArea(const TInt3& point, const NavNode* hint = nullptr) const;
  const NavNode* GetWalkableAreaAppropriate(const TInt3& point, const NavNode* hint = nullptr) const;
  bool InWalkableArea(const TInt3& point, const NavNode* hint = nullptr) const { return GetWalkableArea(point, hint); }
  bool InWalkableAreaAppropriate(const TInt3& point) const { return GetWalkableAreaAppropriate(point); }
  TInt3 GetNormal(const TInt3& point) const;

  // Whether the border of the mesh or an air wall blocks the straight way.
  bool LineCast(const TInt3& start, const TInt3& end, NavHit& hit, const NavNode* hint = nullptr);
  bool LineCast(const TInt3& start, const TInt3& end, const NavNode* hint = nullptr);

  // The way ends a little before the first air wall.
  static bool HasAirwall();
  static bool AirwallHit(const Vec3& start, const Vec3& end, NavHit& hit);
  static std::optional<Vec3> CheckAirwall(const Vec3& start, const Vec3& end);

  // By the scene's colliders, not by the mesh.
  std::optional<float> GetHeight(const Vec3& position) const;
  std::optional<float> CheckFlotage(const Vec3& position) const;

 private:
  bool Load(std::string_view bytes, std::string_view source);
  bool IsReady() const;

  std::unique_ptr<NavGraph> navGraph;
  bool hasFlotage = false;
};
