/*
 * Proves which events and handlers fit together, partly while compiling and partly by raising
 * events. Listener writes what reaches it into heard, and the tests compare that list, so both
 * delivery and order count. Subscriptions made with On end with the listener's scope; those added
 * through the managers are removed by hand or cleared. The tests also cover listeners that change
 * the subscriptions during an event, and numbers shared by events that carry different things.
 */
#include "framework/events/DataEditorEventManager.h"
#include "framework/events/EventGroupManager.h"
#include "framework/events/EventManager.h"
#include "framework/events/Lifelong.h"

#include <gtest/gtest.h>

namespace {
struct Thing : Object {};
struct Chest : Thing {};

constexpr GameEvent<int> levelUp{7000000};
constexpr GameEvent<std::string> named{7000001};
constexpr GameEvent<Thing*, int> found{7000002};
constexpr GameEvent<int64_t> earned{7000003};

struct Listener : Object, Hearing {
  Scope lasting;
  // Gives the scope that On ties its subscriptions to, so ending it silences the listener.
  Scope& Lasting() { return lasting; }

  std::vector<std::string> heard;
  void Level(int level) { heard.push_back(fmt::format("level {}", level)); }
  void Name(const std::string& name) { heard.push_back(name); }
  // The method hides the type of the same name, so the type needs the leading colons.
  void Thing(::Thing* thing, int count) { heard.push_back(thing ? fmt::format("thing {}", count) : "nothing"); }
  void Anything() { heard.push_back("something"); }
  // Removes itself while the event is still being delivered.
  void Once(int level) {
    Level(level);
    EventManager::RemoveEventListener(levelUp, this, &Listener::Once);
  }
  void Clear(int) { EventManager::ClearListener(); }
};

struct Events : testing::Test {
  ~Events() override { EndRun(); }
  Listener listener, other;
  using Heard = std::vector<std::string>;
};

// True if the call would compile, which lets the refused combinations be asserted too.
template <class Event, class... A>
constexpr bool carries = requires(Event event, A... arguments) { EventManager::TriggerEvent(event, arguments...); };
template <class Event, auto Operation>
constexpr bool isHeardBy = requires(Event event, Listener& by) { Hear(by, event, Operation); };
}

// What does not fit does not compile.
static_assert(carries<GameEvent<int64_t>, int> && !carries<GameEvent<int>, int64_t> && !carries<GameEvent<int>, float>);
// The language itself would turn a pointer into a bool; events refuse that.
static_assert(carries<GameEvent<std::string>, const char*> && !carries<GameEvent<bool>, const char*>);
// Handles pass as pointers, and a derived object may stand for its base but not the reverse.
static_assert(carries<GameEvent<Thing*>, Handle<Chest>> && !carries<GameEvent<Chest*>, Thing*>);
// The number of values must match exactly, and the first argument must be an event.
static_assert(!carries<GameEvent<int>> && !carries<GameEvent<int>, int, int> && !carries<int, int>);
// A handler may take fewer values than the event carries, but not narrow one.
static_assert(isHeardBy<GameEvent<int, bool>, &Listener::Level> && !isHeardBy<GameEvent<int64_t>, &Listener::Level>);
// A handler without parameters fits any payload; one that wants a value cannot hear an event
// without any.
static_assert(isHeardBy<GameEvent<int>, &Listener::Anything> && !isHeardBy<GameEvent<>, &Listener::Level>);

TEST_F(Events, AreHeardUntilTheScopeEnds) {
  Chest chest;
  listener.On(levelUp, &Listener::Level);
  listener.On(named, &Listener::Name);
  listener.On(found, &Listener::Thing);
  listener.On(found, &Listener::Anything);
  listener.On(earned, [&](int64_t much) { listener.heard.push_back(fmt::format("{}", much)); });
  EventManager::TriggerEvent(levelUp, 5);
  EventManager::TriggerEvent(named, "Roe");
  // The view ends in the middle of "Pikes" with no zero after it, so its length must be respected
  // for "Pike" to arrive.
  EventManager::TriggerEvent(named, std::string_view("Pikes").substr(0, 4));
  EventManager::TriggerEvent(found, &chest, 2);
  // An empty handle arrives as a null pointer. Both handlers of found hear it, in the order they
  // were added.
  EventManager::TriggerEvent(found, Handle<Thing>(), 3);
  EventManager::TriggerEvent(earned, 7);
  listener.Lasting().End();
  EventManager::TriggerEvent(levelUp, 6);
  EXPECT_EQ(listener.heard, (Heard{"level 5", "Roe", "Pike", "thing 2", "something", "nothing", "something", "7"}));
}

TEST_F(Events, AreHeardOverTheLoginsByWhoSaysSo) {
  listener.On(named, &Listener::Name);
  // Unlike On, this survives EndOthers: three logins are heard, while the subscription to named is
  // gone after the first.
  HearAlways(listener, levelUp, &Listener::Level);
  for (int login = 1; login <= 3; ++login) {
    EventManager::TriggerEvent(levelUp, login);
    Lifelong::EndOthers();
  }
  EventManager::TriggerEvent(named, "Roe");
  listener.Lasting().End();
  // Once the listener's own scope has ended, EndOthers does not bring the lasting subscription
  // back.
  Lifelong::EndOthers();
  EventManager::TriggerEvent(levelUp, 4);
  EXPECT_EQ(listener.heard, (Heard{"level 1", "level 2", "level 3"}));
}

TEST_F(Events, ThatTablesNameByNumberReachThoseWhoTakeWhatTheyCarry) {
  listener.On(levelUp, &Listener::Level);
  // An event is known by its number, so one built on the spot reaches the listeners of levelUp.
  EventManager::TriggerEvent(GameEvent<int>{levelUp.number}, 5);
  EventManager::TriggerEvent(GameEvent<std::string>{levelUp.number}, "five");  // an error line, and nobody hears
  // The number already belongs to listeners of an int, so a handler for another payload is refused
  // at once, not when the event is raised.
  EXPECT_THROW(listener.On(GameEvent<std::string>{levelUp.number}, &Listener::Name), InvalidOperation);
  EXPECT_EQ(listener.heard, Heard{"level 5"});
}

TEST_F(Events, ReachThoseWhoListenedWhenTheyWereRaised) {
  listener.On(levelUp, &Listener::Once);
  listener.On(levelUp, &Listener::Clear);
  other.On(levelUp, &Listener::Level);
  // Once removes itself and Clear then removes everybody, yet other still hears 1, since it
  // listened when the event was raised. The 2 reaches nobody.
  EventManager::TriggerEvent(levelUp, 1);
  EventManager::TriggerEvent(levelUp, 2);
  EXPECT_EQ(listener.heard, Heard{"level 1"});
  EXPECT_EQ(other.heard, Heard{"level 1"});
}

TEST_F(Events, CountListenersThatWereAddedTwice) {
  for (int i = 0; i < 2; ++i) EventManager::AddEventListener(levelUp, &listener, &Listener::Level);
  EventManager::TriggerEvent(levelUp, 1);
  // Takes away one of the two subscriptions: 1 is heard twice, 2 once.
  EventManager::RemoveEventListener(levelUp, &listener, &Listener::Level);
  EventManager::TriggerEvent(levelUp, 2);
  EXPECT_EQ(listener.heard, (Heard{"level 1", "level 1", "level 2"}));
}

TEST_F(Events, OfGroupsAndOfTheEditorKeepApart) {
  const auto number = [&](int value) { listener.heard.push_back(fmt::format("{}", value)); };
  const auto plain = [&] { listener.heard.push_back("plain"); };
  // Both events have the number 5 but carry different things, so any mixing of groups or managers
  // would show.
  constexpr GameEvent<int> moved{5};
  constexpr GameEvent<> drawn{5};
  EventGroupManager::AddEventListener(1, moved, number);
  EventGroupManager::AddEventListener(2, drawn, plain);
  DataEditorEventManager::AddEventListener(moved, number);
  EventGroupManager::TriggerEvent(1, moved, 1);
  EventGroupManager::TriggerEvent(1, drawn);  // an error line, and nobody hears
  // The editor's listener of number 5 wants an int, so this reaches nobody, nor does it reach
  // group 2.
  DataEditorEventManager::TriggerEvent(drawn);
  // Clears group 1 alone: the 3 is lost, while group 2 and the editor still deliver.
  EventGroupManager::ClearListener(1);
  EventGroupManager::TriggerEvent(1, moved, 3);
  EventGroupManager::TriggerEvent(2, drawn);
  DataEditorEventManager::TriggerEvent(moved, 4);
  EXPECT_EQ(listener.heard, (Heard{"1", "plain", "4"}));
}
