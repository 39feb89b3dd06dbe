/*
 * Checks tab bars, single tabs and small controls from which pages are put together. Their nodes
 * are made by Blank without a template, or by Make from a short text that names nodes, components
 * and fields. Clicks and switches pass a number to a recorder, and the tests compare those numbers
 * with the looks that are shown. Mind how a widget counts: UITab numbers its tabs from 1, while
 * the columns and TabSelectGroup count from 0.
 */
#include "engine/drawing/Display.h"
#include "features/recruit/video/ChangeHeroTab.h"
#include "features/welfare/carnival/TabBtnItem.h"
#include "framework/events/EventManager.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "startup/updates/ExtendResourcePanel.h"
#include "tables/TableHero.h"
#include "tables/TableScrollsSystem.h"
#include "tables/TableVideoRecruitConfig.h"
#include "tables/TableVideoRecruitSlider.h"
#include "tables/TableVideoRecruitUI.h"
#include "ui/buttons/EasyStateButton.h"
#include "ui/buttons/Switcher.h"
#include "ui/buttons/TipBtn.h"
#include "ui/Events.h"
#include "ui/OnCanvas.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/SelectNumSliderCtrl.h"
#include "ui/selectors/UGUISwitcher.h"
#include "ui/selectors/UGUIToggle.h"
#include "ui/tabs/LeftTopSelectTab.h"
#include "ui/tabs/SelectTabCommponent.h"
#include "ui/tabs/TabBtnGroup.h"
#include "ui/tabs/TabItem.h"
#include "ui/tabs/TabSelectGroup.h"
#include "ui/tabs/UGUILeftSelectTab.h"
#include "ui/tabs/UITab.h"

using testing::ElementsAre;

namespace {
struct Tabs : OnCanvas {
  std::vector<int> heard;
  // The recorder holds a pointer to the fixture, so a widget must not call it after the test has
  // ended.
  auto Hear() {
    return [this](int index) { heard.push_back(index); };
  }
};

// Counts how often a click reaches it, which would show a listener that was added twice.
struct CountingTab : TabSelectItem {
  Ui<Button> button{this, "", &CountingTab::Count};
  int clicks = 0;
  void Count() { ++clicks; }
};

struct HarbourPage : QXPage {
  Ui<Text> title{this, "title"};
  Ui<UITab> tabs{this, "tabs"};
  Ui<SelectNumCtrl> barrels{this, "barrels"};
  Ui<SelectNumSliderCtrl> ropes{this, "ropes"};
  Ui<UGUISwitcher> music{this, "music"}, sound{this, "sound"};
  Ui<Switcher> lantern{this, "lantern"};
  Ui<UGUIToggle> remember{this, "remember"};
  Ui<EasyStateButton> claim{this, "claim"};
  Ui<TipBtn> help{this, "help"};
  Ui<SelectTabCommponent> regions{this, "regions"};

  void DoOpen() override {
    title = "Harbour";
    tabs->InitTab({"Daily", "Weekly", "Voyage"}, {});
    // Tabs count from 1 here, so this chooses Daily, and the hint goes to Weekly.
    tabs->SwitchTab(1);
    tabs->SetHint(2, true);
    barrels->Init(1, 5);
    // The value starts at the lowest, 1, so adding 30 gives the 31 that the test looks for.
    ropes->Init(1, 99);
    ropes->Add(30);
    sound = false;
    // 7 and 8 are the keys of the regions, but OnClickTab takes an index, so 0 is North.
    regions->InitTabList({7, 8}, {"North", "South"}, {});
    regions->OnClickTab(0);
  }
};
PageClass<HarbourPage> entry{"HarbourPage"};
struct KitPage : Paged {};
}

TEST_F(KitPage, WorksWithoutATemplate) {
  OpenPage("HarbourPage");
  Advance(0.5);
  if (const char* file = getenv("PICTURE")) EXPECT_TRUE(SavePicture(file));
  auto& page = *PageManager::Instance().GetPage<HarbourPage>();
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Daily", "Weekly", "31", "North"}));
  Press("tabs/itemClone2");
  // Pressing a tab does not take its hint away.
  EXPECT_TRUE(page.tabs->GetTabItem(2)->hint->ActiveInTree());
  Press("barrels/addBtn");
  EXPECT_EQ(page.barrels->Value(), 2);
  Press(*page.help);
  Frames(1);
  EXPECT_TRUE(Find("ExplainPage"));
}

TEST_F(KitPage, TheDownloadPanelNamesOnlyTheNetworkWhileNothingComes) {
  MakeNode("panel", Find("Canvas")).Add<ExtendResourcePanel>();
  Frames(2);
  EXPECT_THAT(Texts(), testing::Contains(testing::StartsWith("Using")));
  // A speed would end in /s, and without a download there is none to tell.
  EXPECT_THAT(Texts(), testing::Not(testing::Contains(testing::EndsWith("/s"))));
}

TEST_F(Tabs, ARefusedClickChangesNothingButCodeMayStillSwitch) {
  auto& bar = Blank<UITab>("bar");
  // The condition refuses clicks on tab 2. The second InitTab does not replace the three tabs: a
  // bar that is filled stays as it is.
  bar.InitTab({"One", "Two", "Three"}, Hear(), {.conditionCallBack = [](int index) { return index != 2; }});
  bar.InitTab({"Other"}, {});
  bar.SetTabShow(1, false);
  // With tab 1 hidden, 2 is the first one shown, and code may choose it in spite of the condition.
  bar.SwitchActiveTab();
  EXPECT_TRUE(bar.GetTabItem(2)->select->Active());
  EXPECT_EQ(bar.CurrentValue(), 2);
  // A switch stops input for a moment, which is why the presses below wait 0.4 seconds.
  EXPECT_FALSE(bar.GetTabItem(3)->uibtn->TakesInput());
  Advance(0.4);
  Press("itemClone3");
  Advance(0.4);
  Press("itemClone2");
  // Neither the switch by code nor the refused press on tab 2 is reported.
  EXPECT_THAT(heard, ElementsAre(3));
  EXPECT_TRUE(bar.GetTabItem(3)->select->Active());
  EXPECT_TRUE(bar.GetTabItem(2)->unSelect->Active());

  // Two names for three tabs are not taken at all, not even for the first two.
  bar.RefreshTabName({"Too", "few"});
  EXPECT_THAT(Texts(), ElementsAre("Two", "Three"));
  bar.RefreshTabName({"A", "B", "C"});
  bar.HideLastTabItem();
  // There is no tab 9, so nothing changes. Tabs 1 and 3 are hidden by now, which leaves the second
  // name alone.
  bar.SwitchTab(9);
  EXPECT_THAT(Texts(), ElementsAre("B"));
}

TEST_F(Tabs, ABarThatWasFilledWhileHiddenCanBeUsed) {
  Node& panel = MakeNode("panel", canvas);
  panel.rect->Stretch();
  panel.SetActive(false);
  auto& bar = Blank<UITab>("bar", &panel);
  bar.InitTab({"One", "Two"}, Hear());
  // The switch is reported even while the panel is hidden. If it stops input there, that must not
  // last: a press one frame after the panel is shown has to count.
  bar.SwitchTab(1);
  panel.SetActive(true);
  Frames(1);
  Press("itemClone2");
  EXPECT_THAT(heard, ElementsAre(1, 2));
  EXPECT_FALSE(bar.GetTabItem(1)->select->Active());
}

TEST_F(Tabs, SingleTabsMayBeFilledWhileHiddenAndStillHearAClickOnce) {
  Node& panel = MakeNode("panel", canvas);
  panel.SetActive(false);
  // These are filled before they were ever active. Showing them afterwards must neither lose their
  // texts nor connect the click a second time.
  Blank<TabBtnItem>("day", &panel).Init(1, "Day 1");
  Blank<TabItem>("scroll", &panel).SetData(5, {.name = "Tides"}, true, 0, {});
  auto& own = Blank<CountingTab>("own", &panel);
  own.SetTabTxt("Crew");
  panel.SetActive(true);
  EXPECT_THAT(Texts(), ElementsAre("Day 1", "Tides", "Crew"));
  own.button->Click();
  EXPECT_EQ(own.clicks, 1);
}

TEST_F(Tabs, OneDayLooksSelectedAndAllOthersDoNot) {
  // The text starts with the first day selected: on0 and off1 show. Moving to the second day takes
  // two calls, one for the selected looks and one for the unselected.
  auto& days = *Make(R"(days +TabBtnGroup m_SelectedTabBtns=[@on0, @on1] m_UnselectedTabBtns=[@off0, @off1]
  on0
  on1 active=false
  off0 active=false
  off1
)")
                    .Get<TabBtnGroup>();
  days.ShowBtn(days.node.Find("on1"));
  days.HideBtn(days.node.Find("off1"));
  EXPECT_TRUE(Find("on1") && Find("off0") && !Find("on0") && !Find("off1"));
}

TEST_F(Tabs, ObjectsThatAreNoTabsLeaveAGap) {
  auto& bar = Blank<UITab>("bar");
  auto& third = Blank<UITabItem>("third", &bar.node);
  // Neither the null nor the canvas is a UITabItem, yet both keep their number. So the third
  // object stays tab 3 and gets the third name.
  bar.InitTab({"A", "B", "C"}, {nullptr, canvas, &third.node}, Hear(), {});
  EXPECT_EQ(bar.GetTabItem(2), nullptr);
  EXPECT_EQ(bar.GetTabItem(3), &third);
  EXPECT_THAT(Texts(), ElementsAre("C"));
}

TEST_F(Tabs, AGroupSelectsItsFirstItemEachTimeItIsShown) {
  // The text shows the second item as selected, so the checks prove that the group itself chose
  // the first and corrected the looks.
  Node& node = Make(R"(group +TabSelectGroup defultSelectFirst=true
  items
    a pos=(-200,0,0) +Image +Button +TabSelectItem
      selectObj active=false
    b pos=(200,0,0) +Image +Button +TabSelectItem
      selectObj
)");
  EXPECT_TRUE(Find("a/selectObj"));
  EXPECT_FALSE(Find("b/selectObj"));
  Press("items/b");
  EXPECT_EQ(node.Get<TabSelectGroup>()->curSelectIndex, 1);
  EXPECT_FALSE(Find("a/selectObj"));
  node.SetActive(false);
  // Being shown again drops the choice of the second item.
  node.SetActive(true);
  EXPECT_EQ(node.Get<TabSelectGroup>()->curSelectIndex, 0);
}

TEST_F(Tabs, ADayIsLockedUntilItHasTasks) {
  auto& day = Blank<TabBtnItem>("day");
  EventManager::AddEventListener(
      CommonEvent::ACTIVITY_SERVECARNIVAL_TABITEM,
      Callback<void(const TabBtnItem::Tasks&, int)>([&](const TabBtnItem::Tasks&, int id) { heard.push_back(id); }));
  day.Init(4, "Day 4");
  // The day has no tasks yet, so the press shows the lock and reports nothing; the one id heard at
  // the end comes from the later press.
  Press(day);
  EXPECT_TRUE(Find("lockSelect"));
  // Tasks in state 0 or 2 light no red point; one task in state 1 is enough to do so.
  day.SetData({msg::CarnivalTask{.taskState = 0}, msg::CarnivalTask{.taskState = 2}});
  EXPECT_FALSE(Find("tabRedPoint"));
  day.SetData({msg::CarnivalTask{.taskState = 2}, msg::CarnivalTask{.taskState = 1}});
  // 7 is another day than 4, so this one looks unselected. The press that follows reports the id
  // but does not select the day by itself.
  day.SetState(7);
  Press(day);
  EXPECT_TRUE(Find("tabRedPoint") && Find("unSelect") && !Find("lockSelect"));
  EXPECT_THAT(heard, ElementsAre(4));
}

TEST_F(Tabs, AScrollShowsWhetherItIsLocked) {
  auto& tab = Blank<TabItem>("scroll");
  // Without data there is nobody to tell of the click, and the press logs an error instead.
  ExpectError("ClickEvent is null");
  Press(tab);
  tab.SetData(5, {.name = "Tides", .icon = "on;off"}, false, 0, Hear());
  // 6 is not the id of this tab, so it looks unselected, and the false given above makes it look
  // locked. With true and its own id 5 it looks selected and open.
  tab.RefreshState(6);
  EXPECT_TRUE(Find("UnSelectLock") && !Find("UnSelectUnLock") && !Find("red"));
  tab.SetData(5, {.name = "Tides", .icon = "on;off"}, true, 0, Hear());
  tab.RefreshState(5);
  EXPECT_TRUE(Find("select") && !Find("UnSelectLock") && Find("red"));
  Press(tab);
  EXPECT_THAT(heard, ElementsAre(5));
}

TEST_F(Tabs, PairsOfLooksAreSwitchedByTheirButtons) {
  Node& node = Make(R"(bar +LeftTopSelectTab selectObject=[@on0, @on1] unSelectObject=[@off0, @off1]
  on0
  on1 active=false
  off0 active=false
  off1 +Image +Button onClick=@/.LeftTopSelectTab.Switch(1)
)");
  // The button in the text calls Switch(1), which turns both pairs of looks over to index 1 and
  // hands that index to this action.
  node.Get<LeftTopSelectTab>()->selectAction = Hear();
  Press("off1");
  EXPECT_TRUE(Find("on1") && Find("off0") && !Find("on0") && !Find("off1"));
  EXPECT_THAT(heard, ElementsAre(1));
}

TEST_F(Tabs, AColumnUsesItsTabsAgainAndHeedsItsPause) {
  auto& column = Blank<SelectTabCommponent>("column");
  column.CD = &column.node.Add<ButtonCDComponent>();
  column.InitTabList({1, 2, 3}, {"A", "B", "C"}, Hear());
  // The second filling has one tab fewer. The tab left over must not show its old name, and the
  // keys are replaced, so index 1 now means 9.
  column.InitTabList({8, 9}, {"X", "Y"}, Hear());
  EXPECT_THAT(Texts(), ElementsAre("X", "Y"));
  EXPECT_EQ(column.GetCacheKeyByItemIndex(1), 9);
  const auto& tabs = Find("unSelectRoot")->Children();
  Press(*tabs[1]);
  Advance(1.5);
  EXPECT_EQ(column.CD->GetCdTime(), 1);
  // Still within the pause that the first press began, so this one is not reported. The same press
  // counts once the pause is taken off the column.
  Press(*tabs[0]);
  Advance(1.6);
  column.CD = nullptr;
  Press(*tabs[0]);
  // The index of the tab is reported, not its key.
  EXPECT_THAT(heard, ElementsAre(1, 0));
}

TEST_F(Tabs, AColumnWithLinesIsMadeAnew) {
  auto& column = Blank<UGUILeftSelectTab>("column");
  std::vector<int> keys;
  const auto lines = [&] {
    return std::ranges::count_if(column.node.Children(),
                                 [](const Node* child) { return child->Name().starts_with("linePref("); });
  };
  column.InitTabList({1, 2, 3}, std::vector<std::string>{"A", "B", "C"}, Hear(),
                     [&](Node&, int key) { keys.push_back(key); });
  // Lines stand between tabs: three tabs have two lines, two tabs have one.
  EXPECT_EQ(lines(), 2);
  column.InitTabList({8, 9}, std::vector<std::string>{"X", "Y"}, Hear());
  // The lines of the first filling are counted as children until they are gone, so a frame passes
  // before the next count.
  Frames(1);
  EXPECT_EQ(lines(), 1);
  // The second filling passes no callback for its tabs, so it adds no keys.
  EXPECT_THAT(keys, ElementsAre(1, 2, 3));
  EXPECT_THAT(Texts(), ElementsAre("X", "Y"));
  column.OnClickTab(1);
  EXPECT_THAT(heard, ElementsAre(1));
}

TEST_F(Tabs, TheBannerOfARecruitNamesItsHero) {
  GivenRows(tableVideoRecruitUIDao, {{.id = 7}, {.id = 8}, {.id = 9}});
  GivenRows(tableHeroDao, {{.heroId = 8, .heroName = "Lookout"}, {.heroId = 9, .heroName = "Cook"}});
  GivenRows(tableVideoRecruitConfigDao, {{.id = 4, .value = "Within"}, {.id = 5, .value = "pulls"}});
  GivenRows(tableVideoRecruitSliderDao, {{.NeedCount = 60}, {.NeedCount = 120}});
  auto& banner = Blank<ChangeHeroTab>("banner");
  // Tabs count from 1. The second takes the row with id 8, whose hero is the Lookout, and the
  // second count, 120, between the words of rows 4 and 5. Hero 7 has no row, so choosing the first
  // tab has to get by without a name.
  banner.SetHeroTab(1);
  banner.SetHeroTab(2);
  Frames(1);
  EXPECT_THAT(Texts(), ElementsAre("Within", "120", "pulls", "Lookout"));
}
