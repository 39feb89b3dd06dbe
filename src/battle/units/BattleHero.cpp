/*
 * Builds a battle unit from a server message and keeps its numbers up to date. Init stores the
 * ids, Assemble makes the parts that depend on them, and Refresh copies the values and brings the
 * controller into the state that fits the hp. Refresh can run again later on the same unit to
 * catch up with the server. OnFrame drives controller, skills and buffs, while the Add and Set
 * methods change single values.
 */
#include "battle/units/BattleHero.h"

#include "base/Numbers.h"
#include "battle/BattleManager.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/packages/ShieldValueManager.h"
#include "battle/panels/counters/FightQteCtrl.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "battle/units/states/BattleHeroIdleState.h"
#include "framework/events/EventManager.h"
#include "protocol/battle.h"
#include "protocol/Enumerations.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableSailorModelBlo.h"

// Matches the extern template in the header, which keeps other files from instantiating it;
// without this line they would not link.
template ClassInfo& ClassInfo::Of<BattleHero>();

namespace {
template <class Number>
void AddWithin(Number& value, Number delta, Number most) {
  // The sum is taken as double, so two large ints cannot overflow. With a maximum of 100, 90 + 30
  // gives 100 and 10 - 30 gives 0.
  const double sum = static_cast<double>(value) + delta;
  value = sum >= most ? most : sum > 0 ? static_cast<Number>(sum) : 0;
}

void SetMaximum(double& value, double& most, double newMost) {
  // Hp 50 of 100 becomes 100 of 200. With no maximum yet there is no share to keep, and the value
  // stays as it is.
  if (most > 0 && most != newMost) value = value / most * newMost;
  most = newMost;
}
}

// Defined here and not in the header, where the types held by the unique_ptr members are only
// declared.
BattleHero::BattleHero() = default;
BattleHero::~BattleHero() = default;

void BattleHero::Init(const msg::FightHero& hero, FightCampEnum side, std::shared_ptr<BattleRole> role) {
  uid = hero.uid;
  heroId = hero.heroId;
  fashionId = hero.fashionId;
  refineMasterId = hero.equipMasterId;
  camp = side;
  ownRole = std::move(role);
  // Must follow the ids and the camp, which it uses for names, icon and model, and precede
  // Refresh, which uses the controller and the skill manager.
  Assemble();
  Refresh(hero);
}

void BattleHero::Assemble() {
  node.SetName(fmt::format("{}_{}_{}", camp == FightCampEnum::Left ? "Left" : "Right", uid, heroId));
  hero2dImage = TableHeroBlo::GetHeroIcon(heroId, fashionId);
  shieldValueMgr = std::make_unique<ShieldValueManager>(*this);
  // The managers receive a unit whose battleHeroCtrl is still null at this point.
  skillManager = std::make_unique<BattleHeroSkillManager>(*this);
  buffMgr = std::make_unique<BattleHeroBuffMgr>(*this);
  CreateActor();
  battleHeroCtrl = std::make_unique<BattleHeroCtrl>(*this);
  const FightType fightType = BattleManager::Instance().GetFightType();
  battleHeroTransform = BattleHeroTransformFactory::GetBattleHeroTransform(*this, fightType);
}

// Without a row for this hero and fashion, the unit is not huge and wears the hero's default
// model.
void BattleHero::CreateActor() {
  const auto* model = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroId, fashionId);
  isHugeUnit = model && model->IsHuge > 0;
  sailorActor = MakeNode(fmt::format("hero_{}", heroId), &node).Add<ActorCell>();
  sailorActor->Initialize(*this);
  sailorActor->SetDefaultModelId(model ? model->ModelId : TableHeroBlo::GetHeroDefaultModelId(heroId));
}

void BattleHero::Refresh(const msg::FightHero& hero) {
  // Positions start at 1; a missing or lower id becomes 1.
  fPosition = FPosition(std::max(hero.fpId, 1));
  hp = hero.hp, maxHp = hero.maxHp, sourceMaxHp = hero.sourceMaxHp;
  anger = hero.anger, maxAnger = hero.maxAnger;
  actionPoint = hero.ap, maxActionPoint = hero.maxAp;
  pain = hero.pain, maxPain = hero.maxPain;
  isAlive = hp > 0;
  // One number of the message serves as flag and id: 3 means a boss with bossId 3, 0 means no
  // boss.
  isBoss = hero.isBoss > 0, bossId = hero.isBoss;
  heroLevel = hero.level;
  isForceRobot = hero.isForceRobot > 0;
  parentUid = hero.parentUnit;
  unitType = UnitType{hero.unitType};
  additionCostActionPoint = 0, m_costActionPointPercent = 0;
  battleHeroCtrl->isNeedDead = false;
  if (!isAlive) {
    battleHeroCtrl->Dead0();
  } else if (battleHeroCtrl->AsDead()) {
    battleHeroCtrl->StandUp();  // it was revived while the client was away
  } else {
    battleHeroCtrl->Idle();
  }
  skillManager->SetData(hero);
}

void BattleHero::OnFrame() {
  // Frames may come before Init. Assemble makes the controller after both managers, so this one
  // check covers them too.
  if (!battleHeroCtrl) return;
  battleHeroCtrl->UpdateState();
  skillManager->Update();
  buffMgr->Tick();
}

void BattleHero::AddHp(double delta) { AddWithin(hp, delta, maxHp); }
void BattleHero::AddAnger(double delta) { AddWithin(anger, delta, maxAnger); }
void BattleHero::AddPain(double delta) { AddWithin(pain, delta, maxPain); }
void BattleHero::AddActionPoint(int delta) { AddWithin(actionPoint, delta, maxActionPoint); }
void BattleHero::AddFakeActionPointNum(int delta) { AddWithin(fakeActionPoint, delta, maxActionPoint); }
void BattleHero::SetMaxHp(double value) { SetMaximum(hp, maxHp, value); }
void BattleHero::SetMaxPain(double value) { SetMaximum(pain, maxPain, value); }

// Takes the value over as it is, without the limits of the Add methods and without touching
// isAlive. Other property ids are ignored.
void BattleHero::ConfirmPropChange(int propId, double newValue) {
  if (propId == msg::HeroPropEnum::hp) hp = newValue;
  if (propId == msg::HeroPropEnum::anger) anger = newValue;
  if (propId == msg::HeroPropEnum::ap) actionPoint = ToInt(newValue);
  if (propId == msg::HeroPropEnum::pain) pain = newValue;
}

void BattleHero::SetAdditionCostActionPoint(int points) {
  additionCostActionPoint = points;
  // The event carries only the unit, so the field must be set before it is sent. The percent
  // setter below sends the same event.
  EventManager::TriggerEvent(CommonEvent::ON_HERO_COST_ACTION_POINT_CHANGE, this);
}

void BattleHero::SetAdditionCostActionPointPercent(float part) {
  m_costActionPointPercent = part;
  EventManager::TriggerEvent(CommonEvent::ON_HERO_COST_ACTION_POINT_CHANGE, this);
}

BattleHeroSkillContainer* BattleHero::GetSkillContainer(SkillClassType skillClass, int skillIndex) const {
  return skillManager ? skillManager->GetBattleHeroSkillContainer(skillClass, skillIndex) : nullptr;
}

bool BattleHero::IsSkillSlience(SkillClassType skillClass, int skillIndex) const {
  // A slot that does not exist counts as not silenced.
  const auto* slot = GetSkillContainer(skillClass, skillIndex);
  return slot && slot->IsSlienced();
}

bool BattleHero::IsOpenRealUltimateSkill() const { return TableHeroBlo::IsOpenRealUltimate(heroId); }

BattleHero* BattleHero::GetSummoner() const { return IsSummon() ? Battlefield::Unit(parentUid) : nullptr; }

bool BattleHero::IsOwnSelf() const { return CurrentBattle() && CurrentBattle()->IsMySelfRole(ownRole.get()); }

bool BattleHero::IsQTENeedShow() const { return battleHeroCtrl->qteCtrl->IsQteNeedShow(); }
float BattleHero::GetQteTime() const { return battleHeroCtrl->qteCtrl->GetQteTime(); }
float BattleHero::GetQteMaxTime() const { return battleHeroCtrl->qteCtrl->GetQteMaxTime(); }

void BattleHero::OnForce(const BattleHeroSkillRelease& release) {
  // Passed on only while the unit is idle; in other states the force is dropped.
  if (auto* idle = battleHeroCtrl->AsIdle()) idle->OnReleaseForce(release);
}
