/*
 * Plays the tavern by taps and compares what was sent, what is shown and what the local server's
 * sample player has afterwards. Enter opens the page of one pool and waits until its button can be
 * used; a test then taps, waits for the result page and reads the last CSDoRecruit. Where a test
 * must prove that nothing more was sent, it calls Forget first or counts with Sent. Some tests
 * skip the page and open the result page with given rewards, or push pools to RecruitManager and
 * ask it directly.
 */
#include "assets/AssetManager.h"
#include "data/player/StaticData.h"
#include "engine/cameras/Camera.h"
#include "features/player/CaptainTest.h"
#include "features/recruit/RecruitManager.h"
#include "features/recruit/RecruitPage.h"
#include "features/recruit/result/RecruitResultCell.h"
#include "features/recruit/result/RecruitResultPage.h"
#include "features/recruit/scene/RecruitScene.h"
#include "framework/audio/AudioTool.h"
#include "kit/game/Sent.h"
#include "local_servers/state/Player.h"
#include "protocol/recruit.h"
#include "protocol/shop.h"
#include "story/Events.h"

using enum msg::RecruitType;
using testing::Contains;

namespace {
struct Tavern : CaptainTest {
  void SetUp() override {
    CaptainTest::SetUp();
    AudioTool::Instance().InitAudio();
  }
  // The button may be shown before the page is ready for taps, hence the further 1.5 seconds. A
  // failed wait ends only this method, so callers use ASSERT_NO_FATAL_FAILURE.
  void Enter(int pool) {
    OpenPage("RecruitPage", RecruitOpenParams{pool});
    ASSERT_TRUE(Until([] { return FindShown("RecruitPage/onceBtn"); }));
    Advance(1.5);
  }
  // Counted in the server's own player and not on the client, so a larger crew means that the
  // server has granted the hero.
  int CrewSize() { return static_cast<int>(sample::PlayerOf(server).heroes.size()); }
};
}

TEST_F(Tavern, WhoeverIsRecruitedComesInAndJoinsTheCrew) {
  ASSERT_NO_FATAL_FAILURE(Enter(ADVANCED));
  const int before = CrewSize();
  Tap("RecruitPage/onceBtn");
  ASSERT_TRUE(server.Last<msg::CSDoRecruit>());
  EXPECT_EQ(server.Last<msg::CSDoRecruit>()->recruitMode, msg::RecruitMode::ONE);
  ASSERT_TRUE(Until([] { return FindShown("RecruitResultPage/heroInfo"); }, 20));
  Advance(0.5);
  KeepPicture("recruit_one");
  EXPECT_EQ(TextOf("RecruitResultPage/heroName"), "Finn Tallow");
  EXPECT_EQ(CrewSize(), before + 1);
  EXPECT_FALSE(FindShown("RecruitPage/onceBtn"));

  // Without this, Last would still find the recruit from above and the check after the taps would
  // fail.
  server.Forget();
  // The place is taken once, before any tap. The later taps then land on whatever has come there
  // after the first one, as an impatient player's would.
  const Vec2 good = CenterOf(*FindShown("RecruitResultPage/sureBtn"));
  for (int taps = 0; taps < 3; ++taps) Tap(good, 0.2);
  EXPECT_FALSE(server.Last<msg::CSDoRecruit>()) << "one tap too many must not pay for ten more";
  Advance(0.5);
  EXPECT_TRUE(FindShown("RecruitPage/onceBtn"));
  EXPECT_EQ(RecruitScene::Instance()->node.FindDeep("openDoorAni1")->Get<Animator>()->State().name, "shut");
  PageManager::Instance().ClosePage("RecruitPage");
  Advance(1);
  EXPECT_FALSE(RecruitScene::Instance());
}

TEST_F(Tavern, CountsThePennantsWhereTheyPay) {
  constexpr int pennant = 214014;
  sample::PlayerOf(server).Give(sample::Item(pennant, 3));
  ASSERT_NO_FATAL_FAILURE(Enter(PROMOTERECRUIT));
  KeepPicture("recruit_favourites");
  // Counted after the three were given, so it includes what the sample player may have had
  // already. The checks hold for any such number: the page shows it, and one recruit lowers it by
  // exactly 1.
  const int before = Root().GetItemCountById(pennant, msg::ItemBaseType::ITEM);
  EXPECT_EQ(TextOf("RecruitPage/pennants"), std::to_string(before));
  Tap("RecruitPage/onceBtn");
  ASSERT_TRUE(Until([] { return FindShown("RecruitResultPage/sureBtn"); }, 20));
  Advance(0.5);
  Tap("RecruitResultPage/sureBtn");
  Advance(0.5);
  EXPECT_EQ(TextOf("RecruitPage/pennants"), std::to_string(before - 1));
}

TEST_F(Tavern, GivesWayToATalkThatBeginsAsItOpens) {
  OpenPage("RecruitPage");
  // Only two frames pass here, where Enter would wait for the button, so the event meets a page
  // that has only just been opened.
  Frames(2);
  EventManager::TriggerEvent(CommonEvent::On_DialogHideTownPage);
  Advance(2);
  EXPECT_FALSE(PageManager::Instance().IsOpen("RecruitPage")) << "its curtain hangs before the talk";
}

TEST_F(Tavern, TenShowOneAfterTheOtherAndThenTogether) {
  ASSERT_NO_FATAL_FAILURE(Enter(ADVANCED));
  Tap("RecruitPage/tenBtn");
  ASSERT_TRUE(Until([] { return FindShown("RecruitResultPage/sureBtn"); }, 20));
  const std::string first = TextOf("RecruitResultPage/heroName");
  // Where the confirming button stands while a single hero is shown. On the page of all ten it
  // must stand at the same place, so that a repeated tap does not hit recruitBtn, which sends
  // another recruit of ten.
  const Vec2 next = CenterOf(*FindShown("RecruitResultPage/sureBtn"));
  Advance(3);
  Tap("RecruitResultPage/sureBtn");
  // A new name alone is not enough: the button must be shown as well before the test goes on to
  // skip the rest.
  ASSERT_TRUE(Until(
      [&] { return TextOf("RecruitResultPage/heroName") != first && FindShown("RecruitResultPage/sureBtn"); }, 20));
  Tap("RecruitResultPage/btnSkip");
  Advance(1.5);
  KeepPicture("recruit_ten");
  EXPECT_EQ(FindShown("RecruitResultPage/resultsTrans")->GetAllBelow<RecruitResultCell>().size(), 10u);
  EXPECT_EQ(CenterOf(*FindShown("RecruitResultPage/sureBtn")), next) << "one tap too many must not pay for ten more";

  server.Forget();
  Tap("RecruitResultPage/recruitBtn");
  ASSERT_TRUE(server.Last<msg::CSDoRecruit>());
  EXPECT_EQ(server.Last<msg::CSDoRecruit>()->recruitMode, msg::RecruitMode::TEN);
}

TEST_F(Tavern, TheGoldThatComesWithNewcomersIsNotOneOfThem) {
  auto param = RecruitResultPage::Sample();
  param.info->recruitType = int{NEWBIERECRUIT};
  // The coins are appended to the sample's rewards. The number on the page must read 10 all the
  // same, so they count neither as one more recruit nor by their amount of 500.
  param.rewards.push_back(sample::Money(msg::ItemBaseType::COIN3, 500));
  OpenPage("RecruitResultPage", param);
  Advance(0.5);
  Tap("RecruitResultPage/btnSkip");
  Advance(1.5);
  EXPECT_EQ(TextOf("RecruitResultPage/itemNum"), "10");
}

TEST_F(Tavern, MissingTicketsAreBoughtAndTheRecruitGoesOnOnce) {
  ASSERT_NO_FATAL_FAILURE(Enter(SUPERIORRECRUIT));
  auto& me = sample::PlayerOf(server);
  const auto ticket = sample::Item(214013);
  // Takes exactly as many tickets as the player has, so none is left whatever the sample began
  // with. The two frames give the client time to learn of it before the tap.
  me.Take(sample::Item(214013, static_cast<int>(me.Count(ticket))));
  Frames(2);
  Tap("RecruitPage/onceBtn");
  // Without a ticket the tap only leads to a question. BtnOK answers it, and then both the
  // purchase and the recruit are sent within half a second.
  EXPECT_EQ(Sent<msg::CSDoRecruit>(server), 0);
  Tap("BtnOK");
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSBuyItem>());
  EXPECT_EQ(Sent<msg::CSDoRecruit>(server), 1);
  // Another answer to a purchase, with the same goods, must find no recruit waiting. The count
  // would be 2 if the page still listened after the first one.
  Push(msg::SCBuyItem{.goodIndex = server.Last<msg::CSBuyItem>()->goodIndex});
  EXPECT_EQ(Sent<msg::CSDoRecruit>(server), 1) << "a later purchase recruits nobody";
}

TEST_F(Tavern, EveryResultHasAWayOut) {
  const auto hero = [](int id) { return msg::ItemBase{.id = id, .type = msg::ItemBaseType::HERO, .num = 1}; };
  // Three lists are tried: one hero among six items, a single hero, and two heroes. Their sizes 7,
  // 1 and 2 are printed on failure and tell which one got stuck.
  ItemList fewHeroes{hero(112003)};
  for (int i = 0; i < 6; ++i) fewHeroes.push_back(sample::Item(215001));
  for (const auto& rewards : {fewHeroes, ItemList{hero(7)}, ItemList{hero(112003), hero(112005)}}) {
    OpenPage("RecruitResultPage", RecruitResultPageParam{rewards, msg::RecruitInfo{.recruitType = ADVANCED}});
    // Up to three presses are allowed, since the page may show heroes singly before it closes. The
    // loop also ends as soon as the page is closed, or the wait would look for a button that is
    // gone.
    for (int i = 0; i < 3 && PageManager::Instance().IsOpen("RecruitResultPage"); ++i) {
      ASSERT_TRUE(Until([] { return FindShown("RecruitResultPage/sureBtn"); }, 20));
      Tap("RecruitResultPage/sureBtn");
      Advance(1);
    }
    EXPECT_FALSE(PageManager::Instance().IsOpen("RecruitResultPage")) << rewards.size();
  }
}

TEST_F(Tavern, WhoeverLeavesAtTheDoorLeavesNoTavernBehind) {
  OpenPage("RecruitPage");
  // The page is closed only once the scene is being loaded, so that the closing falls into the
  // middle of it. The three seconds afterwards give the loading time to end, and no scene may come
  // out of it.
  ASSERT_TRUE(Until([] { return AssetManager::Instance().IsLoadingScene(); }));
  PageManager::Instance().ClosePage("RecruitPage");
  Advance(3);
  EXPECT_FALSE(AssetManager::Instance().IsLoadingScene());
  EXPECT_FALSE(RecruitScene::Instance());
}

TEST_F(Tavern, MilestonesAreCollectedWhereTheyStand) {
  ASSERT_NO_FATAL_FAILURE(Enter(SUPERIORRECRUIT));
  Press(*FindShown("SuperiorDetailPage/milestoneItem(Clone)"));
  Frames(3);
  ASSERT_TRUE(server.Last<msg::CSGetSuperiorRecruitSingleReward>());
  EXPECT_EQ(server.Last<msg::CSGetSuperiorRecruitSingleReward>()->doTimes, 10);
  EXPECT_TRUE(PageManager::Instance().IsOpen("GetPage"));
  // The manager must have noted the milestone as collected, with the same 10 that was sent as
  // doTimes.
  EXPECT_EQ(RecruitManager::Instance().GetRecruitInfoByType(SUPERIORRECRUIT)->superiorItem->hasGets, std::vector{10});
}

TEST_F(Tavern, APoolWithoutAPriceRecruitsNobody) {
  ASSERT_NO_FATAL_FAILURE(Enter(ADVANCED));
  // This empties the price in the manager's own record while the page is already open, so the tap
  // has to look the price up again. An empty list means no price, not a free recruit.
  RecruitManager::Instance().GetRecruitInfoByType(ADVANCED)->onceCost.clear();
  Tap("RecruitPage/onceBtn");
  EXPECT_EQ(Sent<msg::CSDoRecruit>(server), 0);
  EXPECT_THAT(Tips(), Contains("Nobody is for hire here today"));
}

TEST_F(Tavern, TheCardInViewIsTheOneThatIsRecruitedFrom) {
  ASSERT_NO_FATAL_FAILURE(Enter(SPECIALRECRUIT));
  // The first card has the guid 501. One step to the right brings 502 into view, and the request
  // must carry that guid.
  Tap("limitedTab/slide_R");
  Advance(1);
  Tap("RecruitPage/onceBtn");
  ASSERT_TRUE(server.Last<msg::CSDoRecruit>());
  EXPECT_EQ(server.Last<msg::CSDoRecruit>()->specialRecruitGuid, 502);
}

TEST_F(Tavern, AfterAFightTheSameCardIsInView) {
  ASSERT_NO_FATAL_FAILURE(Enter(SPECIALRECRUIT));
  Tap("limitedTab/slide_R");
  Advance(1);
  // Marking and restoring the history stands for the fight. The page comes back through it, which
  // is why its button is waited for again, and it must still send 502 and not the first card's
  // 501.
  PageManager::Instance().MarkHistory();
  PageManager::Instance().RestoreHistory();
  ASSERT_TRUE(Until([] { return FindShown("RecruitPage/onceBtn"); }));
  Advance(3);
  Tap("RecruitPage/onceBtn");
  ASSERT_TRUE(server.Last<msg::CSDoRecruit>());
  EXPECT_EQ(server.Last<msg::CSDoRecruit>()->specialRecruitGuid, 502);
}

TEST_F(Tavern, ACardThatGoesAwayGivesWayToTheLastOne) {
  ASSERT_NO_FATAL_FAILURE(Enter(SPECIALRECRUIT));
  // Two steps reach the last card, where the arrow to the right is no longer shown.
  for (int i = 0; i < 2; ++i) {
    Tap("limitedTab/slide_R");
    Advance(1);
  }
  KeepPicture("last_card");
  EXPECT_FALSE(FindShown("limitedTab/slide_R"));
  // Only the first card is left while the view still stands on the third. Choosing the tab again
  // makes the page look at the shortened list, and its position must come back into range, to guid
  // 501.
  RecruitManager::Instance().GetRecruitInfoByType(SPECIALRECRUIT)->itemList.resize(1);
  RecruitPage::currentPage->OnClickTab(SPECIALRECRUIT);
  Advance(1);
  Tap("RecruitPage/onceBtn");
  ASSERT_TRUE(server.Last<msg::CSDoRecruit>());
  EXPECT_EQ(server.Last<msg::CSDoRecruit>()->specialRecruitGuid, 501);
}

TEST_F(Tavern, FavouritesAreChosenAnewAFewTimes) {
  ASSERT_NO_FATAL_FAILURE(Enter(OPTIONALRECRUIT));
  // Choosing anew has to be confirmed first; only then does the page for the selection open.
  Tap("optionalTab/resetBtn");
  Tap("BtnOK");
  Advance(1);
  ASSERT_TRUE(PageManager::Instance().IsOpen("SSRHeroSelectPage"));
  KeepPicture("favourites");
  Tap("SSRHeroSelectPage/confirm");
  Advance(1.5);
  ASSERT_TRUE(server.Last<msg::CSSelectOptionalRecruitHeroGroup>());
  EXPECT_FALSE(PageManager::Instance().IsOpen("SSRHeroSelectPage"));
  EXPECT_TRUE(FindShown("optionalTab/heroGroupPreviewPanel"));
}

// --- what the manager keeps

TEST_F(Tavern, PoolsAreOfOneLogin) {
  auto& manager = RecruitManager::Instance();
  Push(msg::SCGetRecruitInfo{{msg::RecruitInfo{
      .recruitType = CLASSIC_LIMITED, .classicLimitedRecruitItem = msg::ClassicLimitedRecruitItem{.upHeroId = 7}}}});
  // Asked twice, because a getter that added the hero to the stored pool would return 2 the second
  // time.
  for (int i = 0; i < 2; ++i) EXPECT_EQ(manager.GetClassicLimitedRecruitHeros().size(), 1u);
  EXPECT_TRUE(manager.recruits[0]->rewardsShow.empty()) << "asking changes nothing";
  // The end of a session empties the manager, so that the next player does not see these pools. A
  // session is begun again so that the test ends logged in, as it started.
  LoginData::EndSession();
  EXPECT_TRUE(manager.recruits.empty());
  LoginData::BeginSession();
}

TEST_F(Tavern, SomePoolsAreNothingWithoutACard) {
  auto& manager = RecruitManager::Instance();
  // The guid 0 means that no card was chosen. The special, optional and film pools then send
  // nothing, while the advanced pool needs no card and sends. The last row shows that the special
  // pool does send once it has one, here 5. The int in the first row fixes the type of the tuples
  // for the rows below.
  for (const auto& [pool, guid, isSent] : {std::tuple{int{SPECIALRECRUIT}, 0, false},
                                           {OPTIONALRECRUIT, 0, false},
                                           {VIDEORECRUIT, 0, false},
                                           {ADVANCED, 0, true},
                                           {SPECIALRECRUIT, 5, true}}) {
    server.Forget();
    manager.SendDoRecruitMsg(pool, msg::RecruitMode::ONE, guid);
    Frames(2);
    // The count of requests is compared with a bool, so true means exactly one request and false
    // none.
    EXPECT_EQ(Sent<msg::CSDoRecruit>(server), isSent) << pool;
  }
}
