#pragma once
#include "base/Any.h"
#include "base/Handle.h"
#include "base/maths/Vectors.h"

class AMAtlasMeshSprite;
class AMMiniMap;

// An icon on a map, which owns it: keep a Handle. Angles are degrees with the clock.
class AMMiniMapEntity : public Object {
 public:
  AMMiniMapEntity(AMMiniMap& owner, int64_t entityId, int spriteId, int depth, Vec2 position);
  ~AMMiniMapEntity() override;

  const int64_t EntityId;
  Any Tag;
  bool IgnoreMapRotation = false;  // it keeps its absolute heading as the map turns

  const std::string& SpriteName() const;
  void SetSpriteName(std::string_view name);
  int Depth() const { return depth; }
  void SetDepth(int value);
  bool Show() const;
  void SetShow(bool value);
  Vec2 Scale() const;  // of the icon, whatever the map's
  void SetScale(Vec2 value);

  Vec2 Position() const { return position; }
  void SetPosition(Vec2 value);
  Vec2 ScaledPosition() const;

  float Angle() const { return angle; }  // on the map
  void SetAngle(float value);
  float AbsoluteAngle() const { return absoluteAngle; }  // on the screen
  void SetAbsoluteAngle(float value);
  Vec2 Direction() const;
  void SetDirection(Vec2 value);
  Vec2 AbsoluteDirection() const;
  void SetAbsoluteDirection(Vec2 value);

  void FollowMap();  // which has turned or zoomed

 private:
  AMMiniMap& _owner;
  const int spriteId;
  AMAtlasMeshSprite& sprite;
  int depth;
  Vec2 position;
  float angle = 0, absoluteAngle = 0;
};
