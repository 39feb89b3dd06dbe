/*
 * Shows how many fights against the team boss are left and what each type of it yields. The count
 * comes with a server message, the rewards from a local table, so the rewards don't wait for the
 * server.
 */
#include "features/bosses/world/TeamBossPage.h"

#include "features/bosses/world/BossMsg.h"
#include "protocol/boss.h"
#include "tables/ItemStrings.h"
#include "tables/TableWorldTeamBoss.h"

static PageClass<TeamBossPage> teamBossPageEntry{"TeamBossPage", PopUp};

void TeamBossPage::DoOpen() {
  On([this](const msg::SCTeamBossInfo& info) {
    leftTimes = fmt::format("{}/{}", info.leftFightTimes, info.maxFightTimes);
  });
  // Blank until the message comes; with 2 fights left of 3 it then reads 2/3.
  leftTimes = "";
  BossMsg::CSTeamBossInfo();
  UpdateRewards();
}

// All of them are items, whatever the row says.
void TeamBossPage::UpdateRewards() {
  for (int type = 0; type < rewards.Count(); ++type) {
    const auto* row = Find(tableWorldTeamBossDao, &TableWorldTeamBoss::type, type);
    ItemList items;
    for (const auto& item : CommonMethod::ParseItemBase(row ? row->rewards : ""))
      items.push_back(msg::ItemBase{.id = item->id, .type = msg::ItemBaseType::ITEM, .num = item->num});
    rewards[type].SetMain(items);
  }
}
