/*
 * Keeps the state of the current voyage: ship, skills, fuel, target and cooldowns. SetKraData
 * fills it on entry and UpDateKraShipData on a change of ship; both go through SetSkills, which
 * keeps the old skills if the message has none. Target choices all pass through Aim, so the mark
 * and attackTarget change together.
 */
#include "features/open_sea/KraPlayerData.h"

#include "base/Clock.h"
#include "features/open_sea/Events.h"
#include "framework/events/EventManager.h"
#include "protocol/kra.h"
#include "protocol/scene.h"
#include "scene/Events.h"
#include "scene/objects/GameKraMonsterManager.h"
#include "tables/TableConfig.h"

static const LoginDataEntry<KraPlayerData> kraPlayerDataEntry;

void KraPlayerData::Listen() {
  On(CommonEvent::ON_SA_HOST_PLAYER_DEATH, [this] { isInFight = false; });
  // The server sends the rest of the cooldown in milliseconds: 2500 left at clock time 100 makes
  // the skill ready at 102.5.
  On(CommonEvent::ON_SA_SKILLSTATECHANGE,
     [this](const msg::SCUseSkill& use) { readyAt[use.skillDictId] = TheClock().Real() + use.cdLeft / 1000.0; });
}

void KraPlayerData::SetSkills(const msg::Ref<msg::ActorSkillInfo>& info) {
  if (!info) return;
  Cannonade = info->defaultSkillInfo;
  Accelerate = info->accSkillInfo;
  skills = info->skillInfos;
}

void KraPlayerData::SetKraData(const msg::SCKraEnter& entry) {
  isInFight = false;
  SetSkills(entry.actorSkillInfo);
  fightPower = entry.fightPower;
  energyInfo = entry.shipEnergyInfo;
  CurrentShipGuid = energyInfo ? +energyInfo->shipGuid : 0;
}

void KraPlayerData::UpDateKraShipData(const msg::SCKraChangeShip& change) {
  SetSkills(change.actorSkillInfo);
  fightPower = change.fightPower;
  energyInfo = change.shipEnergyInfo;
  CurrentShipGuid = change.shipGuid;
  EventManager::TriggerEvent(CommonEvent::ON_SA_UPDATE_MAIN);
}

bool KraPlayerData::HasFuel() const { return !energyInfo || energyInfo->leftEnergy >= 1; }

float KraPlayerData::Reach() const {
  // Without a cannon the reach is 0.
  return Cannonade ? Cannonade->releaseDistance + TableConfig::kraChoseRangeIncrement : 0;
}

KraMonster* KraPlayerData::GetAttackTarget() { return Aim(GameKraMonsterManager::Instance().GetAttackTarget(Reach())); }

KraMonster* KraPlayerData::ChangeAttackTarget() {
  return Aim(GameKraMonsterManager::Instance().ChangeAttackTarget(attackTarget, Reach()));
}

KraMonster* KraPlayerData::Aim(KraMonster* target) {
  // The old mark goes out before the new one is lit, so choosing the same monster again leaves it
  // marked.
  if (attackTarget) attackTarget->SetAttackTargetEffect(false);
  attackTarget = target;
  if (target) target->SetAttackTargetEffect(true);
  return target;
}
