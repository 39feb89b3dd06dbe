/*
 * Plays the cook, the pharmacy and the gem maker, together with the dialogs they share for making
 * a thing, showing the result and raising a skill. A test sets up energy, recipes or a skill
 * level, opens a page and taps through it, then checks the request sent, the stock or which page
 * is open. Energy is often written straight into the client's cache, which saves a round through
 * the server. The flag for work done by others is static and outlives a page, so a test that sets
 * it has to leave it off again.
 */
#include "data/items/BagData.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "features/equipment/crafting/workshops/MakeItem.h"
#include "features/equipment/crafting/workshops/UIMakeGem.h"
#include "features/equipment/crafting/workshops/UIMakeItemPage.h"
#include "features/equipment/crafting/workshops/UIMakeLevelUpPage.h"
#include "features/equipment/crafting/workshops/UIMakeMedicine.h"
#include "features/equipment/Events.h"
#include "features/player/CaptainTest.h"
#include "framework/audio/AudioTool.h"
#include "local_servers/state/Player.h"

namespace {
using enum msg::LifeSkillType;
using msg::ItemBaseType::ENERGY, msg::ItemBaseType::ITEM;
constexpr int fish = 212002, salt = 212003;

struct Workshops : CaptainTest {
  void SetUp() override {
    CaptainTest::SetUp();
    AudioTool::Instance().InitAudio();
  }
  static msg::ItemBase Thing(int id, int num) { return {.id = id, .type = ITEM, .num = num}; }
  static int64_t CountOf(int id) { return Root().GetItemCountById(id, ITEM); }
};

TEST_F(Workshops, TheCookMakesAsManyAsWereChosenAndThenShowsThem) {
  Open("UIMakeFood");
  Advance(1);
  Tap("btnMake");
  ASSERT_TRUE(PageManager::Instance().IsOpen("UIMakeItemPage"));
  const int64_t saltBefore = CountOf(salt);
  Tap("UIMakeItemPage/addMany");
  Tap("UIMakeItemPage/btnMake");
  const auto* asked = server.Last<msg::CSComposeItem>();
  ASSERT_TRUE(asked);
  // The dialog starts at one and addMany adds ten. Each dish takes one salt, so the stock falls by
  // the same 11.
  EXPECT_EQ(asked->num, 11);
  EXPECT_EQ(CountOf(salt), saltBefore - 11);
  EXPECT_FALSE(PageManager::Instance().IsOpen("UIMakeItemPage"));
  // The making dialog closes at once, but the result waits for the cooking to play out, which ends
  // between 2 and 3.2 seconds after the tap.
  Advance(2);
  EXPECT_FALSE(PageManager::Instance().IsOpen("UIMakeGetPage")) << "before the dish is ready";
  Advance(1.2);
  EXPECT_TRUE(PageManager::Instance().IsOpen("UIMakeGetPage"));
}

TEST_F(Workshops, TheCookCountsAnewAfterAVisitToAShop) {
  Coins().cacheCoin[ENERGY] = 0;
  Open("UIMakeFood");
  Advance(1);
  Tap("materialLess");
  EXPECT_TRUE(IsShown("UIMakeItemPage/materialLess"));
  Open("ShoppingPage");
  // The energy changes while the shop covers the dialog. The button can come back only if the
  // dialog counts again once the shop is closed.
  Coins().cacheCoin[ENERGY] = 100;
  ClosePage("ShoppingPage");
  Frames(3);
  EXPECT_TRUE(IsShown("UIMakeItemPage/btnMake"));
}

TEST_F(Workshops, EveryOtherDishIsDarkAlsoAcrossTheLevels) {
  server.Answer([](const msg::CSGetComposeList& asked) {
    msg::SCGetComposeList list{.lifeSkill = msg::LifeSkill{asked.skillType, 2}};
    // The levels come mixed, and each tab gathers its own: three dishes for level 1 and two for
    // level 2.
    for (const int level : {1, 2, 1, 1, 2})
      list.itemList.push_back(
          msg::LifeItem{.receivedItem = Thing(217001, 1), .energyCost = msg::ItemBase{}, .needSkillLevel = level});
    return list;
  });
  Open("UIMakeFood");
  const auto darkness = [] {
    std::vector<bool> isDark;
    for (const auto* view : FindAll<MakeItem>())
      isDark.push_back(view->node.Get<Plate>()->Paint() == theme::Paint::Well);
    return isDark;
  };
  EXPECT_THAT(darkness(), testing::ElementsAre(false, true, false));
  Press(*FindShown("tabs")->Children()[1]);
  Frames(3);
  // The count runs on from the first tab. Its dishes are 0, 1 and 2, so the second tab begins with
  // number 3, which is dark, and goes on with number 4, which is light.
  EXPECT_THAT(darkness(), testing::ElementsAre(true, false));
}

TEST_F(Workshops, ALevelThatWasGainedIsToldWhenTheResultCloses) {
  int told = 0;
  EventManager::AddEventListener(CommonEvent::ON_LIFESKILL_LEVELUP,
                                 Callback<void(int)>([&](int type) { told = type; }));
  // Opens a result that lies the given number of levels above the present one, and closes it
  // again. Nothing may be told while it is open. The return value is the skill that was told on
  // closing, or 0 if none was.
  const auto cook = [&](int level) {
    const int now = Me().GetLifeSkillByType(LIFE_COMPOSE_COOKING)->level;
    Open("UIMakeGetPage", MakeResult(msg::SCComposeItem{.receivedItem = Thing(217001, 1),
                                                        .skillInfo = msg::LifeSkill{LIFE_COMPOSE_COOKING, now + level},
                                                        .getExp = level * 4}));
    EXPECT_EQ(FindShown("maxExp") != nullptr, level == 0);
    EXPECT_EQ(told, 0);
    PageManager::Instance().ClosePage("UIMakeGetPage");
    Frames(2);
    // Empties told as well, so the next call starts from nothing.
    return std::exchange(told, 0);
  };
  EXPECT_EQ(cook(0), 0);
  EXPECT_EQ(cook(1), LIFE_COMPOSE_COOKING);
  // The listener holds a reference to a local variable, so it must be gone before the test
  // returns.
  EventManager::ClearListener();
}

// Exactly one of four parts may be visible for each case. The level is looked at before materials
// and energy, so the second case, which lacks all three, names the level. Missing energy counts as
// missing material for food but has a part of its own for medicine. Work given to others does not
// ask for the player's level, so 99 is no hindrance there.
TEST_F(Workshops, ADialogNamesTheFirstThingThatIsMissing) {
  const struct {
    const char* what;
    int type, needLevel, fishes, energy;
    bool isEntrust;
    std::string_view shown;
  } cases[] = {
      {"all is there", LIFE_COMPOSE_COOKING, 1, 2, 100, false, "btnMake"},
      {"level before material", LIFE_COMPOSE_COOKING, 99, 99999, 0, false, "levelLess"},
      {"no energy, food", LIFE_COMPOSE_COOKING, 1, 2, 0, false, "materialLess"},
      {"no energy, medicine", LIFE_COMPOSE_MEDICINE, 1, 2, 0, false, "enagleLess"},
      {"others know how", LIFE_COMPOSE_MEDICINE, 99, 2, 100, true, "btnMake"},
  };
  for (const auto& [what, type, needLevel, fishes, energy, isEntrust, shown] : cases) {
    // Set anew in every round, since the flag is static and would carry over from the case before.
    UIMakeMedicine::EntrustState = isEntrust;
    Coins().cacheCoin[ENERGY] = energy;
    Open("UIMakeItemPage",
         UIMakeItemPageParam{type, msg::LifeItem{.receivedItem = Thing(217001, 1),
                                                 .generalItems = {Thing(fish, fishes)},
                                                 .energyCost = msg::ItemBase{.type = ENERGY, .num = 5},
                                                 .needSkillLevel = needLevel}});
    for (const std::string_view part : {"btnMake", "levelLess", "materialLess", "enagleLess"})
      EXPECT_EQ(FindShown(fmt::format("UIMakeItemPage/{}", part)) != nullptr, part == shown) << what << ": " << part;
    PageManager::Instance().ClosePage("UIMakeItemPage");
    Frames(2);
  }
  // Tests that run later in the same process would otherwise start with it set.
  UIMakeMedicine::EntrustState = false;
}

TEST_F(Workshops, WhatIsScarcestDecidesHowOftenSomethingCanBeMade) {
  Coins().cacheCoin[ENERGY] = 9;
  const auto energy = msg::ItemBase{.type = ENERGY, .num = 2};
  const int fishes = static_cast<int>(CountOf(fish));
  EXPECT_EQ(MakeItem::GetCanMakeNumNoEnergy({Thing(fish, 3)}), fishes / 3);
  // Energy allows 9 / 2 = 4, and the smaller of the two limits counts. This holds only while the
  // sample player has at least 12 fish.
  EXPECT_EQ(MakeItem::GetCanMakeNum({Thing(fish, 3)}, energy), 4);
  // One material that the player lacks is enough to bring the number down to 0.
  EXPECT_EQ(MakeItem::GetCanMakeNum({Thing(fish, 3), Thing(999, 1)}, energy), 0);
  // A need of zero yields 0 and must not be divided by.
  EXPECT_EQ(MakeItem::GetCanMakeNumNoEnergy({Thing(fish, 0)}), 0);
  // An empty list also yields 0, though the energy alone would do for four.
  EXPECT_EQ(MakeItem::GetCanMakeNum({}, energy), 0);
}

TEST_F(Workshops, ThePharmacyLeavesTheWorkOfOthersBeforeItCloses) {
  Open("UIMakeMedicine");
  Advance(1);
  EXPECT_TRUE(FindShown("decompItem")) << "the first title of a grade is unfolded";
  Tap("entrustBtn");
  Advance(1);
  EXPECT_TRUE(UIMakeMedicine::EntrustState);
  Tap("btnMake");
  Tap("UIMakeItemPage/btnMake");
  ASSERT_TRUE(server.Last<msg::CSComposeItem>());
  EXPECT_EQ(server.Last<msg::CSComposeItem>()->isEntrust, 1);
  // Leaves time for the work to finish and the result to open, since that page has to be closed
  // before the pharmacy below can be used.
  Advance(5);
  PageManager::Instance().ClosePage("UIMakeGetPage");
  Advance(1);
  // The same button has two meanings: the first tap only goes back from the work of others to the
  // player's own, and the second closes the page.
  Tap("UIMakeMedicine/closeBtn");
  Advance(1);
  EXPECT_FALSE(UIMakeMedicine::EntrustState);
  EXPECT_TRUE(PageManager::Instance().IsOpen("UIMakeMedicine"));
  Tap("UIMakeMedicine/closeBtn");
  EXPECT_FALSE(PageManager::Instance().IsOpen("UIMakeMedicine"));
}

TEST_F(Workshops, EachKeepsItsOwnRecipesBelowAnotherOne) {
  // Waits before it reads, so that a page just opened or uncovered has filled its list.
  const auto recipes = [this] {
    Advance(1);
    std::vector<std::string> names;
    for (const auto* entry : FindAll<MakeItem>()) names.push_back(TextOf(*entry, "itemName"));
    return names;
  };
  Open("UIMakeFood");
  const auto own = recipes();
  // Two empty lists would be equal and the last check would prove nothing.
  ASSERT_FALSE(own.empty());
  Open("UIMakeMedicine");
  EXPECT_NE(recipes(), own);
  ClosePage("UIMakeMedicine");
  EXPECT_EQ(recipes(), own);
}

TEST_F(Workshops, TheNextGradeOfASkillHasItsPrice) {
  const int level = Me().GetLifeSkillByType(LIFE_COMPOSE_COOKING)->level;
  Open("UIMakeFood");
  Advance(1);
  Tap("btnLevelUp");
  Tap("levelUpBtn");
  EXPECT_EQ(Me().GetLifeSkillByType(LIFE_COMPOSE_COOKING)->level, level + 1);
  EXPECT_FALSE(PageManager::Instance().IsOpen("UIMakeLevelUpPage"));
  // At the new level the button for rising further is no longer shown.
  EXPECT_FALSE(FindShown("UIMakeFood/btnLevelUp"));

  Coins().cacheCoin[msg::ItemBaseType::COIN3] = 0;
  // The first half has already sent such a request, and Last would still find it.
  server.Forget();
  Open("UIMakeLevelUpPage", UIMakeLevelUpParam{LIFE_COMPOSE_JUMBO});
  Tap("levelUpBtn");
  EXPECT_FALSE(server.Last<msg::CSSkillLevelUp>());
}

TEST_F(Workshops, ThreeGemsOfAKindBecomeTheNextOne) {
  Open("UIMakeGem");
  Advance(1);
  Tap("syntheticGemTab");
  Tap("selectGemBtn");
  // No gem is picked between opening the choice and confirming it, so the id below is the one the
  // page chose by itself.
  Tap("gemConfirmBtn");
  Tap("syntheticGemButton");
  ASSERT_TRUE(server.Last<msg::CSGemCombine>());
  EXPECT_EQ(server.Last<msg::CSGemCombine>()->gemId, 230102) << "the first kind is chosen already";
  Frames(3);
  EXPECT_TRUE(PageManager::Instance().IsOpen("UIMakeGetPage"));
}
}
