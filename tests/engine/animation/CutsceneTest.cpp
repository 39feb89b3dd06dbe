/*
 * Checks which calls a Cutscene makes to its timed items while it plays forward or backward, jumps
 * and ends. Scene, group, track and item are nested nodes, and moving the scene's time makes the
 * items write into Note::lines, which Lines hands over and empties. That text is static, so the
 * fixture clears it at the start.
 */
#include "engine/animation/Cutscene.h"

#include "engine/animation/Shot.h"
#include "kit/Play.h"

namespace {

struct Note : TimedItem {
  static inline std::string lines;
  void Write(const char* what, Node* actor) {
    lines += fmt::format("{}{}{} ", what, node.Name(), actor ? actor->Name() : "");
  }
  void Prepare(Node* actor) override { Write("prepare ", actor); }
  void Trigger(Node* actor) override { Write("+", actor); }
  void UpdateTime(Node*, float time, float) override { lines += fmt::format("{:.2g} ", time); }
  void End(Node* actor) override { Write("-", actor); }
  void SetTime(Node*, float time, float) override { lines += fmt::format("to {:.2g} ", time); }
  void ReverseTrigger(Node* actor) override { Write("back+", actor); }
  void ReverseEnd(Node* actor) override { Write("back-", actor); }
  void Stop(Node* actor) override { Write("stop ", actor); }
  // The returned functions put things back when the scene stops; they run in reverse, the last
  // item's first.
  std::vector<std::function<void()>> CacheState() override {
    return {[this] { lines += "undo " + node.Name() + " "; }};
  }
};

struct CutsceneTest : Play {
  Cutscene& scene = MakeNode("scene").Add<Cutscene>();
  TrackGroup& group = MakeNode("group", &scene.node).Add<TrackGroup>();
  Track& track = MakeNode("track", &group.node).Add<Track>();

  CutsceneTest() { Note::lines.clear(); }
  Note& Item(const char* name, float start, float duration) {
    Note& item = MakeNode(name, &track.node).Add<Note>();
    item.SetFireTime(start);
    item.SetDuration(duration);
    return item;
  }
  std::string Lines() { return std::exchange(Note::lines, {}); }
};

}

TEST_F(CutsceneTest, CallsItsItemsInTheirOrder) {
  Item("b", 1, 1);
  Item("a", 0, 1);
  Item("event", 1, 0);
  group.SetActor(&MakeNode("!"));
  scene.Play();
  EXPECT_EQ(Lines(), "prepare a! prepare b! prepare event! ");
  Frames(1, 0.5);
  EXPECT_EQ(Lines(), "+a! 0.5 ");
  Frames(1, 0.75);
  // An item of duration 0 begins and ends within one frame. Times count from an item's own start:
  // 1.25 - 1 = 0.25 for b.
  EXPECT_EQ(Lines(), "-a! +b! +event! -event! 0.25 ");
  scene.Pause();
  Frames(3);
  EXPECT_EQ(Lines(), "");
  scene.Play();
  Frames(1, 5);
  EXPECT_EQ(Lines(), "-b! stop a! stop b! stop event! undo event undo b undo a ");
  EXPECT_EQ(scene.Playback(), Cutscene::State::Stopped);
  // The length follows from the end of the last item, 1 + 1 = 2, and a step of 5 s does not
  // overshoot it.
  EXPECT_EQ(scene.Time(), 2);
}

TEST_F(CutsceneTest, PlaysBackwardAndJumps) {
  Item("a", 0, 1);
  Item("b", 1, 1);
  scene.SetSpeed(-1);
  // With a negative speed Play starts at the end, 2, so the first half second leads to 1.5, inside
  // b.
  scene.Play();
  Lines();
  Frames(1, 0.5);
  EXPECT_EQ(Lines(), "back-b 0.5 ");
  Frames(1, 1);
  EXPECT_EQ(Lines(), "back+b back-a 0.5 ");
  scene.SetTime(1.5f);
  // Both items are told, each in its own time, though 1.5 is beyond a's duration.
  EXPECT_EQ(Lines(), "to 1.5 to 0.5 ");
  Frames(1, 5);
  EXPECT_TRUE(Lines().starts_with("back+b back-a back+a stop a"));
  scene.Stop();
  EXPECT_EQ(Lines(), "");
}

TEST_F(CutsceneTest, ShotsCutFromOneCameraToTheNext) {
  const auto shot = [&](const char* name, float start) {
    Shot& made = MakeNode(name, &track.node).Add<Shot>();
    made.SetFireTime(start);
    made.SetDuration(1);
    made.SetCamera(&MakeNode(name).Add<Camera>());
    made.Camera()->node.SetTag("MainCamera");
  };
  shot("near", 0);
  shot("far", 1);
  scene.Play();
  for (const char* name : {"near", "far"}) {
    Frames(1, 0.75);
    // Cutting to one shot must turn the other's camera off, or two would be counted.
    EXPECT_EQ(Cameras().size(), 1u);
    EXPECT_EQ(MainCamera()->node.Name(), name);
  }
  scene.SetTime(0.5f);
  EXPECT_EQ(MainCamera()->node.Name(), "near");
}
