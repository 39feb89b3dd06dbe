/*
 * Fills a banner from either of two sources, a ship with its count of kills or an auto-chess
 * player with a run of wins. Both overloads set the level, name, feat and banner picture and share
 * ShowShip for the icon; only the one for ships sets the camp's picture.
 */
#include "features/union_fight/pages/UFMultiKillEffect.h"

#include "data/common/ChatMarkup.h"
#include "features/auto_chess/AutoChessCacheData.h"
#include "features/union_fight/units/UnionFightPlayer.h"
#include "protocol/player.h"
#include "queries/AutoChessBlo.h"
#include "queries/TableShipBlo.h"

static Class<UFMultiKillEffect> ufMultiKillEffectEntry{"UFMultiKillEffect"};

void UFMultiKillEffect::ShowShip(int shipId) {
  // An id without a row leaves the icon unchanged.
  if (const auto* row = TableShipBlo::GetTableShip(shipId)) icon = row->shipIcon;
}

void UFMultiKillEffect::SetEffectInfo(const UnionFightPlayer& player, int killCount) {
  // Whatever isn't blue gets the red colour and picture.
  const bool isBlue = player.camp == msg::USFCampType::USF_CAMP_BLUE;
  level = int{player.displayInfo->level};
  heroName = fmt::format("<color=#{}>{}</color>", isBlue ? "8ddaff" : "ff5c5c", player.displayInfo->nickName);
  iconCamp = isBlue ? "UI_gonghui_war_bluetouxiang" : "UI_gonghui_war_redtouxiang";
  feat = fmt::format("x{}", killCount);
  ShowShip(player.shipId);
  // Counts must match exactly: 5 and 10 have their own pictures, and others, such as 3 or 6, take
  // the last.
  multiKill = killCount == 5    ? "UI_gonghui_war_wuliansha"
              : killCount == 10 ? "UI_gonghui_war_shiliansha"
                                : "UI_gonghui_war_sanliansha";
}

void UFMultiKillEffect::SetEffectInfo(const ACPlayerData& player, int shipLevel, int seriesWin) {
  level = fmt::format("lv{}", shipLevel);
  heroName = ChatMarkup::OfName(player.nickName);
  // The row's id is the length of the run; without a row the text is empty.
  feat = std::string(FieldOr(tableAutoChessSeriesRoundDao.GetById(seriesWin), &TableAutoChessSeriesRound::winDes, ""));
  ShowShip(player.shipId);
  // Here 3, 5 and 10 have their own pictures, and a run of 4 falls through to the last.
  multiKill = seriesWin == 3    ? "zizouqi_texiao1"
              : seriesWin == 5  ? "zizouqi_texiao2"
              : seriesWin == 10 ? "zizouqi_texiao3"
                                : "UI_gonghui_war_sanliansha";
}
