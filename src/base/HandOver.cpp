/*
 * A queue under one lock, filled from other threads and emptied by `Run`.
 */
#include "base/HandOver.h"

#include "base/Log.h"

namespace {
std::mutex guard;
std::vector<std::function<void()>> waiting;
}

void HandOver::Add(std::function<void()> work) {
  std::scoped_lock lock(guard);
  waiting.push_back(std::move(work));
}

bool HandOver::IsEmpty() {
  std::scoped_lock lock(guard);
  return waiting.empty();
}

void HandOver::Run() {
  std::vector<std::function<void()>> ready;
  {
    std::scoped_lock lock(guard);
    // Taken out in one go and run without the lock, so work may itself call `Add`; what it adds
    // waits for the next `Run`.
    ready.swap(waiting);
  }
  for (auto& work : ready) Guarded("handed over", work);
}
