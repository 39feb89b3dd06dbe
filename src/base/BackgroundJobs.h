#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

// Threads that work off what they are given, in the order of adding. The end waits until all of it is done.
class BackgroundJobs {
 public:
  explicit BackgroundJobs(int threads = 1);
  ~BackgroundJobs();
  BackgroundJobs(const BackgroundJobs&) = delete;

  void Add(std::function<void()> job);  // any thread; what a job throws is logged
  static int UnderWay();                // of all that were added anywhere, how many are not done yet

 private:
  void Work();

  std::mutex lock;
  std::condition_variable wake;
  std::deque<std::function<void()>> jobs;
  bool ending = false;
  std::vector<std::jthread> threads;
};
