/*
 * Checks the timekeeping classes. TimerManager's timers are driven by whole frames of the test
 * clock, while cooldowns, triggers, counters and event lines are fed their seconds by hand through
 * update calls. ServerTimerTool is checked to shift the device's clock to the server's time. Much
 * of it is about order: when a new timer joins, what a long step catches up on, and what callbacks
 * may do to the manager that calls them.
 */
#include "base/Clock.h"
#include "framework/time/CdManager.h"
#include "framework/time/Counter.h"
#include "framework/time/PassiveTimer.h"
#include "framework/time/ServerTimerTool.h"
#include "framework/time/TimeEventManager.h"
#include "framework/time/TimeManager.h"
#include "framework/time/TimerManager.h"
#include "framework/time/TimerUtils.h"
#include "framework/time/TimeTrigger.h"
#include "kit/Play.h"

namespace {
constexpr int64_t Noon = 1'700'000'000'000;

// The node GameMain is made in the constructor because it has to exist before SetUp calls Init.
// The destructor looks it up first, as a test may have destroyed it.
struct Timers : Play {
  Timers() { MakeNode("GameMain"); }
  ~Timers() override {
    if (Node* entry = Find("GameMain")) DestroyNow(entry);
  }
  TimerManager& timers = TimerManager::Instance();
  std::vector<std::string> fired;
  // Records the user data of the timer that fired, so timers sharing this handler can be told
  // apart.
  TimerManager::Handler Note() {
    return [this](const std::string& data) { fired.push_back(data); };
  }
  void SetUp() override {
    timers.Init();
    Frames(1);  // the first one counts from the clock's start
  }
};
}

TEST_F(Timers, FireOnceAFrameAndCountFromZero) {
  const int id = timers.CreateAndStart(1000, Note(), {.needLoop = true});
  timers.SetUserData(id, "tick");
  Frames(1, 5);  // it joins at the end of this one
  EXPECT_EQ(timers.GetTimePassed(id), 0);
  // The timer fires once for 1.5 seconds and starts again from zero. If the spare 0.5 were kept,
  // the next 0.9 would already make it fire; instead it needs a full second, 0.9 + 0.1.
  Frames(1, 1.5);
  Frames(1, 0.9);
  EXPECT_EQ(fired.size(), 1u);
  Frames(1, 0.1);
  EXPECT_EQ(fired, (std::vector<std::string>{"tick", "tick"}));
}

TEST_F(Timers, StayToBeStartedAgainUnlessTheyEndThemselves) {
  const int stays = timers.CreateAndStart(50, Note(), {});
  const int goes = timers.CreateAndStart(50, Note(), {.autoDestruct = true});
  EXPECT_EQ(goes, stays + 1);
  // The first frame only lets the timers join; the second makes both fire.
  Frames(2, 0.1);
  EXPECT_EQ(fired.size(), 2u);
  EXPECT_FALSE(timers.IsRunning(stays));
  timers.Start(stays);
  // The timer has destroyed itself after firing, so starting its old id does nothing, whereas the
  // other one fires a third time.
  timers.Start(goes);
  EXPECT_FALSE(timers.IsRunning(goes));
  Frames(2, 0.1);
  EXPECT_EQ(fired.size(), 3u);
}

TEST_F(Timers, OfTheGameStopWithIt) {
  // This timer follows the scaled game time and stands still at scale 0. The wall timer goes on:
  // of three frames the first lets it join and the other two make it fire.
  timers.CreateAndStart(100, Note(), {.needLoop = true, .useEnjinTime = true});
  const int wall = timers.CreateAndStart(100, Note(), {.needLoop = true});
  timers.SetUserData(wall, "wall");
  TheClock().scale = 0;
  Frames(3, 0.1);
  TheClock().scale = 1;
  EXPECT_EQ(fired, (std::vector<std::string>{"wall", "wall"}));
}

TEST_F(Timers, GoOnAfterOneThrows) {
  ExpectError("broken");
  timers.CreateAndStart(1000, [] { throw Error("broken"); }, {.needLoop = true});
  timers.CreateAndStart(1000, Note(), {});
  Frames(1);
  // Both timers are due in the same frame, at 1.2 seconds. The error of the first is logged and
  // must not keep the second from its call.
  Frames(2, 0.6);
  EXPECT_EQ(fired.size(), 1u);
}

TEST_F(Timers, MayBeShutDownFromWithin) {
  timers.CreateAndStart(100,
                        [this] {
                          // Shutdown drops the other timer although it is due in this very frame,
                          // and ids start again from 1. The new timer joins at the end of the
                          // frame and fires in the next.
                          timers.Shutdown();
                          EXPECT_EQ(timers.CreateAndStart(100, Note(), {}), 1);
                        },
                        {});
  timers.CreateAndStart(100, Note(), {});
  Frames(2, 0.1);
  EXPECT_TRUE(fired.empty());
  Frames(1, 0.1);
  EXPECT_EQ(fired.size(), 1u);
}

TEST_F(Timers, EndWithTheObjectThatTheyCall) {
  struct Page : Object {
    void Tick() {}
  };
  auto page = std::make_unique<Page>();
  // The handler is bound to an Object, so the manager can notice that the page is gone and end the
  // timer instead of calling into freed memory.
  const int id = timers.CreateAndStart(100, {page.get(), &Page::Tick}, {.needLoop = true});
  Frames(2, 0.1);
  EXPECT_TRUE(timers.IsRunning(id));
  page.reset();
  Frames(1, 0.1);
  EXPECT_FALSE(timers.IsRunning(id));
}

struct ServerTime : Play {};

TEST_F(ServerTime, CorrectsAWrongClock) {
  // The device runs 300 seconds ahead, in a zone eight hours east of UTC.
  TheClock().Drive(Noon + 300'000, 8 * 3600);
  EXPECT_EQ(ServerTimerTool::CurrentUTCJavaTime(), Noon + 300'000);
  EXPECT_EQ(ServerTimerTool::Java2CSTimeLocale(Noon), ServerTimerTool::Java2CSTime(Noon));
  ServerTimerTool::CorrectTime(Noon);
  EXPECT_EQ(ServerTimerTool::CurrentUTCJavaTime(), Noon);
  EXPECT_EQ(ServerTimerTool::CurrentJavaTime(), Noon + 8 * 3'600'000);
  // Noon is 22:13:20 on 14 November 2023 in UTC, and eight hours more lead into the next morning.
  EXPECT_EQ(ServerTimerTool::CurrentTime().Text(), "2023-11-15 06:13:20");
  EXPECT_EQ(ServerTimerTool::Java2CSTimeLocale(0).Text(), "1970-01-01 08:00:00");
  EXPECT_EQ(ServerTimerTool::ClientUtcJavaTime(), Noon + 300'000);
  // An impossible time is ignored, and the earlier correction stays in force.
  ServerTimerTool::CorrectTime(std::numeric_limits<int64_t>::max());
  EXPECT_EQ(ServerTimerTool::CurrentUTCJavaTime(), Noon);
  ServerTimerTool::Reset();
  EXPECT_EQ(ServerTimerTool::CurrentUTCJavaTime(), Noon + 300'000);
}

struct FedTimers : Play {};

TEST_F(FedTimers, CoolDownsCallBackOnce) {
  auto& manager = CdManager::Instance();
  int ended = 0;
  // Starting the same cooldown again replaces this one together with its callback, so the 100 is
  // never added.
  manager.Start(CDEnum::FriendSearch, 9, [&] { ended += 100; });
  manager.Start(CDEnum::FriendSearch, 2.5f, [&] {
    // Starts a cooldown while the manager is inside Update, which must not disturb its pass over
    // the others.
    if (++ended == 1) manager.Start(CDEnum::AutoChess, 0);
  });
  manager.Update(1);
  // 1.5 seconds remain, and they are rounded up to 2.
  EXPECT_EQ(manager.GetRemainCD(CDEnum::FriendSearch), 2);
  EXPECT_FALSE(manager.GetCdOut(CDEnum::FriendSearch));
  manager.Update(2);
  EXPECT_EQ(manager.GetRemainCD(CDEnum::FriendSearch), 0);
  // Even a cooldown of 0 ends only in the next Update.
  EXPECT_FALSE(manager.GetCdOut(CDEnum::AutoChess));
  manager.Update(1);
  EXPECT_TRUE(manager.GetCdOut(CDEnum::AutoChess));
  EXPECT_EQ(ended, 1);
}

TEST_F(FedTimers, TriggersCatchUpOneCallAFrame) {
  std::vector<std::string> fired;
  auto note = [&](const Any& args) { fired.push_back(args.Text()); };
  TimeTrigger loop(note, 1, true, "loop"), once(note, 2, false, "once");
  loop.Start();
  once.Start();
  auto& manager = TimeManager::Instance();
  // After 2.5 seconds loop is due twice and once is due one time. Each gets one call in this
  // update; the second call of loop follows in the next, although no more time passes.
  manager.Update(2.5f);
  manager.Update(0);
  manager.Update(0);
  EXPECT_EQ(fired, (std::vector<std::string>{"loop", "once", "loop"}));
  EXPECT_FALSE(once.IsRunting());
  {
    // Is destroyed before the next update, so its callback must never run, not even with an
    // interval of 0.
    TimeTrigger ends(note, 0, true, "ended");
    ends.Start();
  }
  loop.Stop();
  manager.Update(9);
  EXPECT_EQ(fired.size(), 3u);
}

TEST_F(FedTimers, CountIntervalsAndLaps) {
  PassiveTimer timer(1);
  // Two intervals fit into 2.5, and the remaining 0.5 completes a third with the next 0.5.
  EXPECT_EQ(timer.Update(2.5f), 2);
  EXPECT_EQ(timer.Update(0.5f), 1);
  EXPECT_THROW(timer.SetInterval(-1), BadArgument);

  Counter counter(10);
  // 12 passes the limit of 10. The normalized value stops at 1, while TurnBack takes one lap off
  // and keeps the surplus 2. A negative limit, set below, is never reached.
  EXPECT_TRUE(counter.Increase(12));
  EXPECT_EQ(counter.CurrentNormalized(), 1);
  counter.TurnBack();
  EXPECT_EQ(counter.Current(), 2);
  counter.Redefine(-1);
  EXPECT_FALSE(counter.Increase(1e9f));
  EXPECT_EQ(counter.Remain(), 0);

  int over = 0;
  std::vector<float> ticks;
  TimerUtils::TimerController delay;
  delay.whenTimeOut = [&] { ++over; };
  delay.RestartTimer(0.4f);
  TimerUtils::ClockerController clocker;
  clocker.intervalAction = [&](float seconds) { ticks.push_back(seconds); };
  TimerUtils::TimerCollection all;
  all.timers = {&delay, &clocker};
  // The delay runs out in the second step, at 0.75, and calls only once. The clocker reports
  // 1.125, the first sum beyond a second. Steps of 0.375 are exact in binary, so the floats can be
  // compared directly.
  for (int i = 0; i < 5; ++i) all.ConsumeTime(0.375f);
  EXPECT_EQ(over, 1);
  EXPECT_EQ(ticks, std::vector<float>{1.125f});
}

TEST_F(FedTimers, EventsFireInOrderOnTheirOwnTimeLine) {
  TimeEventManager line;
  std::string fired;
  const auto note = [&](const char* what) { return [&fired, what] { fired += what; }; };
  line.Start();
  line.CreateEvent(note("b"), 2);
  line.CreateEvent(note("a"), 1);
  line.CreateEvent(note("c"), 2);
  // Fires twice, a second apart, and then runs the closing action.
  line.CreateEvent(note("r"), note("!"), 1, 1, 2);
  const auto paused = line.CreateEvent(note("p"), 3);
  const auto deleted = line.CreateEvent(note("never"), 1);
  line.Pause(paused);
  TimeEventManager::Delete(deleted);
  for (int i = 0; i < 3; ++i) line.OrderUpdate(1);  // what repeats misses an update to be put in order again
  // The first update gives a and r, the second b and c, which are due together and keep their
  // order of creation, and the third the other r with its closing mark. The paused p would
  // otherwise have been due there as well.
  EXPECT_EQ(fired, "arbcr!");
  EXPECT_EQ(line.GetEventRemainTime(deleted), TimeEventManager::DMaxValue);
  line.Continue(paused);
  line.ChangeEventRemainFactor(paused, 0.5);
  line.OrderUpdate(1);
  line.OrderUpdate(1);
  line.OrderUpdate(1);
  EXPECT_EQ(fired, "arbcr!p");
  // Even a delay of 0 waits for an update, and Stop keeps that update from firing it.
  line.CreateEvent(note("x"), 0);
  line.Stop();
  line.OrderUpdate(1);
  EXPECT_EQ(fired, "arbcr!p");
}
