#pragma once
#include <map>
#include <string>

#include "framework/containers/IdRange.h"
#include "framework/core/Singleton_Plano.h"

struct TableSceneFightExtra;

enum class SceneFightExtraConditionType { TaskIdRange = 1 };

// Shows and hides things on a battle's ground, so that it fits how far the player's story has come.
class BattleSceneFightManager : public Singleton_Plano<BattleSceneFightManager> {
 public:
  void ShowHideSceneFightGameObjects(int sceneFightId);
  void Reset() { _cachedCollection.clear(); }

 private:
  struct CachedSceneFightExtraData {
    static std::optional<CachedSceneFightExtraData> TryParse(const TableSceneFightExtra& tableData);
    bool HasInRangeTask() const;

    bool activeByDefault;
    std::vector<std::string> objPath;
    IdRange taskIdRange;
  };
  using Collection = std::vector<CachedSceneFightExtraData>;
  const Collection& GetCachedCollection(int sceneFightId);

  std::map<int, Collection> _cachedCollection;
};
