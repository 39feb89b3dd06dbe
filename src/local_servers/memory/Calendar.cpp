#include "local_servers/memory/Calendar.h"

#include "base/Log.h"
#include "base/WallClock.h"

static constexpr double hour = 3'600'000;
// By more than that it is today's clock that is behind, as on a computer whose battery is empty.
static constexpr double mostAhead = 400 * 24 * hour;

static int DaysLeftOfMonth() {
  const Date today = OnTheWall().Midnight(), next = today + TimeSpan((32 - today.Day()) * TimeSpan::PerDay);
  return (Date(next.Year(), next.Month(), 1) - today).Days();
}

// A midnight may have been reckoned by another clock: before a journey, or before summer time.
static int64_t NearestMidnight(int64_t time) {
  const Date day = (OnTheWall(time) + std::chrono::hours(12)).Midnight();
  return MidnightIn((day - OnTheWall().Midnight()).Days());
}

int64_t Calendar::EndOfWhatBegins(const Span& span) {
  const double left = span.hours - span.passed;
  if (span.kind == Span::Today) return MidnightIn(1);
  if (span.kind == Span::Week) return MidnightIn(7 - (OnTheWall().Weekday() + 6) % 7);
  if (span.kind == Span::Month) return MidnightIn(DaysLeftOfMonth());
  if (span.kind == Span::Days) return MidnightIn(static_cast<int>(left / 24));
  return TheClock().UnixMilliseconds() + static_cast<int64_t>(left * hour);
}

int64_t Calendar::BeginningOf(const Span& span, int64_t end) {
  const int64_t began = end - static_cast<int64_t>(span.hours * hour);
  const int64_t now = TheClock().UnixMilliseconds();  // only a clock that was ahead tells of later
  return std::min(span.kind == Span::Days ? NearestMidnight(began) : began, now);
}

Calendar::Calendar() {
  for (const Sheet& sheet : {day, week}) ends[sheet.name] = EndOfWhatBegins(sheet.span);
}

void Calendar::GoOn(const Ends& before) {
  for (const auto& [name, end] : before) ends[name] = end;  // in its place, as values point there
  wentBack = std::max<int64_t>(NearestMidnight(ends[day.name]) - EndOfWhatBegins(day.span), 0);
  for (Sheet* sheet : {&day, &week}) {
    const int64_t end = EndOfWhatBegins(sheet->span);
    sheet->isOther = NearestMidnight(std::exchange(ends[sheet->name], end)) != end;
    sheet->hasBegun = !sheet->isOther;
  }
}

int64_t Calendar::PutRight(int64_t time) const {
  const int64_t now = TheClock().UnixMilliseconds();
  return time > now && static_cast<double>(wentBack) < mostAhead ? std::max(time - wentBack, now) : time;
}

std::string Calendar::NameOf(const std::string& name, const Span& span) const {
  return span.kind == Span::Today ? day.name : span.kind == Span::Week ? week.name : name;
}

bool Calendar::IsOver(const Span& span, int64_t& end) {
  if (span.kind != Span::Hours) end = NearestMidnight(end);
  return end <= TheClock().UnixMilliseconds();
}

bool Calendar::IsOverSince(const Span& span, int64_t& end) const {
  if (!IsEvent(span)) return (span.kind == Span::Today && day.isOther) || (span.kind == Span::Week && week.isOther);
  // Further ahead lies only what a clock has told that was ahead itself. On the day on which it goes back it may be
  // today's that is wrong, and a pass would end too early: so that is left for the next one.
  const int64_t latest = EndOfWhatBegins(span);
  if (day.isOther && wentBack == 0 && static_cast<double>(end - latest) < mostAhead) end = std::min(end, latest);
  const bool isOver = IsOver(span, end);
  if (isOver) end = EndOfWhatBegins(span);
  return isOver;
}

void Calendar::Turn() {
  const bool playsOn = IsOver(day.span, ends[day.name]);
  for (Sheet* sheet : {&day, &week}) {
    if (IsOver(sheet->span, ends[sheet->name])) {
      ends[sheet->name] = EndOfWhatBegins(sheet->span);
      sheet->isOther = true;
      sheet->hasBegun = false;
    }
    if (std::exchange(sheet->hasBegun, true)) continue;
    for (const auto& begin : sheet->begins) Guarded("a new day", begin);
  }
  if (!playsOn) return;
  for (const auto& tell : news) Guarded("the news of a new day", tell);
}
