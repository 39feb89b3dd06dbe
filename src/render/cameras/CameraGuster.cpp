/*
 * Turns touches into zooming and sliding of the camera controller, then moves any running return a
 * step further. A frame passes the gate in AllowCameraUpdate, settles the mode in ChangeMode,
 * reads the fingers, and ends with the animations. Most requests from outside only set flags,
 * which a later frame acts on. The last and current finger points are shared by pinch, drag and
 * mouse, so they have to be forgotten when a touch ends.
 */
#include "render/cameras/CameraGuster.h"

#include "base/Clock.h"
#include "base/EnumText.h"
#include "base/Log.h"
#include "base/The.h"
#include "engine/input/Input.h"
#include "engine/input/WheelPinch.h"
#include "engine/templates/Class.h"
#include "features/guide/GuideManagerBase.h"
#include "render/cameras/CameraController.h"
#include "ui/pages/PageHelpers.h"

static Class<CameraGuster> cameraGusterEntry{"CameraGuster", {{"TestSet", &CameraGuster::TestSet}}};

namespace {
float GetFrameTime() { return std::min(TheClock().delta, 0.04f); }
bool IsGesturePageInFront() { return IsInFront("TownPage") || IsInFront("UFRunMapPage"); }
}

void CameraGuster::OnCreate() {
  m_instance = this;
  SetTimer();
  ResetGuster(false);
  SetGusterProperties();
}

void CameraGuster::SetGusterProperties() {
  originalOffSet = {0, 20, -19};
  cameraNearPos = Center = {};
  Bound = {70, 60};
}

void CameraGuster::ResetGuster(bool animated) {
  ForgetFingers();
  if (animated) {
    // Only asks for the return; ReturnZoom carries it out over the following frames. Without
    // animation the scale is set at once.
    isStartRevertScaleAnim = true;
  } else if (auto* controller = CameraController::Instance()) {
    controller->vectorScale = 1;
  }
}

void CameraGuster::ResetToControlBySlide() {
  ControlBySlide = true;
  m_SlideToggle = false;
}

void CameraGuster::ResetToFollowCameraImmeditaly() {
  ControlBySlide = false;
  if (auto* controller = CameraController::Instance()) controller->PopCurrentState();
  ResetGuster(false);
}

void CameraGuster::SetWorldPosition(float X, float Z) {
  // Set even without a controller, so the next frame that would have been allowed is skipped.
  WillNotUpdateThisFrame = true;
  auto* controller = CameraController::Instance();
  if (!controller) return;
  const Vec3 now = controller->node.Position();
  // The offset is relative to where the camera is now. With the camera at z 10 and Z 50 it is -19
  // + 50 - 10 = 21, which leads to z 31, 19 short of the point as `originalOffSet` wants. Height
  // is left alone.
  controller->SetCameraOffsetWithBound({originalOffSet.x + X - now.x, 0, originalOffSet.z + Z - now.z});
}

void CameraGuster::SetCameraFollowPosition() {
  auto* controller = CameraController::Instance();
  if (controller && followTarget) controller->node.SetPosition(followTarget->Position() + originalOffSet);
}

bool CameraGuster::AllowCameraUpdate() {
  // Comes before the exchange, so a requested skip is not used up while another page is in front
  // or a guide runs.
  if (!IsGesturePageInFront() || GuideManagerBase::Running()) return false;
  return !std::exchange(WillNotUpdateThisFrame, false);
}

void CameraGuster::OnFrame() {
  if (!AllowCameraUpdate()) return;
  auto* controller = CameraController::Instance();
  if (controller) ChangeMode(*controller);
  if (!controller || controller->CameraModel() != ControlCameraModel::UnionFight) HandleFingers();
  HandelAnim();
  // The gate turned away frames that began with a guide, so this catches one that started during
  // the frame. The zoom then glides back once updates are allowed again.
  if (GuideManagerBase::Running()) ResetGuster(true);
}

void CameraGuster::ChangeMode(CameraController& controller) {
  // Equal flags mean that the wanted mode is already in force. While a glide back runs, no new
  // change begins.
  if (isStartRevertPostionAnim || ControlBySlide == m_SlideToggle) return;
  if (!ControlBySlide) {
    isStartRevertPostionAnim = true;
    m_SlideToggle = false;
  } else if (followTarget) {
    controller.ChangeToSlideMode(originalOffSet, cameraNearPos, *followTarget, Center, Bound);
    m_SlideToggle = true;
  }
}

void CameraGuster::HandleFingers() {
  const Input& input = The<Input>();
  const auto& touches = input.Touches();
  if (touches.size() < 2) {
    const bool isTouched = touches.size() == 1 || input.Held();  // in a window the mouse is the finger
    return isTouched ? Slide(0.25f) : ForgetFingers();
  }
  Log::Info("Finger1 :{}", text::NameOf(touches[0].phase));
  Log::Info("Finger2 :{}", text::NameOf(touches[1].phase));
  // A second finger stops the zoom's return even while both rest.
  isStartRevertScaleAnim = false;
  // The last points are kept here, so the next joint move is measured from the previous joint one.
  if (touches[0].phase != TouchPoint::Phase::Moved || touches[1].phase != TouchPoint::Phase::Moved) return;
  curTochPoints = {touches[0].position, touches[1].position};
  Zoom();
  lastTochPoints = curTochPoints;
}

bool CameraGuster::Zoom() {
  const float before = Distance(lastTochPoints[0], lastTochPoints[1]);
  const float now = Distance(curTochPoints[0], curTochPoints[1]);
  // The distance is zero when both points are unset, so such a first frame only records them.
  // Small trembling is ignored too: from 200 to 204 pixels is below the default threshold of 5.
  if (before == 0 || std::abs(now - before) <= MoveScaleThreshold) return false;
  const bool opens = now > before;
  Log::Info("{}", opens ? "放大" : "缩小");

  // Fingers further apart zoom faster. Opening them to 500 pixels at the default speed gives -(1 +
  // 0.5) a second, or -0.06 in a frame of 0.04 s.
  const float extraSpeed = now * 0.001f;
  const float speed = opens ? -(ZoomInSpeed + extraSpeed) : ZoomOutSpeed + extraSpeed;
  if (auto* controller = CameraController::Instance()) {
    controller->SetScale(controller->vectorScale + speed * GetFrameTime(), false);
  } else {
    Log::Info("CameraController 为空");
  }
  return true;
}

void CameraGuster::Slide(float speed) {
  const Input& input = The<Input>();
  curTochPoints[0] = input.Pointer();
  // The point is stored before any check, so a drag that becomes allowed later starts from the
  // last frame and does not jump. A zero `before` means the touch has just begun.
  const Vec2 before = std::exchange(lastTochPoints[0], curTochPoints[0]), way = curTochPoints[0] - before;
  auto* controller = CameraController::Instance();
  if (!controller || !ControlBySlide || !input.Held() || before == Vec2{} || Length(way) <= MoveSlideThreshold) return;
  speed *= SlideSpeedCurve->At(Clamp01(controller->vectorScale));
  // The camera moves against the finger, so the map seems to follow it; up on the screen becomes z
  // in the world.
  controller->EnqueueOffset(Vec3{way.x, 0, way.y} * -(speed * GetFrameTime()));
}

void CameraGuster::ControlByMouse() {
  const Input& input = The<Input>();
  if (input.Held(0) || input.Held(1)) {
    Slide(0.5f);
  } else {
    lastTochPoints[0] = curTochPoints[0] = {};
  }
  // A turn of the wheel too small for Zoom leaves a running return alone.
  if (The<WheelPinch>().IsTurning() && Zoom()) isStartRevertScaleAnim = false;
}

void CameraGuster::HandelAnim() {
  auto* controller = CameraController::Instance();
  if (!controller) return;
  if (isStartRevertScaleAnim) ReturnZoom(*controller);
  if (isStartRevertPostionAnim) ReturnToFollowing(*controller);
}

void CameraGuster::ReturnZoom(CameraController& controller) {
  const float scale = controller.vectorScale, step = GetFrameTime() * 10;
  if (scale == 1) {
    isStartRevertScaleAnim = false;
  } else {
    // Smoothstep of a tenfold frame time: at 0.04 s the step is 0.4 and the blend 0.352, so scale
    // 2 becomes 1.648. Close to 1 it is set exactly, because the end is recognised by equality.
    controller.SetScale(std::abs(scale - 1) < 0.01f ? 1 : Lerp(scale, 1, step * step * (3 - 2 * step)), false);
  }
}

void CameraGuster::ReturnToFollowing(CameraController& controller) {
  const CameraControllerParams* saved = controller.PeekCurrentState();
  if (!saved || !saved->character) {
    isStartRevertPostionAnim = false;
    return;
  }
  // The timer runs down from RevertSlideTime: with 0.5 s, 0.25 s left puts the curve at 0.5. Each
  // blend starts from the present values, not from those at the start of the glide.
  const float part = LerpCurve->At(Clamp01(Clamp01(RevertSlideTime - m_revertSlideTimer) / RevertSlideTime));
  controller.autoUpdateOffset = controller.autoUpdateRotate = true;
  controller.character = saved->character;
  controller.idlePosition = Lerp(*controller.idlePosition, saved->idlePosition, part);
  controller.ParrentOffset = Lerp(controller.GetCharactorOffset(), saved->ParrentOffset, part);
  // Waits until the timer is more than a frame below zero, so the saved values have been reached
  // in full before their state is popped.
  if (m_revertSlideTimer < -GetFrameTime()) {
    controller.PopCurrentState();
    isStartRevertPostionAnim = false;
    SetTimer();
  }
  m_revertSlideTimer -= GetFrameTime();
}
