/*
 * Unpacks the comma-separated texts of two scene tables into lists.
 */
#include "queries/TableSceneBlo.h"

#include "base/Cells.h"

void TableSceneBlo::GetMiniMapGroup(int id, std::vector<std::string>& group) {
  const auto names = FieldOr(GetTableSceneClient(id), &TableSceneClient::miniMapGroup, {});
  // A scene without a row or without names leaves the caller's list as it is.
  if (names.empty()) return;
  const auto parts = text::Split(names, ",");
  group.insert(group.end(), parts.begin(), parts.end());
}

// `content` pairs each detail with a number, which only the server reads.
std::vector<TableSceneResourceDetail*> TableSceneBlo::GetAllResourceDetailByResourceId(int resourceId) {
  std::vector<TableSceneResourceDetail*> details;
  const auto parts = text::Split(FieldOr(GetTableSceneResource(resourceId), &TableSceneResource::content, {}), ",");
  // An odd number of parts cannot form pairs, so nothing is read.
  if (parts.size() % 2) return details;
  for (size_t i = 0; i < parts.size(); i += 2) {
    // For "11,5,12,3" the loop reads 11 and 12 and skips 5 and 3.
    const auto id = text::Parse<int>(parts[i]);
    auto* detail = id ? GetTableSceneResourceDetail(*id) : nullptr;
    // The first id that is no number or has no row ends the reading; details found before it are
    // kept.
    if (!detail) break;
    details.push_back(detail);
  }
  return details;
}
