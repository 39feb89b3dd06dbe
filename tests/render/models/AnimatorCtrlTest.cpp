/*
 * Checks how SailorAnimation decides between plays on the same layer, and what its helpers make of
 * an animator's state. Plays are kept by layer and priority: a refused one returns 0, an accepted
 * one a positive id by which it can be cleared later. Ticks moves both the bookkeeping and the
 * animator, so most results are read after a number of ticks. The last tests cover the simple
 * tracker, effects tied to a state, and the steps of a model transformation.
 */
#include "queries/TableSailorModelBlo.h"
#include "render/models/animator/AnimatorCtrlLayer.h"
#include "render/models/animator/AnimatorPlayEffect.h"
#include "render/models/animator/SailorActorModelTrans.h"
#include "render/models/Modelled.h"

namespace {
using enum AnimationLayer;
using enum AnimatorCtrlLayerPriority;
using testing::ElementsAre;

struct AnimatorCtrlTest : Modelled {
  SailorAnimation& ctrl = AnimationOf(MakeModel());
  std::string State() const { return ctrl.anim()->State().name; }
};

TEST_F(AnimatorCtrlTest, AnUrgentPlayKeepsNormalOnesOffItsLayerUntilItHasRunItsLength) {
  ASSERT_GT(ctrl.Play("cast", Body, High), 0);
  // Seven ticks are still within the cast and the eighth ends it. Until then normal plays on the
  // body are refused, with -1 for PauseIn, while the face is free.
  Ticks(7);
  EXPECT_EQ(ctrl.Play("stand"), 0);
  EXPECT_EQ(ctrl.CrossFadeInFixedTime("stand", 0.1f), 0);
  EXPECT_EQ(ctrl.PauseIn("stand", 0), -1);
  EXPECT_EQ(State(), "cast");
  EXPECT_GT(ctrl.Play("hit", Face), 0);
  Ticks(1);
  EXPECT_GT(ctrl.Play("stand"), 0);
}

TEST_F(AnimatorCtrlTest, ListenersHearOnlyWhatTheBodyBeginsToPlay) {
  std::vector<std::string> heard;
  ctrl.AddAction([&](const std::string& name) { heard.push_back(name); });
  EXPECT_EQ(ctrl.Play("fly"), 0);
  ctrl.Play("hit", Face);
  ctrl.PauseIn("cast", 0.5f);
  ctrl.CrossFade("dizzy", 0, 0.1f);
  ctrl.Play("hit", 1.5f);
  // Left out are a state that does not exist, a play on the face and a pause; a cross fade and a
  // plain play on the body are heard.
  EXPECT_THAT(heard, ElementsAre("dizzy", "hit"));
  EXPECT_EQ(ctrl.GetCurrentAniNormalize(), 0);
}

TEST_F(AnimatorCtrlTest, HiddenPlaysComeBackWhereTheyWouldBe) {
  const int loop = ctrl.Play("dizzy", Body, High);
  ctrl.Play("cast", Body, High);
  ctrl.Play("hit", Body, High);
  Ticks(4);
  EXPECT_EQ(State(), "cast");
  // Cast and hit began together. When the hit has run its second, cast returns at 1 second of its
  // 2, plus one tick, and not at its start.
  EXPECT_FLOAT_EQ(ctrl.GetCurrentAniNormalize(), (1 + tick) / 2);  // the animator's own step follows
  Ticks(40);
  EXPECT_EQ(ctrl.GetCurrentAniName(), "dizzy");
  // A loop has no end of its own, so it keeps the layer busy until it is cleared by its id.
  ctrl.ClearAnimatorLayerState(Body, High, loop);
  EXPECT_FALSE(ctrl.IsLayerBusy(Body, High));
}

TEST_F(AnimatorCtrlTest, APauseFreezesAllLayersAndNeitherItNorAStateOfAnotherClipEverEnds) {
  ctrl.Play("hit", 0.f, Face);
  ctrl.PauseIn("cast", 0.5f, Body, High);
  Ticks(20);
  EXPECT_EQ(ctrl.GetCurrentAniNormalize(Body), 0.5f);
  // The pause was asked for on the body, yet the face has not moved either.
  EXPECT_EQ(ctrl.GetCurrentAniNormalize(Face), 0);
  EXPECT_TRUE(ctrl.IsLayerBusy(Body, High));
  ctrl.ClearAnimattorLayer(Body, High);
  ctrl.Play("pose");
  Ticks(20);
  // The state's name is not that of its clip, so it is not seen to finish and the layer stays
  // busy, though the animator itself is no longer playing.
  EXPECT_TRUE(ctrl.IsLayerBusy(Body, Normal));
  EXPECT_FALSE(AnimatorCtrl::IsPlaying(ctrl.anim()));
}

TEST_F(AnimatorCtrlTest, TheSixteenthUrgentPlayTakesThePlaceOfTheFirst) {
  const int first = ctrl.Play("dizzy", Body, High);
  // Fourteen more make fifteen, and the first is still kept; the next one pushes it out.
  for (int i = 1; i < 15; ++i) ctrl.Play("stand", Body, High);
  EXPECT_TRUE(ctrl.GetLayer(High, Body)->GetOncePlayByInstanceID(first));
  ctrl.Play("stand", Body, High);
  EXPECT_FALSE(ctrl.GetLayer(High, Body)->GetOncePlayByInstanceID(first));
}

TEST_F(AnimatorCtrlTest, WithoutAnAnimatorEverythingIsRefused) {
  auto& bare = MakeNode("bare").Add<SailorAnimation>();
  EXPECT_EQ(bare.Play("stand"), 0);
  EXPECT_FALSE(bare.IsLayerBusy(Body, High));
  EXPECT_EQ(bare.GetAniLength("stand"), 0);
  EXPECT_EQ(bare.GetCurrentAniName(), "");
}

TEST_F(AnimatorCtrlTest, TheSimpleTrackerIsBusyUntilItsStateIsLeft) {
  AnimatorCtrlLayer tracker(ctrl, Normal, Body);
  tracker.Play("hit", 1);
  tracker.Tick();
  EXPECT_TRUE(tracker.IsBusy());
  ctrl.Play("stand");
  // The tracker learns of the new state only when it ticks.
  tracker.Tick();
  EXPECT_FALSE(tracker.IsBusy());
}

TEST_F(AnimatorCtrlTest, AnEffectOfAStateFiresOnceInEachRound) {
  Node& model = Written(R"(mill +Animator controller={clips=[{name="turn", length=1, loop=true}],)"
                        R"( layers=[{states=[{name="turn"}]}]} +AnimatorPlayEffect StateName="turn" Range=0.2)"
                        R"( effectList=[{PlayTime=0.5, targetParticleSystems=[none, @dust]}]
  dust +Particles playOnCreate=false)");
  auto& dust = *model.GetBelow<Particles>();
  std::vector<int> fired;
  for (int frame = 0; frame < 16; ++frame) {
    // Eight frames make a round of one second. Frame 3 ends at 0.5, the PlayTime, and frame 11 at
    // 1.5, the same point of the next round.
    Frames(1, 0.125);
    if (dust.IsPlaying()) fired.push_back(frame);
    // Stopped after each look, so that IsPlaying means begun in this very frame. A second start
    // within the Range of 0.2 would show as frame 4.
    dust.Stop();
  }
  EXPECT_THAT(fired, ElementsAre(3, 11));
}

TEST_F(AnimatorCtrlTest, TheStepsOfATransformationComeByWeight) {
  GivenRows(tableSailorModelAnimationDao,
            {{.id = 1, .ModelId = 7, .AniName = "cast"}, {.id = 2, .ModelId = 8, .AniName = "roar"}});
  GivenRows(tableSailorModelTransDao,
            {{.SMTIId = 1, .SMTId = 5, .Weight = 9, .FromMAId = 2, .ToMAId = 1, .TransDuration = 3},
             {.SMTIId = 2, .SMTId = 5, .FromMAId = 1, .ToMAId = 2, .TransDuration = 2, .TransProcessType = 1},
             {.SMTIId = 3, .SMTId = 5, .FromMAId = 1, .ToMAId = 99}});
  // The third row leads to animation 99, which does not exist: it is reported by its own id and
  // skipped, and the others are kept.
  ExpectError("model transformation 3");
  const auto steps = SailorActorModelTrans::GetTransTasks(5);
  ASSERT_EQ(steps.size(), 2u);
  // The second row comes first, as its weight is 0 against 9. Its ToMAId 2 leads to the animation
  // row of model 8, "roar".
  EXPECT_EQ(std::tie(steps[0].toModelId, steps[0].conactAniName, steps[0].transDuration), std::tuple(8, "roar", 2));
  // With no process type the duration of 3 in the row is dropped and becomes 0.
  EXPECT_EQ(std::tie(steps[1].transType, steps[1].transDuration), std::tuple(ModelTransProcessType::None, 0));
}
}
