/*
 * Keeps a list of all loads alive, guarded by one lock, and asks each for an address until one
 * knows it.
 */
#include "tables/LoadedCells.h"

namespace {
struct Loaded {
  std::mutex lock;
  std::vector<const LoadedCells*> all;
};
Loaded& AllLoaded() {
  static auto& loaded = *new Loaded;  // tables end later than what is made after them
  return loaded;
}
}

std::string LoadedCells::PlaceOf(const void* address) {
  auto& [lock, all] = AllLoaded();
  const std::lock_guard guard(lock);
  // Newest first, so that a field filled by several loads is answered by the latest.
  for (const LoadedCells* cells : std::views::reverse(all)) {
    // Runs under the lock, so no Place may call PlaceOf itself.
    if (auto place = cells->Place(address); !place.empty()) return place;
  }
  return {};
}

void LoadedCells::Enter() {
  auto& [lock, all] = AllLoaded();
  const std::lock_guard guard(lock);
  all.push_back(this);
}

LoadedCells::~LoadedCells() {
  auto& [lock, all] = AllLoaded();
  const std::lock_guard guard(lock);
  std::erase(all, this);
}
