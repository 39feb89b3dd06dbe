/*
 * Declares the event's entry page, which holds no event data of its own: what the server tells
 * goes straight into the widgets. The task page's header brings the reward codes that both pages
 * read states with.
 */
#pragma once
#include "features/auto_chess/pages/entry_event/EnterAutoChessTaskPage.h"

// The event that leads players to auto-chess: when it is, what it gives, and the ways from here.
class EnterAutoChessPage : public QXPage {
 public:
  void DoOpen() override;
  void DoReturn() override;

 private:
  void ShowTime(const msg::SCOpenEnterAutoChessMain& event);
  // Takes the server's raw code, where 3 means taken and 2 ready.
  void ShowSlider(int state);
  void OnClickJump();
  void OnClickQuestion();
  void OnClickSeeRewards() { OpenPage("EnterAutoChessTaskPage"); }
  void OnClickShop();

  using Self = EnterAutoChessPage;
  Ui<CommonIconCreateTools> rewardFather{this, "rewardFather"};
  Ui<Text> time{this, "time"};
  Ui<Node> sliderRewardGotImage{this, "sliderRewardGotImage"};
  Ui<Node> sliderRewardUnGotRedPoint{this, "sliderRewardUnGotRedPoint"};
  Ui<Button> jumpBtn{this, "jumpBtn", &Self::OnClickJump}, questionBtn{this, "questionBtn", &Self::OnClickQuestion};
  Ui<Button> seeRewardsBtn{this, "seeRewardsBtn", &Self::OnClickSeeRewards};
  Ui<Button> shopBtn{this, "shopBtn", &Self::OnClickShop};
};
