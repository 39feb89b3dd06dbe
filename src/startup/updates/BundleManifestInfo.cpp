#include "startup/updates/BundleManifestInfo.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"

static constexpr size_t longestText = 64 << 20;

std::optional<BundleManifestInfo> BundleManifestInfo::LoadFromFile(const std::string& path, bool headerInfoOnly) {
  auto text = ReadFile(path);
  if (text) text = Gunzip(*text, longestText);
  if (!text) return std::nullopt;
  if (text->starts_with("\xEF\xBB\xBF")) text->erase(0, 3);
  const auto lines = text::Lines(std::string_view(*text));
  const auto version = text::Parse<int>(lines.empty() ? "" : lines[0]);
  if (!version) return std::nullopt;
  BundleManifestInfo manifest{.version = *version, .bundleFileInfos = {}};
  for (size_t i = 1; i < lines.size() && !headerInfoOnly; ++i) {
    BundleFileInfo info;
    if (lines[i].empty()) continue;
    if (!info.ReadData(lines[i]) || !manifest.bundleFileInfos.Set(info.path, info)) return std::nullopt;
  }
  return manifest;
}

std::optional<BundleManifestInfo> BundleManifestInfo::LoadFromString(std::string_view text, bool headerInfoOnly) {
  if (text.empty()) return std::nullopt;
  const auto lines = text::Split(text, "\n");
  BundleManifestInfo manifest{.version = text::ParseOr(lines[0], 0), .bundleFileInfos = {}};
  for (size_t i = 1; i < lines.size() && !headerInfoOnly; ++i) {
    BundleFileInfo info;
    if (std::ranges::count(lines[i], '\t') != 3) continue;
    if (!info.ReadData(lines[i]) || !manifest.bundleFileInfos.Set(info.path, info)) return std::nullopt;
  }
  return manifest;
}

bool BundleManifestInfo::SaveToFile(const std::string& path, const Levels& levelRange) const {
  auto text = fmt::format("{}\n", version);
  for (const auto& [key, info] : bundleFileInfos) {
    if (!levelRange || levelRange->contains(info.loadLevel)) text += info.ToString() + "\n";
  }
  return WriteFile(path, Gzip(text)).has_value();
}

static bool IsIn(int level, const BundleManifestInfo::LevelRange& range) {
  return !range || (level >= range->first && level <= range->second);
}

std::optional<std::string> BundleManifestInfo::ExportToString(const LevelRange& levelRange) const {
  std::string entries;
  for (const auto& [key, info] : bundleFileInfos) {
    if (IsIn(info.loadLevel, levelRange)) entries += info.ToString() + "\n";
  }
  return entries.empty() ? std::nullopt : std::optional(fmt::format("{}\n{}", version, entries));
}

int BundleManifestInfo::GetLevelFileCount(const LevelRange& levelRange) const {
  const auto counts = [&](const auto& entry) { return levelRange && IsIn(entry.second.loadLevel, levelRange); };
  return static_cast<int>(std::ranges::count_if(bundleFileInfos, counts));
}

std::set<int> BundleManifestInfo::GetLevels() const {
  std::set<int> levels;
  for (const auto& [key, info] : bundleFileInfos) levels.insert(info.loadLevel);
  return levels;
}

void BundleManifestInfo::AddBundleFileInfos(const Files& entries, const Levels& levelRange) {
  for (const auto& [key, info] : entries) {
    if (!levelRange || levelRange->contains(info.loadLevel)) AddBundleFileInfo(info);
  }
}

void BundleManifestInfo::DeleteLevelBundleFileInfos(const std::set<int>& levelRange) {
  Files kept;
  for (const auto& [key, info] : bundleFileInfos) {
    if (!levelRange.contains(info.loadLevel)) kept.Set(key, info);
  }
  bundleFileInfos = std::move(kept);
}

std::vector<BundleFileInfo> BundleManifestInfo::DifferenceTo(const BundleManifestInfo& other) const {
  std::vector<BundleFileInfo> difference;
  for (const auto& [key, info] : bundleFileInfos) {
    const auto* theirs = other.GetBundleFileInfoByName(key);
    if (!theirs || !info.IsSameFile(*theirs)) difference.push_back(info);
  }
  return difference;
}

int64_t BundleManifestInfo::SizeOf(const std::function<bool(int level)>& counts) const {
  int64_t size = 0;
  for (const auto& [key, info] : bundleFileInfos) size += counts(info.loadLevel) ? info.size : 0;
  return size;
}
