/*
 * Covers how a hero is levelled with books of experience: choosing them, sending them, paying for
 * them and getting them back. SetUp fetches the hero once the samples are there, and Open returns
 * the page with one tab chosen. The tests press, let Agree answer the questions on the way, and
 * then compare the page, the hero or the last message. Materials checks the choice of books
 * without opening a page, and FlashSlider checks the running bar on a bare node.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerRoleData.h"
#include "features/heroes/levels/AddMaterial.h"
#include "features/heroes/levels/LevelUpPageTab.h"
#include "features/heroes/UIFormationPage.h"
#include "framework/audio/AudioTool.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Player.h"
#include "protocol/activity.h"
#include "protocol/equipment.h"
#include "tables/TableConfig.h"
#include "tables/TableHeroLevel.h"
#include "tables/TableHeroUpgradeExpItemRule.h"
#include "ui/boxes/MessageBoxWindow.h"

namespace {
using testing::Contains;
using testing::ElementsAre;

constexpr int brann = 112002, smallBook = 215001, greatBook = 215005;

ExpItemData Stack(int itemId, int points, int count) {
  auto item = std::make_shared<CellInfo>();
  item->itemId = itemId;
  return {item, points, 0, 0, count, 0};
}

struct HeroLevels : Paged {
  void SetUp() override {
    Paged::SetUp();
    AudioTool::Instance().InitAudio();
    GivenSamples();
    hero = Role().GetHeroData(brann);
  }
  // Gives fifty levels that need the same number of points, written as lines of the table's own
  // shape. The cast picks the form of GivenRows that takes such lines.
  void GivenLevels(int need) {  // all alike
    std::vector<std::string> rows;
    for (int level = 1; level <= 50; ++level) {
      const TableHeroLevel row{.id = level, .level = level, .exp = need, .factor = static_cast<float>(level)};
      rows.push_back(LineOf(tableHeroLevelDao.Shape(), &row));
    }
    GivenRows(static_cast<RowTable&>(tableHeroLevelDao), rows);
    hero->ExpChange(38, 0);
  }
  UIFormationPage& Open(FormationType tab) {
    OpenPage<UIFormationPage>({.style = FormationStyle::SELF, .type = tab, .lastSelectHeroId = brann});
    Frames(10, 0.1);
    return *PageManager::Instance().GetPage<UIFormationPage>();
  }
  // Answers every question with yes on the way.
  bool Agree(const std::function<bool()>& test) {
    // Boxes are answered before the test in each round, so one that opens later is answered as
    // well. False means that the time ran out.
    return Until([&] {
      for (auto* box : FindAll<MessageBoxWindow>()) box->ClickYes();
      return test();
    });
  }

  std::shared_ptr<HeroData> hero;
};

TEST_F(HeroLevels, ReadsTheBooksThatFit) {
  Open(FormationType::LevelUp);
  const int level = hero->level, power = ToInt(hero->GetFightPower());
  Press("LevelUpPageTab/AutoAddSwitcher");
  Advance(0.5);
  EXPECT_EQ(TextOf("upgrade/levelAddTxt"), T("lv", level + 2));  // as high as the player
  KeepPicture("hero_reads");
  Press("LevelUpPageTab/LevelUpButton");
  EXPECT_TRUE(Agree([&] { return hero->level == level + 2; }));  // the last book holds more than is needed
  EXPECT_TRUE(Until([&] { return !IsShown("upgrade/controlMask"); }));
  EXPECT_GT(hero->GetFightPower(), power);
  EXPECT_EQ(TextOf("upgrade/levelTxt"), T("lv", level + 2));

  server.Forget();
  Press("LevelUpPageTab/AddMaterialButton");  // no higher than the player
  Frames(3);
  EXPECT_FALSE(IsShown("AddMaterial"));
}

TEST_F(HeroLevels, WhatPaysForMissingGoldCoversNoCountOfBooks) {
  Coins().UpdateCoinValue(msg::ItemBaseType::COIN3, 0, 0);
  Open(FormationType::LevelUp);
  Press("LevelUpPageTab/AutoAddSwitcher");
  Advance(0.5);
  KeepPicture("hero_reads_poor");
  const Node *bubble = FindShown("costTxt/ShopTipBubble"), *books = FindShown("AddMaterialButton");
  ASSERT_TRUE(bubble && books);
  EXPECT_LE(bubble->rect->Corners()[1].y, books->rect->Corners()[0].y);
}

TEST_F(HeroLevels, BooksThatAreBeingChosenAreForOneHero) {
  auto& page = Open(FormationType::LevelUp);
  Tap("LevelUpPageTab/FastLevelUpButton");
  ASSERT_TRUE(IsShown("LevelUpPageTab/fastLevelUpPage"));
  Tap(*page.GetFormationScrollCell(111001));
  EXPECT_FALSE(IsShown("LevelUpPageTab/fastLevelUpPage"));
}

TEST_F(HeroLevels, BooksThatAreUsedUpElsewhereAreOfferedNoMore) {
  auto& me = sample::PlayerOf(server);
  Open(FormationType::LevelUp);
  Tap("LevelUpPageTab/AddMaterialButton");
  ASSERT_TRUE(IsShown("AddMaterial"));
  // The books vanish while another page lies on top; once that is closed, the choice must be gone
  // too.
  OpenPage("FormationSelfOperatePage");
  for (auto& item : me.bags[msg::BagType::CUSTOM_ITEM_BAG]) item = nullptr;
  me.SyncBag(msg::BagType::CUSTOM_ITEM_BAG);
  Frames(3);
  ClosePage("FormationSelfOperatePage");
  Frames(3);
  EXPECT_FALSE(IsShown("AddMaterial"));
}

TEST_F(HeroLevels, TheBooksToChooseFromGoWithTheirTab) {
  Open(FormationType::LevelUp);
  Tap("LevelUpPageTab/AddMaterialButton");
  ASSERT_TRUE(IsShown("AddMaterial"));
  ClosePage("UIFormationPage");
  Open(FormationType::Info);
  EXPECT_FALSE(IsShown("AddMaterial"));
}

TEST_F(HeroLevels, ARefusalLeavesEverythingUsable) {
  Open(FormationType::LevelUp);
  Press("LevelUpPageTab/AddMaterialButton");
  Frames(5);
  KeepPicture("hero_books");
  Press(FindShown("AddMaterial/scroll")->GetBelow<SelectItemCell>()->node.FindDeep("SeletToggle")->Get<Toggle>()->node);
  Press("AddMaterial/okBtn");
  Frames(5);
  // A lambda that only throws would be taken to return void, so the type of the answer is spelled
  // out.
  server.Answer([](const msg::CSHeroUplevel&) -> msg::SCHeroUplevel { throw Refusal{"not now"}; });
  Press("LevelUpPageTab/LevelUpButton");
  EXPECT_TRUE(Agree([&] { return server.Last<msg::CSHeroUplevel>() != nullptr; }));
  EXPECT_TRUE(Until([&] { return !IsShown("upgrade/controlMask"); }));
  EXPECT_TRUE(FindShown("LevelUpPageTab/LevelUpButton")->Get<Button>()->Interactable());
}

TEST_F(HeroLevels, ALongPressTakesBooksByTheHundred) {
  sample::PlayerOf(server).Give({sample::Item(smallBook, 2400), sample::Money(msg::ItemBaseType::COIN3, 1'000'000)});
  Frames(3);
  // Keeps the books given here from filling a level: 2400 at 400 points make 960,000, well below
  // 4,000,000.
  GivenLevels(4'000'000);
  Open(FormationType::LevelUp);
  Press("LevelUpPageTab/FastLevelUpButton");
  Frames(3);
  ASSERT_TRUE(IsShown("fastLevelUpPage"));
  const auto& book = *FindShown("fastLevelUpPage")->GetAllBelow<FastLevelUpExpItemCell>().back();
  const Vec2 place = CenterOf(book.node);
  Down(place);
  Advance(16);
  Up(place);
  KeepPicture("hero_reads_fast");
  Press("fastLevelUpPage/ConfirmBtn");
  EXPECT_TRUE(Agree([&] { return server.Last<msg::CSHeroUplevel>() != nullptr; }));
  std::vector<int> counts;
  for (const auto& entry : server.Last<msg::CSHeroUplevel>()->cost) counts.push_back(entry->num);
  // Must hold before the entries are read by index. The 2400 go out in lots of at most 1000, hence
  // a third entry for the rest.
  ASSERT_GE(counts.size(), 3u);
  EXPECT_EQ(counts[0], 1000);
  EXPECT_EQ(counts[1], 1000);
}

TEST_F(HeroLevels, CountsGoldToTheLastPiece) {
  GivenLevels(1'000'000'000);
  Given(TableConfig::heroExpCost, 1);
  auto* tab = dynamic_cast<LevelUpPageTab*>(Open(FormationType::LevelUp).CurPageTab());
  ASSERT_TRUE(tab);
  // A float can't hold 50,000,001: it would become 50,000,000 and lose a piece.
  EXPECT_EQ(tab->GainOf(50'000'001).gold, 50'000'001);
  Given(TableConfig::heroExpCost, 0.7f);
  // 0.7f is slightly less than 0.7, so ten times that is just under 7 in double, and cutting off
  // the fraction would give 6.
  EXPECT_EQ(tab->GainOf(10).gold, 7);
}

TEST_F(HeroLevels, DoubledBooksCountMoreUntilTheTimeIsOver) {
  const int64_t end = ServerTimerTool::CurrentUTCJavaTime() + 5000;
  // In place before the tab opens, so that a question asked on opening already gets this answer.
  // The end lies 5000 ms ahead, and the wait of 6 below passes it.
  server.Answer([end](const msg::CSGetHeroItemDoubleInfo&) { return msg::SCGetHeroItemDoubleInfo{true, end}; });
  auto* tab = dynamic_cast<LevelUpPageTab*>(Open(FormationType::LevelUp).CurPageTab());
  ASSERT_TRUE(tab);
  const auto worth = [&] { return std::pair(tab->PointsOf(smallBook), tab->PointsOf(greatBook)); };
  // The small book counts 600 instead of 400 while this runs, and the great one keeps its 3000.
  EXPECT_EQ(worth(), std::pair(600.0, 3000.0));
  EXPECT_TRUE(IsShown("expDoubleTip"));
  Advance(6);
  EXPECT_EQ(worth(), std::pair(400.0, 3000.0));
  EXPECT_FALSE(IsShown("expDoubleTip"));
}

TEST_F(HeroLevels, GivesItsBooksBack) {
  const auto* slot = Open(FormationType::ExpReturn).GetFormationScrollCell(hero->heroId);
  ASSERT_TRUE(slot);
  KeepPicture("hero_goes_back");
  EXPECT_GT(FindShown("ResetPageTab")->GetAllBelow<CommonIcon>().size(), 1u);
  Press("ResetPageTab/superReBtn");
  EXPECT_TRUE(Agree([&] { return TextOf("ResetPageTab/oriLvTxt") == T("lv", 1); }));
  EXPECT_EQ(TextOf(*slot, "heroLevel"), T("lv", 1));
  EXPECT_FALSE(IsShown("GetPage"));  // a moment later, also if the player looks at somebody else meanwhile
  FindShown("ResetPageTab")->Get<UIFormationTab>()->SwitchHero(Role().GetHeroData(111001));
  EXPECT_TRUE(Until([&] { return IsShown("GetPage"); }));
  EXPECT_TRUE(hero->GetAllEquips().empty());
}

// What is offered, and what of it is taken.
struct Materials : HeroLevels {};

TEST_F(Materials, AreOfferedInTheGroupsOfTheirLevelAndThenWhatIsStillSealed) {
  constexpr int logbook = 215006;
  GivenRows(tableHeroUpgradeExpItemRuleDao, {{.id = 1, .level = 1, .rule = fmt::format("{},5", smallBook)}});
  const int64_t held = sample::PlayerOf(server).Count(sample::Item(smallBook));
  const int64_t isSealed = sample::PlayerOf(server).Count(sample::Item(logbook));
  auto offered = ExpMaterials::SelectAllExpCell({MaterialUse::HeroLevel, 10, 10});
  // Books go in groups of five, rounded up by (held + 4) / 5: 12 would make 3 groups, of 5, 5 and
  // 2. isSealed is a count, not a flag, and adds one entry at the end for each such book.
  ASSERT_EQ(std::ssize(offered), (held + 4) / 5 + isSealed);
  EXPECT_EQ(offered.back().GetUseLevel(), 45);
  offered.resize(offered.size() - isSealed);
  EXPECT_EQ(offered.front().CurNum, std::min<int64_t>(held, 5));
  // A remainder of 0 means a full last group: 10 % 5 is 0, but the last group holds 5. front and
  // back need at least one small book in the bag.
  EXPECT_EQ(offered.back().CurNum, held % 5 == 0 ? 5 : held % 5);
}

TEST_F(HeroLevels, ALevelThatTheServerTellsOfIsShown) {
  auto& screen = Open(FormationType::LevelUp);
  const auto* slot = screen.GetFormationScrollCell(brann);
  ASSERT_TRUE(slot);
  Push(msg::SCSyncHeroInfo{{msg::HeroPropertyInfo{
      .heroGuid = hero->heroGuid,
      .propertys = {msg::HeroPropertyKeyValue{.propertyType = msg::HeroProperty::HERO_LEVEL, .value = 39}}}}});
  KeepPicture("hero_pushed_level");
  EXPECT_EQ(TextOf(*slot, "heroLevel"), T("lv", 39));
}

TEST_F(Materials, AreTakenAsLongAsTheyFit) {
  struct Case {
    ExpItems chosen;
    int64_t room;
    std::vector<int> taken;
    int64_t sum;
  };
  // In the first case two of 100 fit into 250. One of 50 would fit the rest, but nothing is taken
  // from the stack after one that couldn't be used up. Books without points take no room, so all
  // three go in; an empty choice gives an empty list and a sum of 0.
  const Case cases[] = {
      {{Stack(1, 100, 3), Stack(2, 50, 4)}, 250, {2}, 200},
      {{Stack(1, 100, 2)}, 50, {1}, 100},                     // the first one even where it is too large
      {{Stack(2, 10, 1), Stack(1, 20, 1)}, 100, {1, 1}, 30},  // lower numbers first
      {{Stack(1, 0, 3)}, 10, {3}, 0},
      {{}, 10, {}, 0},
  };
  for (const Case& each : cases) {
    // Starts at -1, so a sum of 0 proves that SortItem wrote it.
    int64_t sum = -1;
    std::vector<int> taken;
    for (const auto& entry : ExpMaterials::SortItem(each.chosen, {.function = 7}, each.room, sum))
      taken.push_back(entry.UseNum);
    EXPECT_EQ(taken, each.taken);
    EXPECT_EQ(sum, each.sum);
  }
}

struct FlashSlider : Play {
  void SetUp() override {
    Play::SetUp();
    Node& node = MakeNode("bar", nullptr);
    node.GetOrAdd<Rect>();
    slider = node.Add<Slider>();
    bar = node.Add<LevelUpFlashSlider>();
  }
  void Fill(float percent, int times) {
    // The start is where the bar stands at the moment of the call, not where an earlier run will
    // end.
    bar->SetToPercent(bar->GetFrom(), percent, times, [this] { ++finished; }, [this] { ++full; });
  }
  Handle<Slider> slider;
  Handle<LevelUpFlashSlider> bar;
  int finished = 0, full = 0;
};

TEST_F(FlashSlider, RunsFullForEachLevelAlsoWhereTheBarEndsEarlier) {
  slider->SetMax(0.8f);
  Fill(0.9f, 4);
  EXPECT_TRUE(Until([&] { return finished == 1; }));
  // Four times means three full runs and a last one to the target. 0.9 lies above the maximum of
  // 0.8, so the bar stops there.
  EXPECT_EQ(full, 3);
  EXPECT_FLOAT_EQ(bar->GetFrom(), 0.8f);
  Fill(0.5f, 2);
  Fill(0.2f, 1);  // once the other is done
  EXPECT_TRUE(Until([&] { return finished == 3; }));
  // Two times add one full run and a single time adds none: 3 + 1 + 0 = 4.
  EXPECT_EQ(full, 4);
  EXPECT_FLOAT_EQ(bar->GetFrom(), 0.2f);

  Fill(0.9f, 2);
  Advance(0.3);
  // A stopped run must not report that it has finished, even after a long wait.
  bar->StopTween();
  Advance(2);
  EXPECT_EQ(finished, 3);
}
}
