/*
 * Declares the page on which a team prepares: three places for players, one for an offered robot,
 * and the buttons to the pages around the fight. The places are filled only from the boss
 * manager's data, never from a click directly.
 */
#pragma once
#include "features/bosses/invade/HeadInvadePlayerInfoCell.h"
#include "ui/pages/QXPage.h"

// Where a team gets ready for the boss.
class HeadInvadePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void RefreshAllPlayerInfos();
  void OnSinglePlayerInfoUpdate(const TeamBossPlayerRef& player);
  void RefreshSupportFormation();
  void OnClickStartFightBtn();
  void OnClickTeamBtn();
  void OnClickBossInfoBtn();
  void OnClickRankReward();
  void OnClickRankBtn();
  void OnClickQuestion();

  // Filled in the order of the manager's players; places left over are empty.
  UiList<HeadInvadePlayerInfoCell> playerCells{this, "playerCells", 3};
  // Hidden unless a robot can be added.
  Ui<HeadInvadePlayerInfoCell> botCell{this, "botCell"};
  Ui<TextureKit> bossTex{this, "bossTex"};
  Ui<Text> canGetAwardTimesTxt{this, "canGetAwardTimesTxt"};
  Ui<Button> startBtn{this, "startBtn", &HeadInvadePage::OnClickStartFightBtn};
  Ui<Button> teamBtn{this, "teamBtn", &HeadInvadePage::OnClickTeamBtn};
  Ui<Button> bossInfoBtn{this, "bossInfoBtn", &HeadInvadePage::OnClickBossInfoBtn};
  Ui<Button> rankRewardBtn{this, "rankRewardBtn", &HeadInvadePage::OnClickRankReward};
  Ui<Button> rankBtn{this, "rankBtn", &HeadInvadePage::OnClickRankBtn};
  Ui<Button> questionBtn{this, "questionBtn", &HeadInvadePage::OnClickQuestion};
};
