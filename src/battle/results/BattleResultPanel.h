#pragma once
#include "battle/exports/FightExport.h"
#include "battle/results/BattleResultBase.h"

// Covers the battle panel at the end, with the screen of the fight's mode or with its own one for defeats:
//   resultPanel.cover.hidden @/restobundle/UI/FightResult/BattleResultPanel
class BattleResultPanel : public Component {
 public:
  void SetNextAction(BattleResultBase::NextAction action) { nextAction = std::move(action); }
  void ShowBattleResult(FightCampEnum winCamp);
  void ShowDefeat();  // of something larger than one battle
  void Hide();
  void FailedNext(int failedFly);  // a BattleSkipType: where the player wants to grow stronger; -1: the mode's page
  static std::string GetResultPrefabPath();

 private:
  void Begin(FightCampEnum winCamp);
  Routine Dispatch();
  Routine ShowFailure();
  BattleResultBase* LoadResult();

  Maybe<Node> faidGameObjFirst{this, "faidGameObjFirst"}, faildGameObjSecond{this, "faildGameObjSecond"};
  Maybe<Node> advice{this, "advice"};
  Maybe<Node> btn3{this, "btn3"}, btn4{this, "btn4"};  // advice without and with recruiting
  Handle<Node> resultObj;
  BattleResultBase::NextAction nextAction;
  FightType curFightType = FightType::None;
  bool isWin = false;
  bool isMusicLow = false;
};
