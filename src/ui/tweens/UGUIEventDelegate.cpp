#include "ui/tweens/UGUIEventDelegate.h"

void UGUIEventDelegate::Set(Callback callback) {
  calls.clear();
  entries.clear();
  Add(std::move(callback));
}

bool UGUIEventDelegate::Add(Callback callback, bool oneShot) {
  if (!callback || Find(callback) != entries.end()) return false;
  entries.push_back({std::move(callback), oneShot});
  return true;
}

bool UGUIEventDelegate::Remove(const Callback& callback) {
  const auto found = Find(callback);
  if (found == entries.end()) return false;
  entries.erase(found);
  return true;
}

void UGUIEventDelegate::Execute() {
  for (const NamedCall& call : std::vector(calls)) call.Make({});
  const auto running = entries;
  std::erase_if(entries, &Entry::oneShot);  // first, so that one may add itself again
  for (const auto& [callback, oneShot] : running) {
    if (oneShot || Find(callback) != entries.end()) Guarded("a finish callback", callback);
  }
}
