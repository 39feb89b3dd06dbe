/*
 * Sells to VIPs in an opening sale, hands out the rewards of VIP levels, sells gifts that the
 * player composes, and tells when the limited time shop is open. The server keeps little: the ids
 * bought, the levels claimed and two purchase counters. The lists of goods are built anew from
 * these for each request, so locks, limits and marks follow the current state. Purchases look up
 * the good in such a fresh list and then change the kept state.
 */
#include "base/Cells.h"
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Activities.h"
#include "local_servers/state/RedDots.h"
#include "protocol/carnival.h"
#include "protocol/gift.h"
#include "protocol/recharge.h"
#include "protocol/system.h"
#include "tables/ItemStrings.h"
#include "tables/TableGiftChoosenPermanentConfig.h"
#include "tables/TableGiftChoosenPermanentReward.h"
#include "tables/TableVip.h"

namespace sample::vip_shops {
using enum msg::ItemBaseType;
// Sets both how many days of goods are listed and how long the record of purchases is kept, so the
// two stay in step.
constexpr int saleDays = 7;

// Each day more of it is open.
static std::vector<msg::Ref<msg::VipOpenServerShopGroup>> OpeningSale(int today, const std::set<int>& bought) {
  constexpr int things[] = {214011, 215005, 310001, 230101, 214008, 310002, 215001, 720001};
  std::vector<msg::Ref<msg::VipOpenServerShopGroup>> days;
  for (int day = 1; day <= saleDays; ++day) {
    msg::VipOpenServerShopGroup group{.day = day, .lock = day > today};
    for (int i = 0; i < 4; ++i) {
      // The id holds the day and the position: the fourth good of day 3 is 33. Ids stay distinct
      // as long as a day has at most ten goods.
      const int id = 10 * day + i;
      // On day 2 with i = 2, the index is 8 % 8 = 0, so the good is four of 214011 for VIP level
      // 2, at 20 * 3 * 2 = 120 diamonds. The first two goods of a day cost COIN1 instead.
      group.dayItem.push_back(
          msg::VipOpenServerShopDayItem{.rewardID = id,
                                        .reward = {Item(things[(3 * day + i) % std::size(things)], day + i)},
                                        .limitVipLv = i,
                                        .moneyType = i < 2 ? COIN1 : DIAMOND,
                                        .needMoney = 20. * (i + 1) * day,
                                        .isBuy = bought.contains(id)});
    }
    days.emplace_back(group);
  }
  return days;
}

static void SellToVips(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& bought =
      server.Keep("bought in the opening sale", Past(server, std::set{10}), ForDays(saleDays, Past(server, 4)));
  // The day is counted from the kept record itself, so the sale and its purchases begin and end
  // together.
  const auto goods = [&] { return OpeningSale(server.DayOf(bought), bought); };
  server.Show([=](const msg::CSGetVipOpenServerShop&) { return msg::SCGetVipOpenServerShop{goods()}; });
  server.Answer([&, goods](const msg::CSBuyVipOpenServerItem& asked) {
    for (const auto& day : goods()) {
      const auto good = Find(day->dayItem, &msg::VipOpenServerShopDayItem::rewardID, asked.rewardID);
      // An id belongs to one day, so the search goes on to the next day until it is found. Falling
      // out of the loop means that no such good exists.
      if (!good) continue;
      if (good->limitVipLv > me.info.vipLevel) throw Refusal{"Your VIP level is too low."};
      // The order matters: a locked good never reaches insert and so is not noted as bought. For
      // an id that is in the set already, insert reports false and the purchase is refused.
      if (day->lock || !bought.insert(asked.rewardID).second) throw Refusal{"That is not for sale."};
      me.Take(Money(good->moneyType, static_cast<int>(good->needMoney)));
      // The list was made before the id went into the set, so the reply has to be marked by hand.
      good->isBuy = true;
      return msg::SCBuyVipOpenServerItem{*good, me.Give({good->reward.begin(), good->reward.end()})};
    }
    throw Refusal{"That is not for sale."};
  });
}

static void RewardVips(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& claimed = server.Keep("vip rewards", Past(server, std::set{1}));
  // A level waits if it has a reward, the player's experience reaches it and it was not claimed.
  // The red dot and the claim share this test, so the dot does not promise what a claim would
  // refuse.
  const auto waits = [&](const TableVip* vip) {
    return !vip->levelReward.empty() && vip->needExp <= me.info.vipExp && !claimed.contains(vip->level);
  };
  server.Shared<RedDots>().of[msg::RedPointType::RECHARGE_WELFARE] = [waits] {
    return static_cast<int>(std::ranges::count_if(tableVipDao, waits));
  };
  server.Answer([&](const msg::CSVipLevelReward&) {
    msg::SCVipLevelReward reply;
    for (const auto* vip : tableVipDao) {
      // Level 0 is left out of the reply.
      if (vip->level > 0)
        reply.rewards.push_back(msg::VipLevelReward{vip->level, claimed.contains(vip->level) ? 1 : 0});
    }
    return reply;
  });
  server.Answer([&, waits](const msg::CSGetVipLevelReward& asked) {
    const auto* vip = tableVipDao.GetById(asked.vipLevel);
    // An unknown level gives null, which must be ruled out before waits reads the row.
    if (!vip || !waits(vip)) throw Refusal{"There is nothing to claim."};
    claimed.insert(asked.vipLevel);
    return msg::SCGetVipLevelReward{msg::VipLevelReward{asked.vipLevel, 1},
                                    me.Give(CommonMethod::ParseItemBase(vip->levelReward))};
  });
}

// What the player has put into the places of a gift.
static ItemList Composed(const msg::CSBuyChoosenGift& asked) {
  // Follows each choice through the tables: the gift's places, the reward row named by the second
  // number of the place, then the item within that row. A missing row becomes an empty list, so
  // one check at the end catches a wrong gift, place or item.
  const auto* gift = tableGiftChoosenPermanentConfigDao.GetById(static_cast<int>(asked.giftId));
  const auto places = Cells<int, int>(gift ? gift->reward : std::string_view());
  ItemList things;
  for (const auto& chosen : asked.chooseItems) {
    const auto* place = At(places, chosen->chooesIndex);
    const auto* row = place ? tableGiftChoosenPermanentRewardDao.GetById(std::get<1>(*place)) : nullptr;
    const auto choices = CommonMethod::ParseItemBase(row ? row->rewards : std::string_view());
    const auto* thing = At(choices, chosen->itemIndex).get();
    if (!thing) throw Refusal{"Something is still missing."};
    things.push_back(*thing);
  }
  return things;
}

static void SellChosenGifts(GameServer& server) {
  using Gifts = std::vector<msg::Ref<msg::ActivityGiftInfo>>;
  // The counters start again from 0 with the day and the week, which is what makes the limits of
  // the two bundles daily and weekly.
  auto& today = server.Keep("chosen gifts of today", 0, ForToday);
  auto& thisWeek = server.Keep("chosen gifts of this week", 0, ForThisWeek);
  const auto bundle = [](int id, const char* name, const char* icon, int price, int limit, int refreshes, int bought) {
    return msg::ActivityGiftInfo{.giftId = id,
                                 .buyNumLimitType = msg::GiftBuyNumLimitTypeEnum::PERSONAL,
                                 .limitNum = limit,
                                 .personalBuyNum = bought,
                                 .costType = msg::GiftCostTypeEnum::COLOR_DIAMOND,
                                 .price = static_cast<double>(price),
                                 .icon = icon,
                                 .giftName = name,
                                 .refreshType = refreshes};
  };
  // The counters are read at the time of the call, so the numbers bought are current. The helper
  // is copied because it is a local of this function, while the counters are references to what
  // the server keeps.
  const auto gifts = [&, bundle] {
    return Gifts{bundle(7801, "Sailor's bundle", "chest", 60, 3, msg::GiftRefreshType::DAILY, today),
                 bundle(7802, "Captain's bundle", "treasure", 300, 1, msg::GiftRefreshType::WEEKLY, thisWeek)};
  };
  server.Show([=](const msg::CSGetChoosenGiftInfo&) { return msg::SCGetChoosenGiftInfo{gifts()}; });
  server.Answer([&, gifts](const msg::CSBuyChoosenGift& asked) {
    const auto gift = Find(gifts(), &msg::ActivityGiftInfo::giftId, asked.giftId);
    // The weekly bundle has a limit of 1, so one purchase brings it to 1 >= 1 and the next is
    // refused.
    if (!gift || gift->personalBuyNum >= gift->limitNum) throw Refusal{"It is sold out."};
    // The choices are checked before anything is paid, so an incomplete gift costs nothing.
    const ItemList things = Composed(asked);
    auto& me = PlayerOf(server);
    me.Take(Money(DIAMOND, static_cast<int>(gift->price)));
    // Has to name the same counter from which gifts() fills personalBuyNum. A third kind of
    // refresh would land in the weekly counter.
    ++(gift->refreshType == msg::GiftRefreshType::DAILY ? today : thisWeek);
    return msg::SCBuyChoosenGift{.rewards = me.Give(things)};
  });
}

static SampleReplies entry{[](GameServer& server) {
  SellToVips(server);
  RewardVips(server);
  SellChosenGifts(server);
  auto& activities = server.Shared<Activities>();
  activities.Open(msg::ActivityType::QXLimitedTimeShop);
  // The shop has no period of its own and reports the one that all activities share.
  server.Show([&](const msg::CSGetOpenLimitTimeShopPeriod&) {
    return msg::SCGetOpenLimitTimeShopPeriod{.startTime = activities.Began(), .endTime = activities.End()};
  });
}};
}
