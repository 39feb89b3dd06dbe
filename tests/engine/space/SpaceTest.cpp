/*
 * Checks triggers and ray casts, first with a few named nodes and then in random crowds against a
 * plain test of all colliders. Each node that listens has a Diary, which keeps the set of
 * colliders now inside and a text of the calls. The tests move nodes, let physics run and compare
 * both with what should have happened. The last test builds a sloping mesh and casts rays down on
 * it.
 */
#include "engine/nodes/Tell.h"
#include "engine/space/Cast.h"
#include "engine/space/MeshCollider.h"
#include "kit/Play.h"

namespace {

// Keeps what it was told, and fails on calls that make no sense after one another.
struct Diary : Component {
  // Kept by serial and not by pointer, so that no entry refers to a collider that may be
  // destroyed.
  std::set<uint64_t> inside;
  std::string lines;
  void OnTriggerEnter(Collider& other) override {
    EXPECT_TRUE(inside.insert(other.Serial()).second) << "two enters";
    lines += "+" + other.node.Name() + " ";
  }
  void OnTriggerStay(Collider& other) override {
    EXPECT_TRUE(inside.contains(other.Serial()));
    lines += "." + other.node.Name() + " ";
  }
  void OnTriggerLeave(Collider& other) override {
    EXPECT_TRUE(inside.erase(other.Serial())) << "left without having come";
    lines += "-" + other.node.Name() + " ";
  }
  // Switching off raises no leave, so the set would otherwise still hold the old entries when the
  // enters come again.
  void OnDisable() override { inside.clear(); }
  // Hands over the text and empties it, so each check sees only the calls since the last one.
  std::string Lines() { return std::exchange(lines, {}); }
};

struct SpaceTest : Play {
  std::mt19937 dice{5};
  float Between(float min, float max) { return std::uniform_real_distribution(min, max)(dice); }
  Vec3 Point(float reach) { return {Between(-reach, reach), Between(-reach, reach), Between(-reach, reach)}; }

  Collider& Any(float reach) {
    Node& node = MakeNode("thing");
    node.SetPosition(Point(reach));
    node.SetEuler(Point(180));
    node.SetLocalScale(Vec3::one * Between(0.5f, 3));
    // Layers 0 to 2, which the ray test picks from by mask.
    node.SetLayer(dice() % 3);
    switch (dice() % 3) {
      case 0: return node.Add<BoxCollider>();
      case 1: return node.Add<SphereCollider>();
      default: return node.Add<CapsuleCollider>();
    }
  }
  template <class T = SphereCollider>
  T& Make(const char* name, const Vec3& position, bool trigger) {
    Node& node = MakeNode(name);
    node.SetPosition(position);
    T& collider = node.Add<T>();
    collider.SetTrigger(trigger);
    node.Add<Diary>();
    return collider;
  }
  // The tests rely on one call giving one round of trigger calls: an enter at first, then one stay
  // for each further call.
  void Physics() { Frames(1, 0.02001); }
};

}

TEST_F(SpaceTest, ATriggerHearsWhoEntersStaysAndLeaves) {
  Diary& area = *Make("area", {}, true).node.Get<Diary>();
  Collider& ship = Make("ship", {9, 0, 0}, false);
  // Lies inside the area but is never heard of, as neither of the two has a body.
  Make("rock", {}, false);
  ship.node.Add<Body>();
  Physics();
  ship.node.SetPosition({0.5f, 0, 0});
  Physics();
  Physics();
  EXPECT_EQ(area.Lines(), "+ship .ship ");
  // Both sides are told, though only the area is a trigger.
  EXPECT_EQ(ship.node.Get<Diary>()->Lines(), "+area .area ");
  ship.node.SetPosition({9, 0, 0});
  Physics();
  Physics();
  // One leave for two rounds: after it the pair is forgotten.
  EXPECT_EQ(area.Lines(), "-ship ");
}

TEST_F(SpaceTest, SwitchingOneOffRaisesNoLeaveAndLaterAnEnter) {
  Diary& area = *Make("area", {}, true).node.Get<Diary>();
  Collider& ship = Make("ship", {}, false);
  ship.node.Add<Body>();
  Physics();
  EXPECT_EQ(area.Lines(), "+ship ");
  ship.node.SetActive(false);
  Physics();
  EXPECT_EQ(area.Lines(), "");
  // The area heard no leave, so its set is cleared by hand; otherwise the enter that follows would
  // count as a second one.
  area.inside.clear();
  ship.node.SetActive(true);
  Physics();
  EXPECT_EQ(area.Lines(), "+ship ");
  Destroy(&ship.node);
  Physics();
  Physics();
  EXPECT_EQ(area.Lines(), ".ship ") << "it lives to the end of the frame";
}

TEST_F(SpaceTest, MeetingsAreThoseOfAPlainTestOfAllPairs) {
  std::vector<Collider*> all;
  for (int i = 0; i < 60; ++i) {
    Collider& collider = Any(6);
    collider.SetTrigger(dice() % 2);
    if (dice() % 2) collider.node.Add<Body>();
    collider.node.Add<Diary>();
    all.push_back(&collider);
  }
  size_t most = 0;
  for (int step = 0; step < 60; ++step) {
    // Steps of at most 0.5 along each axis are small against the crowd, so pairs come, stay and go
    // over several rounds.
    for (Collider* collider : all) collider->node.SetPosition(collider->node.Position() + Point(0.5f));
    Physics();
    for (Collider* a : all) {
      std::set<uint64_t> inside;
      for (Collider* b : all) {
        // A pair counts if one of the two is a trigger and the other has a body. Two triggers
        // without bodies never meet.
        const bool meet = (a->Trigger() && b->node.Get<Body>()) || (b->Trigger() && a->node.Get<Body>());
        if (a != b && meet && Touch(a->Shape(), b->Shape())) inside.insert(b->Serial());
      }
      EXPECT_EQ(a->node.Get<Diary>()->inside, inside);
      most = std::max(most, inside.size());
    }
  }
  // Guards against a crowd so thin that comparing the sets would prove little.
  EXPECT_GT(most, 2u);
}

TEST_F(SpaceTest, RaysHitWhatAPlainTestOfAllCollidersHits) {
  std::vector<Collider*> all;
  for (int i = 0; i < 300; ++i) all.push_back(&Any(30));
  for (int i = 0; i < 400; ++i) {
    all[dice() % all.size()]->node.SetPosition(Point(30));
    // Any result but 0 switches the node on, so about three in four are active.
    all[dice() % all.size()]->node.SetActive(dice() % 4);
    const Vec3 from = Point(40);
    const Ray ray{from, Normalize(Point(10) - from)};
    // From 1 to 7, which is every choice of the three layers but none at all; 5 takes layers 0 and
    // 2.
    const int mask = 1 + dice() % 7;
    std::vector<std::pair<float, uint64_t>> expected, found;
    for (Collider* collider : all) {
      const auto hit = Hit(collider->Shape(), ray);
      if (collider->IsActive() && mask >> collider->node.Layer() & 1 && hit && hit->distance <= 60)
        expected.emplace_back(hit->distance, collider->Serial());
    }
    // Sorted by distance and then by serial. The hits found are not sorted, so CastAll has to
    // return them from near to far.
    std::ranges::sort(expected);
    for (const RayHit& hit : CastAll(ray, 60, mask)) found.emplace_back(hit.distance, hit.collider.Serial());
    EXPECT_EQ(found, expected);
    const auto nearest = Cast(ray, 60, mask);
    // Here 0 stands for no hit on both sides.
    EXPECT_EQ(nearest ? nearest->collider.Serial() : 0, expected.empty() ? 0 : expected[0].second);
    EXPECT_EQ(CastAll(ray, 60, mask, 2).size(), std::min<size_t>(2, expected.size()));
  }
}

TEST_F(SpaceTest, TheGroundIsFoundFromAbove) {
  std::vector<Vec3> corners;
  std::vector<int> triangles;
  for (int x = 0; x <= 20; ++x) {
    // Corners go up by z first, 21 to a row, so the one at x and z has the index x * 21 + z. The
    // ground rises by 0.1 for each step in x.
    for (int z = 0; z <= 20; ++z) corners.push_back({float(x), 0.1f * float(x), float(z)});
  }
  for (int x = 0; x < 20; ++x) {
    for (int z = 0; z < 20; ++z) {
      const int at = x * 21 + z;
      // Two triangles for each square; the first one has corners 0, 1, 21 and 21, 1, 22, with the
      // upper side facing up.
      for (int corner : {at, at + 1, at + 21, at + 21, at + 1, at + 22}) triangles.push_back(corner);
    }
  }
  auto mesh = std::make_shared<Mesh>();
  mesh->SetCorners(corners);
  mesh->SetTriangles(triangles);
  Node& node = MakeNode("ground");
  node.SetPosition({-20, 5, 0});
  node.SetLocalScale({2, 4, 2});
  MeshCollider& ground = node.Add<MeshCollider>();
  // Without a mesh the collider is there but cannot be hit.
  EXPECT_FALSE(Cast({{0, 50, 10}, -Vec3::up}, 100));
  ground.SetMesh(mesh);
  const auto hit = Cast({{1, 50, 11}, -Vec3::up}, 100);
  ASSERT_TRUE(hit);
  // The node starts at -20 with a scale of 2, so x = 1 is 10.5 in the mesh. The height there is
  // 1.05, times 4 and plus 5 gives 9.2.
  EXPECT_NEAR(hit->point.y, 5 + 4 * 0.1f * 10.5f, 1e-4f);
  // Scaled, the ground rises by 0.4 over 2, a slope of 0.2, and the normal leans back by as much.
  EXPECT_NEAR(Angle(hit->normal, {-0.2f, 1, 0}), 0, 0.05f);
  EXPECT_EQ(hit->node, &node);
  for (Vec3& corner : corners) corner.y = 0;
  // The same mesh is changed in place and not given to the collider again, which has to notice by
  // itself.
  mesh->SetCorners(corners);
  EXPECT_NEAR(Cast({{1, 50, 11}, -Vec3::up}, 100)->point.y, 5, 1e-4f) << "the mesh has changed";
  // The flat ground lies 45 below the start, out of reach for 30.
  EXPECT_FALSE(Cast({{1, 50, 11}, -Vec3::up}, 30));
  // The ground ends at x = 20.
  EXPECT_FALSE(Cast({{50, 50, 11}, -Vec3::up}, 100));
  ground.SetTrigger(true);
  // The last argument leaves triggers out, and a mask of -1 has every layer in it.
  EXPECT_FALSE(Cast({{1, 50, 11}, -Vec3::up}, 100, -1, false));
}
