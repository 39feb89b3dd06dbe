#pragma once
#include <filesystem>
#include <functional>

#include "local_servers/memory/Calendar.h"
#include "local_servers/memory/SavedText.h"

// What lasts of a player from one start of the client to the next, by name.
class PlayerFile {
 public:
  std::filesystem::path folder;  // of those who are there again tomorrow; none: everybody begins anew

  void Open(int64_t playerId);          // what is saved already becomes that player's
  void Seal() { isSealed = true; }      // all that lasts is there by now, and whatever comes later throws
  void Close();                         // nothing is saved any more
  void Forget(int64_t playerId) const;  // the file stays as an earlier one
  bool IsNew() const { return parts.empty(); }

  // Makes the value what it was, if it was kept. It must last until the next file.
  template <class T>
  T& Save(const std::string& name, T& value, Span span = ForGood) {
    static_assert(saved_text::CanLast<T>(), "it holds what cannot be written: see SavedText.h");
    Enter(name, {&value, [&value] { return saved_text::Write(value); },
                 [&value](std::string_view text) { return saved_text::Read(text, value); }, span});
    return value;
  }
  int64_t PutRight(int64_t time) const { return calendar.PutRight(time); }
  int64_t EndOf(const void* event) const;
  int64_t BeganOf(const void* event) const;
  int DayOf(const void* event) const;  // 1 on the day on which it began
  void WhenOver(const void* event, std::function<void()> deed);
  // Sets a day's or a week's counts back that stand in what lasts longer.
  void EachDay(std::function<void()> begin) { calendar.EachDay(std::move(begin)); }
  void EachWeek(std::function<void()> begin) { calendar.EachWeek(std::move(begin)); }
  void AtMidnight(std::function<void()> tell) { calendar.AtMidnight(std::move(tell)); }  // for who plays on
  void Write();                                                                          // if something has changed
  void WriteNowAndThen();  // likewise, so that a client that is killed loses only a moment

  void PassTime();                      // what is over begins anew
  void Note();                          // how everything is now
  std::vector<std::string> TakeBack();  // makes it as it was noted; answers what has changed since

 private:
  using Parts = std::map<std::string, std::string>;
  struct Value {
    const void* place;
    std::function<std::string()> write;
    std::function<bool(std::string_view)> read;
    Span span;
    int64_t* end = nullptr;  // the calendar's; none: it lasts for good
    std::string atFirst{};
    std::function<void()> whenOver{};
    std::optional<std::string> last{}, noted{};  // how it was when it was over, and before the running deed
  };
  void Enter(const std::string& name, Value value);
  void Load(const std::string& name, Value& value);
  const Value& EventAt(const void* place) const;
  void PutAside(std::string_view what) const;
  void End(const std::string& name, Value& value);

  std::filesystem::path path;
  bool isSealed = false;
  Parts parts;
  std::map<std::string, Value> values;
  Calendar calendar;
  double nextWrite = 0;
};
