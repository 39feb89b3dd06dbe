/*
 * Owns the scene's objects by GUID, with lists by arrival and by table id beside that, and steps
 * them all each frame. Managers enrol themselves on construction, so the static calls reach each
 * one. A destroyed object leaves the lists at once, but its memory waits in a shared list until
 * the next UpdateAll, so pointers held by running calls stay valid. Hiding rules are asked when an
 * object is indexed and again through RefreshVisible.
 */
#include "scene/objects/GameObjManager.h"

#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/objects/GameKraPlayerManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/GameShipObjManger.h"
#include "scene/SceneManager.h"
#include "scene/views/EntityCulling.h"
#include "scene/views/ViewObjectPoolStrategy.h"

namespace {
struct AllObjects {
  std::vector<GameObjManager*> managers;
  std::vector<std::unique_ptr<GameObj>> ended;  // until the next frame, since their own calls may still be running
  std::vector<GameObj*> stepped;                // only so as not to allocate in each frame
};

}

GameObjManager::GameObjManager() { The<AllObjects>().managers.push_back(this); }
GameObjManager::~GameObjManager() { std::erase(The<AllObjects>().managers, this); }

GameObj* GameObjManager::FindObject(int64_t guid) const {
  const auto found = byGuid.find(guid);
  return found == byGuid.end() ? nullptr : found->second.get();
}

std::vector<GameObj*> GameObjManager::getSelfObjList() const { return objects; }

std::span<GameObj* const> GameObjManager::WithTableId(int tableId) const {
  const auto found = byTableId.find(tableId);
  return found == byTableId.end() ? std::span<GameObj* const>() : found->second;
}

// The GUID must be new here: storing over a known one would free the old object while the lists
// still point to it.
void GameObjManager::Keep(std::unique_ptr<GameObj> object) {
  objects.push_back(object.get());
  Index(*object);
  byGuid[object->GUID] = std::move(object);
}

void GameObjManager::Index(GameObj& object) {
  byTableId[object.TableId()].push_back(&object);
  object.ManagerVisible = IsVisible(object);
}

void GameObjManager::DestroyObj(int64_t guid, DestroyReason) {
  // Taken out first, so that a repeated call for this GUID from within OnRemove or End finds
  // nothing and returns.
  auto entry = byGuid.extract(guid);
  if (!entry) return;
  GameObj& object = *The<AllObjects>().ended.emplace_back(std::move(entry.mapped()));
  std::erase(objects, &object);
  Unindex(object);
  OnRemove(object);
  object.End();
  EventManager::TriggerEvent(CommonEvent::On_SceneObjectDestroy, guid);
}

// Calls the base version by name, since an override may put off the removal and the loop would
// then not end.
void GameObjManager::Destroy() {
  while (!objects.empty()) GameObjManager::DestroyObj(objects.back()->GUID, DestroyReason::SceneEnd);
  byTableId.clear();
}

// One wish that matches is enough to hide it.
bool GameObjManager::IsVisible(const GameObj& object) const {
  return std::ranges::none_of(hidden.Wishes(), [&](const Which& isHidden) { return isHidden(object); });
}

void GameObjManager::RefreshVisible() {
  for (GameObj* object : objects) object->ManagerVisible = IsVisible(*object);
}

GameObjManager* GameObjManager::ManagerOf(int64_t guid) {
  for (GameObjManager* manager : The<AllObjects>().managers) {
    if (manager->byGuid.contains(guid)) return manager;
  }
  return nullptr;
}

GameObj* GameObjManager::FindObjectScanAll(int64_t guid) {
  const GameObjManager* manager = ManagerOf(guid);
  return manager ? manager->FindObject(guid) : nullptr;
}

void GameObjManager::TriggerObjScanAll(const Callback<void(GameObj&)>& callback) {
  // Copies are walked, as the callback may make or destroy objects or bring in a new manager.
  for (const GameObjManager* manager : std::vector(The<AllObjects>().managers)) {
    for (GameObj* object : manager->getSelfObjList()) {
      if (!object->IsGone()) callback(*object);
    }
  }
}

void GameObjManager::UpdateAll(float seconds) {
  auto& [managers, ended, stepped] = The<AllObjects>();
  ended.clear();
  stepped.clear();
  // The list is fixed before stepping: what is made during this frame is first stepped in the
  // next, and what is destroyed is skipped by IsGone.
  for (const GameObjManager* manager : managers) std::ranges::copy(manager->objects, std::back_inserter(stepped));
  const auto each = [&](void (GameObj::*step)(float)) {
    for (GameObj* object : stepped) {
      if (!object->IsGone()) Guarded("a scene object", [&] { (object->*step)(seconds); });
    }
  };
  // All objects move before culling, and culling comes before the views, so that both work with
  // this frame's positions.
  each(&GameObj::Update);
  The<EntityCulling>().Update(managers);
  each(&GameObj::RefreshView);
}

// What hid a kind of objects, or kept it in sight, has gone with their scene.
void GameObjManager::DestoryAll() {
  for (GameObjManager* manager : std::vector(The<AllObjects>().managers)) {
    manager->Destroy();
    manager->hidden.Forget();
    manager->isCullOn = true;
  }
}

GameObj* GameObjManager::GetHostPlayer() {
  using enum msg::SceneMapTypeEnum;
  const auto sceneType = SceneManager::CurrentSceneType();
  if (sceneType == MAP_TYPE_KRA || sceneType == MAP_TYPE_KRA_PVP) return GameKraPlayerManager::Instance().PlayerObj;
  return GamePlayerManager::Instance().PlayerObj;
}

GameObj* GameObjManager::GetViewer() {
  GameObj* host = GetHostPlayer();
  return host ? host : GameShipObjManger::Instance().PlayerShip.Get();
}

void GameObjManager::HostPlayerStopMovement() {
  if (GameObj* host = GetHostPlayer()) host->StopOwnMovement();
}

// Pauses the states of the viewer alone, which may be the mysterious sea's ship.
void GameObjManager::OnApplicationPause(bool pause) {
  if (GameObj* host = GetViewer()) host->States().Pause(pause);
}
