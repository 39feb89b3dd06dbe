/*
 * Drives the catalogue screens against a scripted server and compares the texts shown, the
 * requests sent and the state kept in the shared QXDexData instance. The page tests open the
 * overview on a chosen tab, tap nodes by path and let simulated time pass, so that replies and
 * animations are through before a text is read. Other tests go below the screen: they hand made-up
 * rows to TargetStates and CatalogueTexts, or spawn single cards. Where a test replaces table rows
 * or server answers, it does so before the page opens, because the page builds its lists from
 * them.
 */
#include "data/settings/GameUserData.h"
#include "features/collections/catalogue/CatalogueTexts.h"
#include "features/collections/catalogue/QXDexCharacterGroupItem.h"
#include "features/collections/catalogue/QXDexData.h"
#include "features/collections/catalogue/QXDexPlotItem.h"
#include "features/collections/catalogue/TargetStates.h"
#include "kit/GivenRows.h"
#include "tables/TableQXDex.h"
#include "tables/TableQxDexActiveValueReward.h"
#include "tables/TableQXDexDescription.h"
#include "tables/TableSwitchCondition.h"
#include "ui/tabs/UITab.h"
#include "ui/widgets/Spawn.h"

#include "features/player/CaptainTest.h"

namespace {
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;
using enum ContentType;
using enum ActiveStateType;

// Hero ids from the sample data, where they are named Mira Castell and Captain Sable; the card
// texts further down depend on those names.
constexpr int mira = 112001, sable = 114001;

struct Catalogue : CaptainTest {
  // The first wait lets the page come up, since its tabs cannot be looked up earlier. The second
  // gives the chosen tab time to fill before a test reads or taps it.
  void OpenAt(int tab) {
    Open("QXDexOverviewPage");
    Advance(0.5);
    FindShown("QXDexOverviewPage/tabs")->Get<UITab>()->SwitchTab(tab);
    Advance(0.5);
  }
  // Needs the reward page to be on screen. The first button below its bar is taken as the one that
  // closes it.
  void CloseGains() {
    Press(*FindShown("m_RewardPage/.bar")->GetAllBelow<Button>().at(0));
    Frames(3);
  }
  static QXDexData& Collected() { return QXDexData::Instance(); }
  // Keeps the order in which the entries are held, so a caller can check the sorting with
  // ElementsAre. The category must have a list, because the result of ItemsOf is dereferenced; a
  // closed category has none.
  static std::vector<int> Ids(ContentType type) {
    std::vector<int> ids;
    for (const auto& item : *Collected().entries.ItemsOf(type)) ids.push_back(item->id);
    return ids;
  }
};

TEST_F(Catalogue, ATargetIsActivatedAndTheValueCountsUp) {
  OpenAt(2);
  KeepPicture("catalogue");
  EXPECT_EQ(TextOf("m_CurValueText"), "35");
  Tap("m_Items/card");
  EXPECT_THAT(Texts(), Contains("Reaches level 30"));
  Tap("m_SubItems/m_ActivateBtn");
  // Long enough for the reply and its gains to show. The number in the corner is still given more
  // time below.
  Advance(0.3);
  EXPECT_EQ(server.Last<msg::CSGetUnitAchievementReward>()->id, 1102);
  EXPECT_THAT(Texts(), Contains("+120"));
  Advance(1.5);
  // 35 before, plus 10 for target 1102. The wait has to outlast the counting animation, or a
  // number in between would be read.
  EXPECT_EQ(TextOf("m_CurValueText"), "45");
  EXPECT_EQ(TextOf("m_ActivationProgressText"), "2/4");
}

// Points gained on tab 2 must appear in the total of tab 1 without the page being opened again.
// The starting total is read from the screen, so the test depends on the gain of 10 but not on the
// sample total.
TEST_F(Catalogue, TheOverviewCountsWhatWasJustActivated) {
  OpenAt(1);
  const int before = std::stoi(TextOf("m_CurValueText"));
  auto& tabs = *FindShown("QXDexOverviewPage/tabs")->Get<UITab>();
  tabs.SwitchTab(2);
  Advance(0.5);
  Tap("m_Items/card");
  Tap("m_SubItems/m_ActivateBtn");
  Advance(0.5);
  // The gains lie over the overview and are put away before its tabs are used again.
  CloseGains();
  tabs.SwitchTab(1);
  Advance(0.5);
  EXPECT_EQ(TextOf("m_CurValueText"), std::to_string(before + 10));
}

TEST_F(Catalogue, EverythingIsActivatedAtOnceAndThenNothingIsLeft) {
  OpenAt(4);
  Tap("activateAll");
  Advance(2.5);
  EXPECT_THAT(Texts(), Contains(HasSubstr("Crew renown")));
  EXPECT_EQ(TextOf("m_CurValueText"), "35");
  EXPECT_FALSE(Collected().entries.HasRedTarget());
  CloseGains();
  // Empties the record of requests. Without this, the request from the first tap would still be
  // found and the last check could not show that the second tap sent nothing.
  server.Forget();
  Tap("activateAll");
  EXPECT_THAT(Tips(), Contains("Nothing waits to be activated"));
  EXPECT_FALSE(server.Last<msg::CSGetAllUnitAchievementRewards>());
}

TEST_F(Catalogue, NewStepsOfTheLadderAreCelebratedOnce) {
  OpenAt(1);
  Tap("finishBtn");
  EXPECT_TRUE(PageManager::Instance().IsOpen("PokedexPrizePage"));
  // Leaves the celebration time to run through its new steps before the count is read.
  Advance(8);
  EXPECT_EQ(TextOf("attributeCount"), "2");
  ClosePage("PokedexPrizePage");
  Frames(3);
  EXPECT_EQ(TextOf("m_TotalValueText"), "60");
  EXPECT_FALSE(FindShown("globalBtnEffect"));
  // No time passes between this tap and the check. With no new step to celebrate, the count has to
  // stand there immediately, unlike the first time, when it was given 8 seconds.
  Tap("finishBtn");
  EXPECT_EQ(TextOf("attributeCount"), "2") << "at once";
}

// The reward id tells how far the ladder has been claimed. From 0 the next step opens at 10, so 9
// fails and 10 passes; after step 2 a value of 10 is too little and 30 is enough. An unknown id
// such as 987654 can claim at 10 just as 0 can, and -1 leaves nothing to claim even at 999. On a
// classic server the value is held against the total progress of 400, so 399 fails and 400 passes.
TEST_F(Catalogue, AStepCanBeClaimedOnceItsValueIsReached) {
  const struct {
    int rewardId, value;
    bool isClassic, canBeClaimed;
  } cases[] = {
      {0, 9, false, false}, {0, 10, false, true},    {2, 10, false, false}, {987654, 10, false, true},
      {2, 30, false, true}, {-1, 999, false, false}, {1, 399, true, false}, {1, 400, true, true},
  };
  for (const auto& [rewardId, value, isClassic, canBeClaimed] : cases) {
    Account().isClassicServer = isClassic;
    // Type 0 in the message is what the client reads back as ALL.
    server.Push(msg::SCGetAllUnitAchievementInfos{
        .activeInfos = {
            msg::ActiveValueInfo{.type = 0, .rewardId = rewardId, .activeValue = value, .totalProgress = 400}}});
    Frames(2);
    EXPECT_EQ(Collected().CanGetActiveValueReward(ALL), canBeClaimed) << rewardId << " " << value;
  }
  // The last case leaves the flag set, so it is put back here.
  Account().isClassicServer = false;
}

TEST_F(Catalogue, ItemsAloneAreToldToo) {
  // This row carries an item in Reward3 and no attribute or renown. The reward page must open for
  // such a target as well.
  GivenRows(tableQXDexDao, {{.ID = 1, .Type = 1, .Targets = "1,112001", .SubType = 1, .Reward3 = "1001,215001,5"}});
  // An empty record means the target does not count as activated yet when its reward arrives.
  server.Answer([](const msg::CSGetAllUnitAchievementInfos&) { return msg::SCGetAllUnitAchievementInfos{}; });
  Open("QXDexOverviewPage");
  Advance(0.5);
  server.Push(msg::SCGetUnitAchievementReward{.id = 1});
  Frames(3);
  EXPECT_TRUE(FindShown("m_RewardPage/m_SubTitle"));
}

// The prize page is opened directly, without the overview before it, and must still show the count
// that belongs to reward id 3 in the server's answer.
TEST_F(Catalogue, TheLadderIsKnownToThoseWhoComeFromElsewhere) {
  server.Answer([](const msg::CSGetAllUnitAchievementInfos&) {
    return msg::SCGetAllUnitAchievementInfos{.activeInfos = {msg::ActiveValueInfo{.type = 0, .rewardId = 3}}};
  });
  Open("PokedexPrizePage");
  Advance(0.5);
  EXPECT_EQ(TextOf("attributeCount"), "2");
}

TEST_F(Catalogue, ASkipShowsOnlyTheLastNewStep) {
  // Sets up by hand what the overview would have left behind: step 1 was the last one shown and
  // step 4 has been reached, so steps 2 to 4 are new.
  Collected().m_ActiveValueInfoDict[CHARACTER] = {};
  Collected().s_CurContentType = CHARACTER;
  Collected().s_CurBarID = 1;
  Collected().s_LastBarID = 4;
  Open("PokedexPrizePage");
  Frames(5);
  // Tapping the mask skips ahead. The count must be the final 3 straight away, and once the mask
  // has gone the current step must have caught up with step 4.
  Tap("controlMask");
  EXPECT_EQ(TextOf("attributeCount"), "3");
  Advance(4);
  EXPECT_FALSE(FindShown("controlMask"));
  EXPECT_EQ(Collected().s_CurBarID, 4);
}

TEST_F(Catalogue, EntriesAreOrderedByWhatCanBeDone) {
  GivenRows(tableQXDexDao, {{.ID = 1, .Type = 5, .Targets = "2,410001"},
                            {.ID = 2, .Type = 5, .Targets = "2,420001"},
                            {.ID = 3, .Type = 5, .Targets = "2,430001;2,440001"},
                            {.ID = 4, .Type = 5, .Targets = "2,410002"},
                            {.ID = 5, .Type = 4, .Targets = "4,1"},
                            {.ID = 6, .Type = 4, .Targets = "4,1"},
                            {.ID = 7, .Type = 10, .Targets = "7,1"}});
  // Puts the opening condition out of reach, so that HeroActionPictorial gets no list at all,
  // which the last check relies on. It has to happen before the page builds its entries.
  tableSwitchConditionDao.GetById("HeroActionPictorial")->conditionParam = "99";
  const msg::SCGetAllUnitAchievementInfos records{
      .equipSuitAchievements = {
          msg::EquipSuitAchievement{.tag = "2,410001", .state = 1, .variate = 1},
          msg::EquipSuitAchievement{.tag = "2,420001", .equipIds = {420001}},
          msg::EquipSuitAchievement{.tag = "2,430001;2,440001", .equipIds = {430001}, .variate = 1},
          msg::EquipSuitAchievement{.tag = "2,410002", .equipIds = {410002}, .variate = 1}}};
  server.Answer([&](const msg::CSGetAllUnitAchievementInfos&) { return records; });
  Open("QXDexOverviewPage");
  // Entry 4 has its single piece and a variate of 1, entry 3 has one piece of two, entry 1 comes
  // with state 1, and entry 2 has its piece but no variate, which puts it last.
  EXPECT_THAT(Ids(EQUIPMENT), ElementsAre(4, 3, 1, 2));
  // Second place is entry 3 with the targets 430001 and 440001. The record lists just the first,
  // so the pieces differ.
  EXPECT_TRUE(Collected().entries.ItemsOf(EQUIPMENT)->at(1)->pieces[0].isCollected);
  EXPECT_FALSE(Collected().entries.ItemsOf(EQUIPMENT)->at(1)->pieces[1].isCollected);
  // Rows 5 and 6 share the target "4,1", so the first title entry counts both of them.
  EXPECT_EQ(Collected().entries.ItemsOf(TITLE)->front()->totalActivationProgress, 2);
  EXPECT_FALSE(Collected().entries.ItemsOf(HeroActionPictorial)) << "the feature is closed";
}

TEST_F(Catalogue, TargetsFollowTheCrewAndTheServersRecords) {
  // The hero record holds 5 skill points, outfit 77 and, in the last braces, the rows already
  // activated, here row 8. Ship 130001 stands at level 2.
  const msg::SCGetAllUnitAchievementInfos records{
      .heroAchievements = {msg::HeroAchievement{
          "1,112001", msg::SingleHeroInfo{.skillPointNum = 5, .fashionIds = {77}}, {8}}},
      .shipAchievements = {msg::ShipAchievement{.tag = "3,130001", .level = 2}}};
  // Rows 1 and 8 differ in nothing but their id, and 8 is ACTIVE because the record lists it.
  // Limits are inclusive: 5 skill points meet a Param of 5, and ship level 2 meets 2 but not 3.
  // Hero 112001 passes 39 and misses 41, while outfit 78 is not among the recorded {77}.
  // Unreadable targets and an unknown Type give UNABLE_TO_ACTIVATE.
  const struct {
    TableQXDex row;
    ActiveStateType state;
  } cases[] = {
      {{.ID = 1, .Type = 1, .Targets = "1,112001", .SubType = 0}, UNABLE_TO_ACTIVATE},
      {{.ID = 8, .Type = 1, .Targets = "1,112001", .SubType = 0}, ACTIVE},
      {{.ID = 1, .Type = 1, .Targets = "1,112001", .SubType = 1, .Param = 39}, TO_ACTIVATE},
      {{.ID = 1, .Type = 1, .Targets = "1,112001", .SubType = 1, .Param = 41}, UNABLE_TO_ACTIVATE},
      {{.ID = 1, .Type = 1, .Targets = "1,111001", .SubType = 1, .Param = 1}, UNABLE_TO_ACTIVATE},  // without a record
      {{.ID = 1, .Type = 1, .Targets = "1,111001", .SubType = 4, .Param = 0}, TO_ACTIVATE},  // but this needs none
      {{.ID = 1, .Type = 1, .Targets = "1,112001", .SubType = 3, .Param = 5}, TO_ACTIVATE},
      {{.ID = 1, .Type = 1, .Targets = "1,112001", .SubType = 5, .Param = 78}, UNABLE_TO_ACTIVATE},
      {{.ID = 1, .Type = 1, .Targets = "nonsense", .SubType = 1}, UNABLE_TO_ACTIVATE},
      {{.ID = 1, .Type = 3, .Targets = "3,130001", .SubType = 1, .Param = 3}, UNABLE_TO_ACTIVATE},
      {{.ID = 1, .Type = 3, .Targets = "3,130001", .SubType = 1, .Param = 2}, TO_ACTIVATE},
      {{.ID = 1, .Type = 3, .Targets = "3,130002", .SubType = 0}, UNABLE_TO_ACTIVATE},
      {{.ID = 1, .Type = 99, .Targets = "1,1"}, UNABLE_TO_ACTIVATE},
  };
  for (const auto& [row, state] : cases)
    EXPECT_EQ(TargetStates{records}.GetItemState(row), state) << row.Targets << " " << row.SubType << " " << row.Param;

  // Must be announced before the call that logs it. An unknown SubType is reported as bad table
  // data and still yields a usable state.
  ExpectError("表数据异常");
  const TableQXDex beyond{.ID = 1, .Type = 1, .Targets = "1,112001", .SubType = 7, .Param = 50};
  EXPECT_EQ(TargetStates{records}.GetItemState(beyond), UNABLE_TO_ACTIVATE);
}

TEST_F(Catalogue, TextsNameWhoGainsWhat) {
  const TableQXDexDescription level{.Text = "Level {0}", .ParamCount = 1, .ParamType = 1};
  const TableQXDexDescription outfit{.Text = "{1} of {0}", .ParamCount = 2, .ParamType = 2};
  // For Type 3 the number is shown one higher than the row's Param, so 3 becomes 4; for Type 1 it
  // is shown as it stands.
  EXPECT_EQ(CatalogueTexts::GetConditionText(&level, {.Type = 3, .Param = 3}), "Level 4");
  EXPECT_EQ(CatalogueTexts::GetConditionText(&level, {.Type = 1, .Param = 3}), "Level 3");
  // The target names the outfit alone. Its hero is found from it and fills {0}, while the outfit's
  // own name fills {1}.
  EXPECT_EQ(CatalogueTexts::GetConditionText(&outfit, {.Type = 9, .Targets = "6,1120012"}),
            "Wreck diver of Mira Castell");
  EXPECT_EQ(CatalogueTexts::GetConditionText(nullptr, {}), "");
  // Both heroes are named once and share the gains: Reward1 gives attribute 1 as a flat 100,
  // Reward2 gives the renown.
  EXPECT_EQ(CatalogueTexts::GetPropText({.Targets = "1,112001;1,111001", .Reward1 = "1,100", .Reward2 = 5}),
            "Mira Castell、Joran Pike Attack+100, renown+5");
  // Reward4 is a fraction, so 0.05 is written as 5%. IsGlobalProp puts "All heroes" in place of
  // names, and no targets are needed.
  EXPECT_EQ(CatalogueTexts::GetPropText({.Reward2 = 5, .Reward4 = "1,0.05", .IsGlobalProp = 1}),
            "All heroes: Attack+5%, renown+5");
}

TEST_F(Catalogue, ClassicServersTellHowMuchIsComplete) {
  // Echoes the category asked for, so the same answer fits whichever tab sends the request.
  server.Answer([](const msg::CSGetQxdexNostalgiaInfo& asked) {
    return msg::SCGetQxdexNostalgiaInfo{.dexType = asked.dexType, .tableId = 2, .rewardState = 1};
  });
  server.Answer([](const msg::CSGetQxdexNostalgiaReward&) {
    return msg::SCGetQxdexNostalgiaReward{{msg::ItemBase{.id = 215001, .type = 1001, .num = 10}}};
  });
  // Set before the page opens, because the classic layout shows gatherRewardsBtn and hides
  // finishBtn.
  Account().isClassicServer = true;
  OpenAt(2);
  EXPECT_EQ(TextOf("m_ActiveValueText"), "Completed");
  EXPECT_EQ(TextOf("m_TotalValueText"), "400");
  EXPECT_FALSE(FindShown("finishBtn"));
  Tap("gatherRewardsBtn");
  Advance(0.3);
  Tap("rewardBtn");
  Advance(0.3);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  Account().isClassicServer = false;
}

TEST_F(Catalogue, AKeepsakeCountsDownToItsEnd) {
  server.Answer([](const msg::CSGetQxdexNostalgiaInfo&) {
    // The end is worked out when the request is answered, 2.5 seconds ahead. Advancing by 3.5
    // passes it while the page stays open, so the text has to change by itself.
    return msg::SCGetQxdexNostalgiaInfo{.tableId = 1, .titleState = 1, .endTime = TheClock().UnixMilliseconds() + 2500};
  });
  Open("PokedexReviewNostalgiaRewardPage", 0);
  EXPECT_THAT(TextOf("titleInfo"), HasSubstr("Yours for another"));
  Advance(3.5);
  EXPECT_EQ(TextOf("titleInfo"), "This title has run out");
}

TEST_F(Catalogue, WildRepliesLeaveThePageUsable) {
  OpenAt(2);
  const int before = Collected().ActiveValue(CHARACTER);
  // Delivers the reply to one request twice. The value may rise by 10 once, not by 20.
  server.answersTwice = true;
  Ask(msg::CSGetUnitAchievementReward{.id = 1102});
  Advance(0.5);
  EXPECT_EQ(Collected().ActiveValue(CHARACTER), before + 10);
  server.answersTwice = false;
  // Ids that no table knows, and one of a hidden category, must neither break the page nor block
  // the way out, which is why the test goes on to close everything by hand.
  server.Push(msg::SCGetUnitAchievementReward{.id = 987654});
  server.Push(msg::SCGetUnitAchievementReward{.id = 1501});  // of a category that is not shown
  server.Push(msg::SCGetActiveValueReward{.currentRewardId = 987654});
  server.Push(msg::SCGetAllUnitAchievementRewards{{-1, 987654}});
  Advance(1);
  ClosePage("PokedexPrizePage");
  Frames(3);
  CloseGains();
  Tap("QXDexOverviewPage/closeBtn");
  Advance(1);
  EXPECT_FALSE(PageManager::Instance().IsOpen("QXDexOverviewPage"));
}

TEST_F(Catalogue, CardsOfGroupsTellWhoIsMissing) {
  Open("QXDexOverviewPage");
  Node& root = FindShown("QXDexOverviewPage/nothing") ? *FindShown("QXDexOverviewPage")
                                                      : PageManager::Instance().CurrentPage()->node;
  auto* plot = Spawn<QXDexPlotItem>("restobundle/pages/QXDexPlotItem", root);
  ASSERT_TRUE(plot);
  // The states run parallel to the ids: Mira and the ship are there, Sable is missing.
  plot->Refresh({.id = 1101,
                 .state = TO_ACTIVATE,
                 .title = "Two old friends",
                 .rewardItem = "1001,215001,5",
                 .heroIds = {mira, sable},
                 .shipIds = {130001},
                 .heroStates = {true, false},
                 .shipStates = {true}});
  Frames(2);
  Press(FindShown("QXDexPlotItem/card") ? *FindShown("QXDexPlotItem/card") : plot->node);
  Frames(2);
  // Heroes come first, then ships, joined by plus signs. Those who are there are green and those
  // who are missing are red.
  EXPECT_THAT(Texts(), Contains("<color=#5C8016FF>Mira Castell</color>+<color=#D2575AFF>Captain Sable</color>+"
                                "<color=#5C8016FF>Sandpiper</color>"));
  plot->GetReward();
  // No frame passes after GetReward, so the button has to go without waiting for anything.
  EXPECT_FALSE(FindShown("QXDexPlotItem/m_ActivateBtn"));
  // Takes the first card away before the next one is spawned, so the lookups that follow cannot
  // find its nodes.
  Destroy(&plot->node);

  auto* group = Spawn<QXDexCharacterGroupItem>("restobundle/pages/QXDexCharacterGroupItem", root);
  ASSERT_TRUE(group);
  // Two of the three sub items are ACTIVE and the third keeps its default state; the tip is
  // expected to add up to +20.
  group->Refresh(
      {.id = 1101, .subItemDatas = {{.id = 1101, .state = ACTIVE}, {.id = 1111, .state = ACTIVE}, {.id = 1103}}},
      {"Friends", {mira, sable}, {true}}, {{{"Mira", true}}});
  group->ShowTips();
  Frames(2);
  EXPECT_THAT(Texts(), Contains("+20"));
}
}
