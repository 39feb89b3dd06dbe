#include "local_servers/memory/PlayerFile.h"

#include "base/Errors.h"
#include "base/Log.h"
#include "base/WallClock.h"
#include "engine/device/Files.h"

namespace {
constexpr auto endsPart = "ends";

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

void PlayerFile::Close() {
  const auto players = std::move(folder);
  *this = PlayerFile();
  folder = players;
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
  Calendar::Ends before;
  if (parts.contains(endsPart) && !saved_text::Read(parts[endsPart], before)) PutAside(endsPart);
  calendar.GoOn(before);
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
  if (value.span.kind != Span::Good) {
    value.atFirst = value.write();
    value.end = &calendar.EndOf(name, value.span);
  }
  Load(name, values.emplace(name, std::move(value)).first->second);
}

void PlayerFile::Load(const std::string& name, Value& value) {
  const bool isOver = value.end && calendar.IsOverSince(value.span, *value.end);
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
  return Calendar::BeginningOf(value.span, *value.end);
}

int PlayerFile::DayOf(const void* event) const {
  return 1 + (OnTheWall().Midnight() - OnTheWall(BeganOf(event)).Midnight()).Days();
}

void PlayerFile::WhenOver(const void* event, std::function<void()> deed) {
  const_cast<Value&>(EventAt(event)).whenOver = std::move(deed);
}

// An event that ends meanwhile is over until the client's next start, unless somebody waits for its end.
void PlayerFile::PassTime() {
  for (auto& [name, value] : values) {
    const bool isEvent = Calendar::IsEvent(value.span);
    if (value.end && (value.whenOver || !isEvent) && Calendar::IsOver(value.span, *value.end)) {
      value.last = value.write();
      value.read(value.atFirst);
      if (isEvent) *value.end = Calendar::EndOfWhatBegins(value.span);
    }
    if (value.whenOver && value.last) End(name, value);
  }
  calendar.Turn();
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
  now[endsPart] = saved_text::Write(calendar.AllEnds());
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
