/*
 * Keeps a list of callbacks that can change while it is being called. A walk shares ownership of
 * its list, so a change in the middle makes `Part` copy the list first. `Walk` objects form a
 * chain for each thread, through which a removal reaches the lists still being walked.
 */
#include "base/Callbacks.h"

#include "base/Log.h"

namespace {
// A walk that is under way. Whoever is taken off meanwhile is silenced in the list that it began with.
struct Walk {
  explicit Walk(const LocalShared<std::vector<CallbackData>>& list) : walked(list), current(&*list) {}
  ~Walk() { innermost = outer; }
  Walk(const Walk&) = delete;
  Walk& operator=(const Walk&) = delete;

  // Keeps a walk tied to its list across copies, so that a later removal still finds it.
  static void Follow(const void* old, const void* changed) {
    for (Walk* walk = innermost; walk; walk = walk->outer) {
      if (walk->current == old) walk->current = changed;
    }
  }
  static void Silence(const CallbackData& callback, const std::vector<CallbackData>& current) {
    for (const Walk* walk = innermost; walk; walk = walk->outer) {
      auto& walked = *walk->walked;
      // If the walk began with one equal entry and the list now has two, the removal takes the
      // newer one, and the walk's own must still be called.
      const bool wasAddedMeanwhile = std::ranges::count(walked, callback) < std::ranges::count(current, callback);
      if (walk->current != &current || wasAddedMeanwhile) continue;
      std::find(walked.rbegin(), walked.rend(), callback)->call = nullptr;
    }
  }

  const LocalShared<std::vector<CallbackData>> walked;
  const void* current;  // what has become of the list since

 private:
  static inline constinit thread_local Walk* innermost = nullptr;
  Walk* const outer = std::exchange(innermost, this);
};
}

void CallbackList::Add(CallbackData callback) {
  Part();
  list->push_back(std::move(callback));
}

bool CallbackList::Remove(const CallbackData& callback) {
  if (!list) return false;
  const auto found = std::find(list->rbegin(), list->rend(), callback);
  if (found == list->rend()) return false;
  // Turns the reverse iterator into an index, which stays valid when `Part` copies: the last of 3
  // gives 3 - 0 - 1 = 2.
  const auto place = list->rend() - found - 1;
  if (list.Count() > 1) {
    const auto walked = list;
    Part();
    (*walked)[place].call = nullptr;  // also for who is about to walk there
  }
  // Has to run before the erase, as it counts the entry in the current list. A walk whose entry
  // was silenced just above has one fewer and is passed over.
  Walk::Silence(callback, *list);
  list->erase(list->begin() + place);
  return true;
}

bool CallbackList::Has(const CallbackData& callback) const {
  return list && std::ranges::find(*list, callback) != list->end();
}

void CallbackList::Each(Visit visit, void* arguments) const {
  if (!list) return;
  const Walk walk(list);
  for (const CallbackData& callback : *walk.walked) {
    if (callback) visit(callback, arguments);
  }
}

void CallbackList::EachGuarded(std::string_view where, Visit visit, void* arguments) const {
  if (!list) return;
  const Walk walk(list);
  for (const CallbackData& callback : *walk.walked) {
    if (callback) Guarded(where, [&] { visit(callback, arguments); });
  }
}

// Whoever walks the list keeps the one that it began with.
void CallbackList::Part() {
  if (!list) {
    list = LocalShared(std::vector<CallbackData>());
  } else if (list.Count() > 1) {
    const auto old = std::exchange(list, LocalShared(std::vector(*list)));
    Walk::Follow(&*old, &*list);
  }
}
