/*
 * Keeps voice clips in one folder of the cache, with an index file that pairs file names with
 * shared ids. OnVoicePluginInit has to run first, since it creates the folder and removes the
 * files of earlier runs, the index included. WriteTxtFile appends pairs, which can be looked up
 * from either side.
 */
#include "features/chat/voice/VoiceFileUtility.h"

#include "base/Text.h"
#include "engine/device/Digest.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"

namespace fs = std::filesystem;

namespace {
constexpr int64_t ticksOf1601 = 504'911'232'000'000'000;

bool IsPlainName(std::string_view id) {
  // Without slashes and a leading dot, an id can't name another folder, such as "..".
  return !id.empty() && id.size() < 200 && id[0] != '.' &&
         std::ranges::all_of(
             id, [](unsigned char c) { return std::isalnum(c) || std::string_view("-_.").contains(c); });
}

// What has no place in a line of the index gets no line.
bool FitsIndex(std::string_view text) { return text.find_first_of(",\r\n") == text.npos; }

// The part of the first line whose other part is `known`.
std::string FindInIndex(const std::string& index, std::string_view known, size_t knownPart) {
  const auto lines = ReadFile(index);
  if (!lines) return "";
  for (const std::string_view line : text::Lines(std::string_view(*lines))) {
    const auto parts = text::Split(line, ",");
    // For the line `a,b`, knownPart 1 and "b" give "a". The earliest matching line wins.
    if (parts.size() == 2 && parts[knownPart] == known) return std::string(parts[1 - knownPart]);
  }
  return "";
}
}

std::string VoiceFileUtility::Folder() { return ThePaths().cache + "/Voice/"; }

void VoiceFileUtility::OnVoicePluginInit() {
  std::error_code ignored;
  // Failures land in `ignored` instead of being thrown, so a missing folder doesn't stop the
  // start.
  fs::create_directories(Folder(), ignored);
  for (const auto& entry : fs::directory_iterator(Folder(), ignored)) {
    if (!entry.is_directory(ignored)) fs::remove(entry.path(), ignored);
  }
}

std::string VoiceFileUtility::ResetRecordPath() {
  const int64_t now = Date::FromUnix(TheClock().UnixMilliseconds()).Ticks() - ticksOf1601;
  return m_recordpath = Folder() + fmt::to_string(now);
}

std::string VoiceFileUtility::GetDownLoadPath(const std::string& fileId) const {
  const std::string path = Folder() + fileId;
  // Other ids, and the one equal to the index's name, get a hash as file name: the same id leads
  // to the same path again.
  return IsPlainName(fileId) && path != Index() ? path : Folder() + Hex(Md5(fileId));
}

void VoiceFileUtility::WriteTxtFile(const std::string& filePath, const std::string& shareId) {
  const std::string name = filePath.substr(filePath.rfind('/') + 1);
  // A comma would split the line into more than two parts, and FindInIndex would pass over it.
  if (!FitsIndex(name) || !FitsIndex(shareId)) return Log::Warning("no voice clip has such an id: {}", shareId);
  std::ofstream(Index(), std::ios::app | std::ios::binary) << name << ',' << shareId << '\n';
}

std::string VoiceFileUtility::GetFileShareIDByName(const std::string& fileName) const {
  return FindInIndex(Index(), fileName, 0);
}
std::string VoiceFileUtility::GetFileNameByShareID(const std::string& fileShareId) const {
  return FindInIndex(Index(), fileShareId, 1);
}
