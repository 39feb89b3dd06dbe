#include "features/chat/history/ChatFile.h"

#include <filesystem>
#include <fstream>

#include "base/Log.h"
#include "base/Text.h"
#include "engine/device/Files.h"
#include "features/chat/GameInterface.h"
#include "framework/storage/FileHelper.h"

// A line break within a message, as the file has it: one that ends no line, and looks like none elsewhere.
static constexpr std::string_view innerBreak = "\u2028";

// "a", a line break and "b" become "a", U+2028 and "b". Blank text comes out empty, and Write then
// stores nothing.
static std::string AsOneLine(std::string_view line) { return text::Join(text::Lines(text::Trim(line)), innerBreak); }

std::vector<std::string> ChatFile::Read() {
  // The mark is set before the file is read, so every later call gives an empty list, even if the
  // first found nothing.
  if (std::exchange(ReadEnough, true)) return {};
  auto lines = FileHelper::ReverseRead(path, 0, GameInterface::GetTabConfig(most)).value_or(FileHelper::Names());
  for (std::string& line : lines) line = text::Replace(line, innerBreak, "\n");
  return lines;
}

// What was cut off stays a line of its own.
static bool EndsWithLine(const std::string& path) {
  std::ifstream file(path, std::ios::binary | std::ios::ate);
  // A missing or empty file needs no break in front. Otherwise the last byte decides.
  return !file || file.tellg() <= 0 || (file.seekg(-1, std::ios::end) && file.get() == '\n');
}

void ChatFile::Write(std::string_view line) {
  const std::string kept = AsOneLine(line);
  if (kept.empty()) return;
  endsWithLine = Guarded("the history of a chat", [&] {
    FileHelper::CreateDirectory(std::filesystem::path(path).parent_path().string());
    // The file is looked at only while no earlier write has vouched for its end. If the last line
    // was cut off, a break goes first, so the new message does not run into it.
    const bool isWhole = endsWithLine || EndsWithLine(path);
    FileHelper::AppendText(path, (isWhole ? "" : "\n") + kept + "\n");
  });
}

void ChatFile::Clear() {
  // A file that does not exist is not created just to be empty.
  if (FileHelper::IsExistFile(path)) FileHelper::ClearFile(path);
}

void ChatFile::LimitFileNumber(const std::string& path, int maxLineNumber) {
  const auto lines = FileHelper::FileToArrayString(path);
  // The comparison works across signed and unsigned, so a negative limit is not taken for a huge
  // one.
  if (!lines || std::cmp_less_equal(lines->size(), maxLineNumber)) return;
  // Of 120 lines with a limit of 100, the last 100 stay. A limit of 0 or less leaves an empty
  // file.
  const auto newest = std::span(*lines).last(static_cast<size_t>(std::max(maxLineNumber, 0)));
  std::string kept;
  for (const auto& line : newest) kept.append(line).append("\n");
  if (const auto written = WriteFile(path, kept); !written) Log::Error("{}: {}", path, written.error());
}
