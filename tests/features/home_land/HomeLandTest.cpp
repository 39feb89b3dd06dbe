#include <gmock/gmock.h>

#include "AtHome.h"
#include "kit/game/HeardEvents.h"
#include "protocol/home_land.h"

namespace {
using enum CommonEvent::Id;

struct HomeLandTest : AtHome {};

TEST_F(HomeLandTest, TheOwnHomeIsWalkedThrough) {
  EXPECT_EQ(Home().Camp, HomelandCamp::MySelf);
  EXPECT_EQ(Home().HomeLobbyLevel(), 3);
  EXPECT_FALSE(IsFromAbove());
  EXPECT_EQ(Scene().GetBuildingGridState(5), HomeBuildingState::UnOpen);
}
}
