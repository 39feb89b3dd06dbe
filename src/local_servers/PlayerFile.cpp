#include "local_servers/PlayerFile.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "engine/device/Files.h"

void PlayerFile::Open(int64_t playerId) {
  std::error_code none;
  if (folder.empty()) return;
  path = folder / fmt::to_string(playerId);
  if (!exists(path, none)) return;
  const auto bytes = ReadFile(path);
  if (!bytes || !Read(*bytes, parts)) PutAside("all");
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

// What this version does not know stays for one that does.
void PlayerFile::Write() {
  if (path.empty()) return;
  Parts now = parts;
  for (const auto& [name, write] : writers) Guarded(name, [&] { now[name] = write(); });
  if (now == parts) return;
  const auto written = WriteFile(path, Text(now));
  if (!written) Log::Warning("the player is not kept: {}", written.error());
  parts = std::move(now);  // nor tried again before something else changes
}

void PlayerFile::WriteNowAndThen() {
  constexpr double pause = 2;
  if (TheClock().Real() < nextWrite) return;
  nextWrite = TheClock().Real() + pause;
  Write();
}

void PlayerFile::AddPart(std::string& out, std::string_view part) {
  out += fmt::format("{}:", part.size());
  out += part;
}

bool PlayerFile::TakePart(std::string_view& in, std::string_view& part) {
  const size_t end = in.find(':');
  const auto size = text::Parse<size_t>(in.substr(0, end));
  if (end == in.npos || !size || *size > in.size() - end - 1) return false;
  part = in.substr(end + 1, *size);
  in.remove_prefix(end + 1 + *size);
  return true;
}
