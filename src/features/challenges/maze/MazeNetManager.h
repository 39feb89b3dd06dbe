#pragma once
#include "data/LoginData.h"
#include "protocol/maze.h"

// What the maze says whatever page is open: its camps.
class MazeNetManager : public LoginData {
 public:
  void Listen() override;
  static void RequestCampingAction(msg::MazeCampingActionEnum action);
  static void RequestGetRewards();
  static void RequestQuit();
};
