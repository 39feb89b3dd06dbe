/*
 * Shows a ship's level, free points and attributes, and handles refits, spending points and taking
 * them back. Each click only sends a request; the page changes when a reply with the same ship's
 * guid has refreshed shipData. Spending and resetting redraw at once through TakeShip, while a
 * refit runs through ShowReform, which times the effects and then counts the points up. That count
 * works on prePoint, the number on screen, and can be stopped at any moment by ShowLevelAndPoints.
 */
#include "features/ships/reform/ShipAddPointPage.h"

#include "base/Find.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/ships/Events.h"
#include "features/ships/port/ShipSkillText.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"

static PageClass<ShipAddPointPage> shipAddPointPageEntry{"ShipAddPointPage", PopUp};

using namespace UIEffectResId;

ShipAddPointPage::Parameter ShipAddPointPage::Sample() { return First(Role().GetAllHaveShipData()); }

void ShipAddPointPage::DoOpen() {
  QXPage::DoOpen();
  shipData = Param<Parameter>();
  if (!shipData) return Close();
  On(&ShipAddPointPage::SCShipReform);
  On(&ShipAddPointPage::SCChangeShipPropPoint);
  On(&ShipAddPointPage::SCResetShipPropPoint);
  On(CommonEvent::ON_SHIP_ADD_POINT, &ShipAddPointPage::OnAddedByItems);

  shipName = std::string(shipData->shipName);
  addBtn.SetActive(TableConfig::showShipAddPointBtn == 1);
  ShowLevelAndPoints();
  SetLevelUpCost();
  // Rows for attributes that this ship does not have get no cell.
  const auto isHers = [this](const TableShipProp& row) {
    return bool(Find(shipData->propList, &msg::ShipPropValue::shipPropType, row.propId));
  };
  // Cells are handed out anew by Show, so old entries must not be left to point at them.
  pool.clear();
  itemPref.Show(All(tableShipPropDao, isHers), [this](ShipAddPointItem& cell, const TableShipProp* row) {
    cell.SetItem(*row, *shipData, {this, &ShipAddPointPage::OnAddPoint});
    pool[row->propId] = cell;
  });
  ShowAttributes();
}

void ShipAddPointPage::ShowAttributes() {
  for (const auto& value : shipData->propList) {
    const auto cell = pool.find(value->shipPropType);
    if (cell == pool.end()) continue;
    cell->second->SetMaxValue(GetMaxPropValue(value->shipPropType));
    cell->second->SetValue(value->pointNum);
  }
}

int ShipAddPointPage::GetMaxPropValue(int attribute) const {
  const auto* row = TableShipBlo::GetTableShipReform(shipData->shipId, shipData->level);
  // Without a row or an entry the limit is 0, and the cell then refuses every click.
  return row ? ShipData::ParseOptString(row->pointLimit).GetOr(attribute, 0) : 0;
}

// As they are by now, also where the new ones were still being counted.
void ShipAddPointPage::ShowLevelAndPoints() {
  counting.Stop();
  prePoint = shipData->pointNum;
  leftPoint = prePoint;
  shipLevel = shipData->level + 1;
  // Looks one level ahead: at level 4 it is true if 5 is among the levels that open a slot.
  isUnlockSkill = std::ranges::count(SkillUnlockLevels(shipData->shipId), shipData->level + 1) > 0;
  levelUpTips.SetActive(isUnlockSkill);
}

void ShipAddPointPage::SetLevelUpCost() {
  // Ends the lock that SCShipReform put on the button.
  levelUpBtn->SetInteractable(true);
  // The cost of a refit stands in the row of the level it leads to; without such a row the ship is
  // at her last level.
  const auto* next = TableShipBlo::GetTableShipReform(shipData->shipId, shipData->level + 1);
  levelUpContent.SetActive(next);
  maxLevelContent.SetActive(!next);
  const ItemList costs = CommonMethod::ParseItemBase(next ? next->reformCost : "");
  costParent->RefreshUI(&costs, true);
  isLevelCostEnough = std::ranges::all_of(
      costs, [](const auto& cost) { return Root().GetItemCountById(cost->id, cost->type) >= cost->num; });
}

void ShipAddPointPage::OnLevelUp() {
  if (!isLevelCostEnough) return Tip(T("materialLess"));
  Ask(msg::CSShipReform{.guid = shipData->guid});
}

void ShipAddPointPage::SCShipReform(const msg::SCShipReform& reply) {
  if (!reply.shipInfo || reply.shipInfo->guid != shipData->guid) return;
  // The flag still speaks of the level just reached. It is copied because ShowLevelAndPoints turns
  // it to the following level before ShowReform needs it.
  const bool opensSlot = isUnlockSkill;
  shipData->Refresh(*reply.shipInfo);
  // Stays off until ShowReform calls SetLevelUpCost, so no second refit starts during the first
  // effects.
  levelUpBtn->SetInteractable(false);
  ShowAttributes();
  Run(ShowReform(opensSlot));
  EventManager::TriggerEvent(CommonEvent::ON_SHIP_LEVEL_UP);
}

Routine ShipAddPointPage::ShowReform(bool opensSlot) {
  // These effects sit on the icons of the cost just paid, so they must play before SetLevelUpCost
  // replaces the icons.
  for (const auto& icon : costParent->Icons())
    if (icon->node.Active()) UIEffectManager::PlayEffectImmediate(EffectId_Ship_LevelUp_CostIcon, &icon->node);
  co_await Seconds(1.5f);
  SetLevelUpCost();
  UIEffectManager::PlayEffectImmediate(EffectId_Ship_Evolve_Success, &node);
  co_await Seconds(0.5f);
  // Runs on its own, so the count can be stopped while the effect for a new slot still follows.
  counting = Run(SetPointTween());
  if (!opensSlot) co_return;
  co_await Seconds(1.5f);
  UIEffectManager::PlayEffectImmediate(EffectId_Ship_Skill_UnLock, &node);
}

void ShipAddPointPage::OnAddedByItems() {
  // A count under way has its end fixed, so a new one takes over from the number now shown.
  counting.Stop();
  counting = Run(SetPointTween());
}

Routine ShipAddPointPage::SetPointTween() {
  tween->ResetToBeginning();
  tween->PlayForward();
  UIEffectManager::PlayEffectImmediate(EffectId_Ship_LevelUp_Number, shipLevel->node.Parent());
  // From 3 shown to 6 owned takes three steps of 0.1 seconds. If there are not more points than
  // shown, the loop is skipped.
  for (const int end = shipData->pointNum; prePoint < end;) {
    co_await Seconds(0.1f);
    leftPoint = ++prePoint;
  }
  // Sets the final number from the data, which may have changed during the count, and moves the
  // level and the slot hint on.
  ShowLevelAndPoints();
}

void ShipAddPointPage::OnAddPoint(int attribute) {
  if (shipData->pointNum < 1) return Tip(T("pointLess"));
  Ask(msg::CSChangeShipPropPoint{.guid = shipData->guid, .propType = attribute});
}

void ShipAddPointPage::TakeShip(const msg::Ref<msg::ShipInfo>& info) {
  // A reply can belong to another ship, which must not overwrite this one.
  if (!info || info->guid != shipData->guid) return;
  shipData->Refresh(*info);
  ShowAttributes();
  ShowLevelAndPoints();
}

Routine ShipAddPointPage::ResetPoints() {
  const msg::ItemBase cost = CommonMethod::ParseItemBaseOne(TableConfig::ShipPointResetCost);
  const int64_t have = Root().GetItemCountById(cost.id, cost.type);
  if (!co_await Confirm({.title = T("Tip"), .content = T("resetConfirm", have), .boxType = BoxType::TwoButtom}))
    co_return;
  // Counted again, because the amount may have changed while the question was open.
  if (Root().GetItemCountById(cost.id, cost.type) < cost.num) co_return Tip(T("materialLess"));
  Ask(msg::CSResetShipPropPoint{.guid = shipData->guid});
}
