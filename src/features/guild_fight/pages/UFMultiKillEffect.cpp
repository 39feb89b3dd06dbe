#include "features/guild_fight/pages/UFMultiKillEffect.h"

#include "features/chat/links/ChatMarkup.h"
#include "features/guild_fight/units/UnionFightPlayer.h"
#include "protocol/player.h"
#include "queries/TableShipBlo.h"

static Class<UFMultiKillEffect> ufMultiKillEffectEntry{"UFMultiKillEffect"};

void UFMultiKillEffect::SetEffectInfo(const UnionFightPlayer& player, int killCount) {
  if (!player.displayInfo) return;
  const bool isBlue = player.camp == msg::USFCampType::USF_CAMP_BLUE;
  level = int{player.displayInfo->level};
  heroName = fmt::format("<color=#{}>{}</color>", isBlue ? "8ddaff" : "ff5c5c",
                         ChatMarkup::OfName(player.displayInfo->nickName));
  iconCamp = isBlue ? "UI_gonghui_war_bluetouxiang" : "UI_gonghui_war_redtouxiang";
  if (const auto* row = TableShipBlo::GetTableShip(player.shipId)) icon = row->shipIcon;
  multiKill = killCount == 5    ? "UI_gonghui_war_wuliansha"
              : killCount == 10 ? "UI_gonghui_war_shiliansha"
                                : "UI_gonghui_war_sanliansha";
}
