/*
 * Declares a camera framing made of a stored one plus offsets that sliders can change. The getters
 * compute the target afresh on each call, and OnFrame applies it. OnFrame also builds the overlay,
 * while a change of type or disabling the component takes it away.
 */
#pragma once
#include "engine/templates/Links.h"
#include "render/scene_art/battle_rig/ArtCameraArgs.h"
#include "render/scene_art/TuningOverlay.h"

class Slider;

// The view between actions, with sliders to tune it.
class ArtBattleCameraConfig : public Component {
 public:
  enum class ArtBattleCameraType { Normal };

  void Reset() { leftRightOffset = upDownOffset = distanceOffset = 0; }
  Vec3 targetPos() const { return IsNormal() ? normalPos->pos + Vec3{leftRightOffset, upDownOffset, 0} : Vec3(); }
  Vec3 targetEuler() const { return IsNormal() ? normalPos->euler : Vec3(); }
  // With a stored distance of -8 and an offset of 3 the arm stands at -5.
  float targetDistance() const { return IsNormal() ? normalPos->distance + distanceOffset : 0; }

  Setting<ArtBattleCameraType> curType{this, "curType"};
  Links<Handle<Node>> cameraAxis{this, "cameraAxis"}, distanceAxis{this, "distanceAxis"};
  Setting<ArtCameraArgs> normalPos{this, "normalPos"};
  Setting<float> leftRightOffset{this, "leftRightOffset"}, upDownOffset{this, "upDownOffset"};
  Setting<float> distanceOffset{this, "distanceOffset"}, horizontalValue{this, "horizontalValue"};

  void OnFrame() override;
  void OnDisable() override { overlay.reset(); }

 private:
  bool IsNormal() const { return curType == ArtBattleCameraType::Normal; }
  void ShowSliders();

  std::optional<TuningOverlay> overlay;
  // The size must match the table of tuned offsets, because the loops index both with the same
  // number.
  std::array<Handle<Slider>, 3> sliders;
};
