/*
 * Offers packs from the bag that hold the wanted materials and adds up what the chosen ones would
 * give. UpdateData collects the ids of the packs, and UpdateItems turns those in the bag into
 * rows. The rows report through events: a changed count makes the sums anew, an opened pack first
 * fills the rows again from the bag. Whoever shows the sums waits for the event and then asks
 * GetAddCount.
 */
#include "features/heroes/materials/UIQuickUseProp.h"

#include "base/Cells.h"
#include "data/player/StaticData.h"
#include "data/settings/GameUserData.h"
#include "features/heroes/Events.h"
#include "framework/events/EventManager.h"
#include "queries/TableItemBlo.h"
#include "tables/TableItemSupplement.h"

static Class<UIQuickUseProp> uiQuickUsePropEntry{"UIQuickUseProp"};

static int64_t CountInBag(int itemId) { return Root().GetItemCountById(itemId, msg::ItemBaseType::ITEM); }

static std::vector<int> PacksWith(int itemId) {
  return Numbers(FieldOr(tableItemSupplementDao.GetById(itemId), &TableItemSupplement::needItems, ""));
}

bool UIQuickUseProp::CheckCanShowAddBtn(const Materials& items, bool checkVersion) {
  if (checkVersion && !Account().isClassicServer) return false;
  return std::ranges::any_of(items, [](const auto& material) {
    const auto& [itemId, needed] = material;
    // Both must be true of the same material. With 8 held of 10 needed, a pack for it counts; a
    // pack for a material that is not short does not.
    return CountInBag(itemId) < needed &&
           std::ranges::any_of(PacksWith(itemId), [](int pack) { return CountInBag(pack) > 0; });
  });
}

void UIQuickUseProp::OnEnable() {
  On(CommonEvent::ON_QUICK_USE_CHANGE_NUM, &UIQuickUseProp::OnChangeNum);
  On(CommonEvent::ON_QUICK_USE_CONFIRM_USE, &UIQuickUseProp::OnUse);
}

void UIQuickUseProp::UpdateData(const Materials& items) {
  m_PackIDs.clear();
  for (const auto& [itemId, needed] : items) {
    for (const int pack : PacksWith(itemId)) {
      // Two materials may come from one pack, which would otherwise get two rows and be added
      // twice.
      if (!std::ranges::count(m_PackIDs, pack)) m_PackIDs.push_back(pack);
    }
  }
  UpdateItems();
}

void UIQuickUseProp::UpdateItems() {
  constexpr size_t mostRows = 3;
  std::vector<const TableItem*> held;
  for (const int pack : m_PackIDs) {
    const auto* row = TableItemBlo::GetTableItem(pack);
    // The first three packs in the bag get a row, in the order of the ids. When one is used up, a
    // later one moves in.
    if (row && CountInBag(pack) > 0 && held.size() < mostRows) held.push_back(row);
  }
  m_ItemTemplate.Show(
      held, [](UIQuickUsePropItem& item, const TableItem* pack) { item.UpdateData(*pack, CountInBag(pack->itemId)); });
  if (held.empty()) OnClickCloseQuickUsePanel();
}

void UIQuickUseProp::OnChangeNum() {
  // Made anew from all rows, so nothing is left of an earlier choice. Two packs with 5 of an item
  // and one with 3 of it give 13.
  m_AddCount.clear();
  for (const auto& item : m_ItemTemplate.Shown()) {
    for (const auto& [itemId, count] : item->GetContent()) m_AddCount[itemId] += item->GetSelectCount() * count;
  }
  EventManager::TriggerEvent(CommonEvent::ON_QUICK_USE_COUNT_FINISH);
}

void UIQuickUseProp::OnUse() {
  // Filling the rows sets their counts back to zero, so the sums have to be made after it.
  UpdateItems();
  OnChangeNum();
}

int64_t UIQuickUseProp::GetAddCount(int itemID) const {
  const auto found = m_AddCount.find(itemID);
  return found == m_AddCount.end() ? 0 : found->second;
}

void UIQuickUseProp::OnClickCloseQuickUsePanel() {
  // Emptied before the event, so that a listener who asks for the counts gets zero.
  m_AddCount.clear();
  node.SetActive(false);
  EventManager::TriggerEvent(CommonEvent::ON_QUICK_USE_HIDE_PANEL);
}
