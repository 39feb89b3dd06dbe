/*
 * Keeps the plays asked of one animator layer in a fixed set of reused slots, with a list of the
 * active slots whose last entry is the one on show. The Play and CrossFade calls go through
 * GenerateOncePlay, which fills a slot, and then start the animation themselves. Tick ages the
 * hidden plays as well as the shown one, drops those that have ended and resumes the newest that
 * is left. A play is started again only when the current id changes.
 */
#include "render/models/animator/AnimatorCtrlPriorityLayer.h"

#include "base/Clock.h"
#include "render/models/animator/AnimatorCtrl.h"

using OncePlay = AnimatorCtrlPriorityLayer::OncePlay;

namespace {
constexpr float noStartTime = -1, endless = -1, resumeFade = 0.2f;

float StartTime(float asked) { return asked < 0 || asked > 1 ? 0 : asked; }
}

void OncePlay::Fill(std::string_view name, float time, float newSpeed, float length) {
  aniName = name;
  noralizeTime = time;
  speed = newSpeed;
  duration = length;
  // Starts the count at the point asked for: a length of 2 and a time of 0.25 give 0.5. A negative
  // time or an endless length gives 0.
  passTime = std::max(length, 0.f) * std::max(time, 0.f);
  isEnable = true;
  instanceID = ++InstanceIDCounter;
}

void OncePlay::Enable(std::string_view name, float time) {
  Fill(name, time, 1, AnimatorCtrl::IsAnimLoop(animator, name) ? endless : AnimatorCtrl::GetAniLength(animator, name));
}

void OncePlay::Enable(std::string_view name) {
  Enable(name, noStartTime);
  passTime = std::max(duration, 0.f);
}

void OncePlay::EnablePause(std::string_view name, float time) { Fill(name, time, 0, endless); }

void OncePlay::Tick() {
  if (!isEnable || IsLoop()) return;
  passTime += TheClock().delta;
  if (passTime >= duration) Disable();
}

bool OncePlay::SetSpeed() {
  if (animator) animator->SetSpeed(speed);
  return animator != nullptr;
}

void OncePlay::OnPlay() {
  if (!isEnable) return;
  if (IsLoop()) return Play();
  // IsLoop has turned away durations of 0 and below, so the divisor is positive. With 0.5 of 2
  // seconds passed it resumes at 0.25.
  if (SetSpeed()) animator->Play(aniName, layer, passTime / duration);
}

void OncePlay::Play() {
  if (SetSpeed()) animator->Play(aniName, layer, noralizeTime > 0 ? std::optional(noralizeTime) : std::nullopt);
}

void OncePlay::CrossFade() {
  if (SetSpeed()) animator->CrossFade(aniName, resumeFade, layer, std::max(noralizeTime, 0.f));
}

void OncePlay::CrossFadeInFixedTime() {
  if (SetSpeed()) animator->CrossFadeSeconds(aniName, resumeFade, layer);
}

// There must be at least 1 slot, because GenerateIndex answers 0 even for an empty cache.
AnimatorCtrlPriorityLayer::AnimatorCtrlPriorityLayer(Animator* animator, AnimationLayer layer,
                                                     AnimatorCtrlLayerPriority priority, int slots)
    : layer(layer),
      priority(priority),
      animator(animator),
      oncePlayCache(slots, OncePlay(animator, std::to_underlying(layer))) {}

int AnimatorCtrlPriorityLayer::Play(std::string_view aniName, float normalizeTime, float speed) {
  const float time = StartTime(normalizeTime);
  const int id = GenerateOncePlay(aniName, time, speed);
  animator->Play(aniName, std::to_underlying(layer), time);
  return id;
}

int AnimatorCtrlPriorityLayer::Play(std::string_view aniName, float speed) {
  const int id = GenerateOncePlay(aniName, noStartTime, speed);
  animator->Play(aniName, std::to_underlying(layer));
  return id;
}

int AnimatorCtrlPriorityLayer::CrossFade(std::string_view aniName, float normalizeTime, float fadeTime) {
  const float time = StartTime(normalizeTime);
  const int id = GenerateOncePlay(aniName, time, 1);
  animator->CrossFade(aniName, fadeTime, std::to_underlying(layer), time);
  return id;
}

int AnimatorCtrlPriorityLayer::CrossFadeInFixedTime(std::string_view aniName, float fadeTime) {
  const int id = GenerateOncePlay(aniName, 0, 1);
  animator->CrossFadeSeconds(aniName, fadeTime, std::to_underlying(layer));
  return id;
}

int AnimatorCtrlPriorityLayer::GenerateOncePlay(std::string_view aniName, float time, float speed) {
  const int slot = GenerateIndex();
  OncePlay& play = oncePlayCache[slot];
  if (speed == 0) {
    play.EnablePause(aniName, time);
  } else {
    play.Enable(aniName, time);
  }
  // A reused slot may still be listed for its former play. It must leave that place, so that it is
  // listed once and as the newest.
  std::erase(oncePlayIndexCache, slot);
  oncePlayIndexCache.push_back(slot);
  animator->SetSpeed(speed);
  // Recording the id here keeps the next OnCtrlPlayUpdate from starting the same play again.
  return curOncePlayInstanceID = play.instanceID;
}

// The last of several slots is never taken.
int AnimatorCtrlPriorityLayer::GenerateIndex() {
  // With 4 slots the index runs 1, 2, 0, 1.
  const int mask = static_cast<int>(oncePlayCache.size()) - 1;
  return index = mask >= 1 ? (index + 1) % mask : 0;
}

void AnimatorCtrlPriorityLayer::Tick() {
  for (const int slot : oncePlayIndexCache) oncePlayCache[slot].Tick();
  // Must come before OnCtrlPlayUpdate, which takes the last listed slot as current without
  // checking that it is enabled.
  std::erase_if(oncePlayIndexCache, [this](int slot) { return !oncePlayCache[slot].IsEnable(); });
  OnCtrlPlayUpdate();
}

void AnimatorCtrlPriorityLayer::OnCtrlPlayUpdate() {
  OncePlay* current = GetCurrentOncePlay();
  const int before = std::exchange(curOncePlayInstanceID, current ? current->instanceID : -1);
  if (current && current->instanceID != before) current->OnPlay();
}

// Tick unlists the disabled play and, if it was the one on show, resumes the next at once.
void AnimatorCtrlPriorityLayer::ClearPlay(int instanceID) {
  if (OncePlay* play = GetOncePlayByInstanceID(instanceID)) play->Disable();
  Tick();
}

void AnimatorCtrlPriorityLayer::Clear() {
  for (const int slot : oncePlayIndexCache) oncePlayCache[slot].Disable();
  oncePlayIndexCache.clear();
  curOncePlayInstanceID = -1;
}

// Finds active plays only. The pointer is to a slot, which a later play may fill anew.
OncePlay* AnimatorCtrlPriorityLayer::GetOncePlayByInstanceID(int id) {
  for (const int slot : oncePlayIndexCache) {
    if (oncePlayCache[slot].instanceID == id) return &oncePlayCache[slot];
  }
  return nullptr;
}

OncePlay* AnimatorCtrlPriorityLayer::GetCurrentOncePlay() {
  return IsBusy() ? &oncePlayCache[oncePlayIndexCache.back()] : nullptr;
}
