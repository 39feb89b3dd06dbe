/*
 * Plays the blessing festival in the home land: watering the tree as its owner or as a guest,
 * opening the boxes, drawing cards and taking task rewards. The fixture makes sure that there is a
 * tree and announces the scene as loaded, on which the festival's scene data depends. From there
 * the tests tap through pages or raise the events that a tap in the scene would raise, and then
 * compare the festival's state, the open pages and the last requests the server received.
 */
#include <gmock/gmock.h>

#include "common/Nodes.h"
#include "features/festivals/blessing/BlessNetDataManager.h"
#include "features/festivals/blessing/scene/BlessSceneDataRoot.h"
#include "features/festivals/blessing/scene/SpringFestivalAwardModel.h"
#include "features/festivals/blessing/SpringFestivalBlessingStateChange.h"
#include "features/festivals/Events.h"
#include "features/home_land/AtHome.h"
#include "features/home_land/Events.h"
#include "framework/events/EventManager.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "protocol/shop.h"
#include "scene/Events.h"
#include "ui/widgets/Spawn.h"

namespace {
using testing::Contains;

struct BlessingTest : AtHome {
  static constexpr const char* mainPage = "SpringFestivalBlessingMainPage";
  static constexpr int card = 511301;
  const int64_t hostId = sample::Other(2).playerId;
  void SetUp() override {
    AtHome::SetUp();
    GivenTree();
  }
  // The flat ground of most tests has none.
  static void GivenTree() {
    // Where the scene data exists already, a second tree would only get in the way, so calling
    // this again does no harm.
    if (Festival().blessSceneData) return;
    Node& map = CommonMethod::GetGameObjectAtPath("homeland") ? *CommonMethod::GetGameObjectAtPath("homeland")
                                                              : MakeNode("homeland");
    Node& tree = *Spawn("restobundle/HomeLand/BlessingTree", map);
    tree.SetName("xuyuanshu");
    tree.SetPosition({53, 0, -40});
    // Raised only once the tree is named and placed under the map's node, so that whoever listens
    // finds it there.
    EventManager::TriggerEvent(CommonEvent::ON_SE_SceneResLoadFinish);
  }
  static BlessNetDataManager& Festival() { return BlessNetDataManager::Instance(); }
  void TapBeside() {
    Press(Vec2{60, 300});
    Frames(4);
  }
  // Counts the places that are active at the moment, so the number falls as boxes vanish. It needs
  // the scene data to exist.
  static int Boxes() {
    const auto& places = Festival().blessSceneData->BoxArrayPos;
    return static_cast<int>(std::ranges::count_if(places, [](Node* place) { return place->Active(); }));
  }
  void GoToTree() {
    Tap("HomeLandRunMainPage/SpringFestivalBlessingTreeNavigation");
    // The page opens only after the way to the tree is done, hence the long wait of up to 90.
    ASSERT_TRUE(Until([] { return IsOpen(mainPage); }, 90));
    Frames(3);
  }
};

TEST_F(BlessingTest, TheOwnTreeIsBlessedAndItsBoxesAreOpened) {
  ASSERT_TRUE(Festival().blessSceneData);
  ASSERT_NO_FATAL_FAILURE(GoToTree());
  KeepPicture("bless_tree");
  Tap("friendBtn");
  Advance(0.5);
  KeepPicture("bless_friends");
  Tap("firstItem(Clone)/inviteBtn");
  EXPECT_TRUE(FindShown("firstItem(Clone)/meInvite"));
  Tap("friendBtn");
  Advance(0.5);

  Tap("SpringFestivalBlessingMainPage/blessButtonText");
  ASSERT_TRUE(Until([] { return !IsOpen(mainPage); }));
  ASSERT_TRUE(Until([] { return Boxes() == 3; }, 15));  // of six waters
  KeepPicture("bless_boxes");
  ASSERT_TRUE(Until([] { return IsOpen("HomeLandRunMainPage") && !Festival().BlessPagesOpening; }));
  Advance(3);
  EXPECT_FALSE(Festival().GotBoxAwardAsOwner);
  // Unloading and loading are played without leaving, and the three unopened boxes must be there
  // again afterwards.
  EventManager::TriggerEvent(CommonEvent::HOME_SCENE_UNLOAD);
  EventManager::TriggerEvent(CommonEvent::ON_SE_SceneResLoadFinish);
  EXPECT_EQ(Boxes(), 3) << "they have waited for whoever was away";

  // The event carries no argument, so the clicked box has to be stored before it is raised.
  SpringFestivalAwardModel::boxAwardClicked = Festival().blessSceneData->BoxArrayPos[1];
  EventManager::TriggerEvent(CommonEvent::SPRING_ON_CLICK_BOXMODEL);
  Frames(3);
  // The boxes go in steps: three before the click, one a few frames later and none once the reward
  // page is open.
  EXPECT_EQ(Boxes(), 1);
  ASSERT_TRUE(Until([] { return IsOpen("ActivityGetPage"); }));
  EXPECT_EQ(Boxes(), 0);
  EXPECT_TRUE(Festival().GotBoxAwardAsOwner);
}

TEST_F(BlessingTest, OneComesBackAlsoWhileTheCameraIsOnItsWay) {
  SpringFestivalBlessingStateChange::Homeland2BlessPages(mainPage);
  // Short enough to leave the camera in mid-flight, which the next line makes sure of.
  Advance(0.3);
  ASSERT_TRUE(Home().IsHomeLandOverviewCameraMoving());
  // Set by hand as if the pages were still opening; the way back has to clear it again, or the
  // wait below fails.
  Festival().BlessPagesOpening = true;
  SpringFestivalBlessingStateChange::BlessPages2Homeland();
  ASSERT_TRUE(Until([] { return !Festival().BlessPagesOpening && !IsFromAbove(); }));
  EXPECT_TRUE(IsOpen("HomeLandRunMainPage"));
}

TEST_F(BlessingTest, MissingCardsAreBoughtAndDrawnAtOnce) {
  ASSERT_NO_FATAL_FAILURE(GoToTree());
  Tap("SpringFestivalBlessingMainPage/prizeBtn");
  ASSERT_TRUE(Until([] { return IsOpen("SpringFestivalBlessingPrizePage"); }));
  Frames(4);
  KeepPicture("bless_cards");

  auto& player = sample::PlayerOf(server);
  const auto owned = player.Count(sample::Item(card));
  ASSERT_GT(owned, 3);
  // Leaves exactly three cards whatever the sample owns: of 12, for example, 9 are taken. A draw
  // of ten then lacks 7, which is the quantity expected in the purchase below.
  player.Take(sample::Item(card, static_cast<int>(owned) - 3));
  Frames(2);
  Tap("SpringFestivalBlessingPrizePage/tenBtn");
  // With too few cards the tap leads to an offer, and no draw may be requested before it is
  // accepted.
  EXPECT_FALSE(server.Last<msg::CSBlessLottery>());
  KeepPicture("bless_offer");
  Tap("MessageBoxWindow/BtnOK");
  EXPECT_EQ(server.Last<msg::CSBuyItem>()->quantity, 7);
  ASSERT_TRUE(Until([] { return IsOpen("BlessRewardPage"); }));
  // One confirmation does both: the missing 7 are bought and the draw of 10 follows without
  // another tap.
  EXPECT_EQ(server.Last<msg::CSBlessLottery>()->num, 10);
  Advance(0.5);
  KeepPicture("bless_fan");
  TapBeside();
  EXPECT_TRUE(IsOpen("BlessRewardPage"));  // not before everything has come
  Advance(4);
  KeepPicture("bless_rewards");
  TapBeside();
  EXPECT_FALSE(IsOpen("BlessRewardPage"));

  Tap("SpringFestivalBlessingPrizePage/closeBtn");
  ASSERT_TRUE(Until([] { return IsOpen("HomeLandRunMainPage") && !Festival().BlessPagesOpening; }));
}

TEST_F(BlessingTest, AGuestWatersTheTree) {
  Visit(hostId);
  // The visit has loaded another home, so a tree has to be provided for this one too.
  GivenTree();
  ASSERT_TRUE(Festival().blessSceneData);
  // A visit begins with the view from above; true leads down on foot, where GoAbove passes false
  // for the opposite way.
  Home().OnChangeHomelandView(true);
  Frames(2);
  EventManager::TriggerEvent(CommonEvent::SPRING_ON_CLICK_TREE);
  Frames(3);
  EXPECT_EQ(server.Last<msg::CSBlessWater>()->masterId, hostId);
  ASSERT_TRUE(Until([] { return IsOpen("ActivityGetPage"); }));
}

TEST_F(BlessingTest, ATasksRewardIsTakenOnce) {
  // Two tasks are reported together, which is enough for a reward to be waiting before any page is
  // open.
  Push(msg::SCBlessInfo{.taskInfo = msg::BlessTaskInfo{.taskTypes = {1, 2}, .taskTypeNums = {1, 2}}});
  EXPECT_TRUE(Festival().IsHaveReward());
  OpenPage("SpringFestivalBlessingTaskPage");
  Frames(4);
  KeepPicture("bless_tasks");
  server.Reply(msg::SCBlessGetTaskReward{.taskId = 1});
  Push(msg::SCBlessGetTaskReward{.taskId = 1});
  // Only when the rewards of both tasks have arrived is there nothing left to take.
  Push(msg::SCBlessGetTaskReward{.taskId = 2});
  EXPECT_FALSE(Festival().IsHaveReward());
}
}
