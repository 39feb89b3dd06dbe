#pragma once
#include <map>
#include <unordered_set>

#include "base/maths/Vectors.h"
#include "framework/core/Singleton_Plano.h"

class GameObj;
class MiniMapModule;
enum class MapType;

// Feeds the minimap with the objects of the scene.
class MiniMapManager : public Singleton_Plano<MiniMapManager> {
 public:
  struct Icon {
    int64_t id;
    std::string_view sprite;
    int depth;
    float scale;
    Vec3 position;
    std::optional<Vec3> facing{};  // else it stays upright
  };

  MiniMapManager();
  ~MiniMapManager() override;

  // A mode whose units are no scene objects puts its own source here, which calls `Report` for each of them.
  std::map<MapType, Callback<void()>> sources;
  std::map<MapType, Callback<void()>> additions;  // likewise, where it shows more than the objects of the scene

  void InitMiniMap(int sceneId);
  void Update(float seconds);
  void Report(const Icon& icon);

 private:
  void Refresh();
  void ReportObject(GameObj& object);

  std::unique_ptr<MiniMapModule> module;
  std::unordered_set<int64_t> reported;
  float untilRefresh = 0;
};
