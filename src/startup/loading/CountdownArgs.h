#pragma once
#include "base/Callback.h"

// What is counted down beside the protocol's `CountDownType`.
namespace CountDownExtraType {
enum : int { None = -999, Any = -1, UseItem = 10000, Patrol, GoToDo, Transition };
}

enum class CountdownEndType { Finish, Break, ForceEnd };

// An action of the player that takes its time:
//   EventManager::TriggerEvent(CommonEvent::ON_StartCountdown, CountdownArgs{.type = ..., .timeMillis = 3000});
struct CountdownArgs {
  int type = 0;  // a CountDownType or a CountDownExtraType
  int timeMillis = 0;
  bool force = false;                                                      // a change of scene cannot be broken off
  std::optional<std::string> customIconName = {}, customContentText = {};  // else those of the type
  std::optional<std::string> customLevelText = {}, customExpText = {};     // else no such line
  bool showMask = false;
  Callback<void()> onFinishCallback = {}, onBreakCallback = {};
};
