/*
 * Keeps one player's ship, pieces and looks in step with what the server sends, and passes changes
 * on to the screen. A full update enters at UpdatePlayerInfo and spreads to the ship and the
 * areas, while a single operation enters at UpdateGridPos or OnOpreateAddHeroData. Those two
 * change the stored pieces first and then push a message for the board, provided this player's
 * board is shown. Pieces lie in three maps keyed by client position less one, so position 1 is
 * cell 0.
 */
#include "features/auto_chess/ACPlayerData.h"

#include "base/Log.h"
#include "data/player/PlayerData.h"
#include "features/auto_chess/actions/ActionQueueCtr.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/field/OpretionMsg.h"
#include "features/auto_chess/fight/FightPackage.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "framework/events/EventManager.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableConfig.h"

using enum msg::AutoChessAreaType;

bool ACPlayerData::IsSeeSelf() const { return guid == Me().playerId; }

bool ACPlayerData::IsCurrentEntityPlayer() const {
  const auto* shown = EntityManager::Ins().currentPlayer.get();
  return shown && shown->playerGuid == guid;
}

void ACPlayerData::UpdatePlayerInfo(const msg::AutoChessPlayerInfo& told) {
  mapId = told.mapId;
  sceneClientId = AutoChessBlo::GetMapSceneClientIdByChessMapId(mapId);
  // Must be set before UpdateShipInfo runs, which compares it with the player on the screen and
  // sends it along with its event.
  guid = told.guid;
  icon = told.icon;
  nickName = told.nickname;
  grade = told.grade;
  if (told.shipInfo) UpdateShipInfo(*told.shipInfo);
  UpdateHeroInfo(told.areaInfos);
  // Rebuilt from nothing, so a hero that the message leaves out falls back to 0 in
  // GetHeroFashionId.
  heroFashionInfo.clear();
  for (const auto& fashion : told.fashionInfos) heroFashionInfo[fashion->heroId] = fashion->fashionId;
}

void ACPlayerData::UpdateShipInfo(const msg::AutoChessShipInfo& shipInfo) {
  shipId = shipInfo.shipId;
  shipLevel = shipInfo.shipLevel;
  shipExp = shipInfo.shipExp;
  gold = shipInfo.gold;
  hpCacheValue = shipInfo.hp;
  // True for the first ship message alone. Later ones change hpCacheValue and leave hp until
  // ResetPlayerHPValue: after 100 and then 80, hp still reads 100.
  if (std::exchange(isFirstInitShipData, false)) {
    hp = hpCacheValue;
    EventManager::TriggerEvent(CommonEvent::ON_Refresh_Cache_HP);
  }
  rank = shipInfo.rank;
  fightLimit = shipInfo.fightChessNumLimit;
  interest = shipInfo.interest;
  // Compared before the old value is overwritten. A fall from 3 to 0 counts as a change just as a
  // rise from 2 to 3 does.
  const bool isNewSeries = seriesWin != shipInfo.seriesWin;
  seriesWin = shipInfo.seriesWin;
  if (isNewSeries) AnnounceSeries();
  seriesLose = shipInfo.seriesLose;
  lockState = shipInfo.refreshLocked;
  if (IsCurrentEntityPlayer()) EventManager::TriggerEvent(CommonEvent::UPDATE_PLAYER_INFO, guid);
}

// Once this round's fight has been seen.
void ACPlayerData::AnnounceSeries() const {
  constexpr float delay = 0.1f;
  auto* renderer = FieldRootRenderer::Ins();
  // Without a renderer or a finished scene the news is dropped, not kept for later.
  if (!renderer || !AutoChessManager::Ins().IsEnterSceneInit) return;
  // Captures a copy of the player, so the queued call tells of the values of this moment even if
  // the player has changed or gone by then.
  const auto tell = [player = *this] { EventManager::TriggerEvent(CommonEvent::ON_SHIP_MULITY_KILL, player); };
  renderer->ActionCtr().AddQueueAction(ActionQueueType::EndFight, tell, delay, 1);
}

// Merges into the maps without clearing them: a cell named here is overwritten, and one left out
// keeps its piece.
void ACPlayerData::UpdateHeroInfo(const std::vector<msg::Ref<msg::AutoChessAreaInfo>>& areas) {
  for (const auto& area : areas) {
    for (const auto& piece : area->chessInfos) AddHeroData(area->type, *piece);
  }
}

ACPlayerData::Heroes& ACPlayerData::GetHeroMap(msg::AutoChessAreaType type) {
  // Any type but waiting and fight ends up at the shop's map.
  return type == AUTO_CHESS_AREA_WAITING ? herosWait : type == AUTO_CHESS_AREA_FIGHT ? herosFight : herosShop;
}

const ACHeroData& ACPlayerData::AddHeroData(msg::AutoChessAreaType type, const msg::AutoChessChessInfo& told) {
  const int index = UtilityHelper::GetClientPosFromServer(told.pos) - 1;
  if (index < 0) Log::Error("服务器数据错误，添加格子不能是 <0 的位置 ! <0约定是移除格子英雄");
  auto& heroes = GetHeroMap(type);
  const auto found = heroes.find(index);
  // A cell that already holds a piece keeps its gridType; an empty one takes it from the area.
  const auto gridType = found == heroes.end() ? UtilityHelper::GetGridType(type) : found->second.gridType;
  // The reference points into the map and stays good until that cell is erased or extracted.
  return heroes[index] = {.gridType = gridType, .chessId = told.chessId, .gridIndex = index};
}

void ACPlayerData::SelfDeath() {
  for (auto* heroes : {&herosFight, &herosWait, &herosShop}) heroes->clear();
  heroFashionInfo.clear();
}

// Moves a piece, swaps two, or removes one when the target cell comes out below 0. The source and
// target maps may be the same one.
void ACPlayerData::UpdateGridPos(const msg::AutoChessChessPosChangeInfo& change, msg::AutoChessOpType opType) {
  const auto fromArea = UtilityHelper::GetAreaTypeFromPos(change.srcPos);
  const auto toArea = UtilityHelper::GetAreaTypeFromPos(change.tarPos);
  const int from = UtilityHelper::GetClientPosFromServer(change.srcPos) - 1;
  const int to = UtilityHelper::GetClientPosFromServer(change.tarPos) - 1;
  if (from < 0) return Log::Error("服务器数据错误,操作其实点数据不能为 <0");
  auto& source = GetHeroMap(fromArea);
  // Takes the piece out of its cell at once. The handle is empty if the cell held nothing, and
  // then the maps are left as they were.
  auto moving = source.extract(from);
  if (!moving) {
    return Log::Error(
        "操作玩家 {0} 从 {1} 移除棋子 ,寻找本地英雄信息错误，From :{2},to:{3},  本地数据缓存数据和服务器数据不一致!",
        guid, text::NameOf(fromArea), change.srcPos, change.tarPos);
  }
  const ACHeroData before = moving.mapped();
  if (to < 0) {
    if (IsCurrentEntityPlayer()) PushOpretion(HeroDisappearMsg{before, opType});
    return;
  }
  auto& target = GetHeroMap(toArea);
  // Whoever stands on the target must be taken out before the cell is written, or they would be
  // lost. When both cells are the same the piece has already been extracted, so nobody is found
  // and it simply goes back.
  auto occupant = target.extract(to);
  const ACHeroData& after = target[to] = {UtilityHelper::GetGridType(toArea), before.chessId, to};
  // The other half of a swap: if piece 7 goes from cell 2 to cell 5, where 9 stood, cell 5 gets 7
  // and cell 2 gets 9, with the gridType of the cell it moves into.
  if (occupant) source[from] = {before.gridType, occupant.mapped().chessId, from};
  ShowMove(before, after);
}

void ACPlayerData::OnOpreateAddHeroData(const msg::AutoChessChessInfo& told, msg::AutoChessOpType opType) {
  // The message for a new piece names no area, so it is worked out from the position.
  const ACHeroData& added = AddHeroData(UtilityHelper::GetAreaTypeFromPos(told.pos), told);
  if (IsCurrentEntityPlayer()) PushOpretion(HeroAppearMsg{added, opType});
}

void ACPlayerData::ShowMove(const ACHeroData& from, const ACHeroData& to) const {
  if (!IsCurrentEntityPlayer()) return;
  auto* source = FieldMap::Ins().GetGridPos(from.gridType, from.gridIndex);
  auto* target = FieldMap::Ins().GetGridPos(to.gridType, to.gridIndex);
  // One message with both grids covers a plain move and a swap alike. It is pushed after the maps
  // have changed, and not at all if either grid is missing.
  if (source && target) PushOpretion(SwitchGridHeroMsg{source, target});
}

std::vector<ACHeroData> ACPlayerData::GetHeroList(GridType type, int maxNum) const {
  std::vector<ACHeroData> sorted;
  // Types past the shop have no map here. For the rest, the cast below relies on both enums giving
  // the areas the same numbers.
  if (type > GridType::ShopGrid) return sorted;
  for (const auto& [index, hero] : GetHeroMap(msg::AutoChessAreaType(type))) sorted.push_back(hero);
  // Highest score first; a piece without a table row counts as 0. Equal scores stay in cell order,
  // since the map is walked by cell and the sort is stable.
  std::ranges::stable_sort(sorted, std::greater(), [](const ACHeroData& hero) {
    return FieldOr(AutoChessBlo::GetChessTable(hero.chessId), &TableAutoChessHeroChess::sortScore, 0);
  });
  // A plain comparison would turn a maxNum of -1 into a huge unsigned number and return the whole
  // list. This way it gives an empty one.
  if (std::cmp_greater(sorted.size(), maxNum)) sorted.resize(std::max(maxNum, 0));
  return sorted;
}

int ACPlayerData::GetHeroFashionId(int heroId) const {
  const auto found = heroFashionInfo.find(heroId);
  return found == heroFashionInfo.end() ? 0 : found->second;
}

FightPackage ACPlayerData::GetFightPackage() const {
  return {.playerGuid = guid,
          .fightShowTime = static_cast<float>(TableConfig::AutoChessFightDurationTime),
          .oneMatchRes = oneMatchRes,
          .oneFightResult = oneFightResult};
}

std::array<std::string, 5> ACPlayerData::GetProfitDescNext() const {
  const auto times = [](int gold) { return fmt::format("x{}", gold); };
  const int round = AutoChessManager::Ins().cacheData.roundNum;
  const auto* next = AutoChessBlo::GetTableAutoChessRound(round + 1);
  // The row is that of the series if it grows by one more: two wins in a row look up row 3.
  // Without a series no row is sought, and the text shows zero.
  const auto* wins = seriesWin < 1 ? nullptr : AutoChessBlo::GetSeriseStateTable(seriesWin + 1);
  const auto* losses = seriesLose < 1 ? nullptr : AutoChessBlo::GetSeriseStateTable(seriesLose + 1);
  return {times(AutoChessBlo::GetRoundBaseGold(round)), times(interest),
          times(FieldOr(next, &TableAutoChessRound::winGold, 0)),
          seriesWin < 1 ? "x 0" : times(FieldOr(wins, &TableAutoChessSeriesRound::winGold, 0)),
          times(FieldOr(losses, &TableAutoChessSeriesRound::loseGold, 0))};
}
