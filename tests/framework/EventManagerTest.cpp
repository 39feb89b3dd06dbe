#include "framework/events/DataEditorEventManager.h"
#include "framework/events/EventGroupManager.h"
#include "framework/events/EventManager.h"

#include <gtest/gtest.h>

namespace {
enum Test { LevelUp = 7000000, Named, Listed, Found };

struct Thing : Object {};
struct Chest : Thing {};

struct Listener : Object, Hearing {
  Scope lasting;
  Scope& Lasting() { return lasting; }

  std::vector<std::string> heard;
  void Level(int level) { heard.push_back(fmt::format("level {}", level)); }
  void Name(const std::string& name) { heard.push_back(name); }
  void Thing(::Thing* thing, int count) { heard.push_back(thing ? fmt::format("thing {}", count) : "nothing"); }
  void Plain(const Any& any, int) { heard.push_back(any.Text()); }
  void Once(int level) {
    Level(level);
    EventManager::RemoveEventListener(LevelUp, this, &Listener::Once);
  }
  void Clear(int) { EventManager::ClearListener(); }
};

struct Events : testing::Test {
  ~Events() override { EndRun(); }
  Listener listener, other;
  using Heard = std::vector<std::string>;
};

std::string ErrorOf(auto&& action) {
  try {
    action();
  } catch (const Error& error) {
    return error.what();
  }
  return "";
}
}

TEST_F(Events, AreHeardUntilTheScopeEnds) {
  listener.On(LevelUp, &Listener::Level);
  listener.On(Named, &Listener::Name);
  listener.On(Found, [&] { listener.heard.push_back("found"); });
  EventManager::TriggerEvent(LevelUp, 5);
  EventManager::TriggerEvent(Named, "Roe");
  EventManager::TriggerEvent(Named, std::string_view("Pikes").substr(0, 4));
  EventManager::TriggerEvent(Found);
  listener.Lasting().End();
  EventManager::TriggerEvent(LevelUp, 6);
  EXPECT_EQ(listener.heard, (Heard{"level 5", "Roe", "Pike", "found"}));
}

TEST_F(Events, OfAnObjectFitWhereABaseOrAnythingIsHeard) {
  Chest chest;
  listener.On(Found, &Listener::Thing);
  EventManager::TriggerEvent(Found, &chest, 2);
  EventManager::TriggerEvent(Found, Handle<Thing>(), 3);
  EXPECT_THROW(EventManager::TriggerEvent(Found, 5, 3), InvalidCast);
  EXPECT_THROW(EventManager::TriggerEvent(Found, &chest), InvalidCast);
  EXPECT_THROW(EventManager::TriggerEvent(Found, &chest, int64_t{3}), InvalidCast);
  other.On(Listed, &Listener::Plain);
  EventManager::TriggerEvent(Listed, "any", 3);
  EXPECT_EQ(listener.heard, (Heard{"thing 2", "nothing"}));
  EXPECT_EQ(other.heard, Heard{"any"});
}

TEST_F(Events, RefuseListenersOfAnotherKindUntilTheLastOneIsGone) {
  EventManager::AddEventListener(LevelUp, &listener, &Listener::Level);
  EXPECT_EQ(ErrorOf([&] { EventManager::AddEventListener(LevelUp, &other, &Listener::Thing); }),
            "Try to add not correct event 7000000. Current type is Callback`1, adding type is Callback`2.");
  EXPECT_EQ(ErrorOf([&] { EventManager::RemoveEventListener(LevelUp, Callback<void(int64_t)>()); }),
            "Remove listener 7000000\" failed, Current type is void (int), adding type is void (long).");
  EventManager::RemoveEventListener(LevelUp, &listener, &Listener::Level);
  EventManager::AddEventListener(LevelUp, &other, &Listener::Name);
  EventManager::TriggerEvent(LevelUp, "five");
  EXPECT_EQ(other.heard, Heard{"five"});
}

TEST_F(Events, ReachThoseWhoListenedWhenTheyWereRaised) {
  listener.On(LevelUp, &Listener::Once);
  listener.On(LevelUp, &Listener::Clear);
  other.On(LevelUp, &Listener::Level);
  EventManager::TriggerEvent(LevelUp, 1);
  EventManager::TriggerEvent(LevelUp, 2);
  EXPECT_EQ(listener.heard, Heard{"level 1"});
  EXPECT_EQ(other.heard, Heard{"level 1"});

  // What was cleared ends quietly, though the event is used for something else by now.
  EventManager::AddEventListener(LevelUp, &other, &Listener::Name);
  listener.Lasting().End();
}

TEST_F(Events, CountListenersThatWereAddedTwice) {
  for (int i = 0; i < 2; ++i) EventManager::AddEventListener(LevelUp, &listener, &Listener::Level);
  EventManager::TriggerEvent(LevelUp, 1);
  EventManager::RemoveEventListener(LevelUp, &listener, &Listener::Level);
  EventManager::TriggerEvent(LevelUp, 2);
  EXPECT_EQ(listener.heard, (Heard{"level 1", "level 1", "level 2"}));
}

TEST_F(Events, OfGroupsAndOfTheEditorKeepApart) {
  const Callback<void(int)> number = [&](int value) { listener.heard.push_back(fmt::format("{}", value)); };
  const Callback<void()> plain = [&] { listener.heard.push_back("plain"); };
  EventGroupManager::AddEventListener(1, 5, number);
  EventGroupManager::AddEventListener(2, 5, plain);
  DataEditorEventManager::AddEventListener(5, number);
  EventGroupManager::TriggerEvent(1, 5, 1);
  EventGroupManager::TriggerEvent(1, 5, int64_t{2});  // an error line, and nobody hears
  DataEditorEventManager::TriggerEvent(5, "text");
  EventGroupManager::ClearListener(1);
  EventGroupManager::TriggerEvent(1, 5, 3);
  EventGroupManager::TriggerEvent(2, 5);
  DataEditorEventManager::TriggerEvent(5, 4);
  EXPECT_EQ(listener.heard, (Heard{"1", "plain", "4"}));
}

TEST(CommonEvent, KeepsTheValuesThatTablesAndPairsRelyOn) {
  EXPECT_EQ(CommonEvent::BackToLogin, -1);
  EXPECT_EQ(CommonEvent::On_DialogShowTownPage + 1, CommonEvent::On_DialogHideTownPage);
  EXPECT_EQ(CommonEvent::CharactorJoin + 1, CommonEvent::CharactorLeave);
  EXPECT_EQ(CommonEvent::ON_RESOURCE_LOCKED_CONTENT, 10000008);
  EXPECT_NE(CommonEvent::On_DollarCoinChanged, CommonEvent::ON_SELECT_UR_HERO);
}
