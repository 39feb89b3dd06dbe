/*
 * Declares the item list; Init has to come before Refresh, which reads the ship and may call the
 * owner back before it returns.
 */
#pragma once
#include "data/ships/ShipData.h"
#include "features/heroes/books/SkillAdditionItem.h"
#include "ui/pages/KeptChoice.h"

// The things that give a ship points at her level.
class ShipMaterialItemSelector : public Component {
 public:
  void Init(std::shared_ptr<ShipData> ship, Callback<void(int itemId)> onSelectChange);
  void Refresh();
  void Select(int itemId);
  // Null when no shown cell has the chosen id.
  SkillAdditionItem* GetCurItem() const { return curItem; }

 private:
  void OnItemClick(int itemId);

  Cell<SkillAdditionItem> itemPref{this, "itemPref"};
  std::shared_ptr<ShipData> shipData;
  Callback<void(int)> onSelect;
  Handle<SkillAdditionItem> curItem;
  KeptChoice<int> selectId{this, &ShipMaterialItemSelector::Select};
};
extern template ClassInfo& ClassInfo::Of<ShipMaterialItemSelector>();
