#pragma once
#include <string>

#include "base/Handle.h"

class Node;

// Of "BountyHuntCountPage", which ranks the damage done to a boss.
struct BountyHuntCoutParam {
  bool uiOpen = false;
  int bossId = 0;
  std::string bossName{};
  int level = 0, sceneId = 0, positionId = 0;
  bool is2Pos = false;
  Handle<Node> openHideItem{};
  bool isOver = false;
  int isKilled = 0;
  bool fromHistory = false;
};
