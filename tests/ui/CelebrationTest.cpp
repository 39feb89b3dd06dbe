/*
 * Raises what the banners for fight power, titles and new features listen to, and counts the
 * children of the UIEffectManager node to see what is shown. The tests run on a bare page, Quay,
 * which can pass for the town page because some banners depend on that. Time is advanced by hand,
 * so the checks also fix when a banner comes, changes and goes.
 */
#include <gmock/gmock.h>

#include "data/Events.h"
#include "data/red_points/RedPointTips.h"
#include "engine/widgets/Image.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/GivenRows.h"
#include "protocol/titles.h"
#include "ui/effects/FightPowerEffectManager.h"
#include "ui/effects/NewFuncOpenEffectManager.h"
#include "ui/effects/NewTitleEffectManager.h"
#include "ui/pages/QXPage.h"

namespace {
using testing::Contains;
using testing::Not;

class Quay : public QXPage {
  Ui<Button> sail{this, "sail"};

 public:
  // PageInit runs while the node bears the borrowed name, so it takes the page for the one named.
  // The own name is put back at once.
  void Rename(const std::string& name) {
    const std::string own = node.Name();
    node.SetName(name);
    PageInit();
    node.SetName(own);
  }
};
PageClass<Quay> quay{"QuayTestPage"};

struct Celebrations : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenTables();
    OpenPage("QuayTestPage");
  }
  void TearDown() override {
    // This has to come before the base class tears down, since InTown dereferences the open page.
    InTown(false);
    Paged::TearDown();
  }
  static void InTown(bool value) {
    PageManager::Instance().GetPage<Quay>()->Rename(value ? "TownPage" : "QuayTestPage");
  }
  static const std::vector<Node*>& Shown() { return UIEffectManager::Instance().node.Children(); }
  static void PowerChanges(int64_t delta) { EventManager::TriggerEvent(CommonEvent::ON_FightPowerChanged, delta); }
};

TEST_F(Celebrations, OfFightPowerShowOnlyChangesWorthTelling) {
  using enum FightPowerPlayState;
  struct Case {
    bool inTown;
    FightPowerPlayState state;
    int64_t delta;
    std::string sign;  // none: no banner
  };
  // In town a gain of 3000 is passed over and 3001 is told, while a loss of 2000 is told already.
  // Elsewhere 8 is too little and 9 is enough. The play state then filters by direction.
  const Case cases[] = {{true, Always, 3000, ""},         {true, Always, 3001, "+"}, {true, Always, -2000, "−"},
                        {false, Always, -8, ""},          {false, Always, 9, "+"},   {false, OnlyIncrease, -500, ""},
                        {false, OnlyDecrease, -500, "−"}, {false, Never, 500, ""},   {false, Always, 123456789, "+"}};
  auto& banners = FightPowerEffectManager::Instance();
  banners.InitializeFightPowerListener();
  for (const auto& [inTown, state, delta, sign] : cases) {
    SCOPED_TRACE(delta);
    InTown(inTown);
    banners.SetPlayState(state);
    PowerChanges(delta);
    Advance(1.1);  // the banner before it would still be there
    // One banner at most may be there, so one left over from the case before would fail the count.
    ASSERT_EQ(Shown().size(), sign.empty() ? 0u : 1u);
    if (!sign.empty()) EXPECT_THAT(Texts(), testing::IsSupersetOf({sign, std::to_string(std::abs(delta))}));
  }
  KeepPicture("fight_power");
}

TEST_F(Celebrations, OfFightPowerWaitForAPageAndShowTheNewestChange) {
  auto& banners = FightPowerEffectManager::Instance();
  banners.InitializeFightPowerListener();
  // Changes are held until the group ends, and then a single banner comes for the newest, 1000. At
  // 0.4 s its number is still running up, at 1.1 s it has arrived.
  banners.BeginDelayPlayingGroup();
  PowerChanges(700);
  PowerChanges(1000);
  Advance(1);
  EXPECT_TRUE(Shown().empty());
  banners.EndDelayPlayingGroup();
  Advance(0.4);
  EXPECT_EQ(Shown().size(), 1u);
  EXPECT_THAT(Texts(), Not(Contains("1000")));  // it still counts
  Advance(0.7);
  EXPECT_THAT(Texts(), Contains("1000"));
}

TEST_F(Celebrations, OfTitlesComeOnceEachAndGoWithATap) {
  RedPoints().Init();
  auto& banners = NewTitleEffectManager::Instance();
  banners.Initialize();
  // Title 1 comes twice but counts once, and title 2 is taken back by state 0 before it was shown.
  // Titles 1 and 3 remain, so two taps empty the screen.
  for (const auto& [state, title] : {std::pair{1, 1}, {1, 1}, {1, 2}, {0, 2}, {1, 3}}) {
    server.Push(msg::SCOnTitleChanged{.state = state, .titleId = title});
  }
  Advance(1);
  KeepPicture("new_title");
  EXPECT_TRUE(RedPoints().IsMsgContainsValue(msg::RedPointType::NEW_TITLE));
  ASSERT_EQ(Shown().size(), 1u);
  EXPECT_EQ(Shown()[0]->Find("scale/tihuan")->Get<Image>()->Sprite()->name, "title_1");
  for (const size_t left : {1, 0}) {
    Press(*Shown().at(0)->Find("Mask"));
    Advance(0.5);
    EXPECT_EQ(Shown().size(), left);
  }
  banners.Unitialize();
}

TEST_F(Celebrations, OfNewFeaturesWaitForTheTownAndFlyToTheirButtons) {
  auto& banners = NewFuncOpenEffectManager::Instance();
  banners.Initialize();
  // Recruit is announced twice and Shut is closed again while the player is out of town, which
  // leaves Recruit and Arena to be shown.
  for (const auto& [isOpen, name] :
       {std::pair{true, "Recruit"}, {true, "Shut"}, {true, "Arena"}, {true, "Recruit"}, {false, "Shut"}}) {
    banners.SwitchStateUpdate(isOpen, name);
  }
  Advance(2);
  EXPECT_TRUE(Shown().empty());

  InTown(true);
  Advance(1);
  KeepPicture("new_function");
  ASSERT_EQ(Shown().size(), 1u);
  const Handle<Node> emblem = Shown()[0]->Find("scale/tihuan_image");
  EXPECT_TRUE(emblem->Active());
  EXPECT_EQ(emblem->LocalPosition(), Vec3{});
  // The emblem rests in the middle at 1 s and sits on its button at 3 s. Arena has its turn at 4.5
  // s, and at 8 s nothing is left.
  Advance(2);
  EXPECT_EQ(emblem->LocalPosition(), (Vec3{440, -300, 0}));
  Advance(1.5);
  EXPECT_THAT(Texts(), Contains("Arena"));
  Advance(3.5);
  EXPECT_TRUE(Shown().empty());
  banners.Unitialize();
}
}
