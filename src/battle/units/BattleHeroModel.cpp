/*
 * Gives the rest of the battle access to a unit's model: lookups, hit reactions, effects,
 * close-ups and followers. Lookups go through the actor's current model cell and yield none
 * without one. An effect either hangs on a bone of the model or plays on the field where that bone
 * is at the moment. A hit can freeze the animation for a while, and pausedAnimator with
 * m_preHitAnimSpeed holds what is needed to undo that. Between entering and leaving a close-up,
 * curSpecialCameraSkill tells CreateFollower to let newcomers join it.
 */
#include "battle/BattleFactory.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/cameras/CameraItems.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/presentation/ParticleCell.h"
#include "battle/presentation/ViewPositionCalc.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/actors/ActorCell.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroFollower.h"
#include "engine/animation/Animator.h"
#include "framework/audio/AudioTool.h"
#include "render/models/AniName.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/parts/ModelParticlePlay.h"
#include "render/models/SailorAnimation.h"

namespace {
constexpr int buffHiddenInCloseUps = 61004;  // its lasting effects would spoil them

// The only argument that an effect of a battle takes is a number to show.
ParticleObj* PlayCell(auto& player, int particleId, std::string_view bone, Vec3 offset, Vec3 euler, int layer,
                      std::string_view args) {
  if (args.empty()) return player.template PlayParticle<ParticleCell>(particleId, bone, offset, euler, layer);
  return player.template PlayParticle<NumParticleCell>(particleId, bone, offset, euler, layer, args);
}

ParticleObj* PlayWhereBoneIs(int particleId, const Node& bone, Vec3 offset, bool isBindRotate, int layer,
                             std::string_view args) {
  if (!CurrentBattle() || !CurrentBattle()->particleCtrl) return nullptr;
  const Node& field = Battlefield::Centre();
  // Turns the bone's rotation into one relative to the field: a field turned 90 degrees and a bone
  // turned 120 about the same axis give 30.
  const Vec3 euler = isBindRotate ? (field.Rotation().Inverse() * bone.Rotation()).ToEuler() : Vec3();
  // The offset is added along the field's axes and not the bone's: a bone at (2, 1, 0) with offset
  // (0, 1, 0) gives (2, 2, 0), however the bone is turned.
  const Vec3 place = field.ToLocal(bone.Position()) + offset;
  return PlayCell(*CurrentBattle()->particleCtrl, particleId, {}, place, euler, layer, args);
}
}

// The other lookups build on this one, so a unit without an actor or a current cell gives none
// throughout.
ModelCell* BattleHero::CurModelCell() const { return sailorActor ? sailorActor->curModelCell.Get() : nullptr; }

ModelRenderKit* BattleHero::GetModelRenderKit() const {
  return CurModelCell() ? CurModelCell()->GetModelRenderKit() : nullptr;
}

SailorAnimation* BattleHero::GetAnimationCtrl() const {
  return CurModelCell() ? CurModelCell()->GetAnimationCtrl() : nullptr;
}

Animator* BattleHero::GetAnimator() const { return GetAnimationCtrl() ? GetAnimationCtrl()->anim() : nullptr; }

Node* BattleHero::GetHeroDefaultTransform() const {
  return GetModelRenderKit() ? GetModelRenderKit()->GetDefaultFoundBone() : nullptr;
}

float BattleHero::GetHeight() const { return sailorActor->Height(); }
float BattleHero::GetNormalStandHeight() const { return sailorActor->NormalStandHeight(); }

ModelItem BattleHero::GetModelItem() const {
  ModelItem item;
  item.uid = uid, item.camp = camp, item.kit = GetModelRenderKit(), item.sourceObj = node;
  return item;
}

void BattleHero::PlayHit(std::string_view hitAnim, float hitAnimNormalizeTime, const std::vector<std::string>& hitAudio,
                         std::span<const float> hitAnimPause) {
  // Without an animation name there is nothing to play or pause, but the sounds below are still
  // heard.
  auto* animation = hitAnim.empty() ? nullptr : GetAnimationCtrl();
  if (animation) animation->Play(hitAnim, hitAnimNormalizeTime);
  for (const auto& sound : hitAudio) AudioTool::Instance().PlayAudioEffect(sound);
  // The first number is a fraction of the animation's length, the second a time in seconds.
  if (hitAnimPause.size() < 2 || !animation || !IsAnimatorEnable()) return;
  // An earlier pause must end before the speed is read; otherwise the 0 of a frozen animator would
  // be stored as the speed to return to.
  StopDelayPauseHitAnimCor();
  pausedAnimator = GetAnimator();
  m_preHitAnimSpeed = pausedAnimator->Speed();
  // With {0.25, 0.1} and an animation of 0.8 seconds, it freezes after 0.2 seconds and stays so
  // for 0.1.
  m_delayPauseHitAnim = Run(PauseHitAnim(hitAnimPause[0] * animation->GetAniLength(hitAnim), hitAnimPause[1]));
}

Routine BattleHero::PauseHitAnim(float start, float duration) {
  co_await Seconds(start);
  // The animator may have gone or been resumed during the wait.
  if (pausedAnimator) pausedAnimator->SetSpeed(0);
  co_await Seconds(duration);
  ResumeHitAnim();
}

void BattleHero::ResumeHitAnim() {
  // Taking the pointer out makes a second call do nothing, so the speed is restored once per
  // pause.
  if (Animator* animator = std::exchange(pausedAnimator, nullptr)) animator->SetSpeed(m_preHitAnimSpeed);
}

void BattleHero::StopDelayPauseHitAnimCor() {
  // A routine stopped in the middle of its freeze never reaches its own resume, so that is done
  // here.
  m_delayPauseHitAnim.Stop();
  ResumeHitAnim();
}

ParticleObj* BattleHero::PlayHitParticle(const HitParticleCellData& cell) {
  // Id 0 stands for no effect.
  if (cell.particleId == 0) return nullptr;
  const Vec3 offset = cell.GetOffset(camp);
  // A global effect plays at the centre of the unit's camp and needs no model, unlike the ones
  // below.
  if (cell.isGloabl) {
    const Vec3 place = ViewPositionCalc::GetCampCenterPosition(camp, offset);
    return CurrentBattle() ? CurrentBattle()->PlayParticle<ParticleCell>(cell.particleId, place, cell.euler) : nullptr;
  }
  // Huge units take their hits on the bones that the kit finds by reflect name.
  if (isHugeUnit) return PlayReflectParticle(cell.particleId, cell.boneName, cell.isBindBone, offset);
  return PlayParticle(cell.particleId, cell.boneName, cell.isBindBone, offset);
}

ParticleObj* BattleHero::PlayParticle(int particleId, std::string_view boneName, bool isBindBone, Vec3 offset,
                                      bool isBindRotate, int layer, std::string_view args) {
  auto* kit = GetModelRenderKit();
  if (!kit) return nullptr;
  if (isBindBone) return PlayCell(*kit, particleId, boneName, offset, {}, layer, args);
  // Not bound, the effect stays where the bone was when it started. Only here does isBindRotate
  // matter.
  return PlayWhereBoneIs(particleId, *kit->GetBoneByName(boneName), offset, isBindRotate, layer, args);
}

ParticleObj* BattleHero::PlayReflectParticle(int particleId, std::string_view boneName, bool isBindBone, Vec3 offset,
                                             bool isBindRotate, int layer, std::string_view args) {
  auto* kit = GetModelRenderKit();
  if (!kit) return nullptr;
  if (!isBindBone) {
    const Node& bone = *kit->GetReflectBoneByName(boneName);
    // An unbound effect goes to the scene's particle layer whatever layer was passed; that
    // argument counts only for a bound one.
    return PlayWhereBoneIs(particleId, bone, offset, isBindRotate, layers::SceneParticle, args);
  }
  auto* player = kit->GetModelFunction<ModelParticlePlay>();
  return player ? player->PlayReflectParticle<ParticleCell>(particleId, boneName, offset, {}, layer, args) : nullptr;
}

void BattleHero::OnSpecialCameraEnter(BattleHeroSkill& skill) {
  curSpecialCameraSkill = &skill;
  if (auto* cell = CurModelCell()) cell->OnSpecialCameraOn();
  for (BattleHeroFollower* follower : curFollowers) {
    // True just for the unit that casts the skill; followers of the others are hidden during its
    // close-up.
    if (follower) follower->OnSpecialCameraOn(skill.ownHero == this);
  }
  buffMgr->SetLastParticlesShown(buffHiddenInCloseUps, false);
}

void BattleHero::OnSpecialCameraLeave() {
  if (auto* cell = CurModelCell()) cell->OnSpecialCameraOff();
  for (BattleHeroFollower* follower : curFollowers) {
    if (follower) follower->OnSpecialCameraOff();
  }
  buffMgr->SetLastParticlesShown(buffHiddenInCloseUps, true);
  curSpecialCameraSkill = nullptr;
}

BattleHeroFollower* BattleHero::CreateFollower(int buffSummonId, BattleHero* attackMainTarget) {
  auto& follower = BattleFactory::CreateEmptyBattleHeroFollower();
  follower.node.SetName(fmt::format("Follower_{}", buffSummonId));
  follower.Init(*this, buffSummonId, attackMainTarget, AniName::STANDFIGHT);
  // No model exists yet, so this only records the state, which the follower applies once it has
  // loaded.
  if (curSpecialCameraSkill) follower.OnSpecialCameraOn(curSpecialCameraSkill->ownHero == this);
  follower.LoadResource();
  curFollowers.emplace_back(follower);
  return &follower;
}

void BattleHero::DestoryFollower(BattleHeroFollower* follower) {
  // Null matches entries that are null themselves, so Clear can also get past a follower that is
  // already gone.
  std::erase_if(curFollowers, [&](const BattleHeroFollower* other) { return other == follower; });
  if (!follower) return;
  // Must precede the destruction, which would otherwise take a model along that has to be handed
  // back.
  follower->Clear();
  Destroy(&follower->node);
}
