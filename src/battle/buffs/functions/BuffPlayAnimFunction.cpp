/*
 * Plays a unit's animations through the life of a buff. Init reads how the lasting one is to play;
 * mounting starts the first and notes its length. Tick waits for that length and then starts the
 * lasting one once, and unmounting clears it and goes through idle to the closing one.
 */
#include "battle/buffs/functions/BuffPlayAnimFunction.h"

#include "base/Clock.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "battle/units/BattleHero.h"
#include "data/common/Texts.h"
#include "render/models/AniName.h"
#include "render/models/SailorAnimation.h"
#include "tables/TableBuffView.h"

void BuffPlayAnimFunction::OnBuffInit(IBuff& owner) {
  IBuffFunction::OnBuffInit(owner);
  const auto settings = text::Split(dictData->BuffLastAniConfigure, ",");
  // Without a name or exactly three parts the defaults stay. "1,1,0.5" means urgent and held
  // halfway through.
  if (dictData->BuffLastAniName.empty() || settings.size() != 3) return;
  isUrgent = text::ParseOr(settings[0], 0) > 0;
  isPauseAnim = text::ParseOr(settings[1], 0) > 0;
  pauseAt = text::ParseOr(settings[2], 0.f);
}

void BuffPlayAnimFunction::OnBuffMount() {
  buffMountAnimDuration = Play(dictData->BuffOnAniName, dictData->BuffOnAniArgs);
  passTime = 0;
  isBuffLastOperate = false;
}

void BuffPlayAnimFunction::Tick() {
  // A length of 0, as without an animation controller, lets the lasting one start on the first
  // tick.
  if (isBuffLastOperate || (passTime += TheClock().delta) < buffMountAnimDuration) return;
  PlayBuffLastAnim();
  // Set even if nothing could be played, so there is one try for each mount.
  isBuffLastOperate = true;
}

void BuffPlayAnimFunction::PlayBuffLastAnim() {
  auto* animation = mounter().GetAnimationCtrl();
  const std::string_view name = dictData->BuffLastAniName;
  if (!animation || name.empty()) return;
  const auto priority = isUrgent ? AnimatorCtrlLayerPriority::High : AnimatorCtrlLayerPriority::Normal;
  const int play = isPauseAnim ? animation->PauseIn(name, pauseAt, AnimationLayer::Body, priority)
                               : animation->Play(name, AnimationLayer::Body, priority);
  // Only an urgent play is remembered, since unmounting clears the High priority by this id.
  if (isUrgent) lastBuffAnimInstanceId = play;
}

void BuffPlayAnimFunction::OnBuffEffect() { Play(dictData->BuffEffectAniName, dictData->BuffEffectAniArgs); }

void BuffPlayAnimFunction::OnBuffUnmount() {
  auto* animation = mounter().GetAnimationCtrl();
  if (!animation) return;
  animation->ClearAnimatorLayerState(AnimationLayer::Body, AnimatorCtrlLayerPriority::High,
                                     std::exchange(lastBuffAnimInstanceId, -1));
  // Comes before the closing animation, which the row may leave empty.
  animation->Play(AniName::IDLE);
  buffUmountAnimDuration = Play(dictData->BuffOffAniName, dictData->BuffOffAniArgs);
}

float BuffPlayAnimFunction::Play(std::string_view aniName, std::string_view parameters) {
  auto* animation = mounter().GetAnimationCtrl();
  if (!animation) return 0;
  if (!aniName.empty()) animation->Play(aniName);
  // Parameters are set even when no animation is named.
  if (!parameters.empty() && animation->anim()) CommonMethod::SetAnimatorParaments(*animation->anim(), parameters);
  return animation->GetAniLength(aniName);
}
