/*
 * Runs whole trips in the sample world, with its server answering. Reaches starts a trip through
 * AutoPathHelper and waits for the callback, and the tests then look at the scene, the position
 * and the last request sent. The sea test starts its trip itself, because it waits for a failure.
 */
#include "kit/game/InScene.h"
#include "scene/auto_path/AutoPathHelper.h"

namespace {
struct SampleTripTest : InScene {
  bool Reaches(std::shared_ptr<AutoPathTarget> target, const AutoPathRule& rule) {
    std::optional<AutoPathResultType> outcome;
    // A high speed keeps the walks well within the wait below.
    TheHost().MoveSpeed = 60;
    AutoPathHelper::PlayerAutoGotoTarget(
        std::move(target), [&](const AutoPathResult& result) { outcome = result.type; }, rule);
    Until([&] { return outcome.has_value(); }, 40);
    // A trip that never called back leaves the optional empty, which compares unequal and so
    // counts as not reached.
    return outcome == AutoPathResultType::Direct;
  }
};
}

TEST_F(SampleTripTest, LeadsOnFootIntoTheFieldAndByTeleportBackToAnNpc) {
  ASSERT_TRUE(Reaches(AutoPathTargets::FromSceneArea(200106), AutoPathRule::TaskDefaultRule));
  EXPECT_TRUE(server.Last<msg::CSTransferPoint>());
  EXPECT_EQ(TheScene().SceneID, field);
  EXPECT_EQ(TheHost().TPosition().xz(), TInt2(33'000, 37'000));

  // This rule teleports across scenes where the rule before it led through a transfer point, which
  // shows in the kind of request.
  ASSERT_TRUE(Reaches(AutoPathTargets::FromNpc(100101), AutoPathRule::DailyTaskNpcDefaultRule));
  EXPECT_TRUE(server.Last<msg::CSTransferScene>());
  EXPECT_EQ(TheScene().SceneID, town);
  EXPECT_NEAR(TheHost().GroundDistanceTo({96, 0, 44}), 3, 0.01);
}

TEST_F(SampleTripTest, AShipThatIsSentAshoreStopsAtTheEdgeAndItsTripFails) {
  GivenScene(sea);
  GameObj& ship = *GameObjManager::GetHostPlayer();
  ship.SetPosition({12, 0, 200});
  std::optional<AutoPathResultType> outcome;
  // The target lies at x -20, beyond the shore at x 0, so the ship can cover just 12 of the 32
  // units.
  AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromPoint(sea, {-20, 0, 200}),
                                       [&](const AutoPathResult& result) { outcome = result.type; });
  EXPECT_TRUE(Until([&] { return outcome == AutoPathResultType::Fail; }, 10));
  EXPECT_NEAR(ship.Position().x, 0, 0.1);
  EXPECT_FALSE(ship.IsMoving() || AutoPathManager::Instance().IsPlayerAutoPathingToTarget());
}
