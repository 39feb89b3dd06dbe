#pragma once
#include "protocol/common.h"
#include "protocol/home_land.h"

struct TableHomeNewUserTask;

// A newcomer's task of the home land: what its row wants, beside what the server has counted.
struct HomeNewUserTask {
  using Info = msg::Ref<msg::HomeLandNewUserTaskInfo>;
  enum State { Doing, CanGet, Got };
  struct Target {
    std::string text;
    int64_t have = 0, need = 0;
    bool isReached = false;
    int itemId = 0;  // of a thing to gather
  };

  explicit HomeNewUserTask(Info info);

  Info info;
  const TableHomeNewUserTask* row = nullptr;  // none of a task that the tables lack
  bool WantsItems() const;
  std::vector<Target> Targets() const;

  static HomeNewUserTask::Info Sample();
};
