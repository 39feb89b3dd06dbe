/*
 * Prints each line that is not below the lowest kind to stderr, and passes every line from `Write`
 * to the observers. The main thread's lines reach them inside the call; those of other threads
 * wait in a queue until `Deliver` runs. Since the list of observers has no lock, adding, removing
 * and delivering belong on the main thread.
 */
#include "base/Log.h"

#include "base/Errors.h"

namespace Log {
namespace {
// `lock` guards only `waiting`; `lowest` is atomic because `Print` reads it on any thread.
struct State {
  std::mutex lock;
  std::atomic<Kind> lowest = Kind::Plain;
  std::thread::id mainThread = std::this_thread::get_id();
  std::vector<std::pair<int, Observer>> observers;  // main thread only
  std::vector<std::pair<Kind, std::string>> waiting;
  int lastId = 0;
};

State& TheState() {
  static State& state = *new State;  // threads may log until the very end
  return state;
}
const auto& early = TheState();  // made before main(), so on the main thread

void Tell(State& state, Kind kind, const std::string& text) {
  // A copy, so an observer may add or remove observers while the loop runs; one removed meanwhile
  // still hears this line.
  const auto observers = state.observers;
  for (const auto& [id, observer] : observers) observer(kind, text);
}
}

// Some lines carry the colour tags of rich text, which a terminal would show as they stand.
static std::string WithoutColours(std::string_view text) {
  std::string plain(text);
  for (const std::string_view tag : {"<color=", "</color"}) {
    // `at` stays after an erase, as the next tag may have moved there: "<color=red>Hi</color>"
    // ends as "Hi". A tag without ">" stays.
    for (size_t at = 0; (at = plain.find(tag, at)) != plain.npos;) {
      const size_t end = plain.find('>', at);
      if (end == plain.npos) break;
      plain.erase(at, end + 1 - at);
    }
  }
  return plain;
}

void Print(Kind kind, std::string_view text) {
  static constexpr const char* marks[] = {"", "warning: ", "error: "};
  if (kind >= TheState().lowest) fmt::print(stderr, "{}{}\n", marks[static_cast<int>(kind)], WithoutColours(text));
}

void Write(Kind kind, std::string text) {
  State& state = TheState();
  Print(kind, text);
  if (std::this_thread::get_id() == state.mainThread) {
    Tell(state, kind, text);
  } else {
    std::lock_guard guard(state.lock);
    state.waiting.emplace_back(kind, std::move(text));
  }
}

void SetLowest(Kind kind) { TheState().lowest = kind; }

void Caught(std::string_view where, const std::exception& error) {
  // Plain `Error` would be the logging function of this namespace.
  const auto* own = dynamic_cast<const ::Error*>(&error);
  Error("{}: {}{}", where, error.what(), own ? own->from.Text() : "\nthrown by a library");
}

int AddObserver(Observer observer) {
  State& state = TheState();
  state.observers.emplace_back(++state.lastId, std::move(observer));
  return state.lastId;
}

void RemoveObserver(int id) {
  std::erase_if(TheState().observers, [id](const auto& entry) { return entry.first == id; });
}

void Deliver() {
  State& state = TheState();
  std::vector<std::pair<Kind, std::string>> lines;
  {
    // Held only for the swap, so other threads can go on logging while observers run.
    std::lock_guard guard(state.lock);
    lines.swap(state.waiting);
  }
  for (const auto& [kind, text] : lines) Tell(state, kind, text);
}
}
