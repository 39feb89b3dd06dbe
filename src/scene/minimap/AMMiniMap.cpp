/*
 * Moves a map and its icons under a window. Setters store a value and mark what it makes stale;
 * once a frame `ApplyChanges` carries the marked parts to the nodes, the icons and the background.
 * Entities can be added only between `Initialize` and `Uninitialize`, while the sprite manager
 * exists. The map by id owns the entities, and the list beside it holds plain pointers in order of
 * arrival, so both must change together.
 */
#include "scene/minimap/AMMiniMap.h"

#include "engine/templates/Class.h"

static Class<AMMiniMap> miniMapEntry{"AMMiniMap"};

// An axis with divisor 0 yields 0, which keeps infinities out of the positions.
static Vec2 SafelyDivided(Vec2 a, Vec2 b) { return {b.x == 0 ? 0 : a.x / b.x, b.y == 0 ? 0 : a.y / b.y}; }

void AMMiniMap::OnCreate() {
  // Without an atlas mesh nothing is started, and `Initialize` can still be called once one is
  // set.
  if (initOnStart && !_initialized && !_uninitialized && atlasMesh) Initialize();
}

void AMMiniMap::Initialize() {
  if (_uninitialized) {
    return Log::Error("AMMiniMap: Instance has already been unitialized. Initialization is not allowed.");
  }
  if (std::exchange(_initialized, true)) {
    return Log::Error("AMMiniMap: Instance has already been initialized. Re-initialization is not allowed.");
  }
  if (!atlasMesh) return Log::Error("AMMiniMap: Atlas mesh is not set.");
  atlasMesh->Initialize();
  atlasMesh->SetMaxSprites(minEntities);
  _spriteManager.emplace(*atlasMesh);
  if (bgMesh && !bgCollider) {
    return Log::Error("Map mesh was assigned but map collider is null. Must specify a valid map collider.");
  }
  if (!rotationRoot) {
    Log::Warning(
        "AMMinimap: Rotation root transform is not assigned and could not be automatically assigned. Pivot and angle "
        "settings will not work.");
  }
  if (!offsetRoot) Log::Warning("AMMinimap: The offset root is missing.");
  MarkForceUpdate();
}

void AMMiniMap::Uninitialize() {
  if (std::exchange(_uninitialized, true)) return Log::Warning("AMMiniMap: Instance already uninitialized.");
  // Must precede the reset, since it also clears the sprite manager.
  RemoveAllEntities();
  _spriteManager.reset();
  SetBgTexture(nullptr);
  if (atlasMesh && atlasMesh->Initialized()) atlasMesh->Uninitialize();
}

void AMMiniMap::ApplyChanges() {
  if (!_spriteManager || !atlasMesh) return;
  // The marks are cleared before the work, so a change made by a callback during this pass is kept
  // for the next one.
  const Stale was = std::exchange(stale, {});
  if (was.rotation) Turn();
  if (was.offset) Pan();
  // Followers copy the world rotation and position of the two roots, so this comes after both have
  // moved.
  if (was.rotation || was.offset) Align();
  if (was.scale) Zoom();
  if (was.rotation || was.scale) std::ranges::for_each(_entities, &AMMiniMapEntity::FollowMap);
  atlasMesh->ApplyChanges();
  // Comes last because it converts points through nodes that turning and panning have just moved.
  if (was.rotation || was.offset || was.background) PlaceBackground();
}

void AMMiniMap::Turn() {
  if (!rotationRoot) return;
  // The map's angle counts with the clock and the node's against it, so 90 becomes -90.
  rotationRoot->SetLocalEuler({0, 0, -*angle});
  for (const auto& follower : *keepRotationTransforms) {
    if (follower && enableKeepXXXTransforms) follower->SetLocalRotation(rotationRoot->LocalRotation());
  }
  onAngleChangedEvent(*this);
}

void AMMiniMap::Pan() {
  if (!offsetRoot) return;
  // The map moves against the pivot: a pivot of (10, 5) at scale 2 puts the root at (-20, -10),
  // which brings that point to the middle.
  offsetRoot->SetLocalPosition({-ScaledPivot().x, -ScaledPivot().y, 0});
  for (const auto& follower : *keepPositionTransforms) {
    if (follower && enableKeepXXXTransforms) follower->SetLocalPosition(offsetRoot->LocalPosition());
  }
  onPivotChangedEvent(*this);
}

void AMMiniMap::Align() {
  if (!rotationRoot || !offsetRoot) return;
  for (const auto& follower : *keepAlignedTransforms) {
    if (!follower) continue;
    follower->SetRotation(rotationRoot->Rotation());
    follower->SetPosition(offsetRoot->Position());
    follower->SetLocalScale({scale->x, scale->y, 1});
  }
}

void AMMiniMap::Zoom() {
  for (const auto& follower : *keepScaleTransforms) {
    if (follower && enableKeepXXXTransforms) follower->SetLocalScale({scale->x, scale->y, 1});
  }
  onScaleChangedEvent(*this);
}

// The quad stays on the window, and the picture moves in it.
void AMMiniMap::PlaceBackground() {
  if (!bgMesh || !bgCollider) return;
  // Top left, top right, bottom right, bottom left. The collider's corners start at the bottom
  // left, so the loop reads them one further on to match.
  constexpr Vec2 ofPicture[] = {{-0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, -0.5f}, {-0.5f, -0.5f}};
  const auto corners = bgCollider->Corners();
  AMQuadMesh::Corners places, uvs, edges;
  for (size_t i = 0; i < corners.size(); ++i) {
    const Vec3& corner = corners[(i + 1) % corners.size()];
    places[i] = bgMesh->Rect().FromWorld(corner);
    // With a size of 200 and no offset, 50 on the map gives 50 / 200 + 0.5 = 0.75 in the picture.
    uvs[i] = SafelyDivided(PositionWorldToMap(corner, false) + *bgOffset, bgSize) + Vec2{0.5f, 0.5f};
    // The reverse of the line above: with size 200 and offset 10 the right edge lies at 100 - 10 =
    // 90, where the texture point is 1.
    edges[i] = bgMesh->Rect().FromWorld(PositionMapToWorld(ofPicture[i] * *bgSize - *bgOffset, false));
  }
  bgMesh->SetOutline(edges);  // or the picture would repeat
  bgMesh->SetVertices(places);
  bgMesh->SetUVs(uvs);
  bgMesh->ApplyChanges();
}

void AMMiniMap::SetPivot(Vec2 value) {
  // Compares with the last accepted pivot, so slow moves add up: with a limit of 0.001, steps of
  // 0.0004 take effect at the third.
  if (!(std::abs(value.x - pivot->x) > minPivotDelta || std::abs(value.y - pivot->y) > minPivotDelta)) return;
  pivot = value;
  stale.offset = true;
}

void AMMiniMap::SetAngle(float value) {
  // Written as a negation so that a NaN, which fails the comparison, is refused too.
  if (!(std::abs(value - angle) > minAngleDelta)) return;
  angle = value;
  stale.rotation = true;
}

void AMMiniMap::SetScale(Vec2 value) {
  if (value.x == scale->x && value.y == scale->y) return;
  scale = value;
  // The offset is the pivot times the scale, so a new scale moves the map as well and, through
  // that mark, the background.
  stale.scale = stale.offset = true;
}

void AMMiniMap::SetBgSize(Vec2 value) {
  bgSize = value;
  stale.background = true;
}

void AMMiniMap::SetBgOffset(Vec2 value) {
  bgOffset = value;
  stale.background = true;
}

void AMMiniMap::SetBgTexture(std::shared_ptr<const Surface> texture) {
  if (bgMesh) bgMesh->SetTexture(std::move(texture));
  stale.background = true;
}

void AMMiniMap::SetBgColor(const Color& color) {
  if (bgMesh) bgMesh->SetColors(color);
  stale.background = true;
}

AMMiniMapEntity* AMMiniMap::AddEntity(int64_t entityId, std::string_view spriteName, Vec2 position, int depth,
                                      Any tag) {
  if (!_spriteManager) return nullptr;
  // Creates an empty entry for a new id, which is filled below; a filled one means that the id is
  // taken.
  auto& entity = _entitiesById[entityId];
  if (entity) {
    Log::Error("Entity already added: {}", entityId);
    return nullptr;
  }
  entity = std::make_unique<AMMiniMapEntity>(*this, entityId, _spriteIdCounter++, depth, position);
  entity->Tag = std::move(tag);
  entity->SetSpriteName(spriteName);
  // The pointer stays valid until the entity is removed, however much the containers grow.
  return _entities.emplace_back(entity.get());
}

AMMiniMapEntity* AMMiniMap::GetEntity(int64_t entityId) const {
  const auto found = _entitiesById.find(entityId);
  return found == _entitiesById.end() ? nullptr : found->second.get();
}

AMMiniMapEntity* AMMiniMap::GetEntityAt(int index) const {
  if (index >= 0 && index < EntityCount()) return _entities[static_cast<size_t>(index)];
  Log::Error("Index out of range: {}", index);
  return nullptr;
}

bool AMMiniMap::RemoveEntity(int64_t entityId) {
  // The list goes first, since erasing from the map destroys the entity. An unknown id gives null
  // here, matches nothing and returns false.
  std::erase(_entities, GetEntity(entityId));
  return _entitiesById.erase(entityId);
}

void AMMiniMap::RemoveAllEntities() {
  _entities.clear();
  _entitiesById.clear();
  if (_spriteManager) _spriteManager->Clear();
}

void AMMiniMap::SetMinEntities(int count) {
  // `Initialize` reads this number for its first slots, so set it earlier. To go beyond the
  // maximum, raise that first: 300 is refused while it is 256.
  if (count > maxEntities) return Log::Error("minEntities must be no greater than maxEntities.");
  minEntities = count;
}

void AMMiniMap::SetMaxEntities(int count) {
  if (count < minEntities) return Log::Error("maxEntities must be no less than minEntities.");
  maxEntities = count;
}

Vec2 AMMiniMap::PositionWorldToMap(const Vec3& worldPos, bool scaled) const {
  // The mesh's own coordinates already contain the scale: at scale 2 the map point (10, 5) lies at
  // (20, 10). Needs an atlas mesh.
  const Vec2 point = atlasMesh->Rect().FromWorld(worldPos);
  return scaled ? point : Unscaled(point);
}

Vec3 AMMiniMap::PositionMapToWorld(Vec2 mapPos, bool scaled) const {
  const Vec2 point = scaled ? mapPos : mapPos * *scale;
  return atlasMesh->node.ToWorld({point.x, point.y, 0});
}

Vec2 AMMiniMap::PositionWorldToBg(const Vec3& worldPos, bool scaled) const {
  // Here the node's own coordinates count as unscaled, so the scale is multiplied in, where the
  // map's version divides it out.
  const Vec2 point = bgMesh->Rect().FromWorld(worldPos);
  return scaled ? point * *scale : point;
}

Vec3 AMMiniMap::PositionBgToWorld(Vec2 bgPos, bool scaled) const {
  const Vec2 point = scaled ? Unscaled(bgPos) : bgPos;
  return bgMesh->node.ToWorld({point.x, point.y, 0});
}

std::array<Vec2, 4> AMMiniMap::GetBoundRect() const {
  const auto corners = boundCollider->Corners();
  const auto at = [&](size_t corner) { return PositionWorldToMap(corners[corner], true); };
  // The collider's corners go around the window, while the result goes row by row, hence the order
  // 0, 3, 1, 2.
  return {at(0), at(3), at(1), at(2)};
}

Vec2 AMMiniMap::Unscaled(Vec2 point) const { return SafelyDivided(point, scale); }

// Degrees against the clock from the x axis: (0, 1) gives 90, and no direction gives 0.
float AMMiniMap::AngleOf(Vec2 direction) {
  return direction.x == 0 && direction.y == 0 ? 0 : ToDegrees(std::atan2(direction.y, direction.x));
}
