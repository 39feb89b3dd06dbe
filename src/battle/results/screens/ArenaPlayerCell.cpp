/*
 * Fills the cell of one player with face, name, outcome and points. The overloads end up in the
 * one that takes a name and an icon, which puts the cell back to a bare state; the callers then
 * add what else they know. Level, ids and points therefore have to be set after that call, or it
 * would wipe or hide them.
 */
#include "battle/results/screens/ArenaPlayerCell.h"

#include "battle/results/ReplayResultData.h"
#include "common/Requests.h"
#include "data/common/ChatMarkup.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "engine/templates/Class.h"
#include "protocol/arena.h"
#include "queries/TableHeroBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<ArenaPlayerCell> arenaPlayerCellEntry{"ArenaPlayerCell"};

static std::string LadderPointsOf(const msg::ArenaFightPlayerData& result) {
  return result.isWin ? T("LadderAddIntegral", result.count) : T("LadderLoseIntegral", result.count);
}

static std::string ArenaRanksOf(const msg::ArenaFightPlayerData& result) {
  // A count of zero has its own words, whoever won, since no rank was gained or lost.
  if (result.count == 0) return T("ArenaRankNotChange");
  return result.isWin ? T("ArenaAddIntegral", result.count) : T("ArenaLoseIntegral", result.count);
}

void ArenaPlayerCell::SetResult(std::string_view name, std::string_view icon, bool isWin) {
  // Clearing the id keeps a reused cell from opening the player it showed before. The server id
  // may stay, because a click stops at id 0 before reading it.
  playerId = 0;
  ShowFace(*headIcon, icon);
  playerInfo = ChatMarkup::OfName(name);
  resultIcon = isWin ? "UI_zhandoujilu_shengli" : "UI_zhandoujilu_shibai";
  playerLevl.SetActive(false);
  integral.SetActive(false);
}

void ArenaPlayerCell::ShowLevel(int level) {
  playerLevl.SetActive(true);
  playerLevl = level;
}

void ArenaPlayerCell::SetResult(const ReplayPlayerData& data, bool isWin) {
  // No id is set on this path, so the face of a player from a replay does not react to clicks.
  SetResult(data.nickName, TableHeroBlo::GetHeroIcon(data.styleId, data.fashionId), isWin);
  ShowLevel(data.level);
}

void ArenaPlayerCell::ShowPlayer(const msg::ArenaFightPlayerData& result) {
  const auto& player = result.information;
  // A fighter without player information still gets an outcome, but no name, level or id.
  if (!player) return SetResult("", "", result.isWin);
  SetResult(player->nickName, player->icon, result.isWin);
  ShowLevel(player->level);
  serverId = player->serverId;
  playerId = player->playerId;
}

void ArenaPlayerCell::SetResult(const msg::ArenaFightPlayerData& result, FightType fightType) {
  ShowPlayer(result);
  integral = fightType == FightType::Challenge ? ArenaRanksOf(result) : LadderPointsOf(result);
  // Has to follow ShowPlayer, which hides the points. For these two fight types the text is filled
  // in but stays hidden.
  integral.SetActive(fightType != FightType::LadderCompetition && fightType != FightType::FieldPvP);
  if (fightType == FightType::FieldPvP) mask.SetActive(!result.isWin);
}

void ArenaPlayerCell::SetFightReplay(const msg::ArenaFightPlayerData& result, bool isLadderOrArean) {
  ShowPlayer(result);
  mask.SetActive(!result.isWin);
  integral.SetActive(true);
  integral = isLadderOrArean ? LadderPointsOf(result)
             : result.isWin  ? fmt::format("<color=#006C05FF>{}</color>", T("Arean_Rank+", result.count))
                             : fmt::format("<color=#A90000FF>{}</color>", T("Arean_Rank-", result.count));
}

void ArenaPlayerCell::OnClickHeadIcon() {
  // Both a player who cannot be looked up and the user's own face are left without a page.
  if (playerId == 0 || playerId == Me().playerId) return;
  CommonMethod::SendOtherPlayerInfoMsg(serverId, playerId, {.tabType = FriendTabOpenType::LadderMatchClickHero});
}
