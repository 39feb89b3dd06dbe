#include "local_servers/memory/PlayerFile.h"

#include "base/Errors.h"
#include "base/Log.h"
#include "base/WallClock.h"
#include "engine/device/Files.h"

namespace {
constexpr auto endsPart = "ends";
constexpr double hour = 3'600'000;

// What earlier versions called the parts, and whether they wrote a record's only member without the record.
struct EarlierName {
  const char *then, *now;
  bool isMember = false;
};
constexpr EarlierName earlierNames[] = {
    {"arena", "sample::ArenaOrder"},
    {"chapters", "sample::copies::Logbook"},
    {"fame", "sample::ZoneFame"},
    {"figure", "sample::Figure"},
    {"formations", "msg::SCGetFormationInfo"},
    {"friends", "sample::friends::Contacts"},
    {"home", "sample::Home", true},
    {"mode formations", "sample::ModeFormations", true},
    {"sample::recharge::Shop", "sample::recharge::CashDesk"},
    {"skills", "sample::Skills", true},
    {"tasks", "sample::TaskBook"},
    {"union", "sample::Union"},
    {"war chess", "sample::WarChessProgress", true},
};
}

static bool IsEvent(const Span& span) { return span.kind >= Span::Month; }

static int DaysLeftOfMonth() {
  const Date today = OnTheWall().Midnight(), next = today + TimeSpan((32 - today.Day()) * TimeSpan::PerDay);
  return (Date(next.Year(), next.Month(), 1) - today).Days();
}

// The end of what begins now.
static int64_t EndOfSpan(const Span& span) {
  const double left = span.hours - span.passed;
  if (span.kind == Span::Today) return MidnightIn(1);
  if (span.kind == Span::Week) return MidnightIn(7 - (OnTheWall().Weekday() + 6) % 7);
  if (span.kind == Span::Month) return MidnightIn(DaysLeftOfMonth());
  if (span.kind == Span::Days) return MidnightIn(static_cast<int>(left / 24));
  return TheClock().UnixMilliseconds() + static_cast<int64_t>(left * hour);
}

// A midnight may have been reckoned by another clock: before a journey, or before summer time.
static int64_t NearestMidnight(int64_t time) {
  const Date day = (OnTheWall(time) + std::chrono::hours(12)).Midnight();
  return MidnightIn((day - OnTheWall().Midnight()).Days());
}

void PlayerFile::Close() {
  const auto players = std::move(folder);
  *this = PlayerFile();
  folder = players;
  for (const Turn& turn : {day, week}) ends[turn.name] = EndOfSpan(turn.span);
}

void PlayerFile::Open(int64_t playerId) {
  parts.clear();
  std::error_code none;
  if (folder.empty()) return;
  path = folder / fmt::to_string(playerId);
  if (!exists(path, none)) return;
  const auto bytes = ReadFile(path);
  if (!bytes || !saved_text::Read(*bytes, parts)) PutAside("all");
  for (const auto& [then, now, isMember] : earlierNames) {
    auto part = parts.extract(then);
    if (!part) continue;
    part.key() = now;
    if (isMember) part.mapped() = saved_text::Write(std::tuple(part.mapped()));
    parts.insert(std::move(part));
  }
  std::map<std::string, int64_t> before;
  if (parts.contains(endsPart) && !saved_text::Read(parts[endsPart], before)) PutAside(endsPart);
  for (const auto& [name, end] : before) ends[name] = end;  // in its place, as values point there
  for (Turn* turn : {&day, &week}) {
    const int64_t end = EndOfSpan(turn->span);
    turn->isOther = NearestMidnight(std::exchange(ends[turn->name], end)) != end;
    turn->hasBegun = !turn->isOther;
  }
  for (auto& [name, value] : values) Load(name, value);  // of a server that was taught before
}

void PlayerFile::Forget(int64_t playerId) const {
  std::error_code none;
  const auto file = folder / fmt::to_string(playerId);
  if (!folder.empty()) rename(file, file.string() + ".earlier", none);
}

void PlayerFile::PutAside(std::string_view what) const {
  Log::Warning("{} of what {} says of the player can't be read and begins anew; the file is kept as {}", what,
               path.string(), saved_text::PutAside(path));
}

// What came with the first question would find an earlier day's if nobody had asked since.
void PlayerFile::Enter(const std::string& name, Value value) {
  if (isSealed)
    throw InvalidOperation(
        fmt::format("\"{}\" is kept too late: a sample that lasts belongs where the server is taught, "
                    "not into an answer",
                    name));
  if (values.contains(name)) throw InvalidOperation(fmt::format("two values are kept as \"{}\"", name));
  const Span::Kind kind = value.span.kind;
  if (kind != Span::Good) {
    value.atFirst = value.write();
    value.end = &ends[kind == Span::Today ? day.name : kind == Span::Week ? week.name : name];
  }
  Load(name, values.emplace(name, std::move(value)).first->second);
}

void PlayerFile::Load(const std::string& name, Value& value) {
  const Span::Kind kind = value.span.kind;
  bool isOver = (kind == Span::Today && day.isOther) || (kind == Span::Week && week.isOther);
  if (kind == Span::Days || kind == Span::Month) *value.end = NearestMidnight(*value.end);
  if (IsEvent(value.span)) {
    isOver = *value.end <= TheClock().UnixMilliseconds();
    if (isOver) *value.end = EndOfSpan(value.span);
  }
  const auto old = parts.find(name);
  if (old == parts.end()) return;
  if (isOver) {
    value.last = old->second;
  } else if (!value.read(old->second)) {
    PutAside(name);
  }
}

const PlayerFile::Value& PlayerFile::EventAt(const void* place) const {
  for (const Value& value : values | std::views::values)
    if (value.place == place && value.end) return value;
  throw BadArgument("nothing that ends is kept there");
}

int64_t PlayerFile::EndOf(const void* event) const { return *EventAt(event).end; }

int64_t PlayerFile::BeganOf(const void* event) const {
  const Value& value = EventAt(event);
  const int64_t began = *value.end - static_cast<int64_t>(value.span.hours * hour);
  return value.span.kind == Span::Days ? NearestMidnight(began) : began;
}

int PlayerFile::DayOf(const void* event) const {
  return 1 + (OnTheWall().Midnight() - OnTheWall(BeganOf(event)).Midnight()).Days();
}

void PlayerFile::WhenOver(const void* event, std::function<void()> deed) {
  const_cast<Value&>(EventAt(event)).whenOver = std::move(deed);
}

// An event that ends meanwhile is over until the client's next start, unless somebody waits for its end.
void PlayerFile::PassTime() {
  const int64_t now = TheClock().UnixMilliseconds();
  const bool playsOn = ends[day.name] <= now;
  for (auto& [name, value] : values) {
    if (value.end && *value.end <= now && (value.whenOver || !IsEvent(value.span))) {
      value.last = value.write();
      value.read(value.atFirst);
      if (IsEvent(value.span)) *value.end = EndOfSpan(value.span);
    }
    if (value.whenOver && value.last) End(name, value);
  }
  for (Turn* turn : {&day, &week}) {
    if (ends[turn->name] <= now) {
      ends[turn->name] = EndOfSpan(turn->span);
      turn->isOther = true;
      turn->hasBegun = false;
    }
    if (std::exchange(turn->hasBegun, true)) continue;
    for (const auto& begin : turn->begins) Guarded("a new day", begin);
  }
  if (!playsOn) return;
  for (const auto& tell : news) Guarded("the news of a new day", tell);
}

// What is done then finds it as it was.
void PlayerFile::End(const std::string& name, Value& value) {
  const std::string anew = value.write();
  value.read(*std::exchange(value.last, std::nullopt));
  Guarded(name, value.whenOver);
  value.read(anew);
}

// What this version does not know stays for one that does.
void PlayerFile::Write() {
  PassTime();
  if (path.empty()) return;
  Parts now;
  for (const auto& [name, value] : values) Guarded(name, [&] { now[name] = value.write(); });
  now[endsPart] = saved_text::Write(ends);
  now.insert(parts.begin(), parts.end());
  if (now == parts) return;
  const auto written = WriteFile(path, saved_text::Write(now));
  if (!written) Log::Warning("the player is not kept: {}", written.error());
  parts = std::move(now);  // nor tried again before something else changes
}

void PlayerFile::WriteNowAndThen() {
  constexpr double pause = 2;
  if (TheClock().Real() < nextWrite) return;
  nextWrite = TheClock().Real() + pause;
  Write();
}

void PlayerFile::Note() {
  for (auto& [name, value] : values) Guarded(name, [&] { value.noted = value.write(); });
}

std::vector<std::string> PlayerFile::TakeBack() {
  std::vector<std::string> changed;
  for (auto& [name, value] : values) {
    const auto before = std::exchange(value.noted, std::nullopt);
    if (!before || value.write() == *before) continue;
    value.read(*before);
    changed.push_back(name);
  }
  return changed;
}
