/*
 * Collects wishes for copies of the camera's picture and writes them into the pipeline's asset.
 * Triggers report when they are created and whenever a camera draws them; the controller joins the
 * reports until SetRenderPipelineCopyAction hands them over and clears them.
 */
#include "render/pipeline/RendererCopyActionController.h"

#include "engine/templates/Ui.h"

namespace {
class RendererCopyActionTrigger : public Component {
 public:
  void OnCreate() override { Trigger(); }
  void OnDrawnBy(Camera&) override { Trigger(); }

 private:
  void Trigger() const {
    RendererCopyActionController::Instance().TriggerCopyAction(needCopyDepth, needCopyOpaqueColor,
                                                               needCopyOpaqueTransColor);
  }
  Setting<bool> needCopyDepth{this, "needCopyDepth"}, needCopyOpaqueColor{this, "needCopyOpaqueColor"};
  Setting<bool> needCopyOpaqueTransColor{this, "needCopyOpaqueTransColor"};
  Setting<bool> willRenderObject{this, "willRenderObject", true};
};
Class<RendererCopyActionTrigger> copyActionTriggerEntry{"RendererCopyActionTrigger"};
}

void RendererCopyActionController::TriggerCopyAction(bool depth, bool opaqueColor, bool opaqueTransColor) {
  // One wish is enough: if one trigger wants depth and another opaque colour, both are set, and a
  // false never withdraws an earlier true.
  needCopyDepthNextFrame |= depth;
  needCopyOpaqueColorNextFrame |= opaqueColor;
  needCopyOpaqueTransColorNextFrame |= opaqueTransColor;
  ++triggerTimes;
}

void RendererCopyActionController::SetRenderPipelineCopyAction() {
  // Returning here leaves the gathered wishes and the count untouched.
  if (!pipelineSettings || !pipelineSettings->useRendererCopyOnDemand) return;
  // Each exchange reads a wish and resets it in one step, so a copy nobody asks for again is
  // switched off at the next call.
  SetCopyAction(std::exchange(needCopyDepthNextFrame, false), std::exchange(needCopyOpaqueColorNextFrame, false),
                std::exchange(needCopyOpaqueTransColorNextFrame, false));
  triggerTimes = 0;
}

void RendererCopyActionController::SetCopyAction(bool depth, bool opaqueColor, bool opaqueTransColor) {
  // Only the asset is required here, so a direct call also works when copying on demand is off.
  if (!pipelineSettings) return;
  pipelineSettings->supportsCameraDepthTexture = depth;
  pipelineSettings->supportsCameraOpaqueTexture = opaqueColor;
  pipelineSettings->supportsCameraOpaqueTransparentTexture = opaqueTransColor;
}
