/*
 * Lays out the result page of a dispatch. The setup methods fill the experience bar and the two
 * lists when DoOpen runs, while the two texts and the again button depend on the task type.
 */
#pragma once
#include "features/tasks/DispatchPageParams.h"
#include "features/tasks/pages/dispatch/LevelUpProgressUiWidget.h"
#include "ui/lists/UGUIScrollView.h"
#include "ui/pages/QXPage.h"

// The crew is back: what it brought, and what everybody learned.
class DisPatchSuccessPage : public QXPage {
 public:
  using Parameter = DisPatchSuccessPageParam;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void SetupPlayerExpUI(int64_t playerAddExp);
  void SetupHeroExpList(int64_t heroAddExp);
  void SetupRewardList(const ItemList& rewardList);
  // Handles the activity update event, which DoOpen subscribes to for a loop task alone.
  void UpdateSweepLeftTimeUI();
  void OnAgainButtonClick();

  Ui<PlayerLevelUpProgressUiWidget> playerExpWidget{this, "playerExpWidget"};
  Ui<UGUIScrollView> heroExpScrollView{this, "heroExpScrollView"}, rewardScrollView{this, "rewardScrollView"};
  Ui<Text> sweepLeftCountText{this, "sweepLeftCountText"}, sweepCountText{this, "sweepCountText"};
  Ui<Button> okButton{this, "okButton", &DisPatchSuccessPage::Close};
  Ui<Button> againButton{this, "againButton", &DisPatchSuccessPage::OnAgainButtonClick};
};
