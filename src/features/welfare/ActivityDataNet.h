#pragma once

// What the welfare activities ask of the server: whoever shows an activity hears the reply by `On(...)`, and others may
// listen to the events 2501xx that it is raised as.
class ActivityDataNet {
 public:
  // Which activities of a SortType are on. The player waits: the reply doesn't say which type it is about.
  static void sendAllActivityMsg(int sortType);
  static void sendActivityByType(int type);   // how one of them stands, an ActivityType
  static void sendSignIn(int type, int day);  // type 1: today, 2: a missed day
  static void sendCSGetPlayerLevelReward(int level);
  static void sendCSGetCarnivalTaskReward(int taskId);
  static void sendCSGetCarnivalExpReward(int id);

  // These two activities may have pages of their own, and are no tabs of the hub then.
  static bool IsUseNewLoginUI();
  static bool IsUseNewRechargeUI();
  static bool HasPageOfItsOwn(int type);
};
