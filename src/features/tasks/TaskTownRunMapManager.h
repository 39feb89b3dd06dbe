#pragma once
#include "base/OrderedMap.h"
#include "data/LoginData.h"

// Has the stories run in the town that goals ask for: a chase, an escort. One that several goals need runs for one
// after the other.
class TaskTownRunMapManager : public LoginData {
 public:
  static TaskTownRunMapManager& Instance() { return Data<TaskTownRunMapManager>(); }
  void Listen() override;
  void Reset() override { ClearAllTownRunMaps(); }

  void RefreshTownRunMaps();  // after the scene or the tasks have changed
  void ClearAllTownRunMaps();

 private:
  struct TownRunMapInfo {
    std::string configName{};
    int currentTargetId = -1;         // the goal that it runs for
    std::vector<int> allTargetIds{};  // that need it, the oldest first
  };
  void CheckTownRunMapByTargetState(int townRunMapId, int targetId, bool isWanted, bool isNew);
  TownRunMapInfo* Register(int townRunMapId);
  static void LoadTownRunMap(const TownRunMapInfo& info);
  static void HandleOnTaskEventDriverEnd(const std::string& targetId);

  OrderedMap<int, TownRunMapInfo> allTownRunMapInfos;
};
