/*
 * Checks when queued actions run, by letting frames or time pass and reading the string the
 * actions append to. Queues go by number, 0 when none is given, and have their own limits and
 * active state.
 */
#include "base/Clock.h"
#include "framework/actions/ActionQueueManager.h"
#include "framework/actions/SimpleQueueAction.h"
#include "kit/Play.h"

namespace {
struct Queues : Play {
  ActionQueueManager& queues = ActionQueueManager::Instance();
  std::string did;
  Callback<void()> Do(const char* what) {
    return [=, this] { did += what; };
  }
  void SetUp() override { Frames(1); }
};
}

TEST_F(Queues, RunOneActionAFrame) {
  for (const char* what : {"a", "b", "c"}) queues.EnqueueAction(Do(what), 7);
  Frames(1);
  EXPECT_EQ(did, "a");
  queues.SetQueueMaxActionsPerTick(7, 3);
  Frames(1);
  EXPECT_EQ(did, "abc");
  // With the interval set, neither action runs at 0.4 seconds; at 0.6 both do, since three per
  // tick are still allowed.
  queues.SetQueueInterval(7, 0.5f);
  for (const char* what : {"d", "e"}) queues.EnqueueAction(Do(what), 7);
  Advance(0.4);
  EXPECT_EQ(did, "abc");
  Advance(0.2);
  EXPECT_EQ(did, "abcde");
}

TEST_F(Queues, WaitForARoutineAndLetOthersCutIn) {
  queues.EnqueueAction(ActionQueueHelper::DelayCoroutine(Do("slow "), 0.5f));
  queues.EnqueueAction(Do("last"));
  Frames(1);
  // Cutting in puts the action behind the running one, not before it, so index 0 stays the current
  // action.
  queues.EnqueueAction(Do("next "), 0, true);
  EXPECT_EQ(queues.GetAction(0, 0), queues.GetCurrentAction(0));
  EXPECT_EQ(queues.GetActionCount(0), 3);
  EXPECT_EQ(queues.GetAction(0, 3), nullptr);
  Advance(0.4);
  EXPECT_EQ(did, "");
  Advance(0.3);
  EXPECT_EQ(did, "slow next last");
}

TEST_F(Queues, StopWhatIsRemoved) {
  queues.EnqueueAction(ActionQueueHelper::DelayCoroutine(Do("never"), 3));
  queues.EnqueueAction(Do("after"));
  Frames(1);
  EXPECT_TRUE(queues.RemoveAction(0, 0));
  EXPECT_FALSE(queues.RemoveAction(0, 5));
  Frames(5);
  EXPECT_EQ(did, "after");

  // The queue is cleared before a frame has run: "x" never happens, yet the abort callback is
  // still told.
  queues.EnqueueAction(std::make_shared<SimpleQueueAction>(Do("x"), nullptr, Do(" aborted")));
  queues.ClearQueue(0, false);
  EXPECT_EQ(did, "after aborted");
}

TEST_F(Queues, MayBeRemovedByTheirOwnAction) {
  queues.EnqueueAction([&] { queues.ClearAllQueues(); });
  queues.EnqueueAction(Do("never"));
  Frames(3);
  EXPECT_EQ(did, "");
  EXPECT_FALSE(queues.IsQueueActive(0));
}

TEST_F(Queues, GoOnAfterAnActionThrows) {
  ExpectError("broken");
  queues.EnqueueAction([] { throw Error("broken"); });
  queues.EnqueueAction(Do("next"));
  Frames(2);
  EXPECT_EQ(did, "next");
}

TEST_F(Queues, KeepTheirActionsWhileInactive) {
  queues.SetQueueActive(1, false);
  queues.EnqueueAction(Do("a"), 1);
  Frames(2);
  EXPECT_EQ(did, "");
  queues.SetQueueActive(1, true);
  Frames(1);
  EXPECT_EQ(did, "a");
  queues.EnqueueAction(Do("b"), 1);
  // A clock scaled to 0 holds the queue as being inactive does, and the action is kept, not lost.
  TheClock().scale = 0;
  Frames(2);
  EXPECT_EQ(did, "a");
  TheClock().scale = 1;
  Frames(1);
  EXPECT_EQ(did, "ab");
}
