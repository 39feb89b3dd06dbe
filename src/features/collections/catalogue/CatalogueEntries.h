#pragma once
#include <map>

#include "features/collections/catalogue/ItemData.h"
#include "protocol/collection.h"

struct TableQXDex;

// The entries of each category, made from the table of the catalogue and the server's records. A category without
// visible rows has none.
class CatalogueEntries {
 public:
  using Items = std::vector<ItemDataPtr>;

  void FillParamDict(const msg::SCGetAllUnitAchievementInfos& records);
  void Clear() { m_ParamDict.clear(); }
  const Items* ItemsOf(ContentType type) const;
  const auto& All() const { return m_ParamDict; }
  void SortItemData(ContentType type);
  bool GetRedPointActive(ContentType type) const;
  bool HasRedTarget() const;

  bool Activate(const TableQXDex& row, bool alienation);  // false for what is active already, or in no entry
  void AddToSummary(ContentType type, int value);

 private:
  std::map<ContentType, Items> m_ParamDict;
};
