/*
 * Turns the arguments of a tutorial into a guide on the shared GuideMaskQx, refuses before the
 * mask is touched if something it needs is not there, and calls back when a tap counts.
 */
#include "features/guide/GuideMaskV2.h"

#include "engine/cameras/Camera.h"
#include "features/guide/GuideManagerBase.h"
#include "features/guide/GuideMaskQx.h"

bool GuideMaskV2::ShowGuide(const GuideMaskArgs& maskArgs, Callback<void()> clickedCallBack) {
  GuideMaskQx* mask = GuideManagerBase::GuideMask();
  const Handle<Node> wanted = maskArgs.focusObject ? maskArgs.focusObject.Get() : Find(maskArgs.foucusObjectPath);
  const Handle<Node> focus = maskArgs.showFocusRect ? wanted : nullptr;
  if (!mask || (maskArgs.showFocusRect && !focus) || (maskArgs.useReplacedTransform && !maskArgs.relatedCamera)) {
    return false;
  }
  const auto onClick = [=, isAnywhere = maskArgs.allowClickAnyWhere](PointerEvent& tap) {
    // The tap is passed on even where any tap counts, so the focus gets its press before the
    // callback runs. Without a focus isMet stays false, and only allowClickAnyWhere can lead to
    // the callback.
    const bool isMet = focus && mask->PassOn(tap, focus.Get());
    if (isAnywhere || isMet) clickedCallBack();
  };
  const auto& box = maskArgs.dialogRect;
  mask->ShowGuide(
      {.target = focus,
       .relatedCamera = maskArgs.useReplacedTransform ? maskArgs.relatedCamera : nullptr,
       .isAlpha0 = maskArgs.isFullTransparent,
       .isRaycast = maskArgs.isEnableRaycast,
       .frameType = maskArgs.useReplacedTransform ? GuideMaskQx::FrameType::None : GuideMaskQx::FrameType::Center,
       .dialogType = GuideMaskQx::DialogType::CENTER,
       .dialogContent = maskArgs.dialogWords,
       .dialogPos = {box.x, box.y},
       .dialogSize = {box.width, box.height},
       .clickCallback = onClick});
  return true;
}

void GuideMaskV2::HideGuide() {
  if (GuideMaskQx* mask = GuideManagerBase::GuideMask()) mask->ReleasePlayerControl();
}
