#pragma once
#include <functional>
#include <span>

// Spreads work that keeps to itself over threads. Begin, add and end from one thread; the end waits for all of it.
class ParallelTask {
 public:
  struct JobExcuteProgress {
    float perCent = 0;  // 0 to 1
    int totalCount = 0, finishCount = 0;
  };
  using Update = std::function<void(const JobExcuteProgress&)>;  // called on a thread of its own

  static void BeginParallelTask(int core, Update updateFunc = {});
  static void DoParallelTask(std::function<void()> job);
  // `action` for each index, in `splitCount` ranges.
  static void DoParallelFor(int length, const std::function<void(int)>& action, int splitCount);
  template <class T, size_t N, class Action>
  static void DoParallelFor(std::span<T, N> collection, Action action, int splitCount) {
    if (splitCount < 1) return;
    DoParallelFor(static_cast<int>(collection.size()), [=](int i) { action(collection[i], i); }, splitCount);
  }
  static void EndParallelTask();
};
