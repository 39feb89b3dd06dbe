/*
 * Runs a ship's stay in the yard: finds the places, plays her leaving and coming home, shows the
 * open sea and clears up. PlayShipAction notes the ship's id and whether she needs a wake; OnFrame
 * then loads and attaches it over several frames and sets `isPlayShipRunEffect` once it hangs
 * there. Leaving and coming home start the camera's and the berth's animations together, and a
 * timed routine does what follows. Reset ends these routines and leaves the kit empty and the
 * camera off.
 */
#include "features/ships/yard/ShipSceneCtrl.h"

#include "assets/AssetManager.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "common/Nodes.h"
#include "engine/animation/Animator.h"
#include "engine/looks/Light.h"
#include "engine/templates/Class.h"
#include "render/cameras/CameraTools.h"
#include "render/pipeline/RenderDepth.h"
#include "render/water/PlanarReflection.h"

static Class<ShipSceneCtrl> shipSceneCtrlEntry{"ShipSceneCtrl"};

static constexpr const char* voyage = "restobundle/Prefab/yuanhang";

Node* ShipSceneCtrl::Part(std::string_view below) {
  return CommonMethod::GetGameObjectAtPath(fmt::format("400_chuanwurun_001/{}", below));
}

void ShipSceneCtrl::OnCreate() {
  instance = this;
  const auto place = [](const char* path, Handle<Node>& node, Handle<Animator>* moves = nullptr) {
    node = Part(path);
    if (node && moves) *moves = node->Get<Animator>();
  };
  Handle<Node> hall;
  place("Models/wujian/400_chuanwu_002", hall, &shipChuanwuAnim);
  place("Models/wujian/400_chuanwu_002/root/chuan", shipCompleteModelTrans);
  place("Models/shipFactoryModel", shipFactoryModelTrans);
  place("Models/shipWharfModel", shipWharfModelTrans, &shipFightAnim);
  place("Models/shipTradeModel", shipTradeModelTrans, &shipTradeAnim);
  // Taken before an animation is played on the berth, so PutBerthBack can return to it.
  if (shipTradeModelTrans) startPos = shipTradeModelTrans->Position();
  const Node* light = Part("Mix light");
  // Clears one bit of the light's mask and keeps the others: 0b1111 without bit 2 becomes 0b1011.
  // The ship's model is put on this layer by ShipModelKit, so this light does not reach it.
  if (auto* shine = light ? light->Get<Light>() : nullptr) shine->SetMask(shine->Mask() & ~(1 << layers::UISceneActor));
}

void ShipSceneCtrl::SetBirdsLayer(int layer) {
  if (Node* birds = Part("Models/haiou")) CommonMethod::ChangeLayer(*birds, layer);
}

void ShipSceneCtrl::PlayShipAction(std::string_view actionName, int shipId) {
  runShipId = shipId;
  isShowRunEffect = actionName == "run";
  shipModelKit->PlayAnimation(actionName);
}

void ShipSceneCtrl::OnFrame() {
  Node* ship = ShipModel();
  if (!ship) return;
  // Looked at on each frame because the kit may have changed the model since the last one.
  if (!ship->Get<ReflectionObject>() && !ship->Get<RenderDepth>()) {
    ship->Add<ReflectionObject>();
    ship->Add<RenderDepth>();
  }
  if (!isShowRunEffect || isPlayShipRunEffect) return;
  // Asked for again until the wake is attached, which also covers a model that appears after
  // PlayShipAction.
  shipModelKit->PlayAnimation("run");
  wakes.LoadShipParticleRes(runShipId);
  const auto status = wakes.GetShipParticleLoadStatus(runShipId);
  // An error gives up the wake; while it is still loading, the next frame tries again.
  if (status == ShipParticleLoadStatus::Error) isShowRunEffect = false;
  if (status != ShipParticleLoadStatus::Loaded) return;
  effectItem = wakes.GetShipParticeRes(runShipId);
  if (!effectItem) return;
  // The wake hangs from the node "root", or from the model itself if there is none. The offset is
  // local, so it is set after the attaching.
  Node* keel = CommonMethod::GetSubTransformByName(*ship, "root");
  CommonMethod::AttachToTransform(*effectItem, keel ? keel : ship);
  effectItem->SetLocalPosition(ShipParticleManager::GetParticeOffect(runShipId));
  isPlayShipRunEffect = true;
}

void ShipSceneCtrl::UnloadShipRunEffect() {
  if (effectItem) GameObjectPoolManager::Instance().Unspawn(effectItem);
  effectItem = nullptr;
  isPlayShipRunEffect = false;
  // The id is needed here before PlayShipAction replaces it with 0. Playing "stand" also clears
  // `isShowRunEffect`, without which OnFrame would load the wake again.
  wakes.UnloadShipParticleRes(runShipId);
  PlayShipAction("stand", 0);
}

void ShipSceneCtrl::PlayShipGoOut(int shipId) {
  isPlayShipRunEffect = false;
  if (!ShipModel()) return;
  PlayShipAction("run", shipId);
  shipCameraTools->PlayShipAnim("ship_out");
  Run(GoOut());
}

Routine ShipSceneCtrl::GoOut() {
  if (shipTradeAnim) {
    shipTradeAnim->SetEnabled(true);
    shipTradeAnim->Play("ShipGoOut", 0, 0);
  }
  co_await Seconds(9.6f);
  PutBerthBack();
}

void ShipSceneCtrl::PlayShipRecall(int shipId) {
  isPlayShipRunEffect = false;
  if (!ShipModel()) return;
  PlayShipAction("run", shipId);
  shipCameraTools->PlayShipAnim("ship_back");
  Run(ComeHome());
}

Routine ShipSceneCtrl::ComeHome() {
  if (shipTradeAnim) {
    shipTradeAnim->SetEnabled(true);
    shipTradeAnim->Play("ShipRecall", 0, 0);
  }
  co_await Seconds(5);
  UnloadShipRunEffect();
}

void ShipSceneCtrl::SkipPlay() {
  if (ShipModel()) PutBerthBack();
}

void ShipSceneCtrl::PutBerthBack() {
  // The animator goes off first, or it could move the berth away from `startPos` again.
  if (shipTradeAnim) shipTradeAnim->SetEnabled(false);
  if (shipTradeModelTrans) shipTradeModelTrans->SetPosition(startPos);
}

void ShipSceneCtrl::ShipGoOuting() {
  isPlayShipRunEffect = false;
  if (shipGoPerfab) return;
  shipCameraTools->ActiveCamera(false);
  const auto sea = AssetManager::Instance().LoadAssetImmediately<Template>(voyage);
  if (!sea) return;
  shipGoPerfab = Copy(*sea, &node);
  shipGoPerfab->SetName("ShipGoOuting");
  shipGoPerfab->SetLocalRotation({});
  Node* place = shipGoPerfab->Find("model");
  // A prefab without a node "model" offers its own root as the ship's place.
  modelTrans = place ? place : shipGoPerfab.Get();
  if (auto* waves = shipGoPerfab->Get<Animator>()) waves->Play("yuanhang", 0, 0);
}

void ShipSceneCtrl::StopShipGoOuting() {
  if (!shipGoPerfab) return;
  shipCameraTools->ActiveCamera(true);
  // A ship shown at sea has her node below the prefab. ClearModel moves that node back to the kit,
  // or it would be destroyed together with the sea. A ship that stands elsewhere is left alone.
  if (shipModelKit->modelTrans->Parent() == modelTrans) shipModelKit->ClearModel();
  DestroyNow(shipGoPerfab);
  shipGoPerfab = modelTrans = nullptr;
  AssetManager::Instance().UnloadAsset(voyage);
}

void ShipSceneCtrl::Reset() {
  // The routines stop first, so that none wakes up in a cleared yard. StopShipGoOuting may turn
  // the camera on, which is why UnInitialize comes after it.
  StopAll();
  StopShipGoOuting();
  UnloadShipRunEffect();
  wakes.Reset();
  shipCameraTools->UnInitialize();
  shipCameraTools->ResetCamera();
  shipModelKit->ClearModel();
}

template ClassInfo& ClassInfo::Of<ShipSceneCtrl>();
