/*
 * Checks when components are called, how destroyed objects and routines end, and what a copy takes
 * along. Speakers append their name and a letter for each call to one shared string, which Take()
 * hands over and empties, so an expectation covers what happened since the last one. Enabling and
 * disabling show at once, while starts, frame calls and deferred destruction need a frame to run.
 */
#include "base/Clock.h"
#include "engine/routines/Routines.h"
#include "engine/templates/Class.h"
#include "engine/templates/Ui.h"
#include "kit/Play.h"

namespace {
std::string calls;

struct Speaker : Component {
  Setting<std::string> name{this, "name", "x"};
  Setting<std::string> offIn{this, "offIn"};  // the calls in which it switches its node off
  void Say(char c) {
    // Logged before the switch, because SetActive(false) can call OnDisable at once: the log must
    // read "ae ad", not "ad ae".
    calls += *name + c + ' ';
    if (offIn->contains(c)) node.SetActive(false);
  }
  void OnCreate() override { Say('c'); }
  void OnEnable() override { Say('e'); }
  void OnStart() override { Say('s'); }
  void OnFrame() override { Say('f'); }
  void OnDisable() override { Say('d'); }
  void OnDestroy() override { Say('x'); }
};

struct Waiter : Component {
  std::string log;
  template <class W>
  Routine Wait(W wait, char c) {
    co_await std::move(wait);
    log += c;
  }
};

struct LifeTest : Play {
  LifeTest() { calls.clear(); }
  static std::string Take() { return std::exchange(calls, {}); }
  static Speaker& Make(std::string name, Node* parent, std::string offIn = "") {
    Node& node = MakeNode(name, parent);
    // Active() is the node's own switch: below a parent that is off it still reads true, and the
    // speaker wakes along with that parent.
    const bool active = node.Active();
    node.SetActive(false);  // so that the name is known before the first call
    auto& speaker = node.Add<Speaker>();
    speaker.name = name;
    speaker.offIn = offIn;
    node.SetActive(active);
    return speaker;
  }
};
}

TEST_F(LifeTest, CallsComeInOrder) {
  Node& node = MakeNode("a");
  node.Add<Speaker>();
  EXPECT_EQ(Take(), "xc xe ");
  Frames(1);
  EXPECT_EQ(Take(), "xs xf ");
  node.SetActive(false);
  Frames(1);
  EXPECT_EQ(Take(), "xd ");
  node.SetActive(true);
  Destroy(&node);
  // Destroy takes effect at the end of the frame: the node is still enabled at once and gets one
  // more OnFrame. Create and start are not repeated.
  EXPECT_EQ(Take(), "xe ");
  Frames(1);
  EXPECT_EQ(Take(), "xf xd xx ");
}

TEST_F(LifeTest, ASubtreeIsCreatedWholeBeforeItIsEnabled) {
  Node& top = MakeNode("top");
  top.SetActive(false);
  Speaker& a = Make("a", &top);
  Make("b", &a.node);
  EXPECT_EQ(Take(), "");
  top.SetActive(true);
  EXPECT_EQ(Take(), "ac bc ae be ");
  Copy(a.node, &top);
  EXPECT_EQ(Take(), "ac bc ae be ");
  Node& off = MakeNode("off");
  off.SetActive(false);
  a.node.SetParent(&off);
  EXPECT_EQ(Take(), "ad bd ");
}

// Whatever a component switches off in its own calls, no further call comes until it is active again.
TEST_F(LifeTest, WhoSwitchesItselfOffHearsNothingMore) {
  const std::pair<const char*, const char*> cases[] = {
      {"c", "ac "}, {"e", "ac ae ad "}, {"s", "ac ae as ad "}, {"f", "ac ae as af ad "}};
  // Off in OnCreate means it was not yet enabled, so no "d" follows; in the later cases "d" comes
  // at once. DestroyNow then adds just "x", since the node is already disabled.
  for (const auto& [offIn, heard] : cases) {
    Node& node = Make("a", nullptr, offIn).node;
    Frames(2);
    EXPECT_EQ(Take(), heard);
    DestroyNow(&node);
    EXPECT_EQ(Take(), "ax ");
  }
}

TEST_F(LifeTest, ADestroyedNodeWorksUntilTheFramesEnd) {
  Speaker& parent = Make("p", nullptr);
  const Handle<Speaker> child = Make("c", &parent.node);
  const Handle<Node> node = child->node;
  Take();
  Destroy(node.Get());
  Destroy(node.Get());
  node->SetActive(false);
  node->SetActive(true);
  EXPECT_EQ(Take(), "cd ce ");
  EXPECT_EQ(parent.node.Children().size(), 1u);
  Frames(1);
  // The child's OnStart was still due, so it runs even in its last frame. Both starts come before
  // the frame calls.
  EXPECT_EQ(Take(), "ps cs pf cf cd cx ");
  EXPECT_FALSE(node);
  EXPECT_FALSE(child);
  EXPECT_TRUE(parent.node.Children().empty());
}

TEST_F(LifeTest, ADestroyedComponentWorksUntilTheFramesEnd) {
  Speaker& speaker = Make("a", nullptr);
  Take();
  speaker.Lasting().Add([] { calls += "u "; });
  // Lasting actions run after OnDisable. One that throws is logged and does not keep the component
  // from being enabled again; "u" is missing at the second disabling because they run once.
  speaker.Lasting().Add([] { throw InvalidOperation("stuck"); });
  ExpectError("stuck");
  Destroy(&speaker);
  speaker.SetEnabled(false);
  speaker.SetEnabled(true);
  EXPECT_EQ(Take(), "ad u ae ");
  Frames(1);
  EXPECT_EQ(Take(), "as af ad ax ");
}

TEST_F(LifeTest, NobodyHearsBeforeItsCreationOrOnceItIsSwitchedOff) {
  struct Hearer : Component {
    void OnCreate() override { calls += 'c'; }
    void OnParentChanged() override { calls += 'p'; }
    void OnPause(bool) override {
      calls += 'P';
      // The first to hear switches its sibling off, so a single "P" is left. The list is copied,
      // so the walk does not depend on what SetActive does to the tree.
      for (Node* other : std::vector(node.Parent()->Children())) other->SetActive(other == &node);
    }
  };
  Node& top = MakeNode("top");
  Node& first = MakeNode("a", &top);
  first.Add<Hearer>();
  first.SetActive(false);
  Node& copy = Copy(first, &top);
  // The copy is inactive, so it has heard neither its creation nor its new parent yet.
  EXPECT_EQ(Take(), "c");
  first.SetActive(true);
  copy.SetActive(true);
  copy.SetParent(&first);
  copy.SetParent(&top);
  EXPECT_EQ(Take(), "cpp");
  TheEngine().Pause(true);
  EXPECT_EQ(Take(), "P");
}

TEST_F(LifeTest, OneThatThrowsIsLoggedAndTheFrameGoesOn) {
  struct Thrower : Component {
    void OnFrame() override { throw InvalidOperation("no wind"); }
  };
  MakeNode("a").Add<Thrower>();
  Make("b", nullptr);
  // One error per frame: throwing does not take the component out of the next frame.
  for (int i = 0; i < 2; ++i) ExpectError("no wind");
  Take();
  Frames(2);
  EXPECT_EQ(Take(), "bs bf bf ");
}

// Random moves of random nodes against poses that are computed from the top.
TEST_F(LifeTest, CachedPosesAreTheTrueOnes) {
  std::mt19937 random(5);
  const auto number = [&](float from, float to) { return std::uniform_real_distribution(from, to)(random); };
  std::vector<Node*> nodes;
  for (int i = 0; i < 60; ++i) {
    nodes.push_back(&MakeNode("n", i < 5 ? nullptr : nodes[random() % nodes.size()]));
  }
  // Multiplies the local poses along the parents. It takes itself as a parameter because a lambda
  // has no name to call itself by.
  const auto truth = [](auto& self, const Node& node) -> Mat4 {
    const Mat4 own = Mat4::Pose(node.LocalPosition(), node.LocalRotation(), node.LocalScale());
    return node.Parent() ? self(self, *node.Parent()) * own : own;
  };
  for (int round = 0; round < 3000; ++round) {
    Node& node = *nodes[random() % nodes.size()];
    switch (random() % 5) {
      case 0: node.SetLocalPosition({number(-9, 9), number(-9, 9), number(-9, 9)}); break;
      case 1: node.SetLocalEuler({number(0, 360), number(0, 360), 0}); break;
      // The same on each axis: uneven scales under rotation give shear, which position, rotation
      // and scale cannot express, so Keep::World could not hold the pose.
      case 2: node.SetLocalScale(Vec3::one * number(0.8f, 1.2f)); break;
      case 3: {
        Node* parent = nodes[random() % nodes.size()];
        if (parent->IsBelow(node)) break;
        const Vec3 position = node.Position(), forward = node.Forward();
        node.SetParent(parent, Keep::World);
        // The tolerance grows with distance, as float error does: 0.001 at the origin, 0.1 at 99.
        ASSERT_LT(Distance(position, node.Position()), 1e-3f * (1 + Length(position)));
        ASSERT_LT(Distance(forward, node.Forward()), 0.002f);
        break;
      }
      default: {
        const Node& read = *nodes[random() % nodes.size()];
        const Mat4 expected = truth(truth, read);
        ASSERT_LT(Distance(expected.columns[3].XYZ(), read.Position()), 1e-3f * (1 + Length(read.Position())));
      }
    }
  }
}

// However a routine ends, its locals are freed and nothing more of it runs.
TEST_F(LifeTest, EveryEndOfARoutineFreesItsLocals) {
  struct Host : Component {
    std::string log;
    struct Local {
      std::string& log;
      ~Local() { log += '~'; }
    };
    Routine Inner(bool fail) {
      const Local local{log};
      co_await Seconds(0.1f);
      log += 'i';
      if (fail) throw InvalidOperation("sunk");
      co_await Seconds(1);
      log += 'j';
    }
    Routine Outer(bool fail) {
      const Local local{log};
      co_await Inner(fail);
      log += 'o';
    }
  };
  // At 0.5 s Inner has logged "i" and waits until about 1.1. Ending it there frees both locals,
  // "~~". A failure has unwound both by then, skipping "o"; left alone, each local goes as its
  // routine finishes, "j~o~".
  const std::tuple<const char*, std::function<void(Host&, Running&)>, bool> ends[] = {
      {"i~~", [](Host&, Running& running) { running.Stop(); }, false},
      {"i~~", [](Host& host, Running&) { host.SetEnabled(false); }, false},
      {"i~~", [](Host& host, Running&) { host.node.SetActive(false); }, false},
      {"i~~", [](Host& host, Running&) { host.StopAll(); }, false},
      {"i~~", [](Host&, Running&) {}, true},
      {"ij~o~", [](Host&, Running&) {}, false},
  };
  for (const auto& [log, end, fails] : ends) {
    Host& host = MakeNode("host").Add<Host>();
    if (fails) ExpectError("sunk");
    Running running = host.Run(host.Outer(fails));
    Advance(0.5);
    end(host, running);
    Advance(2);
    EXPECT_TRUE(running.Done());
    EXPECT_EQ(host.log, log);
  }
}

TEST_F(LifeTest, TheEndOfAHoldMayStartAndCancelCalls) {
  struct Host : Component {
    int ended = 0;
    Callback<void()> Holding(int more) {
      const auto end = [this, more](void*) {
        ++ended;
        if (more == 0) return;
        // The new call is cancelled right away, so its hold ends without waiting. Each chain
        // counts 3, 2, 1, 0, four ends, within 0.2 s, where waiting out the calls would take 0.4
        // s.
        CallLater(0.1f, Holding(more - 1));
        CancelCalls();
      };
      // The body is empty; the work sits in the deleter, which shared_ptr runs even for a null
      // pointer, once, when the last copy of the callback is gone.
      return [hold = std::shared_ptr<void>(nullptr, end)] {};
    }
  };
  Host& host = MakeNode("host").Add<Host>();
  for (int i = 0; i < 20; ++i) host.CallLater(0.1f, host.Holding(3));
  Advance(0.2);
  EXPECT_EQ(host.ended, 20 * 4);
}

TEST_F(LifeTest, WithoutGameTimeOnlyOtherWaitsGoOn) {
  Waiter& host = MakeNode("host").Add<Waiter>();
  TheClock().scale = 0;
  host.Run(host.Wait(Seconds(0.1f), 's'));
  host.Run(host.Wait(RealSeconds(0.1f), 'r'));
  // The fixture's own Frames hides the wait of that name, hence the "::".
  host.Run(host.Wait(::Frames(2), 'f'));
  host.Run(host.Wait(::Until([&] { return host.log == "fr"; }), 'u'));
  host.CallLater(0.1f, [&host] { host.log += 'c'; });
  Advance(1);
  EXPECT_EQ(host.log, "fru");
  TheClock().scale = 1;
  Advance(1);
  // Both stood still at scale 0. Of the two, the delayed call comes before the routine, though it
  // was asked for later.
  EXPECT_EQ(host.log, "frucs");
}

TEST_F(LifeTest, ACopyIsWholeAndStandsAlone) {
  struct Friend : Component {
    Maybe<Node> other{this, "other"};
    Ui<Speaker> speaker{this, "voice"};
  };
  Node& top = MakeNode("top");
  Node& other = MakeNode("other", &top);
  auto& one = top.Add<Friend>();
  ASSERT_EQ(one.other.Get(), &other);
  one.speaker->name = "loud";
  Friend& copy = Copy(one);
  EXPECT_EQ(copy.node.Name(), "top(Clone)");
  // A reference into the copied tree points at the copy's own node. The copy does not hang below
  // top, so it outlasts it.
  EXPECT_EQ(copy.other.Get(), copy.node.Find("other"));
  EXPECT_NE(&copy.speaker->node, &one.speaker->node);
  DestroyNow(&top);
  EXPECT_EQ(*copy.speaker->name, "loud");
}
