#pragma once
#include <set>

#include "data/LoginData.h"

class TaskLocal;
class TaskTargetLocal;
struct TableSceneArea;

// Watches, while tasks go on, where the player stands and what time it is: finishes goals that only need the player to
// be somewhere, takes and hands in what needs nobody's word, and fails what came too late.
class TaskChecksManager : public LoginData {
 public:
  static TaskChecksManager& Instance() { return Data<TaskChecksManager>(); }
  void Listen() override;
  void Reset() override;
  void Update();  // each frame

 private:
  void ProcessPlayerCheckAreas();
  void OnPlayerLeaveArea(int areaId);
  void ProcessRegionTasks();
  void FinishPatrol(const TaskTargetLocal& target);

  void ProcessTaskChecks() const;
  static void ProcessSingleTarget(const TaskTargetLocal& target);
  void ProcessSingleTask(const TaskLocal& task) const;
  bool FitsNow(const TaskLocal& task) const;

  int framesSinceTasks = 0, framesSinceAreas = 0;
  int64_t bagChangeTime = 0;  // of the server
  int savedSceneId = -1;
  std::vector<const TableSceneArea*> sceneAreas;  // of that scene
  std::set<int> inAreaIds;

  // The goal that is being finished by standing in its area; -1 while there is none.
  struct ActiveArea {
    int areaId = -1, taskId = -1, targetId = -1;
    bool isFinishing = false;
  } active;
};
