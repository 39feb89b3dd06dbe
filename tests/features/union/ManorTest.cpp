/*
 * Walks the union's island: the camera moves between the overview and the buildings, and their
 * pages open along the way. The fixture puts the player into the manor with the town page open,
 * and OpenOverview goes on from there to the overview. A page may be open before the camera has
 * come to rest, so Arrive stands between a tap and a check of the place. Other tests leave the
 * island and return, finish an upgrade on the server's side or play a fight to its end.
 */
#include <gmock/gmock.h>

#include "data/activities/ActivityStaticData.h"
#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "features/union/manor/UnionCameraController.h"
#include "features/union/UnionParams.h"
#include "kit/game/InBattle.h"
#include "kit/game/InScene.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Union.h"
#include "protocol/union_buildings.h"
#include "render/cameras/CameraTools.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameNpcManager.h"
#include "ui/pages/PageManager.h"

namespace {
using enum msg::UnionBuilding;
using testing::Contains;

constexpr int manor = 7001, registrar = 100160;

struct ManorTest : Paged {
  UnionCameraController& Camera() { return CameraTools::Instance().unionCameraController(); }
  sample::Union& Guild() { return server.Shared<sample::Union>(); }

  void SetUp() override {
    Paged::SetUp();
    // The ground is drawn just when PICTURES is set, since the other checks need no more than a
    // flat one.
    GivenScene(manor, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
    OpenPage("TownPage");
    Frames(3);
  }
  void Arrive() {
    ASSERT_TRUE(Until([&] { return !Camera().IsMoving(); }));
    // Some time is left after the camera stops, for what the page still does on arrival.
    Advance(1.2);
  }
  void OpenOverview() {
    OpenPage("UIUnionPage", UnionParams{});
    Frames(4);
    Arrive();
  }
  // The position is the result of a movement in floats, so a distance below 0.01 counts as being
  // there.
  static bool IsAt(const Vec3& place) {
    return Length(CameraTools::Instance().unionCamera->Position() - place) < 0.01f;
  }
  // Looks on the current page alone and skips buttons without a label. If two captions are alike
  // the first one found wins, and without a match it returns null, which callers must rule out
  // before they press it.
  static const Node* ButtonOf(std::string_view caption) {
    for (const Button* button : PageManager::Instance().CurrentPage()->node.GetAllBelow<Button>()) {
      if (button->Label() && button->Label()->GetText() == caption) return &button->node;
    }
    return nullptr;
  }
  static bool IsOpen(const char* page) { return PageManager::Instance().IsOpen(page); }
};

TEST_F(ManorTest, TheCameraGlidesFromThePlayerToEachBuildingAndBack) {
  OpenPage("UIUnionPage", UnionParams{});
  Frames(4);
  EXPECT_TRUE(Camera().IsMoving());
  EXPECT_FALSE(FindShown("parentTrans"));
  Advance(0.5);
  // Half a second is too short for the glide, so the camera is still on its way. That makes the
  // tap on the mask the reason why it is there two lines on.
  EXPECT_FALSE(IsAt(Camera().unionPos));
  Tap("skipAnimMask");
  EXPECT_TRUE(IsAt(Camera().unionPos));
  Frames(3);
  Tap("shopTrans");
  EXPECT_TRUE(IsOpen("UIUnionShopPage"));
  Arrive();
  EXPECT_TRUE(IsAt(Camera().unionShopPos));

  Tap("left");  // the storeroom
  Arrive();
  EXPECT_TRUE(IsOpen("UIUnionStoreRoomPage"));
  EXPECT_TRUE(IsAt(Camera().storeRoomPos));
  Tap("left");
  Arrive();
  EXPECT_TRUE(IsOpen("UnionTrainPage"));
  // Closing the page of a building leads back to the overview. Only closing the overview returns
  // the camera to the scene and the player to the town page.
  PageManager::Instance().CurrentPage()->Close();
  Frames(4);
  EXPECT_TRUE(IsOpen("UIUnionPage"));
  Arrive();
  EXPECT_TRUE(IsAt(Camera().unionPos));
  Tap("UIUnionPage/close");
  Arrive();
  EXPECT_EQ(CameraTools::Instance().CurrentCameraType(), CameraTools::CameraType::SceneCamera);
  EXPECT_TRUE(IsOpen("TownPage"));
}

TEST_F(ManorTest, TheOverviewIsReachedAgainAfterTheIslandWasLeftFromThere) {
  // The camera is sent off before the page is opened, so the opening does not begin at the player.
  // It must still come to an end at the overview.
  Camera().CameraDirectToBuilding(UNION_NONE);
  OpenOverview();
  EXPECT_TRUE(IsAt(Camera().unionPos));
}

TEST_F(ManorTest, ABuildingIsMadeLargerAndTellsWhenItIsDone) {
  OpenOverview();
  Tap("shopTrans");
  Arrive();
  Tap("upgradeBtn");
  EXPECT_TRUE(IsOpen("UnionLevelUpPage"));
  Tap("upgrade");
  Frames(5);
  EXPECT_EQ(server.Last<msg::CSUpgradeBuildingLev>()->curLev, 1);
  EXPECT_TRUE(Until([] { return FindShown("upgradeTime/leftTime") != nullptr; }, 20))
      << "after its scene the building's page shows the work";
  Arrive();
  Tap("upgradeBtn");
  EXPECT_THAT(Texts(), Contains("The work goes on already"));
  // The work is ended by writing the finished building into the server's state and pushing it, so
  // the test need not wait for the building time. The open page has to take the new level from the
  // push.
  Guild().Building(UNION_SHOP) = {.type = UNION_SHOP, .buildLev = 2};
  server.Push(msg::SCRefreshUnionBaseInfo{Guild().info});
  Frames(3);
  EXPECT_EQ(FindShown("buildingLevel")->Get<Text>()->GetText(), "2");
}

TEST_F(ManorTest, IsLeftForTheTownAndEnteredFromThereInTwoWays) {
  const auto arrivesIn = [&](int scene) {
    return Until([&] {
      const auto& now = SceneManager::Instance().currentScene;
      // There may be no scene while one gives way to another, so the pointer is tested first. The
      // right id is not enough either: the scene must have been entered and its page be open
      // before a tap can work.
      return now && now->SceneID == scene && now->HasEntered() && IsOpen("TownPage");
    });
  };
  const auto leave = [&] {
    Advance(0.5);
    Tap("ExitUnion");
    Tap("Btns/BtnOK");
    return arrivesIn(InScene::town);
  };
  ASSERT_TRUE(leave());
  OpenPage("UnionInfoPage");
  Frames(4);
  Tap("enterUnionBtn");
  ASSERT_TRUE(arrivesIn(manor));

  OpenOverview();
  // The second way out starts at the overview, where the button is known by its caption.
  Press(*ButtonOf("Leave the island"));
  Tap("Btns/BtnOK");
  ASSERT_TRUE(arrivesIn(InScene::town)) << "without the overview";
  const std::string wish = "Choice[Union]-Take me to our island.";
  // A click on the registrar starts a talk, and the wish can be pressed only after it has
  // appeared.
  JoyStickManager::NotifyClickObj(*GameNpcManager::Instance().FindNpcByNpcId(registrar));
  ASSERT_TRUE(Until([&] { return FindShown(wish); }, 30));
  Advance(3);
  Press(wish);
  EXPECT_TRUE(arrivesIn(manor));
}

TEST_F(ManorTest, AShortcutLeadsToTheStoreroomAndOpensIt) {
  // The flag is set before the overview opens, which then goes on to the warehouse without a tap.
  // It must be cleared on the way, or the next visit would be led there again.
  Data<ActivityStaticData>().Goto_Union_StoreRoom_Donate = true;
  OpenOverview();
  ASSERT_TRUE(Until([&] { return IsOpen("UnionWarehousePage"); }));
  EXPECT_FALSE(Data<ActivityStaticData>().Goto_Union_StoreRoom_Donate);
}

TEST_F(ManorTest, TheCommandCentreLeadsToTheSeaFightsPages) {
  const std::pair<const char*, const char*> ways[] = {
      {"Sign up", "UFSignUpPage"}, {"My fleets", "UFFormationPage"}, {"Line-up", "UFDisposePage"},
      {"Forts", "UFTecSkillPage"}, {"Battery", "UnionBatteryPage"},  {"Declare war", "UIUnionDeclarewarPage"},
      {"Replays", "UFReplayPage"}, {"Commands", "UFCommandHelpPage"}};
  for (const auto& [caption, page] : ways) {
    OpenPage("UIUnionCommandPage");
    Advance(1.5);
    Press(*ButtonOf(caption));
    Frames(5);
    EXPECT_TRUE(IsOpen(page)) << caption;
    // Both pages are closed before the next round, so that a page left open cannot pass for one
    // that was just reached.
    PageManager::Instance().ClosePage(page);
    PageManager::Instance().ClosePage("UIUnionCommandPage");
    Frames(2);
  }
}

TEST_F(ManorTest, WhoeverBeatsTheChampionTakesTheirPlace) {
  server.Answer([&](const msg::CSTRStrongerChallenge&) {
    // The fight begins while the challenge is being answered. The outcome and the new champion,
    // here the player's own id, are held back until the reply has gone out.
    sample::FightAtOnce(server, sample::Band(sample::Brigand, 1));
    server.PushAfterReply(msg::SCTRStrongerChallengeResult{.result = 1, .otherPlayerName = "Red Coral"});
    server.PushAfterReply(msg::SCTRStrongerChangeToAllUnionInSence{.strongerPlayerId = Me().playerId});
  });
  OpenPage("UnionTrainPage");
  Advance(1.5);
  Tap("challengeBtn");
  Tap("Btns/BtnOK");
  ASSERT_TRUE(PlayToResult());
  EXPECT_TRUE(Until([&] { return std::ranges::count(Texts(), "Red Coral") > 0; }));
  ASSERT_TRUE(LeaveResult());
}

TEST_F(ManorTest, MembersSeeNoPowersAndTheDragKeepsToTheView) {
  // The rank is set before the page opens, which then has to leave out both the powers and the
  // arrow.
  Data<UnionData>().identity = msg::UnionPlayerType::UNION_MEMBER;
  OpenPage("UIUnionCommandPage");  // from the NPC
  Frames(3);
  Advance(1.5);
  EXPECT_FALSE(FindShown("operateLimit"));
  EXPECT_FALSE(FindShown("arrowBtn"));
  Drag({300, 300}, {900, 300}, 400);
  // However far the drag goes, the view stops about 6 degrees to one side. DeltaAngle makes the
  // comparison work for an angle given as 354, which it turns into -6.
  EXPECT_NEAR(DeltaAngle(0, Camera().node.Euler().y), -6, 0.5);
}

// To look at, where PICTURES names a folder: nothing else shows these pages, which close outside of the manor.
TEST_F(ManorTest, PicturesOfEachBuilding) {
  if (!getenv("PICTURES")) GTEST_SKIP();
  for (const std::string name : {"UIUnionPage", "UIUnionMeetingPage", "UIUnionShopPage", "UIUnionStoreRoomPage",
                                 "UnionTrainPage", "UIUnionCommandPage"}) {
    // The overview is opened with its parameters, the other pages without any.
    if (name == "UIUnionPage") {
      OpenPage(name, UnionParams{});
    } else {
      OpenPage(name);
    }
    Frames(4);
    Arrive();
    Draw(name);
  }
}
}
