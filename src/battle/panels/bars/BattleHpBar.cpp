/*
 * Draws one unit's values and decides in each frame where its bar belongs. OnHpChange redraws and
 * grants showing time; Follow spends that time and places the bar over the head. Hide ends the
 * showing until something calls Show again, while Park only moves the bar away, so a later Follow
 * can bring it back.
 */
#include "battle/panels/bars/BattleHpBar.h"

#include "base/Clock.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/packages/ShieldValueManager.h"
#include "battle/panels/HeadAnchor.h"
#include "battle/units/BattleHero.h"
#include "engine/cameras/Camera.h"
#include "queries/TableEquipRefineBlo.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "render/models/ModelRenderKit.h"
#include "tables/TableSailorModel.h"

void BattleHpBar::Init(BattleHero& hero) {
  curObj = hero;
  buffMgr->Init(hero);
  buffMgr->UpdateBuffIcons();
  hpBar->SetPaint(hero.camp == FightCampEnum::Right ? theme::Paint::FilledRed : theme::Paint::Filled);
  RefreshLevel();
  OnHpChange(true);
  SetRefineMasterFrame(hero.refineMasterId);
  const bool isNamed = SharesItsSide() && hero.ownRole && !hero.ownRole->nickName.empty();
  roleName.SetActive(isNamed);
  if (isNamed) roleName = hero.ownRole->nickName;
}

// Counts the roles with a positive uid in the unit's camp; names appear from two on. Init sets
// curObj before this reads it.
bool BattleHpBar::SharesItsSide() const {
  const auto isPlayer = [](const BattleRole* role) { return role->uid > 0; };
  return CurrentBattle() && std::ranges::count_if(CurrentBattle()->GetBattleRolesByCamp(curObj->camp), isPlayer) > 1;
}

void BattleHpBar::RefreshLevel() {
  if (curObj) levelNum = curObj->heroLevel;
}

void BattleHpBar::SetRefineMasterFrame(int refineMasterId) {
  const auto* master = TableEquipRefineBlo::GetRefineMaster(refineMasterId);
  if (!master) return;
  refineMasterFrame.SetActive(!master->hpBarType.empty());
  refineMasterFrame = master->hpBarType;
}

void BattleHpBar::OnHpChange(bool isForce) {
  if (!curObj || !curObj->shieldValueMgr) return;
  // A negative value or a maximum of zero gives an empty bar instead of a bad division; 30 of 120
  // gives 0.25.
  const auto share = [](double now, double most) { return now >= 0 && most > 0 ? static_cast<float>(now / most) : 0; };
  const BattleHero& hero = *curObj;
  hpBar->SetHealth(hero.hp, hero.maxHp, hero.sourceMaxHp, isForce);
  shieldBar->SetFill(share(hero.shieldValueMgr->shieldValue(), hero.shieldValueMgr->shieldMaxValue()));
  painBar->SetFill(share(hero.pain, hero.maxPain));
  // A unit with a pain maximum shows the pain bar, even at zero, and never the shield. The test
  // reads the fill back, so SetFill must run before it.
  shieldBar.SetActive(hero.maxPain <= 0 && shieldBar->Fill() > 0);
  painBar.SetActive(hero.maxPain > 0);
  buffMgr->DropIconsOfLostBuffs();
  Show(1.5f);
}

void BattleHpBar::OnBuffOn(BattleBuffBase* buff) {
  if (buffMgr->OnBuffOn(buff)) OnHpChange(false);
}

void BattleHpBar::OnBuffOff(BattleBuffBase* buff) {
  if (buffMgr->OnBuffOff(buff)) OnHpChange(false);
}

void BattleHpBar::Show(float duration) {
  // A short request doesn't cut a longer one: with 3 seconds left, asking for 1.5 leaves 3.
  leftTime = std::max(leftTime, duration);
  isShow = true;
}

void BattleHpBar::SetIsAlwaysShow(bool value) {
  isAlwaysShow = value;
  if (value) return OnHpChange(false);
  if (leftTime <= 0) Hide();
}

void BattleHpBar::Hide() {
  leftTime = 0;
  isShow = false;
  Park();
}

bool BattleHpBar::IsShow() const {
  const ModelRenderKit* kit = curObj ? curObj->GetModelRenderKit() : nullptr;
  const ModelTransparentKit* transparency = kit ? kit->GetModelInVisibleKit() : nullptr;
  return isShow && (!transparency || transparency->DefaultTransparentValue > 0);
}

void BattleHpBar::Follow(bool areBarsShown) {
  // Returns before the countdown, so a bar keeps its remaining time while the bars are switched
  // off or its model is invisible.
  if (!areBarsShown || !IsShow()) return Park();
  if (!curObj || !curObj->isAlive) return Hide();
  // Time runs down on a permanent bar too, without hiding it. SetIsAlwaysShow(false) then knows
  // whether to hide it at once.
  if (leftTime > 0 && (leftTime -= TheClock().delta) <= 0 && !isAlwaysShow) return Hide();
  const Camera* camera = MainCamera();
  if (camera && camera->WorldToViewport(curObj->node.Position()).z <= 0) return Park();  // behind a close-up
  const ModelRenderKit* kit = curObj->GetModelRenderKit();
  const TableSailorModel* model = kit ? kit->DictData() : nullptr;
  PlaceOverHead(node, *curObj, model && model->IsHuge >= 1 ? model->HugeModelHpBarHeight : 0);
}
