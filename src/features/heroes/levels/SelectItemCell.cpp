/*
 * Fills the row for a group of one material and passes each tick to the owner, who may refuse it.
 */
#include "features/heroes/levels/SelectItemCell.h"

#include "data/player/PlayerData.h"
#include "queries/TextWithValue.h"

static Class<SelectItemCell> selectItemCellEntry{"SelectItemCell"};

bool SelectItemCell::CanUse(const ExpItemData& entry) { return Me().level >= entry.GetUseLevel(); }

void SelectItemCell::InitCell(const ExpItemData& entry, bool isSelected, bool showsExp) {
  m_itemData = entry;
  SeletToggle->SetQuiet(isSelected);
  SeletToggle.SetActive(CanUse(entry));
  // Widened before multiplying, so that a large group does not overflow an int: 5 books of 100
  // show 500.
  SubTitile = showsExp ? TextWithValue("Formation_Array_Exp", int64_t{entry.ExpValue} * entry.CurNum)
                       : TextWithValue("use_level", entry.GetUseLevel());
  if (!entry.itemData) return;
  NameText = entry.itemData->itemName;
  Icon->InitItem(entry.itemData->itemId, msg::ItemBaseType::ITEM, entry.CurNum, false);
}

void SelectItemCell::OnClickToggle(bool isOn) {
  // Only a refused tick is taken back; an untick stands whatever the owner answers.
  if (!toggled(isOn, m_itemData) && isOn) SeletToggle->SetQuiet(false);
}
