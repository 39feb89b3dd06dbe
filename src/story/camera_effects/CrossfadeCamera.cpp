/*
 * Fades one shot into another by drawing the second camera into a texture and raising the alpha of
 * an overlay image that shows it. Trigger finds both shots and sets up texture and image,
 * UpdateTime moves the alpha, and Remove leaves on only the camera whose shot covers the given
 * time. Clear lets go of everything and ends each way out.
 */
#include "story/camera_effects/CrossfadeCamera.h"

#include "engine/templates/Class.h"
#include "story/cutscene/CutsceneUtils.h"
#include "story/plot/PlotUI.h"

static Class<CrossfadeCamera> crossfadeCameraEntry{"CrossfadeCamera"};

static Camera* CameraOf(const Handle<Shot>& shot) { return shot ? shot->Camera() : nullptr; }

void CrossfadeCamera::Trigger(Node*) {
  const auto* overlay = PlotUI::Instance();
  const Canvas* canvas = overlay ? overlay->RootCanvas() : nullptr;
  renderTexImage = overlay ? overlay->GetRenderTextureImage(0) : nullptr;
  shot1 = CutsceneUtils::GetShotAtTime(Group(), FireTime());
  shot2 = CutsceneUtils::GetShotAtTime(Group(), EndTime());
  if (!renderTexImage || !canvas || !CameraOf(shot2)) return;
  const Vec2 size = CutsceneUtils::GetAdjustedScreenSizeForUI(*canvas);
  renderTex = std::make_shared<RenderTexture>(static_cast<int>(size.x), static_cast<int>(size.y));
  renderTex->name = "[Cutscene]CrossfadeCamera RenderTexture";
  CameraOf(shot2)->SetTarget(renderTex);
  renderTexImage->SetTexture(renderTex);
  // Starts fully transparent, so the first shot is still all there is to see.
  renderTexImage->SetColor({1, 1, 1, 0});
  renderTexImage->node.SetActive(true);
}

void CrossfadeCamera::UpdateTime(Node*, float sinceStart, float) {
  // Guards the division below; an item without length has no fade to show.
  if (Duration() <= 0) return;
  for (const auto& shot : {shot1, shot2}) {
    // Both pictures are needed during the fade, so both cameras are kept on at each update.
    if (CameraOf(shot)) CameraOf(shot)->node.SetActive(true);
  }
  // Half a second into a fade of two seconds gives an alpha of 0.25.
  if (renderTexImage) renderTexImage->SetColor({1, 1, 1, sinceStart / Duration()});
}

void CrossfadeCamera::SetTime(Node*, float sinceStart, float) {
  const bool isInside = sinceStart >= 0 && sinceStart <= Duration();
  if (isInside) {
    UpdateTime(nullptr, sinceStart, 0);
  } else {
    // Remove wants the time of the group: with a start at 10 and sinceStart at -1 it is asked
    // about 9.
    Remove(FireTime() + sinceStart);
  }
}

void CrossfadeCamera::Remove(float time) {
  const Shot* stays = CutsceneUtils::GetShotAtTime(Group(), time);
  for (const auto& shot : {shot1, shot2}) {
    // If neither shot covers that time, both cameras go off.
    if (CameraOf(shot)) CameraOf(shot)->node.SetActive(shot == stays);
  }
  if (CameraOf(shot2)) CameraOf(shot2)->SetTarget(nullptr);
  if (renderTexImage) renderTexImage->node.SetActive(false);
}

void CrossfadeCamera::Finish(float time) {
  // After Clear both handles are null, so a second Finish switches no camera.
  if (shot1 || shot2) Remove(time);
  Clear();
}

void CrossfadeCamera::Clear() {
  // Takes the target away only while it is still this texture, so one set by someone else since
  // then survives.
  if (Camera* camera = CameraOf(shot2); camera && renderTex && camera->Target() == renderTex)
    camera->SetTarget(nullptr);
  if (renderTexImage) {
    renderTexImage->SetTexture(nullptr);
    renderTexImage->node.SetActive(false);
  }
  shot1 = shot2 = nullptr;
  renderTexImage = nullptr;
  renderTex.reset();
}
