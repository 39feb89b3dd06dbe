#pragma once
#include <filesystem>
#include <functional>

#include "local_servers/SavedText.h"

// How long a server remembers something. After its time it begins anew.
struct Span {
  enum Kind { Good, Now, Today, Event } kind = Good;  // Now: until the client ends
  double hours = 0;
};
constexpr Span ForGood, ForNow{Span::Now}, ForToday{Span::Today};
constexpr Span ForHours(double hours) { return {Span::Event, hours}; }

// What lasts of a player from one start of the client to the next, by name.
class PlayerFile {
 public:
  std::filesystem::path folder;  // of those who are there again tomorrow; none: everybody begins anew

  void Open(int64_t playerId);  // what is saved already becomes that player's
  void Close();                 // nothing is saved any more
  void Forget(int64_t playerId) const;
  bool IsNew() const { return parts.empty(); }

  // Makes the value what it was, if it was kept. It must last until the next file.
  template <class T>
  T& Save(const std::string& name, T& value, Span span = ForGood) {
    static_assert(saved_text::CanLast<T>(), "it holds what cannot be written: see SavedText.h");
    Enter(name, {&value, [&value] { return saved_text::Write(value); },
                 [&value](std::string_view text) { return saved_text::Read(text, value); }, span});
    return value;
  }
  int64_t EndOf(const void* event) const;
  // Sets a day's counts back that stand in what lasts longer.
  void EachDay(std::function<void()> begin);
  void Write();            // if something has changed
  void WriteNowAndThen();  // likewise, so that a client that is killed loses only a moment

  void Note();      // how everything is now; on a new day, the day's values have begun anew
  void TakeBack();  // makes it as it was noted

 private:
  using Parts = std::map<std::string, std::string>;
  struct Value {
    const void* place;
    std::function<std::string()> write;
    std::function<bool(std::string_view)> read;
    Span span;
    std::string atFirst{};
  };

  void Enter(const std::string& name, Value value);
  void Load(const std::string& name, const Value& value);
  void PutAside(std::string_view what) const;
  void BeginTheDay();
  Parts Now() const;

  std::filesystem::path path;
  Parts parts, noted;
  std::map<std::string, Value> values;
  std::vector<std::function<void()>> dawns;
  std::map<std::string, int64_t> ends;  // of events, and of the day
  bool isOtherDay = false;              // than when the player was last here
  double nextWrite = 0;
};
