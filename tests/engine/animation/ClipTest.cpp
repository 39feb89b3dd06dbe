/*
 * Checks how a ClipList plays clips on a node's children and calls their events, and how a Clip
 * poses widgets. Song turns the door by 90 degrees a second, so its angle tells the clip's time.
 * Events reach Ear through the operation name it is registered with, and Heard empties what was
 * collected, so a check sees just what came since the last one.
 */
#include "engine/animation/ClipList.h"
#include "engine/layout/Canvas.h"
#include "engine/templates/Class.h"
#include "engine/widgets/Image.h"
#include "kit/Play.h"

namespace {

struct Ear : Component {
  std::string heard;
  void Hear(const std::string& word) { heard += word + " "; }
};
Class<Ear> entry{"Ear", {{"Hear", &Ear::Hear}}};

std::shared_ptr<Clip> Song(std::string name, float length, bool loop = false) {
  auto clip = std::make_shared<Clip>();
  clip->name = std::move(name);
  clip->length = length;
  clip->loop = loop;
  // The second track names a node that no test makes; it must not disturb the first.
  clip->tracks = {{"door", Clip::Value::EulerY, {.keys = {{0, 0, 90, 90}, {length, 90 * length, 90, 90}}}},
                  {"lost", Clip::Value::Active, {}}};
  clip->events = {
      {0, "Hear", std::string("one")}, {0.5f, "Hear", std::string("two")}, {length, "Hear", std::string("end")}};
  return clip;
}

struct ClipListTest : Play {
  Node& node = MakeNode("house");
  Node& door = MakeNode("door", &node);
  Ear& ear = node.Add<Ear>();
  ClipList& list = node.Add<ClipList>();
  std::string Heard() { return std::exchange(ear.heard, {}); }
};

}

TEST_F(ClipListTest, PlaysItsFirstClipOnceAndCallsItsEvents) {
  list.Add(Song("open", 1));
  Frames(1, 0.25);
  EXPECT_TRUE(list.IsPlaying("open"));
  EXPECT_EQ(Heard(), "one ");
  EXPECT_NEAR(door.LocalEuler().y, 22.5f, 1e-2f);
  Frames(1, 0.5);
  EXPECT_EQ(Heard(), "two ");
  Frames(1, 0.5);
  EXPECT_EQ(Heard(), "end ");
  EXPECT_FALSE(list.IsPlaying());
  EXPECT_NEAR(door.LocalEuler().y, 90, 1e-2f);
  Frames(1);
  EXPECT_EQ(Heard(), "");
}

TEST_F(ClipListTest, ALoopingClipCallsItsEventsInEachRound) {
  list.Add(Song("swing", 1, true));
  Frames(1, 0.75);
  Heard();
  Frames(1, 0.5);
  // From 0.75 to 1.25 s the end of one round is called before the start of the next.
  EXPECT_EQ(Heard(), "end one ");
  Frames(1, 1);
  EXPECT_EQ(Heard(), "two end one ");
  EXPECT_NEAR(door.LocalEuler().y, 22.5f, 1e-2f);
}

TEST_F(ClipListTest, StatesAreMovedByHandWhileItIsDisabled) {
  list.Add(Song("open", 1));
  list.Add(Song("close", 2));
  list.SetEnabled(false);
  EXPECT_FALSE(list.Play("burn"));
  EXPECT_TRUE(list.Play("close"));
  auto& state = *list.Find("close");
  EXPECT_EQ(state.Length(), 2);
  // Time runs backward here: Sample takes the pose from whatever time was set and calls no events
  // on the way.
  for (float time : {2.f, 1.f, 0.f}) {
    state.time = time;
    list.Sample();
    EXPECT_NEAR(door.LocalEuler().y, 90 * time, 1e-2f);
  }
  Frames(2);
  EXPECT_EQ(state.time, 0);
  EXPECT_EQ(Heard(), "");
  EXPECT_EQ(Copy(node).Get<ClipList>()->States().size(), 2u);
}

TEST_F(ClipListTest, MovesAndFadesWidgets) {
  Node& panel = MakeNode("panel", &MakeNode("canvas"));
  panel.Parent()->Add<Canvas>();
  auto& image = panel.Add<Image>();
  auto& group = panel.Add<CanvasGroup>();
  panel.rect->SetAnchors({0, 0}, {0, 0});
  Clip clip;
  clip.length = 1;
  // A straight line from 0 to goal within one second, so at 0.5 each value is half its goal.
  const auto to = [](float goal) { return Curve{.keys = {{0, 0, goal, goal}, {1, goal, goal, goal}}}; };
  using enum Clip::Value;
  clip.tracks = {{"", PositionX, to(40)}, {"", Alpha, to(1)}, {"", Green, to(0.5f)}, {"", Height, to(200)}};
  clip.Pose(panel, 0.5f);
  EXPECT_EQ(panel.rect->Anchored(), Vec2(20, 0));
  // Only the height has a track: 200 * 0.5 = 100, while the width keeps its 100.
  EXPECT_EQ(panel.rect->SizeDelta(), Vec2(100, 100));
  EXPECT_EQ(group.Alpha(), 0.5f);
  // Alpha went to the group, so the image's own alpha stays 1.
  EXPECT_EQ(image.Color(), Color(1, 0.25f, 1, 1));
  clip.Pose(door, 1);  // which has none of it
  EXPECT_EQ(door.LocalPosition().x, 40);
}
