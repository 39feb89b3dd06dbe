/*
 * Offers the skill it was last given to the SkillDragPanel above it in the tree of nodes, and
 * passes the drag on to that panel.
 */
#include "features/heroes/skills/SkillDragSource.h"

#include "engine/input/PointerEvent.h"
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

bool SkillDragSource::PickUp(PointerEvent&) {
  // Looked up afresh for each drag. A null panel makes PickUp return false and turns Carry and
  // LetGo into no-ops.
  panel = CanPickUp() ? node.GetAbove<SkillDragPanel>() : nullptr;
  if (panel) panel->PickUp(curSkill);
  return bool(panel);
}
void SkillDragSource::Carry(PointerEvent& event) {
  if (panel) panel->Move(event);
}
void SkillDragSource::LetGo(PointerEvent& event) {
  // Only a drag that began in a slot may take the skill off when it ends away from the slots.
  if (panel) panel->CheckEndDrag(event, isEquipSolt);
}
