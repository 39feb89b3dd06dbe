#pragma once
#include "engine/templates/Ui.h"

// The party has lost all its health on a run map: what would make it stronger, and the way out.
class SceneLoseBattleResult : public Component {
 public:
  void ShowBattleResultFial(Callback<void()> resultCallback);  // not while it is up
  void FailedNext(int failedFly);  // a BattleSkipType: the page that opens once the player is back

 private:
  Routine Appear();

  Ui<Node> faidGameObjFirst{this, "faidGameObjFirst"}, faildGameObjSecond{this, "faildGameObjSecond"};
  Ui<Node> btn3{this, "btn3"}, btn4{this, "btn4"};  // advice without and with recruiting
  Callback<void()> resultCallback;
};
extern template ClassInfo& ClassInfo::Of<SceneLoseBattleResult>();
