/*
 * Declares the popup for finding a team: buttons that send requests, and handlers that show the
 * replies.
 */
#pragma once
#include "features/team/search/SwiftTeamListItem.h"
#include "ui/pages/QXPage.h"

// Teams that look for company against the boss.
class HeadInvadeTeamPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  // Serves the refresh button, the opening of the page and the reply to an application.
  void OnClickUpdate();
  void ShowTeams(const msg::SCTeamList& reply);
  void OnSCClickAutoMatch();
  void OnClickCreateTeam();
  void OnClickAutoFindTeam();
  void OnClickChangeBattleArray();

  // The team target sent with the requests for the list, for creating a team and for matching. 65
  // is the value used if the setting is not given.
  Setting<int> teamTargetTableKey{this, "teamTargetTableKey", 65};
  Cell<SwiftTeamListItem> itemDemo{this, "itemDemo"};
  Ui<Node> noTeamImage{this, "noTeamImage"};
  Ui<Text> waitingLeaders{this, "waitingLeaders"}, autoMatchTxt{this, "autoMatchTxt"};
  Ui<Button> autoMatchBtn{this, "autoMatchBtn", &HeadInvadeTeamPage::OnClickAutoFindTeam};
  Ui<Button> createBtn{this, "createBtn", &HeadInvadeTeamPage::OnClickCreateTeam};
  Ui<Button> refreshBtn{this, "refreshBtn", &HeadInvadeTeamPage::OnClickUpdate};
  Ui<Button> formationBtn{this, "formationBtn", &HeadInvadeTeamPage::OnClickChangeBattleArray};
};
