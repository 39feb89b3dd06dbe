#pragma once

// The game's own conditions: "lv", "fp", "task", "target", "switch" and "canLeavePrison", and the server's word.
class QxCommonConditionLogic {
 public:
  static void CustomInitializeLogic();  // after each login
  static void UnInit();
};
