#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "protocol/Enumerations.h"

enum class TaskAcceptHandOverType : int {
  Invalid = -65536,
  None = -1,
  Direct = 1,  // by itself
  GotoNpcAndTalkToNpc,
  TalkToNpc,  // from wherever the player is
  GotoNpcAndTalkToNpcOfType,
  Manual,  // on a page
};

// How a task is accepted, or handed over.
struct TaskAcceptHandOverInfo {
  TaskAcceptHandOverType type = TaskAcceptHandOverType::Invalid;
  int npcId = -65536;
  msg::NpcType npcType{-65536};  // where any NPC of a type will do
  int plotId = -65536;
  bool plotFirst = false;  // it plays before the server is asked

  // "2,1001,0,3005,1": type, NPC (or its type), two plots of which the first above 0 counts, and whether it comes
  // first.
  static std::optional<TaskAcceptHandOverInfo> TryParse(std::string_view text);
};

enum class TaskGetConditionType : int { Invalid = -65536, None = -1, Level = 1, FightNum, TeamMemberNum };

// What a player needs to take a task.
struct TaskGetConditionInfo {
  TaskGetConditionType type = TaskGetConditionType::Invalid;
  int limit = -65536;

  static std::optional<TaskGetConditionInfo> TryParse(std::string_view text);     // "3,2" or "3,2-5"
  static std::vector<TaskGetConditionInfo> TryParseArray(std::string_view text);  // "1,30;2,5000"; none if any is wrong

  bool Holds() const;
  std::string GetCantAcceptDescription() const;
};
