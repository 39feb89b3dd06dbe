#pragma once
#include "engine/templates/Ui.h"
#include "engine/text/Text.h"
#include "protocol/union_sea_fight.h"
#include "ui/pictures/GroupSpriteKit.h"

// One of the union's fights of this round: where, when and against whom.
class UFDisposeTab : public Component {
 public:
  void SetDisposeTab(const msg::USFBattleRound& BattleRound, int index);  // among the scheduled ones, from 1 on

 private:
  Ui<GroupSpriteKit> BattleIcon{this, "BattleIcon"};
  Ui<Text> BattleSession{this, "BattleSession"}, BattleTime{this, "BattleTime"}, BattleState{this, "BattleState"};
  Ui<Text> BattleEnemy{this, "BattleEnemy"}, BattleEnemyServer{this, "BattleEnemyServer"};
  Ui<Node> BattleWin{this, "BattleWin"}, BattleFail{this, "BattleFail"};
};
