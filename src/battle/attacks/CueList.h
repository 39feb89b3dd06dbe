#pragma once
#include <algorithm>
#include <deque>
#include <optional>

// What is to happen during a skill, each at its time on the skill's clock.
template <class Cue>
class CueList {
 public:
  template <class Range, class TimeOf>
  void Set(const Range& cues, TimeOf timeOf) {
    left.clear();
    for (const Cue& cue : cues) left.emplace_back(static_cast<float>(std::invoke(timeOf, cue)), cue);
    std::ranges::stable_sort(left, {}, &Entry::first);
  }

  std::optional<Cue> TakeDue(float time) {  // the first, if its time has come
    if (left.empty() || left.front().first > time) return {};
    const Cue cue = left.front().second;
    left.pop_front();
    return cue;
  }

 private:
  using Entry = std::pair<float, Cue>;
  std::deque<Entry> left;
};
