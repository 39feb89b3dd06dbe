/*
 * Plays one seeded scene twice and compares what it leaves behind as a single string. Wanderers
 * log their meetings, copy and destroy themselves by chance, while random presses go to a row of
 * toggles. Live gathers the log, the final tree and the positions, then clears the scene so that
 * the next run starts alike.
 */
#include "base/Clock.h"
#include "base/Log.h"
#include "base/Random.h"
#include "base/The.h"
#include "engine/layout/Canvas.h"
#include "engine/space/Collider.h"
#include "engine/templates/Class.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Toggle.h"
#include "kit/Play.h"

namespace {
// Sails about, meets others, multiplies and sinks, all by chance.
struct Wanderer : Component {
  Needs<Body> body{this};
  Needs<SphereCollider> hull{this};
  Setting<Vec3> course{this, "course"};

  void OnCreate() override {
    hull->SetTrigger(true);
    CallEvery(0.4f, 0.7f, Callback<void()>(this, &Wanderer::Report));
  }
  // Disabling ends a component's routines, so each enabling, a copy's too, has to start one.
  void OnEnable() override { Run(Wander()); }
  void OnFrame() override { node.SetLocalPosition(node.LocalPosition() + *course * TheClock().delta); }
  void OnTriggerEnter(Collider& other) override { Log::Info("{} meets {}", node.Name(), other.node.Name()); }
  void OnTriggerLeave(Collider& other) override { Log::Info("{} leaves {}", node.Name(), other.node.Name()); }
  void OnClick(PointerEvent&) override { Log::Info("{} is pressed", node.Name()); }

  void Report() { Log::Info("{} at {:.6f}", node.Name(), node.Position().x); }
  Routine Wander() {
    while (true) {
      co_await Seconds(Random::Float(0.05f, 0.5f));
      // The pull back grows with distance: at x = 12 the course lies between -6 and 0, so ships
      // stay near enough to meet.
      course = Vec3{Random::Float(-3, 3), 0, Random::Float(-3, 3)} - node.Position() / 4;
      if (Random::Chance(0.15f) && node.Parent()->Children().size() < 30) {
        Copy(node, node.Parent()).SetName(fmt::format("ship{}", Random::Int(0, 1000)));
      } else if (Random::Chance(0.1f)) {
        // The node lasts until the end of the frame, so the loop goes on to its next wait and is
        // ended there.
        Destroy(&node);
      }
    }
  }
};

struct RepeatTest : Play {
  // All that can be told of one run: its log, what is left of the tree, and the next random number.
  std::string Live(uint64_t seed) {
    Random::Seed(seed);
    TheClock().time = TheClock().unscaledTime = 0;
    TheClock().Drive(1'700'000'000'000);
    std::string told;
    const int observer = Log::AddObserver([&](Log::Kind, const std::string& line) { told += line + '\n'; });
    Node& sea = MakeNode("sea");
    for (int i = 0; i < 12; ++i) MakeNode(fmt::format("boat{}", i), &sea).Add<Wanderer>();
    Node& canvas = MakeNode("canvas");
    canvas.Add<Canvas>();
    for (int i = 0; i < 4; ++i) {
      Node& box = MakeNode(fmt::format("box{}", i), &canvas);
      box.rect->SetAnchored({120.f * static_cast<float>(i), 0});
      box.Add<Image>();
      box.Add<Toggle>().onChange.Add([i](bool on) { Log::Info("box{} is {}", i, on); });
    }
    for (int i = 0; i < 20; ++i) {
      Press(Vec2{640 + 120.f * static_cast<float>(Random::Int(0, 4)), 360});
      Frames(10, Random::Float(0.005f, 0.05f));
    }
    for (Node* top : TopNodes()) {
      told += Tree(*top);
      top->Walk([&](Node& node) {
        // Printed in full, so that a difference too small for the six decimals in the log still
        // shows.
        told += fmt::format("{}\n", node.Position().x);
        return true;
      });
    }
    // The observer writes to a local string and must go before it does. Removing it here also
    // keeps the teardown out of the result.
    Log::RemoveObserver(observer);
    for (Node* top : TopNodes()) DestroyNow(top);
    Frames(1);
    EndRun();
    // The next number differs if one run drew more often than the other, even when nothing else
    // shows it.
    return told + std::to_string(Random::Bits());
  }
};
}

// Whatever depends on addresses, on the order of a hash or on a clock of its own shows here.
TEST_F(RepeatTest, TheSameSeedClockAndInputGiveTheSameRun) {
  const std::string first = Live(7);
  // Two runs in which nothing happened would be equal as well, so meetings and presses are made
  // sure of first.
  EXPECT_TRUE(first.contains(" meets ") && first.contains("box1 is true")) << first;
  EXPECT_EQ(Live(7), first);
  EXPECT_NE(Live(8), first);
}
