#include "base/Callbacks.h"

#include "base/Log.h"

void CallbackList::Add(CallbackData callback) {
  Part();
  list->push_back(std::move(callback));
}

bool CallbackList::Remove(const CallbackData& callback) {
  if (!list) return false;
  const auto found = std::find(list->rbegin(), list->rend(), callback);
  if (found == list->rend()) return false;
  const auto place = list->rend() - found - 1;
  if (list.Count() > 1) {
    const auto walked = list;
    Part();
    (*walked)[place].call = nullptr;  // who walks there passes it by
  }
  list->erase(list->begin() + place);
  return true;
}

bool CallbackList::Has(const CallbackData& callback) const {
  return list && std::ranges::find(*list, callback) != list->end();
}

void CallbackList::Each(Visit visit, void* arguments) const {
  const auto running = list;
  if (!running) return;
  for (const CallbackData& callback : *running) {
    if (callback) visit(callback, arguments);
  }
}

void CallbackList::EachGuarded(std::string_view where, Visit visit, void* arguments) const {
  const auto running = list;
  if (!running) return;
  for (const CallbackData& callback : *running) {
    if (callback) Guarded(where, [&] { visit(callback, arguments); });
  }
}

// Whoever walks the list keeps the one that it began with.
void CallbackList::Part() {
  if (!list) {
    list = LocalShared(std::vector<CallbackData>());
  } else if (list.Count() > 1) {
    list = LocalShared(std::vector(*list));
  }
}
