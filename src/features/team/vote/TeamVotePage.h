#pragma once
#include "features/team/vote/TeamVotePageParams.h"
#include "framework/time/Counter.h"
#include "protocol/team.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

enum class TeamVoteState { None, Waiting, Ready, Rejective };

// A member of the team that votes.
class TeamVotePlayerInfo : public Component {
 public:
  void RefreshData(const msg::TeamMember& member, TeamVoteState state);

 private:
  Ui<Text> playerName{this, "playerName"}, enterTimes{this, "enterTimes"};
  Ui<GroupSpriteKit> stateImg{this, "stateImg"};
  Ui<CommonIcon> heroIcon{this, "heroIcon"};
};
extern template ClassInfo& ClassInfo::Of<TeamVotePlayerInfo>();

// Whether everybody is ready for a fight. The leader begins the vote, and may begin it anew where somebody has refused;
// the others answer. It ends with the last answer, or when the leader gives it up.
class TeamVotePage : public QXPage {
 public:
  using Parameter = TeamVotePageParams;
  static constexpr auto Intended = "fight:closeBtn";  // the vote is over by then
  static Parameter Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void OnFrame() override;
  bool IsLeaders() const { return param.type == TeamVotePageType::Leader; }
  void BeginVote();
  void InitPlayerInfo();
  void SetPlayersInfo();
  void UpdateListInfo();
  void SCUpdatePlayerState(const msg::SCTeamResReadyVote& answer);
  void Termination(const msg::SCTeamStopReadyVote&) { Close(); }
  void Judge();
  void Answer(bool accepts);

  void OnAcceptClick() { Answer(true); }
  void OnRefuseClick() { Answer(false); }
  void OnReVoteBtnClick();
  void OnGoTeamPageBtnClick();
  void OnCloseBtnClick();

  Ui<Text> questName{this, "questName"}, leastMemberCount{this, "leastMemberCount"};
  Ui<Text> timerDisplayTxt{this, "timerDisplayTxt"};
  Cell<TeamVotePlayerInfo> players{this, "players"};
  Ui<Button> acceptBtn{this, "acceptBtn", &TeamVotePage::OnAcceptClick};
  Ui<Button> refuseBtn{this, "refuseBtn", &TeamVotePage::OnRefuseClick};
  Ui<Button> reVoteBtn{this, "reVoteBtn", &TeamVotePage::OnReVoteBtnClick};
  Ui<Button> goTeamPageBtn{this, "goTeamPageBtn", &TeamVotePage::OnGoTeamPageBtnClick};
  Ui<Button> closeBtn{this, "closeBtn", &TeamVotePage::OnCloseBtnClick};

  TeamVotePageParams param;
  std::map<int64_t, TeamVoteState> voteStates;  // of all but the leader
  std::optional<Counter> mCounter;
  bool closeBtnClick = false;  // this member has left without an answer
  bool voteFinish = false, finalResult = false;
};
