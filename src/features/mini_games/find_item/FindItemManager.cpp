/*
 * Receives the server's messages about the event, stores them and then notifies the pages through
 * events. Each handler updates the state before it triggers, because listeners read the state back
 * and get nothing with the event. StartGame sets the level and empties the game, the start message
 * brings the objects, each right answer moves the index on, and the end message empties the game
 * again. The task red point follows each change of the tasks.
 */
#include "features/mini_games/find_item/FindItemManager.h"

#include "data/red_points/RedPointTips.h"
#include "features/mini_games/Events.h"
#include "features/mini_games/find_item/FindItemActivityBlo.h"
#include "features/rewards/ShowReceived.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "ui/shared_pages/ExplainPage.h"

using namespace CommonEvent;

static const LoginDataEntry<FindItemManager> findItemManagerEntry;

void FindItemManager::Listen() {
  On(&FindItemManager::OnActivityData);
  On(&FindItemManager::OnClickResult);
  On(&FindItemManager::OnGameEnd);
  On(&FindItemManager::OnTaskResult);
  On([this](const msg::SCFindItemGameStart& told) {
    game = told;
    // Reset before the event, as the game page asks for the current object at once.
    currentObjectIndex = 0;
    EventManager::TriggerEvent(FIND_ITEM_GAME_START_RECEIVED);
  });
  On([this](const msg::SCFindItemTaskUpdate& told) {
    // An update overwrites only the tasks it names; the rest stay until the next full activity
    // data.
    for (const auto& task : told.tasks) taskDict[task->taskId] = *task;
    ShowTaskRedPoint();
    EventManager::TriggerEvent(FIND_ITEM_TASK_UPDATE_RECEIVED);
  });
}

void FindItemManager::OnActivityData(const msg::SCFindItemActivityData& told) {
  activityData = told;
  // This message is the full list, so levels and tasks it no longer names must not linger.
  levelUnlockDict.clear();
  for (const auto& level : told.levels) levelUnlockDict[level->levelId] = *level;
  taskDict.Clear();
  for (const auto& task : told.tasks) taskDict[task->taskId] = *task;
  ShowTaskRedPoint();
  EventManager::TriggerEvent(FIND_ITEM_ACTIVITY_DATA_RECEIVED);
}

void FindItemManager::OnClickResult(const msg::SCFindItemClickResult& reply) {
  lastClickResult = reply;
  // With three objects, the third right answer moves the index from 2 to 3, past the end, and
  // GetCurrentObjectId then gives -1.
  if (reply.isCorrect) ++currentObjectIndex;
  if (activityData) activityData->currentScore = reply.currentScore;
  EventManager::TriggerEvent(FIND_ITEM_CLICK_RESULT_RECEIVED);
}

void FindItemManager::OnGameEnd(const msg::SCFindItemGameEnd& told) {
  lastGameEndData = told;
  if (activityData) activityData->currentScore = told.totalScore;
  if (told.info) levelUnlockDict[told.info->levelId] = *told.info;
  const bool isOfAnother = game.objectIds.empty();  // that was given up before the next one began
  // A late end finds the game empty, because StartGame has cleared it and the new objects have not
  // come, so the new level is kept. Otherwise 0 tells the game page that its round is over.
  if (!isOfAnother) currentLevelId = 0;
  game = {};
  EventManager::TriggerEvent(FIND_ITEM_GAME_END_RECEIVED);
}

void FindItemManager::OnTaskResult(const msg::SCFindItemReceiveTaskResult& reply) {
  constexpr int taken = 2;
  ShowReceived(reply.rewards);
  // The task is marked here without waiting for an update; a refused claim leaves its status
  // alone.
  if (auto* task = reply.success ? taskDict.Find(reply.taskId) : nullptr) task->status = taken;
  ShowTaskRedPoint();
  EventManager::TriggerEvent(FIND_ITEM_RECEIVE_TASK_RESULT_RECEIVED);
}

void FindItemManager::ShowTaskRedPoint() const {
  ShowRedPoint(msg::RedPointType::FindItemTask, HasTaskRewardToReceive());
}

const msg::FindItemLevelUnlockInfo* FindItemManager::GetLevelUnlockInfo(int levelId) const {
  const auto found = levelUnlockDict.find(levelId);
  return found == levelUnlockDict.end() ? nullptr : &found->second;
}

bool FindItemManager::IsLevelUnlocked(int levelId) const {
  const auto* info = GetLevelUnlockInfo(levelId);
  // A level without info counts as locked, and one whose time is exactly now as open.
  return info && info->unlockTime <= ServerTimerTool::CurrentUTCJavaTime();
}

bool FindItemManager::IsLevelPassed(int levelId, int difficulty) const {
  const auto* info = GetLevelUnlockInfo(levelId);
  return info && std::ranges::count(info->passedDifficulty, difficulty) > 0;
}

bool FindItemManager::HasTaskRewardToReceive() const {
  static constexpr int ready = 1;
  return std::ranges::any_of(taskDict, [](const auto& task) { return task.second.status == ready; });
}

void FindItemManager::StartGame(int levelId, int difficulty) {
  currentLevelId = levelId;
  currentDifficulty = difficulty;
  currentObjectIndex = 0;
  // Old objects must go, or the game page would take them for the answer to the new start.
  game = {};
  if (activityData) activityData->lastDifficulty = difficulty;
}

int FindItemManager::GetCurrentObjectId() const {
  const int* id = At(game.objectIds, currentObjectIndex);
  return id ? *id : -1;
}

std::string_view FindItemManager::GetDifficultyName(int difficulty) {
  constexpr std::string_view names[] = {"Easy", "Normal", "Hard"};
  // Difficulties count from 1: 2 reads entry 1, Normal, while 4 has no entry and gives Unknown.
  const auto* name = At(names, difficulty - 1);
  return name ? *name : "Unknown";
}

void FindItemManager::ShowRules() {
  const auto* row = FindItemActivityBlo::GetActivityById(1);
  // The table holds a backslash and an n as two characters, which become a real line break here.
  if (row) OpenPage("ExplainPage", ExplainPageParam{.explainText = text::Replace(row->ruleText, "\\n", "\n")});
}
