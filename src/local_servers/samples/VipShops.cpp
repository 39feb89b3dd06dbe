#include "base/Cells.h"
#include "base/Find.h"
#include "local_servers/SampleActivities.h"
#include "local_servers/SampleReplies.h"
#include "protocol/carnival.h"
#include "protocol/gift.h"
#include "protocol/recharge.h"
#include "tables/ItemStrings.h"
#include "tables/TableGiftChoosenPermanentConfig.h"
#include "tables/TableGiftChoosenPermanentReward.h"
#include "tables/TableVip.h"

namespace sample::vip_shops {
using enum msg::ItemBaseType;

static std::vector<msg::VipOpenServerShopGroup> OpeningSale() {
  constexpr int things[] = {214011, 215005, 310001, 230101, 214008, 310002, 215001, 720001};
  std::vector<msg::VipOpenServerShopGroup> days;
  for (int day = 1; day <= 7; ++day) {
    msg::VipOpenServerShopGroup group{.day = day, .lock = day > 5};
    for (int i = 0; i < 4; ++i) {
      group.dayItem.push_back(
          msg::VipOpenServerShopDayItem{.rewardID = 10 * day + i,
                                        .reward = {Item(things[(3 * day + i) % std::size(things)], day + i)},
                                        .limitVipLv = i,
                                        .moneyType = i < 2 ? COIN1 : DIAMOND,
                                        .needMoney = 20. * (i + 1) * day});
    }
    days.push_back(std::move(group));
  }
  days[0].dayItem[0]->isBuy = true;
  return days;
}

static void SellToVips(GameServer& server, Player& me) {
  auto& days = server.Keep("opening sale", OpeningSale(), ForHours(120));
  server.Answer([&](const msg::CSGetVipOpenServerShop&) {
    msg::SCGetVipOpenServerShop reply;
    for (const auto& day : days) reply.shopGroup.push_back(day);
    return reply;
  });
  server.Answer([&](const msg::CSBuyVipOpenServerItem& asked) {
    for (auto& day : days) {
      for (auto& good : day.dayItem) {
        if (good->rewardID != asked.rewardID) continue;
        if (good->limitVipLv > me.info.vipLevel) throw Refusal{"Your VIP level is too low."};
        me.Take(Money(good->moneyType, static_cast<int>(good->needMoney)));
        good->isBuy = true;
        return msg::SCBuyVipOpenServerItem{*good, me.Give({good->reward.begin(), good->reward.end()})};
      }
    }
    throw Refusal{"That is not for sale."};
  });
}

static void RewardVips(GameServer& server, Player& me) {
  auto& claimed = server.Keep("vip rewards", Past(server, std::set{1}));
  server.Answer([&](const msg::CSVipLevelReward&) {
    msg::SCVipLevelReward reply;
    for (const auto* vip : tableVipDao) {
      if (vip->level > 0)
        reply.rewards.push_back(msg::VipLevelReward{vip->level, claimed.contains(vip->level) ? 1 : 0});
    }
    return reply;
  });
  server.Answer([&](const msg::CSGetVipLevelReward& asked) {
    const auto* vip = tableVipDao.GetById(asked.vipLevel);
    if (!vip || vip->needExp > me.info.vipExp || !claimed.insert(asked.vipLevel).second) {
      throw Refusal{"There is nothing to claim."};
    }
    return msg::SCGetVipLevelReward{msg::VipLevelReward{asked.vipLevel, 1},
                                    me.Give(CommonMethod::ParseItemBase(vip->levelReward))};
  });
}

// What the player has put into the places of a gift.
static ItemList Composed(const msg::CSBuyChoosenGift& asked) {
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

static void SellChosenGifts(GameServer& server, Player& me) {
  const auto bundle = [](int id, const char* name, const char* icon, int price, int limit, int refreshes) {
    msg::ActivityGiftInfo gift{.giftId = id};
    gift.giftName = name;
    gift.icon = icon;
    gift.costType = msg::GiftCostTypeEnum::COLOR_DIAMOND;
    gift.price = price;
    gift.buyNumLimitType = msg::GiftBuyNumLimitTypeEnum::PERSONAL;
    gift.limitNum = limit;
    gift.refreshType = refreshes;
    return gift;
  };
  auto& gifts =
      server.Keep("chosen gifts",
                  std::vector{bundle(7801, "Sailor's bundle", "chest", 60, 3, msg::GiftRefreshType::DAILY),
                              bundle(7802, "Captain's bundle", "treasure", 300, 1, msg::GiftRefreshType::WEEKLY)},
                  ForHours(7 * 24));
  server.EachDay([&] { gifts.front().personalBuyNum = 0; });
  server.Answer([&](const msg::CSGetChoosenGiftInfo&) {
    msg::SCGetChoosenGiftInfo reply;
    for (const auto& gift : gifts) reply.gifts.push_back(gift);
    return reply;
  });
  server.Answer([&](const msg::CSBuyChoosenGift& asked) {
    auto* gift = Find(gifts, &msg::ActivityGiftInfo::giftId, asked.giftId);
    if (!gift || gift->personalBuyNum >= gift->limitNum) throw Refusal{"It is sold out."};
    const ItemList things = Composed(asked);
    me.Take(Money(DIAMOND, static_cast<int>(gift->price)));
    gift->personalBuyNum = gift->personalBuyNum + 1;
    return msg::SCBuyChoosenGift{.rewards = me.Give(things)};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  SellToVips(server, me);
  RewardVips(server, me);
  SellChosenGifts(server, me);
  server.Shared<Activities>().Open(msg::ActivityType::QXLimitedTimeShop);
  server.Answer([](const msg::CSGetOpenLimitTimeShopPeriod&) {
    return msg::SCGetOpenLimitTimeShopPeriod{.startTime = InHours(-48), .endTime = InHours(120)};
  });
}};
}
