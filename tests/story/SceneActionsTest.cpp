/*
 * Plays small cutscenes built by hand and checks what their timed actions do to an actor, to the
 * plot overlay and to cameras. A test builds a Sketch, hangs actions with a fire time and a length
 * in seconds below its group, then plays and advances the clock to moments between those times.
 * Actions that need an actor take it from the group, which gets it from SetActor or from an action
 * that assigns one.
 */
#include "story/cutscene/SceneActions.h"

#include "engine/looks/Light.h"
#include "kit/FindShown.h"
#include "kit/game/Paged.h"
#include "story/camera_effects/CrossfadeCamera.h"
#include "story/plot/PlotUI.h"
#include "ui/widgets/Spawn.h"

namespace {
struct SceneActions : Paged {};

// A cutscene with one group of tracks, and a pier with a lamp.
struct Sketch {
  // Puts the action on a node of its own below the group. With the default length of 0 it stands
  // for a single moment.
  template <class Action>
  Action& Add(float from, float seconds = 0) {
    auto& action = MakeNode("action", &group).Add<Action>();
    action.SetFireTime(from);
    action.SetDuration(seconds);
    return action;
  }

  // The order of these members matters, because they are initialised from top to bottom: the group
  // needs the cutscene's node, its tracks need the group, and the lamp needs the pier.
  Cutscene& cutscene = MakeNode("cutscene").Add<Cutscene>();
  Node& group = MakeNode("group", &cutscene.node);
  TrackGroup& tracks = group.Add<TrackGroup>();
  Node &pier = MakeNode("Pier"), &lamp = MakeNode("lamp", &pier);
};

TEST_F(SceneActions, SwitchThingsUntilTheCutsceneEnds) {
  Sketch s;
  s.tracks.SetActor(&s.pier);
  auto& byPath = s.Add<DisableObjectAtPath>(0.5f);
  byPath.path = "/Pier/lamp";
  auto& below = s.Add<EnableObjectAtPath>(1);
  below.path = "lamp";
  below.isRelative = true;
  s.cutscene.SetDuration(2);
  s.cutscene.Play();
  Advance(0.7);
  EXPECT_FALSE(s.lamp.Active());
  Advance(0.5);
  EXPECT_TRUE(s.lamp.Active());
  s.cutscene.SetSpeed(-1);
  // From 1.2 back to 0.7: the switch at 1 is undone, while the one at 0.5 still holds.
  Advance(0.5);
  EXPECT_FALSE(s.lamp.Active());  // played back past the second
  s.cutscene.Stop();
  EXPECT_TRUE(s.lamp.Active());

  byPath.runtimeRevertMode = SwitchObjectAtPath::RevertMode::Finalize;
  below.runtimeRevertMode = SwitchObjectAtPath::RevertMode::Finalize;
  s.cutscene.SetSpeed(1);
  s.cutscene.Play();
  // Stops at 0.7, after the lamp went off and before it would come on. With Finalize the stop
  // leaves it off, where the earlier stop put it back on.
  Advance(0.7);
  s.cutscene.Stop();
  EXPECT_FALSE(s.lamp.Active());
}

TEST_F(SceneActions, ChooseShakeAndColourTheirActor) {
  Sketch s;
  auto& light = s.lamp.Add<Light>();
  s.Add<AssignActor>(0).actorPath = "Pier/lamp";
  s.Add<SetLightColorCurved>(0.1f, 1).rCurve = Curve{{{0, 1}, {1, 1}}};
  s.Add<ActorShakeCurved>(0.1f, 1);
  s.cutscene.Play();
  // Both curved actions run from 0.1 to 1.1, so at 1 the shake has not yet ended and still
  // displaces the lamp.
  Advance(1);
  EXPECT_EQ(light.Color(), Color::red);
  EXPECT_NE(s.lamp.Position(), Vec3());
  s.Add<AssignActor>(0).actorPath = "nowhere";
  s.cutscene.Stop();
  // Playing from the start passes moment 0 again, where the path that finds nothing now leaves the
  // group without an actor.
  s.cutscene.Play();
  Advance(0.5);
  EXPECT_FALSE(s.tracks.Actor());
}

TEST_F(SceneActions, SpeakOnTheOverlay) {
  Sketch s;
  const auto* overlay = Spawn<PlotUI>("restobundle/Plot/PlotUI", *Find("/GameMain/Canvas"));
  ASSERT_TRUE(overlay);
  s.tracks.SetActor(&s.pier);
  s.Add<ShowSubtitle>(0, 1).text = "Land ahead!";
  for (const char* words : {"Where?", "There!"}) s.Add<ShowChatBubble>(0.2f, 1).text = words;
  s.cutscene.Play();
  Advance(0.5);
  const auto texts = Texts();
  for (const char* words : {"Land ahead!", "Where?", "There!"}) {
    EXPECT_TRUE(std::ranges::any_of(texts, [&](const std::string& text) { return text.contains(words); })) << words;
  }
  Advance(1);
  EXPECT_FALSE(FindShown("PlotUI/subTitleLabel"));
}

TEST_F(SceneActions, FadeFromOneShotToTheNext) {
  Sketch s;
  ASSERT_TRUE(Spawn<PlotUI>("restobundle/Plot/PlotUI", *Find("/GameMain/Canvas")));
  Node& cuts = MakeNode("cuts", &s.group);
  cuts.Add<ShotTrack>();
  std::vector<Camera*> cameras;
  for (const float start : {0.f, 1.f}) {
    auto& shot = MakeNode("shot", &cuts).Add<Shot>();
    cameras.push_back(&MakeNode("camera").Add<Camera>());
    shot.SetCamera(cameras.back());
    shot.SetFireTime(start);
    shot.SetDuration(2 - start);
  }
  // Both shots were made to end at 2. Shortening the first makes them meet at 1, inside the fade
  // from 0.5 to 1.1.
  cuts.Children()[0]->Get<Shot>()->SetDuration(1);
  s.Add<CrossfadeCamera>(0.5f, 0.6f);
  s.cutscene.Play();
  Advance(0.8);
  // At 0.8 the fade is half done, (0.8 - 0.5) / 0.6 = 0.5. The next camera films into a texture,
  // which this image lays over the picture of the first.
  const RawImage& image = *PlotUI::Instance()->GetRenderTextureImage(0);
  EXPECT_TRUE(cameras[1]->Target() && cameras[1]->node.Active() && cameras[0]->node.Active());
  EXPECT_NEAR(image.Color().a, 0.5, 0.1);
  Advance(0.5);
  EXPECT_TRUE(!cameras[1]->Target() && cameras[1]->node.Active() && !cameras[0]->node.Active());
  EXPECT_FALSE(image.node.Active());
}
}
