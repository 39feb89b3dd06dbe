/*
 * Plays the older and the newer expeditions through their pages against a local server. Most tests
 * open a page, tap nodes by name, and then read the visible texts or the requests that the server
 * has received. Tab 1 holds the offers and tab 0 the missions already taken; a mission moves from
 * one to the other when heroes are sent. Time passes only as the tests advance it, so hours go by
 * in a few frames. Where both kinds behave alike, one parameterised test covers them; reward
 * strips and hero filters are checked directly, without a page.
 */
#include <gmock/gmock.h>

#include "data/activities/FestivalDropData.h"
#include "data/player/PlayerRoleData.h"
#include "data/settings/GameUserData.h"
#include "engine/widgets/Toggle.h"
#include "features/expeditions/Events.h"
#include "features/expeditions/Expedition.h"
#include "features/expeditions/lists/ExpeditionTimmer.h"
#include "features/expeditions/missions/ExpeditionDetailPageParam.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/InScene.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "kit/game/Sent.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "protocol/activity.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameNpcManager.h"
#include "tables/TableConfig.h"
#include "tables/TableHeroGroup.h"
#include "tables/TableShowTheirDepartments.h"
#include "tables/TableTextBlo.h"
#include "ui/pages/PageManager.h"

namespace {
using enum msg::NewExpeditionState;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

constexpr int tailWind = 260001;

struct Expeditions : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    AudioTool::Instance().InitAudio();
  }
  void Open(const Expedition& expedition) {
    OpenPage(expedition.page);
    Frames(4, 0.1);
  }
  // Of the cards, from the top.
  std::vector<std::string> Marks() const {
    // Keeps just the four state labels out of all visible texts. Their order is kept too, so a
    // test can compare where a card stands as well as its state.
    return All(Texts(), [](const std::string& text) {
      return text == "Collect" || text == "Hurry" || text == "Given up" || text == "Rewarded";
    });
  }
};

// The newer one's records, as its server would send them.
msg::NewExpeditionMission Mission(int64_t guid, int state, int64_t endTime = 0) {
  // Only the guid, the state and the end vary; the mission id stays 201, one that the newer tables
  // know.
  return {.missionId = 201, .missionGuid = guid, .state = state, .endTime = endTime};
}

// The parameter is a pointer to one of two static expeditions, so a test can tell them apart by
// comparing addresses, as the name generator below does.
struct BothExpeditions : Expeditions, testing::WithParamInterface<const Expedition*> {};
INSTANTIATE_TEST_SUITE_P(Each, BothExpeditions, testing::Values(&Expedition::older, &Expedition::newer),
                         [](const auto& which) { return which.param == &Expedition::older ? "Older" : "Newer"; });

TEST_P(BothExpeditions, HeroesAreSentAwayAndComeBackWithTheirReward) {
  const Expedition& expedition = *GetParam();
  for (const auto& hero : sample::PlayerOf(server).heroes) hero->star = 3;  // as the mission asks
  Open(expedition);
  KeepPicture(fmt::format("{}_away", expedition.page));
  Tap("getRewardBtn");  // of those who are back already
  EXPECT_TRUE(IsShown("GetPage"));
  ClosePage("GetPage");
  Frames(3);
  EXPECT_THAT(Marks(), Contains("Rewarded"));

  Tap("tabs/1");
  Advance(1);
  KeepPicture(fmt::format("{}_offers", expedition.page));
  Tap("detailBtn");
  KeepPicture(fmt::format("{}_mission", expedition.page));
  Tap("fightBtn");
  EXPECT_THAT(Texts(), Contains(T("ExpeditionHero")));
  Tap("fightHeros/0/seat");
  KeepPicture(fmt::format("{}_heroes", expedition.page));
  Tap("scroll/items/0/card");
  Tap("scroll/items/1/card");
  Tap("pannel/confirmBtn");
  KeepPicture(fmt::format("{}_chosen", expedition.page));
  Tap("fightBtn");
  KeepPicture(fmt::format("{}_started", expedition.page));
  Advance(1.2);
  EXPECT_FALSE(PageManager::Instance().IsOpen(expedition.missionPage));
  EXPECT_TRUE(IsShown("acceped"));

  Tap("tabs/0");
  EXPECT_THAT(Marks(), Not(Contains("Collect")));
  // The one that was collected is marked as rewarded by now. The three that must turn to "Collect"
  // are the two that were still under way at the start and the one just sent.
  Frames(2, 4 * 3600);  // until the longest mission is over
  Frames(4, 0.1);
  EXPECT_EQ(std::ranges::count(Marks(), "Collect"), 3);
  KeepPicture(fmt::format("{}_back", expedition.page));
}

TEST_P(BothExpeditions, TailWindBringsACrewHomeSooner) {
  Open(*GetParam());
  Tap("skipBtn");
  KeepPicture("skip");
  Tap("selectCtrl/addBtn");
  Tap("selectCtrl/addBtn");
  // Thirty minutes already cover the 25 that are left, so the third press can add nothing and
  // brings up the message about the maximum instead. Overshooting the rest is allowed; going on
  // after that is not.
  EXPECT_EQ(TextOf("InExecutionSkipPannel/timeText"), "00:30:00");
  Tap("selectCtrl/addBtn");
  EXPECT_THAT(Texts(), Contains(T("ExecuteMax")));  // 25 minutes are left
  Tap("InExecutionSkipPannel/confirmBtn");
  // The mask stays up while the time runs down on screen. It must be there right after the
  // confirmation and be gone once the animation is over, and by then the second mission has turned
  // from "Hurry" to "Collect".
  EXPECT_TRUE(IsShown("mask"));
  Advance(0.6);
  KeepPicture("skipping");
  Advance(4);
  EXPECT_FALSE(IsShown("mask"));
  EXPECT_THAT(Marks(), ElementsAre("Collect", "Collect", "Hurry"));

  // Takes whatever tail wind the server's player still holds. The count is read in the same call,
  // so the stock ends at zero however much of it was spent above.
  auto& me = sample::PlayerOf(server);
  me.Take(sample::Item(tailWind, static_cast<int>(me.Count(sample::Item(tailWind)))));
}

TEST_P(BothExpeditions, WhoIsCalledBackMovesToTheTop) {
  Open(*GetParam());
  Tap("giveUpBtn");
  Tap("MessageBoxWindow/BtnOK");
  Advance(1);
  // Both kinds put the given-up mission ahead of the one still under way, but only the older kind
  // puts it ahead of a finished one as well.
  if (GetParam() == &Expedition::older)
    EXPECT_THAT(Marks(), ElementsAre("Given up", "Collect", "Hurry"));
  else
    EXPECT_THAT(Marks(), ElementsAre("Collect", "Given up", "Hurry"));
  KeepPicture("given_up");
}

TEST_P(BothExpeditions, AMissionThatWasTakenIsOnlyShown) {
  Open(*GetParam());
  // Forgetting here, after the page has loaded, makes the empty list at the end cover both steps
  // that follow: neither opening the mission nor pressing a seat may send a request.
  server.Forget();
  Press(CenterOf(*FindShown("detailBtn/taskName")));
  Frames(4, 0.1);
  EXPECT_TRUE(PageManager::Instance().IsOpen(GetParam()->missionPage));
  EXPECT_TRUE(IsShown("battleIcon"));
  EXPECT_FALSE(IsShown("fightBtn"));
  EXPECT_TRUE(IsShown("fightHeros/0/heroIcon"));
  Tap("fightHeros/0/seat");
  // On an offer the same press opens the list of heroes to choose from; a mission that was taken
  // must keep its crew.
  EXPECT_FALSE(IsShown("pannel"));
  EXPECT_TRUE(server.Received().empty());
  KeepPicture(fmt::format("{}_taken", GetParam()->page));
}

TEST_F(Expeditions, TheFirstReplyChoosesTheTab) {
  // A finished mission still counts as under way because its reward waits to be collected. One
  // that is rewarded, dropped or merely on offer does not, and the page then turns to the offers.
  constexpr struct {
    int state;
    bool isUnderWay;
  } cases[] = {{DOING, true}, {FINISH, true}, {REWERD, false}, {DROPED, false}, {CANACCEPT, false}};
  for (const auto& [state, isUnderWay] : cases) {
    server.Reply(msg::SCGetNewExpeditionInfo{{Mission(1, state, sample::InHours(1))}, 1});
    server.Answer([&](const msg::CSGetNewExpeditionInfo&) {});
    server.Forget();
    Open(Expedition::newer);
    // The last request is the one that counts, as it names the tab on which the page has settled:
    // 0 for missions under way, 1 for offers. The tab is chosen on opening, so each round closes
    // the page before the next state is tried.
    EXPECT_EQ(server.Last<msg::CSGetNewExpeditionInfo>()->infoType, isUnderWay ? 0 : 1) << state;
    EXPECT_EQ(IsShown("InExecutionItem(Clone)"), isUnderWay) << state;
    ClosePage("NauticaPage");
    Frames(2);
  }
}

TEST_F(Expeditions, AnotherPressOnATabAsksForItsMissionsAnew) {
  Open(Expedition::newer);
  // The repeated 1 presses a tab that is already on. It must send exactly one request like any
  // other press, and the toggle must not switch itself off.
  for (const int tab : {0, 1, 1, 0}) {
    server.Forget();
    Tap(fmt::format("tabs/{}", tab));
    ASSERT_EQ(server.Received().size(), 1u);
    EXPECT_EQ(server.Last<msg::CSGetNewExpeditionInfo>()->infoType, tab);
    EXPECT_TRUE(FindShown(fmt::format("tabs/{}", tab))->Get<Toggle>()->On());
  }
}

TEST_F(Expeditions, ANewListEndsWhatTheMaskIsFor) {
  Open(Expedition::newer);
  // No haste is asked of the server here: the animation and the mask are started by hand. The
  // pushed message alone then has to take the mask away.
  FindShown("timer")->Get<ExpeditionTimmer>()->PlayDescAnim(600'000);
  EventManager::TriggerEvent(CommonEvent::ON_EXECUTION_MASK_ON);
  Frames(1);
  EXPECT_TRUE(IsShown("mask"));
  Push(msg::SCDropNewMissionConditions{});
  Frames(3);
  EXPECT_FALSE(IsShown("mask"));
}

TEST_F(Expeditions, ASecondHasteDoesNotSilenceTheEndOfTheFirst) {
  Open(Expedition::newer);
  auto& timer = *FindShown("timer")->Get<ExpeditionTimmer>();
  int ended = 0;
  // One callback serves every animation that this timer plays. The second starts a second after
  // the first, and both ends have to be reported, hence 2 and not 1; whoever waits for the first
  // would otherwise wait in vain.
  timer.Init(sample::InHours(9), [&] { ++ended; });
  timer.PlayDescAnim(600'000);
  Advance(1);
  timer.PlayDescAnim(600'000);
  Advance(4);
  EXPECT_EQ(ended, 2);
}

TEST_F(Expeditions, TailWindHelpsAlsoAfterALookAtAnotherPage) {
  Open(Expedition::newer);
  Tap("skipBtn");
  OpenPage("BagPage");
  Frames(4, 0.1);
  Tap("BagPage/.bar/close");
  Frames(4, 0.1);
  // The count is taken after the return from the other page, because coming back may itself ask
  // for the list. Any rise from here on is due to the confirmation.
  const auto asked = Sent<msg::CSGetNewExpeditionInfo>(server);
  Tap("InExecutionSkipPannel/confirmBtn");
  Frames(4, 0.1);
  EXPECT_GT(Sent<msg::CSGetNewExpeditionInfo>(server), asked);
}

TEST_F(Expeditions, AStoryThatHidesThePageLeavesItWhole) {
  // Hides the whole UI for two frames and shows it again without closing a page. The test does
  // this twice while the page is busy: first during the haste, then while the cards are still
  // coming in.
  const auto hideAWhile = [this] {
    PageManager::Instance().HideUI();
    Frames(2, 0.1);
    PageManager::Instance().ShowUI();
    Frames(4, 0.1);
  };
  Open(Expedition::newer);
  Tap("skipBtn");
  Tap("InExecutionSkipPannel/confirmBtn");
  EXPECT_TRUE(IsShown("mask"));
  hideAWhile();
  EXPECT_TRUE(Until([] { return !IsShown("mask"); }, 10));
  Frames(4, 0.1);  // the list is asked for anew

  Press("tabs/1");
  Frames(3);
  // Proves that the list is only partly filled when the UI is hidden. If both cards were there
  // already, the count at the end would say nothing about filling being resumed.
  EXPECT_LT(std::ranges::count(Texts(), "Plan it"), 2);  // they come in one by one
  hideAWhile();
  Advance(1);
  EXPECT_EQ(std::ranges::count(Texts(), "Plan it"), 2);
}

TEST_F(Expeditions, AMissionThatNoTableKnowsShowsNothingOfTheOneBefore) {
  for (const auto* expedition : {&Expedition::older, &Expedition::newer}) {
    // The known mission has to come first: it fills the seats, and 999 must then show none of them
    // when the same page is opened again.
    for (const int missionId : {expedition == &Expedition::older ? 101 : 201, 999}) {
      OpenPage(expedition->missionPage, ExpeditionDetailPageParam{.mission = msg::NewExpeditionMission{
                                                                      .missionId = missionId, .state = CANACCEPT}});
      Frames(3);
      EXPECT_EQ(IsShown("fightHeros/0/seat"), missionId != 999) << missionId;
      ClosePage(expedition->missionPage);
      Frames(3);
    }
  }
}

TEST_F(Expeditions, TheServerIsAskedOnceWhenTimeIsOver) {
  // The mission ends in 5000 ms and the server goes on calling it under way even after that. The
  // page therefore has to ask again, but at a pace of one request a second: one after five
  // seconds, two after six. Asking on every frame would flood the server.
  server.Reply(msg::SCGetNewExpeditionInfo{{Mission(1, DOING, sample::Now() + 5000)}, 1});
  server.Answer([&](const msg::CSGetNewExpeditionInfo&) {});
  Open(Expedition::newer);
  server.Forget();
  Advance(5);
  EXPECT_EQ(server.Received().size(), 1u);  // it still says that they are away, and has a second to think
  Advance(1);
  EXPECT_EQ(server.Received().size(), 2u);
}

TEST_F(Expeditions, OtherMissionsCostSomethingAfterAWhile) {
  Open(Expedition::newer);
  Tap("tabs/1");
  // Each round checks the label before it spends a refresh, so it counts down from the full number
  // to 1. After the last free one the label disappears, and the next press costs something.
  for (int free = TableConfig::expeditionFreeRefreshCount; free > 0; --free) {
    EXPECT_EQ(TextOf("refreshTimes"), T("Free_Times_2", free, TableConfig::expeditionFreeRefreshCount));
    Tap("refreshBtn", 2);
  }
  EXPECT_FALSE(IsShown("refreshTimes"));
  KeepPicture("paid_refresh");
  server.Forget();
  Tap("refreshBtn");
  // Pressing the button now only brings up the question with the price of 10. The request must
  // wait for the confirmation, so that nothing is paid by a single tap.
  EXPECT_FALSE(server.Last<msg::CSRefreshNewExpeditionMission>());
  EXPECT_THAT(Texts(), Contains(T("Buy_Refresh_Tips", 10, T("itemBaseCoinType3"))));
  Tap("MessageBoxWindow/BtnOK");
  EXPECT_TRUE(server.Last<msg::CSRefreshNewExpeditionMission>());
}

TEST_F(Expeditions, ACardHasRoomForThreeRewards) {
  using Pairs = std::vector<std::pair<int, int>>;  // id and count
  // Returns what a card would show for the given rewards as pairs of id and count, which makes the
  // order and the cut at three easy to compare.
  const auto strip = [](const Expedition& expedition, const Pairs& rewards) {
    msg::NewExpeditionMission mission{.missionId = 102};
    for (const auto& [id, count] : rewards) mission.rewards.push_back(sample::Item(id, count));
    Pairs shown;
    for (const auto& reward : expedition.RewardStripOf(mission)) shown.emplace_back(reward->id, reward->num);
    return shown;
  };
  constexpr int herb = 212001, ore = 211001, plank = 211002;
  // Only neighbours with the same id are added up: 2 and 3 herbs become 5, while the last herb
  // stays apart because ore stands between. Four rewards thus fit into three places.
  EXPECT_EQ(strip(Expedition::newer, {{herb, 2}, {herb, 3}, {ore, 1}, {herb, 1}}),
            (Pairs{{herb, 5}, {ore, 1}, {herb, 1}}));
  EXPECT_EQ(strip(Expedition::newer, {{herb, 2}}), (Pairs{{herb, 2}}));
  // The older kind appends money and experience, both with id 0, behind the mission's own rewards,
  // as far as there is room.
  EXPECT_EQ(strip(Expedition::older, {{herb, 2}}), (Pairs{{herb, 2}, {0, 3000}, {0, 600}}));  // money and experience

  Push(msg::SCPushFestivalDropActivity{
      .state = 1,
      .infos = {msg::FestivalDropDetail{.conditionType = static_cast<int>(FestivalDropType::EXPEDITION),
                                        .awards = {sample::Item(plank)}}}});
  // The festival's plank takes the third place from the last herb when the mission's own rewards
  // fill the strip. With only two of them, as in the next line, money comes third, and neither
  // experience nor the plank is shown.
  EXPECT_EQ(strip(Expedition::older, {{herb, 2}, {ore, 1}, {herb, 1}}), (Pairs{{herb, 2}, {ore, 1}, {plank, 1}}));
  EXPECT_EQ(strip(Expedition::older, {{herb, 2}, {ore, 1}}), (Pairs{{herb, 2}, {ore, 1}, {0, 3000}}));
}

TEST_F(Expeditions, HeroesAreFoundByTheirKind) {
  Heroes heroes;
  for (const int id : {111001, 112001, 112003}) heroes.push_back(Role().GetHeroData(id));
  // A filter without a predicate lets everybody through, which is how the first entry of a list
  // works. The result keeps the order of the heroes.
  const auto fitting = [&](const HeroSelectors::Filter& filter) {
    return Each(All(heroes, [&](const HeroData& hero) { return !filter.fits || filter.fits(hero); }),
                &HeroData::heroId);
  };
  const auto older = HeroSelectors::ByTypeAndGroup(heroes);
  ASSERT_EQ(older.filters[0].size(), 3u);  // everybody, and the two kinds that are there
  EXPECT_THAT(fitting(older.filters[0][2]), ElementsAre(112001));
  EXPECT_THAT(fitting(older.filters[1][2]), ElementsAre(112001, 112003));

  GivenRows(tableHeroGroupDao, {{.heroGroupId = 1}, {.heroGroupId = 2, .parentGroupId = 4}});
  const auto newer = HeroSelectors::ByClassAndBreak(heroes);
  EXPECT_THAT(fitting(newer.filters[0][0]), ElementsAre(111001, 112001, 112003));
  EXPECT_THAT(fitting(newer.filters[0][3]), ElementsAre(112001, 112003));  // a group takes in those below it
  EXPECT_THAT(fitting(newer.filters[0][10]), ElementsAre(111001));
  // The level is raised after the filters were made. Their predicates receive the hero at the time
  // of the call, so they judge the present level.
  heroes[1]->breachLevel = 2;
  EXPECT_THAT(fitting(newer.filters[1][2]), ElementsAre(112001));

  // On a classic server the first list comes from the departments table, with the row's title as
  // its name. Three rows give two entries because the second is hidden, so the hero of row 3 is
  // found at index 2.
  Account().isClassicServer = true;
  GivenRows(tableShowTheirDepartmentsDao, {{.id = 1, .ClassGroup = 8, .HeroID = 111001, .Title = "Cooks"},
                                           {.id = 2, .ClassGroup = 5, .HeroID = 112001, .ishide = 1},
                                           {.id = 3, .ClassGroup = 3, .HeroID = 112003}});
  const auto divisions = HeroSelectors::ByClassAndBreak(heroes).filters[0];
  ASSERT_EQ(divisions.size(), 3u);  // everybody, and the two that are not hidden
  EXPECT_EQ(divisions[1].name, "Cooks");
  EXPECT_THAT(fitting(divisions[2]), ElementsAre(112003));
  Account().isClassicServer = false;
}

// Runs in the town scene instead of on a bare page, so the audio has to be set up here. The town's
// button leads to the newer page, and the talk with the harbour master to the other one.
TEST_F(InScene, TheHarbourLeadsToBothExpeditions) {
  constexpr int harbourMaster = 100101;
  AudioTool::Instance().InitAudio();
  Advance(1);
  Press("TownPage/Yuanzheng");
  Advance(0.5);
  EXPECT_TRUE(PageManager::Instance().IsOpen("NauticaPage"));
  ClosePage("NauticaPage");
  Frames(4);

  JoyStickManager::NotifyClickObj(*GameNpcManager::Instance().FindNpcByNpcId(harbourMaster));
  ASSERT_TRUE(Until([] { return FindShown("Choice[Option]-1001001-4"); }, 20));
  Advance(3);
  KeepPicture("harbour_master");
  Press("Choice[Option]-1001001-4");
  EXPECT_TRUE(Until([] { return PageManager::Instance().IsOpen("UIExpeditionPage"); }));
}
}
