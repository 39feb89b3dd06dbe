/*
 * Shows one offered row: its kind, its three candidates and the one chosen. The choice is written
 * into the row that SeaTreasureCtrl holds; the cell keeps just the row's index and looks the row
 * up anew each time. A pick runs from a candidate through SetSelectReward to ShowChosen, which
 * also raises an event for a hero or a ship so that the page can show the model.
 */
#include "features/sea_treasure/pages/SeaMysteryReward.h"

#include "data/items/BagExtraFunction.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "framework/events/EventManager.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"

static const Class<SeaMysteryCandidate> seaMysteryCandidateEntry{"SeaMysteryCandidate"};
static const Class<SeaMysteryReward> seaMysteryRewardEntry{"SeaMysteryReward"};

static std::string NameOf(const msg::ItemBase& item) {
  if (item.type == msg::ItemBaseType::HERO) return std::string(TableHeroBlo::GetHeroName(item.id));
  if (item.type == msg::ItemBaseType::SHIP) {
    return std::string(FieldOr(TableShipBlo::GetTableShip(item.id), &TableShip::shipName, ""));
  }
  return BagExtraFunction::GetCellName(item.id, item.type);
}

void SeaMysteryCandidate::SetData(const msg::ItemBase& item) {
  // A count is shown from 2 upwards; a single thing passes NoCount.
  icon->Refresh(item, item.num > 1 ? int64_t{item.num} : CommonIcon::NoCount, false, true);
  itemName = NameOf(item);
}

// None where the server has sent no such row, or one without its three things.
static msg::Ref<msg::SelectItemModel> RowOf(int index) {
  const auto& rows = SeaTreasureCtrl::Instance().selectItems;
  const auto row = At(rows, index);
  return row && row->item.size() == 3 ? row : nullptr;
}

static msg::ItemBase ThingIn(const msg::SelectItemModel& row, int which) {
  return CommonMethod::ParseItemBaseOne(row.item[static_cast<size_t>(which)]);
}

void SeaMysteryReward::OnCreate() {
  toggle->onChange.Add({this, &SeaMysteryReward::OnClickItem});
  for (int i = 0; i < candidates.Count(); ++i) candidates[i].onPick = [this, i] { SetSelectReward(i); };
  // A press on the chosen thing flips the toggle, and the list opens or folds through the toggle's
  // onChange.
  chosen->onPick = [this] { toggle->SetOn(!toggle->On()); };
}

void SeaMysteryReward::SetRewardsUI(int index) {
  itemIndex = index;
  CloseSelectItems();
  // Called directly as well, so the list is folded even if the toggle was off already and reports
  // no change.
  OnClickItem(false);
  const auto row = RowOf(index);
  node.SetActive(row != nullptr);
  if (!row) return;
  kind = T(fmt::format("SeaTreasure_Kind{}", int{row->type}));
  for (int i = 0; i < candidates.Count(); ++i) candidates[i].SetData(ThingIn(*row, i));
  ShowChosen();
}

void SeaMysteryReward::SetSelectReward(int index) {
  const auto row = RowOf(itemIndex);
  if (!row) return;
  // Stored in the shared row, so the choice outlives this cell and is found again when the rows
  // are refilled.
  row->index = index;
  ShowChosen();
}

void SeaMysteryReward::ShowChosen() {
  const auto row = RowOf(itemIndex);
  // Both callers have made sure that the row exists, and RowOf that it holds three things. The
  // clamp keeps the index within them: -1 picks the first, 7 the third.
  const int index = std::clamp(int{row->index}, 0, 2);
  const auto thing = ThingIn(*row, index);
  chosen->SetData(thing);
  for (int i = 0; i < candidates.Count(); ++i) candidates[i].SetChosen(i == index);
  // Raised on the first fill too, not just after a pick, so a model stands in the yard from the
  // start. Other kinds raise nothing.
  if (row->type == SeaTreasureCtrl::HERO) EventManager::TriggerEvent(CommonEvent::ST_SELECT_HERO, int{thing.id});
  if (row->type == SeaTreasureCtrl::SHIP) EventManager::TriggerEvent(CommonEvent::ST_SELECT_SHIP, int{thing.id});
}

void SeaMysteryReward::OnClickItem(bool isOn) {
  allRewards.SetActive(isOn);
  chosen->SetChosen(isOn);
}
