/*
 * Flies one lobbed shell frame by frame and checks its height midway, its landing point and its
 * single arrival call.
 */
#include "scene/movers/ShellFlight.h"

#include "kit/Play.h"

namespace {
struct ShellFlightTest : Play {};

TEST_F(ShellFlightTest, ALobbedShellRisesAndComesDownOnItsAim) {
  auto& shell = MakeNode("shell").Add<ShellFlight>();
  int landings = 0;
  const auto land = [&] { ++landings; };
  shell.Shoot({.aim = {20, 0, 0}, .seconds = 0.5f, .arc = ShellFlight::Lobbed(0.3f), .arrived = land});
  Frames(1, 0.25);
  EXPECT_LT(Distance(shell.node.Position(), {11, 3, 0}), 0.01f);
  // Two of these frames come after the landing.
  Frames(3, 0.25);
  EXPECT_EQ(shell.node.Position(), (Vec3{20, 0, 0}));
  EXPECT_EQ(landings, 1);
  EXPECT_FALSE(shell.IsFlying());
}
}
