#pragma once
#include "engine/nodes/Component.h"

class ActorRoot;
class CameraController;
class TriggerParam;

// Rides on the player's character and makes the gradual changes of the follow camera that triggers ask for.
class CameraAnimHandler : public Component {
 public:
  static CameraAnimHandler* instance() { return _inst; }
  static void Attach(CameraController& controller, Node& character);  // lets it follow one that has no handler yet

  void SetCameraController(CameraController* controller) { cameraController = controller; }
  void SetCharactorController(Node* obj) { belongCharactor = obj; }

  void MotionCameraTime(const TriggerParam& tp);      // evenly over its duration
  void MotionCameraPosition(const TriggerParam& tp);  // in step with the character's way towards it
  void RevertCamera();                                // a timed change runs back as far as it has come
  void FixedCamera(const Node& fixedPointTrans, bool isLookAt);
  void StartShake(float delay);
  void EndShake();

  Handle<CameraController> cameraController;
  Handle<Node> belongCharactor;
  bool allowSwitch = true;  // to the idle view
  float m_timer = 0;        // for how long the player has done nothing

  void OnCreate() override { _inst = this; }
  void OnPhysicsStep() override;
  void OnLateFrame() override;
  void OnDestroy() override;

 private:
  struct Change {
    double lookHeight = 0, yaw = 0, height = 0, distance = 0;
  };

  void Take(const TriggerParam& tp);
  void Apply(double part);
  double DistanceToTrigger() const;
  Routine Shake(float delay);

  static inline Handle<CameraAnimHandler> _inst;
  Change change;
  bool updateByTime = true;
  double timeDelta = 0, timeLeft = 0, partPerSecond = 0;
  Vec2 triggerPosition;  // on the ground
  double triggerDistance = 0, prewDistance = 0;
  Handle<ActorRoot> viewRoot;
  Handle<Component> shakeTween;
  Running shaking;
};
