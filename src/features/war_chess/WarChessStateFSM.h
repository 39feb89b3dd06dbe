#pragma once
#include "engine/routines/Routine.h"
#include "features/war_chess/WCCopyData.h"
#include "framework/core/FsmControllerBase.h"
#include "tables/ItemStrings.h"

// The phases of a copy: loading, the two camps' rounds in turn, a hero's new level, and the result.
class WarChessStateFSM : public FsmControllerBase<WarChessCopyState>, public Object {
 public:
  WarChessStateFSM();
  void InitState() override;
  bool IsCanOperate() const { return GetCurrentStateType() == WarChessCopyState::BlueRound; }

  int fightResultWinCamp = 0;
  ItemList fightResultRewards;
  std::vector<msg::Ref<msg::WarChessHeroChapterSummary>> heroSummaryUpgradeDatas;  // only of a skipped chapter
  msg::Ref<msg::SCWarChessHeroUpgrade> upgradeMsg;                                 // yet to be shown
  WarChessCopyState recordState = WarChessCopyState::None;                         // where the copy goes on after it

 private:
  void LoadCopyScene();
  static Routine LoadScene();
  void TakeUpgrade();
  void ShowLevelUp();
  void OnPlayEnd();
  void BeginRedRound();
  void ShowResult();
};
