/*
 * Keeps components sorted by class order, then serial, while a run may be going on. Add only fills
 * `joined` and Remove only blanks entries, so no index shifts; Settle applies both before the next
 * run.
 */
#include "engine/nodes/StepList.h"

void StepList::Add(Component& component) {
  joined.push_back({component.Class().order, component.Serial(), &component});
}

void StepList::Remove(Component& component) {
  const Entry wanted{component.Class().order, component.Serial(), nullptr};
  for (auto place = std::ranges::lower_bound(entries, wanted, std::less()); place != entries.end(); ++place) {
    if (place->serial != wanted.serial) break;
    place->component = nullptr;
    hasGaps = true;
  }
  // One that leaves before its first run is still waiting here.
  std::erase_if(joined, [&](const Entry& entry) { return entry.component == &component; });
}

void StepList::Settle() {
  if (std::exchange(hasGaps, false)) {
    std::erase_if(entries, [](const Entry& entry) { return !entry.component; });
  }
  if (joined.empty()) return;
  std::ranges::sort(joined, std::less());
  const auto middle = static_cast<std::ptrdiff_t>(entries.size());
  entries.insert(entries.end(), joined.begin(), joined.end());
  std::inplace_merge(entries.begin(), entries.begin() + middle, entries.end());
  joined.clear();
}
