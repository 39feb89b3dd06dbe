/*
 * Holds the login data of the find-item event: activity, levels, tasks and the round being played.
 * Pages call StartGame before they ask the server for a round, then read objects, score and
 * results from here when an event tells them of a change. Only the handlers of server messages,
 * StartGame and nothing in the queries alter this state.
 */
#pragma once
#include "base/OrderedMap.h"
#include "data/LoginDataOf.h"
#include "protocol/find_item.h"

struct FindItemState {
  std::optional<msg::SCFindItemActivityData> activityData;
  std::map<int, msg::FindItemLevelUnlockInfo> levelUnlockDict;
  OrderedMap<int, msg::FindItemTaskInfo> taskDict;

  // The game that is played.
  int currentLevelId = 0, currentDifficulty = 0;  // level 0: none
  // Without objects from StartGame until the start message, and again after the end.
  msg::SCFindItemGameStart game;
  // Place in game.objectIds of the object now looked for; equal to its size once all are found.
  int currentObjectIndex = 0;
  msg::SCFindItemClickResult lastClickResult;
  msg::SCFindItemGameEnd lastGameEndData;
};

// Lost things are looked for in a picture, one after the other. The server judges every tap.
class FindItemManager : public LoginDataOf<FindItemState> {
 public:
  static FindItemManager& Instance() { return Data<FindItemManager>(); }
  void Listen() override;

  bool IsLevelUnlocked(int levelId) const;
  bool IsLevelPassed(int levelId, int difficulty) const;
  // Null for an unknown level. The pointer leads into levelUnlockDict, so do not keep it past the
  // next activity data, which clears the map.
  const msg::FindItemLevelUnlockInfo* GetLevelUnlockInfo(int levelId) const;
  int GetLastDifficulty() const { return activityData ? int{activityData->lastDifficulty} : 1; }
  int GetCurrentScore() const { return activityData ? int{activityData->currentScore} : 0; }
  int GetMaxScore() const { return activityData ? int{activityData->maxScore} : 0; }
  bool HasTaskRewardToReceive() const;

  void StartGame(int levelId, int difficulty);
  int GetCurrentObjectId() const;  // -1: all are found
  int ObjectCount() const { return static_cast<int>(game.objectIds.size()); }

  static std::string_view GetDifficultyName(int difficulty);
  static void ShowRules();

 private:
  void OnActivityData(const msg::SCFindItemActivityData& told);
  void OnClickResult(const msg::SCFindItemClickResult& reply);
  void OnGameEnd(const msg::SCFindItemGameEnd& told);
  void OnTaskResult(const msg::SCFindItemReceiveTaskResult& reply);
  void ShowTaskRedPoint() const;
};
