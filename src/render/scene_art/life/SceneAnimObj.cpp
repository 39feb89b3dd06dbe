/*
 * Plays a prop's idle clip and its action, set off once by the player or by a timer, according to
 * its type. The remaining type just idles.
 */
#include "render/scene_art/life/SceneAnimObj.h"

static Class<SceneAnimObj> sceneAnimObjEntry{"SceneAnimObj"};

void SceneAnimObj::Play(const char* clip, bool loops) const {
  if (!*anim) return;
  (*anim)->SetLoop(loops);
  (*anim)->Play(clip);
}

void SceneAnimObj::OnStart() {
  Play(normalAniName, true);
  if (*changeAniParticle) (*changeAniParticle)->SetActive(false);
}

void SceneAnimObj::OnPlayerTrigger() {
  // The caller may repeat this every frame; only the first call acts.
  if (std::exchange(isPlayerTriggered, true)) return;
  Play(changeAniName, false);
  if (*changeAniParticle) (*changeAniParticle)->SetActive(true);
}

void SceneAnimObj::OnFrame() {
  if (!*anim) return;
  if (type == SceneAnimObjType::AutoTrigger) return ActFromTimeToTime();
  // The action does not loop, so a triggered prop that no longer plays has finished and can be
  // hidden.
  const bool isSpent = type == SceneAnimObjType::PlayerTrigger && isPlayerTriggered && !(*anim)->IsPlaying();
  if (isSpent) (*anim)->node.SetActive(false);
}

void SceneAnimObj::ActFromTimeToTime() {
  if (!IsIdling()) {
    if (!(*anim)->IsPlaying(changeAniName)) Play(normalAniName, true);
  } else if ((curdeltaTime += TheClock().delta) >= autoTriggerInterval) {
    Play(changeAniName, false);
    curdeltaTime = 0;
  }
}
