/*
 * Shows how a fight between players ended. ShowResult notes the outcome and the fight type, and
 * SetData uses the type to choose a filler. Except for replays, a filler asks for its own message
 * and leaves if there is none; then it shows the outcome, the players or the rewards, as far as
 * the message has them. Rewards come last, after a wait, and their panel leads on to the next
 * step.
 */
#include "battle/results/screens/ArenaResult.h"

#include "battle/results/PopIn.h"
#include "battle/results/ReplayResultData.h"
#include "common/Sounds.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "engine/templates/Class.h"
#include "features/pvp/LadderManager.h"
#include "protocol/arena.h"
#include "protocol/integral_arena.h"
#include "protocol/ladder_war.h"
#include "protocol/scene.h"
#include "protocol/sea_treasure.h"
#include "protocol/union_buildings.h"

static Class<ArenaResult> arenaResultEntry{"ArenaResult"};

void ArenaResult::ShowResult(bool isWin) {
  win = isWin;
  node.SetActive(true);
  // The node is already active here, so without a resolve the screen is up but stays unfilled, and
  // no timer closes it.
  if (!Resolve()) return;
  // SetData and the fillers read this, so it has to be set before them.
  curFightType = Resolve()->GetFightType();
  SetData();
  // The timers start whether or not SetData found its message, so these two types close by
  // themselves after 3 or 6 seconds.
  if (curFightType == FightType::AutoChess) Run(AutoHide(3));
  if (curFightType == FightType::FieldPvP) Run(AutoHide(6));
}

// Without its message only the way on shows.
void ArenaResult::SetData() {
  switch (curFightType) {
    using enum FightType;
    case Challenge:
    case LadderArena: return SetLadderData();
    case FieldPvP:
    case RescueFight:
    case DiscussFight: return SetFieldPVPData();
    case GreatGod: return SetUnioStrongerChallenge();
    case LadderCompetition: return SetLadderCompetitionData();
    case TreasureSeaFight: return SetTreasureSeaFightData();
    // Other types show the players only if the result data is that of a replay.
    default: {
      const Any& result = Resolve()->GetFightResultData();
      if (result.Is<ReplayResultData>()) SetReplayData(result.Get<ReplayResultData>());
    }
  }
}

void ArenaResult::SetLadderData() {
  const auto result = ResultAs<msg::SCArenaFightResult>();
  if (!result) return;
  const bool isLadder = curFightType == FightType::LadderArena;
  SetResultEffect();
  SetPlayers(result->mine, result->other, curFightType);
  // A challenge shows its rewards in any case, a ladder fight only in the new version of the
  // ladder.
  if (!isLadder || LadderManager::Instance().IsNewVersionLadder()) SetNormalRewardPanel(result->arenaReward);
  if (isLadder) LadderManager::Instance().ResetState();
}

void ArenaResult::SetFieldPVPData() {
  const auto result = ResultAs<msg::SCScenePvPBattleResult>();
  if (!result) return;
  SetResultEffect();
  // Rescue and discuss fights come here too and are scored as FieldPvP, so their cells hide the
  // points and mask the loser.
  SetPlayers(result->mine, result->other, FightType::FieldPvP);
  SetNormalRewardPanel(result->dropItems);
}

void ArenaResult::SetUnioStrongerChallenge() {
  const auto result = ResultAs<msg::SCTRStrongerChallengeResult>();
  if (!result) return;
  SetResultEffect();
  // The message brings no name for the user's own side, so that comes from the player data. The
  // two outcomes mirror each other.
  selfInfo->SetResult(Me().playerName, result->selfIcon, win);
  opponentInfo->SetResult(result->otherPlayerName, result->otherPlayerIcon, !win);
  PopIn(*resultInfo);
}

void ArenaResult::SetLadderCompetitionData() {
  const auto result = ResultAs<msg::SCLadderCompetitionFightResult>();
  if (!result) return;
  const auto isMe = [](const Player& player) {
    return player && player->information && player->information->playerId == Me().playerId;
  };
  // The user goes into the own cell even when listed as playerTwo. An onlooker is neither of the
  // two: playerOne then takes the own cell, and no victory or defeat is played.
  const bool isSecond = isMe(result->playerTwo) && !isMe(result->playerOne);
  if (isSecond || isMe(result->playerOne)) SetResultEffect();
  if (isSecond) {
    SetPlayers(result->playerTwo, result->playerOne, curFightType);
  } else {
    SetPlayers(result->playerOne, result->playerTwo, curFightType);
  }
}

void ArenaResult::SetReplayData(const ReplayResultData& resultData) {
  // Each side keeps its own outcome and only the cell changes. If the user was on neither side,
  // the left player takes the own cell.
  const bool isRight = resultData.rightData.pid == Me().playerId;
  (isRight ? opponentInfo : selfInfo)->SetResult(resultData.leftData, resultData.isLeftWin);
  (isRight ? selfInfo : opponentInfo)->SetResult(resultData.rightData, !resultData.isLeftWin);
  PopIn(*resultInfo);
}

void ArenaResult::SetTreasureSeaFightData() {
  const auto result = ResultAs<msg::SCHideTreasureFightSettle>();
  if (!result) return;
  SetResultEffect();
  SetNormalRewardPanel(result->getResources);
}

void ArenaResult::SetPlayers(const Player& self, const Player& opponent, FightType scoredAs) {
  // One missing player leaves both cells unfilled and the block closed, rather than showing half a
  // fight.
  if (!self || !opponent) return;
  selfInfo->SetResult(*self, scoredAs);
  opponentInfo->SetResult(*opponent, scoredAs);
  PopIn(*resultInfo);
}

void ArenaResult::SetResultEffect() {
  // Goes by win, so ShowResult has to store it before any filler runs.
  StampIn(win ? *effectWin : *effectLose);
  CommonMethod::PlayUIAudio(win ? "Arena_win" : "defeated");
}

void ArenaResult::SetNormalRewardPanel(const ItemList& rewards) {
  // With no rewards the mask button takes the tap that leads on. Otherwise it is switched off and
  // the reward panel gets NextClick as its callback.
  maskBtn.SetActive(rewards.empty());
  if (!rewards.empty()) Run(StartArenaReward(rewards));
}

// The list is taken by value because the routine goes on after its caller has returned.
Routine ArenaResult::StartArenaReward(ItemList rewards) {
  co_await Seconds(1.6f);
  rewardPanel->SetData(rewards, true, {this, &ArenaResult::NextClick});
}

Routine ArenaResult::AutoHide(float delayTime) {
  co_await Seconds(delayTime);
  NextClick();
}
