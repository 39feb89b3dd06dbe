/*
 * Turns lines of the two lists into records and back, with tabs between fields and "|" between the
 * numbers of a list. Parse gives none for a line with the wrong count of fields or an unreadable
 * number. The texts with paths look up each bundle number in the table handed to them.
 */
#include "assets/BuildTimeInfo.h"

#include "assets/BuildTimeAssetBundleData.h"
#include "base/Parse.h"
#include "base/Text.h"

namespace {
bool ReadNumber(std::string_view field, auto& out) {
  const auto number = text::Parse<int32_t>(field);
  if (number) out = static_cast<std::remove_cvref_t<decltype(out)>>(*number);
  return number.has_value();
}

bool ReadList(std::string_view field, std::vector<int>& out) {
  // An empty field means no dependencies and is no error. Otherwise "3|7" gives 3 and 7, and one
  // unreadable piece refuses the whole field.
  if (field.empty()) return true;
  for (const auto piece : text::Split(field, "|")) {
    if (!ReadNumber(piece, out.emplace_back())) return false;
  }
  return true;
}

std::string PathOf(const BuildTimeAssetBundleData& table, int index) {
  const auto* bundle = table.GetBundleInfo(index);
  // A number without a usable bundle gives an empty piece, so the others keep their places: 4, 9
  // and 2 with 9 unknown become "a||c".
  return bundle ? bundle->bundlePath : "";
}

std::string PathsOf(const BuildTimeAssetBundleData& table, const std::vector<int>& indexes) {
  std::vector<std::string> paths;
  for (const int index : indexes) paths.push_back(PathOf(table, index));
  return text::Join(paths, "|");
}
}

std::optional<BuildTimeBundleInfo> BuildTimeBundleInfo::Parse(std::string_view line, int index) {
  const auto fields = text::Split(line, "\t");
  BuildTimeBundleInfo info{.bundlePath = {}, .index = index, .dependsIndexes = {}};
  if (fields.size() != 3 || !ReadNumber(fields[1], info.type) || !ReadList(fields[2], info.dependsIndexes)) return {};
  info.bundlePath = fields[0];
  return info;
}

std::string BuildTimeBundleInfo::ToString() const {
  return fmt::format("{}\t{}\t{}", bundlePath, static_cast<int>(type), fmt::join(dependsIndexes, "|"));
}

std::string BuildTimeBundleInfo::GetDetailInfoText(const BuildTimeAssetBundleData& table) const {
  return fmt::format("{}\t{}\t{}", bundlePath, static_cast<int>(type), PathsOf(table, dependsIndexes));
}

std::optional<BuildTimeAssetInfo> BuildTimeAssetInfo::Parse(std::string_view line, int index) {
  const auto fields = text::Split(line, "\t");
  BuildTimeAssetInfo info{.assetPath = {}, .index = index, .dependBundleIndexes = {}};
  int type = 0;
  if (fields.size() != 4 || !ReadNumber(fields[1], info.bundleIndex) || !ReadNumber(fields[2], type) ||
      !ReadList(fields[3], info.dependBundleIndexes)) {
    return {};
  }
  info.assetPath = fields[0];
  // A number from 0 up to, but not including, Error is kept. One outside that range becomes Error
  // and the line is still accepted; ToString then writes the number of Error, not the one read.
  info.type = type >= 0 && type < static_cast<int>(AssetType::Error) ? static_cast<AssetType>(type) : AssetType::Error;
  return info;
}

std::string BuildTimeAssetInfo::ToString() const {
  return fmt::format("{}\t{}\t{}\t{}", assetPath, bundleIndex, static_cast<int>(type),
                     fmt::join(dependBundleIndexes, "|"));
}

std::string BuildTimeAssetInfo::ToPlainTextString(const BuildTimeAssetBundleData& table) const {
  return fmt::format("{}\t{}\t{}\t{}", assetPath, PathOf(table, bundleIndex), static_cast<int>(type),
                     PathsOf(table, dependBundleIndexes));
}
