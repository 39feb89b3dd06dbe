/*
 * Checks the map of nearby players, first the arithmetic between coordinates and tiles, then
 * dragging, pinching and leaving the live page. Gestures are sent as raw touches spread over
 * frames, followed by a wait for the people of the new view. Their effect is measured by asking
 * where a fixed coordinate lies before and after, not by looking at tiles.
 */
#include "data/player/PlayerData.h"
#include "features/social_zone/nearby/TileMapPersonRoot.h"
#include "features/social_zone/ZoneInTown.h"
#include "local_servers/state/Things.h"

namespace {
struct Nearby : ZoneInTown {
  static TileMapDrag& Map() { return *FindShown("TileMapPage/tileDrag")->Get<TileMapDrag>(); }
  static size_t People() { return FindShown("personRoot")->GetAllBelow<TileMapPersonCell>().size(); }
  // The fingers lie evenly on both sides of the map's centre, so the centre stays where it is and
  // only the distance changes, by the ratio of to and from. The frames in between let the map see
  // the touch and the movement as separate steps.
  void Pinch(float from, float to) {
    const Vec2 middle = CenterOf(Map().node);
    Down(middle - Vec2{from / 2, 0}, 0);
    Down(middle + Vec2{from / 2, 0}, 1);
    Frames(2);
    Move(middle - Vec2{to / 2, 0}, 0);
    Move(middle + Vec2{to / 2, 0}, 1);
    Frames(2);
    Up(middle - Vec2{to / 2, 0}, 0);
    Up(middle + Vec2{to / 2, 0}, 1);
    Settle();
  }
};

TEST(TileMap, KnowsWhereAPlaceIs) {
  constexpr LatLon here{116.397668, 39.903787};
  struct {
    int zoom, x, y, right, down;
  } const cases[] = {{10, 843, 388, 22, 5}, {15, 26978, 12416, 198, 180}};
  // The whole part of a tile position is the tile's number and the fraction times 256 the pixel
  // within it. At zoom 10 the place lies in tile 843, 388 at pixel 22, 5.
  for (const auto& each : cases) {
    const auto [x, y] = TileMapAlgorithms::LatLngToTileXY(here, each.zoom);
    EXPECT_EQ(static_cast<int>(x), each.x);
    EXPECT_EQ(static_cast<int>(y), each.y);
    EXPECT_EQ(static_cast<int>((x - each.x) * 256), each.right);
    EXPECT_EQ(static_cast<int>((y - each.y) * 256), each.down);
    const LatLon back = TileMapAlgorithms::TileXYToLatLon({x, y}, each.zoom);
    EXPECT_NEAR(back.Longitude, here.Longitude, 1e-9);
    EXPECT_NEAR(back.Latitude, here.Latitude, 1e-9);
  }
  // Zoom 6 has 64 tiles a side. An impossible latitude must end at that edge and not run off to
  // infinity.
  EXPECT_LT(TileMapAlgorithms::LatLngToTileXY({1e300, -1e300}, 6).y, 64.01);
}

TEST_F(Nearby, PeopleAreFoundWhereverTheMapIsDraggedAndHaveACard) {
  Visit(Me().playerId);
  Tap("SocialZonePage/map");
  const size_t found = People();
  EXPECT_GT(found, 5u);

  const Vec2 middle = CenterOf(Map().node), away{-300, 0};
  const Vec2 before = Map().PlaceOf(TileMapPersonRoot::MyLat);
  Down(middle + Vec2{0, 200});
  // The finger moves 300 to the left in ten steps of 30. The check below asks for 250 only, which
  // leaves some slack.
  for (int i = 1; i <= 10; ++i) {
    Move(middle + Vec2{0, 200} + away * (static_cast<float>(i) / 10));
    Frames(1);
  }
  Up(middle + Vec2{0, 200} + away);
  Settle();
  EXPECT_LT(Map().PlaceOf(TileMapPersonRoot::MyLat).x, before.x - 250);
  EXPECT_GT(People(), found) << "those who were known stay";

  Tap("jumpMe");
  EXPECT_EQ(People(), found);
  Tap("mapPerson/headbtn");
  Frames(3);
  EXPECT_TRUE(FindShown("FriendTabPageBlack") || FindShown("FriendTabPage"));
}

TEST_F(Nearby, WhoLooksAtTheMapFindsTheBoardAgain) {
  Visit(sample::Other(3).playerId);
  Tap("rightBoardButton");
  Tap("SocialZonePage/map");
  Tap("TileMapPage/close");
  Advance(1);
  Settle();
  EXPECT_FALSE(zone.IsVisitingSelf());
  EXPECT_TRUE(FindShown("SocialZoneBoard"));
}

TEST_F(Nearby, TwoFingersStretchTheMapUpToTheNextLevel) {
  Visit(Me().playerId);
  Tap("SocialZonePage/map");
  // With the map centred on the player, the distance of this point to the east serves as a ruler
  // for the scale.
  const LatLon east{TileMapPersonRoot::MyLat.Longitude + 0.01, TileMapPersonRoot::MyLat.Latitude};
  const float near = Map().PlaceOf(east).x;
  const int zoom = Map().Zoom();
  // The first pinch only stretches the tiles of the same level. The second passes on to the next
  // level, where the scale must be exactly twice the first one: a level doubles it, and no stretch
  // may be left over.
  Pinch(100, 500);
  EXPECT_EQ(Map().Zoom(), zoom);
  EXPECT_GT(Map().PlaceOf(east).x, near * 1.2f);
  Pinch(100, 600);
  EXPECT_EQ(Map().Zoom(), zoom + 1);
  EXPECT_NEAR(Map().PlaceOf(east).x, near * 2, 0.5f);

  // Centred as asked, the western edge would lie at 0, in the middle of the view.
  Map().Show({-180, 85}, 6);
  EXPECT_LT(Map().PlaceOf({-180, 85.0511}).x, -500) << "the edge of the earth is no nearer than that of the view";
}
}
