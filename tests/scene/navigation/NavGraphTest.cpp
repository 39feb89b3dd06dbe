/*
 * Exercises navigation meshes by feeding text to one graph and asking it for triangles, heights,
 * paths, casts and moves. The early tests use small drawn meshes, where a square is 1000 units
 * wide unless another side is given, and pin exact points. The last ones draw meshes, places and
 * damaged texts from a generator with a fixed seed and check rules that must hold for whatever
 * comes up. A graph has to be loaded before random places are drawn from it, since they are picked
 * among its nodes.
 */
#include "scene/navigation/NavGraph.h"

#include "base/Text.h"
#include "kit/Play.h"
#include "scene/navigation/DrawnMesh.h"

namespace {
using Points = std::vector<TInt3>;

struct NavGraphTest : Play {
  NavGraph graph;
  // The fixed seed makes a failing round come back on the next run, as long as the number and
  // order of draws stay the same.
  std::mt19937 dice{20};
  const bool isLong = std::getenv("LONG_TESTS");

  void Given(const std::vector<std::string>& rows) { ASSERT_TRUE(graph.Deserialize(DrawnMesh(rows))); }
  int Below(size_t limit) { return static_cast<int>(dice() % limit); }
  // Both ends are included: a reach of 200 gives Below(401) - 200, that is -200 to 200.
  int Within(int reach) { return Below(2 * reach + 1) - reach; }

  // Each search also checks that the returned flag agrees with the list, so callers can take an
  // empty list to mean that there is no way.
  Points Path(const TInt3& start, const TInt3& end) {
    Points path;
    const bool found = graph.FindPath(start, end, path);
    EXPECT_EQ(found, !path.empty());
    return path;
  }
  // Move returns a displacement, not a place. The hint starts empty on each call, so no move
  // depends on the one before.
  TInt3 Moved(const TInt3& from, const TInt3& delta) {
    const NavNode* hint = nullptr;
    return from + graph.Move(from, delta, hint);
  }

  // Crooked squares with holes between them.
  void GivenRuins(int crookedness) {
    std::vector<std::string> rows(12, std::string(12, '.'));
    // The same square may be drawn twice, so there are at most 25 holes and at least 119 squares
    // are left to stand on.
    for (int hole = 0; hole < 25; ++hole) rows[Below(12)][Below(12)] = '#';
    // Squares that meet ask for the same corner again and must get the same place, or their edges
    // would no longer match. The first place drawn for a corner is the one that stays.
    std::map<std::pair<int, int>, TInt3> corners;
    ASSERT_TRUE(graph.Deserialize(DrawnMesh(rows, [&](int x, int z) {
      // With a crookedness of 400, neighbouring corners stay at least 1200 apart along their axis
      // and shift at most 800 across it, so no triangle turns over.
      const TInt3 place(x * 2000 + Within(crookedness), Within(200), z * 2000 + Within(crookedness));
      return corners.try_emplace({x, z}, place).first->second;
    })));
  }
  TInt3 AnyPlace() {
    const NavNode& node = graph.AllNodes()[Below(graph.NodeCount())];
    // One place in three is a vertex, where several triangles may meet and it is least clear which
    // one a point belongs to.
    return Below(3) == 0 ? node.GetVertex(Below(3)) : node.position;
  }
};

// A square cut along its diagonal, rising from height 0 at x = 0 to 500 at x = 1000, so the height
// is half of x. The single connection leads from node 0 to node 1.
const std::string twoTriangles =
    "yard\nabc\nbound:0,0;1000,1000\nnodes:2\n"
    "0;0;333,0,667;0,0,0;0,0,1000;1000,500,1000\n"
    "1;0;667,0,333;0,0,0;1000,500,1000;1000,500,0;more\n"
    "connections:1\n"
    "0;0;1;472;2;0;1000,500,1000;0,0,0\n";
}

TEST_F(NavGraphTest, ReadsAMeshAndFindsTrianglesAndHeights) {
  ASSERT_TRUE(graph.Deserialize(text::Replace(twoTriangles, "\n", "\r\n")));
  EXPECT_EQ(graph.Name(), "yard");
  EXPECT_EQ(graph.Md5(), "abc");
  EXPECT_EQ(graph.ConnectionCount(), 1);
  EXPECT_EQ(graph.GetLocatedByRasterizer({900, 0, 100})->index, 1);
  EXPECT_EQ(graph.GetLocatedByRasterizer({500, 0, 500})->index, 0) << "a shared edge belongs to the earlier one";
  EXPECT_FALSE(graph.GetLocatedByRasterizer({-1, 0, 500}));
  EXPECT_EQ(graph.GetGroundY({400, 0, 900}), TInt(200));
  // Here places are floats, a thousand units to one: x = -1 lies off the mesh, and half of it
  // gives -0.5.
  EXPECT_NEAR(*graph.GetHeight({-1, 0, 0.9f}), -0.5f, 1e-4) << "the slope goes on";
  TInt3 clamped;
  EXPECT_EQ(graph.GetNearestByRasterizerAndPoint({-300, 7, 800}, clamped)->index, 0);
  EXPECT_EQ(clamped, TInt3(0, 7, 800));
}

TEST_F(NavGraphTest, RefusesWhatIsNoMeshAndKeepsNothingOfIt) {
  // Each case spoils the sound text in one spot by replacing `from` with `to`, and names a part of
  // the error that must be reported.
  const struct {
    std::string from, to, error;
  } cases[] = {
      {twoTriangles, "", "cut short"},
      {"bound:", "bounds", "Deserialize bounds error"},
      {"nodes:", "knots:", "Deserialize Nodes error"},
      {"nodes:2", "nodes:2000000000", "cut short"},
      {"0,0;1000,1000", "0,0;999,1000", "leaves the bounds"},
      {"0,0;1000,1000", "0,0;1000000000,1000000000", "too large"},
      {"\n1;0;667", "\n7;0;667", "has the index 7"},
      {";1000,500,0;more", "", "in yard, line 6"},
      {"0;0;1;472", "0;0;2;472", "leads to no node"},
      {twoTriangles.substr(twoTriangles.find("connections")), "", "cut short"},
  };
  for (const auto& [from, to, error] : cases) {
    ExpectError(error);
    EXPECT_FALSE(graph.Deserialize(text::Replace(twoTriangles, from, to))) << to;
    // The point lies on the diagonal of the sound mesh, so it would be found if a refused text
    // left its triangles behind.
    EXPECT_FALSE(graph.GetNearestByRasterizer({500, 0, 500})) << to;
  }
}

// The missing section is reported, yet loading succeeds. A path inside triangle 0 works, while one
// across the diagonal finds no link to follow.
TEST_F(NavGraphTest, AMeshWithoutConnectionsCanBeStoodOn) {
  ExpectError("Deserialize Connections error");
  ASSERT_TRUE(graph.Deserialize(text::Replace(twoTriangles, "connections:", "links:")));
  EXPECT_EQ(Path({100, 0, 900}, {200, 0, 900}).size(), 2u);
  EXPECT_EQ(Path({100, 0, 900}, {900, 0, 100}), Points());
}

TEST_F(NavGraphTest, LooksForTheNearestTriangleInRingsOfCells) {
  ASSERT_TRUE(graph.Deserialize(DrawnMesh({".########."}, 10000)));
  // The point is 25000 from the last square and 55000 from the first. Nodes 0 and 1 fill the first
  // square, so 2 is the nearer triangle of the last one.
  const TInt3 between(65000, 0, 5000);
  EXPECT_FALSE(graph.GetNearestByRasterizer(between));
  EXPECT_FALSE(graph.FindNearestByRasterizer(between, 3));
  EXPECT_EQ(graph.FindNearestByRasterizer(between, -1)->index, 2);
}

TEST_F(NavGraphTest, APathBendsOnlyAtTheCornersInItsWay) {
  Given({".....",  //
         ".###.",  //
         ".#1#.",  //
         ".#1#."});
  EXPECT_EQ(Path({500, 0, 500}, {4500, 0, 500}),
            Points({{500, 0, 500}, {1000, 0, 3000}, {4000, 0, 3000}, {4500, 0, 500}}));
  EXPECT_EQ(Path({500, 0, 500}, {400, 0, 3500}), Points({{500, 0, 500}, {400, 0, 3500}}));
  EXPECT_EQ(Path({-100, 0, 500}, {400, 0, 3500}).front(), TInt3(-100, 0, 500)) << "from just beside the mesh";
  // The squares of area 1 are walled in on both sides and above, so no way leads there.
  EXPECT_EQ(Path({500, 0, 500}, {2500, 0, 500}), Points());
  Given({"01"});
  EXPECT_EQ(Path({500, 0, 500}, {1500, 0, 500}), Points()) << "areas that touch";
}

TEST_F(NavGraphTest, SearchesGoOnWhenTheirStampsRunOut) {
  Given({"..."});
  Path({100, 0, 900}, {2900, 0, 100});
  // With the long search before them, these make 65535, so the next long one is number 65536,
  // enough to bring a 16-bit stamp round again. What the first search left on the far squares must
  // not pass for its own.
  for (int search = 1; search < 65535; ++search) Path({100, 0, 900}, {900, 0, 100});
  EXPECT_EQ(Path({100, 0, 900}, {2900, 0, 100}).size(), 2u);
}

TEST_F(NavGraphTest, TheOpenListBreaksTiesBothWays) {
  std::vector<PathNode> records;
  // Every sum of g and h is 10, so only the rule for ties decides the order. The records are all
  // in place before the heap gets references to them, as a growing vector would move them.
  for (const uint32_t g : {3, 5, 4, 2}) records.push_back({.g = g, .h = 10 - g});
  BinaryHeapM heap(1);
  for (PathNode& record : records) heap.Add(record);
  for (const uint32_t g : {5, 2, 3, 4}) EXPECT_EQ(heap.Remove().g, g);
  EXPECT_TRUE(heap.isEmpty());
}

TEST_F(NavGraphTest, ACastStopsAtTheBorderAndSlipsPastCorners) {
  Given({"#..",  //
         "..#"});
  NavHit hit;
  EXPECT_TRUE(graph.Linecast({500, 0, 500}, {2500, 0, 500}, nullptr, hit));
  EXPECT_EQ(hit.hitPoint, TInt3(2000, 0, 500));
  EXPECT_EQ(Points({hit.tangentStart, hit.tangentEnd}), Points({{2000, 0, 1000}, {2000, 0, 0}}));
  // This line runs exactly through the corner (1000, 1000), where two holes touch. With nothing
  // hit, the hit point stays at the origin.
  EXPECT_FALSE(graph.Linecast({500, 0, 500}, {1600, 0, 1600}, nullptr, hit));
  EXPECT_EQ(hit.hitPoint, hit.origin);
  EXPECT_TRUE(hit.node->ContainsPoint(hit.end));
  // The line z = 1000 has a hole above it at first and a hole below it at the end, so the wall
  // changes sides on the way.
  EXPECT_FALSE(graph.Linecast({100, 0, 1000}, {2900, 0, 1000})) << "along the walls";
  EXPECT_FALSE(graph.Linecast({2900, 0, 1000}, {100, 0, 1000}));
  EXPECT_TRUE(graph.Linecast({500, 0, 1500}, {1500, 0, 1500})) << "from off the mesh";
}

TEST_F(NavGraphTest, AMoveSlidesAlongTheBorder) {
  ASSERT_TRUE(graph.Deserialize(DrawnMesh({".#."}, 10000)));
  // In the second case the push is 1000 long and meets the wall x = 10000 halfway, at z = 1400.
  // The remaining 500 is spent along the wall and ends at 1900, where a projection would give
  // 1800.
  const struct {
    TInt3 from, delta, reached;
    const char* why;
  } cases[] = {
      {{1000, 0, 9000}, {8000, 0, -8000}, {9000, 0, 1000}, "free"},
      {{9700, 0, 1000}, {600, 0, 800}, {10000, 0, 1900}, "the whole rest, not its projection"},
      {{9700, 0, 9400}, {600, 0, 800}, {10000, 0, 10000}, "no farther than the corner"},
      {{10000, 0, 0}, {400, 0, 300}, {10000, 0, 500}, "from a corner along the better edge"},
      {{10000, 0, 0}, {400, 0, -300}, {10000, 0, 0}, "out of a corner"},
      {{10300, 0, 5000}, {-600, 0, 800}, {10000, 0, 5900}, "onto the mesh"},
      {{15000, 0, 5000}, {100, 0, 0}, {15000, 0, 5000}, "beside the mesh"},
  };
  for (const auto& [from, delta, reached, why] : cases) EXPECT_EQ(Moved(from, delta), reached) << why;

  const NavNode* hint = nullptr;
  bool collided = false;
  TInt3 met;
  graph.Move({9700, 0, 1000}, {600, 0, 800}, hint, collided, met);
  EXPECT_TRUE(collided);
  // The reported point is where the border was met, before the slide.
  EXPECT_EQ(met, TInt3(10000, 0, 1400));
}

TEST_F(NavGraphTest, EveryLegOfAPathIsFreeAndCanBeWalked) {
  for (int round = isLong ? 20'000 : 200; round > 0; --round) {
    // Counting down from a multiple of 50 makes the first round build a mesh. Straight and crooked
    // ones then take turns: 200 gives 0, 150 gives 400.
    if (round % 50 == 0) GivenRuins(round % 100 ? 400 : 0);
    TInt3 at = AnyPlace();
    const Points path = Path(at, AnyPlace());
    // The hint is carried from move to move here, so a stale one would show as a leg that can't be
    // walked.
    const NavNode* hint = nullptr;
    for (const TInt3& corner : path) {
      ASSERT_FALSE(graph.Linecast(at, corner)) << at.ToString() << corner.ToString();
      // A move along an edge ends at the edge's corner.
      for (int move = 0; move < 30 && !at.IsEqualXZ(corner); ++move) at += graph.Move(at, corner - at, hint);
      ASSERT_EQ(at.xz(), corner.xz());
    }
  }
}

TEST_F(NavGraphTest, NoPushGetsThroughAWall) {
  for (int round = isLong ? 20'000 : 200; round > 0; --round) {
    if (round % 50 == 0) GivenRuins(round % 100 ? 400 : 0);
    TInt3 at = AnyPlace();
    const TInt3 push = TInt3(Within(3), 0, Within(3)) * 100;
    for (int frame = 0; frame < 50; ++frame) {
      // The move is worked out from the old place before the exchange overwrites it, so `before`
      // is where this frame began.
      const TInt3 before = std::exchange(at, Moved(at, push));
      ASSERT_TRUE(graph.GetLocatedByRasterizer(at)) << before.ToString() << push.ToString();
      ASSERT_LE((at - before).magnitude2D(), push.magnitude2D() + 8) << before.ToString() << push.ToString();
    }
  }
}

TEST_F(NavGraphTest, NoTextAndNoPlaceDoesHarm) {
  AllowErrors();
  const std::string sound = DrawnMesh({"...", ".#.", "..."});
  const std::string pieces[] = {"", "0", "1", "7", "-", ";", ",", "\n", "255", "2147483647", "4294967295", "\xFF"};
  const auto anywhere = [&] {
    const int far = Below(8) == 0 ? std::numeric_limits<int>::max() : 0;
    // Without the far part, places lie half a square apart from -500 to 3500, so they fall on
    // corners, edges and middles of the mesh and beside it.
    return TInt3(Below(9) * 500 - 500 + far * Within(1), 0, Below(9) * 500 - 500 + far * Within(1));
  };
  for (int round = isLong ? 200'000 : 600; round > 0; --round) {
    std::string bytes = Below(10) == 0 ? sound.substr(0, 1 + Below(sound.size())) : sound;
    // One to three edits are made. The check for emptiness matters because Below(0) would divide
    // by zero.
    for (int change = Below(3); change >= 0 && !bytes.empty(); --change) {
      bytes.replace(Below(bytes.size()), Below(3), pieces[Below(std::size(pieces))]);
    }
    // The result is ignored on purpose: whether the text was taken or refused, the questions below
    // must come back.
    graph.Deserialize(bytes);
    for (int question = 0; question < 10; ++question) {
      Guarded("search", [&] { Path(anywhere(), anywhere()); });
      graph.Linecast(anywhere(), anywhere());
      Moved(anywhere(), anywhere() - anywhere());
      graph.GetGroundY(anywhere());
    }
  }
}
