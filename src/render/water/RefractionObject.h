#pragma once
#include "render/cameras/attachers/BaseCameraAttacher.h"
#include "render/water/GrabCamera.h"

// Gives a water what each camera near it sees behind it.
class RefractionObject : public BaseCameraAttacher<GrabCamera> {
 public:
  Maybe<Node> Center{this, "Center"};
  void OnCreate() override;

 protected:
  bool CheckUpdate(Camera& cam, GrabCamera&) override;
  bool CheckRemoveAttackment(Camera& cam, GrabCamera&) override;
  std::shared_ptr<GrabCamera> OnAddAttachmentToCamera(Camera& cam) override;
  void OnRemoveAttachmentFromCamera(Camera*, GrabCamera& attach) override { attach.ReleaseCamera(); }
  void OnAttachmentUpdate(Camera&, GrabCamera& attach, bool isValid) override;

 private:
  Setting<std::string> PropertyName{this, "PropertyName", "_BackgroundGrabTexture"};
  Setting<float> rtResolutionScale{this, "rtResolutionScale", 1.f}, distanceThreshold{this, "distanceThreshold", 100.f};
};

// The same for the main camera alone: all waters that have this share one copy.
class CameraRefraction : public Component {
 public:
  void OnCreate() override;
  void OnDrawnBy(Camera&) override;

 private:
  struct Shared;
  Setting<std::string> PropertyName{this, "PropertyName", "_RefractionTex"};
  std::shared_ptr<Shared> shared;
};
