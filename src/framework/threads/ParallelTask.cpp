#include "framework/threads/ParallelTask.h"

#include "base/BackgroundJobs.h"
#include "base/Errors.h"
#include "base/Log.h"
#include "base/The.h"

using namespace std::chrono_literals;

namespace {
struct Run {
  std::atomic<int> totalCount = 0, finishCount = 0;
  std::unique_ptr<BackgroundJobs> workers;
  std::jthread progress;
};

void Report(const std::stop_token& stop, const Run& run, const ParallelTask::Update& update) {
  for (; !stop.stop_requested(); std::this_thread::sleep_for(1ms)) {
    const int total = run.totalCount, finished = run.finishCount;
    update({static_cast<float>(finished) / static_cast<float>(std::max(1, total)), total, finished});
  }
}
}

void ParallelTask::BeginParallelTask(int core, Update updateFunc) {
  EndParallelTask();
  auto& run = The<Run>();
  run.totalCount = run.finishCount = 0;
  run.workers = std::make_unique<BackgroundJobs>(std::max(1, core));
  if (!updateFunc) return;
  run.progress = std::jthread([&run, updateFunc](const std::stop_token& stop) { Report(stop, run, updateFunc); });
}

void ParallelTask::DoParallelTask(std::function<void()> job) {
  auto& run = The<Run>();
  if (!run.workers) throw InvalidOperation("no parallel task has begun");
  ++run.totalCount;
  run.workers->Add([&run, job = std::move(job)] {
    Guarded("a parallel task", job);
    ++run.finishCount;
  });
}

void ParallelTask::DoParallelFor(int length, const std::function<void(int)>& action, int splitCount) {
  if (splitCount < 1) {
    Log::Error("Split Count Must > 0");
    return EndParallelTask();
  }
  const int chunk = length / splitCount;
  for (int part = 0; part < splitCount; ++part) {
    const int start = part * chunk, end = part == splitCount - 1 ? length : start + chunk;
    DoParallelTask([=] {
      for (int i = start; i < end; ++i) action(i);
    });
  }
}

void ParallelTask::EndParallelTask() {
  auto& run = The<Run>();
  run.workers.reset();
  run.progress = {};
}
