#pragma once
#include "engine/nodes/Component.h"

// The components that take part in one step of the frame, by their class's order, then by age. It may change while
// it runs: who left gets no further call, who joined is first called in the next run.
class StepList {
 public:
  void Add(Component& component);
  void Remove(Component& component);

  template <class F>
  void Run(F&& call) {
    Settle();
    for (size_t i = 0; i < entries.size(); ++i) {
      if (entries[i].component) call(*entries[i].component);
    }
  }
  bool IsEmpty() const { return entries.empty() && joined.empty(); }

 private:
  struct Entry {
    int order;
    uint64_t serial;
    Component* component;
    bool operator<(const Entry& other) const { return std::tie(order, serial) < std::tie(other.order, other.serial); }
  };
  void Settle();

  std::vector<Entry> entries, joined;
  bool hasGaps = false;
};
