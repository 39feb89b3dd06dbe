/*
 * Draws one entry of the flower history: who gave, when, and how many of each kind. The row lays
 * out one icon for each row of the flower table, so the kinds stand in the same places in each
 * entry, and the total comes from the message.
 */
#include "features/social_zone/visits/SocialZoneFlowerItem.h"

#include "base/Find.h"
#include "features/social_zone/SocialZoneTools.h"
#include "queries/TableItemBlo.h"
#include "tables/TableSendFlower.h"

static Class<SocialZoneFlowerIcon> socialZoneFlowerIconEntry{"SocialZoneFlowerIcon"};
static Class<SocialZoneFlowerItem> socialZoneFlowerItemEntry{"SocialZoneFlowerItem"};

void SocialZoneFlowerIcon::Show(int itemId, int64_t count) {
  if (const auto* item = TableItemBlo::GetTableItem(itemId)) iconImage = item->icon;
  numText = count;
}

// Kinds missing from the history count as 0, so their icons stay in the row with a zero.
static int CountOf(const msg::FlowerHistory& history, int itemId) {
  for (const auto& flower : history.flowerMap)
    if (flower->flowerId == itemId) return flower->num;
  return 0;
}

void SocialZoneFlowerItem::RefreshData(const msg::Ref<msg::FlowerHistory>& history) {
  headIcon->SetUserInfo(*history->senderInfo, true);
  nameText = history->senderInfo->name;
  timeText = SocialZoneTools::TimeText(history->lastSenderTime);
  flowers.Show(tableSendFlowerDao, [&](SocialZoneFlowerIcon& icon, const TableSendFlower* flower) {
    icon.Show(flower->itemid, CountOf(*history, flower->itemid));
  });
  flowerTotalText = history->glamourNum;
}
