/*
 * Checks how an Animator runs a state machine: how a state's time grows, which exits are taken and
 * when, and which events and behaviours are called. The fixture starts with the controller that
 * Unit builds, whose clips move the node's x by one unit a second, so a pose can be read back as
 * seconds. Tests steer by Play, a cross fade or parameters, let time pass and compare state and
 * position. Diary writes into a static string that outlives a test, so whoever reads it must clear
 * it first.
 */
#include "engine/animation/Animator.h"

#include "base/Clock.h"
#include "engine/animation/StateBehaviour.h"
#include "engine/templates/Class.h"
#include "kit/Play.h"

namespace {

std::shared_ptr<Clip> Motion(std::string name, float length, bool loop = false) {
  auto clip = std::make_shared<Clip>();
  clip->name = std::move(name);
  clip->length = length;
  clip->loop = loop;
  // Each key is time, value, slope in and slope out. With slope 1 at both ends the curve is a
  // straight line, so x equals the seconds played.
  clip->tracks = {{"", Clip::Value::PositionX, {.keys = {{0, 0, 1, 1}, {length, length, 1, 1}}}}};
  return clip;
}

struct Diary : StateBehaviour {
  static inline std::string lines;
  // Counts per instance, whereas lines is static: a rising number proves that the same instance
  // was kept between visits.
  int entries = 0;
  void OnStateEnter(Animator&, const AnimatorState& state) override {
    lines += fmt::format("+{}{} ", state.name, ++entries);
  }
  void OnStateStep(Animator&, const AnimatorState&) override { lines += ". "; }
  void OnStateLeave(Animator&, const AnimatorState&) override { lines += fmt::format("-{} ", *state); }
};
Class<Diary> entry{"Diary"};

// Stands, is thrown up by a call, and falls when the trigger says so.
std::shared_ptr<const Controller> Unit() {
  Controller unit;
  unit.clips = {Motion("stand", 2, true), Motion("floata", 0.5f), Motion("floatb", 1, true), Motion("floatc", 1)};
  // An exit with a condition is taken as soon as that holds, while one with {} waits for the end
  // of the clip. The first state, stand, is where the animator begins.
  unit.layers = {{.states = {{.name = "stand", .exits = {{"run", "move=1"}}},
                             {.name = "floata", .path = "Base Layer.Float.floata", .exits = {{"floatb", {}}}},
                             {.name = "floatb", .exits = {{"floatc", "fall"}}, .behaviours = {"Diary"}},
                             {.name = "floatc", .exits = {{"stand", {}}}},
                             {.name = "run", .clip = "floatc", .exits = {{"stand", "move<1"}}, .speed = 2}}}};
  return std::make_shared<Controller>(unit);
}

struct AnimatorTest : Play {
  Animator& animator = MakeNode("unit").Add<Animator>();
  AnimatorTest() { animator.SetController(Unit()); }
  std::string Name() { return animator.State().name; }
};

}

TEST_F(AnimatorTest, NormalizedTimeIsSecondsTimesSpeedPerLength) {
  animator.SetSpeed(1.5f);
  Advance(5);
  // 5 s at speed 1.5 are 7.5 s of a 2 s clip, hence 3.75 rounds; the pose is that of 7.5 - 3 * 2 =
  // 1.5 s.
  EXPECT_NEAR(animator.State().time, 5 * 1.5f / 2, 1e-4f);
  EXPECT_TRUE(animator.State().loops);
  EXPECT_NEAR(animator.node.LocalPosition().x, 1.5f, 1e-3f);
  TheClock().scale = 0;
  Advance(1);
  EXPECT_NEAR(animator.State().time, 3.75f, 1e-4f);
  animator.SetUnscaled(true);
  Advance(1);
  EXPECT_NEAR(animator.State().time, 4.5f, 1e-4f);
  // The step is scaled by the speed as well: -4 * 1.5 / 2 = -3 rounds, from 4.5 to 1.5.
  animator.Advance(-4);
  EXPECT_NEAR(animator.State().time, 1.5f, 1e-4f);
}

TEST_F(AnimatorTest, AStateThatDoesNotLoopKeepsItsLastPoseWhileItsTimeGrows) {
  auto controller = *Unit();
  // Index 3 is floatc; without its exit nothing takes over when its one second is up.
  controller.layers[0].states[3].exits.clear();
  animator.SetController(std::make_shared<Controller>(controller));
  animator.Play("floatc");
  Advance(2.5);
  EXPECT_NEAR(animator.State().time, 2.5f, 1e-4f);
  EXPECT_EQ(animator.node.LocalPosition().x, 1);
}

TEST_F(AnimatorTest, AnUnknownStateChangesNothing) {
  Advance(0.5);
  const float time = animator.State().time;
  // floata lies under Base Layer.Float, so its path without Float must fail just as a wrong layer
  // name does.
  for (const char* name : {"", "flyaway", "Base Layer.floata", "Other.stand"}) {
    EXPECT_FALSE(animator.HasState(name));
    animator.Play(name, 0, 0.f);
    animator.CrossFade(name, 0.2f);
  }
  // There is no layer 1. A restart at 0 would show, as the time stands at 0.25.
  animator.Play("stand", 1, 0.f);
  EXPECT_EQ(Name(), "stand");
  EXPECT_EQ(animator.State().time, time);
  EXPECT_EQ(animator.ClipLength("flyaway"), 0);
  EXPECT_EQ(MakeNode("bare").Add<Animator>().State().name, "");
}

TEST_F(AnimatorTest, PlayWithoutATimeLetsTheStateGoOn) {
  Advance(0.5);
  animator.Play("stand");
  EXPECT_NEAR(animator.State().time, 0.25f, 1e-4f);
  animator.Play("Base Layer.stand", 0, 0.5f);
  EXPECT_EQ(animator.State().time, 0.5f);
  animator.Play("floata");
  EXPECT_EQ(animator.State().path, "Base Layer.Float.floata");
  EXPECT_EQ(animator.Playing().at(0)->name, "floata");
}

TEST_F(AnimatorTest, StatesLeadOnByThemselvesOrByTheirCondition) {
  animator.Play("floata");
  Advance(0.6);
  EXPECT_EQ(Name(), "floatb");
  // floata lasts 0.5 s, and the 0.1 s left over from 0.6 are passed on to floatb.
  EXPECT_NEAR(animator.State().time, 0.1f, 1e-3f);
  Advance(3);
  EXPECT_EQ(Name(), "floatb");
  animator.SetTrigger("fall");
  EXPECT_EQ(Name(), "floatb") << "a parameter acts at the next step";
  Frames(1);
  EXPECT_EQ(Name(), "floatc");
  Advance(1);
  EXPECT_EQ(Name(), "stand");
  animator.Play("floatb");
  Advance(1);
  EXPECT_EQ(Name(), "floatb") << "the trigger was used up";
  animator.Play("stand");
  animator.SetParameter("move", 1);
  Frames(1);
  EXPECT_EQ(Name(), "run");
  Advance(0.25);
  // run plays at double speed, and the frame that entered it already counted: 2 / 30 from that
  // frame and 0.5 from the quarter second.
  EXPECT_NEAR(animator.State().time, 0.25f * 2 + 2 / 30.f, 1e-3f);
  animator.SetParameter("move", 0);
  Frames(1);
  EXPECT_EQ(Name(), "stand");
}

TEST_F(AnimatorTest, AStateThatTakesOverMissesNoneOfItsEvents) {
  struct Ear : Component {
    std::string heard;
    void Hear(const std::string& word) { heard += word + " "; }
  };
  static const Class<Ear> ears{"AnimatorEar", {{"Hear", &Ear::Hear}}};
  auto& ear = animator.node.Add<Ear>();
  const auto make = [](std::string name) {
    const auto clip = Motion(name, 1);
    clip->events = {{0, "Hear", name + "0"}, {0.1f, "Hear", name + "1"}, {1, "Hear", name + "end"}};
    return clip;
  };
  Controller relay;
  relay.clips = {make("a"), make("b")};
  relay.layers = {{.states = {{.name = "a", .exits = {{"b", {}}}}, {.name = "b"}}}};
  animator.SetController(std::make_shared<Controller>(relay));
  Frames(1, 0.75);
  Frames(1, 0.5);
  // The second frame gives a its last 0.25 s and b the other 0.25 s, enough for b's events at 0
  // and 0.1.
  EXPECT_EQ(ear.heard, "a0 a1 aend b0 b1 ");
  Frames(2, 0.5);
  EXPECT_EQ(ear.heard, "a0 a1 aend b0 b1 bend ");
}

TEST_F(AnimatorTest, BehavioursHearOfTheirStateAndKeepTheirMembers) {
  Diary::lines.clear();
  animator.Play("floatb");
  Frames(2);
  animator.Play("floatb", 0, 0.f);
  Frames(1);
  animator.SetTrigger("fall");
  Frames(1);
  // Neither the frame that enters nor the one that leaves writes a dot. Playing the running state
  // from 0 leaves it and enters it again.
  EXPECT_EQ(Diary::lines, "+floatb1 . -floatb +floatb2 -floatb ");
  animator.Play("floatb");
  Frames(1);
  animator.node.SetActive(false);
  animator.node.SetActive(true);
  EXPECT_EQ(Name(), "stand") << "it begins anew";
  EXPECT_TRUE(Diary::lines.ends_with("+floatb3 -floatb "));
}

TEST_F(AnimatorTest, CrossFadingMovesFromOnePoseIntoTheOther) {
  animator.Play("floata", 0, 0.8f);
  Frames(1, 0);
  animator.CrossFadeSeconds("floatc", 0.4f);
  EXPECT_EQ(Name(), "floatc");
  Frames(1, 0.1);
  // After 0.1 s of 0.4 the new pose weighs a quarter: floata has moved on from 0.4 to 0.5 and
  // floatc stands at 0.1, which gives 0.4.
  EXPECT_NEAR(animator.node.LocalPosition().x, 0.5f + (0.1f - 0.5f) * 0.25f, 1e-3f);
  Frames(3, 0.1);
  EXPECT_NEAR(animator.node.LocalPosition().x, 0.4f, 1e-3f);
}

TEST_F(AnimatorTest, ControllersAndClipsAreWrittenAsText) {
  const auto clip = std::dynamic_pointer_cast<Clip>(
      *AssetMaker::Of(AssetType::Clip)
           ->read(
               "show +Clip length=2 loop=true tracks=[{path=\"door\", value=EulerY, curve=curve(0 0 0 0, 2 90 0 0)}] "
               "events=[{time=0.5, operation=\"Ring\", argument=3}]",
               "show"));
  ASSERT_TRUE(clip);
  EXPECT_EQ(clip->tracks.at(0).value, Clip::Value::EulerY);
  EXPECT_EQ(clip->tracks[0].curve.At(2), 90);
  EXPECT_EQ(clip->events.at(0).operation, "Ring");
  const auto read = AssetMaker::Of(AssetType::Controller)->read;
  const auto controller = std::dynamic_pointer_cast<Controller>(*read(
      "unit +Controller layers=[{states=[{name=\"a\", exits=[{next=\"b\", when=\"go>2\"}]}, {name=\"b\"}]}]", "unit"));
  ASSERT_TRUE(controller);
  animator.SetController(controller);
  animator.SetParameter("go", 3);
  Frames(1);
  EXPECT_EQ(Name(), "b");
  // A comparison needs a number on its right side; one bad condition is enough to refuse the whole
  // text.
  EXPECT_FALSE(read("unit +Controller layers=[{states=[{exits=[{when=\"go>up\"}]}]}]", "unit"));
}
