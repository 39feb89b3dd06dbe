#pragma once
#include <initializer_list>

// What becomes of every reward: it waits for something, the player can take it, and it was taken or missed for good.
enum class RewardState { Locked, Ready, Taken, Missed };

// Each feature's messages have numbers of their own for that, and one line to say so:
//   constexpr RewardCodes LadderRewards{.ready = 3, .taken = 5};      marks = LadderRewards(step->state);
struct RewardCodes {
  int ready, taken;

  constexpr RewardState operator()(int code) const {
    return code == ready ? RewardState::Ready : code == taken ? RewardState::Taken : RewardState::Locked;
  }
};
inline constexpr RewardCodes StepRewards{.ready = 1, .taken = 2};  // of passes, and of most lists of tasks

// How lists are sorted: what waits for the player's hand comes first, what was taken last.
//   std::ranges::stable_sort(tasks, {}, [](const auto& task) { return std::pair(ReadyFirst(task->state), task->id); });
constexpr int ReadyFirst(RewardState state) {
  return state == RewardState::Ready ? 0 : state == RewardState::Taken ? 2 : 1;
}
constexpr int ReadyFirst(int code) { return ReadyFirst(StepRewards(code)); }
