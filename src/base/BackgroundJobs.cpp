/*
 * Queues jobs under a lock and lets worker threads run them outside it, so jobs may add others.
 * One atomic count spans all instances.
 */
#include "base/BackgroundJobs.h"

#include "base/Log.h"

static std::atomic<int> underWay = 0;

int BackgroundJobs::UnderWay() { return underWay; }

BackgroundJobs::BackgroundJobs(int count) {
  for (int i = 0; i < count; ++i) threads.emplace_back([this] { Work(); });
}

// `threads` is the last member, so it is destroyed first and joins while the queue and lock still
// exist.
BackgroundJobs::~BackgroundJobs() {
  {
    std::lock_guard guard(lock);
    ending = true;
  }
  wake.notify_all();
}

void BackgroundJobs::Add(std::function<void()> job) {
  ++underWay;
  {
    std::lock_guard guard(lock);
    jobs.push_back(std::move(job));
  }
  wake.notify_one();
}

void BackgroundJobs::Work() {
  std::unique_lock guard(lock);
  while (true) {
    wake.wait(guard, [this] { return ending || !jobs.empty(); });
    // Tests the queue, not `ending`, so that what is still queued gets done first.
    if (jobs.empty()) return;
    auto job = std::move(jobs.front());
    jobs.pop_front();
    guard.unlock();
    Guarded("background job", job);
    job = nullptr;  // what it holds ends without the lock
    --underWay;
    guard.lock();
  }
}
