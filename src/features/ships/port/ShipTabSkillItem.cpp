/*
 * Switches a slot between no place, locked, open without a skill, and filled, and keeps isOpen and
 * IsHaveSkill in step with what is shown.
 */
#include "features/ships/port/ShipTabSkillItem.h"

#include "base/Find.h"
#include "features/ships/port/ShipSkillText.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/UIEffectManager.h"

static Class<ShipTabSkillItem> shipTabSkillItemEntry{"ShipTabSkillItem"};

void ShipTabSkillItem::SetEmptyState(bool isEmpty) {
  emptyState.SetActive(isEmpty);
  normalState.SetActive(!isEmpty);
  if (isEmpty) isOpen = IsHaveSkill = false;
}

void ShipTabSkillItem::SetLockContent(int index, const ShipData& ship) {
  SetEmptyState(false);
  isOpen = IsHaveSkill = false;
  lockContent.SetActive(true);
  skillContent.SetActive(false);
  unGetContent.SetActive(false);
  const auto levels = SkillUnlockLevels(ship.shipId);
  // Levels are stored one lower than shown, so 4 reads as 5. If the table has no level for this
  // slot, the text is left alone.
  if (const int* level = At(levels, index)) lockDesc = T("shipSkillUnLockLev", *level + 1);
}

void ShipTabSkillItem::SetItem(const msg::ShipSkillInfo& skill, const ShipData& ship) {
  Index = skill.index;
  if (skill.openState != 1) return SetLockContent(Index, ship);
  SetEmptyState(false);
  isOpen = true;
  IsHaveSkill = !skill.attributes.empty();
  lockContent.SetActive(false);
  skillContent.SetActive(IsHaveSkill);
  unGetContent.SetActive(!IsHaveSkill);
  if (!IsHaveSkill) return;
  quality = skill.quality;
  frame = ShipData::GetSkillQualityFrame(quality);
  ShowShipSkill(skill.attributes, *skillIcon, *skillDesc);
}

void ShipTabSkillItem::ShowEffect() {
  // Acts like a click, so the owner's handler also runs if the slot is open.
  OnItemClick();
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Ship_Skill_Reset2, &frame->node);
  // The circle effects are numbered in order of quality: 2 plays the green one, 3 the next id.
  // Other qualities get no circle.
  if (quality >= msg::ShipSkillQuality::GREEN_SKILL && quality <= msg::ShipSkillQuality::ORANGE_SKILL)
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Ship_Circle_Green + quality - 2, &skillIcon->node);
}

template ClassInfo& ClassInfo::Of<ShipTabSkillItem>();
