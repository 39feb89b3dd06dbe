#pragma once
#include "engine/layout/Rect.h"
#include "engine/templates/Links.h"

// For trying out a scene: a drag anywhere outside the pages gives a direction on the ground, as the camera sees it.
class ArtCharacterJoystick : public Component {
 public:
  // Each is called in every frame in which it holds. One mover has them: the one that started last.
  static inline Callback<void()> On_MoveStart, On_MoveEnd;
  static inline Callback<void(Vec2)> On_Move;

  static ArtCharacterJoystick* Instance() { return inst; }
  static void SetEnabled(bool enable);
  static bool GetEnabled() { return inst && inst->node.Active(); }

  Setting<int> innerChangeDis{this, "innerChangeDis", 50};  // how far the knob goes
  Setting<Vec2> canvasScale{this, "canvasScale"};
  Links<Handle<Node>> content{this, "content"}, centerIcon{this, "centerIcon"};
  Links<Handle<Rect>> rectTransform{this, "rectTransform"}, centerIconTransform{this, "centerIconTransform"};

  void OnCreate() override { inst = this; }
  void OnLateFrame() override;
  void OnDisable() override;

 private:
  void Press();
  void Release();
  bool Steer();  // whether a move was reported
  void LookThroughCamera();

  static inline Handle<ArtCharacterJoystick> inst;
  bool touchScreen = false;
  Vec2 touchPos, currentPos;
  Quat cameraFrame;
};
