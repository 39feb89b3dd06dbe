/*
 * Requests ahead of time what a skill will show and play, so that it is at hand when the skill is
 * cast. LoadResource goes through the skill's own animation, sounds, particles and camera, then
 * through its releases, hit stops and buffs. Named assets become load events by way of Preload,
 * while particles go to the view manager by id.
 */
#include "assets/load_events/AniCtrlLoadEvent.h"
#include "assets/load_events/AudioLoadEvent.h"
#include "assets/load_events/GameObjectInfoLoadEvent.h"
#include "assets/load_events/GameObjectLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "battle/BattleViewManager.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "queries/TableBuffBlo.h"
#include "tables/TableSailorSkillRelease.h"

namespace {
// The event type picks the kind of asset, and folder is put before the name as it stands, so it
// must end in a slash. A cell left empty in a table sends nothing, which spares the callers a
// check.
template <class Event>
void Preload(std::string_view name, std::string_view folder = "") {
  if (!name.empty()) Battlefield::Loads().SendEvent<Event>(fmt::format("{}{}", folder, name));
}

// An id of 0 or less stands for no particle, so optional columns can be passed in unchecked.
void PreloadParticle(int id) {
  if (id > 0) BattleViewManager::Instance().LoadParticle(id);
}

void PreloadRelease(const TableSailorSkillRelease& release) {
  std::ranges::for_each(release.HitParticles, PreloadParticle);
  for (std::string_view sound : release.HitAudio) Preload<AudioLoadEvent>(sound);
  // The flight curve matters only to a projectile, so without one its name is ignored even where
  // the row has it.
  if (release.ProjParticleId > 0) {
    PreloadParticle(release.ProjParticleId);
    Preload<GameObjectInfoLoadEvent>(release.ProjFlyTrail, "ProjectileCurve/");
  }
  Preload<GameObjectInfoLoadEvent>(release.HitMaterialTransData, "MaterialTrans/");
}

void PreloadBuff(const TableBuffView& buff) {
  std::ranges::for_each(buff.BuffParticle, PreloadParticle);
  std::ranges::for_each(buff.GroupBuffParticleId, PreloadParticle);
  PreloadParticle(buff.DiceNumBuffParticle);
  PreloadParticle(buff.ChangeHitParticleId);
  for (std::string_view look : buff.MaterialTransInfo) Preload<GameObjectInfoLoadEvent>(look, "MaterialTrans/");
}
}

void BattleHeroSkill::LoadResource() {
  ownHero->sailorActor->LoadSkillAnimation(skillAnimationId, ownHero->fashionId);
  for (const PlayAudioTask& cue : audioCtrl.GetAllTasks()) Preload<AudioLoadEvent>(cue.audioName);
  for (const ParticleCellData& cell : skillParticleDatas) PreloadParticle(cell.particleId);
  if (isSpecialCam) Preload<GameObjectLoadEvent>(GetSpecialCamUrl());
  for (const auto* release : allReleases) PreloadRelease(*release->dictData);
  for (const auto* stop : hitStopInfos) Preload<GameObjectInfoLoadEvent>(stop->HitStopCurve, "HitStopCurve/");
  for (int buffId : containBuffIds) {
    // An id without a row in the buff table is passed over, and the rest still load.
    if (const auto* buff = TableBuffBlo::GetTableBuffViewByBuffId(buffId)) PreloadBuff(*buff);
  }
  Preload<AniCtrlLoadEvent>(GetSpecialLightAnimPath());
}
