/*
 * Keeps the place, heading, depth and visibility of one map icon and writes them into a sprite
 * borrowed from the owner's sprite manager. Positions are held in unscaled map units and
 * multiplied by the owner's scale for the sprite; headings run clockwise and are negated for it.
 * Setters mark the sprite dirty once a change counts, and `FollowMap` derives the same values anew
 * after the owner has turned or zoomed.
 */
#include "scene/minimap/AMMiniMapEntity.h"

#include "scene/minimap/AMMiniMap.h"

// Angle 0 gives (1, 0) and 90 gives (0, 1).
static Vec2 WayOfAngle(float degrees) { return {std::cos(ToRadians(degrees)), std::sin(ToRadians(degrees))}; }

// The slot may have served another icon before.
AMMiniMapEntity::AMMiniMapEntity(AMMiniMap& owner, int64_t entityId, int spriteId, int depth, Vec2 position)
    : EntityId(entityId),
      _owner(owner),
      spriteId(spriteId),
      sprite(owner._spriteManager->GetSprite(spriteId, depth)),
      depth(depth),
      position(position),
      absoluteAngle(owner.Angle()) {
  sprite.TintColor = Color::white;
  sprite.scale = Vec2::one;
  sprite.Show = true;
  // The sprite has no position or angle yet, and `SetPosition` would ignore a value equal to the
  // stored one.
  FollowMap();
}

AMMiniMapEntity::~AMMiniMapEntity() {
  // Without a live mesh the sprite must not be touched, and there is no slot to give back.
  if (!_owner.atlasMesh || _owner.atlasMesh->Uninitialized()) return;
  sprite.SetSprite("", false);
  // `RemoveSprite` only marks the slot as spare, so the icon has to be hidden here.
  SetShow(false);
  _owner._spriteManager->RemoveSprite(spriteId);
}

const std::string& AMMiniMapEntity::SpriteName() const { return sprite.SpriteName(); }
void AMMiniMapEntity::SetSpriteName(std::string_view name) { sprite.SetSprite(name, true); }

void AMMiniMapEntity::SetDepth(int value) { _owner._spriteManager->SetSpriteDepth(spriteId, depth = value); }

bool AMMiniMapEntity::Show() const { return sprite.Show; }
void AMMiniMapEntity::SetShow(bool value) {
  if (std::exchange(sprite.Show, value) != value) sprite.SetDirty();
}

Vec2 AMMiniMapEntity::Scale() const { return sprite.scale; }
void AMMiniMapEntity::SetScale(Vec2 value) {
  if (std::exchange(sprite.scale, value) != value) sprite.SetDirty();
}

void AMMiniMapEntity::SetPosition(Vec2 value) {
  // Distance counts from the last accepted position, so small steps add up: with a threshold of 1,
  // a move to 0.6 is dropped and one to 1.2 is taken. The negated test also drops NaN.
  if (!(Length(value - position) > _owner.minEntityMoveDistance)) return;
  position = value;
  sprite.position = ScaledPosition();
  sprite.SetDirty();
}

Vec2 AMMiniMapEntity::ScaledPosition() const { return position * _owner.Scale(); }
void AMMiniMapEntity::SetAngle(float value) {
  if (!(std::abs(value - angle) > _owner.minEntityRotateDegree)) return;
  angle = value;
  absoluteAngle = angle + _owner.Angle();
  sprite.angle = -angle;
  sprite.SetDirty();
}

// With the map at 30, an absolute 90 becomes 60 on the map.
void AMMiniMapEntity::SetAbsoluteAngle(float value) { SetAngle(value - _owner.Angle()); }
Vec2 AMMiniMapEntity::Direction() const { return WayOfAngle(angle); }
void AMMiniMapEntity::SetDirection(Vec2 value) { SetAngle(AMMiniMap::AngleOf(value)); }
Vec2 AMMiniMapEntity::AbsoluteDirection() const { return WayOfAngle(angle + _owner.Angle()); }
void AMMiniMapEntity::SetAbsoluteDirection(Vec2 value) { SetAbsoluteAngle(AMMiniMap::AngleOf(value)); }

void AMMiniMapEntity::FollowMap() {
  // If the map turns from 30 to 50, an icon kept at absolute 90 goes from 60 to 40.
  if (IgnoreMapRotation) angle = absoluteAngle - _owner.Angle();
  sprite.angle = -angle;
  sprite.position = ScaledPosition();
  sprite.SetDirty();
}
