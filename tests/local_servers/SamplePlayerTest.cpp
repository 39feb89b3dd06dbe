/*
 * Changes a sample player on a local game server, directly or by a request, and checks that the
 * client's data and the server's own state agree afterwards. The samples are given before each
 * test of the first fixture. Messages need frames to travel, so a change is followed by Frames
 * before the client is looked at. The last two tests turn to the sample replies themselves: which
 * source answers a request, and whether the connection holds when requests meet tables without the
 * samples' rows.
 */
#include "common/Formations.h"
#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "framework/switches/SwitchManager.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/Watchdog.h"
#include "protocol/bag.h"
#include "protocol/Families.h"
#include "protocol/home_land.h"
#include "protocol/login.h"
#include "protocol/mail.h"
#include "protocol/union.h"
#include "tables/TableBagConfig.h"
#include "tables/TableSwitchCondition.h"

using enum msg::BagType;
using enum msg::ItemBaseType;

namespace {
struct SamplePlayerTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  // Adds up one count for each row of the bag table, so a stack that moves from a bag to a storage
  // leaves the sum as it was.
  static int64_t Has(int itemId, int type = ITEM) {  // in the bags and in the storages
    int64_t count = 0;
    for (const auto* bag : tableBagConfigDao) count += Bag().GetItemNumInBagByItemId(bag->bagType, itemId, type);
    return count;
  }
};
}

TEST_F(SamplePlayerTest, FitsTheClientsOwnTables) {
  EXPECT_EQ(Role().GetAllHaveHerosDatas().size(), 12u);
  for (const auto& hero : Role().GetAllHaveHerosDatas()) {
    EXPECT_TRUE(hero->onSkills[0].GetCurSkill()) << hero->heroName;
    EXPECT_EQ(hero->GetEquipByType(msg::EquipType::weapon)->GetPropValue(msg::HeroPropEnum::atk), 6);
  }
  EXPECT_EQ(Role().GetFightPower(), Me().PlayerFightPoint());
  EXPECT_GT(Coins().GetCoinValue(REPUTATION), 0);
  for (int which = 0; which < 11; ++which) EXPECT_GT(Has(sample::Rewards(which)[1]->id), 0) << which;
  // A switch has to be on exactly where isShow is 1; any other value in the row means off.
  for (const auto* row : tableSwitchConditionDao)
    EXPECT_EQ(SwitchManager::Instance().GetSwitchStates(row->switchName), row->isShow == 1) << row->switchName;
}

TEST_F(SamplePlayerTest, KeepsAChangedFormation) {
  // The change is made on a clone, so it takes effect by way of UpdateFormation and not by an edit
  // of the current formation.
  const auto changed = Role().GetCurFormationData()->Clone();
  changed->battleHeros[0]->CleanHero();
  CommonMethod::UpdateFormation(*changed, 1);
  Frames(2);
  EXPECT_EQ(Role().GetFightPower(), Me().PlayerFightPoint());
  EXPECT_EQ(server.Shared<msg::SCGetFormationInfo>().formationInfoList[0]->formationItems.size(), 4u);
}

TEST_F(SamplePlayerTest, TheClientHearsOfWhatIsGivenAndTaken) {
  auto& me = sample::PlayerOf(server);
  // Counted before anything changes, so the checks below hold whatever amounts the samples give.
  const int64_t herbs = Has(212001), cutlasses = Has(410001, EQUIPMENT), diamonds = Coins().GetDiamond();
  me.Take({sample::Item(212001, static_cast<int>(herbs)), sample::Money(DIAMOND, 100)});
  // The coins are chosen to pass 32 bits: 2,147,483,647 and the 530,000 already there make
  // 2,148,013,647. The expected sum is widened to int64_t before the addition, which would
  // overflow as an int.
  me.Give({sample::Item(410001, 2), sample::Money(COIN2, INT32_MAX), msg::ItemBase{114001, HERO, 1}});
  Frames(1);
  EXPECT_EQ(Has(212001), 0);
  EXPECT_EQ(Has(410001, EQUIPMENT), cutlasses + 2);
  EXPECT_EQ(Coins().GetDiamond(), diamonds - 100);
  EXPECT_EQ(Coins().GetMoney(), int64_t{INT32_MAX} + 530'000);
  EXPECT_EQ(Role().GetAllHaveHerosDatas().size(), 13u);
}

TEST_F(SamplePlayerTest, APriceTooHighRefusesTheRequestAndCostsNothing) {
  auto& me = sample::PlayerOf(server);
  // The coin can be paid and the 9999 items cannot. With the coin listed first, a Take that paid
  // item by item would have spent it before failing, and the balance below would show that.
  server.Answer([&](const msg::CSKVInfo&) { me.Take({sample::Money(COIN3, 1), sample::Item(212001, 9999)}); });
  const auto reply = Ask(msg::CSKVInfo{});
  Frames(2);
  // Done without a reply means refused. Without the check for Done, a request that is still
  // waiting would pass as well.
  EXPECT_TRUE(reply.Done() && !reply.Take());
  EXPECT_EQ(me.money[COIN3], 12'000);
}

TEST_F(SamplePlayerTest, APackIsKeptUntilSomethingOfItIsChosen) {
  constexpr int crate = 230191;
  const int64_t crates = Has(crate);
  // The two choices that are refused come first and must leave the count alone; the last one costs
  // a single crate. isValid counts as 0 or 1 in the subtraction below.
  for (const char* choice : {"", "9", "1"}) {
    const auto reply = Ask(msg::CSUseItem{.itemId = crate, .count = 1, .commonParams = {choice}});
    Frames(2);
    // The string_view makes this a comparison of characters; two plain pointers would be compared
    // by address.
    const bool isValid = choice == std::string_view("1");
    ASSERT_TRUE(reply.Done());
    EXPECT_EQ(bool(reply.Take()), isValid) << choice;
    EXPECT_EQ(Has(crate), crates - isValid) << choice;
  }
}

TEST_F(SamplePlayerTest, ABookIsNoPack) {
  constexpr int book = 215001;
  const int64_t books = Has(book);
  const auto reply = Ask(msg::CSUseItem{.itemId = book, .count = 1});
  Frames(2);
  EXPECT_TRUE(reply.Done() && !reply.Take());
  EXPECT_EQ(Has(book), books);
}

TEST_F(SamplePlayerTest, WhatLiesInAStorageIsNotUsed) {
  constexpr int crate = 230191;
  const auto& bag = sample::PlayerOf(server).bags[CUSTOM_ITEM_BAG];
  const auto isCrate = [](const auto& stack) { return stack && stack->itemId == crate; };
  // Empty cells hold no stack, which is why isCrate tests the pointer first. If no crate were
  // found, cell would be the size of the bag.
  const int cell = static_cast<int>(std::ranges::find_if(bag, isCrate) - bag.begin());
  const auto use = [&] {
    const auto reply = Ask(msg::CSUseItem{.itemId = crate, .count = 1, .commonParams = {"1"}});
    Frames(2);
    return bool(reply.Take());
  };
  // This use has to succeed, or the refusal after the move would prove nothing about storages.
  EXPECT_TRUE(use());
  Tell(msg::CSCellMove{msg::CellOperation{CUSTOM_ITEM_BAG, cell}, msg::CellOperation{COMMON_STORAGE_ONE}});
  EXPECT_FALSE(use());
}

TEST_F(SamplePlayerTest, TheDealerNeverStopsBuying) {
  auto& me = sample::PlayerOf(server);
  int last = 0;
  for (int cell = 0; cell < 60; ++cell) {
    if (!me.bags[CUSTOM_ITEM_BAG][cell]) continue;
    // Noted before the sale, while the cell still holds the stack. After the loop it names the
    // item sold last, the only one that is looked for among the things to buy back.
    last = me.bags[CUSTOM_ITEM_BAG][cell]->itemId;
    const auto sale = Ask(msg::CSItemSellRepair{{msg::ItemRecycleData{CUSTOM_ITEM_BAG, {cell}}}});
    Frames(1);
    ASSERT_TRUE(sale.Take()) << cell;
  }
  const auto isLast = [=](const auto& stack) { return stack && stack->itemId == last; };
  EXPECT_TRUE(std::ranges::any_of(me.bags[COMMON_RECYCLING], isLast)) << "it can be bought back";
}

TEST_F(SamplePlayerTest, WhatFindsNoRoomComesByMail) {
  constexpr int cutlass = 410001, cells = 100;
  auto& me = sample::PlayerOf(server);
  const int64_t before = Has(cutlass, EQUIPMENT);
  me.Give(sample::Item(cutlass, cells));
  const auto list = Ask(msg::CSGetMailList{});
  Frames(2);
  const auto letter = Find(list.Take()->mails, &msg::CommonMailInfo::title, std::string("No room"));
  ASSERT_TRUE(letter);
  const int left = letter->itemBases.at(0)->num;
  // Whatever did not fit is in the letter, so both parts together make the hundred. With 30 in the
  // letter, 70 must have reached the bags.
  EXPECT_EQ(Has(cutlass, EQUIPMENT) + left, before + cells) << "the client sees all that has come";
  // The first claim meets full bags and is refused. Then as many cutlasses are taken away as the
  // letter holds, and the same letter can be claimed. With 30 left over, the bags go from 70 to 40
  // and back to 70, so the sum at the end is the same as before.
  for (const bool hasRoom : {false, true}) {
    if (hasRoom) me.Take(sample::Item(cutlass, left));
    const auto claim = Ask(msg::CSGetMailItems{letter->id});
    Frames(2);
    EXPECT_EQ(bool(claim.Take()), hasRoom);
  }
  EXPECT_EQ(Has(cutlass, EQUIPMENT) + left, before + cells);
}

TEST_F(SamplePlayerTest, ANewNameIsKnownToTheUnionAndAtHome) {
  Tell(msg::CSPlayerRename{.name = "Ada"});
  const auto union_ = Ask(msg::CSEnterMeetingHall{});
  const auto home = Ask(msg::CSEnterHomeLand{.playerId = Me().playerId});
  Frames(2);
  ASSERT_TRUE(union_.Done() && home.Done());
  EXPECT_EQ(union_.Take()->unionMemberShowInfo.front()->playerName, "Ada");
  EXPECT_EQ(home.Take()->playerInfo->nickName, "Ada");
}

// Which of two would be heard is a matter of chance.
TEST_F(SamplePlayerTest, NoRequestIsAnsweredByTwoFiles) {
  // Knows only what a server answers without samples; such requests are skipped, since no sample
  // is their source.
  const GameServer untaught;
  std::map<int, std::string_view> sources;
  for (const SampleReplies* sample : SampleReplies::All()) {
    // A fresh server for each sample, so that what it has learnt comes from this source alone.
    GameServer taught;
    sample->teach(taught);
    for (const MessageClass* request : messageFamilies | std::views::join) {
      if (!taught.Knows(request->id) || untaught.Knows(request->id)) continue;
      // emplace keeps an entry that is already there, so this is the first source that answered
      // the request. Several samples of one source may share a request; a second source fails the
      // check.
      const std::string_view first = sources.emplace(request->id, sample->source).first->second;
      EXPECT_EQ(first, sample->source) << "both answer " << request->name << ": keep one";
    }
  }
}

// Tables that others filled may lack any row that a sample counts on.
struct SamplesWithoutRows : Online {};

TEST_F(SamplesWithoutRows, AreLeftOut) {
  // Lacking rows may be reported as errors. What counts here is that login is answered and the
  // connection survives, not that each request gets a reply.
  AllowErrors();
  SampleReplies::Serve(server);
  Tell(msg::CSPlayerLogin{});
  Frames(1);
  EXPECT_TRUE(server.Last<msg::CSPlayerLogin>());
  for (const MessageClass* request : messageFamilies | std::views::join) {
    if (!server.Knows(request->id)) continue;
    // Each request goes out alone and under its name, so trouble can be traced to it.
    NowDoing(std::string(request->name));
    Tell(Message(*request));
    Frames(1);
  }
  NowDoing("");
  EXPECT_TRUE(NetworkDriver::Instance().SocketIsConnected());
}
