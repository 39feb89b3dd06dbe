/*
 * Lets the player choose target properties and a limit for automatic reforging, then starts the
 * run. DoOpen builds the choices from the tables and asks the server for the saved plan, whose
 * reply is laid over the defaults by RefreshPanelBySave. SaveAndStart checks the choices, stores
 * them on the server and only then opens the page that does the work. A UR piece has no targets,
 * only a limit.
 */
#include "features/equipment/auto_reforge/WeaponAutoRepairCondition.h"

#include "data/common/Properties.h"
#include "data/items/BagData.h"
#include "data/player/PlayerRoleData.h"
#include "queries/TableEquipmentBlo.h"
#include "tables/TableEquipReIdentifyRandProp.h"

static PageClass<WeaponAutoRepairCondition> weaponAutoRepairConditionEntry{"UIFormationPage/UIEquipAutoRecoinPage",
                                                                           SleepingPopUp};
static constexpr int weaponPlan = 2;

WeaponAutoData WeaponAutoRepairCondition::Sample() {
  for (const auto& cell : Bag().CellsOf(msg::BagType::CUSTOM_EQUIP_BAG)) {
    const auto* row = cell->isFill ? TableEquipmentBlo::GetTableEquip(cell->cellInfo->itemId) : nullptr;
    if (row && row->isUREquip != 1 && row->randPropId != "0") return {cell->item->itemGuid, row->equipId};
  }
  return {};
}

void WeaponAutoRepairCondition::DoOpen() {
  QXPage::DoOpen();
  const auto piece = Params().GetOr(WeaponAutoData{});
  const auto* row = TableEquipmentBlo::GetTableEquip(piece.equipId);
  if (!row) return Close();
  data = {.uid = piece.equitmentUid, .maxRepairNum = minNum, .costs = CommonMethod::ParseItemBase(row->reIdentifyCost)};
  equipName = std::string(row->name);
  repairNum->ShowUnit(false);
  repairNum->SetArea(minNum, maxNum);

  const auto owned = Role().GetEquipByGuid(data.uid, true);
  isUR = owned && owned->isUREquip == 1;
  const auto props = PropsOf(text::ParseOr(row->randPropId, 0), text::ParseOr(row->rarePropId, 0));
  targets->SetActive(!isUR && !props.empty());
  for (int i = 0; i < items.Count() && targets->Active(); ++i) {
    items[i].InitDrop(props);
    items[i].InitItem(false, props[static_cast<size_t>(i) < props.size() ? i : 0].id, 0);
  }
  // Listens before it asks, so the reply finds its handler.
  On(&WeaponAutoRepairCondition::RefreshPanelBySave);
  Tell(msg::CSGetAutoRefreshPlan{.type = weaponPlan});
}

void WeaponAutoRepairCondition::DoReturn() {
  // The piece may have gone while another page was on top.
  if (!Find(Role().GetAllEquips(false), &EquipData::equipUid, data.uid)) Close();
}

// From the first value that a row names up to the highest of all.
static void Widen(ReforgedProp& prop, const TableEquipReIdentifyRandProp& row) {
  const double unit = CommonMethod::GetPropIsPercent(prop.id) ? 100 : 1;
  for (const auto zone : {row.valueZone1, row.valueZone2, row.valueZone3, row.valueZone4, row.valueZone5,
                          row.valueZone6, row.valueZone7, row.valueZone8, row.valueZone9, row.valueZone10}) {
    for (const auto value : text::Split(zone, ",", text::Empty::Drop)) {
      constexpr double rounding = 1e-6;  // 100 x 0.29 must not become 28
      // A list "0.05,0.29" of a percentage gives 5 and 29. Text that is no number counts as 0, and
      // the upper bound keeps the cast within int.
      const int number = static_cast<int>(std::clamp(text::ParseOr(value, 0.0) * unit + rounding, 0.0, 1e9));
      // Takes the first value in table order, which need not be the smallest. Numbers are at least
      // 0 here, so -1 can only mean that none has been seen.
      if (prop.low == -1) prop.low = number;
      prop.high = std::max(prop.high, number);
    }
  }
}

std::vector<ReforgedProp> WeaponAutoRepairCondition::PropsOf(int randGroup, int rareGroup) const {
  std::vector<ReforgedProp> props;
  // A property found in both groups gets one entry with a joint range, whose low end comes from
  // the random group if that names a value.
  for (const int group : {randGroup, rareGroup}) {
    for (const TableEquipReIdentifyRandProp* row : tableEquipReIdentifyRandPropDao) {
      if (row->propGroupId != group) continue;
      auto known = std::ranges::find(props, row->propType, &ReforgedProp::id);
      if (known == props.end()) {
        props.push_back({row->propType, CommonMethod::GetPropertyName(row->propType)});
        // push_back may move the vector's storage, so the iterator has to be taken anew.
        known = std::prev(props.end());
      }
      Widen(*known, *row);
    }
  }
  return props;
}

void WeaponAutoRepairCondition::RefreshPanelBySave(const msg::SCGetAutoRefreshPlan& saved) {
  for (const auto& plan : saved.plans) {
    const int index = plan->index;
    // A saved line counts only if the page has a line for it; the rest keep their defaults.
    if (isUR || index < 0 || index >= items.Count()) continue;
    items[index].InitItem(plan->isSelect == 1, plan->propId,
                          static_cast<int>(std::clamp<double>(plan->propMax, 0, 1e9)));
  }
  // A saved limit outside the page's range is ignored, and the lowest stays.
  if (saved.maxTimes >= minNum && saved.maxTimes <= maxNum) repairNum->SetValue(saved.maxTimes);
}

bool WeaponAutoRepairCondition::CheckCanStart() const {
  if (isUR) return true;
  std::set<int> chosen;
  for (const auto& item : items) {
    const auto* prop = item->GetCurSelect();
    if (!item->IsSelected() || !prop) continue;
    // selectProps is keyed by property, so a second line with the same one would overwrite the
    // first target.
    if (!chosen.insert(prop->id).second) return Tip(T("AutoRepairEqiupSelectSame", prop->name)), false;
  }
  if (chosen.empty()) Tip(T("AutoRepairShipNoSelect"));
  return !chosen.empty();
}

Routine WeaponAutoRepairCondition::SaveAndStart() {
  if (!CheckCanStart()) co_return;
  data.maxRepairNum = repairNum->GetValue();
  // If saving fails the page stays open, and the next press must not find the targets of the last
  // one.
  data.selectProps.clear();
  msg::CSSaveAutoRefreshPlan plan{.type = weaponPlan, .maxTimes = data.maxRepairNum};
  for (int i = 0; i < items.Count() && !isUR; ++i) {
    const auto* prop = items[i].GetCurSelect();
    if (!prop) continue;
    const bool isSelected = items[i].IsSelected();
    // Only selected lines become targets, but the others are saved as well, so they come back with
    // their property and value.
    if (isSelected) data.selectProps[prop->id] = items[i].Least();
    plan.plans.push_back(msg::AutoRefreshPlan{
        .index = i, .propId = prop->id, .propMax = static_cast<double>(items[i].Least()), .isSelect = isSelected});
  }
  // Without a reply no run starts, and the player can press again.
  if (!co_await Ask(std::move(plan))) co_return;
  OpenPage("ShipSkill/ShipSKillAutoRefinePausePage", data);
  Close();
}

void WeaponAutoRepairItem::InitDrop(std::vector<ReforgedProp> value) {
  props = std::move(value);
  std::vector<Dropdown::Option> names;
  for (const auto& prop : props) names.push_back({prop.name, nullptr});
  selectDrop->SetOptions(std::move(names));
}

// A property that this piece cannot get leaves the line as it is.
void WeaponAutoRepairItem::InitItem(bool isSelect, int propId, int value) {
  const auto found = std::ranges::find(props, propId, &ReforgedProp::id);
  if (found == props.end()) return;
  toggle = isSelect;
  const int index = static_cast<int>(found - props.begin());
  selectDrop = index;
  // Sets the range before the value: SetArea goes to the low end and would undo a value that was
  // set earlier.
  OnDropChange(index);
  numItem->SetValue(value);
}

void WeaponAutoRepairItem::OnDropChange(int index) {
  if (index < 0 || index >= std::ssize(props)) return;
  numItem->ShowUnit(CommonMethod::GetPropIsPercent(props[index].id));
  // A property without values in the table still has high at -1 and leaves the range as it was.
  if (props[index].high >= 0) numItem->SetArea(props[index].low, props[index].high);
}

// Points into props, so the result holds only until InitDrop replaces them. It is null when the
// dropdown's index has no entry.
const ReforgedProp* WeaponAutoRepairItem::GetCurSelect() const {
  const int index = selectDrop->Value();
  return index >= 0 && index < std::ssize(props) ? &props[index] : nullptr;
}
