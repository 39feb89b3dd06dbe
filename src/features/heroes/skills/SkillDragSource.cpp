#include "features/heroes/skills/SkillDragSource.h"

#include "engine/input/PointerEvent.h"
#include "engine/lists/ScrollView.h"
#include "features/heroes/skills/SkillDragPanel.h"

static Class<SkillDragSource> skillDragSourceEntry{"SkillDragSource"};

void SkillDragSource::Refresh(std::shared_ptr<SkillData> skill, bool isSlot) {
  curSkill = std::move(skill);
  isEquipSolt = isSlot;
}

bool SkillDragSource::CanPickUp() const {
  return curSkill && curSkill->IsUnlock() && curSkill->skillType != msg::SkillType::passive_skill &&
         curSkill->skillType != msg::SkillType::default_skill;
}

void SkillDragSource::OnPotentialDrag(PointerEvent& event) {
  if (auto* scroll = node.GetAbove<ScrollView>()) scroll->OnPotentialDrag(event);
}

void SkillDragSource::OnBeginDrag(PointerEvent& event) {
  panel = CanPickUp() ? node.GetAbove<SkillDragPanel>() : nullptr;
  list = panel ? nullptr : node.GetAbove<ScrollView>();
  if (panel) panel->PickUp(curSkill);
  if (list) list->OnBeginDrag(event);
}

void SkillDragSource::OnDrag(PointerEvent& event) {
  if (panel) panel->Move(event);
  if (list) list->OnDrag(event);
}

void SkillDragSource::OnEndDrag(PointerEvent& event) {
  if (list) list->OnEndDrag(event);
  if (panel) panel->CheckEndDrag(event, isEquipSolt);
  panel = nullptr;
  list = nullptr;
}
