/*
 * Asks the members of a team whether they are ready and tells the opener of the page the outcome.
 * BeginVote starts a round, in which the leader's page also sends the request; the answers come in
 * through SCUpdatePlayerState and are kept in voteStates by player id. After each answer or change
 * of the team, Judge looks whether all have spoken. Consent closes the page, a refusal keeps it
 * open so that the leader can start another round. DoClose passes finalResult on, which is false
 * unless a vote has succeeded.
 */
#include "features/team/vote/TeamVotePage.h"

#include "base/Clock.h"
#include "data/player/PlayerData.h"
#include "features/team/Events.h"
#include "features/team/members/MemberStateIcon.h"
#include "features/team/members/TeamHeroIcon.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "local_servers/state/Team.h"

using enum TeamVoteState;

static Class<TeamVotePlayerInfo> teamVotePlayerInfoEntry{"TeamVotePlayerInfo"};
static PageClass<TeamVotePage> teamVotePageEntry{"TeamVotePage", PopUp};

static constexpr float voteSeconds = 10;

void TeamVotePlayerInfo::RefreshData(const msg::TeamMember& member, TeamVoteState state) {
  // Indexed by the value of the state, so the order must follow TeamVoteState.
  static constexpr const char* icons[] = {"", MemberStateIcon::waiting, MemberStateIcon::ready,
                                          MemberStateIcon::refuse};
  stateImg.SetActive(state != None);
  if (state != None) stateImg = icons[std::to_underlying(state)];
  playerName = member.playerName;
  ShowTeamHero(*heroIcon, member.heroInfo, text::Of(int{member.playerLevel}));
  const auto entries = Data<TeamData>().GetTeamMemberRaidInfoByPlayerId(member.playerId);
  // Without entry data for this member the text is cleared, so that no numbers of another member
  // remain.
  enterTimes = entries ? fmt::format("{}/{}", int{entries->leftTimes}, int{entries->totalTimes}) : "";
}

TeamVotePage::Parameter TeamVotePage::Sample() {
  // The player must lead the sample team, as the parameters ask for the leader's view.
  Data<TeamData>().UpdateTeam(sample::TeamLedBy(Me().playerId));
  return {.type = TeamVotePageType::Leader, .typeId = 1, .targetName = "A ship for the captain", .leastMemberCount = 2};
}

void TeamVotePage::DoOpen() {
  QXPage::DoOpen();
  if (Params().IsNone()) return Close();
  param = Param<Parameter>();
  SetParams({});  // after a fight the vote is over, and is not begun anew
  closeBtnClick = voteFinish = finalResult = false;
  leastMemberCount = fmt::format("({})", T("leastMember", param.leastMemberCount));
  questName = param.targetName;
  for (const auto* button : {&acceptBtn, &refuseBtn}) {
    // Members answer, the leader starts rounds: each side sees its own pair of buttons. Answering
    // is unlocked here because a vote given earlier has locked it.
    button->SetActive(!IsLeaders());
    (*button)->SetInteractable(true);
  }
  for (const auto* button : {&reVoteBtn, &goTeamPageBtn}) button->SetActive(IsLeaders());
  On(&TeamVotePage::SCUpdatePlayerState);
  On(&TeamVotePage::Termination);
  On(CommonEvent::ON_UPDATE_TEAM_INFO, &TeamVotePage::UpdateListInfo);
  BeginVote();
}

// The result may open pages or begin the fight, so it is told last.
void TeamVotePage::DoClose(bool immediately) {
  voteStates.clear();
  QXPage::DoClose(immediately);
  // Taken out before the call, so that the callback cannot run a second time, even if it leads to
  // another closing.
  const auto result = std::exchange(param.result, {});
  result(finalResult);
}

void TeamVotePage::BeginVote() {
  mCounter = Counter(voteSeconds);
  if (IsLeaders()) {
    TeamMsg::CSTeamReadyFight(param.typeId, param.targetName);
    // No second round while one is running; Judge unlocks both buttons after a refusal.
    for (const auto* button : {&reVoteBtn, &goTeamPageBtn}) (*button)->SetInteractable(false);
  }
  InitPlayerInfo();
}

void TeamVotePage::InitPlayerInfo() {
  const auto& team = Data<TeamData>().CurrentTeam();
  if (!team) return Close();
  voteFinish = false;
  voteStates.clear();
  // The first member is the leader, who has no vote and is shown as ready.
  for (const auto& member : team->members | std::views::drop(1)) voteStates[member->playerId] = Waiting;
  SetPlayersInfo();
}

void TeamVotePage::SetPlayersInfo() {
  const auto& team = Data<TeamData>();
  // Needs a current team; the callers check that before.
  players.Show(team.CurrentTeam()->members, [&](TeamVotePlayerInfo& card, const auto& member) {
    const auto vote = voteStates.find(member->playerId);
    card.RefreshData(*member, team.IsTeamLeader(member->playerId) ? Ready
                              : vote == voteStates.end()          ? None
                                                                  : vote->second);
  });
}

// Who joins meanwhile has no vote before the next one. Who leaves may have been the last without an answer.
void TeamVotePage::UpdateListInfo() {
  const auto& team = Data<TeamData>().CurrentTeam();
  // Without other members there would be no votes, and Judge would take the empty list for
  // consent.
  if (!team || team->members.size() < 2) return Close();
  std::map<int64_t, TeamVoteState> changed;
  for (const auto& member : team->members | std::views::drop(1)) {
    const auto known = voteStates.find(member->playerId);
    changed[member->playerId] = known == voteStates.end() ? None : known->second;
  }
  // The new map holds just present members, so the answer of one who has left no longer counts.
  voteStates = std::move(changed);
  SetPlayersInfo();
  // A failed vote stays failed: otherwise the leaving of the one who refused would turn it into
  // consent.
  if (!voteFinish) Judge();
}

void TeamVotePage::SCUpdatePlayerState(const msg::SCTeamResReadyVote& answer) {
  if (!Data<TeamData>().CurrentTeam()) return Close();
  if (const auto voter = voteStates.find(answer.playerId); voter != voteStates.end()) {
    voter->second = answer.isAgree ? Ready : Rejective;
    if (answer.playerId == Me().playerId) {
      // The buttons are locked when the server reports the player's own vote, not at the press.
      for (const auto* button : {&acceptBtn, &refuseBtn}) (*button)->SetInteractable(false);
      if (closeBtnClick && !answer.isAgree) return Close();
    }
    SetPlayersInfo();
  }
  Judge();
}

void TeamVotePage::Judge() {
  const auto states = voteStates | std::views::values;
  // A refusal does not end the round early: with one ready, one refused and one waiting, the
  // verdict comes with the third answer.
  if (std::ranges::any_of(states, [](auto state) { return state == None || state == Waiting; })) return;
  voteFinish = true;
  finalResult = std::ranges::count(states, Rejective) == 0;
  // finalResult is set before closing, because DoClose hands it to the opener.
  if (finalResult) return Close();
  mCounter.reset();
  timerDisplayTxt = "";
  for (const auto* button : {&reVoteBtn, &goTeamPageBtn}) (*button)->SetInteractable(true);
}

// It only shows the time: the vote waits for the answers.
void TeamVotePage::OnFrame() {
  if (!mCounter || mCounter->IsExceed()) return;
  // Fractions are cut off, so 9.98 shows as 9s. The text is written before the time advances, so a
  // round begins with the full ten seconds.
  timerDisplayTxt = fmt::format("{}s", static_cast<int>(mCounter->Remain()));
  mCounter->Increase(TheClock().delta);
}

void TeamVotePage::Answer(bool accepts) { Ask(msg::CSTeamResReadyVote{.isAgree = accepts}); }
void TeamVotePage::OnReVoteBtnClick() { BeginVote(); }
void TeamVotePage::OnGoTeamPageBtnClick() { OpenPage("TeamPage"); }

void TeamVotePage::OnCloseBtnClick() {
  // Leaving an open vote has to be told to the server: the leader calls it off, a member refuses.
  // After a verdict, closing sends nothing.
  if (!voteFinish) {
    if (IsLeaders()) {
      Ask(msg::CSTeamStopReadyVote{});
    } else {
      closeBtnClick = true;
      Answer(false);
    }
  }
  Close();
}

template ClassInfo& ClassInfo::Of<TeamVotePlayerInfo>();
