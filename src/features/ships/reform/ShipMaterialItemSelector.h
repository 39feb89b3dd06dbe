#pragma once
#include "data/ships/ShipData.h"
#include "features/heroes/books/SkillAdditionItem.h"

// The things that give a ship points at her level.
class ShipMaterialItemSelector : public Component {
 public:
  void Init(std::shared_ptr<ShipData> ship, Callback<void(int itemId)> onSelectChange);
  void Refresh();
  void Select(int itemId);
  SkillAdditionItem* GetCurItem() const { return curItem; }

 private:
  void OnItemClick(int itemId);

  Cell<SkillAdditionItem> itemPref{this, "itemPref"};
  std::shared_ptr<ShipData> shipData;
  Callback<void(int)> onSelect;
  Handle<SkillAdditionItem> curItem;
  int selectId = 0;
};
extern template ClassInfo& ClassInfo::Of<ShipMaterialItemSelector>();
