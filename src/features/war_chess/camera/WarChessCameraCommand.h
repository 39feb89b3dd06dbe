/*
 * Turns each camera move into an object that can wait in the controller's queue. ExecuteCommands
 * calls Execute on the front command and removes it when the answer is true; false keeps it there
 * and holds back those behind it. The commands carry only their input and progress, while the
 * moving itself is done by the controller's Handle methods.
 */
#pragma once
#include "features/war_chess/camera/WarChessCameraController.h"

// One movement of the camera over the board. It is asked to go on each frame until it says that it is over.
struct WarChessCameraCommand {
  virtual ~WarChessCameraCommand() = default;
  virtual bool Execute(WarChessCameraController& camera) = 0;
};

struct WarChessCameraMoveCommand : WarChessCameraCommand {
  explicit WarChessCameraMoveCommand(Vec2 pixels) : delta(pixels) {}
  // The comma runs the void call and then yields true, so a drag is over after one step.
  bool Execute(WarChessCameraController& camera) override { return camera.HandleMovement(delta), true; }
  Vec2 delta;
};

struct WarChessCameraZoomCommand : WarChessCameraCommand {
  explicit WarChessCameraZoomCommand(float way) : scale(way) {}
  bool Execute(WarChessCameraController& camera) override { return camera.HandleZoom(scale), true; }
  float scale;
};

struct WarChessCameraZoomToCommand : WarChessCameraCommand {
  WarChessCameraZoomToCommand(float scale, float duration, Callback<void()> onFinish)
      : scale(scale), duration(duration), OnFinishCallBack(std::move(onFinish)) {}
  bool Execute(WarChessCameraController& camera) override;
  float scale, duration, timer = 0;
  Callback<void()> OnFinishCallBack;
  std::optional<Vec3> endPos;  // known from the first step on
};

// Those that concern something on the board are over when it is gone.
struct WarChessCameraTargetCommand : WarChessCameraCommand {
  // Held by handle, because the command may wait in the queue for many frames and the node may go
  // in the meantime.
  explicit WarChessCameraTargetCommand(Node& target) : targetTransform(target) {}
  Handle<Node> targetTransform;
};

struct WarChessCameraMoveToTargetCommand : WarChessCameraTargetCommand {
  WarChessCameraMoveToTargetCommand(Node& target, bool needTween)
      : WarChessCameraTargetCommand(target), needTween(needTween) {}
  bool Execute(WarChessCameraController& camera) override {
    return !targetTransform || camera.HandleMoveTo(targetTransform->Position(), needTween);
  }
  bool needTween;
};

// One step only. WarChessCameraInput queues a new one each frame for as long as it follows.
struct WarChessCameraFollowCommand : WarChessCameraTargetCommand {
  using WarChessCameraTargetCommand::WarChessCameraTargetCommand;
  bool Execute(WarChessCameraController& camera) override {
    if (targetTransform) camera.HandleFollow(targetTransform->Position());
    return true;
  }
};

// Carries values instead of a node, since the step is measured when it is queued.
struct WarChessCameraDynamicFollowCommand : WarChessCameraCommand {
  WarChessCameraDynamicFollowCommand(const Vec3& moveDir, const Vec3& targetPos)
      : moveDir(moveDir), targetPos(targetPos) {}
  bool Execute(WarChessCameraController& camera) override {
    return camera.HandleDynamicFollow(moveDir, targetPos), true;
  }
  Vec3 moveDir, targetPos;
};

struct WarChessCameraTweenFollowCommand : WarChessCameraTargetCommand {  // until it is taken out of the queue
  using WarChessCameraTargetCommand::WarChessCameraTargetCommand;
  bool Execute(WarChessCameraController& camera) override {
    if (targetTransform) camera.HandleTweenFollow(targetTransform->Position());
    // Not over even when the camera has reached the target, so commands queued behind it wait.
    return !targetTransform;
  }
};

struct WarChessResetToMarkedTransformCommand : WarChessCameraCommand {
  bool Execute(WarChessCameraController& camera) override { return camera.ResetToMarkedTransform(), true; }
};
