#pragma once
#include "base/Date.h"
#include "engine/text/Text.h"

// Above the board: the round, what goes on in it, for how long, and who fights whom.
class RoundStatePanel : public Component {
 public:
  void RefreshState();

 private:
  void OnEnable() override;
  void BeginFightCountDown();
  void EndFightCountDown() { countDown.Stop(); }
  void OnCurFightEnd();
  Routine CountFight();
  Routine CountAdjust(Date end);
  void ShowSeconds(int left);
  void ShowRivals(bool isShown);

  Ui<Text> round{this, "round"}, time{this, "time"}, stateText{this, "stateText"};
  Ui<Text> leftPlayerName{this, "leftPlayerName"}, RightPlayerName{this, "RightPlayerName"};
  Ui<Node> waitFightEnd{this, "waitFightEnd"};  // others still fight
  Ui<Node> fightNameRoot{this, "fightNameRoot"}, fightTimeRoot{this, "fightTimeRoot"}, VSRoot{this, "VSRoot"};
  Running countDown;
};
