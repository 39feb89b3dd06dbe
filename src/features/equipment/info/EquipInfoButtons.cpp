/*
 * Decides which buttons the card offers and switches on just those. ButtonsToShow looks at the
 * button style first and then at how the card was opened, leaving bag and preset cards to
 * BagButtons and PresetButtons. ShowButtons sets every button by that list, whose order has no
 * effect on the screen.
 */
#include "data/items/BagCell.h"
#include "features/equipment/info/EquipInfo.h"
#include "framework/switches/SwitchManager.h"
#include "tables/TableConfig.h"
#include "tables/TableEquipment.h"

using Do = EquipFunction;

namespace {
bool IsOpenToPlayer(ModuleSwitchType type) { return SwitchManager::Instance().GetSwitchStatesBySwitchType(type); }
}

EquipInfo::Functions EquipInfo::ButtonsToShow() const {
  if (param.btnStyle == ItemBtnStyle::BagPageStyle) return BagButtons();
  if (param.btnStyle == ItemBtnStyle::WarehouseStyle) return {param.bagSide == 0 ? Do::PutOut : Do::PutIn};
  switch (param.openType) {
    case EquipPageOpenType::PageWithOKBtn:
    case EquipPageOpenType::Prefab: return {Do::Confirm};
    case EquipPageOpenType::Preset: return PresetButtons();
    case EquipPageOpenType::Page: break;
    default: return {};
  }
  if (!equipData->IsIdentify) return {Do::Identify};
  // Without a hero in context, a worn piece could be neither taken off nor moved.
  if (IsWorn() && !currentHero) return {};
  Functions shown;
  // A piece worn by another hero gets Equip as well, and AskEquip then takes it off that hero
  // first.
  if (currentHero) shown.push_back(equipData->owner.Get() == currentHero.get() ? Do::UnEquip : Do::Equip);
  if (IsOpenToPlayer(ModuleSwitchType::Switch_Refine)) shown.push_back(Do::Refine);
  return shown;
}

EquipInfo::Functions EquipInfo::BagButtons() const {
  if (!equipData->IsIdentify) return {Do::Identify};
  Functions shown;
  const auto& row = *equipData->dictData;
  // Stays null without a bag cell, so testing info below also guards the use of bagCell.
  const CellInfo* info = bagCell ? bagCell->cellInfo.get() : nullptr;
  if (IsOpenToPlayer(ModuleSwitchType::Switch_Refine)) shown.push_back(Do::Refine);
  if (TableConfig::reIdentifyBtnVisibility == 1 && (row.isCanreIdentify == 1 || row.isNewReIdentify == 1))
    shown.push_back(Do::ReIdentify);
  if (info && info->canRecycle) shown.push_back(Do::Recycle);
  if (info && info->canDeal && !bagCell->IsBind() && IsOpenToPlayer(ModuleSwitchType::Switch_Deal))
    shown.push_back(Do::Sell);
  if (info && info->isShowBind) shown.push_back(Do::Bind);
  return shown;
}

EquipInfo::Functions EquipInfo::PresetButtons() const {
  if (!equipData->IsIdentify) return {Do::Identify};
  if (!param.isInPreset) return {Do::Regist};
  // When comparing, the piece can be removed from the preset but not replaced.
  return param.isCompare ? Functions{Do::Remove} : Functions{Do::Replace, Do::Remove};
}

void EquipInfo::ShowButtons() {
  const Functions shown = ButtonsToShow();
  // Button i stands for the enum value i + 1, because None has no button: button 0 is Identify (1)
  // and button 13 is Confirm (14). A new function must keep the enum and the buttons in step.
  for (int i = 0; i < buttons.Count(); ++i)
    buttons[i].node.SetActive(std::ranges::count(shown, static_cast<EquipFunction>(i + 1)) > 0);
}
