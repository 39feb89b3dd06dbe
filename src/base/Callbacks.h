#pragma once
#include "base/Callback.h"
#include "base/LocalShared.h"

// A list of listeners in the order of adding, doubles kept. It may change while it runs: a running call keeps the
// list that it began with.
template <class... A>
class Callbacks {
 public:
  using Entry = Callback<void(A...)>;

  void Add(Entry callback) { Changeable().push_back(std::move(callback)); }

  // Takes off the last equal one.
  bool Remove(const Entry& callback) {
    if (!list) return false;
    auto found = std::find(list->rbegin(), list->rend(), callback);
    if (found == list->rend()) return false;
    const auto place = list->rend() - found - 1;
    auto& changed = Changeable();
    changed.erase(changed.begin() + place);
    return true;
  }

  void Clear() { list = {}; }
  size_t Count() const { return list ? list->size() : 0; }
  bool Has(const Entry& callback) const { return list && std::ranges::find(*list, callback) != list->end(); }

  void operator()(A... arguments) const {
    if (!list) return;
    const auto running = list;
    for (const Entry& callback : *running) callback(arguments...);
  }

  // What the list holds now, for callers that guard each call.
  LocalShared<std::vector<Entry>> Snapshot() const { return list ? list : LocalShared(std::vector<Entry>()); }

 private:
  std::vector<Entry>& Changeable() {
    if (!list) {
      list = LocalShared(std::vector<Entry>());
    } else if (list.Count() > 1) {
      list = LocalShared(std::vector(*list));
    }
    return *list;
  }

  LocalShared<std::vector<Entry>> list;
};
