#include "battle/attacks/BattleHeroAttackState.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/Events.h"
#include "battle/exports/BattleExportUtility.h"
#include "battle/exports/FightSkillExport.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "battle/units/HeroOnceAction.h"
#include "battle/units/states/BattleHeroIdleState.h"
#include "framework/events/EventManager.h"
#include "protocol/battle.h"

namespace {
constexpr size_t mostTurnsBehind = 2;

// A skill that another unit's is chained to does without the run up and the way back.
void MarkLastSkillChained(const HeroOnceAction* action, bool isAfterToo) {
  if (!action || action->skillExportCache.empty()) return;
  FightSkillExport& last = *action->skillExportCache.back()->skillExport;
  last.isTeleportAttackBefore = true;
  last.isTeleportAttackAfter |= isAfterToo;
}

int WaveOf(const msg::SCNextRoundExport& round, FightCampEnum shown) {
  return CommonMethod::GetServerCamp(shown) == FightCampEnum::Left ? round.leftWaveNum : round.rightWaveNum;
}

void SettleAtOnce(BattleHero& hero) {
  BattleHeroCtrl& ctrl = *hero.battleHeroCtrl;
  if (ctrl.AsDead()) return ctrl.Dead0();
  ctrl.Idle();
  ctrl.IdleState().Reset();
  if (hero.hp > 0) return;
  hero.isAlive = false;
  ctrl.Dead0();
}
}

bool BattleViewCtrl::IsNextWave(const msg::SCNextRoundExport& message) const {
  return std::ranges::any_of(bothCamps, [&](FightCampEnum camp) { return WaveOf(message, camp) != GetWaveNum(camp); });
}

void BattleViewCtrl::OnNotifyNextRound(const msg::Ref<msg::SCNextRoundExport>& message) {
  FinishSkill();  // on a board no round waits
  EventManager::TriggerEvent(CommonEvent::ON_ROUND_END);
  curRoundExport = message;
  if (!IsNextWave(*message)) return SwitchState(BattleStateEnum::RoundBegin);
  for (const FightCampEnum camp : bothCamps) {
    const int wave = WaveOf(*message, camp);
    if (wave != GetWaveNum(camp)) EventManager::TriggerEvent(CommonEvent::ON_FIGHT_WAVE_UPDATE, wave, camp, true);
  }
}

void BattleViewCtrl::OnWaveChange(int waveNum, FightCampEnum camp, bool isEntrance) {
  const BattleHeros before = GetBattleHeros(camp);
  unitManager->OnWaveChange(waveNum, camp);
  const BattleHeros now = GetBattleHeros(camp);
  // Who stays, in a battle that is joined again, keeps its model but no buffs: a room does not tell of them.
  for (BattleHero* hero : before) {
    if (std::ranges::count(now, hero) > 0) {
      hero->buffMgr->UnMountAll();
    } else {
      hero->Clear();
    }
  }
  for (BattleHero* hero : now) {
    const bool isNew = hero->isAlive && hero->loadState == UnitLoadState::NotLoaded;
    if (isNew) {
      unitManager->ShowOnceLoaded(*hero);
    } else {
      hero->OnLoadResourceComplete(!isEntrance);
    }
  }
  EventManager::TriggerEvent(CommonEvent::ON_SA_HANGUP_WAVECHANGE, waveNum, camp);
  if (isEntrance) Entrance();
}

void BattleViewCtrl::Enqueue(std::shared_ptr<HeroOnceAction> action) {
  if (action->actionHero) heroOnceAction.push_back(std::move(action));
}

void BattleViewCtrl::OnNotifyNextAction(const msg::SCNextActionReady& message) {
  const auto action = std::make_shared<HeroOnceAction>();
  action->SCNextActionReady(message);
  Enqueue(action);
  const size_t queued = heroOnceAction.size();
  if (queued > mostTurnsBehind || (queued == 2 && curHeroOnceAction()->GetSkillExportQueueLength() >= 2)) Accelerate();
}

void BattleViewCtrl::OnNotifyHeroAction(const msg::SCFightUnitAction& message) {
  if (message.dependHero) return OnJoiningAction(message);
  if (!message.skillExport || !message.skillExport->unit) return;
  const int64_t uid = message.skillExport->unit->uid;
  HeroOnceAction* action = GetHeroOnceActionNoDone(uid, message.roundNum);
  if (!action) return;
  action->SCFightUnitAction(message);
  if (message.roundNum == 1 && action->actionHero->IsOwnSelf()) isFirstRoundOperate = true;
  if (newestHeroOnceAction()->actionHero->uid != uid) MarkLastSkillChained(action, true);
}

void BattleViewCtrl::OnJoiningAction(const msg::SCFightUnitAction& message) {
  MarkLastSkillChained(GetHeroOnceAction(message.dependHero->uid, message.roundNum), true);
  const auto joining = std::make_shared<HeroOnceAction>();
  joining->SCFightUnitActionByOtherUnitAction(message);
  MarkLastSkillChained(joining.get(), false);
  Enqueue(joining);
}

void BattleViewCtrl::OnNotifyHeroActionDone(const msg::SCFightUnitActionDone& message) {
  const int64_t uid = _SingleHero::Of(message.doneHero).uid;
  if (auto* joining = GetDependHeroOnceAction(uid, message.roundNum)) joining->SCFightUnitActionDone(message, true);
  if (auto* own = GetHeroOnceActionNoDone(uid, message.roundNum)) return own->SCFightUnitActionDone(message, false);
  ApplyAfterTurns(message.actionAfterExport);
}

void BattleViewCtrl::OnNotifyCommonFightExport(const msg::SCCommonFightExport& message) {
  ApplyAfterTurns(message.skillCellExport);
}

// The final values of the skills before it would undo it.
void BattleViewCtrl::ApplyAfterTurns(const msg::Ref<msg::SkillCellExport>& cell) {
  if (!isHaveHeroOnceAction()) return void(OnNotifySkillCellExport(cell));
  newestHeroOnceAction()->afterAttackExports.push_back(cell);
}

void BattleViewCtrl::HeroAttack() {
  HeroOnceAction& action = *heroOnceAction.front();
  BattleHero& hero = *action.actionHero;
  if (!lastActionHero || lastActionHero->camp != hero.camp) {
    for (CampFigures& camp : figures) camp.comboNum = 0;
    EventManager::TriggerEvent(CommonEvent::ON_COMBO_FORCE_UPDATE, 0);
  }
  SetLastActionHero(hero);
  if (hero.unitType != BattleHero::UnitType::Static) return SwitchState(BattleStateEnum::HeroAttackBefore);
  action.ForceExcute();
  ReportActionDone(hero);
  SwitchState(BattleStateEnum::HeroAttackAfter);
}

void BattleViewCtrl::ReportActionDone(const BattleHero& hero) const {
  Layer().CSFightUnitActionDone(hero.uid, CommonMethod::GetServerCamp(hero.camp));
}

float BattleViewCtrl::ApplyExports(const FightExports& exports) {
  float longest = 0;
  for (const auto& record : exports)
    longest = std::max(longest, BattleExportUtility::CalcExport(record).preferViewTime);
  return longest;
}

float BattleViewCtrl::OnNotifySkillCellExport(const msg::Ref<msg::SkillCellExport>& cell) {
  if (!cell) return 0;
  const float longest = ApplyExports(ExportsOf(*cell));
  for (const auto& killed : cell->killUnits) {
    if (BattleHero* hero = GetBattleHeroByCampAndGuid(_SingleHero::Of(killed))) hero->battleHeroCtrl->Dead();
  }
  return longest;
}

void BattleViewCtrl::OnNotifySkillExport(const FightSkillExport& skill) {
  ApplyExports(skill.skillCost);
  ApplyExports(skill.allExports);
}

BattleViewCtrl::AccelerateTypeEnum BattleViewCtrl::CheckIsNeedAccelerate() const {
  const size_t queued = heroOnceAction.size();
  const bool lags = queued > mostTurnsBehind || (queued == 2 && curHeroOnceAction()->IsHaveNextSkillExport());
  return lags ? AccelerateTypeEnum::Hard : AccelerateTypeEnum::None;
}

void BattleViewCtrl::Accelerate() {
  if (KeepsPace()) ForceThrough(1);
}

// The server has ended it, and may have begun further turns since.
bool BattleViewCtrl::EndRound(size_t turnsSince) {
  for (const auto& turn : heroOnceAction) turn->isDone = true;
  const bool lags = turnsSince > 0 && heroOnceAction.size() + turnsSince > mostTurnsBehind;
  if (isHaveHeroOnceAction() && lags && KeepsPace()) ForceThrough(0);
  return !isHaveHeroOnceAction();
}

void BattleViewCtrl::FinishSkill() {
  BattleHero* actor = isHaveHeroOnceAction() ? curHeroOnceAction()->actionHero.Get() : nullptr;
  if (auto* attack = actor ? actor->battleHeroCtrl->AsAttack() : nullptr) attack->FinishSkillAtOnce();
}

void BattleViewCtrl::ForceThrough(size_t actionsToKeep) {
  Log::Info("Request Accelereate!!!! ");
  const BattleStateEnum state = GetCurrentStateType();
  const bool cutsTurnShort = heroOnceAction.size() > actionsToKeep &&
                             (state == BattleStateEnum::HeroAttackBefore || state == BattleStateEnum::HeroAttack);
  if (cutsTurnShort) {
    FinishSkill();
    curHeroOnceAction()->OnHeroOnceActionProcessEnd();
  }
  while (heroOnceAction.size() > actionsToKeep) {
    curHeroOnceAction()->ForceExcute();
    curHeroOnceAction()->ApplyAfterAttackExports();
    OnHeroActionDone();
  }
  for (BattleHero* hero : GetAllBattleHeros()) SettleAtOnce(*hero);
  TheClock().scale = GetTimeScale();
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_ACCELERATE_ON);
  // The end of the turn that was cut short would take the next one, unplayed, off the queue.
  if (cutsTurnShort) HeroWait();
}

HeroOnceAction* BattleViewCtrl::newestHeroOnceAction() const {
  return isHaveHeroOnceAction() ? heroOnceAction.back().get() : nullptr;
}

void BattleViewCtrl::OnHeroActionDone() {
  if (isHaveHeroOnceAction()) heroOnceAction.pop_front();
}

void BattleViewCtrl::DropActions() {
  if (HeroOnceAction* playing = curHeroOnceAction()) playing->OnHeroOnceActionProcessEnd();
  heroOnceAction.clear();
  curRoundExport = nullptr;
  if (timeoutMgr) timeoutMgr->Disable();
}

std::vector<HeroOnceAction*> BattleViewCtrl::GetHeroOnceActions(int64_t heroUniqueId, int round) const {
  std::vector<HeroOnceAction*> found;
  for (const auto& action : heroOnceAction) {
    if (action->actionHero->uid == heroUniqueId && action->roundNum == round) found.push_back(action.get());
  }
  return found;
}

HeroOnceAction* BattleViewCtrl::GetHeroOnceAction(int64_t heroUniqueId, int round) const {
  const auto found = GetHeroOnceActions(heroUniqueId, round);
  return found.empty() ? nullptr : found.front();
}

HeroOnceAction* BattleViewCtrl::GetHeroOnceActionNoDone(int64_t heroUniqueId, int round) const {
  return Find(GetHeroOnceActions(heroUniqueId, round), &HeroOnceAction::isDone, false);
}

HeroOnceAction* BattleViewCtrl::GetDependHeroOnceAction(int64_t heroUniqueId, int round) const {
  for (const auto& action : heroOnceAction) {
    if (action->dependHero && action->dependHero->uid == heroUniqueId && action->roundNum == round) return action.get();
  }
  return nullptr;
}

BattleHero* BattleViewCtrl::GetLastActionHero(FightCampEnum camp) const {
  if (BattleHero* last = Of(camp).lastActionUnit) return last;
  return unitManager ? unitManager->GetDefaultBattleHero(camp) : nullptr;
}

void BattleViewCtrl::SetLastActionHero(BattleHero& hero) { lastActionHero = Of(hero.camp).lastActionUnit = hero; }
