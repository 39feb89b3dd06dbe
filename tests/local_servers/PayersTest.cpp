#include <gmock/gmock.h>

#include "CallerTest.h"
#include "Curious.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/Player.h"
#include "local_servers/state/SeaFight.h"
#include "local_servers/state/Shop.h"
#include "local_servers/state/TreasureMap.h"
#include "local_servers/state/World.h"
#include "protocol/battle.h"
#include "protocol/boss.h"
#include "protocol/Families.h"
#include "protocol/mysterious_sea.h"
#include "protocol/raid.h"
#include "protocol/Replies.h"
#include "protocol/scene.h"
#include "protocol/sea_treasure.h"
#include "protocol/shop.h"
#include "protocol/system.h"
#include "tables/TableEquipment.h"
#include "tables/TableItem.h"

// Whatever pays has had enough some time of a day, and begins again with the next one.
namespace {
using enum msg::ItemBaseType;
using Goods = std::map<int, int64_t>;  // items by id, and all else by type
constexpr int64_t hour = 3'600'000, morning = 1'799'974'800'000;

// What rightly goes on: wages by the hour, two hundred monsters a day, what the player has put into a shop, a part of
// what was paid for a building, luck of turns that were paid for, and each talk once.
constexpr std::string_view endless[] = {
    "CSKraPlaceGetBotAward", "CSKraPlaceBeginBot",  "CSScenePreBattle",
    "CSGetOutShopMoney",     "CSTakeOutSellItem",   "CSCancelUpgradeHomeLandGridArea",
    "CSExchangeScore",       "CSDialogInteraction",
};

struct PayersTest : CallerTest {
  static constexpr int palmShore = 2001;

  void BeginTheDay(int day = 0) {
    ComeAboard(morning + day * 24 * hour);
    auto& me = sample::PlayerOf(server);
    me.strengthens.push_back([](const msg::Hero&, sample::Gains& gains) { gains.Add("1,1000000"); });
    for (auto& [type, amount] : me.money) amount = 100'000'000;
    for (const int tired : {ENERGY, STAMINA, KRA_ENERGY}) me.money[tired] = 60;
    me.info.diamond = 100'000'000;
    sample::WorldOf(server).GoTo(palmShore);
    Ask(msg::CSSceneInit{});
  }
  std::vector<Message> Ask(const Message& request) {
    const auto answers = caller->Ask(request);
    for (int second = 0; second < 3; ++second) {
      TheClock().Advance(1);
      Guarded("what happens meanwhile", [&] {
        sample::WorldOf(server).Step();
        sample::SeaFightOf(server).Step();
        sample::TreasureHuntOf(server).Step();
      });
    }
    if (server.Shared<sample::Fights>().isRunning) caller->Ask(msg::CSFightSkipRequest{});
    return answers;
  }
  Goods Owned() {
    const auto& me = sample::PlayerOf(server);
    Goods goods(me.money.begin(), me.money.end());
    goods[DIAMOND] = me.info.diamond;
    for (const auto& stack : me.bags | std::views::values | std::views::join)
      if (stack) goods[stack->itemId] += stack->itemNumber;
    return goods;
  }
};

// Asks for whatever there is in one mode after the other, and goes on with what has worked.
struct AllPayersTest : PayersTest, testing::WithParamInterface<int> {
  static constexpr int parts = 8;
  struct Earnings {
    int times = 0;
    double sum = 0;
    std::string last;
  };
  Curious curious{1};
  std::map<int, double> price, value;  // what one costs at least, and what it fetches
  std::map<const MessageClass*, Message> accepted;
  std::map<const MessageClass*, Earnings> earned;

  void FindPrices() {
    for (const EnumName& shop : NamesOf(msg::ShopType::DIAMOND))
      caller->Ask(msg::CSGetLimitList{.shopType = static_cast<int>(shop.value)});
    const std::map<int, double> money{{DIAMOND, 1000}, {COIN1, 1000}, {COIN2, 1}, {COIN3, 1}};
    price = value = money;
    for (const auto& good : server.Shared<sample::Shop>().goods | std::views::values) {
      if (!money.contains(good.price.type) || good.thing.id == 0) continue;
      const double one = money.at(good.price.type) * good.price.num * good.salePercent / 100 / good.thing.num;
      double& least = price.try_emplace(good.thing.id, one).first->second;
      least = std::min(least, one);
    }
    const auto worth = [&](const auto* row) {
      return std::max(row->sellPrice * (money.contains(row->currencyType) ? money.at(row->currencyType) : 1), 1.);
    };
    for (const auto* row : tableItemDao) value[row->itemId] = worth(row);
    for (const auto* row : tableEquipmentDao) value[row->equipId] = worth(row);
  }
  double GainSince(Goods before, std::string& words) {
    double gain = 0;
    for (const auto& [id, count] : Owned()) before[id] -= count;
    for (const auto& [id, less] : before) {
      if (less == 0) continue;
      const auto& worth = less > 0 ? price : value;
      const auto known = worth.find(id);
      gain -= static_cast<double>(less) * (known == worth.end() ? 1 : known->second);
      words += fmt::format(" {:+} of {}", -less, id);
    }
    return gain;
  }
  // Answers whether it has paid.
  bool Try(const Message& request) {
    const Goods before = Owned();
    const auto answers = Ask(request);
    for (const Message& message : answers) curious.Read(message);
    const bool isRefused = std::ranges::any_of(answers, [&](const Message& message) {
      const auto* error = message.As<msg::ErrorMessage>();
      return error && error->opcode == ReplyId(request.Id());
    });
    if (isRefused) return false;
    accepted[request.Class()] = request;
    std::string words;
    const double gain = GainSince(before, words);
    if (words.empty()) return false;
    Earnings& all = earned[request.Class()];
    ++all.times;
    all.sum += gain;
    if (gain > 0) all.last = words;
    return gain > 0;
  }
  std::vector<const MessageClass*> DeedsOf(std::span<const MessageClass* const> mode) {
    std::vector<const MessageClass*> deeds(mode.begin(), mode.end());
    std::erase_if(deeds, [&](const auto* type) {
      return !type->name.starts_with("CS") || !server.Knows(type->id) || server.IsQuestion(type->id) ||
             type->name == "CSPlayerLogin" || type->name == "CSCreatePlayer";
    });
    return deeds;
  }
  std::string WhatGoesOnIn(std::span<const MessageClass* const> mode) {
    constexpr int most = 40, last = 10, enoughQuiet = 4, attempts = 3, nowAndThen = 3;
    const auto deeds = DeedsOf(mode);
    accepted.clear();
    earned.clear();
    for (int round = 0, quiet = 0; round < most; ++round) {
      if (round == most - last)
        for (auto& all : earned | std::views::values) all = {};
      bool hasPaid = false;
      for (const auto* deed : deeds) {
        if (accepted.contains(deed)) hasPaid |= Try(Message(accepted[deed]));
        if (round < attempts || earned.contains(deed)) hasPaid |= Try(curious.Ask(*deed));
      }
      quiet = hasPaid ? 0 : quiet + 1;
      if (quiet == enoughQuiet) return "";
    }
    std::string names;
    for (const auto& [type, all] : earned)
      if (all.times > nowAndThen && all.sum > 0 && !std::ranges::count(endless, type->name))
        names += fmt::format("{}, {} times, as{}\n", type->name, all.times, all.last);
    return names;
  }
};
}

TEST_F(PayersTest, SayWhenItIsEnoughForToday) {
  const auto openChest = [this] {
    Ask(msg::CSSceneInit{});
    for (const auto& [guid, object] : sample::WorldOf(server).objects)
      if (object.type == sample::World::InteractiveKind) return void(Ask(msg::CSSceneOpenChest{guid}));
  };
  const auto sailThroughFog = [this] {
    if (std::ranges::count(Ask(msg::CSCreateMSea{}), msg::SCCreateMSea::Id, &Message::Id) == 0) return;
    for (int piece = 0; piece < 6; ++piece) Ask(msg::CSMSeaNewVisualGridId{});
    Ask(msg::CSMSeaOpenTreasureMap{});
    Ask(msg::CSMSeaSettle{});
  };
  const auto search = [this] {
    for (const auto& message : Ask(msg::CSShipOut{})) {
      const auto* out = message.As<msg::SCShipOut>();
      if (!out) continue;
      for (const auto& area : out->wholeAreaInfo->areaInfos)
        for (const auto& box : area->boxs)
          Ask(msg::CSSearch{.areaId = area->areaId, .positionId = box->areaPositionId});
    }
    Ask(msg::CSShipReturn{});
  };
  const auto hunt = [this] {
    for (const auto& message : Ask(msg::CSHideTreasureShipOut{}))
      if (const auto* out = message.As<msg::SCHideTreasureShipOut>())
        for (const auto& box : out->areaInfo->boxs) Ask(msg::CSOpenBox{.positionId = box->positionId});
  };
  const std::pair<const char*, std::function<void()>> payers[] = {
      {"the chest on Palm Shore", openChest},
      {"the mysterious sea", sailThroughFog},
      {"a search", search},
      {"a hunt", hunt},
      {"a boss who was invited", [this] { Ask(msg::CSFightExtraPersonBoss{1}); }},
      {"the idle voyage's shop", [this] { Ask(msg::CSBuyItem{.goodIndex = 9713, .quantity = 1}); }},
  };
  constexpr int most = 8;
  for (int last = -1; const int day : {0, 0, 1}) {
    BeginTheDay(day);
    const bool isNewDay = std::exchange(last, day) != day;  // else only another start of the client
    for (const auto& [name, take] : payers) {
      SCOPED_TRACE(fmt::format("{}, on day {}", name, day));
      int paid = 0;
      for (Goods before = Owned(); paid < most; ++paid, before = Owned()) {
        take();
        if (Owned() == before) break;
      }
      EXPECT_EQ(paid > 0, isNewDay);
      EXPECT_LT(paid, most);
    }
    const Goods before = Owned();
    Ask(msg::CSRefreshSelectItem{});
    EXPECT_EQ(Owned(), before) << "other finds cost nothing once no search is left";
    server.file.Write();
  }
}

TEST_F(PayersTest, SayOnceThePlayerIsBackThatCaptainsHaveNoMoreBooty) {
  constexpr int fightsThatPay = 5;
  BeginTheDay();
  for (int fight = 0; fight <= fightsThatPay; ++fight) {
    const Goods before = Owned();
    sample::FightRival(server, fight, msg::RoomType::FieldPvP, [](bool isWon) { EXPECT_TRUE(isWon); });
    caller->Ask(msg::CSFightSkipRequest{});
    EXPECT_EQ(Owned() == before, fight == fightsThatPay);
    Ask(msg::CSSceneInit{});
    int64_t tips = 0;
    for (int time = 0; time < 2; ++time)
      tips += std::ranges::count(Ask(msg::CSGetCurrency{}), msg::ErrorMessage::Id, &Message::Id);
    EXPECT_EQ(tips, fight == fightsThatPay) << fight;
  }
}

// The page stays where it is as the hour ends.
TEST_F(PayersTest, PayForEachKeyAlsoInTheMiddleOfACopy) {
  constexpr int key = 219501, first = 401;
  BeginTheDay();
  sample::PlayerOf(server).Give(sample::Item(key, 2));
  for (int chapter = first; chapter < first + 3; ++chapter) {
    const int64_t before = Owned()[COIN3];
    Ask(msg::CSActivityRaidEnterFight{chapter});
    EXPECT_GT(Owned()[COIN3], before) << chapter;
    if (chapter == first) TheClock().Drive(sample::Now() + hour);
  }
}

TEST_P(AllPayersTest, HaveAnEnd) {
  if (!getenv("LONG_TESTS")) GTEST_SKIP() << "they take a minute";
  AllowErrors();  // some requests name what does not exist
  BeginTheDay();
  FindPrices();
  for (int number = 0; const auto mode : messageFamilies) {
    if (number++ % parts != GetParam()) continue;
    BeginTheDay();
    EXPECT_EQ(WhatGoesOnIn(mode), "");
  }
}

INSTANTIATE_TEST_SUITE_P(Modes, AllPayersTest, testing::Range(0, AllPayersTest::parts));
