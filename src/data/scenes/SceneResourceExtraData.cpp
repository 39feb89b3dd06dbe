#include "data/scenes/SceneResourceExtraData.h"

#include "queries/SceneResourceBlo.h"

std::optional<CachedResExtraData> CachedResExtraData::TryParse(const TableSceneResource& resData) {
  const auto targets = IdRange::TryParse(resData.targetIds);
  if (!targets) return std::nullopt;
  return CachedResExtraData{resData.type, resData.id, *targets};
}

void SceneResourceExtraData::RebuildResExtraData() {
  resExtraDatas.clear();
  for (const auto* row : SceneResourceBlo::GetAllResources()) {
    if (auto rules = CachedResExtraData::TryParse(*row)) resExtraDatas.try_emplace(row->id, std::move(*rules));
  }
}

bool SceneResourceExtraData::ResHasInRangeTask(int resId, std::span<const int> targetIds) const {
  const auto found = resExtraDatas.find(resId);
  return found != resExtraDatas.end() &&
         std::ranges::any_of(targetIds, [&](int id) { return found->second.IsTaskIdInRange(id); });
}
