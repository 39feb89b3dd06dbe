/*
 * Sets up and takes down the world around one test, and moves its time. The constructor resets
 * folder, device, clock and luck, then listens to the log; the test runs frames through Frames,
 * Advance or Until; TearDown destroys the nodes, ends the run and checks what is left. Error lines
 * meet the list of expected ones as they arrive, and what remains on that list at the end fails
 * the test.
 */
#include "kit/Play.h"

#include <unistd.h>

#include "base/Clock.h"
#include "base/Log.h"
#include "base/Random.h"
#include "base/The.h"
#include "engine/device/Device.h"
#include "engine/device/Paths.h"
#include "engine/routines/Routines.h"
#include "kit/TheTest.h"

// Set by the constructor and not cleared, so TheTest() may be called only while a Play lives.
static Play* running;
Play& TheTest() { return *running; }

Play::Play() : folder((std::filesystem::temp_directory_path() / fmt::format("play-{}", getpid())).string()) {
  running = this;
  std::filesystem::remove_all(folder);  // a killed test leaves its own behind, and numbers of processes come again
  ThePaths().MoveTo(folder);
  TheDevice() = {};  // the same wherever the tests run
  TheClock().Drive(1'700'000'000'000);
  TheClock().scale = 1;
  Random::Seed(GTEST_FLAG_GET(random_seed));  // the same luck each time; GTEST_RANDOM_SEED=N tries another
  observer = Log::AddObserver([this](Log::Kind kind, const std::string& line) {
    if (kind != Log::Kind::Error) return;
    const auto match = std::ranges::find_if(expected, [&](const auto& part) { return line.contains(part); });
    if (match != expected.end()) {
      // Each expected part pays for one line: an error that comes twice must be expected twice.
      expected.erase(match);
    } else if (!errorsAllowed) {
      ADD_FAILURE() << "unexpected error line: " << line;
    }
  });
}

// The observer holds this object, so it has to go before the object does.
Play::~Play() { Log::RemoveObserver(observer); }

void Play::TearDown() {
  // Twice: a manager that is asked for once more while all goes comes back.
  for (int i = 0; i < 2; ++i) {
    for (Node* node : TopNodes()) DestroyNow(node);
  }
  Frames(1);
  EXPECT_EQ(The<Routines>().Count(), 0u) << "routines outlived their components";
  EndRun();
  EXPECT_EQ(Node::Count(), 0) << "nodes are left that belong to no scene";
  std::filesystem::remove_all(folder);
  // This must come before the check of the expected lines, as a late one may still be among them.
  Log::Deliver();  // what background jobs had left to say
  for (const auto& part : expected) ADD_FAILURE() << "this error line did not come: " << part;
}

void Play::Frames(int count, double seconds) {
  for (int i = 0; i < count; ++i) TheEngine().Frame(seconds);
}

void Play::Advance(double seconds) {
  // Half a second gives 15 frames of a thirtieth; 0.01 seconds round to none and become one frame
  // of 0.01. The frames add up to the time asked for.
  const int frames = std::max(1, static_cast<int>(std::lround(seconds * 30)));
  Frames(frames, seconds / frames);
}

bool Play::Until(const std::function<bool()>& test, double limit) {
  for (double passed = 0; passed < limit; passed += 1.0 / 30) {
    if (test()) return true;
    Frames(1);
  }
  // Looks once more after the last frame. With a limit of 0 this is the only look, and no frame
  // runs.
  return test();
}

std::string Play::Tree(const Node& top) const {
  std::string text;
  const auto add = [&](auto& self, const Node& node, int depth) -> void {
    text += std::string(depth * 2, ' ') + node.Name();
    for (const Component* component : node.Components()) {
      text += (component->Enabled() ? " +" : " -") + component->Class().name;
    }
    text += node.Active() ? "\n" : " (off)\n";
    for (const Node* child : node.Children()) self(self, *child, depth + 1);
  };
  add(add, top, 0);
  return text;
}
