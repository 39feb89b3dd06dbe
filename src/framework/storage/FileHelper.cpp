/*
 * Wraps std::filesystem and file streams for work on folders, files and text. Listings go through
 * Listed, which filters names with Matches and sorts the paths; writing goes through Write, and
 * whole texts are read through Decoded, which strips a byte order mark and converts UTF-16.
 * Failures come in two ways: some methods let a filesystem_error through, others give false or an
 * empty optional, so check which one you call.
 */
#include "framework/storage/FileHelper.h"

#include <filesystem>
#include <fstream>

#include "base/Text.h"
#include "engine/device/Files.h"

namespace fs = std::filesystem;
using Names = FileHelper::Names;

namespace {
bool Matches(std::string_view name, std::string_view pattern) {
  if (pattern.empty()) return name.empty();
  // The star either stands for nothing or takes one character and stays. For "a.txt" and "*.txt"
  // it takes the "a", then nothing, and ".txt" is compared letter by letter. The whole name has to
  // match, and case counts.
  if (pattern[0] == '*') return Matches(name, pattern.substr(1)) || (!name.empty() && Matches(name.substr(1), pattern));
  return !name.empty() && (pattern[0] == '?' || pattern[0] == name[0]) && Matches(name.substr(1), pattern.substr(1));
}

// Iterator decides whether subfolders are searched. A folder that cannot be opened throws, and an
// error on the way loses the names found so far.
template <class Iterator>
Names Listed(const std::string& folder, std::string_view pattern, bool folders) {
  Names found;
  for (const auto& entry : Iterator(folder)) {
    const bool isWanted = folders ? entry.is_directory() : entry.is_regular_file();
    if (isWanted && Matches(entry.path().filename().string(), pattern)) found.push_back(entry.path().string());
  }
  // Directory iterators promise no order, so sorting makes the result repeatable.
  std::ranges::sort(found);
  return found;
}
Names Listed(const std::string& folder, std::string_view pattern, bool folders, bool isDeep) {
  return isDeep ? Listed<fs::recursive_directory_iterator>(folder, pattern, folders)
                : Listed<fs::directory_iterator>(folder, pattern, folders);
}

[[noreturn]] void Missing(const std::string& path) {
  throw fs::filesystem_error("not found", path, std::make_error_code(std::errc::no_such_file_or_directory));
}

void Write(const std::string& path, std::string_view bytes, std::ios::openmode mode) {
  std::ofstream file(path, std::ios::binary | mode);
  // The flush brings a full disk to light here, since the destructor would swallow the error. A
  // file that did not open fails the same test.
  if (!file.write(bytes.data(), static_cast<std::streamsize>(bytes.size())).flush())
    throw fs::filesystem_error("cannot write", path, std::make_error_code(std::errc::io_error));
}

std::string FromUtf16(std::string_view bytes, bool isBigEndian) {
  std::u32string characters;
  // A single byte left over at the end is ignored.
  for (size_t i = 0; i + 1 < bytes.size(); i += 2) {
    // The flag serves as an index: in little endian the bytes 41 00 have their high byte at i + 1,
    // which gives 0x0041. The casts keep bytes from 0x80 up from turning negative.
    const auto high = static_cast<uint8_t>(bytes[i + !isBigEndian]), low = static_cast<uint8_t>(bytes[i + isBigEndian]);
    const auto unit = static_cast<char32_t>(high << 8 | low);
    const bool isSecond = unit >= 0xDC00 && unit < 0xE000 && !characters.empty() && characters.back() >= 0xD800 &&
                          characters.back() < 0xDC00;
    if (isSecond) {
      // Joins a surrogate pair into one character: D83D and DE00 give 0x10000 + 0xF400 + 0x200 =
      // 0x1F600.
      characters.back() = 0x10000 + ((characters.back() - 0xD800) << 10) + (unit - 0xDC00);
    } else {
      characters += unit;
    }
  }
  return text::FromCharacters(characters);
}

std::string Decoded(std::string bytes) {
  if (bytes.starts_with("\xEF\xBB\xBF")) return bytes.substr(3);
  if (bytes.starts_with("\xFF\xFE")) return FromUtf16(std::string_view(bytes).substr(2), false);
  if (bytes.starts_with("\xFE\xFF")) return FromUtf16(std::string_view(bytes).substr(2), true);
  // Without a mark the bytes pass unchanged.
  return bytes;
}
}

// --- folders

bool FileHelper::IsExistDirectory(const std::string& path) { return fs::is_directory(path); }
void FileHelper::CreateDirectory(const std::string& path) { fs::create_directories(path); }

bool FileHelper::IsEmptyDirectory(const std::string& path) {
  std::error_code error;
  return fs::is_directory(path, error) && fs::is_empty(path, error);
}

Names FileHelper::GetFileNames(const std::string& path) { return *GetFileNames(path, "*", false); }

// A missing folder throws, a failed listing gives an empty optional, and a folder without a match
// gives an empty list.
std::optional<Names> FileHelper::GetFileNames(const std::string& path, std::string_view pattern, bool isSearchChild) {
  if (!IsExistDirectory(path)) Missing(path);
  try {
    return Listed(path, pattern, false, isSearchChild);
  } catch (const fs::filesystem_error&) {
    return {};
  }
}

// Gives an empty optional where the overload below throws, as for a missing folder.
std::optional<Names> FileHelper::GetDirectories(const std::string& path) {
  try {
    return GetDirectories(path, "*", false);
  } catch (const fs::filesystem_error&) {
    return {};
  }
}

Names FileHelper::GetDirectories(const std::string& path, std::string_view pattern, bool isSearchChild) {
  return Listed(path, pattern, true, isSearchChild);
}

bool FileHelper::Contains(const std::string& path, std::string_view pattern, bool isSearchChild) {
  // Tested first because GetFileNames throws for a missing folder.
  if (!IsExistDirectory(path)) return false;
  const auto found = GetFileNames(path, pattern, isSearchChild);
  return found && !found->empty();
}

// The folder itself stays, unlike in DeleteDirectory.
void FileHelper::ClearDirectory(const std::string& path) {
  if (!IsExistDirectory(path)) return;
  for (const auto& entry : fs::directory_iterator(path)) fs::remove_all(entry.path());
}

void FileHelper::DeleteDirectory(const std::string& path) { fs::remove_all(path); }

// --- files

bool FileHelper::IsExistFile(const std::string& path) { return fs::is_regular_file(path); }

bool FileHelper::CreateFile(const std::string& path, std::string_view buffer) {
  try {
    // A file that is already there keeps its content and counts as success. The parent folder is
    // not made, so without it the result is false.
    if (!IsExistFile(path)) WriteText(path, buffer);
    return true;
  } catch (const fs::filesystem_error&) {
    return false;
  }
}

void FileHelper::WriteText(const std::string& path, std::string_view content) { Write(path, content, std::ios::trunc); }
void FileHelper::AppendText(const std::string& path, std::string_view content) { Write(path, content, std::ios::app); }
void FileHelper::DeleteFile(const std::string& path) { fs::remove(path); }

void FileHelper::Copy(const std::string& from, const std::string& to) {
  fs::copy_file(from, to, fs::copy_options::overwrite_existing);
}

void FileHelper::Move(const std::string& from, const std::string& folder) {
  // Without the target folder nothing happens. A rename cannot cross file systems; it throws
  // there.
  if (IsExistDirectory(folder)) fs::rename(from, fs::path(folder) / GetFileName(from));
}

std::string FileHelper::GetFileName(const std::string& path) { return fs::path(path).filename().string(); }

std::string FileHelper::GetFileNameNoExtension(const std::string& path) {
  const std::string name = GetFileName(path);
  // The name ends at its first dot but the extension starts at the last: "a.tar.gz" gives "a" and
  // ".gz".
  return name.substr(0, name.find('.'));
}

std::string FileHelper::GetExtension(const std::string& path) {
  const std::string name = GetFileName(path);
  // Without a dot rfind gives npos, which min turns into the length, so the result is "" and
  // substr does not throw.
  return name.substr(std::min(name.rfind('.'), name.size()));
}

int64_t FileHelper::GetFileSize(const std::string& path) { return static_cast<int64_t>(fs::file_size(path)); }
// The shift drops the remainder before the conversion, so 1535 bytes give 1.0 and 1023 give 0.0.
double FileHelper::GetFileSizeByKB(const std::string& path) { return static_cast<double>(GetFileSize(path) >> 10); }
double FileHelper::GetFileSizeByMB(const std::string& path) { return static_cast<double>(GetFileSize(path) >> 20); }

// --- reading

std::optional<std::string> FileHelper::FileToBytes(const std::string& path) {
  if (!IsExistFile(path)) Missing(path);
  auto bytes = ReadFile(path);
  return bytes ? std::optional(std::move(*bytes)) : std::nullopt;
}

std::optional<std::string> FileHelper::StreamToBytes(std::istream& stream) {
  std::string bytes(std::istreambuf_iterator<char>(stream), {});
  return stream.bad() ? std::nullopt : std::optional(std::move(bytes));
}

// A missing file throws, while one that exists but cannot be read gives "".
std::string FileHelper::FileToString(const std::string& path) { return Decoded(FileToBytes(path).value_or("")); }

std::optional<Names> FileHelper::FileToArrayString(const std::string& path) {
  auto bytes = ReadFile(path);
  if (!bytes) return {};
  return text::Lines(Decoded(std::move(*bytes)));
}

int FileHelper::GetLineCount(const std::string& path) {
  return static_cast<int>(text::Lines(FileToString(path)).size());
}

std::optional<Names> FileHelper::Read(const std::string& path, int64_t start) {
  const auto bytes = FileToBytes(path);
  if (!bytes || start < 0) return {};
  // The start counts raw bytes, a byte order mark included, and nothing is decoded. It is held to
  // the size because substr throws beyond the end.
  return text::Lines(bytes->substr(std::min(static_cast<size_t>(start), bytes->size())));
}

std::optional<Names> FileHelper::ReverseRead(const std::string& path, int reverseStartLine, int readLines) {
  const auto lines = FileToArrayString(path);
  if (!lines || lines->empty()) return {};
  // Of ten lines, with reverseStartLine 2 and readLines 3, end is 8 and first is 5, so the lines
  // at 5, 6 and 7 come back in file order. Negative arguments count as 0, and asking for too many
  // gives what is there.
  const auto end = std::max<int64_t>(std::ssize(*lines) - std::max(reverseStartLine, 0), 0);
  const auto first = std::max<int64_t>(end - std::max(readLines, 0), 0);
  return Names(lines->begin() + first, lines->begin() + end);
}
