#pragma once
#include "features/war_chess/camera/WarChessCameraController.h"

// The only way to move the camera over the board: by two fingers, by drags, and by what happens in the game.
//   auto& camera = WarChessCameraInput::Instance();
//   camera.FoucusToTarget(hero);
class WarChessCameraInput : public Component {
 public:
  static WarChessCameraInput& Instance();  // on the camera of the board

  void Init(int mapId);  // a new board

  // The player's, who can't while the game itself moves the camera.
  void Translate(Vec2 delta);  // pixels
  void ZoomByMouse(float scale);

  // By `scale` units ahead if it is above 1, else by 1 / `scale` back; 1 does nothing.
  void Zoom(float scale, Callback<void()> onFinish, float duration);
  void FoucusToTarget(Node* target) { GoTo(target, true); }
  void MoveToTarget(Node* target) { GoTo(target, false); }  // at once

  void StartFollowTarget(Node* target, bool isDynamicFollow);  // a dynamic one lets it move in the middle of the view
  void StopFollowTarget();
  void StartTweenFollow(Node* target);
  void StopTweenFollow();

  void MarkCurrentTransform() { warChessCameraController->MarkCurrentCameraTransform(); }
  void ResetToMarkedTransform();  // once
  void StopAllMovement();

  void EnableCameraZoom(bool isEnabled) { warChessCameraController->enableCameraZoom = isEnabled; }

  void OnFrame() override;

 private:
  bool CanMove();
  bool IsLocked() const { return warChessCameraController->isCommandQueueLocked; }
  void GoTo(Node* target, bool isTween);
  void Follow();
  void ZoomByTouch(Vec2 one, Vec2 other);
  template <class Command, class... Values>
  void Queue(Values&&... values);

  Needs<WarChessCameraController> warChessCameraController{this};
  Setting<bool> enableTouchZoom{this, "enableTouchZoom", true};
  Handle<Node> followed;
  bool needDynamicFollow = false;
  Vec3 prevTargetPos;
  float oldSqrDistance = 0;  // between the fingers
};
