/*
 * Turns a node back and forth between two angles, stops when the host player enters the trigger,
 * and goes on two seconds after the player leaves. StartOn builds the nodes, copies the settings
 * in and starts the sweep, which OnFrame then advances. OnSeen, OnLost and Resume steer it through
 * enableUpdate and stopping.
 */
#include "scene/scanning/ScanningUnit.h"

#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "engine/templates/Template.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/level/BaseObj.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/objects/ActorRoot.h"
#include "scene/objects/GameObjManager.h"
#include "scene/SceneManager.h"

static Class<ScanningUnit> scanningUnitEntry{"ScanningUnit"};
static Class<ScanningTrigger> scanningTriggerEntry{"ScanningTrigger"};

// Compares the owner's GUID and not the node, so whichever collider carries an ActorRoot of the
// host player counts. Without a host player nothing does.
static bool IsOfHostPlayer(const Collider& collider) {
  const auto* actor = collider.node.Get<ActorRoot>();
  const GameObj* host = GameObjManager::GetHostPlayer();
  return host && actor && actor->belongObj && actor->belongObj->GUID == host->GUID;
}

ScanningUnit& ScanningUnit::StartOn(Node& parent, const ScanningUnitData& data) {
  auto& unit = MakeNode("ScanningUnit", &parent).Add<ScanningUnit>();
  unit.Root = &MakeNode("Root", &unit.node);
  unit.EffectRoot = &MakeNode("EffectRoot", unit.Root);
  unit.EffectPianRoot = &MakeNode("EffectPianRoot", unit.Root);
  unit.ColliderRoot = &MakeNode("ColliderRoot", unit.Root);
  unit.ColliderRoot->Add<BoxCollider>().SetTrigger(true);
  unit.trigger = &unit.ColliderRoot->Add<ScanningTrigger>();
  // The trigger has to exist by now, because InitScanningData hooks up its callbacks only if it
  // finds one. StartScanning comes after, since InitScanningData switches the sweep off through
  // ResetData.
  unit.InitScanningData(data);
  unit.StartScanning();
  return unit;
}

void ScanningUnit::InitScanningData(const ScanningUnitData& data) {
  objectId = data.objectId;
  scanningInterval = data.scanningInterval;
  scanningSpeed = data.scanningSpeed;
  BaseObj::InitTranformFromOrigion(Root, data.Root);
  BaseObj::InitTranformFromOrigion(EffectRoot, data.EffectRoot);
  BaseObj::InitTranformFromOrigion(ColliderRoot, data.BoxRoot);
  BaseObj::InitTranformFromOrigion(EffectPianRoot, data.EffectPianRoot);
  startEulerAngles = data.startForward;
  endEulerAngles = data.endForward;
  ResetData();
  if (trigger) {
    trigger->OnTriggerEnterCallback = {this, &ScanningUnit::OnSeen};
    trigger->OnTriggerExitCallback = {this, &ScanningUnit::OnLost};
  }
  if (!SceneManager::Instance().currentScene) return;
  LoadEffect(data.EffectPath, EffectRoot);
  LoadEffect(data.EffectPianPath, EffectPianRoot);
}

void ScanningUnit::LoadEffect(const std::string& path, Node* parent) {
  if (path.empty() || !parent) return;
  // Loading may outlast the node, so the callback holds a handle and tests it before copying the
  // effect under it.
  const auto show = [parent = Handle<Node>(parent)](const std::shared_ptr<Asset>& asset) {
    const auto effect = std::dynamic_pointer_cast<Template>(asset);
    if (effect && parent) Copy(*effect, parent);
  };
  if (!AssetManager::Instance().LoadAssetAsync(path, show)) return;
  MainSceneDataManager::Instance().RegisterNeedLoadBundle(path);  // now: it may arrive after the end of the scene
}

void ScanningUnit::ResetData() {
  enableUpdate = false;
  perIntervalValue.reset();
}

void ScanningUnit::OnFrame() {
  if (!enableUpdate) return;
  if (perIntervalValue) {
    *perIntervalValue -= TheClock().delta;
    // The frame that uses up the pause still returns, so the sweep moves again one frame later.
    // Even an interval of 0 costs one frame.
    if (*perIntervalValue <= 0) perIntervalValue.reset();
    return;
  }
  if (perValue >= 1) {
    // Swapping the ends turns the next sweep round while perValue again runs from 0 to 1. At a
    // scanningSpeed of 0.5 a sweep takes two seconds.
    std::swap(startEulerAngles, endEulerAngles);
    perValue = 0;
    perIntervalValue = scanningInterval;
  }
  perValue += scanningSpeed * TheClock().delta;
  if (Root) Root->SetLocalEuler(Lerp(startEulerAngles, endEulerAngles, perValue));
}

void ScanningUnit::OnSeen(Collider& other) {
  // While stopping is set, further entries are ignored, so one find triggers the events once.
  if (stopping || !IsOfHostPlayer(other)) return;
  enableUpdate = false;
  stopping = true;
  EventManager::TriggerEvent(CommonEvent::On_ScanningUnitTrigger, objectId, std::string("mainRole"));
  EventManager::TriggerEvent(CommonEvent::On_Scanned_Effect);
}

void ScanningUnit::OnLost(Collider& other) {
  if (!IsOfHostPlayer(other)) return;
  // Leaving again restarts the wait: exits at 0 and 1 seconds resume the sweep at 3, not at 2.
  resuming.Stop();
  resuming = Run(Resume());
}

Routine ScanningUnit::Resume() {
  co_await Seconds(2);
  stopping = false;
  enableUpdate = true;
}
