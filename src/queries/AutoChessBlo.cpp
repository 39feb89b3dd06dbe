/*
 * Answers questions about auto-chess that take more than one table lookup, a conversion or a
 * logged miss. Rows come from the cached tables, and where one is missing most results fall back
 * to a default.
 */
#include "queries/AutoChessBlo.h"

#include "base/Cells.h"
#include "base/Log.h"
#include "queries/TableSceneBlo.h"
#include "tables/TableAutoChessAwards.h"
#include "tables/TableAutoChessExtraHeroPack.h"
#include "tables/TableTextBlo.h"

std::map<int, HeroExtPackage> AutoChessBlo::GetAllHeroPackage() {
  std::map<int, HeroExtPackage> packages;
  // Where several rows share a packetId, the last one replaces those before it.
  for (const auto* row : tableAutoChessExtraHeroPackDao) packages.insert_or_assign(row->packetId, HeroExtPackage(*row));
  return packages;
}

std::string_view AutoChessBlo::GetMapNameByChessMapId(int mapId) {
  // The map's row gives a scene id and the scene's row gives the text. An unknown map goes on with
  // scene 0, and the name is empty if no scene is found.
  const int scene = FieldOr(tableAutoChessMapShopDao.GetById(mapId), &TableAutoChessMapShop::sceneClientId, 0);
  return FieldOr(TableSceneBlo::GetTableSceneClient(scene), &TableSceneClient::sceneText, {});
}

std::vector<ChessMapInfo> AutoChessBlo::GetAllMapInfo() {
  std::vector<ChessMapInfo> maps;
  for (auto* row : tableAutoChessMapShopDao) {
    maps.push_back({.mapId = row->mapId,
                    .sceneClientId = row->sceneClientId,
                    .isMonthCardUse = row->type == 2,
                    .unlockItemId = row->itemId,
                    .mapName = GetMapNameByChessMapId(row->mapId),
                    .mapData = row});
  }
  return maps;
}

void AutoChessBlo::GetHeroOffset(int heroId, Vec3& position, Vec3& scale, Vec3& angle) {
  const auto* hero = GetChessHero(heroId);
  // All three outputs are set even for an unknown hero, with a scale of 1 and no turn, so callers
  // need not prepare them.
  position = hero ? Vec3(hero->ShopOffsetX, hero->ShopOffsetY, hero->ShopOffsetZ) : Vec3();
  scale = Vec3::one * static_cast<float>(FieldOr(hero, &TableAutoChessHero::shopModelScale, 1));
  angle = Vec3(0, FieldOr(hero, &TableAutoChessHero::shopModelRote, 0), 0);
}

TableAutoChessHeroChess* AutoChessBlo::GetChessTable(int chessId) {
  auto* chess = tableAutoChessHeroChessDao.GetById(chessId);
  // The miss is logged but null is still returned, so the caller has to check.
  if (!chess) Log::Error("ChessId 不存在:{}", chessId);
  return chess;
}

std::vector<int> AutoChessBlo::ParseGroups(std::string_view groups) { return Numbers(groups, ";"); }

std::string AutoChessBlo::GetPlayerRankTitle(int rank) {
  // A rank without a row is logged and gets a substitute text, so the caller need not handle a
  // miss.
  if (const auto* awards = tableAutoChessAwardsDao.GetById(rank)) return std::string(awards->desc);
  Log::Error("ChessAwards 不存在:{}", rank);
  return T("debufltChessText");
}
