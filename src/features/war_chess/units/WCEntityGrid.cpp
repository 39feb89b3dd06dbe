/*
 * Fills a cell with a trigger collider as large as the cell, an optional effect, and a model
 * loaded by path. A load runs as a routine that waits, spawns the model and hangs it under the
 * node, while UnLoad undoes this in reverse. Ids for the effect and the scene resource must be set
 * before the calls that use them.
 */
#include "features/war_chess/units/WCEntityGrid.h"

#include "assets/load_events/GameObjectLoadEvent.h"
#include "engine/animation/Animator.h"
#include "engine/space/Collider.h"
#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "framework/effects/CommonEffectManager.h"

template ClassInfo& ClassInfo::Of<WCEntityGrid>();

void WCEntityGrid::SetData(WCBehaviourGrid& cell) { unit = cell; }

void WCEntityGrid::Load() {
  const WarChessMapManager& map = *WarChess().mapManager;
  auto& touched = node.GetOrAdd<BoxCollider>();
  touched.SetTrigger(true);
  touched.SetSize({map.gridWidth, 0, map.gridHeight});
  if (effectId > 0) CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId{effectId}, &node);
}

void WCEntityGrid::LoadModel(std::string path) {
  // The old model and its load go first, since the new run overwrites the handles to both.
  UnLoad();
  Run(LoadAndShow(std::move(path)));
}

Routine WCEntityGrid::LoadAndShow(std::string path) {
  auto* load = WarChess().warChessRoot->loads.SendEvent<GameObjectLoadEvent>(path);
  co_await Loaded(load);
  model = load ? load->SpawnGameObject() : nullptr;
  if (!model) co_return;
  model->SetParent(&node, Keep::Local);
  model->SetLocalPosition({});
  model->SetLocalRotation({});
  model->SetLocalScale(Vec3::one);
}

void WCEntityGrid::UnLoad() {
  // Routines stop first, or a waiting LoadAndShow could still spawn a model after the release. A
  // waiting PlayAnimator stops too, so it belongs after LoadModel.
  StopAll();
  if (const auto shown = std::exchange(model, nullptr)) AssetLoadHelper::Instance().UnspawnBundleObject(shown);
  ReleaseLoad();
}

void WCEntityGrid::PlayAnimator(std::string name) {
  playing.Stop();
  playing = Run(WaitPlayAni(std::move(name)));
}

Routine WCEntityGrid::WaitPlayAni(std::string name) {
  co_await Until{[this] { return model && model->GetBelow<Animator>(true); }};
  model->GetBelow<Animator>(true)->Play(name);
}

void WCEntityGrid::UnLoadSceneModel() {
  if (const int id = std::exchange(sceneResourceId, 0)) WarChess().warChessRoot->UnLoadSceneResources(id);
}
