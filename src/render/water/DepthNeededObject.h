#pragma once
#include "base/Callbacks.h"
#include "render/pipeline/SimplifyCameraAttacher.h"

// Gives a water the depth of the things that stand in it. `RenderDepth` keeps the list current.
class DepthNeededObject : public SimplifyCameraAttacher {
 public:
  static void UpdateToSceneAllDepthNeededObject(Renderer& renderer);
  static void RemoveFromList(Renderer& renderer);
  void AddToDepthObject(Renderer& renderer);
  void RemoveFromDepthObjectList(Renderer& renderer) { std::erase(*DepthObjs, Handle(&renderer)); }
  bool IsAddedToDepthObjectList(Renderer& renderer) const { return IsListed(*DepthObjs, renderer); }
  void RemoveAll();
  void RegistBackToLogin();

  const std::shared_ptr<RendererList> DepthObjs = std::make_shared<RendererList>();
  Setting<float> Radito{this, "Radito", 1.f}, updateDistance{this, "updateDistance", 60.f};
  bool overrideBehaviour = false;  // others draw for it:
  Callbacks<Camera&, SimplifyCamera&> OnAttachmentUpdateBehaviour;
  Callback<void(Camera*, SimplifyCamera&)> OnRemoveAttachmentFromCameraBehaviour;

  void OnCreate() override;
  void OnHidden() override { UnAttachAll(); }

 protected:
  bool CheckUpdate(Camera& cam, SimplifyCamera&) override;
  std::shared_ptr<SimplifyCamera> OnAddAttachmentToCamera(Camera& cam) override;
  void OnAttachmentUpdate(Camera& cam, SimplifyCamera& attach, bool isValid) override;
  void OnRemoveAttachmentFromCamera(Camera* cam, SimplifyCamera& attach) override;

 private:
  Setting<std::string> PropertyName{this, "PropertyName", "_CommandDepthTexture"};
};

// The same, but all waters that have this share one picture a frame.
class CameraDepthNeededObject : public Component {
 public:
  static DepthNeededObject* GlobalDepthRenderer();  // none before the first of them
  static DepthNeededObject& RequestGlobalDepthRenderer();
  void OnCreate() override;
  void OnDrawnBy(Camera& cam) override;
  void OnDestroy() override;

 private:
  void UpdateDepthCamera(Camera& cam, SimplifyCamera& attach);
  Setting<std::string> PropertyName{this, "PropertyName", "_CommandDepthTexture"};
  Setting<float> depthResolutionRatio{this, "depthResolutionRatio", 0.5f};
};
