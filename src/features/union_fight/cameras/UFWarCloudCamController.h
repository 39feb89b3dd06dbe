#pragma once
#include <set>

#include "engine/cameras/Camera.h"

// Draws what clears the war clouds, as the scene's camera sees it, into a picture that the clouds' material reads. It
// works while a cloud is shown.
class UFWarCloudCamController : public Component {
 public:
  static constexpr const char *NodeName = "UFWarCloudCamController",
                              *Path = "restobundle/Prefab/UFWarCloudCamController";
  static UFWarCloudCamController* Instance() { return instance; }

  // Bits of layers: what lies in a cloud, and what lies where one is cleared.
  Setting<int> WarCloudColliderLayerMask{this, "warCloudColliderLayerMask"};
  Setting<int> WarCloudClearColliderLayerMask{this, "warCloudClearColliderLayerMask"};

  void NotifyWarCloudEffectEnable(const Component& effect);
  void NotifyWarCloudEffectDisable(const Component& effect) { activeEffects.erase(effect.Serial()); }
  bool IsActiveWarCloudEffectPresent() const { return !activeEffects.empty(); }
  const std::shared_ptr<RenderTexture>& GetRenderTexture() const { return texture; }  // none before the first cloud
  void SetSyncCamera(Camera* camera) { syncCamera = camera; }
  void ResetAll();

  void OnCreate() override;
  void OnLateFrame() override;
  void OnDestroy() override;

 private:
  void EnsureRenderTextureInited();

  static inline Handle<UFWarCloudCamController> instance;
  Ui<Camera> camera{this, "camera"};
  Setting<float> rtScale{this, "rtScale", 1.f};  // of the screen's size
  Handle<Camera> syncCamera;
  std::shared_ptr<RenderTexture> texture;
  std::set<uint64_t> activeEffects;
};
