/*
 * Checks in which order queued actions run, and what becomes of them when their queue is ended or
 * another one is started from within an action. Add() puts numbered actions into the EndFight
 * queue and Pass() alternates frames with ticks, so that delays run down. The numbers gathered in
 * done show the order of execution.
 */
#include <gmock/gmock.h>

#include "features/auto_chess/actions/ActionQueueCtr.h"
#include "kit/Play.h"

namespace {
using enum ActionQueueType;
using testing::ElementsAre;

struct ActionQueueTest : Play {
  ActionQueueCtr queues;
  std::vector<int> done;

  void Add(int number, float delay, int priority) {
    queues.AddQueueAction(EndFight, [this, number] { done.push_back(number); }, delay, priority);
  }
  void Pass(int frames, double seconds = 0.1) {
    for (int i = 0; i < frames; ++i) {
      Frames(1, seconds);
      queues.Tick();
    }
  }
};

TEST_F(ActionQueueTest, ActionsRunByPriorityAndThoseThatComeLaterRunLast) {
  Add(1, 0, 2);
  Add(2, 0, 1);
  Pass(5);
  EXPECT_TRUE(done.empty()) << "it has not been started";
  queues.StartActionQueue(EndFight);
  Add(3, 0, 0);
  Pass(10);
  EXPECT_THAT(done, ElementsAre(2, 1, 3));
}

TEST_F(ActionQueueTest, AnActionWhoseTurnHasComeOutlivesTheEndOfItsQueue) {
  int ends = 0;
  // Two frames of 0.5 seconds make 1.0, just short of this delay, so action 1 is waiting when the
  // queue is ended. It runs after the next start, while action 2 is dropped.
  Add(1, 1.1f, 1);
  Add(2, 0, 2);
  queues.StartActionQueue(EndFight, [&] { ++ends; });
  Pass(2, 0.5);
  queues.ForceEndActionQueue(EndFight);
  Pass(5, 0.5);
  EXPECT_TRUE(done.empty());
  EXPECT_EQ(ends, 1);
  Add(3, 0, 1);
  queues.StartActionQueue(EndFight);
  Pass(5, 0.5);
  EXPECT_THAT(done, ElementsAre(1, 3));
}

TEST_F(ActionQueueTest, AnActionMayStartAnotherQueueOrEndItsOwn) {
  queues.AddQueueAction(
      EndFight,
      [this] {
        done.push_back(1);
        // Ending the queue from inside its own action drops action 3, which is still waiting in
        // it.
        queues.ForceEndActionQueue(EndFight);
        queues.AddQueueAction(AdjustStart, [this] { done.push_back(2); }, 0, 1);
        queues.StartActionQueue(AdjustStart);
      },
      0, 1);
  Add(3, 0, 2);
  queues.StartActionQueue(EndFight);
  Pass(10);
  EXPECT_THAT(done, ElementsAre(1, 2));
}
}
