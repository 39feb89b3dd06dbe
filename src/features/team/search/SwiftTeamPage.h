/*
 * Ties the column of targets, the list of teams and the buttons of the search page together.
 * Button presses mostly send requests, while the On... handlers for events bring the results onto
 * the screen. The chosen target is not a field here: it is kept in TeamData, which other parts of
 * the team feature change too.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "features/team/search/SwiftTeamListItem.h"
#include "features/team/targets/TargetTab.h"
#include "ui/pages/QXPage.h"

// Where a player without a team finds one, founds one, or lets the server look. Opened with an int, it begins with that
// target.
class SwiftTeamPage : public QXPage {
 public:
  static int Sample();
  void OnCreate() override;
  void DoOpen() override;
  // The list may be out of date after another page has covered this one, so it is asked for anew.
  void DoReturn() override { AskForTeams(); }

 private:
  void OnUpdateTargetTeamList();
  void OnUpdateMatchNum(int targetId, int teamNum, int playerNum);
  void UpdateAutoMatchBtnState();
  void OnCreateTeam();
  void OnTargetSelect(const TeamData::Target& target);
  void OnTargetSelectTrans(const Handle<Node>& item);
  Routine GotoTrans(Handle<Node> item);
  void ScrollArowSet(Vec2 position);
  // The scroll view sits on the same node as the target column and is added there if it is
  // missing.
  ScrollView& Column() { return targetTab->node.GetOrAdd<ScrollView>(); }
  static void AskForTeams();

  void OnBtnRefreshClick() { AskForTeams(); }
  void OnBtnCreateTeamClick();
  void OnBtnAutoMatch();
  void OnChooseFormation();

  Ui<TargetTab> targetTab{this, "targetTab"};
  Ui<Node> downArrow{this, "downArrow"};  // more targets lie below
  Ui<Text> waitingLeaders{this, "waitingLeaders"}, autoMatchTxt{this, "autoMatchTxt"};
  Cell<SwiftTeamListItem> centerTeamList{this, "centerTeamList"};
  Ui<Node> noneTeamImg{this, "noneTeamImg"};
  Ui<Button> refreshTeamBtn{this, "refreshTeamBtn", &SwiftTeamPage::OnBtnRefreshClick};
  Ui<Button> createTeamBtn{this, "createTeamBtn", &SwiftTeamPage::OnBtnCreateTeamClick};
  Ui<Button> autoMatchBtn{this, "autoMatchBtn", &SwiftTeamPage::OnBtnAutoMatch};
  Ui<Button> formationBtn{this, "formationBtn", &SwiftTeamPage::OnChooseFormation};
};
