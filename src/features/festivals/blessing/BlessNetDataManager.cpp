/*
 * Keeps the state of the blessing tree and ties it to the home land's scene. Server messages
 * update the stored state and are passed on to the performances or as events; clicks on the tree
 * and its boxes become requests, which differ for the owner and for visitors. The scene objects
 * exist from the loading of a home land until its unloading, so the methods that touch them check
 * blessSceneData first. Boxes are hidden while the festival's pages are open and shown again from
 * the last blessing's reward count.
 */
#include "features/festivals/blessing/BlessNetDataManager.h"

#include "data/Events.h"
#include "data/player/KeyValueSwitch.h"
#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "features/festivals/blessing/pages/BlessScenePanel.h"
#include "features/festivals/blessing/scene/BlessPerformances.h"
#include "features/festivals/blessing/scene/BlessSceneDataRoot.h"
#include "features/festivals/blessing/SpringFestivalBlessingStateChange.h"
#include "features/festivals/Events.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "scene/Events.h"
#include "scene/SceneManager.h"
#include "scene/world_ui/SceneUIManager.h"
#include "tables/TableBlessTask.h"
#include "tables/TableSpringFestivalBlessingSceneConfig.h"

static const LoginDataEntry<BlessNetDataManager> blessNetDataManagerEntry;
// Only the exact text "1" turns the festival on; any other value turns it off.
static const KeyValueSwitch blessSwitch{msg::KeyValueEnum::Bless, [](std::string_view value) {
                                          BlessNetDataManager::Instance().SpringFestivalVisible = value == "1";
                                        }};

// Tells whose home land the player is in, not who the player is: in another's home land it is
// false.
static bool IsOwner() { return HomeLandData::Instance().Camp == HomelandCamp::MySelf; }

void BlessNetDataManager::Listen() {
  On(&BlessNetDataManager::OnInfo);
  On(&BlessNetDataManager::OnWater);
  On([](const msg::SCBlessNotify&) { VisitorOnBless::OnBless(); });
  On([](const msg::SCGetBlessTreeReward& reward) { VisitorEyeOnClickBoxAward::OnClickBox(reward); });
  On([](const msg::SCBlessRefreshStranger& others) {
    EventManager::TriggerEvent(CommonEvent::SPRING_BLESS_REFRESH_STRANGER, others);
  });
  On([](const msg::SCBlessInvite& invited) {
    EventManager::TriggerEvent(CommonEvent::SPRING_BLESS_INVITE_SUCCESS, invited);
  });
  On([this](const msg::SCGetBlessReward& reward) {
    // Set before the boxes are handled, so that ShowBoxOnCloseBlessPages no longer brings them
    // back.
    GotBoxAwardAsOwner = true;
    OwnerEyeOnClickBoxAward::OnClickBox(reward);
  });
  On(CommonEvent::ON_SE_SceneResLoadFinish, &BlessNetDataManager::OnSceneLoadFinished);
  On(CommonEvent::SPRING_ON_CLICK_TREE, &BlessNetDataManager::OnClickTreeModel);
  On(CommonEvent::SPRING_ON_CLICK_BOXMODEL, &BlessNetDataManager::OnClickBoxModel);
  On(CommonEvent::HOME_SCENE_UNLOAD, &BlessNetDataManager::OnHomeSceneUnload);
  On(CommonEvent::SPRING_KV_SC, [this] {
    if (!SpringFestivalVisible) HideRewardBox();
  });
}

void BlessNetDataManager::OnInfo(const msg::SCBlessInfo& info) {
  _SCBlessInfo = info;
  ShowRedPoint(msg::RedPointType::BLESS_INVITE, false);
  // Done before the event, so that its listeners already find the new tallies. Without taskInfo
  // the earlier ones stay.
  if (info.taskInfo) SaveListData(*info.taskInfo);
  EventManager::TriggerEvent(CommonEvent::SPRING_BLESS_OPEN_MAIN, info);
}

void BlessNetDataManager::OnWater(const msg::SCBlessWater& water) {
  // Three cases: the owner gets the new count and sees the watering, a visitor who watered sees
  // their own performance, and other visitors see someone else's.
  if (IsOwner()) {
    EventManager::TriggerEvent(CommonEvent::SPRING_BLESS_WATER, int{water.waterTimes});
    SomeoneWaters::OnWater(water);
  } else if (water.waterId == Me().playerId) {
    VisitorEyeOnSomeoneWater::OnSelfWater(water);
  } else {
    SomeoneWaters::OnWater(water);
  }
}

void BlessNetDataManager::OnClickTreeModel() {
  // For the owner a click starts the walk to the tree; for a visitor it is the watering itself.
  if (IsOwner()) return SpringFestivalBlessingStateChange::Homeland2Bless();
  Ask(msg::CSBlessWater{.masterId = HomeLandData::Instance().Viewed().OwnerId()});
}

void BlessNetDataManager::OnClickBoxModel() {
  if (IsOwner()) {
    Ask(msg::CSGetBlessReward{});
  } else {
    Ask(msg::CSGetBlessTreeReward{.masterId = HomeLandData::Instance().Viewed().OwnerId()});
  }
}

void BlessNetDataManager::OnSceneLoadFinished() {
  if (SceneManager::CurrentSceneType() != msg::SceneMapTypeEnum::MAP_TYPE_HOMELAND || !SpringFestivalVisible) return;
  // Clears what an earlier load may have built, so that two sets of scene objects never stand side
  // by side.
  OnHomeSceneUnload();
  blessSceneData = BlessSceneDataRoot::Build();
  if (IsOwner()) ShowBoxOnCloseBlessPages();  // whoever has left before opening them
  BlessPagesOpening = false;
}

void BlessNetDataManager::OnHomeSceneUnload() {
  if (blessSceneData) Destroy(&blessSceneData->node);
  // The other methods take a null handle to mean that there is no tree, so it must not outlast the
  // node. This also makes a second call harmless.
  blessSceneData = nullptr;
  BlessPagesOpening = false;
}

void BlessNetDataManager::SaveListData(const msg::BlessTaskInfo& info) {
  serverMap.clear();
  // Types and counts are parallel lists, and what lacks a partner is dropped: types {1, 2, 3} with
  // counts {5, 0} give 1 to 5 and 2 to 0. If a type appears twice, the later count stays.
  const size_t count = std::min(info.taskTypes.size(), info.taskTypeNums.size());
  for (size_t i = 0; i < count; ++i) serverMap[info.taskTypes[i]] = info.taskTypeNums[i];
  alreadyTaskRewards = {info.alreadyTaskRewards.begin(), info.alreadyTaskRewards.end()};
}

bool BlessNetDataManager::IsHaveReward() const {
  return std::ranges::any_of(tableBlessTaskDao, [this](const TableBlessTask* task) {
    const auto done = serverMap.find(task->type);
    // Progress is kept by type but rewards by task id, as several tasks can share a type. With 5
    // done, a task that asks for 3 and was taken does not count, while one that asks for 5 and was
    // not taken does. A type the server did not mention counts as not done.
    return done != serverMap.end() && done->second >= task->num && !alreadyTaskRewards.contains(task->id);
  });
}

void BlessNetDataManager::HideRewardBox() const {
  if (!blessSceneData) return;
  for (Node* box : blessSceneData->BoxArrayPos) box->SetActive(false);
}

void BlessNetDataManager::ShowBoxOnCloseBlessPages() const {
  if (!_SCBless || !blessSceneData) return;
  const auto& boxes = blessSceneData->BoxArrayPos;
  // The number of boxes in the scene is the limit: 5 rewards with 3 boxes light up 3. After the
  // owner has collected, the same loop hides them instead.
  for (int i = 0; i < std::min<int>(_SCBless->rewardNum, boxes.Count()); ++i) boxes[i].SetActive(!GotBoxAwardAsOwner);
}

void BlessNetDataManager::OpenCartSceneEffect() {
  // A light that is already on is kept, so repeated calls do not stack effects.
  if (sceneLight || !blessSceneData) return;
  sceneLight = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::Bless_UI_Box_CardLight_Effect,
                                                                   blessSceneData->blessCardLightEfectRoot);
}

void BlessNetDataManager::CloseCardSceneEffect() {
  // The member is emptied first, so a second call does nothing and OpenCartSceneEffect can light
  // it anew.
  if (const auto light = std::exchange(sceneLight, nullptr)) light->Clear();
}

void BlessNetDataManager::OpenScenePanel(BlessPanelType panel) const {
  if (blessSceneData) SceneUIManager::Instance().OpenUI(blessSceneData->UIPanelRoot, false, "BlessScenePanel", panel);
}

void BlessNetDataManager::CloseScenePanels() const {
  if (blessSceneData) SceneUIManager::Instance().CloseAllUI(*blessSceneData->UIPanelRoot);
}

const TableSpringFestivalBlessingSceneConfig* BlessNetDataManager::GetCurrentSceneConfig() {
  const auto& scene = SceneManager::Instance().currentScene;
  // Null while no scene is current; Homeland2Bless then does not set out.
  return scene ? tableSpringFestivalBlessingSceneConfigDao.GetById(scene->SceneID) : nullptr;
}
