#pragma once
#include "data/LoginDataOf.h"

struct DominateSeaState {
  int _curLevelId = 0;  // the boss that is fought next; -1: all are beaten
};

// How far the player has come in the sea challenge of the road to strong.
class DominateSeaData : public LoginDataOf<DominateSeaState> {
 public:
  void Listen() override;
};
