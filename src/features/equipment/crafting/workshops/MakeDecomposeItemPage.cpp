/*
 * Fills the shared work dialog with the price of taking ingredients apart and sends the request
 * when its button is pressed. DoOpen subscribes to the reply and passes a complete parameter to
 * Init, which hands counts, energy and level to ShowWork. The reply is passed on as an event only
 * if its result is 1, but the page closes either way.
 */
#include "features/equipment/crafting/workshops/MakeDecomposeItemPage.h"

#include "features/equipment/crafting/workshops/DecomposeItem.h"
#include "features/equipment/crafting/workshops/UIMakeMedicine.h"
#include "features/equipment/Events.h"
#include "queries/TableMedicineBlo.h"

static PageClass<MakeDecomposeItemPage> makeDecomposeItemPageEntry{"MakeDecomposeltemPage", PopUp};

using msg::LifeSkillType::LIFE_COMPOSE_MEDICINE;

DecmItemParams MakeDecomposeItemPage::Sample() {
  const auto* row = TableMedicineBlo::GetDecomposeItem(1, LIFE_COMPOSE_MEDICINE);
  return {CommonMethod::ParseItemBase(FieldOr(row, &TableLifeSkillDecompose::costItems, "")), row};
}

void MakeDecomposeItemPage::DoOpen() {
  On(&MakeDecomposeItemPage::SCDecomposeItem);
  const auto param = Param<DecmItemParams>();
  // Init reads the first ingredient and the row without checking them, so both must be there.
  if (param.data && !param.needItems.empty()) Init(param);
}

void MakeDecomposeItemPage::Init(const DecmItemParams& param) {
  // Kept for the button press: OnBtnClick asks for an entrusted job only if the state was on both
  // here and at that moment.
  isEntrustMedicineState = UIMakeMedicine::EntrustState;
  makeTitle = T(isEntrustMedicineState ? "entrustDecomposePageTitle" : "decomposePageTitle");
  btnTxt = T("decomposeItem_Start");
  const int count = DecomposeItem::CountOf(param.needItems);  // anew, as it also comes back from a shop
  // An entrusted job needs no skill, so its least level is 0.
  ShowWork({.skillType = LIFE_COMPOSE_MEDICINE,
            .itemId = param.needItems.front()->id,
            .needs = param.needItems,
            .energy = {.type = msg::ItemBaseType::ENERGY, .num = param.data->costEnergy},
            .leastLevel = isEntrustMedicineState ? 0 : param.data->skillLevel,
            .possible = count,
            .most = count});
}

void MakeDecomposeItemPage::OnBtnClick() {
  const auto* row = Param<DecmItemParams>().data;
  const bool isEntrust = isEntrustMedicineState && UIMakeMedicine::EntrustState;
  if (row) Ask(msg::CSDecomposeItem{.targetId = row->id, .num = Count(), .isEntrust = isEntrust});
}

void MakeDecomposeItemPage::SCDecomposeItem(const msg::SCDecomposeItem& reply) {
  if (reply.result == 1) EventManager::TriggerEvent(CommonEvent::On_LifeSkill_DecomposeItem, reply);
  Close();
}
