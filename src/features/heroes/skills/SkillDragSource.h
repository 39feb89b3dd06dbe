#pragma once
#include "data/heroes/SkillData.h"
#include "engine/templates/Ui.h"

class ScrollView;
class SkillDragPanel;

// Lets a skill be picked up, from the tree or from its slot. Where nothing can be picked up, the list scrolls.
class SkillDragSource : public Component {
 public:
  void Refresh(std::shared_ptr<SkillData> skill, bool isSlot);

  void OnPotentialDrag(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;

 private:
  bool CanPickUp() const;

  std::shared_ptr<SkillData> curSkill;
  bool isEquipSolt = false;
  Handle<SkillDragPanel> panel;  // while something is dragged
  Handle<ScrollView> list;       // while that is scrolled instead
};
