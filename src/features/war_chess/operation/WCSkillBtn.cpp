/*
 * Shows one active skill of a piece and turns a tap on it into the choice of that skill. SetItem
 * finds the skill and its cost, and RefreshSkillBtn greys the icon by what the piece can afford
 * and may cast. A tap passes the same two conditions again, then goes out as ON_WC_CLICK_SKILL,
 * which WCUnitOperateManager hears, and lets the panel above offer cancelling.
 */
#include "features/war_chess/operation/WCSkillBtn.h"

#include "battle/skills/BattleHeroSkill.h"
#include "battle/skills/BattleHeroSkillContainer.h"
#include "battle/units/BattleHero.h"
#include "engine/looks/Material.h"
#include "engine/looks/Shader.h"
#include "engine/templates/Class.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/operation/WCSkillCtrl.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/events/EventManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pictures/ShowPicture.h"

template ClassInfo& ClassInfo::Of<WCSkillBtn>();
static Class<WCSkillBtn> warChessSkillEntry{"WCSkillBtn"};

// One whose battle hero is yet to come keeps what it shows.
void WCSkillBtn::SetItem(WCUnitHero& hero, int skillIndex) {
  wcHero = hero;
  const BattleHero* shown = WarChess().GetBattleHero(hero.unitId);
  if (!shown) return;
  const auto* slot = shown->GetSkillContainer(SkillClassType::ActiveSkill, skillIndex);
  curSkill = slot ? slot->currentSkill : nullptr;
  node.SetActive(bool(curSkill));
  if (!curSkill) {
    if (clickEffect) clickEffect->Clear();
    return;
  }
  ShowPicture(*icon, TextureType::SKILL, curSkill->GetSkillIcon());
  costAp = curSkill->GetActionPointCost();
  costSoul->SetSoulNum(costAp);
  RefreshSkillBtn();
}

void WCSkillBtn::RefreshSkillBtn() {
  if (!curSkill || !wcHero) return;
  // With a cost of 3 and 2 points left the icon turns grey, yet it still takes taps so that
  // OnSkillClick can say why.
  const bool isUsable = wcHero->apCount >= costAp && wcHero->isCanReleaseSkill;
  if (auto* picture = icon->Picture()) {
    picture->SetMaterial(isUsable ? nullptr : std::make_shared<Material>(Shader::Find("UI/Gray")));
  }
}

void WCSkillBtn::OnSkillClick() {
  // IsCanOperation comes last because it shows a tip of its own while the piece walks.
  if (!curSkill || !wcHero || !WarChess().operateManager || !WarChess().operateManager->IsCanOperation()) return;
  auto& tips = GlobalLazyMessageManager::Instance();
  if (wcHero->apCount < costAp) return tips.CreateGlobalPopTip("SkillCast_Tip_Lake_Soul");
  if (!wcHero->isCanReleaseSkill) return tips.CreateGlobalPopTip("cannot_release_skill");
  if (clickEffect) clickEffect->Fire();
  EventManager::TriggerEvent(CommonEvent::ON_WC_CLICK_SKILL, curSkill->skillId);
  if (auto* panel = node.GetAbove<WCSkillCtrl>()) panel->OnClickSkill();
}
