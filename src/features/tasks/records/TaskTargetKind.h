#pragma once
#include "features/tasks/records/TaskTargetLocal.h"
#include "features/tasks/records/TaskValueHelper.h"

// What goals of one type have in common: where the server's texts go, and what the goal is bound to.
struct TaskTargetKind {
  using Read = void (*)(TaskTargetParams& params, const TaskValueHelper::Text& text);
  enum Traits : int {
    PublishesNpc = 1 << 0,  // it is found by its NPC
    PublishesNpcGoal = 1 << 1,
    IsAtNpc = 1 << 2,
    PublishesItem = 1 << 3,
    PublishesItemGoal = 1 << 4,
    PublishesArea = 1 << 5,
    IsInArea = 1 << 6,
    PublishesMonster = 1 << 7,
    PublishesRunMap = 1 << 8,
    CustomDialog = 1 << 9,
    AutoFinish = 1 << 10,

    Npc = PublishesNpc | PublishesNpcGoal | IsAtNpc,
    Item = PublishesItem | PublishesItemGoal,
    Area = PublishesArea | IsInArea,
  };

  TargetType type;
  Read param1 = nullptr, param2 = nullptr;
  std::array<Read, 5> paramList{};
  int traits = 0;

  bool Has(int trait) const { return (traits & trait) == trait; }
  bool Counts() const;

  static const TaskTargetKind* Of(int targetType);  // none for a type that the client does not know
};
