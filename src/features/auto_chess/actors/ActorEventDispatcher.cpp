/*
 * Keeps the listeners of each event and calls those whose argument types match what is sent. Add,
 * Remove and Each share one list for each event, and its running count tells whether a call is
 * under way. During one, removal only marks an entry, so that no index shifts; Sweep takes the
 * marked ones out when the outermost call ends.
 */
#include "features/auto_chess/actors/ActorEventDispatcher.h"

void ActorEventDispatcher::Add(ActorEventType event, Registration registration) {
  auto& entries = allEventListener[event].entries;
  const auto known = std::ranges::find(entries, registration.callback, &Registration::callback);
  if (known == entries.end()) {
    entries.push_back(std::move(registration));
  } else {
    // Removed and added again during one call: the entry is still there, so it is kept instead of
    // doubled.
    known->deleted = false;
  }
}

void ActorEventDispatcher::Remove(ActorEventType event, const CallbackData& callback) {
  auto& [entries, running] = allEventListener[event];
  const auto known = std::ranges::find(entries, callback, &Registration::callback);
  if (known == entries.end()) return;
  if (running) {
    known->deleted = true;
  } else {
    entries.erase(known);
  }
}

void ActorEventDispatcher::RemoveAllListenerByOwner(const Object& owner) {
  for (auto& [event, listeners] : allEventListener) {
    for (auto& entry : listeners.entries) entry.deleted |= entry.callback.Target() == &owner;
    listeners.Sweep();
  }
}

void ActorEventDispatcher::DestroyAllEventListener() {
  for (auto& [event, listeners] : allEventListener) listeners.entries.clear();
}

// The last one takes the place of one that goes.
void ActorEventDispatcher::Listeners::Sweep() {
  for (size_t i = 0; !running && i < entries.size();) {
    if (!entries[i].deleted) {
      ++i;
      continue;
    }
    // The index stays where it is, since the entry moved here may be marked too. With A marked in
    // A, B, C, the list becomes C, B, so the order of adding is not kept.
    std::swap(entries[i], entries.back());
    entries.pop_back();
  }
}

void ActorEventDispatcher::Each(ActorEventType event, std::type_index kind,
                                const std::function<void(const CallbackData&)>& call) {
  const auto found = allEventListener.find(event);
  if (found == allEventListener.end()) return;
  // Counts down in the destructor, so a listener that throws does not leave the list locked.
  struct Run {
    explicit Run(Listeners& listeners) : listeners(listeners) { ++listeners.running; }
    ~Run() {
      --listeners.running;
      listeners.Sweep();
    }
    Listeners& listeners;
  } const run(found->second);

  const auto& entries = found->second.entries;
  const size_t count = entries.size();
  // The count from before the loop leaves out listeners added meanwhile; the current size matters
  // when DestroyAllEventListener empties the list.
  for (size_t i = 0; i < std::min(count, entries.size()); ++i) {
    const CallbackData callback = entries[i].callback;  // a listener may add others
    if (entries[i].kind == kind) call(callback);
  }
}
