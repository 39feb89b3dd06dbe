#pragma once
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

struct BagCell;

// What the player does for tasks.
class TaskLogic : public Singleton_Plano<TaskLogic> {
 public:
  void UseTaskItem(const std::shared_ptr<BagCell>& /*cell*/) { NOT_BUILT("items that tasks ask for"); }
};
