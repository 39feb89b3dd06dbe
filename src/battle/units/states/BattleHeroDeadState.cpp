/*
 * Marks a unit as dead, plays one of three shows and then puts the model away. Enter picks the
 * show and keeps its length, and Update counts the time and calls EndQuietly when it is over. A
 * show that answers no value has nothing to play, so Enter ends it at once, while one of 0 seconds
 * ends at the next Update. ON_HERO_DEAD is triggered on entering, not after the show.
 */
#include "battle/units/states/BattleHeroDeadState.h"

#include "base/Clock.h"
#include "base/Parse.h"
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/Events.h"
#include "battle/panels/BattlePanel.h"
#include "battle/presentation/BattleHeroBindCam.h"
#include "battle/presentation/FightConfigValue.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "data/common/DeviceMemory.h"
#include "engine/animation/Animator.h"
#include "framework/events/EventManager.h"
#include "queries/TableParticleBlo.h"
#include "render/models/AniName.h"
#include "render/models/looks/ModelMaterialKit.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "render/models/SailorAnimation.h"

namespace {
// Any other DeadShowType falls and fades.
constexpr int deathAsParticle = 1, deathOnCamera = 2;

ModelTransparentKit* TransparencyOf(const BattleHero& hero) {
  return hero.GetModelRenderKit() ? hero.GetModelRenderKit()->GetModelInVisibleKit() : nullptr;
}

// One that flies or lies already just does not get up again.
void Collapse(SailorAnimation& animation) {
  Animator* animator = animation.anim();
  const std::string state = animator ? animator->State().path : "";
  if (state == "Base Layer.Float.floata" || state == "Base Layer.Float.floatb") {
    // Clearing the pending trigger leaves the unit down in the state it is in, without playing the
    // death from its start.
    animator->ResetTrigger("floatcTrigger");
  } else if (state == "Base Layer.Death&lift.death") {
    animator->ResetTrigger("lifeTrigger");
  } else {
    animation.Play(AniName::DEAD, 0);
  }
}
}

void BattleHeroDeadState::Enter() {
  // The exchange lets only a living unit have a show. If a dead one enters again, even in the
  // middle of its show, it is put away at once.
  const auto show = std::exchange(hero.isAlive, false) ? BeginShow() : std::nullopt;
  isDeading = show.has_value();
  deadDuration = show.value_or(0);
  passTime = 0;
  if (!isDeading) EndQuietly();
  EventManager::TriggerEvent(CommonEvent::ON_HERO_DEAD, &hero);
}

void BattleHeroDeadState::Update() {
  // Time is added only while it is dying, since the first test ends the condition otherwise. With
  // a length of 1.5, a passTime of 1.49 and a delta of 0.02 end it.
  if (!isDeading || (passTime += TheClock().delta) < deadDuration) return;
  isDeading = false;
  EndQuietly();
}

std::optional<float> BattleHeroDeadState::BeginShow() {
  // The shows use the model cell without asking again, so this test must stay ahead of them.
  if (!hero.CurModelCell()) return {};
  const int type = hero.sailorActor->DeadShowType();
  return type == deathAsParticle ? BurstIntoParticle() : type == deathOnCamera ? DieOnCamera() : FallAndFade();
}

std::optional<float> BattleHeroDeadState::BurstIntoParticle() {
  const int particleId = text::ParseOr(hero.sailorActor->DeadShowArgs(), 0);
  // Without a usable id the actor is not touched here, and Enter puts it away.
  if (particleId < 1) return {};
  hero.sailorActor->node.SetActive(false);
  const auto* particle = TableParticleBlo::GetTableParticle(particleId);
  // The actor is already hidden, so a missing row gives a show of no length.
  if (!particle) return 0;
  hero.PlayParticle(particleId);
  return particle->Duration;
}

float BattleHeroDeadState::DieOnCamera() {
  auto* cameraRig = BattleViewManager::battleCamera();
  Camera* camera = cameraRig ? cameraRig->mainCamera() : nullptr;
  auto* rig = camera ? BattleHeroBindCam::Create(hero.node) : nullptr;
  hero.CurModelCell()->ResetModelBlendShape();
  hero.CurModelCell()->ResetModelCellScale();
  // Without a camera or rig the length is 0, so the death is put away at the next Update.
  const float seconds = rig ? rig->Play(hero, "death_c", *camera) : 0;
  // DeadShowArgs is read as an offset here, but as a particle id in BurstIntoParticle; the type
  // decides which. EndQuietly undoes the offset by resetting the position, except for a huge unit.
  hero.node.SetLocalPosition(hero.node.LocalPosition() + Battlefield::VectorOf(hero.sailorActor->DeadShowArgs()));
  if (auto* animation = hero.GetAnimationCtrl()) animation->Play(AniName::DEAD, 0);
  if (auto* panel = Battlefield::Panel()) panel->DeadCamera();
  return seconds;
}

float BattleHeroDeadState::FallAndFade() {
  const float seconds = hero.sailorActor->DeadDuration();
  if (auto* animation = hero.GetAnimationCtrl()) Collapse(*animation);
  const auto* kit = hero.GetModelRenderKit();
  if (auto* materials = kit ? kit->GetModelMaterialKit() : nullptr) materials->StopAllTask();
  // The fade from 1 to 0 takes as long as the show, so both end together.
  if (auto* transparency = TransparencyOf(hero))
    transparency->TransparentValue(1, 0, seconds, FightConfigValue::Instance().FadeCurve());
  return seconds;
}

void BattleHeroDeadState::EndQuietly() {
  // Takes back the fade, or the model would still be transparent when it is shown again.
  if (auto* transparency = TransparencyOf(hero)) transparency->ResetTransparentValue();
  hero.sailorActor->node.SetActive(false);
  if (!hero.isHugeUnit) hero.battleHeroTransform->ResetPosition();
  // Comes last, as the steps above still use the actor and its model.
  if (CommonMethod::IsLowMemoryDevice()) hero.Clear();
}

float BattleHeroDeadState::GetTransparentValue(float time) {
  return FightConfigValue::Instance().GetTransparentValue(time);
}

float BattleHeroDeadState::GetIntensityValue(float time) { return FightConfigValue::Instance().GetIndensity(time); }
