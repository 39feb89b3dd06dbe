#pragma once
#include "battle/results/screens/ArenaPlayerCell.h"
#include "protocol/Ref.h"

namespace msg {
struct PVPFightRecord;
}

// A past fight against another player; the player's own side stands left.
class FightRecordCell : public Component {
 public:
  void SetData(const msg::PVPFightRecord& data, Callback<void(int64_t fightId)> replay, FightType fightType);

 private:
  void FightReplay();

  Ui<Node> attack{this, "attack"}, define{this, "define"};  // who began it
  Ui<ArenaPlayerCell> leftInfo{this, "leftInfo"}, rightInfo{this, "rightInfo"};
  Ui<Text> timeText{this, "timeText"};
  Ui<Button> replayBtn{this, "replayBtn", &FightRecordCell::FightReplay};
  Callback<void(int64_t)> callback;
  int64_t fightId = 0;
  bool needsSafety = false;
};
