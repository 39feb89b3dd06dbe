#pragma once
#include "engine/animation/Curve.h"
#include "engine/templates/Ui.h"

class CameraController;

// Turns the player's fingers into moves of the follow camera: a pinch zooms, and where a mode asks for it a drag slides
// the camera over the map.
class CameraGuster : public Component {
 public:
  static CameraGuster* Instacne() { return m_instance; }

  void ResetGuster(bool animated);  // back to the far view
  void ResetToControlBySlide();     // from the next frame on, around `followTarget`
  void ResetToFollowCameraImmeditaly();
  void SetWorldPosition(float X, float Z);  // looks at that point of the map
  void SetCameraFollowPosition();
  void SetTimer() { m_revertSlideTimer = RevertSlideTime; }
  void SetGusterProperties();
  void TestSet() { SetWorldPosition(worldPosTest->x, worldPosTest->z); }
  bool AllowCameraUpdate();
  void HandelAnim();
  void ControlByMouse();  // in place of the fingers, for whoever calls it each frame

  bool ControlBySlide = false;  // cleared, the camera glides back to following
  bool WillNotUpdateThisFrame = false;
  Handle<Node> followTarget;
  Vec3 originalOffSet, cameraNearPos, Center;
  Vec2 Bound;

  // Pixels in one frame, and change of the scale in a second.
  Setting<float> MoveScaleThreshold{this, "MoveScaleThreshold", 5.f};
  Setting<float> MoveSlideThreshold{this, "MoveSlideThreshold", 5.f};
  Setting<float> ZoomInSpeed{this, "ZoomInSpeed", 1.f}, ZoomOutSpeed{this, "ZoomOutSpeed", 1.f};
  Setting<Curve> SlideSpeedCurve{this, "SlideSpeedCurve", Curve{{{0, 3, 4, 4}, {1, 7, 4, 4}}}};  // by the scale
  Setting<Curve> LerpCurve{this, "LerpCurve", Curve{{{0, 0}, {1, 1}}}};
  Setting<float> RevertSlideTime{this, "RevertSlideTime", 0.5f};
  Setting<Vec3> worldPosTest{this, "worldPosTest"};

  void OnCreate() override;
  void OnFrame() override;

 private:
  using Fingers = std::array<Vec2, 2>;  // zero: no point

  void ChangeMode(CameraController& controller);
  void HandleFingers();
  bool Zoom();  // whether the fingers pinch
  void Slide(float speed);
  void ReturnZoom(CameraController& controller);
  void ReturnToFollowing(CameraController& controller);
  void ForgetFingers() { lastTochPoints = curTochPoints = {}; }

  static inline Handle<CameraGuster> m_instance;
  Fingers lastTochPoints, curTochPoints;
  bool isStartRevertScaleAnim = false, isStartRevertPostionAnim = false;
  bool m_SlideToggle = false;  // it slides
  float m_revertSlideTimer = 0;
};
