#include "local_servers/PlayerFile.h"

#include "base/Clock.h"
#include "base/Date.h"
#include "base/Errors.h"
#include "base/Log.h"
#include "engine/device/Files.h"

namespace {
constexpr auto endsPart = "ends", today = "today";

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

static int64_t NextMidnight() {
  return (Date::FromUnix(TheClock().UnixMilliseconds()).Midnight() + TimeSpan(TimeSpan::PerDay)).Unix();
}

void PlayerFile::Close() {
  const auto players = std::move(folder);
  *this = PlayerFile();
  folder = players;
  ends[today] = NextMidnight();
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
  if (parts.contains(endsPart) && !saved_text::Read(parts[endsPart], ends)) PutAside(endsPart);
  isOtherDay = ends[today] != NextMidnight();
  ends[today] = NextMidnight();
  for (const auto& [name, value] : values) Load(name, value);
}

void PlayerFile::Forget(int64_t playerId) const {
  std::error_code none;
  if (!folder.empty()) remove(folder / fmt::to_string(playerId), none);
}

void PlayerFile::PutAside(std::string_view what) const {
  const auto aside = path.string() + ".unreadable";
  std::error_code error;
  copy_file(path, aside, std::filesystem::copy_options::overwrite_existing, error);
  if (error) rename(path, aside, error);
  Log::Warning("{} of what {} says of the player can't be read and begins anew; the file is kept as {}", what,
               path.string(), aside);
}

void PlayerFile::Enter(const std::string& name, Value value) {
  if (values.contains(name)) throw InvalidOperation(fmt::format("two values are kept as \"{}\"", name));
  if (value.span.kind == Span::Today) value.atFirst = value.write();
  Load(name, values.emplace(name, std::move(value)).first->second);
}

void PlayerFile::Load(const std::string& name, const Value& value) {
  bool isOver = value.span.kind == Span::Today && isOtherDay;
  if (value.span.kind == Span::Event) {
    constexpr double hour = 3'600'000;
    const int64_t now = TheClock().UnixMilliseconds();
    isOver = ends[name] <= now;
    if (isOver) ends[name] = now + static_cast<int64_t>(value.span.hours * hour);
  }
  const auto old = parts.find(name);
  if (!isOver && old != parts.end() && !value.read(old->second)) PutAside(name);
}

int64_t PlayerFile::EndOf(const void* event) const {
  for (const auto& [name, value] : values)
    if (value.place == event) return ends.at(name);
  throw BadArgument("nothing is kept there");
}

void PlayerFile::EachDay(std::function<void()> begin) {
  if (isOtherDay) begin();
  dawns.push_back(std::move(begin));
}

// An event that ends meanwhile is over until the client's next start.
void PlayerFile::BeginTheDay() {
  if (TheClock().UnixMilliseconds() < ends[today]) return;
  ends[today] = NextMidnight();
  isOtherDay = true;
  for (const auto& [name, value] : values)
    if (value.span.kind == Span::Today) value.read(value.atFirst);
  for (const auto& begin : dawns) Guarded("a new day", begin);
}

PlayerFile::Parts PlayerFile::Now() const {
  Parts now;
  for (const auto& [name, value] : values) Guarded(name, [&] { now[name] = value.write(); });
  return now;
}

// What this version does not know stays for one that does.
void PlayerFile::Write() {
  if (path.empty()) return;
  BeginTheDay();
  Parts now = Now();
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
  BeginTheDay();
  noted = Now();
}

void PlayerFile::TakeBack() {
  for (const auto& [name, before] : std::exchange(noted, {})) {
    const Value& value = values.at(name);
    if (value.write() != before) value.read(before);
  }
}
