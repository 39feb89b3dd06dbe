/*
 * Holds a camera on a stored framing shifted by three offsets, and shows sliders for them. Each
 * frame poses the camera, builds the overlay if there is none, and copies the offsets into the
 * sliders; a slider's change is written back into the same offset, from which the pose is
 * computed. One table of labels, members and ranges serves both directions.
 */
#include "render/scene_art/battle_rig/ArtBattleCameraConfig.h"

#include "engine/cameras/Camera.h"
#include "engine/widgets/Slider.h"

namespace {
Class<ArtBattleCameraConfig> artRoundingEntry{"ArtBattleCameraConfig", {{"Reset", &ArtBattleCameraConfig::Reset}}};

constexpr struct {
  const char* label;
  Setting<float> ArtBattleCameraConfig::* offset;
  float min, max;
} tunedOffsets[] = {{"LeftRight", &ArtBattleCameraConfig::leftRightOffset, -10, 10},
                    {"UpDown", &ArtBattleCameraConfig::upDownOffset, 0, 5},
                    {"Distance", &ArtBattleCameraConfig::distanceOffset, -10, 10}};
}

void ArtBattleCameraConfig::OnFrame() {
  ArtCameraArgs{targetPos(), targetEuler(), targetDistance()}.Pose(*cameraAxis, *distanceAxis);
  if (auto* camera = *cameraAxis ? (*cameraAxis)->GetBelow<Camera>() : nullptr) camera->SetFov(normalPos->fov);
  if (!IsNormal()) return overlay.reset();
  if (!overlay) ShowSliders();
  for (size_t i = 0; i < sliders.size(); ++i) {
    if (sliders[i]) sliders[i]->SetValue(this->*tunedOffsets[i].offset);
  }
}

void ArtBattleCameraConfig::ShowSliders() {
  overlay.emplace();
  for (size_t i = 0; i < sliders.size(); ++i) {
    const auto& tuned = tunedOffsets[i];
    // Rows lie 20 apart: the third, with i = 2, has its label at 245 and its slider at 250.
    const float top = 205 + 20.f * i;
    overlay->Add<Text>("label", {10, top, 80, 20}).SetMain(tuned.label);
    sliders[i] = overlay->Add<Slider>(tuned.label, {100, top + 5, 100, 20});
    sliders[i]->SetMin(tuned.min);
    sliders[i]->SetMax(tuned.max);
    // The handle is tested at the time of the call, so a change that arrives after the component
    // is gone is dropped.
    sliders[i]->onChange.Add([self = Handle(this), offset = tuned.offset](float value) {
      if (self) (*self).*offset = value;
    });
  }
  auto& reset = overlay->Add<Button>("Reset", {210, 210, 100, 60});
  reset.MainEvent().Add({this, &ArtBattleCameraConfig::Reset});
  if (auto* label = reset.node.GetBelow<Text>()) label->SetMain("Reset");
}
