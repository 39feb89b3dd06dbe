/*
 * Lets the player tick experience items. Open makes the picker on the opener's page,
 * SelectMaterial keeps m_selectItem and its sum _cachedExp in step with each tick, and OK hands
 * the list to choice.chosen. Offer brings new cells while the picker is open.
 */
#include "features/heroes/levels/AddMaterial.h"

#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/SubContentBase.h"

static Class<AddMaterial> addMaterialEntry{"AddMaterial"};

AddMaterial* AddMaterial::Open(Component& opener, Choice choice) {
  auto* page = opener.node.GetAbove<Page>();
  if (!page) return nullptr;
  // A page has one picker at a time, so an earlier one goes first.
  if (auto* before = page->node.GetBelow<AddMaterial>()) Destroy(&before->node);
  Node* made = MakeTabContent(*page, "restobundle/Pages/AddMaterial", &page->node);
  auto* picker = made ? made->Get<AddMaterial>() : nullptr;
  if (picker) picker->OpenSelectPage(std::move(choice));
  return picker;
}

void AddMaterial::OpenSelectPage(Choice value) {
  choice = std::move(value);
  m_selectItem = choice.selected;
  _cachedExp = 0;
  // Widened before multiplying: 50000 times 50000 is 2.5 billion, too much for a signed 32-bit
  // number.
  for (const ExpItemData& entry : m_selectItem) _cachedExp += int64_t{entry.ExpValue} * entry.UseNum;
  ShowCells();
  if (!m_selectItem.empty()) scroll->JumpToIndex(m_selectItem.front().indexValue);
}

void AddMaterial::Offer(ExpItems cells) {
  const auto lookOf = [](const ExpItemData& entry) {
    return std::pair(entry.itemData ? int{entry.itemData->itemId} : 0, entry.CurNum);
  };
  // Only item ids and amounts are compared, pair by pair in order; a cell without item data counts
  // as id 0.
  if (std::ranges::equal(cells, choice.cells, {}, lookOf, lookOf)) return;  // and what was ticked stays so
  if (cells.empty()) return CloseIt();
  choice.cells = std::move(cells);
  choice.selected.clear();
  // Passed as a copy, so moving it back into choice is no self-move. The emptied selection also
  // resets the sum.
  OpenSelectPage(choice);
}

void AddMaterial::ShowCells() {
  scroll->Show(choice.cells, [this](SelectItemCell& cell, const ExpItemData& entry) {
    cell.toggled = {this, &AddMaterial::SelectMaterial};
    cell.InitCell(entry, IsSelected(entry), choice.ShowItemGroupExp);
  });
}

bool AddMaterial::IsSelected(const ExpItemData& data) const {
  return Find(m_selectItem, &ExpItemData::ExpDataCellId, data.ExpDataCellId);
}

bool AddMaterial::SelectMaterial(bool isAdd, const ExpItemData& data) {
  const auto refuse = [](const char* key) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key);
    return false;
  };
  if (!isAdd) {
    const auto* entry = Find(m_selectItem, &ExpItemData::ExpDataCellId, data.ExpDataCellId);
    if (!entry) return true;
    // The sum is lowered first, because erasing makes entry invalid.
    _cachedExp -= int64_t{entry->ExpValue} * entry->UseNum;
    m_selectItem.erase(m_selectItem.begin() + (entry - m_selectItem.data()));
    return true;
  }
  if (std::ssize(m_selectItem) >= choice.MaxCellCount) return refuse("no_more_than_tip");
  if (IsSelected(data)) return true;
  if (!SelectItemCell::CanUse(data)) return refuse("cannot_use_beacuseLevelless");
  m_selectItem.push_back(data);
  // A tick takes the whole amount: 30 pieces of 100 add 3000. If allExpCanAdd is 2500, that is too
  // much and SortItem makes a new list.
  m_selectItem.back().UseNum = data.CurNum;
  _cachedExp += int64_t{data.ExpValue} * data.CurNum;
  if (_cachedExp > choice.allExpCanAdd) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("ExpAdjust");
    m_selectItem = ExpMaterials::SortItem(m_selectItem, choice.use, choice.allExpCanAdd, _cachedExp);
    scroll->RefreshCells();  // some of what was ticked may have gone
  }
  return true;
}

void AddMaterial::OnOkClick() {
  // Both are copied before closing, as the picker's members may not outlast CloseIt.
  const auto chosen = choice.chosen;
  const ExpItems items = m_selectItem;
  CloseIt();
  chosen(items);
}
