#include "ui/tweens/UGUIEventDelegate.h"

void UGUIEventDelegate::Clear() {
  calls.clear();
  entries.clear();
  ++clearings;
}

void UGUIEventDelegate::Set(Callback callback) {
  Clear();
  Add(std::move(callback));
}

bool UGUIEventDelegate::Add(Callback callback, bool oneShot) {
  if (!callback || std::ranges::find(entries, callback, &Entry::callback) != entries.end()) return false;
  entries.push_back({std::move(callback), oneShot});
  return true;
}

bool UGUIEventDelegate::Add(Component& target, const std::string& methodName) {
  if (!target.Class().operations.contains(methodName)) {
    Log::Error("Could not find method '{}' on {}", methodName, target.Class().name);
    return false;
  }
  const auto isSame = [&](const NamedCall& call) { return call.target == &target && call.operation == methodName; };
  if (std::ranges::any_of(calls, isSame)) return false;
  calls.push_back({target, methodName, {}});
  return true;
}

bool UGUIEventDelegate::Erase(Entries& list, const Callback& callback) {
  return std::erase_if(list, [&](const Entry& entry) { return entry.callback == callback; }) > 0;
}

bool UGUIEventDelegate::Remove(const Callback& callback) {
  const bool wasRunning = Erase(running, callback);
  return Erase(entries, callback) || wasRunning;
}

bool UGUIEventDelegate::IsValid() const {
  return std::ranges::any_of(calls, [](const NamedCall& call) { return call.target.Get(); }) ||
         std::ranges::any_of(entries, [](const Entry& entry) { return entry.callback.IsAlive(); });
}

void UGUIEventDelegate::Run(Entries& list) {
  const int before = clearings;
  const auto isOver = [&] { return &list == &entries && clearings != before; };
  Make({});
  for (size_t i = 0; i < list.size() && !isOver();) {
    const Entry entry = list[i];
    Guarded("a finish callback", entry.callback);
    if (isOver()) return;
    if (i >= list.size() || list[i].callback != entry.callback) {
      continue;  // the list has moved up, and the next one stands here now
    }
    if (entry.oneShot || !entry.callback.IsAlive()) {
      list.erase(list.begin() + static_cast<std::ptrdiff_t>(i));
    } else {
      ++i;
    }
  }
}

void UGUIEventDelegate::Execute() { Run(entries); }

void UGUIEventDelegate::ExecuteApart() {
  running = std::exchange(entries, {});
  Run(running);
  for (Entry& kept : std::exchange(running, {})) {
    if (!kept.oneShot) Add(std::move(kept.callback));
  }
}
