/*
 * Shows daily activities as cards in a strip and checks when a press on one may enter its
 * activity. The fixture opens a small page registered below, fills its strip and lets it come to
 * rest; the card in the centre announces its rewards through an event, which the page stores.
 * Pressing a card at the side first brings it to the centre, and only a press after it has settled
 * there leads on. The last test skips the cards and asks the entrance directly.
 */
#include <gmock/gmock.h>

#include "data/activities/DoubleActivityData.h"
#include "engine/drawing/Display.h"
#include "features/festivals/daily/MyUGUIEnhanceItem.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "ui/Events.h"
#include "ui/pages/QXPage.h"
#include "ui/scrolling/EnhanceScrollView.h"

using testing::Contains;
using testing::IsSupersetOf;
using Module = msg::DailyActivityModuleType;

namespace {
// Listens to the selection event for as long as it is open and keeps the last rewards announced,
// which is how the tests learn which card was chosen.
struct TodayPage : QXPage {
  Ui<EnhanceScrollView> cards{this, "cards"};
  std::string rewards;
  void DoOpen() override { On(CommonEvent::ON_DailyActivitySelectOneItem, &TodayPage::Select); }
  void Select(const std::string& chosen) { rewards = chosen; }
};
// Registers the page under its name, without which OpenPage could not create it.
PageClass<TodayPage> entry{"TodayPage"};

struct DailyActivityCard : Paged {
  Handle<TodayPage> page;

  void SetUp() override {
    Paged::SetUp();
    GivenTables();
  }

  // The module's index is written into the reward, so a reward text such as "1001,109,1" tells
  // which card it came from.
  static msg::DailyActivityInfo Activity(int module, const char* title) {
    return {.moduleIndex = module,
            .moduleTitle = title,
            .reward = fmt::format("1001,{},1", module),
            .isOpen = 1,
            .description = "Sail out and bring back what you find",
            .totalTimes = 5,
            .leftTimes = 2,
            .recommondTip = "All day"};
  }
  // The card at index closed is locked, and -1 locks none. With hidden set, the strip is filled
  // while inactive and switched on only afterwards.
  void Open(const std::vector<msg::DailyActivityInfo>& activities, int closed = -1, bool hidden = false) {
    OpenPage("TodayPage");
    page = PageManager::Instance().GetPage<TodayPage>();
    page->cards->node.SetActive(!hidden);
    page->cards->Show(activities, [=](MyUGUIEnhanceItem& card, const msg::DailyActivityInfo& activity, int index) {
      card.SetInitUIData(activity, index != closed, index, "Opens at level 40");
    });
    page->cards->node.SetActive(true);
    Advance(0.5);
  }
  Node& Card(int index) { return page->cards->Items()[index]->node; }
};
}

TEST_F(DailyActivityCard, OpensOnlyOnceItHasRestedInTheCentre) {
  // The entrance is static and outlives the test, so its callback may not refer to a local
  // variable. The counter is static for that reason and is set back to 0 for a repeated run.
  static int entered;
  static const DailyActivityEntrance gathering{Module::COLLECTION, [] { ++entered; }};
  entered = 0;
  Data<DoubleActivityData>().state = true;
  Data<DoubleActivityData>().dropData = {static_cast<int>(DoubleActivityType::EXP_RAID)};
  auto raid = Activity(Module::ACTIVITY_RAID_TYPE, "Raids");
  raid.getPrize = 1;
  Open({raid, Activity(Module::COLLECTION, "Gathering"), Activity(Module::ARENA_TYPE, "Arena")}, 2);
  if (const char* file = getenv("PICTURE")) SavePicture(file);
  EXPECT_THAT(Texts(), IsSupersetOf<std::string>({"Raids", "×2", T("dailyActivityLeftTime", "2/5")}));
  EXPECT_EQ(page->rewards, "1001,6,1");

  // The selection changes before the card has come to rest. After 0.25 seconds the rewards are
  // already those of card 1, yet a press does not enter; after 0.5 seconds it does, and exactly
  // once.
  Press(Card(1));
  Advance(0.25);
  EXPECT_EQ(page->rewards, "1001,109,1");
  Press(Card(1));
  EXPECT_EQ(entered, 0);
  Advance(0.25);
  Press(Card(1));
  EXPECT_EQ(entered, 1);

  Press(Card(2));
  Advance(0.5);
  Press(Card(2));
  EXPECT_THAT(Texts(), Contains("Opens at level 40"));
}

TEST_F(DailyActivityCard, FilledWhileHiddenItOpensAllTheSame) {
  Open({Activity(Module::ARENA_TYPE, "Arena"), Activity(Module::MAZE_TYPE, "Maze")}, 0, true);
  Press(Card(0));
  EXPECT_THAT(Texts(), Contains("Opens at level 40"));
}

TEST_F(DailyActivityCard, SaysWhyItsActivityCannotBeEntered) {
  auto team = Activity(Module::DAILY_TEAM_TASK, "Team tasks");
  team.leftTimes = 0;
  const std::pair<msg::DailyActivityInfo, const char*> cases[] = {
      {team, "timesTodayUseUp"},
      {{.moduleIndex = Module::SECRETPLACEFIGHT}, "SecretActivityEndTip"},
      {{.moduleIndex = Module::LADDER_WAR_TYPE}, "LadderWar_SeasonTimeNotArrived"},
      {{.moduleIndex = Module::DRIFT_BOT}, "notopenyield"},
  };
  for (const auto& [activity, tip] : cases) {
    DailyActivityEntrance::Open(activity);
    EXPECT_THAT(Texts(), Contains(T(tip)));
  }
  // A refusal ends with its tip; none of the four may have opened a page as well.
  EXPECT_EQ(PageManager::Instance().CurrentPage(), nullptr);
}
