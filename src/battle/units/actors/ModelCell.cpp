/*
 * Takes one model through its life: Init keeps the table row, Load sends the requests,
 * OnLoadResourceComplete spawns what has arrived, and Clear gives it back. Spawning looks the
 * results up by the same keys that Load used, so the two must change together. A huge model also
 * gets a stripped copy for effects, and a main model gets a rig that starts inactive. The row is
 * held by pointer and must outlive the cell.
 */
#include "battle/units/actors/ModelCell.h"

#include "assets/load_events/AudioLoadEvent.h"
#include "assets/load_events/GameObjectInfoLoadEvent.h"
#include "assets/load_events/GameObjectLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "assets/load_events/ModelLoadEvent.h"
#include "battle/units/Battlefield.h"
#include "engine/animation/Animator.h"
#include "engine/space/Collider.h"
#include "queries/TableSailorModelBlo.h"
#include "queries/TableSceneFightBlo.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/SailorAnimation.h"

namespace {
// Part of the key of a loaded model: Load and SpawnModel must both pass it, or the model is not
// found.
constexpr const char* fightAnimations = "fight01";
}

std::string ModelCell::AssetPath(const TableSailorModel& row, std::string_view suffix) {
  return fmt::format("Models/{0}/{0}{1}", row.ModelRes, suffix);
}

void ModelCell::Init(const TableSailorModel& row) {
  dictModel = &row;
  modelId = row.ModelId;
  isMainModel = row.IsMain > 0;
  modelScale = row.ModelScale;
}

LoadEventManager& ModelCell::Loads() const { return Battlefield::Loads(); }

void ModelCell::Load() {
  auto& loads = Loads();
  loads.SendEvent<ModelLoadEvent>(modelId, fightAnimations);
  if (isMainModel) loads.SendEvent<GameObjectLoadEvent>(AssetPath(*dictModel, "_skill"));
  for (const auto* motion : TableSailorModelBlo::GetTableSailorModelAnimationByModelId(modelId)) {
    for (std::string_view transition : motion->MaterialTransInfo) {
      if (!transition.empty()) loads.SendEvent<GameObjectInfoLoadEvent>(fmt::format("MaterialTrans/{}", transition));
    }
  }
  for (const auto* sound : TableSailorModelBlo::GetTableSailorModelHitAudios(modelId))
    loads.SendEvent<AudioLoadEvent>(std::string(sound->AudioName));
}

// Each part is spawned only while it is absent, so a repeated call adds no second one and tries
// again for one that failed to load.
void ModelCell::OnLoadResourceComplete() {
  if (!model) SpawnModel();
  if (isMainModel && !skillAniMounter) SpawnCloseUpRig();
}

void ModelCell::SpawnModel() {
  const auto* loaded = Loads().GetLoadEvent<ModelLoadEvent>(modelId, fightAnimations);
  model = loaded ? loaded->SpawnModel() : nullptr;
  if (!model) return;
  Battlefield::Put(*model, node, {}, {}, modelScale);
  model->SetLayerBelow(layers::Models);
  kit = ModelRenderKit::Of(*model, modelId);
  animation = model->Get<SailorAnimation>();
  if (animation && animation->anim()) animation->anim()->SetCulling(Animator::Culling::AlwaysAnimate);
  if (dictModel->IsHuge > 0) SpawnReflection();  // first, or the kit would play no effects on it
  kit->Initialize();

  auto& body = model->Add<CapsuleCollider>();
  body.SetTrigger(true);
  body.SetHeight(dictModel->Height);
  // The capsule stands on the model's origin: a height of 2 puts its centre at 1.
  body.SetCenter(Vec3::up * (body.Height() / 2));
  collider = body;
}

// Copies the whole model and then removes its kit, its animation and its skins, which leaves the
// bones. It needs the model and the kit to be set already.
void ModelCell::SpawnReflection() {
  Node& copy = Copy(*model, &node);
  copy.SetName(fmt::format("{}_reflect", dictModel->ModelRes));
  DestroyNow(copy.Get<ModelRenderKit>());
  DestroyNow(copy.Get<SailorAnimation>());
  for (auto* skin : copy.GetAllBelow<SkinnedRenderer>(true)) {
    // A skin on the root goes alone, because destroying its node would take the whole copy with
    // it.
    if (&skin->node == &copy) {
      Destroy(skin);
    } else {
      Destroy(&skin->node);
    }
  }

  Battlefield::Put(copy, node, ReflectionPlace(), {}, dictModel->HugeModelViewScale);
  kit->reflectModel = reflectObj = copy;
}

// The smaller the view scale, the further the copy moves along z: radius 2 and scale 0.5 give 1,
// while scale 1 gives 0. The map's own setting, if there is one, is added on top.
Vec3 ModelCell::ReflectionPlace() const {
  const int mapId = Battlefield::MapId();
  const float scale = dictModel->HugeModelViewScale, radius = dictModel->Radius;
  Vec3 place{0, -TableSailorModelBlo::GetHugeModelOffset(modelId, mapId).y, radius * (1 - scale)};
  if (const auto* setting = TableSceneFightBlo::GetTableSceneFightHugeModelSetting(modelId, mapId))
    place += Battlefield::VectorOf(setting->EfflectModelOffset);
  return place;
}

void ModelCell::SpawnCloseUpRig() {
  const auto* loaded = Loads().GetLoadEvent<GameObjectLoadEvent>(AssetPath(*dictModel, "_skill"));
  skillAniMounter = loaded ? loaded->SpawnGameObject() : nullptr;
  if (!skillAniMounter) return;
  skillAniMounter->SetParent(&node, Keep::Local);
  skillAniMounter->SetName(fmt::format("skillAnim[{}]", modelId));
  skillAniMounter->SetActive(false);
}

// The model goes back to a pool, so what was added to it is taken off first: the collider at once,
// since the next spawn adds a new one, and the kit's link to the reflection, which is destroyed
// here. The handles end up empty, so spawning can begin anew.
void ModelCell::Clear() {
  Destroy(std::exchange(reflectObj, nullptr).Get());
  DestroyNow(collider.Get());
  if (kit) {
    kit->reflectModel = nullptr;
    kit->UnInitialize();
  }
  if (model) ModelLoadEvent::UnSpawnModel(model);
  if (skillAniMounter) AssetLoadHelper::Instance().UnspawnBundleObject(skillAniMounter);
  model = skillAniMounter = nullptr;
  kit = nullptr;
  animation = nullptr;
}

SailorAnimation* ModelCell::GetAnimationCtrl() const { return animation; }
ModelRenderKit* ModelCell::GetModelRenderKit() const { return kit; }

void ModelCell::ResetModelCellScale() {
  if (model) model->SetLocalScale(Vec3::one);
}

void ModelCell::SetModelCellScale() {
  if (model) model->SetLocalScale(Vec3::one * modelScale);
}

void ModelCell::ResetModelBlendShape() {
  if (!model) return;
  for (auto* skin : model->GetAllBelow<SkinnedRenderer>(true)) ModelRenderKit::ResetBlendShape(*skin);
}

void ModelCell::OnSpecialCameraOn() {
  // Set on a board too, where the scale stays as it is, so that a switch of models during the shot
  // still passes it on.
  isSpecialCameraOn = true;
  if (!Battlefield::IsBoard()) ResetModelCellScale();
}

void ModelCell::OnSpecialCameraOff() {
  isSpecialCameraOn = false;
  SetModelCellScale();
}
