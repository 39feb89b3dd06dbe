/*
 * Carries one effect from its table row to a node on screen and away again, moved on by Tick. The
 * first step asks for the art, later ones poll until the load is settled, then a copy is put up
 * and its time runs. All ways out lead through End, which destroys the nodes and gives the
 * resource back. An id without a row loads nothing and so ends as Error.
 */
#include "framework/effects/CommonEffect.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/effects/CommonEffectResManager.h"
#include "framework/effects/LieOver.h"
#include "tables/TableCommonEffect.h"
#include "ui/UIAudioManager.h"

CommonEffect::CommonEffect(CommonEffectResId resId, Node* anchor, Notice onPlay, Notice onComplete, bool directParent)
    : resId(resId),
      onPlay(std::move(onPlay)),
      onComplete(std::move(onComplete)),
      directParent(directParent),
      anchor(anchor),
      holder(MakeNode("Effect Holder", anchor ? anchor : CommonEffectManager::Instance().UIRoot())) {
  LieOver(*holder);
  if (const auto* row = tableCommonEffectDao.GetById(static_cast<int>(resId))) {
    duration = row->duration;
    isLoop = row->isLoop > 0;
    offset = {row->posX, row->posY, row->posZ};
    audio = row->audio;
  }
}

void CommonEffect::Tick() {
  if (IsOver()) return;
  // With directParent the copy hangs beside the holder and not in it, so either can vanish alone.
  // The end that follows does not call onComplete.
  if (!holder || (status == CommonEffectStatus::Playing && !object)) return End(CommonEffectStatus::End);
  switch (status) {
    case CommonEffectStatus::None: return Load();
    case CommonEffectStatus::Loading: return Play();
    default: break;
  }
  // Reached while Playing, so the time spent loading does not count towards the duration.
  elapsedTime += TheClock().delta;
  if (elapsedTime < duration) return;
  // A looping effect stops here on each later step: it is complete, which frees its queue, but
  // goes on until it is cleared or loses its nodes.
  isComplete = true;
  if (isLoop) return;
  // The notice may destroy this effect, so the handle is asked before any member is touched again.
  const Handle<CommonEffect> self(this);
  Guarded("an effect's notice", [&] { onComplete(object); });
  if (self) End(CommonEffectStatus::End);
}

void CommonEffect::Load() {
  holdsResource = CommonEffectResManager::Instance().LoadCommonEffectRes(resId);
  status = CommonEffectStatus::Loading;
}

void CommonEffect::Play() {
  auto& resources = CommonEffectResManager::Instance();
  const auto loaded = resources.GetCommonEffectResLoadStatus(resId);
  // A load that failed or was never accepted is not waited for: no node comes back below, and the
  // effect ends as Error.
  if (loaded == CommonEffectResLoadStatus::Loading) return;
  Node* made = resources.GetCommonEffectRes(resId, directParent ? anchor.Get() : holder.Get());
  if (!made) return End(CommonEffectStatus::Error);
  object = made;
  LieOver(*made);
  made->SetLocalPosition(offset);
  made->SetLocalRotation({});
  made->SetLocalScale(Vec3::one);
  status = CommonEffectStatus::Playing;
  Guarded("an effect's notice", [&] { onPlay(made); });
  if (!audio.empty()) UIAudioManager::Instance().PlayUIAudio(audio, CHANNEL_TYPE_AUDIO_EFFECT);
}

void CommonEffect::End(CommonEffectStatus how) {
  status = how;
  isComplete = true;
  if (object) Destroy(object.Get());
  if (holder) Destroy(holder.Get());
  // The flag is taken as it is read, so the resource goes back once even if End runs twice, as
  // when onComplete calls Clear.
  if (std::exchange(holdsResource, false)) CommonEffectResManager::Instance().UnloadCommonEffectRes(resId);
}

void CommonEffect::Clear() {
  if (!IsOver()) End(CommonEffectStatus::End);
}
