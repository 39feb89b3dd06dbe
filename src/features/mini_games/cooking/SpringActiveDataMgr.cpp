/*
 * Keeps the state of the festival kitchen in step with the server and answers questions about it.
 * Requests change nothing here: each reply is first written into the maps and then announced by an
 * event, so that listeners already read the new state. Dishes are held by guid from the reply that
 * names them until their reward is received. The level also decides which dishes stand on the
 * table in the feast scene.
 */
#include "features/mini_games/cooking/SpringActiveDataMgr.h"

#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "engine/device/Preferences.h"
#include "features/mini_games/Events.h"
#include "features/town/buttons/TownButton.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "queries/SpringCookBlo.h"
#include "scene/SceneNames.h"

using namespace CommonEvent;

static const LoginDataEntry<SpringActiveDataMgr> springActiveDataMgrEntry;
// The town shows this button while the activity is open and a dish can be collected. The condition
// is looked at again on the event below, so whatever changes a dish must trigger it.
static const TownButton dishReadyButton{TownPlace::Events,
                                        "cookCompleteBtn",
                                        "done",
                                        "Dish ready",
                                        {.leads = "CookComplete",
                                         .when =
                                             [] {
                                               const bool isOpen =
                                                   Root().GetActivityOpenState(msg::KeyValueEnum::SpringActivity);
                                               return isOpen && SpringActiveDataMgr::Instance().AnyDishComplete();
                                             },
                                         .changesWith = {SPRING_COOK_REFRESH_TOWNPAGE_COMPLETE_BTN},
                                         .before = "partnerBtn"}};

void SpringActiveDataMgr::Listen() {
  // The kitchen is fetched as soon as the activity opens; its closing is ignored.
  On(Activity_Open_State, [](int key) {
    if (key == msg::KeyValueEnum::SpringActivity && Root().GetActivityOpenState(key)) SendGetCookInfo();
  });
  On(&SpringActiveDataMgr::OnSCGetCookingInfo);
  On(&SpringActiveDataMgr::OnSCAccelerateCook);
  On(&SpringActiveDataMgr::OnSCReceiveReward);
  On([this](const msg::SCStartCookDish& reply) {
    // Either part may be absent, and then the old entry stays.
    if (reply.updateDishInfo) dishData[reply.updateDishInfo->guid] = *reply.updateDishInfo;
    if (reply.dishNumInfos) dishNumData[reply.dishNumInfos->dishId] = *reply.dishNumInfos;
    EventManager::TriggerEvent(SPRING_COOK_START_COOK);
    EventManager::TriggerEvent(SPRING_COOK_REFRESH_TOWNPAGE_COMPLETE_BTN);
  });
  On([this](const msg::SCReceiveLevelReward& reply) {
    gettedRewadLv = reply.receiveLevels;
    EventManager::TriggerEvent(SPRING_GET_LEVEL_REWARD, reply.rewards);
  });
}

void SpringActiveDataMgr::OnSCGetCookingInfo(const msg::SCGetCookingInfo& told) {
  if (told.cookingInfo) cookData = *told.cookingInfo;
  // Player and activity together, so that marks stored on the device do not carry over to another
  // player or a later run.
  CurActivityId = fmt::format("{}{}", Me().playerId, int64_t{told.activityId});
  // Merged by guid: a dish that the message does not name stays held.
  for (const auto& dish : told.dishInfos) dishData[dish->guid] = *dish;
  for (const auto& made : told.dishNumInfos) dishNumData[made->dishId] = *made;
  gettedRewadLv = told.receiveLevels;
  EventManager::TriggerEvent(SPRING_COOK_UPDATE_INFO);
  EventManager::TriggerEvent(SPRING_COOK_REFRESH_TOWNPAGE_COMPLETE_BTN);
  CheckSceneDishItems();
}

void SpringActiveDataMgr::OnSCAccelerateCook(const msg::SCAccelerateCook& reply) {
  if (!reply.updateDishInfo) return;
  dishData[reply.updateDishInfo->guid] = *reply.updateDishInfo;
  // Noted before the event, because the slot looks for its guid while it is being redrawn.
  EffectSpeedDishGuid.push_back(reply.updateDishInfo->guid);
  EventManager::TriggerEvent(SPRING_COOK_ACCELERARE);
  EventManager::TriggerEvent(SPRING_COOK_REFRESH_TOWNPAGE_COMPLETE_BTN);
}

// How full the bar of the level is, from the experience within it: 30 of 120 gives 0.25. At the
// highest level it is full.
static float PartOfLevel(const msg::CookingInfo& cook) {
  if (cook.cooklv >= SpringCookBlo::GetMaxCookLevel()) return 1;
  return Ratio(int{cook.cookExp}, SpringCookBlo::GetLevelExp(cook.cooklv));
}

// Listeners see the new level; they are told where the bar stood.
void SpringActiveDataMgr::OnSCReceiveReward(const msg::SCReceiveReward& reply) {
  if (!reply.updateDishInfo || !reply.cookingInfo) return;
  // Gone before any event, so that the button and the slots no longer count it.
  dishData.erase(reply.updateDishInfo->guid);
  EventManager::TriggerEvent(SPRING_COOK_REFRESH_TOWNPAGE_COMPLETE_BTN);
  // Puts the new data in place and keeps the old. If there was none, the new stands in for it, and
  // the reward counts as added experience and not as a new level.
  const auto before = std::exchange(cookData, *reply.cookingInfo).value_or(*reply.cookingInfo);
  const auto event = before.cooklv == cookData->cooklv ? SPRING_COOK_ADDEXP : SPRING_COOK_LEVEL_UP;
  EventManager::TriggerEvent(event, PartOfLevel(before), PartOfLevel(*cookData), int{reply.updateDishInfo->dishId},
                             reply.rewards);
  CheckSceneDishItems();
}

// The more somebody can cook, the more stands on the table of the feast.
void SpringActiveDataMgr::CheckSceneDishItems() const {
  constexpr int feast = 1007;
  const Node* table = CommonMethod::GetCurrentSceneId() == feast ? ::Find("901_yanhuirun_001") : nullptr;
  if (!table) return;
  // Level 2 shows the first two dishes, and the third needs level 4. At level 0 the table is
  // empty.
  for (const auto& [path, above] : {std::pair("dish1", 0), {"dish2", 1}, {"dish3", 3}})
    if (Node* dish = table->Find(path)) dish->SetActive(Level() > above);
}

// --- requests

void SpringActiveDataMgr::SendGetCookInfo() { Tell(msg::CSGetCookingInfo{}); }
void SpringActiveDataMgr::SendStartCookDish(int dishId) { Ask(msg::CSStartCookDish{dishId}); }
void SpringActiveDataMgr::SendGetReward(int64_t guid) { Ask(msg::CSReceiveReward{guid}); }
void SpringActiveDataMgr::SendGetLevelReward(int level) { Ask(msg::CSReceiveLevelReward{level}); }

// Leaves out items with a count of 0, and sends nothing at all if none remain.
void SpringActiveDataMgr::SendAccelerateCook(int64_t guid, const std::vector<msg::ItemBase>& items) {
  msg::CSAccelerateCook request{.dishGuid = guid};
  for (const auto& item : items)
    if (item.num > 0) request.SpeedUpItems.push_back(item);
  if (!request.SpeedUpItems.empty()) Ask(std::move(request));
}

// --- questions

int SpringActiveDataMgr::CountOf(DishItemState state) const {
  return static_cast<int>(
      std::ranges::count_if(dishData, [=](const auto& dish) { return dish.second.dishState == int{state}; }));
}

int SpringActiveDataMgr::GetNextRwdShowLv() const {
  // The lowest level whose reward is not taken yet, even if the player has not reached it; callers
  // compare it with Level themselves.
  for (int level = 1; level <= SpringCookBlo::GetMaxCookLevel(); ++level)
    if (!LevelRewardHasGetted(level)) return level;
  return -1;
}

// What cooks comes first, then what can be collected, then the empty slots.
std::vector<CookStateInfo> SpringActiveDataMgr::GetCookStateList() const {
  std::vector<CookStateInfo> slots;
  // The outer loop over the states sets the order; within a state the dishes follow their guid.
  // Slots are numbered as they are added.
  for (const auto state : {Making, CanGet})
    for (const auto& [guid, dish] : dishData)
      if (dish.dishState == int{state}) slots.push_back({static_cast<int>(slots.size()), true, dish});
  const int open = SpringCookBlo::GetCurLevelCookingNum(Level());
  // Fills up to the full number of slots. With 2 dishes, 3 slots open and 5 in all, place 2 is
  // empty and open, and 3 and 4 are locked. A slot with a dish is open whatever the level.
  while (std::ssize(slots) < SpringCookBlo::GetMaxCookDishNum()) {
    const int place = static_cast<int>(slots.size());
    slots.push_back({place, place < open});
  }
  return slots;
}

bool SpringActiveDataMgr::IsFirstEnterActivity() const {
  // With nothing stored and no answer from the server yet, both are "-1" and it is not taken for a
  // first visit.
  if (ThePreferences().Text("SpringActivityGuid", "-1") == CurActivityId) return false;
  // Asking has an effect: the run is marked as seen, and the next call returns false.
  ThePreferences().Set("SpringActivityGuid", CurActivityId);
  return true;
}
