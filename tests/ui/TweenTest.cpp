/*
 * Drives tweens with frames of chosen length, or samples them directly, and compares the node's
 * property, the tween's factor and the number of end callbacks. Begin either makes a tween or
 * takes up one already on the node, so several tests compare addresses. The easing curves are
 * checked apart from any node, by their values at known points.
 */
#include "base/Clock.h"
#include "kit/Play.h"
#include "ui/tweens/UGUITweens.h"

namespace {
struct Tweens : Play {
  Node* node = nullptr;
  int ended = 0;
  void SetUp() override {
    node = &MakeNode("moved");
    Frames(1);
  }
  UGUIEventDelegate::Callback Count() {
    return [this] { ++ended; };
  }
};
// An eighth is exact in binary, so adding steps brings no rounding error.
constexpr float step = 0.125f;
}

TEST_F(Tweens, EndExactlyAndTellOnce) {
  auto& tween = UGUITweenPosition::Begin(*node, 1, {8, 0, 0});
  tween.AddOnFinished(Count());
  Frames(3, step);
  EXPECT_GT(node->LocalPosition().x, 0);
  EXPECT_LT(node->LocalPosition().x, 8);
  // Twelve steps make 1.5 seconds for a tween of one second. Landing on exactly 8 shows that the
  // surplus is cut off, and a count of 1 that later frames do not report the end again.
  Frames(9, step);
  EXPECT_EQ(node->LocalPosition().x, 8);
  EXPECT_FALSE(tween.Enabled());
  EXPECT_EQ(ended, 1);
  // The same tween is taken up again, and with a duration of 0 the target is reached within Begin,
  // before any frame.
  EXPECT_EQ(&UGUITweenPosition::Begin(*node, 0, {1, 0, 0}), &tween);
  EXPECT_EQ(node->LocalPosition().x, 1);
}

TEST_F(Tweens, WaitForTheirDelayAndMayStandStill) {
  auto& tween = UGUITweener::Begin<UGUITweenScale>(*node, 1, 0.5f);
  tween.to = Vec3(3, 3, 3);
  tween.ignoreTimeScale = false;
  Frames(1, step);
  Frames(3, step);
  EXPECT_EQ(tween.TweenFactor(), 0);
  // Twenty frames would outlast the delay, but with ignoreTimeScale off a clock scale of 0 stops
  // the delay too. Back at scale 1, the 2.5 seconds cover the delay of 0.5 and the duration of 1.
  TheClock().scale = 0;
  Frames(20, step);
  EXPECT_EQ(tween.TweenFactor(), 0);
  TheClock().scale = 1;
  Frames(20, step);
  EXPECT_EQ(node->LocalScale().x, 3);
}

TEST_F(Tweens, GoRoundAndBack) {
  auto& tween = UGUITweener::Begin<UGUITweenValue>(*node, 1, 0, EaseMethod::Linear, UGUITweener::Style::PingPong);
  // A frame of length 0 gets the tween started without moving it, so the next lengths can be
  // counted exactly.
  Frames(1, 0);
  Frames(1, 1.25);
  // 1.25 is folded back at 1 to 0.75, and the direction turns, so another 0.5 leads down to 0.25.
  EXPECT_FLOAT_EQ(tween.Value(), 0.75f);
  Frames(1, 0.5);
  EXPECT_FLOAT_EQ(tween.Value(), 0.25f);
  tween.style = UGUITweener::Style::Loop;
  tween.Play();
  // Play turns the tween forward and takes a step of the current 0.5 at once: 0.25 becomes 0.75
  // with no new frame. The next 0.5 gives 1.25, which Loop wraps to 0.25.
  EXPECT_FLOAT_EQ(tween.Value(), 0.75f);
  Frames(1, 0.5);
  EXPECT_FLOAT_EQ(tween.Value(), 0.25f);
}

TEST_F(Tweens, MayBePlayedAgainByTheirOwnCallback) {
  auto& tween = UGUITweenValue::Begin(*node, 1, 0, 1, {});
  // At the first end this callback counts 1 and reverses the tween, then the one-time callback
  // counts 2. At the second end only this one is left and counts 3, so it does not reverse again.
  // The order matters: were the other called first, the count would be 2 here and nothing would be
  // reversed.
  tween.AddOnFinished([&] {
    if (++ended == 1) tween.PlayReverse();
  });
  tween.AddOnFinished(Count(), true);
  Frames(1, 0.75);
  EXPECT_EQ(ended, 2);
  EXPECT_TRUE(tween.Enabled());
  Frames(3, 0.75);
  EXPECT_EQ(tween.Value(), 0);
  EXPECT_EQ(ended, 3);
}

TEST_F(Tweens, LeaveThoseOfAGroupAlone) {
  auto& grouped = node->Add<UGUITweenValue>();
  // Begin passes over a tween with this group number and hands back another one.
  grouped.tweenGroup = 2;
  EXPECT_NE(&UGUITweenValue::Begin(*node, 1, 0, 1, {}), &grouped);
}

TEST_F(Tweens, KeepWidgetsOnWholeUnits) {
  auto& rect = node->Add<Rect>();
  auto& tween = UGUITweenX::Begin(*node, 1, 5);
  tween.Sample(0.5f, false);
  // Halfway from 0 to 5 is 2.5, yet the widget is put on the whole unit 2.
  EXPECT_EQ(rect.Anchored().x, 2);
  auto& group = UGUITweenAlpha::Begin(*node, 0, 0.25f);
  EXPECT_EQ(group.Value(), 0.25f);
}

TEST(EaseFunction, FollowsTheKnownCurves) {
  using M = EaseMethod;
  struct Case {
    M method;
    float at, value;
  };
  // BackEaseOut rises above 1 on its way, and ElasticEaseIn starts slightly below 0. A value
  // outside the enum, such as 99, gives the progress back unchanged.
  for (const auto& [method, at, value] : {Case{M::EaseInOut, 0.3f, 0.3f},
                                          {M::QuadEaseIn, 0.5f, 0.25f},
                                          {M::QuadEaseInOut, 0.75f, 0.875f},
                                          {M::ExpoEaseIn, 0, 0},
                                          {M::ExpoEaseOut, 1, 1},
                                          {M::ElasticEaseIn, 0, -0.00048828f},
                                          {M::ElasticEaseIn, 1, 1},
                                          {M::SineEaseInOut, 0.25f, 0.35355f},
                                          {M::BounceEaseOut, 1 / 2.75f, 1},
                                          {M::BackEaseOut, 0.58f, 1.1f},
                                          {M::CircEaseOutIn, 0.5f, 0.5f},
                                          {static_cast<M>(99), 0.3f, 0.3f}}) {
    EXPECT_NEAR(EaseFunction::GetEaseProgress(method, at), value, 1e-4) << static_cast<int>(method) << " at " << at;
  }
  for (int method = 6; method < 46; ++method) {
    EXPECT_NEAR(EaseFunction::GetEaseProgress(static_cast<M>(method), 1), 1, 1e-5) << method;
    // The tolerance is wider at the start than at the end because ElasticEaseIn misses 0 by about
    // 0.0005.
    EXPECT_NEAR(EaseFunction::GetEaseProgress(static_cast<M>(method), 0), 0, 1e-3) << method;
  }
}

TEST_F(Tweens, OvershootWhereTheirPropertyCan) {
  auto& move = UGUITweenPosition::Begin(*node, 1, {100, 0, 0});
  auto& turn = UGUITweenRotation::Begin(*node, 1, Quat::Euler({0, 0, 90}));
  move.method = turn.method = EaseMethod::BackEaseOut;
  // At 0.58 the curve stands at 1.1. The position follows it to 110, while the rotation stops at
  // its target of 90 degrees.
  move.Sample(0.58f, false);
  turn.Sample(0.58f, false);
  EXPECT_NEAR(node->LocalPosition().x, 110, 0.1f);
  EXPECT_NEAR(node->LocalEuler().z, 90, 0.1f);
}

TEST_F(Tweens, TakeAWidgetToAPlaceOfTheWorld) {
  node->Add<Rect>();
  // The parent's scale and the widget's corner anchors make local and world coordinates differ, so
  // the world target is met only if it is converted.
  node->SetLocalScale(Vec3::one * 0.5f);
  Node& widget = MakeNode("widget", node);
  widget.GetOrAdd<Rect>().SetAnchors({1, 1}, {1, 1});
  Frames(1);
  UGUITweenPosition::Begin(widget, 0, {30, -40, 0}, true);
  EXPECT_NEAR(Length(widget.Position() - Vec3(30, -40, 0)), 0, 1e-3);
}

TEST_F(Tweens, BeginOnHiddenNodesAndLeaveGroupsAlone) {
  node->SetActive(false);
  auto& grouped = node->Add<UGUITweenPosition>();
  grouped.tweenGroup = 2;
  // The flag goes to the tween that Begin returns; the one in group 2 on the same node keeps its
  // own. No frame runs here, so Begin has to work on an inactive node by itself.
  EXPECT_TRUE(*UGUITweenPosition::Begin(*node, 1, {}, true).worldSpace);
  EXPECT_FALSE(*grouped.worldSpace);
  EXPECT_EQ(UGUITweenAlpha::Begin(*node, 0, 0.5f).Value(), 0.5f);
}

TEST_F(Tweens, CallbacksMayChangeTheirListWhileItRuns) {
  auto& tween = UGUITweener::Begin<UGUITweenValue>(*node, 0.1f);
  std::string heard;
  const UGUIEventDelegate::Callback late = [&] { heard += 'l'; }, dropped = [&] { heard += 'd'; };
  // In the first run this removes a callback that is still to come, which is therefore never
  // heard, and adds one that has to wait for the next run. That gives "a1". In the second run the
  // added callback comes before this lasting one, and the one-time '1' is gone, which gives "la".
  tween.AddOnFinished([&] {
    heard += 'a';
    tween.RemoveOnFinished(dropped);
    tween.AddOnFinished(late);
  });
  tween.AddOnFinished(dropped, true);
  tween.AddOnFinished([&] { heard += '1'; }, true);
  Frames(1, step);
  tween.PlayReverse();
  Frames(2, step);
  EXPECT_EQ(heard, "a1la");
}
