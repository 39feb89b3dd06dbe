/*
 * Shows one gift with how many the player owns and how many times it may still be sent, and passes
 * a click on to the page only when sending is possible. SetData has to run before a click, since
 * the click relies on the counts and the callback stored there.
 */
#include "features/friends/gifts/GiftItem.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "data/items/BagData.h"
#include "tables/TableItem.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<GiftItem> giftItemEntry{"GiftItem"};

void GiftItem::SetData(const TableItem& item, int sendTimes, bool closest, Given given) {
  itemId = item.itemId;
  isClosest = closest;
  give = std::move(given);
  haveNum = Bag().GetItemNumInBagByItemId(item.bagType, itemId, msg::ItemBaseType::ITEM);
  itemIcon->InitItem(itemId, msg::ItemBaseType::ITEM, haveNum, true);
  itemName = std::string(item.name);
  itemDes = std::string(item.intro);
  const auto fields = text::Split(item.extendParams, ",");
  // The limit is the second field: "5,3" allows 3. A missing or unreadable field gives 0, which
  // leaves nothing to send.
  const int totalTimes = fields.size() > 1 ? text::Parse<int>(fields[1]).value_or(0) : 0;
  haveTimes = totalTimes - sendTimes;
  num = fmt::format("{}/{}", haveTimes, totalTimes);
}

void GiftItem::OnClickGiveBtn() {
  // The first reason that applies is the one told, so an empty bag hides the other two.
  if (haveNum <= 0) return Tip(T("DontHaveEnoughGift"));
  if (isClosest) return Tip(T("MaxDegreeCount"));
  if (haveTimes <= 0) return Tip(T("MaxGiveCount"));
  give(itemId, haveTimes);
}
