#pragma once
#include "render/post_effects/CameraEffectAsset.h"

// On the main camera: hands its pictures to the scene's active effect, and goes when there is none.
class CameraEffectSwitch : public Component {
 public:
  void OnImageDone(RenderTexture* from, RenderTexture* to) override;
};

// The effects that a scene may lay over the main camera's picture; one is active.
//   +SceneCameraEffects cameraEffectAssets=[asset"effects/frost"]
class SceneCameraEffects : public Component {
 public:
  using Effect = std::shared_ptr<CameraEffectAsset>;
  static SceneCameraEffects* Instance() { return instance; }
  bool bOpenCameraEffect = true;  // a volume of the scene may close them

  void AddAsset(Effect asset) { cameraEffectAssets.Change().push_back(std::move(asset)); }
  int RemoveAsset(int pos, const Callback<bool(const std::string& file)>& deleteAsset = {});  // its `effectPos`, or -1
  int Size() const { return static_cast<int>(cameraEffectAssets->size()); }
  Effect GetAsset(int pos) const { return pos >= 0 && pos < Size() ? (*cameraEffectAssets)[pos] : nullptr; }
  Effect FindAsset(int effectPos) const;
  std::string_view GetAssetShowName(int pos) const;

  int GetActivePos() const;  // or -1
  bool IsActiveAsset(const Effect& asset) const { return asset && asset == activeAsset; }
  void SetActiveAsset(int pos);
  void SetLastAsActiveAsset();
  void CameraEffectRender(RenderTexture& source, RenderTexture& destination);

  void TakeOver();
  void OnEnable() override { TakeOver(); }
  void OnFrame() override;
  void OnDisable() override;

 private:
  void MoveSwitchTo(Camera* camera);

  static inline Handle<SceneCameraEffects> instance;
  Setting<std::vector<Effect>> cameraEffectAssets{this, "cameraEffectAssets"};
  Effect activeAsset;
  Handle<CameraEffectSwitch> effectSwitch;
};
