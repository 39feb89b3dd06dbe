// How pieces and ships move beside what the rules say of them.
#include "engine/animation/Animator.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/FieldView.h"
#include "features/auto_chess/motions/HeroBehaviourCtr.h"
#include "features/auto_chess/UtilityHelper.h"
#include "kit/game/HeardEvents.h"
#include "tables/TableConfig.h"
#include "tables/TableHeroSceneAction.h"

namespace {
// Sets up one piece on the board and one in the shop, so that a test can compare how the same call
// treats both.
struct MotionTest : FieldView {
  Handle<HeroUnit> fighter, offer;
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(FieldView::SetUp());
    PlayerEntity& player =
        GivenPlayer(100, {{0, {GridType::FightGrid, AnyChess(), 0}}}, {{0, {GridType::ShopGrid, AnyChess(), 0}}});
    fighter = player.HeroUnits[0].get();
    offer = player.HeroUnits[1].get();
    // Waits until both models have an animator that is playing something; before that there is no
    // state to compare.
    ASSERT_TRUE(Until([this] { return !Plays(*fighter).empty() && !Plays(*offer).empty(); }));
  }
  // Gives an empty name as long as there is no animator below the model, which lets the fixture
  // poll it while models are still being loaded.
  static std::string Plays(const HeroUnit& piece) {
    const auto* animator = piece.heroUnitRenderer->ModelParent().GetBelow<Animator>();
    return animator ? animator->State().name : "";
  }
};

TEST_F(MotionTest, PiecesActNowAndThenUnlessTheyAreForSale) {
  // The row is bound to the fighter's hero and allows "show" in the scene, so the fighter has
  // something to act out when its time comes.
  GivenRows(tableHeroSceneActionDao, {{.id = 1, .animName = "show", .showInScene = 1, .modelId = fighter->heroId}});
  for (HeroUnit* piece : {fighter.Get(), offer.Get()}) piece->Show("strong");
  ASSERT_TRUE(Until([this] { return Plays(*fighter) == "strong" && Plays(*offer) == "strong"; }));
  ASSERT_TRUE(Until([this] { return Plays(*fighter) == "stand" && Plays(*offer) == "stand"; }));
  // Here Until is expected to fail: for all but the last half second of the waiting time, neither
  // piece may leave "stand". The next check allows one second more, so the act has to begin within
  // about half a second of the set time.
  EXPECT_FALSE(Until([this] { return Plays(*offer) != "stand" || Plays(*fighter) != "stand"; },
                     TableConfig::autoChessShowStateTime - 0.5));
  EXPECT_TRUE(Until([this] { return Plays(*fighter) == "show"; }, 1));
  EXPECT_EQ(Plays(*offer), "stand");
}

TEST_F(MotionTest, AJumpThatIsCutShortDoesNotTellOfItsEnd) {
  const Node& node = fighter->heroUnitRenderer->node;
  int first = 0, second = 0;
  fighter->JumpToPosition({1, 0, 1}, JumpType::Forward, [&] { ++first; });
  // Five frames bring the piece off the ground but not to its goal, so the second jump interrupts
  // the first in mid-air.
  Frames(5);
  EXPECT_GT(node.Position().y, 0.2f);
  fighter->JumpToPosition({2, 0, 2}, JumpType::Back, [&] { ++second; });
  EXPECT_TRUE(Until([&] { return second > 0; }));
  // A further second in which a late call from the first jump would still be noticed.
  Advance(1);
  EXPECT_EQ(std::pair(first, second), std::pair(0, 1));
  EXPECT_EQ(node.Position(), Vec3(2, 0, 2));
}

TEST_F(MotionTest, APieceHopsIntoItsPlaceAndFlexes) {
  // The hop is over within the 20 frames, so its height has to be gathered frame by frame. At the
  // end only the return to zero could be seen.
  float highest[2] = {};
  fighter->ShowUp();
  offer->ShowUp();
  for (int i = 0; i < 20; ++i) {
    Frames(1);
    // The hop moves the model inside its unit, hence the local position.
    highest[0] = std::max(highest[0], fighter->heroUnitRenderer->ModelParent().LocalPosition().y);
    highest[1] = std::max(highest[1], offer->heroUnitRenderer->ModelParent().LocalPosition().y);
  }
  EXPECT_GT(highest[0], 0.5f);
  EXPECT_NEAR(highest[1], highest[0] * 0.2f, 0.01f) << "there is little room in the shop";
  EXPECT_EQ(fighter->heroUnitRenderer->ModelParent().LocalPosition(), Vec3());
  EXPECT_EQ(Plays(*fighter), "strong");
}

TEST_F(MotionTest, AnOpponentSailsInAndHitsOnce) {
  auto& field = EntityManager::Ins();
  ACPlayerData enemy;
  enemy.guid = 8;
  // The enemy has to exist first, since the ship is created for that player.
  field.enemyPlayer = EntityManager::CreateEnemyEntityPlayer(enemy);
  const Vec3 goal = renderer->SceneConfig()->targetPos->Position();
  const auto ship = EntityManager::CreateShipUnit(130005, goal, *field.enemyPlayer);
  int arrivals = 0;
  ship->AutoPath(UtilityHelper::GetComeCurve(), [&] { ++arrivals; });
  Frames(10);
  const Node& node = ship->shipRenderer->node;
  EXPECT_GT(node.Position().z, goal.z + 10);
  // The ship comes from a larger z towards the goal, yet its node points to positive z, away from
  // where it is going.
  EXPECT_GT(node.Forward().z, 0.99f) << "ship models look back";
  ASSERT_TRUE(Until([&] { return arrivals > 0; }));
  EXPECT_LT(Distance(node.Position(), goal), 1);

  // Listening starts only after the arrival, so the single event counted below comes from the
  // shot.
  HeardEvents events;
  events.Hear(CommonEvent::ON_Refresh_Cache_HP);
  ship->FireTheHole(field.currentPlayer->shipUnit.get(), renderer->SceneConfig()->enemyHitSelf_Curve.Get());
  Advance(3);
  EXPECT_EQ(events.Take().size(), 1u);
  // Firing moves the ship again, and this must not call the arrival of the finished path a second
  // time.
  EXPECT_EQ(arrivals, 1);
  ship->DisconnectRenderer();
}
}
