/*
 * Fills one row of the player list from a player's data and reacts to a tap on it. ResetPlayerInfo
 * must come first: it keeps the guid by which ShowHeroList and the tap handler find the player.
 */
#include "features/auto_chess/panels/players/PlayerListItem.h"

#include "data/common/ChatMarkup.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/panels/players/WatchPlayer.h"
#include "features/auto_chess/UtilityHelper.h"
#include "queries/AutoChessBlo.h"
#include "ui/pages/PageManager.h"

static Class<PlayerListItem> playerListItemEntry{"PlayerListItem"};

void PlayerListItem::ResetPlayerInfo(const ACPlayerData& player) {
  constexpr float fullHp = 100;
  playerGuid = player.guid;
  icon = UtilityHelper::GetShipIcon(player);
  playerName = ChatMarkup::OfName(player.nickName);
  duan = std::string(FieldOr(AutoChessBlo::GetGradeById(player.grade), &TableAutoChessGrade::gradeName, ""));
  // The bar wants a fraction of 100 health, so 45 health gives 0.45.
  slider = static_cast<float>(player.hp) / fullHp;
  goldNum = fmt::format("x{}", player.gold);
  level = fmt::format("lv{}", player.shipLevel);
  selfRoot.SetActive(player.IsSeeSelf());
  groupKit = player.IsSeeSelf() ? theme::Paint::ChosenTab : theme::Paint::Badge;
  deathState.SetActive(player.IsDeath());
}

void PlayerListItem::ShowHeroList(GridType area) {
  constexpr int mostFighters = 5, mostOnBench = 100;
  // The player is looked up afresh here, and the old pieces stay on show if there is none. The
  // fight area shows at most 5 pieces, the other areas at most 100.
  const auto player = AutoChessManager::Ins().cacheData.GetPlayerData(playerGuid);
  if (!player) return;
  hero.Show(player->GetHeroList(area, area == GridType::FightGrid ? mostFighters : mostOnBench),
            [](HeroListItem& item, const ACHeroData& piece) { item.InitHero(piece.chessId); });
}

void PlayerListItem::SwitchToHero() {
  // The list stays open when the player cannot be watched, so that another can be chosen.
  if (WatchPlayer(playerGuid)) PageManager::Instance().ClosePage("AutoChessPlayerListPage", true);
}
