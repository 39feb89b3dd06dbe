/*
 * Shows one bout of a ladder competition with its two players, its time and the buttons that fit
 * its state. SetPKCellData stores the bout and draws it once. From then on OnFrame works out the
 * state by the server's clock and redraws when it changes, so a bout begins and ends on screen
 * without a new message. The players come from the competition model shared by the bouts, not from
 * the bout itself.
 */
#include "features/pvp/competition/ChampionPKCell.h"

#include "base/Clock.h"
#include "battle/replays/FightReplayManager.h"
#include "data/player/PlayerData.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "framework/time/ServerTimerTool.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<ChampionPKCell> championPKCellEntry{"ChampionPKCell"};
static Class<ChampionPKSide> championPKSideEntry{"ChampionPKSide"};

using msg::CompetitionState::FIGHTING;
using msg::CompetitionState::FINISH;
using msg::CompetitionState::PREPARE;

static OnceLadderCompetitionModel& PairingOfBouts() {
  return LadderCompetitionManager::Instance().onceLadderCompetitionModel;
}

void ChampionPKSide::Show(const LadderCompetitionPlayerData& player, const OnceCompetitionData& bout) {
  ShowFace(*headIcon, player.icon);
  level = T("lv", player.playerLv);
  playerName = player.name;
  server = T("Template_ServerName", player.serverId);
  // A winner of 0 or -1 means a tie. The three icons go by the state that the server has sent, not
  // by the clock, because the winner is known only with the result.
  const bool isOver = bout.state == FINISH, isTie = bout.winPlayerId == 0 || bout.winPlayerId == -1;
  winIcon.SetActive(isOver && !isTie && bout.winPlayerId == player.playerId);
  loseIcon.SetActive(isOver && !isTie && bout.winPlayerId != player.playerId);
  tieIcon.SetActive(isOver && isTie);
}

static std::string SlotOf(const OnceCompetitionData& bout) {
  const Date start = ServerTimerTool::Java2CSTimeLocale(bout.startTime);
  const Date end = ServerTimerTool::Java2CSTimeLocale(bout.endTime);
  return start.Text("HH:mm") + "-" + end.Text("HH:mm");
}

void ChampionPKCell::SetPKCellData(const OnceCompetitionData& data, bool isCurrentFight) {
  // The bout is stored first because StateNow and the sides below read it from the member.
  bout = data;
  const auto& players = PairingOfBouts().ladderCompetitionPlayerDatas;
  // Until both players are known the sides stay hidden, and the bout doesn't count as the player's
  // own.
  const bool areKnown = players.size() == 2;
  isMyFight = areKnown && players.contains(Me().playerId);
  left->node.SetActive(areKnown);
  right->node.SetActive(areKnown);
  if (areKnown) {
    for (const auto& [id, player] : players) (player.isLeft ? left : right)->Show(player, bout);
  }
  const int heroes = OnceLadderCompetitionModel::GetFormationMaxNum(
      OnceLadderCompetitionModel::GetCommonFormationTypeByIndex(bout.index));
  PnumVPnum = T("LadderWar_ChampionPVP", heroes, heroes);
  FightRound = T("OnceLadder_Round", bout.index);
  FightTime = SlotOf(bout);
  currentEffect.SetActive(isCurrentFight && bout.state != FINISH);
  fightState = StateNow();
  isGetReady = PairingOfBouts().IsGetReadyTime();
  ShowState();
}

msg::CompetitionState ChampionPKCell::StateNow() const {
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  // With a start at 1000 and an end at 2000, a bout in preparation is still PREPARE at 1000,
  // FIGHTING at 1001 and FINISH at 2001. A FINISH from the server stands whatever the clock says.
  if (bout.state == FINISH || (bout.state == PREPARE && now <= bout.startTime)) return bout.state;
  return now > bout.endTime ? FINISH : FIGHTING;
}

void ChampionPKCell::OnFrame() {
  const auto state = StateNow();
  const bool getReady = PairingOfBouts().IsGetReadyTime();
  // Without a change nothing is touched, which spares switching the nodes in each frame.
  if (state == fightState && getReady == isGetReady) return;
  fightState = state;
  isGetReady = getReady;
  ShowState();
}

void ChampionPKCell::ShowState() {
  StartPrepare.SetActive(fightState == PREPARE && isGetReady);
  Prepare.SetActive(fightState == PREPARE && !isGetReady);
  Fighting.SetActive(fightState == FIGHTING);
  Finish.SetActive(fightState == FINISH);

  // Exactly one of the four buttons below is shown. Other people's bouts and finished ones can be
  // watched; in their own the player enters, changes positions or waits.
  const bool isMine = isMyFight && fightState != FINISH;
  Watch.SetActive(!isMine);
  Enter.SetActive(isMine && fightState == FIGHTING);
  ChangePosition.SetActive(isMine && fightState == PREPARE && isGetReady);
  WaitFight.SetActive(isMine && fightState == PREPARE && !isGetReady);
}

// A press that counts begins the next pause.
bool ChampionPKCell::isInCD() {
  constexpr double IntevalTime = 2;
  const double now = TheClock().time;
  // The first press passes because no time is stored yet. A press exactly 2 seconds after the last
  // one that counted is still refused, and a refused press doesn't extend the pause.
  if (lastClickTime && now - *lastClickTime <= IntevalTime) return true;
  lastClickTime = now;
  return false;
}

void ChampionPKCell::OnClickToBattle() {
  if (!isInCD()) LadderCompetitionManager::SendLadderCompetitionFightingEnter(bout.groupId, bout.index);
}

void ChampionPKCell::OnClickPlayBack() {
  if (isInCD()) return;
  // The player's own bout is never entered from here: it leads to the recording, or to a tip if
  // there is none. Other bouts are replayed when finished and entered as they are fought.
  if (isMyFight || fightState == FINISH) return PlayRecording();
  if (fightState == PREPARE) return Tip(T("OnceLadderTips_Prepare"));
  LadderCompetitionManager::SendLadderCompetitionFightingEnter(bout.groupId, bout.index);
}

void ChampionPKCell::PlayRecording() const {
  if (bout.replayUrl.empty()) return Tip(T("noneReplayData"));
  FightReplayManager::Instance().LocalReplay(bout.replayUrl);
}

void ChampionPKCell::OnClickSetFormation() {
  // The type depends on the bout's index and goes into the shared model before the page opens, so
  // that it is already in place there.
  PairingOfBouts().ladderCompetitionFormationData.curFormationType =
      OnceLadderCompetitionModel::GetCommonFormationTypeByIndex(bout.index);
  OpenPage("FormationLPOperatePage");
}
