/*
 * Lets the player choose an item and a number of uses, and turns them into points for the ship.
 * The selector reports a choice to OnSelectItemChange, which sets the slider's range, and the
 * slider in turn updates the expected reward. Use sends the request, refreshes the shared ship and
 * the selector, and then raises the event on which ShipAddPointPage counts its points up.
 */
#include "features/ships/reform/ShipMaterialAddPointPage.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/ships/Events.h"
#include "queries/TableItemBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"

static PageClass<ShipMaterialAddPointPage> shipMaterialAddPointPageEntry{"ShipMaterialAddPointPage", PopUp};

ShipMaterialAddPointPage::Parameter ShipMaterialAddPointPage::Sample() { return First(Role().GetAllHaveShipData()); }

void ShipMaterialAddPointPage::DoOpen() {
  QXPage::DoOpen();
  shipData = Param<Parameter>();
  if (!shipData) return Close();
  curItemId = 0;
  selectNumCtrl->Init(0, 0);
  itemSelector->Init(shipData, {this, &ShipMaterialAddPointPage::OnSelectItemChange});
  // Must come last: it reports the first choice to OnSelectItemChange, which needs the ship and
  // replaces the zeros set above.
  itemSelector->Refresh();
}

ShipMaterialAddPointPage::Uses ShipMaterialAddPointPage::UsesOf(int itemId) const {
  const auto* row = TableShipBlo::GetTableShipReform(shipData->shipId, shipData->level);
  const ItemList limits = CommonMethod::ParseItemBase(row ? row->itemUseLimit : "");
  const auto limit = Find(limits, &msg::ItemBase::id, itemId);
  const auto used = Find(shipData->itemUseRecord, &msg::KeyValueInt::key, itemId);
  // An item that the level's row does not list has a limit of 0 and cannot be used.
  return {.used = used ? int{used->value} : 0, .limit = limit ? int{limit->num} : 0};
}

std::optional<int> ShipMaterialAddPointPage::PointsOf(int itemId) {
  const auto* row = TableItemBlo::GetTableItem(itemId);
  const auto points = row ? text::Parse<double>(row->extendParams) : std::nullopt;
  // Fractions are cut off, so "2.7" gives 2; a text that is no number gives no value.
  return points ? std::optional(static_cast<int>(*points)) : std::nullopt;
}

void ShipMaterialAddPointPage::OnSelectItemChange(int itemId) {
  curItemId = itemId;
  const Uses uses = UsesOf(itemId);
  const int64_t owned = Root().GetItemCountById(itemId, msg::ItemBaseType::ITEM);
  // With 10 owned, a limit of 5 and 2 used, at most 3 can be chosen. More uses than the limit
  // count as none left.
  const int most = static_cast<int>(std::clamp<int64_t>(owned, 0, std::max(uses.Left(), 0)));
  const auto* row = TableItemBlo::GetTableItem(itemId);
  limitLabel = T("reward_prop_point_num", row ? row->name : "", fmt::format("{}/{}", uses.used, uses.limit));
  // Starts at 1, or at 0 when none can be used.
  selectNumCtrl->Init(std::min(most, 1), most);
}

void ShipMaterialAddPointPage::OnUseNumSliderChange(int count) {
  curNumLabel = count;
  if (curItemId < 1) return;
  const auto points = PointsOf(curItemId);
  if (!points) Log::Error("the item {} does not say how many points it gives", curItemId);
  // Multiplied in 64 bits, so a large count does not overflow; an item without points shows 0.
  rewardLabel = int64_t{points.value_or(0)} * count;
}

void ShipMaterialAddPointPage::OnUseButtonClick() {
  if (curItemId < 1) return Tip(T("reward_skillpoint_fail_msg"));
  const int count = selectNumCtrl->Value();
  if (count > 0) return (void)Run(Use(curItemId, count));
  // With a count of 0, a used-up limit is named first, and otherwise the lack of items.
  Tip(T(UsesOf(curItemId).Left() < 1 ? "reachLimit" : "songli_itemnotenough_tip"));
}

// Item and count are passed in, because the player may choose differently while the reply is
// awaited.
Routine ShipMaterialAddPointPage::Use(int itemId, int count) {
  const auto reply = co_await Ask(msg::CSAddShipPoint{
      .guid = shipData->guid, .item = msg::ItemBase{.id = itemId, .type = msg::ItemBaseType::ITEM, .num = count}});
  if (!reply || !reply->info || reply->info->guid != shipData->guid) co_return;
  shipData->Refresh(*reply->info);
  if (const auto* row = TableItemBlo::GetTableItem(itemId))
    Tip(T("reward_prop_point_num", row->name, count, int64_t{PointsOf(itemId).value_or(0)} * count));
  // Comes after the refresh of the ship, so that the uses left are worked out from the new record.
  itemSelector->Refresh();
  EventManager::TriggerEvent(CommonEvent::ON_SHIP_ADD_POINT);
}
