/*
 * Runs the yard's scene itself: ships leaving and returning, the open sea, the pace of animations,
 * the view of the camera, and the way in from the town. Most tests reach the scene through a small
 * page of their own, which puts one ship at the trade berth; the fixture waits until scene and
 * ship are there. The last test starts in the town instead, because it needs its people and its
 * camera.
 */
#include "features/ships/Shipyard.h"

#include "data/activities/ActivityStaticData.h"
#include "engine/device/Screen.h"
#include "engine/looks/Particles.h"
#include "features/ships/yard/ShipBasePage.h"
#include "framework/switches/SwitchManager.h"
#include "kit/game/InScene.h"
#include "protocol/login.h"
#include "render/cameras/CameraController.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameNpcManager.h"
#include "tables/TableShipModel.h"

namespace {
using testing::Contains;

// A page that does no more than show one ship at the trade berth.
class BerthPage : public ShipBasePage {
  // The ship is placed here and not on opening, because sceneCtrl can be used once the yard is
  // ready.
  void OnYardReady() override {
    // The member pointers tell which columns of the ship's row give her offset, scale and turn at
    // this berth.
    ShowShip(130002, sceneCtrl->shipTradeModelTrans,
             {&TableShipModel::ShipTradeOffset, &TableShipModel::ShipTradeScale, &TableShipModel::ShipTradeEuler});
    sceneCtrl->shipCameraTools->PlayShipAnim("ship_after");
  }
};
// Makes the page known under the name that SetUp opens.
PageClass<BerthPage> berthPageEntry{"BerthPage"};

struct Yard : Shipyard {
  void SetUp() override {
    Shipyard::SetUp();
    OpenPage("BerthPage");
    // The scene comes some time after the page, and the ship after the scene. The tests use both
    // without a check, so both are waited for, the controller first since the ship is asked of it.
    ASSERT_TRUE(Until([] { return ShipSceneCtrl::Instance() && ShipSceneCtrl::Instance()->ShipModel(); }));
    Advance(0.5);
  }
  ShipSceneCtrl& ctrl() { return *ShipSceneCtrl::Instance(); }
};
struct ShipyardOfTown : InScene {};
}

TEST_F(Yard, AShipLeavesWithHerWakeAndComesHome) {
  KeepPicture("yard_berth");
  // Noted before she leaves, to compare with both the moving ship and the berth afterwards.
  const Vec3 berth = ctrl().shipTradeModelTrans->Position();
  ctrl().PlayShipGoOut(130002);
  Advance(4);
  KeepPicture("yard_go_out");
  EXPECT_GT(Distance(ctrl().ShipModel()->Position(), berth), 10);
  // The particles are her wake.
  EXPECT_TRUE(ctrl().ShipModel()->GetBelow<Particles>());
  Advance(6);
  // After 10 seconds in all the berth is back where it was, ready for a ship to be shown there
  // again.
  EXPECT_LT(Distance(ctrl().shipTradeModelTrans->Position(), berth), 0.01f);

  ctrl().PlayShipRecall(130002);
  Advance(5.5);
  // Once she is home the wake is taken off her, and 0 means that no ship is under way.
  EXPECT_FALSE(ctrl().ShipModel()->GetBelow<Particles>());
  EXPECT_EQ(ctrl().RunShipId(), 0);
}

TEST_F(Yard, TheOpenSeaIsShownOnceForAShipThatIsAway) {
  const auto seas = [this] {
    // Counts the direct children by name, so a second sea beside the first would be found.
    return std::ranges::count(ctrl().node.Children(), "ShipGoOuting", [](const auto& child) { return child->Name(); });
  };
  ctrl().ShipGoOuting();
  ctrl().ShipGoOuting();
  EXPECT_EQ(seas(), 1);
  ctrl().shipModelKit->ChangeModelTrans(*ctrl().modelTrans);
  Advance(1);
  KeepPicture("yard_voyage");
  ctrl().StopShipGoOuting();
  EXPECT_EQ(seas(), 0);
  EXPECT_TRUE(ctrl().shipCameraTools->shipCamera->Enabled());
}

TEST_F(Yard, ShipsMoveAtThePlayersPace) {
  TheClock().scale = 0.5f;
  Frames(2);
  // The animator makes up for the clock: at half speed it runs at 1 / 0.5 = 2, so the ship moves
  // as fast as before.
  EXPECT_EQ(ctrl().shipModelKit->ModelAnimator()->Speed(), 2);
  // Set back by hand. A failed EXPECT does not leave the test, so this line is reached either way.
  TheClock().scale = 1;
}

TEST_F(Yard, ANarrowScreenSeesAsFarToTheSides) {
  EXPECT_EQ(ShipCameraTools::getFov(30), 30);
  TheScreen().width = 960;
  // With less width the angle has to grow to take in as much at the sides: 30 degrees stay 30 at
  // the usual width and become about 37.9 at 960.
  EXPECT_NEAR(ShipCameraTools::getFov(30), 37.9f, 0.05f);
  TheScreen().width = 1280;
}

TEST_F(ShipyardOfTown, IsSeenFromNearAndLeadsOn) {
  Npc& shipwright = *GameNpcManager::Instance().FindNpcByNpcId(100104);
  JoyStickManager::NotifyClickObj(shipwright);
  // The click starts a talk, which has to get as far as this choice.
  ASSERT_TRUE(Until([] { return FindShown("Choice[Option]-1001301-3"); }, 30));
  Advance(3);
  Press("Choice[Option]-1001301-3");
  ASSERT_TRUE(Until([] { return PageManager::Instance().IsOpen("ShipSystem"); }));
  Advance(2);
  KeepPicture("yard_hub");
  ASSERT_TRUE(FindShown("ShipSystem/content"));
  // The yard takes over the view: the shipwright and the town's camera are off while it is open,
  // and on again directly after closing, with no time passing in between.
  EXPECT_FALSE(shipwright.ManagerVisible);
  EXPECT_FALSE(CameraController::Instance()->Enabled());
  ClosePage("ShipSystem");
  EXPECT_TRUE(shipwright.ManagerVisible);
  EXPECT_TRUE(CameraController::Instance()->Enabled());

  OpenPage("ShipSystem");
  ClosePage("ShipSystem");  // before the player has come near
  // Leaves time for anything the short opening had begun; it must not switch the town's camera off
  // afterwards.
  Advance(1.5);
  EXPECT_TRUE(CameraController::Instance()->Enabled());

  // The flag leads from the hub on to the page of parts and is cleared on the way.
  Data<ActivityStaticData>().Goto_Ship_Decompose = true;
  OpenPage("ShipSystem");
  ASSERT_TRUE(Until([] { return FindShown("ShipPartsPageNew"); }));
  EXPECT_FALSE(Data<ActivityStaticData>().Goto_Ship_Decompose);
}
