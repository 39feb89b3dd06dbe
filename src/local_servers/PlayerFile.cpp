/*
 * Keeps registered values as text by name, and lets those with a limited span begin anew when
 * their end has come. Enter and Open both lead to Load, so a value is restored whether it is
 * registered before or after the player's file is read. PassTime compares the shared table of ends
 * with the clock, and Write and Note call it first so that nothing outdated is saved or noted.
 * Note and TakeBack bracket a change that may have to be undone.
 */
#include "local_servers/PlayerFile.h"

#include "base/Clock.h"
#include "base/Date.h"
#include "base/Errors.h"
#include "base/Log.h"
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
    {"skills", "sample::Skills", true},
    {"tasks", "sample::TaskBook"},
    {"union", "sample::Union"},
    {"war chess", "sample::WarChessProgress", true},
};
}

// The end of what begins now.
static int64_t EndOfSpan(const Span& span) {
  const Date now = Date::FromUnix(TheClock().UnixMilliseconds());
  const auto daysFromToday = [&](double days) {
    return now.Midnight().Unix() + static_cast<int64_t>(days * 24 * hour);
  };
  if (span.kind == Span::Today) return daysFromToday(1);
  // Weekday 1 gives 7 days and weekday 0 gives 1, so a week ends at the midnight that begins the
  // next weekday 1.
  if (span.kind == Span::Week) return daysFromToday(7 - (now.Weekday() + 6) % 7);
  const double left = span.hours - span.passed;
  return span.kind == Span::Days ? daysFromToday(left / 24) : now.Unix() + static_cast<int64_t>(left * hour);
}

void PlayerFile::Close() {
  const auto players = std::move(folder);
  *this = PlayerFile();
  folder = players;
  // Without these, a lookup would give 0 and PassTime would take the day and the week for over.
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
    // Nothing is overwritten: a part that already stands under the new name stays, and the earlier
    // one is dropped.
    parts.insert(std::move(part));
  }
  if (parts.contains(endsPart) && !saved_text::Read(parts[endsPart], ends)) PutAside(endsPart);
  for (Turn* turn : {&day, &week}) {
    const int64_t end = EndOfSpan(turn->span);
    // Two moments of the same day give the same end, so a different saved end means that the
    // player was last here in another day or week.
    turn->isOther = std::exchange(ends[turn->name], end) != end;
    turn->hasBegun = !turn->isOther;
  }
  for (auto& [name, value] : values) Load(name, value);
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

void PlayerFile::Enter(const std::string& name, Value value) {
  if (values.contains(name)) throw InvalidOperation(fmt::format("two values are kept as \"{}\"", name));
  // Taken before Load overwrites the value, since PassTime goes back to this text when the span
  // ends.
  if (value.span.kind != Span::Good) value.atFirst = value.write();
  Load(name, values.emplace(name, std::move(value)).first->second);
}

void PlayerFile::Load(const std::string& name, Value& value) {
  const Span::Kind kind = value.span.kind;
  bool isOver = (kind == Span::Today && day.isOther) || (kind == Span::Week && week.isOther);
  if (kind == Span::Hours || kind == Span::Days) {
    // A name without an end gets 0 here, which counts as over, so a new event starts its span now.
    int64_t& end = ends[name];
    isOver = end <= TheClock().UnixMilliseconds();
    if (isOver) end = EndOfSpan(value.span);
  }
  const auto old = parts.find(name);
  if (old == parts.end()) return;
  if (isOver) {
    // The value stays as it was registered; the old text waits for PassTime, which hands it to
    // whoever waits for the end.
    value.last = old->second;
  } else if (!value.read(old->second)) {
    PutAside(name);
  }
}

const std::pair<const std::string, PlayerFile::Value>& PlayerFile::At(const void* place) const {
  const auto found = std::ranges::find(values, place, [](const auto& entry) { return entry.second.place; });
  return found != values.end() ? *found : throw BadArgument("nothing is kept there");
}

int64_t& PlayerFile::EndFor(const std::string& name, const Span& span) {
  return ends[span.kind == Span::Today ? day.name : span.kind == Span::Week ? week.name : name];
}

int64_t PlayerFile::EndOf(const void* event) const { return ends.at(At(event).first); }

int64_t PlayerFile::BeganOf(const void* event) const {
  // Passed hours count too: of 168 hours with 48 passed, 120 are left at the start, so it began 48
  // hours earlier.
  return EndOf(event) - static_cast<int64_t>(At(event).second.span.hours * hour);
}

int PlayerFile::DayOf(const void* event) const {
  const Date now = Date::FromUnix(TheClock().UnixMilliseconds());
  return 1 + (now.Midnight() - Date::FromUnix(BeganOf(event)).Midnight()).Days();
}

void PlayerFile::WhenOver(const void* event, std::function<void()> deed) {
  values.at(At(event).first).whenOver = std::move(deed);
}

// An event that ends meanwhile is over until the client's next start, unless somebody waits for its end.
bool PlayerFile::IsOver(const std::string& name, const Value& value, int64_t now) {
  const Span::Kind kind = value.span.kind;
  const bool isEvent = kind == Span::Hours || kind == Span::Days, isOfTurn = kind == Span::Today || kind == Span::Week;
  return (isOfTurn || (isEvent && value.whenOver)) && EndFor(name, value.span) <= now;
}

void PlayerFile::PassTime() {
  const int64_t now = TheClock().UnixMilliseconds();
  const bool playsOn = ends[day.name] <= now;
  for (auto& [name, value] : values) {
    if (IsOver(name, value, now)) {
      value.last = value.write();
      value.read(value.atFirst);
      // An event has an end under its own name. Those of the day and the week move only after this
      // loop, as several values share them.
      if (ends.contains(name)) ends[name] = EndOfSpan(value.span);
    }
    // Also reached by what Load found to be over, so an event that ended while the player was away
    // is still followed up.
    if (value.whenOver && value.last) End(name, value);
  }
  for (Turn* turn : {&day, &week}) {
    if (ends[turn->name] <= now) {
      ends[turn->name] = EndOfSpan(turn->span);
      turn->isOther = true;
      turn->hasBegun = false;
    }
    // False after a turn has ended here or Open found another one, so the callbacks run once for
    // each turn.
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
  // What the deed wrote into this value itself is lost, because the new text is read back over it.
  value.read(anew);
}

PlayerFile::Parts PlayerFile::Now() const {
  Parts now;
  for (const auto& [name, value] : values) Guarded(name, [&] { now[name] = value.write(); });
  return now;
}

// What this version does not know stays for one that does.
void PlayerFile::Write() {
  PassTime();
  if (path.empty()) return;
  Parts now = Now();
  now[endsPart] = saved_text::Write(ends);
  // Insert leaves present names alone, so only parts that no registered value has written are
  // carried over.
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
  PassTime();
  noted = Now();
}

void PlayerFile::TakeBack() {
  // Emptying the notes makes a second call do nothing until Note is called again.
  for (const auto& [name, before] : std::exchange(noted, {})) {
    const Value& value = values.at(name);
    if (value.write() != before) value.read(before);
  }
}
