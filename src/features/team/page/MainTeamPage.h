/*
 * Declares the page around which the team's other pages are opened. It holds no copy of the team:
 * the update methods read TeamData each time, and the members below are widgets only.
 * UpdateTeamInfo is the entry for a full redraw; the narrower updates serve single events or are
 * steps of it.
 */
#pragma once
#include "features/chat/strips/MiniTeamChatSV.h"
#include "features/team/members/TeamMemberItem.h"
#include "features/team/targets/TeamTargetPanel.h"
#include "features/team/TeamPageParam.h"
#include "ui/pages/QXPage.h"

// The player's team: who is in it, what it is for, and what its leader and its members can do.
class MainTeamPage : public QXPage {
 public:
  using Parameter = TeamPageParam;
  static Parameter Sample();
  static constexpr auto Intended = "empty:LoopScroll";  // a team may have said nothing yet

  void OnCreate() override;
  void DoOpen() override;
  // Coming back only redraws, and closes the page if the team has ended meanwhile; the listeners
  // and the question to the server belong to DoOpen.
  void DoReopen() override { UpdateTeamInfo(); }
  void DoRefresh() override { UpdateTeamInfo(); }

 private:
  void UpdateTeamInfo();
  // Reads the team without a check, so it is to be reached through UpdateTeamInfo.
  void UpdateTeamList();
  void UpdateTargetDesc();
  // Needs a team as well, because it counts the members.
  void UpdateTeamBtn();
  void UpdateAutoMatchBtnState();
  void BroadCastMsg();

  void OnBtnExitTeamClick();
  // Sends the wish to leave and closes without waiting for a reply.
  void Leave();
  void OnBtnDissolveTeamClick();
  void OnBtnAdjustFormationClick();
  void OnBtnLayout();
  void OnBtnCallFllowClick();
  void OnBtnChangeTargetClick();
  void OnBtnAutoMatchClick();
  void OnBtnTempLeaveClick();
  void OnBtnCancelFollowClick();
  void OnBtnApplyListClick();
  void OnBtnOpenInvitePage();
  void OnBtnChat();
  void OnGoTargetBtn();
  void OnBroadCastBtn();
  void OnSuccorBtn();

  Ui<Text> teamTarget{this, "teamTarget"}, autoMatchTxt{this, "autoMatchTxt"}, tmpLeaveTxt{this, "tmpLeaveTxt"};
  // Place i shows member i, so the order of the team's list is the order on screen.
  UiList<TeamMemberItem> teamMembers{this, "teamMembers", 5};
  Ui<MiniTeamChatSV> teamChat{this, "teamChat"};
  // Hidden at each opening and opened only for a leader.
  Ui<TeamTargetPanel> changeTargetObj{this, "changeTargetObj"};

  // For the leader.
  Ui<Button> changeTargetBtn{this, "changeTargetBtn", &MainTeamPage::OnBtnChangeTargetClick};
  Ui<Button> autoMatchBtn{this, "autoMatchBtn", &MainTeamPage::OnBtnAutoMatchClick};
  Ui<Button> applyListBtn{this, "applyListBtn", &MainTeamPage::OnBtnApplyListClick};
  // Shown to a leader while somebody isn't following or nobody else is there; otherwise
  // cancelFollowBtn takes over.
  Ui<Button> callFollowBtn{this, "callFollowBtn", &MainTeamPage::OnBtnCallFllowClick};
  Ui<Button> cancelFollowBtn{this, "cancelFollowBtn", &MainTeamPage::OnBtnCancelFollowClick};
  Ui<Button> layoutBtn{this, "layoutBtn", &MainTeamPage::OnBtnLayout};
  Ui<Button> dissolveBtn{this, "dissolveBtn", &MainTeamPage::OnBtnDissolveTeamClick};
  // For the others.
  Ui<Button> tempLeaveBtn{this, "tempLeaveBtn", &MainTeamPage::OnBtnTempLeaveClick};
  // For everybody.
  Ui<Button> goTargetBtn{this, "goTargetBtn", &MainTeamPage::OnGoTargetBtn};
  // Whoever opens the page can hide it through hideFormationBtn.
  Ui<Button> adjustBtn{this, "adjustBtn", &MainTeamPage::OnBtnAdjustFormationClick};
  Ui<Button> broadCastBtn{this, "broadCastBtn", &MainTeamPage::OnBroadCastBtn};
  // Shown only while the switch "OpenTeamRobot" is on, and of use only for a daily task target.
  Ui<Button> succorRobotBtn{this, "succorRobotBtn", &MainTeamPage::OnSuccorBtn};
  Ui<Button> chatBtn{this, "chatBtn", &MainTeamPage::OnBtnChat};
  Ui<Button> exitBtn{this, "exitBtn", &MainTeamPage::OnBtnExitTeamClick};
};
