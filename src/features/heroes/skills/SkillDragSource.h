#pragma once
#include "data/heroes/SkillData.h"
#include "ui/scrolling/PickedUpOrScrolled.h"

class SkillDragPanel;

// Lets a skill be picked up, from the tree or from its slot. Where nothing can be picked up, the list scrolls.
class SkillDragSource : public PickedUpOrScrolled {
 public:
  void Refresh(std::shared_ptr<SkillData> skill, bool isSlot);

 private:
  bool CanPickUp() const;
  bool PickUp(PointerEvent& event) override;
  void Carry(PointerEvent& event) override;
  void LetGo(PointerEvent& event) override;

  std::shared_ptr<SkillData> curSkill;
  bool isEquipSolt = false;
  Handle<SkillDragPanel> panel;  // while something is dragged
};
