/*
 * Plays animations, sounds and speech bubbles on the kit's model. Both forms of PlayAction start a
 * routine that waits until loading is over and then calls StartAction, which notes the animation's
 * length. StepAction, called each frame, counts up to that length and fades back to the idle
 * animation. The form with a row also plays its sound and bubble after a delay.
 */
#include "base/Clock.h"
#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "framework/audio/AudioTool.h"
#include "render/page_models/UIModelKit.h"
#include "tables/TableHeroSceneAction.h"

namespace {
constexpr float secondsOfQuickFade = 0.15f, secondsOfActionFade = 0.5f;

// "30,-12" gives {30, -12}. Fewer than two parts give zero without a message, and parts that are
// not numbers give zero with an error.
Vec2 BubblePlace(std::string_view linesOffset) {
  const auto parts = text::Split(linesOffset, ",");
  if (parts.size() < 2) return {};
  const auto x = text::Parse<float>(parts[0]), y = text::Parse<float>(parts[1]);
  if (x && y) return {*x, *y};
  Log::Error("the linesOffset \"{}\" of a scene action is no two numbers", linesOffset);
  return {};
}
}

void UIModelKit::PlayAnimation(std::string_view aniName, bool crossFade, AnimationLayer animLayer) {
  auto* animation = ModelAnimation();
  if (!animation) return;
  if (crossFade) {
    animation->CrossFadeInFixedTime(aniName, secondsOfQuickFade, animLayer);
  } else {
    animation->Play(aniName, animLayer);
  }
}

float UIModelKit::GetAnimationTime(std::string_view aniName) const {
  const auto* animation = ModelAnimation();
  return animation ? animation->GetAniLength(aniName) : 0;
}

void UIModelKit::PlayAction(std::string_view animName) {
  // A newer request replaces one that still waits. Actions from rows have a handle of their own,
  // so the two kinds do not stop each other.
  DelayPlayActionIE.Stop();
  DelayPlayActionIE = Run(PlayWhenCreated(std::string(animName)));
}

Routine UIModelKit::PlayWhenCreated(std::string animName) {
  co_await Until([this] { return IsLoadOver(); });
  // After a failed load there is no model, so the length is 0 and StartAction returns at once.
  StartAction(animName);
}

void UIModelKit::PlayAction(const TableHeroSceneAction& action, bool useCD) {
  // An action for a model other than the last one passes even while another plays.
  if (useCD && !CanPlayNextAction(action.modelId)) return;
  DelayPlayActionAIE.Stop();
  DelayPlayActionAIE = Run(PlayWhenCreated(&action));
}

Routine UIModelKit::PlayWhenCreated(const TableHeroSceneAction* row) {
  const TableHeroSceneAction action = *row;  // while the caller still has it
  co_await Until([this] { return IsLoadOver(); });
  if (LoadErrored()) co_return;
  _lastModelId = action.modelId;
  PlayActionImmediately(action);
  // The animation has already begun; sound and bubble wait together. If another row's action comes
  // meanwhile, this routine is stopped and neither follows.
  if (action.soundDelay > 0) co_await Seconds(action.soundDelay);
  PlaySound(action);
  PlayBubble(action);
}

void UIModelKit::PlayActionImmediately(const TableHeroSceneAction& action) { StartAction(action.animName); }

// One that the model lacks changes nothing: what plays still has to find back to the idle state.
void UIModelKit::StartAction(std::string_view animName) {
  const float length = animName.empty() ? 0 : GetAnimationTime(animName);
  if (length == 0) return;
  _endTime = length;
  _timmer = 0;
  // A length other than 0 came from ModelAnimation, so it cannot be null here.
  ModelAnimation()->CrossFadeInFixedTime(animName, secondsOfActionFade);
}

void UIModelKit::StepAction() {
  if (_endTime <= 0) return;
  _timmer += TheClock().delta;
  // With a length of 2 seconds, the fade back starts once the timer reaches 2 and takes another
  // 0.5; CanPlayNextAction is true again from the start of that fade.
  if (_timmer < _endTime) return;
  if (auto* animation = ModelAnimation()) animation->CrossFadeInFixedTime(*modelAniName, secondsOfActionFade);
  _endTime = _timmer = 0;
}

void UIModelKit::ResetAction() {
  _endTime = _timmer = 0;
  // An open bubble is closed by its tweens, not cut off.
  if (bubble && bubble->IsActive()) bubble->PlayAni(false);
}

void UIModelKit::PlaySound(int heroId) {
  if (soundEffect) soundEffect->PlaySound(heroId);
}

void UIModelKit::PlaySound(const TableHeroSceneAction& action) {
  if (action.sound.empty()) return;
  mActionSound = action.sound;
  // UnloadModel looks at this handle to tell whether the audio is still there to be stopped.
  audio = AudioManager::Instance();
  AudioTool::Instance().StopEffectMusic();
  AudioTool::Instance().LoadAndPlayAudioEffect(mActionSound);
}

void UIModelKit::PlayBubble(const TableHeroSceneAction& action) {
  if (bubble && !action.lines.empty()) PlayBubble(action.lines, action.linesDuration, BubblePlace(action.linesOffset));
}

void UIModelKit::PlayBubble(std::string_view text, float duration, Vec2 at) {
  // Needs a bubble to be present; the form that takes a row checks this first.
  bubble->node.GetOrAdd<Rect>().SetAnchored(at);
  bubble->Play(text, duration);
}

void UIModelKit::HideBubble() {
  if (bubble) bubble->OnHide();
}
