/*
 * Checks that offsets, size, anchored position, corners and the node's local position are views of
 * one state: what is written through one shows in the others with no frame in between. Fixed
 * numbers come first, then 500 random pairs of an outer and an inner rect.
 */
#include "engine/layout/Rect.h"
#include "kit/Play.h"

struct RectTest : Play {
  // A node made below a rect has one already; a top node must be given its own.
  static Rect& Make(Node* parent) { return parent ? *MakeNode("r", parent).rect : MakeNode("r").Add<Rect>(); }
};

TEST_F(RectTest, AllViewsAreOneState) {
  Rect& outer = Make(nullptr);
  outer.SetSize({800, 600});
  outer.SetPivot({0.2f, 0.7f});
  Rect& inner = Make(&outer.node);
  inner.SetAnchors({0.25f, 0}, {0.75f, 1});
  inner.SetPivot({0.1f, 0.9f});
  inner.SetOffsetMin({10, 20});
  inner.SetOffsetMax({-30, -40});
  EXPECT_LT(Distance(inner.OffsetMin(), Vec2(10, 20)), 1e-3);
  // Half of 800 less 10 and 30 is 360; all of 600 less 20 and 40 is 540.
  EXPECT_EQ(inner.Size(), Vec2(800 * 0.5f - 40, 600 - 60));

  const auto corners = inner.Corners(), around = outer.Corners();
  EXPECT_NEAR(corners[0].x - around[0].x, 800 * 0.25f + 10, 1e-3);
  EXPECT_NEAR(around[2].y - corners[2].y, 40, 1e-3);

  inner.node.SetLocalPosition({5, 6, 7});  // as a tween writes it
  const Vec2 anchored = inner.Anchored();
  inner.SetAnchored({0, 0});
  inner.SetAnchored(anchored);
  EXPECT_EQ(inner.node.LocalPosition(), Vec3(5, 6, 7));
}

TEST_F(RectTest, AStretchedOneFollowsItsParentAtOnce) {
  Rect& outer = Make(nullptr);
  Rect& middle = Make(&outer.node);
  middle.Stretch();
  Rect& inner = Make(&middle.node);
  inner.Stretch();
  outer.SetSize({321, 123});
  EXPECT_EQ(inner.Size(), Vec2(321, 123));
  Node& copy = Copy(middle.node, &outer.node);
  outer.SetSize({50, 60});
  EXPECT_EQ(copy.Children()[0]->rect->Size(), Vec2(50, 60));
}

TEST_F(RectTest, EveryViewReadsBackAsWrittenWhateverTheAnchors) {
  std::mt19937 random(3);
  const auto any = [&](float least, float most) { return std::uniform_real_distribution(least, most)(random); };
  const auto point = [&](float least, float most) { return Vec2{any(least, most), any(least, most)}; };
  for (int i = 0; i < 500; ++i) {
    Rect& outer = Make(nullptr);
    outer.SetSize(point(0, 1000));
    outer.SetPivot(point(0, 1));
    Rect& inner = Make(&outer.node);
    // Keeps low <= high <= 1: with low 0.4 and a draw of 0.5, high is 0.4 + 0.6 * 0.5 = 0.7.
    const Vec2 low = point(0, 1), high = low + (Vec2::one - low) * point(0, 1);
    inner.SetAnchors(low, high);
    inner.SetPivot(point(0, 1));
    // The offsets may cross and give a negative size, which must still read back.
    const Vec2 offsetMin = point(-300, 300), offsetMax = point(-300, 300), size = point(0, 500), at = point(-300, 300);
    inner.SetOffsetMax(offsetMax);
    inner.SetOffsetMin(offsetMin);
    EXPECT_LT(Distance(inner.OffsetMin(), offsetMin) + Distance(inner.OffsetMax(), offsetMax), 0.01);
    inner.SetSize(size);
    inner.SetAnchored(at);
    EXPECT_LT(Distance(inner.Size(), size), 0.01);
    // Anchored counts from the point that the pivot picks between the anchors: 0.2 to 0.6 with
    // pivot 0.5 gives 0.4 of the outer size, from its lower left corner.
    const Vec2 corner = outer.Area().Min() + outer.Size() * (low + (high - low) * inner.Pivot());
    EXPECT_LT(Distance(inner.node.LocalPosition().XY(), corner + at), 0.01);
    DestroyNow(&outer.node);
  }
}
