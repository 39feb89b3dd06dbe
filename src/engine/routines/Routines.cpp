#include "engine/routines/Routines.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/The.h"
#include "engine/nodes/Sleep.h"

using Promise = Routine::promise_type;

bool Running::Done() const { return !run || run->IsDone(); }
void Running::Stop() {
  if (run) run->Stop();
}

std::coroutine_handle<> Promise::Final::await_suspend(Frame frame) noexcept {
  Promise& promise = frame.promise();
  if (!promise.outer) return std::noop_coroutine();
  promise.run->current = promise.outer;
  return promise.outer;
}

std::coroutine_handle<> Promise::Inner::await_suspend(Frame outer) {
  Promise& promise = routine.frame.promise();
  promise.outer = outer;
  promise.run = outer.promise().run;
  promise.run->current = routine.frame;
  return routine.frame;
}

Promise::Pause Promise::await_transform(NextFrame) { return await_transform(Frames(1)); }
Promise::Pause Promise::await_transform(Frames wait) {
  return {{.frame = TheClock().frame + wait.count}, wait.count <= 0};
}
Promise::Pause Promise::await_transform(Seconds wait) {
  return {{.frame = TheClock().frame + 1, .time = TheClock().time + wait.seconds}};
}
Promise::Pause Promise::await_transform(RealSeconds wait) {
  return {{.frame = TheClock().frame + 1, .realTime = TheClock().unscaledTime + wait.seconds}};
}
Promise::Pause Promise::await_transform(EndOfFrame) { return {{.step = Wait::EndOfFrame}}; }
Promise::Pause Promise::await_transform(PhysicsStep) { return {{.step = Wait::PhysicsStep}}; }

void Promise::Suspend(Frame frame, Waiting& waiting) {
  if (waiting.test && waiting.frame == 0) waiting.frame = TheClock().frame + 1;
  The<Routines>().Suspend(frame.promise().run->shared_from_this(), waiting);
}

RoutineRun::RoutineRun(Routine routine, Component& owner)
    : owner(owner),
      beginsAnew(Enabling::Reaches(owner.node)),
      ownerName(owner.Class().name),
      root(std::move(routine)),
      errand(Errand::CurrentOf(owner.node)) {}

void RoutineRun::Start() {
  if (!root.frame) {
    done = true;
    return;
  }
  root.frame.promise().run = this;
  current = root.frame;
  Resume();
}

void RoutineRun::Resume() {
  const Errand::Part part(errand);
  const Enabling enabling(beginsAnew && owner ? &owner->node : nullptr);
  running = true;
  const auto before = std::exchange(now, this);
  current.resume();
  now = before;
  running = false;
  if (!root.frame.done() && !stopped) return;
  if (const auto error = std::exchange(root.frame.promise().error, nullptr)) {
    try {
      std::rethrow_exception(error);
    } catch (const std::exception& thrown) {
      Log::Caught(fmt::format("routine of {}", ownerName), thrown);
    }
  }
  End();
}

void RoutineRun::Stop() {
  if (done) return;
  stopped = true;
  if (!running) End();
}

void RoutineRun::End() {
  const auto self = shared_from_this();
  done = true;
  errand.reset();
  const Routine ending = std::move(root);
}

std::shared_ptr<RoutineRun> Routines::Begin(Routine routine, Component& owner) {
  auto run = std::make_shared<RoutineRun>(std::move(routine), owner);
  run->Start();
  return run;
}

void Routines::Suspend(std::shared_ptr<RoutineRun> run, Waiting& waiting) {
  waiters[static_cast<int>(waiting.step)].push_back(
      {waiting.frame, waiting.time, waiting.realTime, &waiting, std::move(run)});
}

size_t Routines::Count() const {
  size_t count = 0;
  for (const auto& list : waiters) count += std::ranges::count_if(list, [](const auto& s) { return !s.run->IsDone(); });
  return count;
}

// Whoever was switched off in its sleep doesn't wake up any more.
bool Routines::IsAsleep(RoutineRun& run) const {
  if (run.IsDone() || !run.owner || run.owner->IsActive()) return false;
  if (The<Sleep>().Holds(*run.owner)) return true;
  run.Stop();
  return false;
}

void Routines::RunDue(Wait step) {
  if (step == Wait::Frame) MakeCalls();
  auto& list = waiters[static_cast<int>(step)];
  const Clock& clock = TheClock();
  const size_t count = list.size();  // who begins to wait meanwhile has its turn the next time
  size_t kept = 0;
  for (size_t i = 0; i < count; ++i) {
    const bool isAsleep = IsAsleep(*list[i].run);
    Waiter& waiter = list[i];
    if (waiter.run->IsDone()) {
      waiter.run.reset();
      continue;
    }
    const bool due =
        !isAsleep && clock.frame >= waiter.frame && clock.time >= waiter.time && clock.unscaledTime >= waiter.realTime;
    bool go = due;
    if (due && waiter.waiting->test) {
      const auto run = waiter.run;  // the test may stop it, and may let `list` grow
      const Waiting waiting = *waiter.waiting;
      if (!Guarded("routine", [&] { go = waiting.test(waiting.tested); })) run->Stop();
      if (run->IsDone()) {
        list[i].run.reset();
        continue;
      }
    }
    if (!go) {
      if (kept != i) list[kept] = std::move(list[i]);
      ++kept;
      continue;
    }
    const auto run = std::move(list[i].run);
    run->Resume();
  }
  list.erase(list.begin() + static_cast<std::ptrdiff_t>(kept), list.begin() + static_cast<std::ptrdiff_t>(count));
}

void Routines::Call(Component& owner, float first, float interval, Callback<void()> callback) {
  auto call = std::make_shared<DelayedCall>(TheClock().time + first, interval, owner, std::move(callback));
  if (interval < 0) call->errand = Errand::CurrentOf(owner.node);
  const auto place = std::ranges::upper_bound(calls, call->due, {}, [](const auto& other) { return other->due; });
  calls.insert(place, std::move(call));
}

// What a call holds is let go when the lists are whole again: its end may start or cancel others.
void Routines::CancelCalls(Component& owner, const Callback<void()>* callback) {
  const auto cancel = [&](const auto& call) {
    if (call->owner != &owner || (callback && call->callback != *callback)) return false;
    return call->cancelled = true;
  };
  const auto cancelled = std::ranges::stable_partition(calls, std::not_fn(cancel));
  const std::vector letGo(cancelled.begin(), cancelled.end());
  calls.erase(cancelled.begin(), cancelled.end());
  std::ranges::for_each(due, cancel);
}

void Routines::MakeCalls() {
  const double now = TheClock().time;
  if (calls.empty() || calls.front()->due > now) return;
  const auto end = std::ranges::upper_bound(calls, now, {}, [](const auto& call) { return call->due; });
  const auto isAsleep = [](const auto& call) { return call->owner && The<Sleep>().Holds(*call->owner); };
  const auto awake = std::stable_partition(calls.begin(), end, isAsleep);
  due.assign(awake, end);
  calls.erase(awake, end);
  for (const auto& call : due) {
    if (call->cancelled || !call->owner) continue;
    const Errand::Part part(call->errand);
    Guarded(call->owner->Class().name, [&] { call->callback(); });
    if (call->interval < 0 || call->cancelled || !call->owner) continue;
    const double next = call->due + call->interval;
    const bool hasMissedSome = next + call->interval < now;  // as in its sleep: it makes up for none
    call->due =
        std::max(hasMissedSome ? now + call->interval : next, std::nextafter(now, std::numeric_limits<double>::max()));
    const auto place = std::ranges::upper_bound(calls, call->due, {}, [](const auto& other) { return other->due; });
    calls.insert(place, call);
  }
  const auto letGo = std::exchange(due, {});
}
