/*
 * Tests a lamp that sweeps to and fro and halts when its trigger volume meets the player. SetUp
 * builds one such unit by hand from nodes and components, and the last test has the manager create
 * another from a level record. Live moves time on, YawAfter reads the lamp's angle and spotted
 * collects what the trigger event reports.
 */
#include "framework/events/EventManager.h"
#include "scene/auto_path/OnFoot.h"
#include "scene/Events.h"
#include "scene/level/LevelObjects.h"
#include "scene/objects/ActorRoot.h"
#include "scene/scanning/ScanningUnitObj.h"

namespace {
// A quarter turn a second with half a second's rest, seeing what stands within two units of (20, 0, 5).
struct ScanningUnitTest : OnFoot {
  void SetUp() override {
    OnFoot::SetUp();
    GivenScene(1, {"..."}, {5, 0, 5});
    // OnFoot gives the host no collider or body, and the trigger volume needs them to notice the
    // player.
    Host().Root().GetOrAdd<SphereCollider>();
    Host().Root().GetOrAdd<Body>();

    top = MakeNode("tower");
    // The node stays inactive until every field below is set, so that its components do not start
    // on half-filled ones.
    top->SetActive(false);
    auto& unit = top->Add<ScanningUnit>();
    auto& design = top->Add<ScanningUnitObj>();
    Node& volume = MakeNode("volume", top);
    volume.SetPosition({20, 0, 5});
    volume.Add<BoxCollider>().SetSize(Vec3::one * 4);
    volume.Get<Collider>()->SetTrigger(true);
    lamp = MakeNode("lamp", top);
    unit.trigger = &volume.Add<ScanningTrigger>();
    unit.Root = lamp;
    design.Root = lamp;
    design.helpCom = &unit;
    design.scanningSpeed = 1;
    design.scanningInterval = 0.5f;
    // Despite the name this holds angles in degrees, here 90 about the y axis.
    design.EndForward = Vec3{0, 90, 0};
    top->SetActive(true);
    // The event is shared by scanning units, so this listener also hears the one that a level
    // record creates.
    unit.On(CommonEvent::On_ScanningUnitTrigger,
            [this](const std::string& id, const std::string& who) { spotted.push_back(id + " " + who); });
  }
  void TearDown() override {
    DestroyNow(top);
    OnFoot::TearDown();
  }
  float YawAfter(double seconds) {
    Live(seconds);
    return lamp->LocalEuler().y;
  }

  Handle<Node> top, lamp;
  std::vector<std::string> spotted;
};
}

TEST_F(ScanningUnitTest, SweepsRestsAndSweepsBack) {
  EXPECT_NEAR(YawAfter(0.5), 45, 4);
  // After 1.2 seconds the sweep is over and the lamp rests. The rest lasts until about 1.5, so at
  // 1.4 it has not moved, and at 2.0 it is halfway back.
  EXPECT_NEAR(YawAfter(0.7), 87, 4);
  EXPECT_NEAR(YawAfter(0.2), 87, 4);
  EXPECT_NEAR(YawAfter(0.6), 45, 7);
}

TEST_F(ScanningUnitTest, HaltsOnThePlayerUntilTwoSecondsAfterTheyLeft) {
  // The stranger has the same kinds of component as the player and stands in the volume, but must
  // not be reported.
  Node& stranger = MakeNode("stranger", top);
  stranger.SetPosition({20, 0, 5});
  stranger.Add<SphereCollider>();
  stranger.Add<Body>();
  stranger.Add<ActorRoot>();
  Live(0.2);
  EXPECT_TRUE(spotted.empty());

  Host().SetPosition({20, 0, 5});
  const float halted = YawAfter(0.1);
  // The player leaves, returns after 0.8 seconds and leaves again. The return starts the two
  // seconds anew and is not reported a second time.
  for (const float x : {5.f, 20.f, 5.f}) {
    Host().SetPosition({x, 0, 5});
    EXPECT_EQ(YawAfter(0.8), halted);
  }
  EXPECT_EQ(spotted, std::vector<std::string>{"tower mainRole"});
  // This makes 1.8 seconds since the player last left, and the next line makes 2.3.
  EXPECT_EQ(YawAfter(1), halted);
  EXPECT_GT(YawAfter(0.5), halted);
}

TEST_F(ScanningUnitTest, OneOfALevelSweepsItsVolumeOverThePlayer) {
  const auto record = std::make_shared<ScanningUnitData>();
  record->Init("guard", true);
  record->Root.worldPos = {0, 0, 5};
  // The box begins five units ahead of the root. At 45 degrees it is near (3.5, 0, 8.5), clear of
  // the player, and after the full quarter turn it is at (5, 0, 5), where the player stands.
  record->BoxRoot = {.worldPos = {0, 0, 10}, .rot = {}, .scale = {2, 4, 2}};
  record->endForward = {0, 90, 0};
  record->scanningSpeed = 1;
  GameScanningUnitManager::Instance().CreateObj(ScanningUnitObjParam(record));
  Live(0.5);
  EXPECT_TRUE(spotted.empty());
  Live(0.6);
  EXPECT_EQ(spotted, std::vector<std::string>{"guard mainRole"});
}
