#pragma once
#include "features/heroes/skills/SkillEquipSolt.h"

struct PointerEvent;

// The five slots of a hero, and the skill that is being dragged onto one of them, to another one or off.
class SkillDragPanel : public Component {
 public:
  UiList<SkillEquipSolt> solts{this, "solts", 5};

  void PickUp(std::shared_ptr<SkillData> skill);
  void Move(const PointerEvent& event);
  void CheckEndDrag(const PointerEvent& event, bool isCanOff);

 private:
  static void OnSkillDragOn(const SkillData& skill, int place);
  static void OnSkillDragOff(const SkillData& skill);

  Ui<TextureKit> dragItem{this, "dragItem"};
  Setting<float> detectRadius{this, "detectRadius", 50.f};  // so near to a slot is a hit
  std::shared_ptr<SkillData> dragged;
};
