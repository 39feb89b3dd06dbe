#pragma once
#include "framework/core/Singleton_Plano.h"
#include "render/pipeline/PyrelleRenderPipeline.h"

// Gathers which copies of a camera's picture the things in view want, for a pipeline that makes them on demand.
class RendererCopyActionController : public Singleton_Plano<RendererCopyActionController> {
 public:
  void TriggerCopyAction(bool depth, bool opaqueColor, bool opaqueTransColor);
  void SetRenderPipelineCopyAction();  // hands them on, and begins anew
  void SetCopyAction(bool depth, bool opaqueColor, bool opaqueTransColor);
  int triggerTimes = 0;

 private:
  bool needCopyDepthNextFrame = false, needCopyOpaqueColorNextFrame = false, needCopyOpaqueTransColorNextFrame = false;
  std::shared_ptr<PyrelleRenderPipelineAsset> pipelineSettings = PyrelleRenderPipeline::asset();
};
