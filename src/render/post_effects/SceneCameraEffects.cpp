/*
 * Lets one scene component at a time lay its active effect over the main camera's picture.
 * `TakeOver` makes a component the current instance and puts a `CameraEffectSwitch` on the camera;
 * the switch passes each picture to `CameraEffectRender`, which gives it to the active asset. When
 * there is nothing to draw, the switch copies the picture and removes itself.
 */
#include "render/post_effects/SceneCameraEffects.h"

#include "engine/cameras/Camera.h"
#include "engine/templates/Class.h"
#include "render/tools/TakeOver.h"

static Class<SceneCameraEffects> sceneCameraEffectsEntry{"SceneCameraEffects"};
static Class<CameraEffectSwitch> cameraEffectSwitchEntry{"CameraEffectSwitch"};

void CameraEffectSwitch::OnImageDone(RenderTexture* from, RenderTexture* to) {
  if (!from || !to) return SetEnabled(false);
  auto* effects = SceneCameraEffects::Instance();
  if (effects && effects->bOpenCameraEffect) return effects->CameraEffectRender(*from, *to);
  Blit(*from, *to);
  Destroy(this);
}

// Empty entries are skipped, and null means that no entry has this number.
SceneCameraEffects::Effect SceneCameraEffects::FindAsset(int effectPos) const {
  for (const Effect& asset : *cameraEffectAssets) {
    if (asset && asset->effectPos == effectPos) return asset;
  }
  return nullptr;
}

std::string_view SceneCameraEffects::GetAssetShowName(int pos) const {
  static constexpr std::pair<std::string_view, std::string_view> effectDic[] = {
      {"Hidden/FastMobileBloom", "全屏泛光"}, {"Hidden/FrostEffect", "冰霜效果"}, {"Hidden/MotionBlur", "运动模糊"}};
  const Effect asset = GetAsset(pos);
  for (const auto& [shader, name] : effectDic) {
    if (asset && asset->shader && asset->shader->FullName() == shader) return name;
  }
  return "";
}

int SceneCameraEffects::GetActivePos() const {
  for (int pos = 0; pos < Size(); ++pos) {
    if (IsActiveAsset(GetAsset(pos))) return pos;
  }
  return -1;
}

void SceneCameraEffects::SetActiveAsset(int pos) {
  // A position out of range leaves the active effect as it is.
  if (pos < 0 || pos >= Size()) return;
  if ((activeAsset = GetAsset(pos))) activeAsset->Prepare();
}

void SceneCameraEffects::SetLastAsActiveAsset() {
  // Cleared first, because for an empty list the next call gets -1 and changes nothing.
  activeAsset = nullptr;
  SetActiveAsset(Size() - 1);
}

int SceneCameraEffects::RemoveAsset(int pos, const Callback<bool(const std::string&)>& deleteAsset) {
  // This shared pointer keeps the asset alive after the erase, for its name, the comparison and
  // the return value.
  const Effect asset = GetAsset(pos);
  if (!asset) return -1;
  cameraEffectAssets.Change().erase(cameraEffectAssets->begin() + pos);
  if (deleteAsset) deleteAsset(CameraEffectAsset::AssetPathRoot + asset->name + ".asset");
  // Comes after the erase, so the last of the remaining ones is chosen: with the active one
  // removed from position 2 of three, position 1 follows.
  if (IsActiveAsset(asset)) SetLastAsActiveAsset();
  return asset->effectPos;
}

void SceneCameraEffects::CameraEffectRender(RenderTexture& source, RenderTexture& destination) {
  if (activeAsset) return activeAsset->OnDrawCamera(source, destination);
  Blit(source, destination);
  // With no instance left, the switch removes itself at its next picture.
  instance = nullptr;
}

void SceneCameraEffects::MoveSwitchTo(Camera* camera) {
  // Destroyed at once, since the next line adds a new switch only if the old one is gone.
  if (effectSwitch && (!camera || &effectSwitch->node != &camera->node)) DestroyNow(effectSwitch);
  if (camera && activeAsset && !effectSwitch) effectSwitch = &camera->node.GetOrAdd<CameraEffectSwitch>();
}

void SceneCameraEffects::TakeOver() {
  instance = this;
  // The first effect is the default; one chosen earlier is kept.
  if (!activeAsset) activeAsset = GetAsset(0);
  MoveSwitchTo(MainCamera());
}

void SceneCameraEffects::OnFrame() {
  // Repeated each frame because the main camera can change.
  if (bOpenCameraEffect && instance == this) MoveSwitchTo(MainCamera());
}

void SceneCameraEffects::OnDisable() {
  if (instance == this) instance = nullptr;
  // The switch goes before another component takes over. That one gets its switch by `GetOrAdd`
  // and could otherwise be given this one, just before its removal.
  MoveSwitchTo(nullptr);
  LetAnotherTakeOver(*this);
}
