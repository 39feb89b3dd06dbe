/*
 * Runs a unit's states (none, idle, attack, dead) and carries its turn from beginning to end.
 * ActionBegin resets the turn, Action sends the player's choice to the battle's message layer, and
 * ActionConfirmed queues the skill and books its cost. ActionDone stops the timeout, and
 * ActionFinish marks the unit and returns it to idle. The Play methods act on the model worn at
 * the moment and do nothing without one.
 */
#include "battle/units/BattleHeroCtrl.h"

#include "base/Numbers.h"
#include "base/Parse.h"
#include "battle/attacks/BattleHeroAttackState.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/IBattleMessageLayer.h"
#include "battle/panels/BattlePanel.h"
#include "battle/panels/counters/FightQteCtrl.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/HeroOnceAction.h"
#include "battle/units/states/BattleHeroDeadState.h"
#include "battle/units/states/BattleHeroIdleState.h"
#include "engine/animation/Animator.h"
#include "framework/events/EventManager.h"
#include "protocol/battle.h"
#include "protocol/Enumerations.h"
#include "render/models/AniName.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "render/models/SailorAnimation.h"
#include "tables/TableConfig.h"

namespace {
// Adds up just the action point entries of the skill's costs: entries of -2 and -1 give -3, and
// other properties do not count.
int ActionPointChangeOf(const FightSkillExport& skill) {
  int sum = 0;
  for (const auto& record : skill.skillCost) {
    const auto* change = record->As<PropertyExport>();
    if (change && change->propId == msg::HeroPropEnum::ap) sum += ToInt(change->deltaValue);
  }
  return sum;
}

int DizzyVariantOf(std::string_view state) {  // "dizzy2"
  constexpr size_t stem = std::string_view(AniName::DIZZY).size();
  // The min keeps substr from throwing on a name shorter than the stem. With the stem "dizzy",
  // "dizzy2" gives 2, and a plain "dizzy" has no number left and gives 0.
  return text::ParseOr(state.substr(std::min(stem, state.size())), 0);
}
}

BattleHeroCtrl::BattleHeroCtrl(BattleHero& hero)
    : battleHero(hero), bhFunctionMgr(hero), qteCtrl(std::make_unique<FightQteCtrl>()) {
  InitState();
}

BattleHeroCtrl::~BattleHeroCtrl() = default;

// Called from the constructor, so the states exist before anyone asks for one. IdleState and
// AttackState cast without a check and rely on these pairs of id and class.
void BattleHeroCtrl::InitState() {
  FsmControllerBase::InitState();
  AddState<BattleHeroNoneState>(FightUnitStateEnum::None);
  AddState<BattleHeroIdleState>(FightUnitStateEnum::Idle);
  AddState<BattleHeroAttackState>(FightUnitStateEnum::Attack);
  AddState<BattleHeroDeadState>(FightUnitStateEnum::Dead);
  None();
}

void BattleHeroCtrl::UpdateState() {
  FsmControllerBase::UpdateState();
  bhFunctionMgr.Tick();
}

// This and the next two answer null while another state is current, so callers use them as a test
// as well.
BattleHeroIdleState* BattleHeroCtrl::AsIdle() const { return dynamic_cast<BattleHeroIdleState*>(GetCurrentState()); }
BattleHeroDeadState* BattleHeroCtrl::AsDead() const { return dynamic_cast<BattleHeroDeadState*>(GetCurrentState()); }
BattleHeroAttackState* BattleHeroCtrl::AsAttack() const {
  return dynamic_cast<BattleHeroAttackState*>(GetCurrentState());
}

BattleHeroIdleState& BattleHeroCtrl::IdleState() const {
  return static_cast<BattleHeroIdleState&>(*GetState(FightUnitStateEnum::Idle));
}

BattleHeroAttackState& BattleHeroCtrl::AttackState() const {
  return static_cast<BattleHeroAttackState&>(*GetState(FightUnitStateEnum::Attack));
}

void BattleHeroCtrl::Revive() { battleHero.Run(ComeBackToLife()); }

// Waits over several frames for the model, since StandUp plays an animation and changes the look
// of the model.
Routine BattleHeroCtrl::ComeBackToLife() {
  battleHero.LoadResource();
  co_await Until([this] { return battleHero.IsLoadResourceComplete(); });
  battleHero.OnLoadResourceComplete(true);
  StandUp();
}

// Also called by Refresh, for a unit that the server reports alive while it still lies dead here.
// It sets isAlive but not hp, which the caller must provide.
void BattleHeroCtrl::StandUp() {
  isNeedDead = false;
  battleHero.isAlive = true;
  battleHero.sailorActor->node.SetActive(true);
  PlayIdle(true);
  if (auto* panel = Battlefield::Panel()) panel->SailorRevive(&battleHero);
  const auto* kit = battleHero.GetModelRenderKit();
  if (auto* transparency = kit ? kit->GetModelInVisibleKit() : nullptr) {
    transparency->ForceHide(true);
    transparency->TransparentValue(1, 0);
  }
  // Leaves the dead state last, after actor, panel and model have been brought back.
  Idle();
}

void BattleHeroCtrl::RoundBegin() {
  battleHero.isActioned = false;
  for (auto& slot : battleHero.skillManager->curSkills) slot.RoundBegin();
}

void BattleHeroCtrl::ActionBegin(const msg::Ref<msg::Sequential>& seqInfo) {
  isActionDone = false;
  for (auto& slot : battleHero.skillManager->curSkills) slot.isCasted = false;
  // A static flag, shared by the skill slots of all units, so one unit's turn resets it for
  // everyone.
  BattleHeroSkillContainer::isFinalSkillCasted = false;
  // The turn's forecast starts from the real points; ActionConfirmed then lowers it as skills are
  // queued.
  battleHero.fakeActionPoint = battleHero.actionPoint;
  InitQTE();
  auto* battle = CurrentBattle();
  if (!battle) return;
  battle->SetCurActionUid(battleHero.uid);
  battle->UpdateSequential(seqInfo);
  // Sent last, so that listeners find the QTE reset and the battle's current sequence updated.
  // Without a battle it is not sent.
  EventManager::TriggerEvent(CommonEvent::ON_HERO_READY, &battleHero, battle->curSequential);
}

// Only asks: points and slots stay untouched until ActionConfirmed. The camp is converted first,
// because the message needs the server's view of the sides.
void BattleHeroCtrl::Action(SkillClassType skillClass, int skillIndex) {
  const auto serverCamp = CommonMethod::GetSingaledCamp(battleHero.camp, CommonMethod::GetBattleCampSingal());
  if (auto* battle = CurrentBattle())
    battle->Layer().CSFightUnitAction(battleHero.uid, serverCamp, skillClass, skillIndex);
  EventManager::TriggerEvent(CommonEvent::ON_HERO_ACTION_REQUEST, &battleHero, skillClass, skillIndex);
}

void BattleHeroCtrl::ActionConfirmed(const HeroOnceActionCell& cell) {
  const _SingleSkill& skill = cell.skillExport->skill;
  auto* slot = battleHero.GetSkillContainer(skill.skillClass, skill.skillIndex);
  if (!slot) return;
  slot->EnqueueConfirm();
  if (slot->currentSkill) {
    // Booked before the queue event, so listeners read the reduced forecast. With 5 points left
    // and a change of -2 they see 3, while actionPoint itself still says 5.
    battleHero.AddFakeActionPointNum(ActionPointChangeOf(*cell.skillExport));
    ResetQTE(*slot->currentSkill, false);
  }
  EventManager::TriggerEvent(CommonEvent::ON_HERO_ACTION_QUEUE, &battleHero, slot->skillClass, slot->skillIndex);
}

// False outside the attack state, even if the unit is idle.
bool BattleHeroCtrl::IsReadyForNextAction() const { return AsAttack() && AsAttack()->IsAttackOver(); }

void BattleHeroCtrl::ActionDone() {
  if (auto* battle = CurrentBattle(); battle && battle->timeoutMgr) battle->timeoutMgr->Disable();
  isActionDone = true;
}

void BattleHeroCtrl::ActionFinish() {
  battleHero.isActioned = true;
  // A unit that died during its action stays in the dead state.
  if (!AsDead()) Idle();
}

void BattleHeroCtrl::InitQTE() { qteCtrl->InitQte(); }
void BattleHeroCtrl::ResetQTE(const BattleHeroSkill& skill, bool isLast) { qteCtrl->ResetQte(skill, isLast); }
void BattleHeroCtrl::SetLastSkill(bool isLast) { qteCtrl->SetLastSkill(isLast); }
void BattleHeroCtrl::TickQTE(float deltaTime) { qteCtrl->TickQte(deltaTime); }
void BattleHeroCtrl::QteTimeSkip() { qteCtrl->Skip(); }
bool BattleHeroCtrl::IsQTEValid() const { return qteCtrl->IsQteValid(); }

// Keeps a list of dizzy buffs, as several may overlap, and shows the one added last. If "dizzy" is
// followed by "dizzy2", variant 2 shows; when the second ends, the first one shows again.
void BattleHeroCtrl::Dizzy(bool isD, int64_t buffUid, std::string_view dizzyState) {
  if (isD && battleHero.CurModelCell()) dizzyBuffs.push_back({buffUid, std::string(dizzyState)});
  const auto known = std::ranges::find(dizzyBuffs, buffUid, &DizzyBuff::uid);
  // Looked up by buff uid, so buffs may end in any order. An end for an unknown uid changes
  // nothing, and the list is kept up even while there is no animator.
  if (!isD && known != dizzyBuffs.end()) dizzyBuffs.erase(known);
  Animator* animator = battleHero.GetAnimator();
  if (!animator) return;
  animator->SetParameter("IdleBlend", isDizzy() ? 1 : 0);
  // back() needs an entry in the list, so it is read only while isDizzy() holds.
  animator->SetParameter("DizzyBlend", isDizzy() ? DizzyVariantOf(dizzyBuffs.back().state) : 0);
}

// No time and a time of 0 are different requests: 0 asks for the start of the animation
// explicitly, while no time leaves the choice to SailorAnimation.
void BattleHeroCtrl::Play(std::string_view aniName, std::optional<float> normalizedTime) {
  auto* animation = battleHero.GetAnimationCtrl();
  if (!animation) return;
  if (normalizedTime) {
    animation->Play(aniName, *normalizedTime);
  } else {
    animation->Play(aniName);
  }
}

void BattleHeroCtrl::PlayIdle(bool isForce) {
  if (isForce) return Play(AniName::IDLE, 0);
  Play(AniName::IDLE);
}

void BattleHeroCtrl::PlayEnter(bool isForce) {
  // The table can switch entrances off; the unit then idles instead, with the same isForce.
  if (TableConfig::IsPlayShowAnimator < 1) return PlayIdle(isForce);
  if (isForce) {
    Play(AniName::ENTER, 0);
  } else {
    Play(AniName::ENTER);
  }
}

void BattleHeroCtrl::PlayRun() { Play(AniName::RUN); }
void BattleHeroCtrl::PlayRush() { Play(AniName::RUSH); }
void BattleHeroCtrl::PlayJumpb() { Play(AniName::JUMPB); }
void BattleHeroCtrl::PlaySummon() { Play(AniName::SUMMON); }
void BattleHeroCtrl::PlayFloat(float normalizedTime) { Play(AniName::FLOAT, normalizedTime); }

void BattleHeroCtrl::PlayFloatEnd() {
  // Sets a trigger instead of naming an animation, so the animator's own transitions decide how
  // the float ends.
  if (Animator* animator = battleHero.GetAnimator()) animator->SetTrigger("floatcTrigger");
}

void BattleHeroCtrl::PlaySkill(BattleHeroSkill& skill) {
  // Without a model the skill's particles and sound are left out too, not just its animation.
  if (!battleHero.CurModelCell()) return;
  battleHero.sailorActor->PlaySkillAnimation(skill.skillAnimationId, !skill.isSpecialCam);
  skill.PlayParticle();
  skill.PlayAudio();
}
