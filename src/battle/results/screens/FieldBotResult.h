#pragma once
#include "battle/results/RewardItemInfo.h"

namespace msg {
struct SCSceneBattleResult;
}

// What a fight that was settled unseen has brought, as a strip on the town page:
//   _.mid @/restobundle/UI/FightResult/FieldBotResult
class FieldBotResult : public Component {
 public:
  void SetData(const msg::SCSceneBattleResult& data);

 private:
  Cell<RewardItemInfo> award{this, "award"};
  Ui<Node> notAward{this, "notAward"};
};
