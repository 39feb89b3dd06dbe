#pragma once
#include "base/Callbacks.h"
#include "engine/templates/Links.h"
#include "scene/minimap/AMAtlasMesh.h"
#include "scene/minimap/AMMiniMapEntity.h"
#include "scene/minimap/AMQuadMesh.h"
#include "scene/minimap/AMSpriteManager.h"

// A window on a map that pans, turns and zooms: a picture, and icons over it. It knows nothing of scenes.
// Changes show once a frame. Its nodes: "RotationRoot", in it "OffsetRoot", in that the mesh of the icons.
class AMMiniMap : public Component {
 public:
  static constexpr int ENTITYLAYER_DEFAULT = 0;

  Maybe<AMAtlasMesh> atlasMesh{this, "atlasMesh"};
  Maybe<AMQuadMesh> bgMesh{this, "bgMesh"};
  Maybe<Rect> boundCollider{this, "boundCollider"}, bgCollider{this, "bgCollider"};  // the window, the picture's room
  Maybe<Node> rotationRoot{this, "RotationRoot"}, offsetRoot{this, "OffsetRoot"};
  Setting<bool> initOnStart{this, "initOnStart", true};
  Setting<float> minPivotDelta{this, "minPivotDelta", 0.001f}, minAngleDelta{this, "minAngleDelta", 0.001f};
  Setting<float> minEntityMoveDistance{this, "minEntityMoveDistance", 0.001f};
  Setting<float> minEntityRotateDegree{this, "minEntityRotateDegree", 0.001f};

  // Nodes that follow the map: in all, or, while the switch is on, in one respect.
  using Followers = Links<std::vector<Handle<Node>>>;
  Followers keepAlignedTransforms{this, "keepAlignedTransforms"};
  Setting<bool> enableKeepXXXTransforms{this, "enableKeepXXXTransforms", true};
  Followers keepRotationTransforms{this, "keepRotationTransforms"};
  Followers keepPositionTransforms{this, "keepPositionTransforms"};
  Followers keepScaleTransforms{this, "keepScaleTransforms"};

  Callbacks<AMMiniMap&> onPivotChangedEvent, onAngleChangedEvent, onScaleChangedEvent;

  void Initialize();
  void Uninitialize();  // for good
  bool Initialized() const { return _initialized; }
  bool Uninitialized() const { return _uninitialized; }
  void ApplyChanges();
  void MarkForceUpdate() { stale = {true, true, true, true}; }

  Vec2 Pivot() const { return pivot; }  // the point of the map in the middle of the window
  void SetPivot(Vec2 value);
  Vec2 ScaledPivot() const { return *pivot * *scale; }
  void SetScaledPivot(Vec2 value) { SetPivot(Unscaled(value)); }
  float Angle() const { return angle; }  // degrees with the clock
  void SetAngle(float value);
  void SetDirection(Vec2 direction) { SetAngle(AngleOf(direction)); }
  Vec2 Scale() const { return scale; }  // of places; icons keep their size
  void SetScale(Vec2 value);

  // The picture spans `BgSize` units of the map around the point `-BgOffset`.
  Vec2 BgSize() const { return bgSize; }
  void SetBgSize(Vec2 value);
  Vec2 BgOffset() const { return bgOffset; }
  void SetBgOffset(Vec2 value);
  std::shared_ptr<const Surface> GetBgTexture() const { return bgMesh ? bgMesh->GetTexture() : nullptr; }
  void SetBgTexture(std::shared_ptr<const Surface> texture);
  void SetBgColor(const Color& color);

  AMMiniMapEntity* AddEntity(int64_t entityId, std::string_view spriteName, Vec2 position, int depth, Any tag = {});
  AMMiniMapEntity* GetEntity(int64_t entityId) const;
  AMMiniMapEntity* GetEntityAt(int index) const;
  bool ExistsEntity(int64_t entityId) const { return _entitiesById.contains(entityId); }
  const std::vector<AMMiniMapEntity*>& GetAllEntities() const { return _entities; }  // in the order of their coming
  int EntityCount() const { return static_cast<int>(_entities.size()); }
  bool RemoveEntity(int64_t entityId);
  void RemoveAllEntities();
  void SetMinEntities(int count);  // the room that it begins with
  void SetMaxEntities(int count);  // only bounds that

  void SetEntitySprite(int64_t id, std::string_view name) { Change(id, &AMMiniMapEntity::SetSpriteName, name); }
  void SetEntityShow(int64_t id, bool show) { Change(id, &AMMiniMapEntity::SetShow, show); }
  void SetEntityPosition(int64_t id, Vec2 position) { Change(id, &AMMiniMapEntity::SetPosition, position); }
  void SetEntityAngle(int64_t id, float degrees) { Change(id, &AMMiniMapEntity::SetAngle, degrees); }
  void SetEntityScale(int64_t id, Vec2 size) { Change(id, &AMMiniMapEntity::SetScale, size); }

  // `scaled`: the point on the map is one of `ScaledPosition`'s kind.
  Vec2 PositionWorldToMap(const Vec3& worldPos, bool scaled) const;
  Vec3 PositionMapToWorld(Vec2 mapPos, bool scaled) const;
  Vec2 PositionWorldToBg(const Vec3& worldPos, bool scaled) const;  // these two need a `bgMesh`
  Vec3 PositionBgToWorld(Vec2 bgPos, bool scaled) const;
  std::array<Vec2, 4> GetBoundRect() const;  // scaled: bottom left, bottom right, top left, top right
  Vec2 Unscaled(Vec2 point) const;           // 0 on an axis without scale
  static float AngleOf(Vec2 direction);

  void OnCreate() override;
  void OnLateFrame() override { ApplyChanges(); }
  void OnDestroy() override { RemoveAllEntities(); }

 private:
  friend class AMMiniMapEntity;

  template <class V>
  void Change(int64_t id, void (AMMiniMapEntity::*setter)(V), V value) {
    if (AMMiniMapEntity* entity = GetEntity(id)) return (entity->*setter)(value);
    Log::Error("Entity not exist on minimap: {}", id);
  }
  void Turn();
  void Pan();
  void Align();
  void Zoom();
  void PlaceBackground();

  Setting<Vec2> pivot{this, "pivot"}, scale{this, "scale", Vec2::one};
  Setting<float> angle{this, "angle"};
  Setting<Vec2> bgSize{this, "bgSize"}, bgOffset{this, "bgOffset"};
  Setting<int> minEntities{this, "minEntities", 32}, maxEntities{this, "maxEntities", 256};

  struct Stale {
    bool rotation = false, offset = false, scale = false, background = false;
  } stale;
  std::optional<AMSpriteManager> _spriteManager;  // while it works
  std::unordered_map<int64_t, std::unique_ptr<AMMiniMapEntity>> _entitiesById;
  std::vector<AMMiniMapEntity*> _entities;
  int _spriteIdCounter = 0;
  bool _initialized = false, _uninitialized = false;
};
