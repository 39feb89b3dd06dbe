/*
 * Shows a skill's name and hides itself again once OnFrame has counted the given seconds down.
 */
#include "battle/panels/overlays/BattleSkillNamePanel.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "tables/TableTextBlo.h"
#include "ui/tweens/TweenerCtrl.h"

static Class<BattleSkillNamePanel> skillNamePanelEntry{"BattleSkillNamePanel"};

void BattleSkillNamePanel::Show(const std::string& skillName, bool isFinal, float seconds) {
  // A new skill replaces the time left instead of adding to it: 2 seconds asked for with 1 still
  // to go make 2, not 3.
  duration = seconds;
  skillNameLabel = skillName;
  skillAttributeLable = isFinal ? T("battle_skill_attrTip") : "";
  node.SetActive(true);
  TweenerCtrl::Replay(node);
}

void BattleSkillNamePanel::InitSkillAttrPos(FightType fightType) {
  constexpr Vec2 normalVec{16.7f, -94.5f}, secretVec{16.7f, -134};
  node.rect->SetAnchored(fightType == FightType::SecretPlaceFight ? secretVec : normalVec);
}

void BattleSkillNamePanel::OnFrame() {
  if ((duration -= TheClock().delta) <= 0) Hide();
}
