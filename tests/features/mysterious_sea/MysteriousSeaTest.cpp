/*
 * Plays the voyage into the mysterious sea at two depths. MysteriousSea runs in the game from the
 * trader at the harbour: alone through fog, island and treasure back home, or in a room that fills
 * with others. SeaTrader needs only the pages and a test server, and checks when an invitation
 * counts as declined. Shared state such as the invitation and the voyage lies in
 * MysteriousSeaCommon, so it has to outlast the pages that show it.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "engine/text/Text.h"
#include "features/challenges/AtHarbour.h"
#include "features/mysterious_sea/MysteriousSeaCommon.h"
#include "features/player/CaptainTest.h"
#include "features/team/SeaTraderPageParam.h"
#include "protocol/mysterious_sea.h"
#include "protocol/system.h"
#include "scene/Events.h"
#include "scene/objects/GameIslandManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/GameShipObjManger.h"
#include "ui/pages/PageManager.h"

namespace {
struct MysteriousSea : AtHarbour {
  static constexpr int trader = 100151;
};

TEST_F(MysteriousSea, LeadsThroughFogToATreasureAndHome) {
  ASSERT_TRUE(Visit(trader, "SeaTraderPage"));
  Advance(1);
  Tap("formationButton");
  Tap("singleChallenge");
  ASSERT_TRUE(Soon([] { return IsIn(15001) && GameShipObjManger::Instance().PlayerShip; }, 40));
  ASSERT_TRUE(Soon([] { return FindShown("seaTeamInfoData/0/heroIcon") != nullptr; }));
  EXPECT_EQ(GameIslandManager::Instance().GetCount(), 3);

  // Back and forth before the island, until the fog has given up the map; then ashore.
  const auto sail = [](float x, float z) {
    const Vec3 way = Vec3(x, 0, z) - GameShipObjManger::Instance().PlayerShip->Position();
    SceneManager::Instance().currentScene->OnJoystickMove({way.x, way.z});
  };
  const auto isLanded = [&] { return IsIn(15002); };
  // The condition itself does the steering: each time it is asked it gives the ship a new course
  // and answers false until the landing. The lambda is mutable because it remembers which end of
  // the beat comes next.
  ASSERT_TRUE(Soon(
      [&, far = true]() mutable {
        const auto& ship = GameShipObjManger::Instance().PlayerShip;
        // The ship may be gone while the scene changes, so this must come before anything that
        // uses her.
        if (!ship || isLanded()) return isLanded();
        // Once the map is on show the course is set for the island. Until then the ship beats
        // between two points and turns round when less than 8 from the one ahead.
        if (FindShown("combinedText")) return sail(236, 170), false;
        const Vec3 goal = far ? Vec3{200, 0, 126} : Vec3{160, 0, 50};
        if (ship->GroundDistanceTo(goal) < 8) far = !far;
        sail(goal.x, goal.z);
        return false;
      },
      180));

  // A reference to the manager's own member, so it follows when the scene ashore puts a player
  // there; a copy taken now could stay empty.
  const auto& host = GamePlayerManager::Instance().PlayerObj;
  ASSERT_TRUE(Soon([&] { return host && FindShown("combinedText"); }));
  // Any earlier request is dropped, so that the opening of the map found below must come from this
  // walk.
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

TEST_F(MysteriousSea, ARoomFillsAndSailsOnceEverybodyIsReady) {
  ASSERT_TRUE(Visit(trader, "SeaTraderPage"));
  Tap("enterButton");
  Tap("matchButton");
  // Seats count from zero, so the third one being taken shows that others have joined.
  ASSERT_TRUE(Soon([] { return FindShown("teamMembers/2/modelButton") != nullptr; }));
  // A look at the equipment and back must leave the room fit to start.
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
  // The text must really have gone, or finding it after the page closes would prove nothing.
  ASSERT_FALSE(FindShown("combinedText"));
  PageManager::Instance().ClosePage("DominateSeaPage");
  EXPECT_TRUE(Soon([] { return FindShown("combinedText") != nullptr; }));
  EXPECT_TRUE(FindShown("seaTeamInfoData/1/offLine"));
}

TEST_F(MysteriousSea, WithoutARoomLeadsBackAndLetsThePlayerReadWhy) {
  game.Answer([](const msg::CSMSeaCreateRoom&) {
    // The refusal comes as an ErrorMessage that names the opcode of the awaited reply, so it
    // belongs to the room that was asked for.
    return msg::ErrorMessage{.opcode = msg::SCMSeaCreateRoom::Id, .msg = "The sea is full.", .type = 4};
  });
  OpenPage("SeaTraderPage");
  Frames(3);
  Tap("enterButton");
  EXPECT_TRUE(PageManager::Instance().IsOpen("SeaTraderPage"));
  // The message has to outlast the way back to the trader, or the player would never learn the
  // reason.
  EXPECT_TRUE(FindShown("MessageBoxWindow"));
}

struct SeaTrader : CaptainTest {};

TEST_F(SeaTrader, SeesAnInvitationDeclinedByThoseWhoTurnBackOnly) {
  const auto& sea = Data<MysteriousSeaCommon>();
  server.Push(msg::SCMSeaConfirmInvite{});
  Open("SeaTraderPage", SeaTraderPageParam{.isFromInvited = true});
  // Neither opening and closing the formation nor restoring the history of pages is an answer.
  // Only closing the trader's page itself sends confirmState 0 and clears the invitation.
  Tap("formationButton");
  ClosePage("MSeaFormationPage");
  PageManager::Instance().MarkHistory();  // a fight
  PageManager::Instance().RestoreHistory();
  Frames(3);
  EXPECT_TRUE(sea.isInvited);
  EXPECT_FALSE(server.Last<msg::CSMSeaConfirmInvite>());
  Tap("SeaTraderPage/closeBtn");
  EXPECT_FALSE(sea.isInvited);
  EXPECT_EQ(server.Last<msg::CSMSeaConfirmInvite>()->confirmState, 0);
  EXPECT_FALSE(PageManager::Instance().IsOpen("SeaTraderPage"));
}

TEST_F(SeaTrader, IsToldNoByWhoeverIsLedElsewhereForGood) {
  const auto arrive = [this] {
    EventManager::TriggerEvent(CommonEvent::On_SceneEntered);
    Frames(3);
  };
  server.Push(msg::SCMSeaConfirmInvite{});
  Frames(2);
  arrive();
  Tap("formationButton");
  arrive();  // a fight is over
  EXPECT_TRUE(Data<MysteriousSeaCommon>().isInvited);
  // Arriving in a scene has left the invitation standing so far. After the cache of pages is
  // cleared, the same event must send the refusal.
  PageManager::Instance().ClearCache();
  arrive();
  EXPECT_EQ(server.Last<msg::CSMSeaConfirmInvite>()->confirmState, 0);
}
}
