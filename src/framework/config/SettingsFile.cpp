#include "framework/config/SettingsFile.h"

#include "base/Log.h"
#include "base/Text.h"
#include "engine/device/Files.h"

namespace {
constexpr std::string_view splitStr = "&:&";
constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";

bool CanBeWritten(const std::string& key, const std::string& value) {
  return !key.contains(splitStr) && (key + value).find_first_of("\r\n") == std::string::npos;
}
}

SettingsFile::SettingsFile(std::string path) : filePath(std::move(path)) { Load(); }

void SettingsFile::Load() {
  std::error_code error;
  if (!std::filesystem::exists(filePath, error)) return;
  const auto bytes = ReadFile(filePath);
  std::string problem = bytes ? "" : bytes.error();
  std::string_view content = bytes ? std::string_view(*bytes) : "";
  if (content.starts_with(byteOrderMark)) content.remove_prefix(byteOrderMark.size());
  for (auto line : text::Lines(content)) {
    const auto split = line.find(splitStr);
    if (split == line.npos) continue;
    const std::string key(line.substr(0, split));
    if (map.Has(key)) {
      problem = fmt::format("\"{}\" stands there twice", key);
      break;
    }
    map.Set(key, std::string(line.substr(split + splitStr.size())));
  }
  if (problem.empty()) return;
  Log::Error("初始化用户本地数据失败：{}", problem);
  std::filesystem::remove(filePath, error);
}

std::string SettingsFile::GetValue(const std::string& key, const std::string& defaultValue) {
  if (const auto* value = map.Find(key)) return *value;
  SetValue(key, defaultValue);
  return defaultValue;
}

void SettingsFile::SetValue(const std::string& key, const std::string& value) {
  const auto* old = map.Find(key);
  if (old && *old == value) return;
  if (!CanBeWritten(key, value)) return Log::Error("the setting \"{}\" cannot be stored: {}", key, value);
  map.Set(key, value);
  Changed();
}

void SettingsFile::RemoveKey(const std::string& key) {
  if (map.Remove(key)) Changed();
}

void SettingsFile::Changed() {
  unsaved = batches > 0;
  if (!unsaved) Save();
}

SettingsFile::Batch::~Batch() {
  if (--file.batches == 0 && file.unsaved) file.Changed();
}

void SettingsFile::Save() const {
  std::string lines;
  for (const auto& [key, value] : map) lines += fmt::format("{}{}{}\n", key, splitStr, value);
  const auto written = WriteFile(filePath, lines);
  if (!written) Log::Error("settings are not kept: {}", written.error());
}
