/*
 * Lists the items that help refining, lets the player set how many of each to use and publishes
 * the selection as an event. DoOpen builds one line per item with the amounts chosen before. A
 * changed amount leads to RefreshExtraRate, which sums all lines again.
 */
#include "features/equipment/refine/refining/RefineUpRatePage.h"

#include "data/player/StaticData.h"
#include "features/equipment/Events.h"
#include "queries/TableEquipRefineBlo.h"
#include "queries/TableItemBlo.h"

static PageClass<RefineUpRatePage> refineUpRatePageEntry{"RefineUpRatePage", PopUp};
static Class<RefineUpRateItem> refineUpRateItemEntry{"RefineUpRateItem"};

void RefineUpRateItem::SetItem(int id, int refineLevel, int used, Callback<void()> changed) {
  itemId = id;
  const auto* item = TableItemBlo::GetTableItem(id);
  const int64_t have = Root().GetItemCountById(id, msg::ItemBaseType::ITEM);
  icon->InitItem(id, msg::ItemBaseType::ITEM, have, true);
  nameText = std::string(FieldOr(item, &TableItem::name, ""));
  rate = std::string(FieldOr(item, &TableItem::intro, ""));
  int lowest = 0;
  // No row means that the item is still locked at this level. Its bonus and limit then fall back
  // to 0, which leaves nothing to select, and lowest goes into the unlock text.
  const auto* limit = TableEquipRefineBlo::GetRefineLimitByLevel(refineLevel, id, lowest);
  unLockContent.SetActive(limit);
  unLockLevel.SetActive(!limit);
  addRate = FieldOr(limit, &TableEquipRefineItemLimit::addRate, 0.0);
  const int most = FieldOr(limit, &TableEquipRefineItemLimit::LimitNum, 0);
  unLockLevel = T("LevelUnlock", lowest);
  useLimit = T("Forge_AtMost", most);
  // A limit of 5 with 3 in the bag allows 0 to 3.
  count->Init(0, static_cast<int>(std::min<int64_t>(most, have)));
  count->Add(used);
  // A line that is filled again would otherwise collect one more callback each time.
  count->onValueChange.RemoveAll();
  count->onValueChange.Add([changed = std::move(changed)](int) { changed(); });
}

void RefineUpRatePage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<Parameter>();
  currRefineLev = T("numberLv", param.refineLevel);
  nextRefineLev = T("numberLv", param.refineLevel + 1);
  orginalRate = T("UfCombatPagePercent", param.orginalRate);
  constexpr int helpsRefining = 1029;
  itemPref.Show(TableItemBlo::GetItemsByFunction(helpsRefining), [&](RefineUpRateItem& line, const TableItem* item) {
    const auto used = Find(param.useList, &msg::ItemBase::id, item->itemId);
    line.SetItem(item->itemId, param.refineLevel, used ? used->num : 0, {this, &RefineUpRatePage::RefreshExtraRate});
  });
  // Shows the total of the restored amounts without waiting for a first change.
  RefreshExtraRate();
}

static double SumOf(std::span<const Handle<RefineUpRateItem>> lines) {
  double sum = 0;
  // Two of an item that adds 3 and one that adds 5 give 11.
  for (const auto& line : lines) sum += line->GetAddRate();
  return sum;
}

void RefineUpRatePage::RefreshExtraRate() { extraRate = T("UfCombatPagePercent", SumOf(itemPref.Shown())); }

void RefineUpRatePage::OnClickOK() {
  ItemList chosen;
  for (const auto& line : itemPref.Shown())
    if (const auto item = line->Chosen(); item.num > 0) chosen.push_back(item);
  // The list and the sum are both taken from the lines before the page closes.
  const double added = SumOf(itemPref.Shown());
  Close();
  EventManager::TriggerEvent(CommonEvent::ON_SELECT_UP_REFINE_RATE_ITEMS, chosen, added);
}

template ClassInfo& ClassInfo::Of<RefineUpRateItem>();
