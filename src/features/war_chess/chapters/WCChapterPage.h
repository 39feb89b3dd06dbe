#pragma once
#include "features/war_chess/chapters/WCChapterMapPanel.h"
#include "ui/pages/KeptChoice.h"
#include "ui/pages/QXPage.h"
#include "ui/texts/TimeLeftLabel.h"

// The way into war chess: the chapters on their map, and a ship that sails to the one that the player taps.
class WCChapterPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine Enter();
  Routine AskAnew();
  void RefreshCurCountDownTime();

  void OnChapterDataRefresh();
  void RefreshHardButton();
  void RefreshUIByHardCase();
  void ShowHard(bool wanted);

  void OnClickTargetGrid(int chapterId);
  void OnUnitMoveEnd(int chapterId);
  bool CheckCanReachTarget(int chapterId) const;
  void OnEnterBtn();

  void OnClickHardBtn();
  void OnDictBtn() { OpenPage("WarChessHeroDictPage"); }
  void OnShopBtn();
  void OnExplainBtn();

  Ui<WCChapterMapPanel> mapPanel{this, "mapPanel"};
  Ui<TimeLeftLabel> timeText{this, "timeText"};
  Ui<Text> fightCountText{this, "fightCountText"}, hardText{this, "hardText"};
  Ui<Button> hardButton{this, "hardButton", &WCChapterPage::OnClickHardBtn};
  Ui<Button> dictBtn{this, "dictBtn", &WCChapterPage::OnDictBtn};
  Ui<Button> shopBtn{this, "shopBtn", &WCChapterPage::OnShopBtn};
  Ui<Button> explainBtn{this, "explainBtn", &WCChapterPage::OnExplainBtn};
  Ui<Node> hardLock{this, "hardLock"}, hardGround{this, "hardGround"}, Shandian1{this, "Shandian1"},
      Shandian2{this, "Shandian2"};

  int _clickAndTargetChapterId = 0;
  KeptChoice<bool> isHard{this, &WCChapterPage::ShowHard};
  bool hardButtonLimiting = true;  // hard chapters are still locked
  bool _autoRefresh = false;       // only the training chapters have changed
};
