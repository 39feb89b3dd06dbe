/*
 * Unpacks the gzipped lists of bundles and assets and turns each line below the header into a
 * record. A full load runs ReadLines twice: bundles first, and assets only if those succeeded. The
 * records go into lists, where the position is the number, and their paths into dictionaries that
 * point into those lists. The static readers share the same loop, but go on after broken lines and
 * return a list of their own.
 */
#include "assets/BuildTimeAssetBundleData.h"

#include "base/Log.h"
#include "engine/device/Files.h"
#include "engine/device/Gzip.h"

namespace {
enum class AtBrokenLine { Stop, GoOn };

template <class Info>
constexpr std::string_view kind = std::is_same_v<Info, BuildTimeBundleInfo> ? "bundleInfo" : "assetInfo";

template <class Info>
bool ReportUnreadable(const std::string& path, const std::string& reason, size_t row) {
  const auto place = std::is_same_v<Info, BuildTimeBundleInfo> ? fmt::format("\r\n at: row {}", row) : "";
  Log::Error("Read {} file '{}' error: {}{}", kind<Info>, path, reason, place);
  return false;
}

// Hands every line below the header to `add`.
template <class Info, class Add>
bool ReadLines(const std::string& path, AtBrokenLine atBroken, Add&& add) {
  auto text = ReadFile(path);
  if (text) text = Gunzip(*text);
  if (!text) return ReportUnreadable<Info>(path, text.error(), 0);
  // Each byte outside ASCII becomes one '?', so a letter of three bytes in UTF-8 turns into three
  // of them. This holds for paths too.
  std::ranges::replace_if(*text, [](char letter) { return letter & 0x80; }, '?');
  const auto lines = text::Lines(std::string_view(*text));
  // Row 0 is the header, so row 1 gets number 0. The number follows the row, not the count of good
  // lines: with row 3 broken and GoOn, row 4 still gets number 3 but sits at position 2 of the
  // list.
  for (size_t row = 1; row < lines.size(); ++row) {
    auto info = Info::Parse(lines[row], static_cast<int>(row) - 1);
    if (!info) {
      Log::Error("Parse {} #{} error: '{}'", kind<Info>, row, lines[row]);
      if (atBroken == AtBrokenLine::Stop) return false;
    } else if (Result<> added = add(std::move(*info)); !added) {
      return ReportUnreadable<Info>(path, added.error(), row);
    }
  }
  return true;
}

template <class Info>
std::vector<Info> ReadList(const std::string& path) {
  std::vector<Info> list;
  ReadLines<Info>(path, AtBrokenLine::GoOn, [&](Info info) -> Result<> {
    list.push_back(std::move(info));
    return {};
  });
  return list;
}

template <class List>
auto* At(const List& list, int index) {
  return index >= 0 && static_cast<size_t>(index) < list.size() ? &list[index] : nullptr;
}

template <class Map>
auto Look(const Map& map, std::string_view path) {
  const auto found = map.find(path);
  return found == map.end() ? nullptr : found->second;
}
}

bool BuildTimeAssetBundleData::LoadAssetBundleInfos(const std::string& bundleConfigPath,
                                                    const std::string& assetConfigPath) {
  Clear();
  const auto addBundle = [&](BuildTimeBundleInfo info) -> Result<> {
    // A deque leaves its elements in place when it grows at the end, so the pointers and string
    // views in the dictionary stay valid.
    const auto& added = allBundleList.emplace_back(std::move(info));
    // A bundle without a path still takes its place in the list, or the numbers of all later ones
    // would shift.
    if (added.bundlePath.empty()) {
      Log::Warning("Bundle path is null or empty: {}", added.ToString());
    } else if (!allBundleDict.emplace(added.bundlePath, &added).second) {
      Log::Error("bundle path repeated --{}", added.bundlePath);
      return Failure("two bundles have the path {}", added.bundlePath);
    }
    return {};
  };
  const auto addAsset = [&](BuildTimeAssetInfo info) -> Result<> {
    const auto& added = allAssetList.emplace_back(std::move(info));
    if (allAssetDict.emplace(added.assetPath, &added).second) return {};
    return Failure("two assets have the path {}", added.assetPath);
  };
  return ReadLines<BuildTimeBundleInfo>(bundleConfigPath, AtBrokenLine::Stop, addBundle) &&
         ReadLines<BuildTimeAssetInfo>(assetConfigPath, AtBrokenLine::Stop, addAsset);
}

void BuildTimeAssetBundleData::Clear() {
  // The dictionaries point into the lists, so they are emptied first.
  allBundleDict.clear();
  allAssetDict.clear();
  allBundleList.clear();
  allAssetList.clear();
}

const BuildTimeBundleInfo* BuildTimeAssetBundleData::GetBundleInfo(int index) const {
  const auto* found = At(allBundleList, index);
  return found && !found->bundlePath.empty() ? found : nullptr;
}
const BuildTimeBundleInfo* BuildTimeAssetBundleData::GetBundleInfo(std::string_view bundlePath) const {
  return Look(allBundleDict, bundlePath);
}
const BuildTimeAssetInfo* BuildTimeAssetBundleData::GetAssetInfo(int index) const { return At(allAssetList, index); }
const BuildTimeAssetInfo* BuildTimeAssetBundleData::GetAssetInfo(std::string_view assetPath) const {
  return Look(allAssetDict, assetPath);
}

std::vector<BuildTimeBundleInfo> BuildTimeAssetBundleData::LoadBundleInfoFromFile(const std::string& path) {
  return ReadList<BuildTimeBundleInfo>(path);
}
std::vector<BuildTimeAssetInfo> BuildTimeAssetBundleData::LoadAssetInfoFromFile(const std::string& path) {
  return ReadList<BuildTimeAssetInfo>(path);
}
