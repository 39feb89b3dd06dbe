#pragma once
#include <string>

#include "base/Handle.h"
#include "base/maths/Vectors.h"
#include "ui/pages/IUIModule.h"

class AMMiniMap;
class AMMiniMapEntity;
class MiniMapTopBar;
class Node;

enum class MapType { Default, UnionFight, SeaTreasure, SeaArea, Homeland };  // which large map a tap opens

// The small map in the corner, for the length of one scene. Places are x and z of the world. Without an instance,
// each operation does nothing.
class MiniMapModule : public IUIModule, public Object {
 public:
  static constexpr const char* Name = "MiniMapModule";
  static MiniMapModule* Find();  // none while the pages have none

  void Initialize() override;
  void Uninitialize() override;
  bool Initialized() const { return _initialized; }
  bool UnInitialized() const { return _unInitialized; }
  void Show() override;
  void Hide() override;
  bool IsShow() const;
  AMMiniMap* MiniMap() const;

  MapType mapType() const { return _mapType; }
  void SetClickEvent(MapType type);
  static void OpenBigMap(MapType type);

  void SetName(std::string_view sceneName);
  void SetPos(Vec2 place);
  void SetFenXian(std::string_view lineName);
  void ShowFenXian(bool show);

  void SetMapPivot(Vec2 place);
  Vec2 GetMapPivot() const;
  void SetMapAngle(float degrees);
  float GetMapAngle() const;
  void SetMapScale(Vec2 scale);
  Vec2 GetMapScale() const;
  void SetOrigin(Vec2 middleOfPicture);
  void SetBgSize(Vec2 size);
  void SetBackground(const std::string& name);  // "": none
  const std::string& GetBgImageName() const { return _bgImageName; }
  void ForceUpdate();

  void AddEntity(int64_t id, int depth, float scale, std::string_view spriteName);  // or sets the one of that id anew
  bool ExistsEntity(int64_t id) const { return Entity(id); }
  Vec2 GetEntityPosition(int64_t id) const;
  Vec2 GetEntityDirection(int64_t id) const;
  int GetEntityCount() const;
  AMMiniMapEntity* GetMiniMapEntityAt(int index) const;
  void RemoveEntity(int64_t id);
  void RemoveAllEntities();
  void UpdateEntity(int64_t id, int depth);
  void UpdateEntity(int64_t id, Vec2 position);  // it stays upright
  void UpdateEntity(int64_t id, Vec2 position, float angle, bool absoluteAngle);
  void UpdateEntity(int64_t id, Vec2 position, Vec2 direction, bool absoluteDirection);
  void UpdateEntityIcon(int64_t id, std::string_view spriteName);
  void UpdateEntityScale(int64_t id, Vec2 scale);
  static std::string_view GetMinMapSpriteName(int characterType);  // "": none

 private:
  AMMiniMapEntity* Entity(int64_t id) const;
  AMMiniMapEntity* EntityOrWarning(int64_t id) const;
  void OnClickMap() { OpenBigMap(_mapType); }

  Handle<Node> _minimapGo;
  Handle<AMMiniMap> _miniMap;
  Handle<MiniMapTopBar> _topBar;
  std::string _bgImageName;
  MapType _mapType = MapType::Default;
  bool _initialized = false, _unInitialized = false;
};
