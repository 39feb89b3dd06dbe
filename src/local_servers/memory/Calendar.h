#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

// How long a server remembers something. After its time it begins anew.
struct Span {
  enum Kind { Good, Now, Today, Week, Month, Hours, Days } kind = Good;  // Now: until the client ends
  double hours = 0, passed = 0;
};
constexpr Span ForGood, ForNow{Span::Now}, ForToday{Span::Today}, ForThisWeek{Span::Week}, ForThisMonth{Span::Month};
// Some of them may have passed when it is there for the first time. Days end at midnight.
constexpr Span ForHours(double hours, double passed = 0) { return {Span::Hours, hours, passed}; }
constexpr Span ForDays(int days, int passed = 0) { return {Span::Days, days * 24., passed * 24.}; }

// When what lasts for a while ends, by name. What is for today, or for this week, shares one end, and with it a
// player's next day or week begins: also for who comes back later, or plays on past midnight.
class Calendar {
 public:
  using Ends = std::map<std::string, int64_t>;
  Calendar();  // all of it begins now

  void GoOn(const Ends& before);  // where the player was last here
  const Ends& AllEnds() const { return ends; }

  // Where the player was last here by a clock that was ahead, and it has been put right, what it has told of times to
  // come moves back with it. Or a ship would stay away for weeks.
  int64_t PutRight(int64_t time) const;

  int64_t& EndOf(const std::string& name, const Span& span) { return ends[NameOf(name, span)]; }
  static bool IsOver(const Span& span, int64_t& end);      // by the clock as it is now
  bool IsOverSince(const Span& span, int64_t& end) const;  // the player was last here; an event begins anew then
  static bool IsEvent(const Span& span) { return span.kind >= Span::Month; }
  static int64_t EndOfWhatBegins(const Span& span);
  static int64_t BeginningOf(const Span& span, int64_t end);

  void EachDay(std::function<void()> begin) { day.begins.push_back(std::move(begin)); }
  void EachWeek(std::function<void()> begin) { week.begins.push_back(std::move(begin)); }
  void AtMidnight(std::function<void()> tell) { news.push_back(std::move(tell)); }
  void Turn();  // to the day and the week that it is by now

 private:
  struct Sheet {  // of a day or a week
    const char* name;
    Span span;
    bool isOther = false, hasBegun = true;  // than when the player was last here
    std::vector<std::function<void()>> begins{};
  };
  std::string NameOf(const std::string& name, const Span& span) const;

  Ends ends;
  int64_t wentBack = 0;  // the clock, since the player was last here
  Sheet day{"today", ForToday}, week{"this week", ForThisWeek};
  std::vector<std::function<void()>> news;
};
