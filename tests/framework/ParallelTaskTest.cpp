/*
 * Runs loops and single tasks between BeginParallelTask and EndParallelTask, and reads the results
 * only after the end, when the tasks are done.
 */
#include "framework/threads/ParallelTask.h"
#include "kit/Play.h"

namespace {
struct ParallelTasks : Play {};
}

TEST_F(ParallelTasks, VisitEveryIndexOnce) {
  // Covers single steps, a split that does not divide the 10 elements, and one larger than their
  // number.
  for (int split : {1, 3, 40}) {
    std::array<std::atomic<int>, 10> visits{};
    std::atomic<int> reports = 0;
    ParallelTask::BeginParallelTask(4, [&](const auto&) { ++reports; });
    ParallelTask::DoParallelFor(std::span(visits), [](auto& visited, int) { ++visited; }, 0);  // adds nothing
    ParallelTask::DoParallelFor(std::span(visits), [](auto& visited, int) { ++visited; }, split);
    ParallelTask::EndParallelTask();
    for (const auto& count : visits) EXPECT_EQ(count, 1) << split;
  }
}

TEST_F(ParallelTasks, GoOnAfterOneThrows) {
  ExpectError("broken");
  // A plain int will do: one task writes it, and it is read after EndParallelTask.
  int done = 0;
  ParallelTask::BeginParallelTask(0);
  ParallelTask::DoParallelTask([] { throw Error("broken"); });
  ParallelTask::DoParallelTask([&] { ++done; });
  ParallelTask::EndParallelTask();
  EXPECT_EQ(done, 1);
  Frames(1);
  ExpectError("Split Count Must > 0");
  // A split of 0 gives an error line, not an exception.
  ParallelTask::DoParallelFor(5, [](int) {}, 0);
}
