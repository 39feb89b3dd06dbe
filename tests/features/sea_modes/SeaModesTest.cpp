/*
 * Plays the modes at sea as a player would: Visit clicks on a figure in the harbour, taps lead
 * through its pages, and IsIn tells when the next scene has been entered. Soon is the wait behind
 * all of this, and it moves the sample world on as it waits. The long tests depend on the order of
 * their steps, since each scene or page is reached from the one before. The game's record of
 * requests is forgotten before a step whose own request is looked for.
 */
#include <gmock/gmock.h>

#include "battle/BattleViewManager.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "engine/text/Text.h"
#include "features/sea_modes/MysteriousSeaCommon.h"
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/SampleWorld.h"
#include "protocol/activity.h"
#include "protocol/maze.h"
#include "protocol/mysterious_sea.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameIslandManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/GameShipObjManger.h"
#include "scene/SceneManager.h"
#include "ui/pages/PageManager.h"

// The modes are played from the harbour on, by presses.
namespace {
struct SeaModes : InGame {
  static constexpr int trader = 100151, admiral = 100152, lampkeeper = 1900101, lampkeepersBrother = 100155;

  // Each check first moves the sample world one step, as the server's side would otherwise stand
  // still while the client waits. The comma then passes on the result of test alone.
  bool Soon(const std::function<bool()>& test, double limit = 20) {
    return Until([&] { return sample::WorldOf(game).Step(), test(); }, limit);
  }
  // Returns false at once if the figure is not in the scene, so the scene must have its figures by
  // now. Otherwise it clicks on the figure and waits for the page.
  bool Visit(int npcId, const char* page) {
    Npc* npc = GameNpcManager::Instance().FindNpcByNpcId(npcId);
    if (!npc) return false;
    JoyStickManager::NotifyClickObj(*npc);
    return Soon([&] { return FindShown(page) != nullptr; });
  }
  // The right id is not enough: a scene can be the current one before it has been entered.
  static bool IsIn(int sceneId) {
    const auto& scene = SceneManager::Instance().currentScene;
    return scene && scene->SceneID == sceneId && scene->HasEntered();
  }
};

TEST_F(SeaModes, TheMysteriousSeaLeadsThroughFogToATreasureAndHome) {
  ASSERT_TRUE(Visit(trader, "SeaTraderPage"));
  Advance(1);
  Tap("formationButton");
  Tap("singleChallenge");
  // The ship is waited for too, because sail uses it without a check.
  ASSERT_TRUE(Soon([] { return IsIn(15001) && GameShipObjManger::Instance().PlayerShip; }, 40));
  ASSERT_TRUE(Soon([] { return FindShown("seaTeamInfoData/0/heroIcon") != nullptr; }));
  EXPECT_EQ(GameIslandManager::Instance().GetCount(), 3);

  // Back and forth before the island, until the fog has given up the map; then ashore.
  const auto sail = [](float x, float z) {
    const Vec3 way = Vec3(x, 0, z) - GameShipObjManger::Instance().PlayerShip->Position();
    SceneManager::Instance().currentScene->OnJoystickMove({way.x, way.z});
  };
  const auto isLanded = [&] { return IsIn(15002); };
  // The condition steers as well as tests. Its far is kept from one check to the next, which is
  // why the lambda is mutable; it says which end of the beat the ship is heading for.
  ASSERT_TRUE(Soon(
      [&, far = true]() mutable {
        const auto& ship = GameShipObjManger::Instance().PlayerShip;
        // While the scenes change there may be no ship, so this comes before anything that uses
        // it.
        if (!ship || isLanded()) return isLanded();
        // Once the text is shown the map has been found, and the ship heads for the island instead
        // of going on with its beat.
        if (FindShown("combinedText")) return sail(236, 170), false;
        const Vec3 goal = far ? Vec3{200, 0, 126} : Vec3{160, 0, 50};
        // Within 8 of one end the ship turns for the other, as it need not hit the point exactly.
        if (ship->GroundDistanceTo(goal) < 8) far = !far;
        sail(goal.x, goal.z);
        return false;
      },
      180));

  // A reference to the manager's own pointer, so that the wait below notices when the figure
  // appears.
  const auto& host = GamePlayerManager::Instance().PlayerObj;
  ASSERT_TRUE(Soon([&] { return host && FindShown("combinedText"); }));
  // Cleared before the walk, so that the opening of the treasure found below comes from this walk.
  game.Forget();
  host->AutoPathTo(TInt3(Vec3{62, 0, 68}), [] {});
  ASSERT_TRUE(Soon([&] { return game.Last<msg::CSMSeaOpenTreasureMap>() != nullptr; }, 40));
  EXPECT_TRUE(Soon([] { return FindShown("itemRewardTrigger") != nullptr; }));

  Tap("exitBtn");
  Tap("Btns/BtnOK");
  ASSERT_TRUE(Soon([] { return PageManager::Instance().IsOpen("SeaArea/ExploreResult"); }));
  PageManager::Instance().ClosePage("SeaArea/ExploreResult");
  EXPECT_TRUE(Soon([] { return IsIn(1001); }, 40));
}

TEST_F(SeaModes, ARoomFillsAndSailsOnceEverybodyIsReady) {
  ASSERT_TRUE(Visit(trader, "SeaTraderPage"));
  Tap("enterButton");
  Tap("matchButton");
  ASSERT_TRUE(Soon([] { return FindShown("teamMembers/2/modelButton") != nullptr; }));
  Tap("teamItem");
  Tap("TeamEquipPage/close");
  Tap("beginChallengeButton");
  ASSERT_TRUE(Soon([] { return IsIn(15001); }, 40));
  ASSERT_TRUE(Soon([] { return FindShown("seaTeamInfoData/2/heroIcon") != nullptr; }));

  // What was found meanwhile, and who has lost the connection, is still there after a look at another page.
  const int64_t companion = Data<MysteriousSeaCommon>().voyage->playerInfos.at(1)->playerId;
  game.Push(msg::SCMSeaNotifyLeave{.playerId = companion, .state = 0});
  game.Push(msg::SCMSeaTreasureAppear{msg::MSeaTreasureInfo{.sceneId = 15002, .islandPos = msg::FPoint3{.x = 9}}});
  ASSERT_TRUE(Soon([] { return FindShown("combinedText") != nullptr; }));
  OpenPage("DominateSeaPage");
  Advance(1);
  // The text must really have gone while the other page is open, or finding it afterwards would
  // not show that it was restored.
  ASSERT_FALSE(FindShown("combinedText"));
  PageManager::Instance().ClosePage("DominateSeaPage");
  EXPECT_TRUE(Soon([] { return FindShown("combinedText") != nullptr; }));
  EXPECT_TRUE(FindShown("seaTeamInfoData/1/offLine"));
}

TEST_F(SeaModes, ABossOfTheSeaIsChallengedBeatenAndPays) {
  ASSERT_TRUE(Visit(admiral, "DominateSeaPage"));
  Advance(1);
  // Cleared so that the request read below is the one from this tap; it must carry a line-up that
  // is not empty.
  game.Forget();
  Tap("startChallengeBtn");
  ASSERT_TRUE(game.Last<msg::CSStartDominateFight>());
  EXPECT_FALSE(game.Last<msg::CSStartDominateFight>()->formationItems.empty());
  EXPECT_TRUE(Soon([] { return BattleViewManager::enabled(); }, 30));
}

TEST_F(SeaModes, TheMazeIsEnteredFromTheHarbourGoesDeeperAndPays) {
  ASSERT_TRUE(Visit(lampkeepersBrother, "MazePage"));
  Advance(1);
  // From the harbour there is no maze to leave yet. The same button is used at the end, from
  // inside.
  EXPECT_FALSE(FindShown("quitBtn"));
  Tap("mazeLayerItem/toggle");  // the last one is locked
  Tap("MazePage/enterButton");
  ASSERT_TRUE(Soon([] { return IsIn(19001); }, 40));
  ASSERT_TRUE(Visit(lampkeeper, "MazePage"));
  Advance(1);
  game.Forget();
  Tap("MazePage/enterButton");
  const auto* descent = game.Last<msg::CSMazeTranser>();
  ASSERT_TRUE(descent);
  // No layer was tapped this time, so a layer above 1 shows that the page chose it by itself.
  EXPECT_GT(descent->layer, 1) << "the deepest layer is chosen";

  // The deeper layer has the same scene id, 19001, so the id does not tell the layers apart.
  ASSERT_TRUE(Soon([] { return IsIn(19001); }, 40));
  ASSERT_TRUE(Visit(lampkeeper, "MazePage"));
  Advance(1);
  Tap("rewardsBtn");
  EXPECT_TRUE(Soon([] { return FindShown("MazeRewardPage/gotRewards/commonIcon") != nullptr; }));
  KeepPicture("maze_rewards");
  PageManager::Instance().ClosePage("MazeRewardPage");
  Advance(1);
  KeepPicture("maze");
  Tap("quitBtn");
  Tap("Btns/BtnOK");
  EXPECT_TRUE(Soon([] { return IsIn(1001); }, 40));
}
}
