/*
 * Declares the page that lies over a run map and ties its buttons to their handlers. Messages and
 * events reach the private Receive and On_ methods once Listen has registered them. Whatever takes
 * time is a Routine started with Run, and only the countdown is kept so that it can be stopped by
 * itself. The visibility of root doubles as the sign that the run is still on.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/copies/run_map/SceneLoseBattleResult.h"
#include "features/copies/run_map/WinConditionItem.h"
#include "protocol/raid.h"
#include "render/effects/OneShotObject.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

// The full type is needed only in the source file, which is why the constructor is defined there
// and initializes normalBattleResult.
class NormalBattleResult;
struct TableRaidRunMapWinCondition;

// Lies over a run map: the party's health, what there is to do, and the way out.
class MainSceneCopy1 : public QXPage {
 public:
  using Parameter = int;  // the run map
  static Parameter Sample() { return 1; }

  MainSceneCopy1();
  void DoOpen() override;
  void DoReopen() override;
  // Coming back to the page needs the same refresh as reopening it.
  void DoReturn() override { DoReopen(); }
  void DoClose(bool immediately) override;

 private:
  void Listen();
  void SetInfo();
  void SetPlayerInfo();
  void InitStoryWinCondition();
  std::string WordsFor(const TableRaidRunMapWinCondition& row) const;
  void ReceiveWinCondition(const std::vector<msg::Ref<msg::MainRaidContidion>>& conditions);
  void On_ChangeUIWinCondition(TableRaidRunMapWinCondition* row, const std::string& words);
  // Below 1 it shows a fixed text and starts no countdown.
  void UpdateTimeLimit(int seconds);
  Routine StartTime(int seconds);

  void ReceiveBoxOpenMessage(const msg::SCOpenRunMapRaidBox& opened);
  Routine Whiten(float seconds);
  void ReceiveSCRaidHpChage(const msg::SCRaidHpChange& told);
  void Fall();
  void ReceiveSCMainStoryRaidSettle(const msg::SCRunMapRaidSettle& settled);
  Routine Settle();
  void On_Scanned_Effect();

  // A button needs a plain method, so this one only starts the routine that waits for the player's
  // answer.
  void Exist() { Run(LeaveAfterQuestion()); }
  Routine LeaveAfterQuestion();
  // The one way out of the scene, shared by the leave question, the defeat panel and the
  // settlement.
  void OnExistHand();
  void Reward();
  void ClickAutoPathMask();
  void ClickCancleAutoPathMask();

  Ui<Node> root{this, "root"}, monsterNumObj{this, "monsterNumObj"}, timeLimitObj{this, "timeLimitObj"};
  Ui<Text> heroName{this, "heroName"}, lev{this, "lev"}, fightPower{this, "fightPower"};
  Ui<Text> leftCount{this, "leftCount"}, limitTimeText{this, "limitTimeText"};
  Ui<TextureKit> texKit{this, "texKit"};
  Ui<Slider> slider{this, "slider"};
  Cell<WinConditionItem> winCdtRoot{this, "winCdtRoot"};
  Ui<Button> leaveBtn{this, "leaveBtn", &MainSceneCopy1::Exist};
  Ui<Button> rewardBtn{this, "rewardBtn", &MainSceneCopy1::Reward};
  Ui<Button> autoPathBtn{this, "autoPathBtn", &MainSceneCopy1::ClickAutoPathMask};
  // The mask is itself the button: a press on it while the player walks by itself cancels the
  // walk.
  Ui<Button> autoPathCancleMask{this, "autoPathCancleMask", &MainSceneCopy1::ClickCancleAutoPathMask};
  Ui<Node> maskWighte{this, "maskWighte"}, behitEffect{this, "behitEffect"};
  Ui<OneShotObject> oneShotObj{this, "oneShotObj"};
  Ui<NormalBattleResult> normalBattleResult;
  Ui<SceneLoseBattleResult> fialdResult{this, "fialdResult"};

  int episodId = 0;
  std::map<int, Handle<WinConditionItem>> dict;  // by WinCondition
  msg::Ref<msg::SCRunMapRaidSettle> result;      // until it is shown
  // Held so that a newer time limit can replace the running one.
  Running countdown;
};
