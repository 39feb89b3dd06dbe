#pragma once
#include <coroutine>
#include <exception>
#include <memory>

// What a routine can wait for: `co_await Seconds(0.2f)`. Any object with `Done()` can be awaited too (a load, a tween,
// a reply); the result is what its `Take()` gives, if it has one.
struct NextFrame {};
struct Frames {
  int count;
};  // none: goes on at once
struct Seconds {
  float seconds;
};  // of the game's clock, which may be slow or stand still
struct RealSeconds {
  float seconds;
};
struct EndOfFrame {};
struct PhysicsStep {};
template <class F>
struct Until {
  F test;
};
template <class F>
Until(F) -> Until<F>;

enum class Wait : uint8_t { Frame, EndOfFrame, PhysicsStep };

class RoutineRun;

// What a suspended routine waits for. Lives in the coroutine's own frame.
struct Waiting {
  Wait step = Wait::Frame;
  int64_t frame = 0;                // not before this one
  double time = -1, realTime = -1;  // not before these, if set
  bool (*test)(void*) = nullptr;
  void* tested = nullptr;
};

// A sequence over frames: a coroutine that a component runs and that ends with it.
class [[nodiscard]] Routine {
 public:
  struct promise_type;
  using Frame = std::coroutine_handle<promise_type>;

  Routine() = default;
  explicit Routine(Frame frame) : frame(frame) {}
  Routine(Routine&& other) noexcept : frame(std::exchange(other.frame, {})) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(frame, other.frame);
    return *this;
  }
  ~Routine() {
    if (frame) frame.destroy();
  }

 private:
  friend class RoutineRun;
  friend struct promise_type;
  Frame frame;
};

// A started routine. Can be awaited by another one.
class Running {
 public:
  Running() = default;
  Running(std::shared_ptr<RoutineRun> run) : run(std::move(run)) {}
  bool Done() const;
  void Stop();

 private:
  std::shared_ptr<RoutineRun> run;
};

struct Routine::promise_type {
  RoutineRun* run = nullptr;
  std::coroutine_handle<promise_type> outer;
  std::exception_ptr error;

  Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
  std::suspend_always initial_suspend() noexcept { return {}; }
  void return_void() {}
  void unhandled_exception() { error = std::current_exception(); }

  struct Final {
    bool await_ready() noexcept { return false; }
    std::coroutine_handle<> await_suspend(Frame frame) noexcept;
    void await_resume() noexcept {}
  };
  Final final_suspend() noexcept { return {}; }

  // Another routine runs as a part of this one.
  struct Inner {
    Routine routine;
    bool await_ready() { return !routine.frame; }
    std::coroutine_handle<> await_suspend(Frame outer);
    void await_resume() {
      if (routine.frame && routine.frame.promise().error) std::rethrow_exception(routine.frame.promise().error);
    }
  };
  Inner await_transform(Routine&& routine) { return {std::move(routine)}; }

  struct Pause {
    Waiting waiting;
    bool ready = false;
    bool await_ready() { return ready; }
    void await_suspend(Frame frame) { Suspend(frame, waiting); }
    void await_resume() {}
  };
  Pause await_transform(NextFrame);
  Pause await_transform(Frames wait);
  Pause await_transform(Seconds wait);
  Pause await_transform(RealSeconds wait);
  Pause await_transform(EndOfFrame);
  Pause await_transform(PhysicsStep);

  template <class F>
  struct Tested {
    F test;
    Waiting waiting;
    bool await_ready() { return test(); }
    void await_suspend(Frame frame) {
      waiting.test = [](void* self) -> bool { return static_cast<Tested*>(self)->test(); };
      waiting.tested = this;
      Suspend(frame, waiting);
    }
    void await_resume() {}
  };
  template <class F>
  Tested<F> await_transform(Until<F> until) {
    return {std::move(until.test), {}};
  }

  template <class T>
  struct Finished {
    T thing;
    Waiting waiting;
    bool await_ready() { return thing.Done(); }
    void await_suspend(Frame frame) {
      waiting.test = [](void* self) -> bool { return static_cast<Finished*>(self)->thing.Done(); };
      waiting.tested = this;
      Suspend(frame, waiting);
    }
    decltype(auto) await_resume() {
      if constexpr (requires { thing.Take(); }) return thing.Take();
    }
  };
  template <class T>
    requires requires(std::remove_reference_t<T>& thing) {
      { thing.Done() } -> std::convertible_to<bool>;
    }
  Finished<T> await_transform(T&& thing) {
    return {std::forward<T>(thing), {}};
  }

  static void Suspend(Frame frame, Waiting& waiting);
};
