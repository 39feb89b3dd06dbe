/*
 * Shares the calls of one job among helper threads and the calling thread through a common
 * counter. Each publishes the job under the mutex, takes turns itself, then waits until no helper
 * is busy.
 */
#include "engine/drawing/Workers.h"

Workers::Workers(int helpers) {
  for (int i = 0; i < helpers; ++i) threads.emplace_back([this] { Help(); });
}

Workers::~Workers() {
  {
    std::lock_guard lock(mutex);
    ending = true;
  }
  wake.notify_all();
  for (auto& thread : threads) thread.join();
}

void Workers::Each(int newCount, const std::function<void(int)>& newWork) {
  {
    std::lock_guard lock(mutex);
    work = &newWork;
    count = newCount;
    next = 0;
    ++round;
  }
  wake.notify_all();
  TakeTurns();
  std::unique_lock lock(mutex);
  idle.wait(lock, [this] { return busy == 0; });
  // A helper that wakes only after this finds no work and sleeps on, so it cannot call a function
  // that is gone.
  work = nullptr;
}

void Workers::TakeTurns() {
  for (int i; (i = next++) < count;) (*work)(i);
}

void Workers::Help() {
  int seen = 0;
  std::unique_lock lock(mutex);
  while (true) {
    wake.wait(lock, [&] { return ending || (work && round != seen); });
    if (ending) return;
    seen = round;
    ++busy;
    lock.unlock();
    TakeTurns();
    lock.lock();
    if (--busy == 0) idle.notify_one();
  }
}
