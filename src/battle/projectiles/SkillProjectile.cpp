/*
 * Carries one effect from a caster to its targets and reports hits and the end through two
 * callbacks. Init fixes start, goal and duration in the parent's space and begins loading the
 * particle; Shoot starts the flight, which subclasses advance in Tick. The flight does not wait
 * for the particle, which joins once it is loaded. Disappear tells the listener and
 * ForceViewShowOver does not, but both destroy the node.
 */
#include "battle/projectiles/SkillProjectile.h"

#include "assets/load_events/LoadEventManager.h"
#include "assets/load_events/ParticleLoadEvent.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/presentation/ParticleCell.h"
#include "battle/presentation/ViewPositionCalc.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "queries/TableParticleBlo.h"
#include "render/models/ModelRenderKit.h"

void SkillProjectile::Init(BattleHeroSkillRelease& release, Targets aimedAt, OnProjectilCollider onCollider,
                           OnProjectileDisappear onEnd) {
  uid = projectileUidCounter++;
  node.SetName(fmt::format("proj_{}", uid));
  ownRelease = &release;
  ownUnit = release.ownSkill->ownHero;
  projData = release.projData.get();
  targets = std::move(aimedAt);
  onColliderUnit = std::move(onCollider);
  onDisappear = std::move(onEnd);
  // Both positions are worked out in the parent's space, so the parent has to be set before them.
  node.SetParent(ownUnit->node.Parent(), Keep::Local);
  targetPosition = ParseTargetPosition();
  initPosition = ParseInitPosition();
  // With a speed, the time comes from the distance: 10 units at speed 5 take 2.
  duration =
      projData->isProjDependentSpeed ? Distance(initPosition, targetPosition) / projData->speed : projData->duration;
  LoadResource();
}

Vec3 SkillProjectile::ParseInitPosition() const {
  Vec3 offset = projData->initOffset;
  if (ownUnit->camp == FightCampEnum::Right) offset.x = -offset.x;
  return ownUnit->node.LocalPosition() + offset;
}

Vec3 SkillProjectile::ParseTargetPosition() const {
  const BattleHero* first = targets.empty() ? nullptr : targets.front().Get();
  const ProjectileType type = projData->projType;
  if (type == ProjectileType::SOURCE_TO_TARGET_CAMP) {
    const bool isOnBoard = BattleViewCtrl::GetFightType() == FightType::WarChess;  // where no camp has a place
    if (first && isOnBoard) return first->node.LocalPosition();
    return ViewPositionCalc::GetCampCenterPosition(first ? first->camp : ownUnit->camp) +
           Battlefield::VectorOf(projData->targetPosnfo);
  }
  // Without a first target, or with a type number past the enum, the goal is the parent's origin.
  if (!first || type > ProjectileType::SOURCE_TO_TARGET_COLLIDER) return {};
  ModelRenderKit* kit = first->GetModelRenderKit();
  if (!kit) return node.Parent()->ToLocal(first->node.Position());

  const bool hasOffset = type != ProjectileType::SOURCE_TO_TARGET_COLLIDER;
  Vec3 offset = Battlefield::VectorOf(hasOffset ? projData->TargetField(1).value_or("") : "");
  // The offset is written for a target on the Right: x 2 becomes -2 for the other camp.
  if (first->camp != FightCampEnum::Right) offset.x = -offset.x;
  const std::string_view boneName = projData->TargetField(0).value_or("");
  const Node* bone = first->isHugeUnit ? kit->GetReflectBoneByName(boneName) : kit->GetBoneByName(boneName);
  return node.Parent()->ToLocal(bone->Position() + offset);
}

void SkillProjectile::Shoot() {
  isRunning = true;
  node.SetLocalPosition(initPosition);
  OnShoot();
}

void SkillProjectile::OnFrame() {
  if (!ownUnit) return ForceViewShowOver();  // its settings went with its caster
  // A projectile hidden before its particle arrives never gets one.
  if (!projObj && !isHidden && loadEvent && loadEvent->IsLoadComplete()) SpawnParticle();
  if (isRunning) Tick();
}

void SkillProjectile::Disappear() {
  // Taking the callback out first keeps the end from being told twice, and the node still stands
  // while the listener runs.
  if (const auto tell = std::exchange(onDisappear, {})) tell(*this);
  ForceViewShowOver();
}

void SkillProjectile::ForceViewShowOver() {
  isRunning = false;
  UnloadResource();
  Destroy(&node);
}

void SkillProjectile::Face(Vec3 point) {
  // A point at its own place gives no direction to look in.
  if (point != node.LocalPosition()) node.LookAt(node.Parent()->ToWorld(point));
}

void SkillProjectile::MoveTo(Vec3 point) {
  // Facing after the move would do nothing, since the projectile would already be at the point.
  Face(point);
  node.SetLocalPosition(point);
}

void SkillProjectile::Report(BattleHero* target) {
  // A target may have gone since the shot, so its handle can be null here.
  if (target) onColliderUnit(*this, *target);
}

void SkillProjectile::ReportAll() {
  for (BattleHero* target : targets) Report(target);
}

void SkillProjectile::HideProj() {
  isHidden = true;
  if (projObj) projObj->SetActive(false);
}

void SkillProjectile::LoadResource() {
  const int particleId = projData->projParticleId;
  // Without a table row nothing is loaded, and the flight goes on without an effect.
  if (!TableParticleBlo::GetTableParticle(particleId)) return;
  LoadEventManager& loads = Battlefield::Loads();
  loadEvent = loads.GetLoadEvent<ParticleLoadEvent>(particleId);
  if (!loadEvent || loadEvent->GetLoadEventState() == LoadEventBase::LoadEventState::None) {
    loadEvent = loads.SendEvent<ParticleLoadEvent>(particleId);
  }
}

void SkillProjectile::SpawnParticle() {
  // If no copy comes, projObj stays null and OnFrame tries again on the next frame.
  projObj = ParticleCell::OwnCopyOf(*loadEvent, node);
  if (projObj) SetParticleObj();
}

void SkillProjectile::SetParticleObj() {
  Battlefield::Put(*projObj, node);
  projObj->SetActive(true);
}

void SkillProjectile::UnloadResource() {
  if (projObj && loadEvent) loadEvent->UnSpawnParticle(projObj);
  projObj = nullptr;
  loadEvent = nullptr;
}
