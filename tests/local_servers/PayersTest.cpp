#include <gmock/gmock.h>

#include "base/Find.h"
#include "CallerTest.h"
#include "Curious.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/Home.h"
#include "local_servers/state/Player.h"
#include "local_servers/state/SeaFight.h"
#include "local_servers/state/Shop.h"
#include "local_servers/state/TreasureMap.h"
#include "local_servers/state/World.h"
#include "protocol/battle.h"
#include "protocol/blessing.h"
#include "protocol/bloody_fight.h"
#include "protocol/boss.h"
#include "protocol/carnival.h"
#include "protocol/crafting.h"
#include "protocol/expedition.h"
#include "protocol/Families.h"
#include "protocol/home_land.h"
#include "protocol/integral_arena.h"
#include "protocol/kra.h"
#include "protocol/lucky_draws.h"
#include "protocol/mail.h"
#include "protocol/mysterious_sea.h"
#include "protocol/passes.h"
#include "protocol/raid.h"
#include "protocol/Replies.h"
#include "protocol/scene.h"
#include "protocol/sea_treasure.h"
#include "protocol/ship.h"
#include "protocol/shop.h"
#include "protocol/system.h"
#include "protocol/union_buildings.h"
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

  bool isStrong = true, isPatient = true;  // else the client leaves each fight in its middle

  void BeginTheDay(int day = 0) {
    ComeAboard(morning + day * 24 * hour);
    auto& me = sample::PlayerOf(server);
    me.strengthens.push_back(
        [this](const msg::Hero&, sample::Gains& gains) { gains.Add(isStrong ? "1,1000000" : "1,-1000000"); });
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
    if (isPatient && server.Shared<sample::Fights>().isRunning) caller->Ask(msg::CSFightSkipRequest{});
    return answers;
  }
  std::vector<Message> last;  // what was answered

  bool IsDone(const Message& request) {
    last = Ask(request);
    return std::ranges::none_of(last, [](const Message& message) { return message.As<msg::ErrorMessage>(); });
  }
  template <class M>
  const M& Told(const Message& request) {
    IsDone(request);
    for (const Message& message : last)
      if (const M* told = message.As<M>()) return *told;
    throw InvalidOperation(fmt::format("{} has no such answer", request.Name()));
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

// What the player has paid for, or earned and not yet fetched.
struct Earning {
  const char* name;
  double hours;                 // that it takes
  std::function<void()> earn;   // before anything comes between
  std::function<bool()> fetch;  // answers whether it was there
};

struct EarningsTest : PayersTest {
  enum Fate { ADayPasses, FightsAreLost, TheClientEnds, AClockIsPutRight, Fates };
  static constexpr const char* fates[] = {"a day passes", "fights are lost", "the client ends",
                                          "a clock that was ahead is put right"};
  bool Pays(const std::function<void()>& deed) {
    const Goods before = Owned();
    deed();
    return Owned() != before;
  }
  bool Pays(const Message& request) {
    return Pays([&] { IsDone(request); });
  }
  void FightOnLadder(int type) {
    Ask(msg::CSIntegralArenaMatch{type});
    Ask(msg::CSGetCurrency{});
    Ask(msg::CSIntegralFightReady{});
  }
  void FightBossOfShore() {
    for (const auto& [guid, object] : sample::WorldOf(server).objects) {
      if (object.type != sample::World::MonsterKind) continue;
      const auto monster = sample::World::DetailOf<msg::SceneMonsterObjectDetail>(object);
      if (monster.monsterType == msg::MonsterType::WORLD_PERSON_BOSS) return void(Ask(msg::CSScenePreBattle{guid}));
    }
  }
  bool HasLetter(std::string_view title) {
    for (const auto& mail : Told<msg::SCGetMailList>(msg::CSGetMailList{}).mails)
      if (mail->title == title) return Pays(msg::CSGetMailItems{mail->id});
    return false;
  }
  std::vector<Earning> All();
  bool IsThereAfter(Fate fate, const Earning& earning) {
    constexpr int aMonth = 30;
    std::filesystem::remove_all(server.file.folder);
    BeginTheDay(fate == AClockIsPutRight ? aMonth : 0);
    earning.earn();
    bool isFetched = false;
    if (fate == FightsAreLost) {
      isStrong = false;
      for (int time = 0; time < 3; ++time) isFetched |= earning.fetch();
      isStrong = true;
    } else {
      isPatient = fate != TheClientEnds;
      if (!isPatient) isFetched = earning.fetch();
      isPatient = true;
      server.file.Write();
      BeginTheDay(fate == ADayPasses);
    }
    TheClock().Drive(sample::Now() + static_cast<int64_t>(earning.hours * hour));
    return isFetched || earning.fetch();
  }
};

std::vector<Earning> EarningsTest::All() {
  static constexpr int trio = 3, practice = 4, stew = 1, sloop = 130001, luckyCard = 214032, quickest = 1;
  static int64_t guid;
  const auto nothing = [] {};
  return {
      {"what an hour of the idle voyage brings", 1, [this] { Ask(msg::CSKraPlaceGetBotAward{}); },
       [this] { return Pays(msg::CSKraPlaceGetBotAward{}); }},
      {"the gifts beside a search", 0, [this] { Ask(msg::CSShipOut{}); }, [this] { return Pays(msg::CSShipReturn{}); }},
      {"the boss of Palm Shore", 0, nothing, [this] { return Pays([this] { FightBossOfShore(); }); }},
      {"prizes for practice on the ladder", 0,
       [this] {
         for (int fight = 0; fight < 5; ++fight) FightOnLadder(trio);
       },
       [this] { return Pays([this] { FightOnLadder(practice); }); }},
      {"the mission of a search", 1, [this] { Ask(msg::CSMissionDispatch{quickest}); },
       [this] { return Pays(msg::CSGetMissionReward{}); }},
      {"what a ship brings home", 8,
       [this] {
         Ask(msg::CSGetAllRewards{});
         const auto& trades = Told<msg::SCGetTradeDetail>(msg::CSGetTradeDetail{}).tradeList;
         Ask(msg::CSGoOut{trades.at(0)->guid, sample::PlayerOf(server).ships.at(0)->guid});
       },
       [this] { return Pays(msg::CSGetAllRewards{}); }},
      {"what an expedition brings", 8,
       [this] {
         const auto& missions = Told<msg::SCGetExpeditionInfo>(msg::CSGetExpeditionInfo{1}).missions;
         Ask(msg::CSStartExpeditionMission{guid = missions.at(1)->missionGuid});
       },
       [this] {
         Ask(msg::CSGetExpeditionInfo{});
         return Pays(msg::CSGetExpeditionRewards{guid});
       }},
      {"a stew", 1, [this] { guid = Told<msg::SCStartCookDish>(msg::CSStartCookDish{stew}).updateDishInfo->guid; },
       [this] { return Pays(msg::CSReceiveReward{guid}); }},
      {"a larger town hall", 1, [this] { Ask(msg::CSUpgradeHomeLandGridArea{1}); },
       [this] {
         auto& home = server.Shared<sample::Home>();
         home.FinishWhatIsDue();
         return home.PlotOf(1).unlockTime == 0;
       }},
      {"a new ship", 1, [this] { guid = Told<msg::SCShipCombine>(msg::CSShipCombine{sloop}).shipInfo->guid; },
       [this] { return IsDone(msg::CSReceiveShip{guid}); }},
      {"what the player has bidden for", 2, [this] { Ask(msg::CSShopSale{.shopSaleType = 1, .auctionPrice = 500}); },
       [this] { return Pays(msg::CSGetUnionShopSaleInfo{}); }},
      {"another hunt after the one that is under way", 1, [this] { Ask(msg::CSHideTreasureShipOut{}); },
       [this] {
         Ask(msg::CSGetCurrency{});  // it ends by itself
         return !Told<msg::SCEnterHideTreasure>(msg::CSEnterHideTreasure{}).isShipout;
       }},
      {"the chest of a run that was left", 0,
       [this] {
         Ask(msg::CSBloodyFightBattleStart{.tollgateId = 103, .isSweep = true});
         Ask(msg::CSBloodyFightReelect{});
       },
       [this] { return HasLetter("The chests of your last run"); }},
      {"the chest of a run that nobody has left", 4 * 24,
       [this] { Ask(msg::CSBloodyFightBattleStart{.tollgateId = 103, .isSweep = true}); },
       [this] { return Pays(msg::CSBloodyFightGetChestAwards{103}); }},
      {"levels of the carnival's pass that has ended", 40 * 24, [this] { Ask(msg::CSBuyCelebrationPersonPass{1}); },
       [this] { return HasLetter("The carnival's pass"); }},
      {"levels of a pass that has ended", 51 * 24, [this] { Ask(msg::CSBuyPass{1}); },
       [this] { return HasLetter("The sea pass"); }},
      {"lucky cards that nobody has turned", 33 * 24,
       [this] {
         guid = Owned()[luckyCard];
         Ask(msg::CSLuckyCardStart{5});
       },
       [this] {
         Ask(msg::CSLuckyCardEnter{});
         return Owned()[luckyCard] == guid;
       }},
      {"the box below a blessed tree", 0, [this] { Ask(msg::CSBless{}); },
       [this] { return Pays(msg::CSGetBlessReward{}); }},
  };
}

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
TEST_F(PayersTest, PayForAllStagesWithEachKeyAlsoInTheMiddleOfACopy) {
  static constexpr int key = 219501, treasury = 4;
  BeginTheDay();
  sample::PlayerOf(server).Give(sample::Item(key, 2));
  const auto pays = [this](int chapter) {
    const int64_t before = Owned()[COIN3];
    Ask(msg::CSActivityRaidEnterFight{chapter});
    return Owned()[COIN3] > before;
  };
  const auto told = [this] {
    const auto& info = Told<msg::SCGetActivityRaidInfo>(msg::CSGetActivityRaidInfo{});
    return *Find(info.infos, &msg::ActivityRaidInfo::raidType, treasury);
  };
  for (const int chapter : {401, 402}) EXPECT_TRUE(pays(chapter)) << chapter;
  EXPECT_FALSE(pays(401)) << "again in the same hour";
  EXPECT_GT(told().endChallengeTime, sample::Now());
  EXPECT_EQ(told().nextChapterId, 403);
  TheClock().Drive(sample::Now() + hour);
  EXPECT_EQ(told().endChallengeTime, 0);
  EXPECT_EQ(told().nextChapterId, 401);
  for (const int chapter : {403, 401, 402, 404, 405, 406}) EXPECT_TRUE(pays(chapter)) << chapter;
  EXPECT_EQ(told().nextChapterId, -1);
}

TEST_F(PayersTest, PayNoMoreWagesToWhoComesForThemAllTheTime) {
  constexpr int plank = 211002, hours = 3, anHour = 12;
  BeginTheDay();
  Ask(msg::CSKraPlaceGetBotAward{});
  const int64_t before = Owned()[plank];
  for (int time = 0; time < hours * anHour; ++time) {
    TheClock().Drive(sample::Now() + hour / anHour);
    Ask(msg::CSKraPlaceGetBotAward{});
  }
  EXPECT_EQ(Owned()[plank], before + hours);
}

// A limit takes nothing away that somebody has earned, and neither does anything that may happen in between.
TEST_F(EarningsTest, AreThereWhateverComesBetween) {
  const bool isLong = getenv("LONG_TESTS");
  for (int number = 0; const Earning& earning : All()) {
    for (int fate = 0; fate < Fates; ++fate) {
      if (!isLong && fate != (number + AClockIsPutRight) % Fates) continue;  // another one for each
      EXPECT_TRUE(IsThereAfter(Fate(fate), earning)) << earning.name << ": " << fates[fate];
    }
    ++number;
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
