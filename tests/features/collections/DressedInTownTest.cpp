/*
 * Plays through the running game from the town: the captain changes outfit and rides, and the
 * collections are opened from the town menu and their rewards fetched. Both tests log in a second
 * time midway, to see that the new session starts from its own state.
 */
#include "kit/game/InGame.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "scene/objects/GamePlayerManager.h"

namespace {
struct DressedInTown : InGame {
  // Looked up on each call instead of being kept, because logging in again may replace the player
  // object.
  static Player& Captain() { return *GamePlayerManager::Instance().PlayerObj; }
};

TEST_F(DressedInTown, TheCaptainWalksOutInWhatWasTriedOnAndRidesWhatBelongsToIt) {
  constexpr int everyday = 111001, deckhand = 1110012;
  Advance(1);
  EXPECT_EQ(Captain().ModelId, everyday);
  Tap("TownPage/m_extractButton");
  Tap("TownPage/Fashion", 1);
  PressText("Joran Pike");
  Advance(2.6);
  PressText("Deckhand's best");
  Advance(1);
  KeepPicture("dressing_room_model");
  Tap("DressingRoomPage/dressOnBtn", 1);
  EXPECT_EQ(Captain().ModelId, deckhand);
  // The first close leads back to the choice of heroes and waits for the curtains; the second
  // leaves the page.
  Tap("DressingRoomPage/closeBtn", 2.6);
  Tap("DressingRoomPage/closeBtn", 1);
  KeepPicture("dressed_in_town");
  Tap("TownPage/rideBtn", 2.5);
  KeepPicture("riding_in_town");
  EXPECT_TRUE(Captain().inTheRiding());
  Tap("TownPage/rideBtn", 1);
  EXPECT_FALSE(Captain().inTheRiding());
  ASSERT_TRUE(LogInAgain());
  Advance(1);
  EXPECT_EQ(Captain().ModelId, everyday) << "another player's captain";
}

TEST_F(DressedInTown, CollectionsAreReachedFromTheTown) {
  Advance(1);
  Tap("TownPage/m_extractButton");
  KeepPicture("town_menu");
  Tap("TownPage/QXDex", 1);
  Tap("m_Items/card", 1);  // on to the first category
  Tap("m_Items/card");
  Tap("m_SubItems/m_ActivateBtn", 1);
  EXPECT_TRUE(FindShown("m_RewardPage"));
  ASSERT_TRUE(LogInAgain());
  Advance(1);
  Tap("TownPage/m_extractButton");
  Tap("TownPage/Pokedex", 1);
  Tap("PokedexPage/review", 1.5);
  PressText("Joran Pike");
  Advance(0.5);
  Tap("PokedexActivatePage/GetAllReward", 4);
  Tap("PokedexActivatePage/.bar/close", 1);
  EXPECT_TRUE(FindShown("PokedexReviewPage"));
}
}
