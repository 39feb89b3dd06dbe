/*
 * Ships are moved by hand here: a test puts a movement behaviour on a node, configures it through
 * setters, calls Tick in fixed time steps and reads back position, direction and speed. The
 * fixture lays one route between two fortresses on the z axis, so distance along the route can be
 * read as z and a sideways shift as x. Route data lives in a shared cache, which the fixture
 * empties before and after a test. The last two tests leave the route out and check circling in a
 * duel and the limit on turning.
 */
#include "features/union_fight/views/movement/UFBattleMovingBehaviour.h"
#include "features/union_fight/views/movement/UFRouteMovingBehaviour.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "tables/TableConfig.h"
#include "tables/TableUSFFortress.h"
#include "tables/TableUSFRoute.h"

namespace {
constexpr int start = 1, finish = 2, route = 5;

// A route of 50 units in the scene, which the server counts as 100 there and 200 back.
struct ShipMovement : Play {
  // The rows must stand before a ship asks for its route. Emptying the cache makes route 5 be
  // built from these rows, not from those of an earlier test, and the offset of 0 keeps ships on
  // the line itself, at x 0.
  ShipMovement() {
    GivenTables();
    GivenRows(tableUSFFortressDao, {{.id = start}, {.id = finish, .posZ = 50}});
    GivenRows(tableUSFRouteDao,
              {{.id = route, .startFortressId = start, .endFortressId = finish, .length = 100, .reverseLength = 200}});
    UFRouteDataCache::Instance().ClearCache();
    Given(TableConfig::unionFightShipRouteMoveOffset, 0);
  }
  ~ShipMovement() override { UFRouteDataCache::Instance().ClearCache(); }

  // The goal decides the direction: with finish the ship sails along the route, with start it
  // sails back. Setting the progress with true places the ship at once, so a test may read its
  // position before the first tick.
  UFRouteMovingBehaviour& Ship(int goal, float progress) {
    auto& ship = MakeNode("ship").Add<UFRouteMovingBehaviour>();
    ship.SetRouteMoveSpeed(10);
    ship.SetRotateSpeed(120);
    ship.SetEntitySize(2);
    ship.SetRoute(route);
    ship.SetTargetFortress(goal);
    ship.SetCurrProgress(progress, true);
    ship.SetMovingActive(true);
    ship.SetRouteMovingActive(true);
    return ship;
  }
  // Twenty ticks make a second, so 0.5 seconds are 10 ticks and 5 seconds are 100.
  static void Sail(UFMovingBehaviour& ship, float seconds) {
    for (int i = 0; i < seconds * 20; ++i) ship.Tick(0.05f);
  }
};

TEST_F(ShipMovement, NeedsTheServersTimeForTheRoute) {
  auto& there = Ship(finish, 0);
  // The speed is scaled by scene length over server length, so that the trip lasts as long as the
  // server reckons: 10 * 50 / 100 = 5.
  EXPECT_FLOAT_EQ(there.MoveSpeed(), 5);
  Sail(there, 5);
  EXPECT_NEAR(there.CurrPos().z, 25, 0.5f);
  // These 13 seconds in all exceed the 10 the trip takes, so this also shows that the ship stops
  // at the end and the progress stays at 1.
  Sail(there, 8);
  EXPECT_NEAR(there.CurrPos().z, 50, 0.3f);
  EXPECT_FLOAT_EQ(there.RouteLogic().CurrProgress(), 1);

  auto& back = Ship(start, 1);
  // The way back counts as 200, so the speed is 10 * 50 / 200 = 2.5.
  EXPECT_FLOAT_EQ(back.MoveSpeed(), 2.5f);
  EXPECT_NEAR(back.CurrDir().z, -1, 1e-4f);
}

TEST_F(ShipMovement, CatchesUpWhereItLagsAndWaitsWhereItIsAhead) {
  auto& late = Ship(finish, 0.5f);
  const float speed = late.MoveSpeed();
  // A lag of 1 adds a quarter to the speed and a lag of 2 a half, which is also the most: at 9
  // behind it is still 5 * 1.5 = 7.5.
  for (const auto& [lag, factor] : {std::pair{1.f, 1.25f}, {2.f, 1.5f}, {9.f, 1.5f}}) {
    // The tick moves both the ship and its place on the route, so both are put back before the
    // next lag is tried.
    late.SetCurrProgress(0.5f, true);
    late.SetCurrPos(late.DestPos() - Vec3{0, 0, lag}, true);
    late.Tick(0.01f);
    EXPECT_NEAR(late.MoveSpeed(), speed * factor, 1e-3f) << lag;
  }

  auto& early = Ship(finish, 0.2f);
  // Progress 0.2 means z 10, so the ship is 4 ahead. After half a second its place on the route is
  // only at 12.5 and it still waits at 14; three seconds later that place is at 27.5 and the ship
  // has moved on.
  early.SetCurrPos({0, 0, 14}, true);
  Sail(early, 0.5f);
  EXPECT_FLOAT_EQ(early.CurrPos().z, 14);
  Sail(early, 3);
  EXPECT_GT(early.CurrPos().z, 20);
}

TEST_F(ShipMovement, TheCampsKeepToDifferentSides) {
  Given(TableConfig::unionFightShipRouteMoveOffset, 0.5f);
  auto& ship = Ship(finish, 0.5f);
  for (const auto& [side, x] : {std::pair{1, -0.5f}, {-1, 0.5f}, {0, 0.f}}) {
    ship.SetRouteAlignment(side);
    // Setting the progress anew places the ship again, now with the new side applied. Sailing
    // towards positive z, side 1 lies at negative x.
    ship.SetCurrProgress(0.5f, true);
    EXPECT_FLOAT_EQ(ship.CurrPos().x, x);
  }
  EXPECT_THROW(ship.SetRouteAlignment(2), OutOfRange);
  EXPECT_THROW(ship.SetRouteDir(0), OutOfRange);
  EXPECT_THROW(ship.SetRouteMoveSpeed(-1), OutOfRange);
}

TEST_F(ShipMovement, AForeignFortressAndAMissingRouteLeaveItWhereItIs) {
  auto& ship = Ship(finish, 0.5f);
  // Fortress 99 is neither end of the route, so the direction chosen before stays. A route without
  // a row brings the speed to 0, and the ship remains halfway, at z 25.
  ship.SetTargetFortress(99);
  EXPECT_EQ(ship.RouteLogic().RouteDir(), 1);
  ship.SetRoute(99);
  EXPECT_EQ(ship.MoveSpeed(), 0);
  Sail(ship, 1);
  EXPECT_FLOAT_EQ(ship.CurrPos().z, 25);
}

TEST_F(ShipMovement, GoesRoundSlowerShipsAheadOfIt) {
  // The distance ahead is signed, along z, and the course tells whether the other ship draws away
  // or comes closer. A fast ship is passed by only when it comes towards this one; one behind or
  // 30 away is left alone.
  const struct {
    float ahead, speed;
    Vec3 course;
    bool isAvoided;
  } cases[] = {{3, 1, Vec3::forward, true},
               {3, 9, Vec3::forward, false},
               {3, 9, -Vec3::forward, true},
               {-3, 1, Vec3::forward, false},
               {30, 1, Vec3::forward, false}};
  for (const auto& [ahead, speed, course, isAvoided] : cases) {
    auto& ship = Ship(finish, 0.5f);
    // The ship lags 2 behind its place at z 25 and may therefore sail at up to 7.5, which is still
    // less than the 9 of the faster ship.
    ship.SetCurrPos({0, 0, 23}, true);
    auto& other = MakeNode("other").Add<UFMovingBehaviour>();
    other.SetMoveSpeed(speed);
    other.SetEntitySize(2);
    other.SetCurrPos({0, 0, 23 + ahead}, false);
    other.SetCurrDir(course, false);
    ship.SetAvoidObstacleActive(true);
    ship.AddObstacle(other);
    ship.Tick(0.05f);
    // The route runs along z with no offset, so a shift in x can come only from going round the
    // other ship.
    EXPECT_EQ(std::abs(ship.CurrPos().x) > 1e-4f, isAvoided) << ahead << " " << speed;
  }
}

TEST_F(ShipMovement, DuellingShipsKeepToOppositeSidesOfTheirCircle) {
  auto& attacker = MakeNode("attacker").Add<UFBattleMovingBehaviour>();
  auto& target = MakeNode("target").Add<UFBattleMovingBehaviour>();
  for (auto* ship : {&attacker, &target}) {
    ship->SetMovingActive(true);
    ship->SetBattleMovingActive(true);
    ship->SetBattleArea({10, 0, 10}, 2);
    ship->SetBattleMoveSpeed(1);
    // The place on the circle moves at 1 while the ship itself may do 20, so it can reach the
    // circle and keep up with it.
    ship->SetMoveSpeed(20);
    ship->SetRotateSpeed(400);
    ship->SetMoveStyle(UFMovingStyle::MoveAndRotate);
  }
  target.SetSyncProgressBhr(&attacker);
  // The progress is the share of the circle, and height does not count: the point straight towards
  // negative z from the centre is 0.25.
  attacker.SetCurrProgressByPos({10, 5, 8});
  EXPECT_NEAR(attacker.CurrProgress(), 0.25f, 1e-5f);
  // The attacker ticks first, because the target takes its progress from it.
  for (int i = 0; i < 60; ++i) attacker.Tick(0.05f), target.Tick(0.05f);
  // Three seconds at speed 1 cover 3 units of a circle 4 pi long, about 0.239 of it, which leads
  // to about 0.489.
  EXPECT_NEAR(attacker.CurrProgress(), 0.25f + 3 / (4 * std::numbers::pi_v<float>), 1e-3f);
  // Opposite places have the centre halfway between them and lie a diameter apart, 4 for a radius
  // of 2.
  EXPECT_LT(Length(Lerp(attacker.CurrPos(), target.CurrPos(), 0.5f) - Vec3{10, 0, 10}), 0.1f);
  EXPECT_NEAR(Distance(attacker.CurrPos(), target.CurrPos()), 4, 0.1f);
}

TEST_F(ShipMovement, TurnsNoFasterThanItCan) {
  auto& ship = MakeNode("ship").Add<UFMovingBehaviour>();
  ship.SetMovingActive(true);
  ship.SetMoveSpeed(2);
  ship.SetRotateSpeed(90);
  ship.SetCurrDir(Vec3::forward, false);
  ship.SetDestDir(-Vec3::forward);
  // Half a turn at 90 degrees a second needs two seconds. After the first one the ship still has
  // to turn, so it does not count as arrived although it was given no place to go.
  ship.Tick(1);
  EXPECT_NEAR(Angle(ship.CurrDir(), Vec3::forward), 90, 0.1f);
  EXPECT_FALSE(ship.movingLogic.IsArrived());
  ship.Tick(1);
  EXPECT_TRUE(ship.movingLogic.IsArrived());
}
}
