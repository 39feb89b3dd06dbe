#pragma once
#include "battle/panels/skill_buttons/SkillButtonCostSoul.h"
#include "data/heroes/HeroData.h"
#include "engine/widgets/Button.h"
#include "features/heroes/skills/SkillDragSource.h"
#include "render/effects/OneShotObject.h"
#include "ui/pictures/TextureKit.h"

// One of a hero's places for skills that are used in battle.
class SkillEquipSolt : public Component {
 public:
  Callback<void(std::shared_ptr<SkillData>)> onSelect;

  void Init(const SkillOnData* skillon);  // none: an empty one

  Ui<OneShotObject> effect{this, "effect"};  // for a skill that has just been put here

 private:
  void OnSoltClick() { onSelect(curSkill); }

  Ui<Button> soltBtn{this, "soltBtn", &SkillEquipSolt::OnSoltClick};
  Ui<TextureKit> icon{this, "icon"};
  Ui<Node> emptyMark{this, "emptyMark"};
  Maybe<SkillButtonCostSoul> costSoulObj{this, "costSoulObj"};
  Maybe<Node> finalSingal{this, "finalSingal"}, ultimateSingal{this, "ultimateSingal"};
  Needs<SkillDragSource> dragSource{this};
  std::shared_ptr<SkillData> curSkill;
};
