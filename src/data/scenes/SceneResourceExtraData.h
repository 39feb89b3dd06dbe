#pragma once
#include <span>
#include <unordered_map>

#include "framework/containers/IdRange.h"
#include "framework/core/Singleton_Plano.h"

struct TableSceneResource;

// Which targets of tasks make a resource show.
struct CachedResExtraData {
  static std::optional<CachedResExtraData> TryParse(const TableSceneResource& resData);  // none where it is no range

  int resType, resId;
  IdRange targetIdRange;

  bool IsTaskIdInRange(int targetId) const { return targetIdRange.IdInRange(targetId); }
};

class SceneResourceExtraData : public Singleton_Plano<SceneResourceExtraData> {
 public:
  void RebuildResExtraData();
  bool ResHasInRangeTask(int resId, std::span<const int> targetIds) const;

 private:
  std::unordered_map<int, CachedResExtraData> resExtraDatas;
};
