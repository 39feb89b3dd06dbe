#pragma once
#include "data/heroes/HeroData.h"
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// One skill in a list: what it is called, what it does, and whether it is an ultimate or a finishing one.
class SkillIntroductionItem : public Component {
 public:
  void InitSkillDes(const HeroData& hero, int skillId);  // the hero's own, with its level
  void InitSkillDes(int skillId);

 private:
  void Show(const SkillData& skill);

  Ui<TextureKit> m_skillIcon{this, "m_skillIcon"};
  Ui<GroupSpriteKit> m_groupSpriteKit{this, "m_groupSpriteKit"};
  Ui<Text> m_skillNameText{this, "m_skillNameText"}, m_skillDesText{this, "m_skillDesText"};
  Ui<Text> m_skillTypeText{this, "m_skillTypeText"};
};
