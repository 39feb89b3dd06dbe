#pragma once
#include "features/heroes/info/DetailProperty.h"
#include "features/heroes/info/SubMemberTab.h"
#include "features/heroes/UIFormationTab.h"

// Who the hero is, in words and numbers.
class HeroIntroductionPageTab : public UIFormationTab {
 public:
  void OnShowTab() override;
  void ReShowTab() override { RefreshData(); }

 private:
  void RefreshData();

  Ui<Text> m_nameText{this, "m_nameText"}, m_fightpowerText{this, "m_fightpowerText"};
  Ui<Text> m_ExpeditionSkillText{this, "m_ExpeditionSkillText"};
  Ui<Text> m_qualityText{this, "m_qualityText"};
  Ui<GroupSpriteKit> m_HeroStar{this, "m_HeroStar"};
  Ui<DetailProperty> m_PropertyPage{this, "m_PropertyPage"};
  Ui<SubMemberTab> m_SubMemberTab{this, "m_SubMemberTab"};
};
