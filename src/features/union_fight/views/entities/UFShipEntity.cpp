/*
 * Loads a ship's model, places and scales it, and keeps the ship at the height of the water or
 * ground below it. Load works out size, offset and file name from the tables, and LoadModel waits
 * for the files. CreateModel then runs by itself or, with _autoCreateModel off, when called later.
 * Motion and fading calls do nothing while there is no model.
 */
#include "features/union_fight/views/entities/UFShipEntity.h"

#include "engine/animation/Animator.h"
#include "engine/templates/Class.h"
#include "render/models/AniName.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "scene/navigation/PathUtil.h"
#include "tables/TableSailorModel.h"
#include "tables/TableShip.h"
#include "tables/TableShipModel.h"

static Class<UFShipEntity> shipEntityEntry{"UFShipEntity"};

void UFShipEntity::SetData(int shipId, UFShipModelType modelType, float scale) {
  _shipId = shipId;
  _modelType = modelType;
  typeScale = scale;
}

float UFShipEntity::ScaleOf(const TableShipModel& look) const { return look.UFModelScale; }

void UFShipEntity::Load() {
  Unload();
  const auto* look = tableShipModelDao.GetById(FieldOr(tableShipDao.GetById(_shipId), &TableShip::modelId, 0));
  const auto* files = look ? tableSailorModelDao.GetById(look->ModelId) : nullptr;
  if (!files) {
    isLoaded = true;
    return;
  }
  _sailorModelId = files->ModelId;
  const auto& offset = look->UFModelOffset;
  // The offset grows with the look's scale but not with typeScale; a list without exactly three
  // numbers means no offset. With a scale of 2, {0, -1, 0} becomes (0, -2, 0).
  _offset = offset.size() == 3 ? Vec3{offset[0], offset[1], offset[2]} * ScaleOf(*look) : Vec3();
  _scale = ScaleOf(*look) * typeScale;
  // The collider follows the full scale: a look scale of 2, a typeScale of 1.5 and a Radius of 4
  // give 12.
  SetColliderSize(_scale * look->Radius);
  const auto name = fmt::format("{}_{}", files->ModelRes, _modelType == UFShipModelType::Normal ? "l" : "d");
  model = std::make_unique<UFModel>(fmt::format("Models/{}/{}", name, name));
  RunLoad(LoadModel());
}

Routine UFShipEntity::LoadModel() {
  co_await Until([this] { return model->IsLoaded(); });
  isLoaded = true;
  if (_autoCreateModel) CreateModel();
}

void UFShipEntity::CreateModel() {
  // Calls before loading ends, or with a model already standing, do nothing, so a second call
  // makes no second model.
  if (!isLoaded || !model || model->Root()) return;
  Node* made = model->Create(node, _sailorModelId);
  if (!made) return;
  made->SetLocalPosition(_offset);
  made->SetLocalScale(Vec3::one * _scale);
  PlayAnimation(AniName::STAND);
  // Moving and diving may have been set while there was no model to show them, so they are applied
  // now.
  _shipMoveState.Update();
  _shipDiveState.Update();
}

void UFShipEntity::Unload() {
  StopLoad();
  model.reset();
  // Back to the starting states, so the next model does not take over the last one's movement or
  // dive.
  _shipMoveState.Set(UnionFightShipMoveStateEnum::Stand, false);
  _shipDiveState.Set(UnionFightShipDiveStateEnum::Float, false);
  UFEntityBase::Unload();
}

void UFShipEntity::SetTransparentValue(float from, float target, float duration, const Curve& curve) {
  const auto* kit = GetModelRenderKit();
  if (auto* fade = kit ? kit->GetModelInVisibleKit() : nullptr) fade->TransparentValue(from, target, duration, curve);
}

void UFShipEntity::SetTransparentValue(float target, float duration) {
  const auto* kit = GetModelRenderKit();
  if (auto* fade = kit ? kit->GetModelInVisibleKit() : nullptr) fade->TransparentValue(target, duration);
}

void UFShipEntity::PlayAnimation(std::string_view animName) {
  auto* animation = model ? model->Animation() : nullptr;
  if (animation && !animName.empty()) animation->Play(animName);
}

void UFShipEntity::SetMotion(std::string_view parameter, int value) {
  if (auto* animator = model ? model->Motions() : nullptr) animator->SetParameter(parameter, static_cast<float>(value));
}

void UFShipEntity::OnFrame() {
  const Vec3 place = node.Position();
  // A ship that stands still skips the height lookup.
  if (measuredAt == place) return;
  const auto height = PathUtil::Instance().GetHeight(place);
  if (height && *height != place.y) node.SetPosition({place.x, *height, place.z});
  // Read back after the correction, so the ship's own change of height does not count as movement
  // in the next frame. Where no height is known, y stays as it was.
  measuredAt = node.Position();
}
