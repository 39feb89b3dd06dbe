#pragma once
#include "engine/cameras/Camera.h"
#include "engine/templates/Ui.h"

enum class CameraState { AdjustState, LowerFightState, HighterFightState };

// Films the board from three places, which its scene has set up, and glides between them.
class AutoChessCamera : public Component {
 public:
  static AutoChessCamera* Ins() { return ins; }  // none while no board is loaded

  void SwitchCamera(bool active) { node.SetActive(active); }
  void SwitchCamera(CameraState state);  // there at once; `AdjustState` only ends a glide

  void ZoomInCamera();       // from the board up to the fight
  void ZoomOutCamera();      // and back
  void ZoomInFightCamera();  // close to the fight
  void ZoomOutFightCamera();

  static float getFov(float fov);  // a narrow screen gets a wider view

  Ui<Camera> acCamera{this, "acCamera"};
  Maybe<Node> defaultTrans{this, "defaultTrans"}, targetTrans{this, "targetTrans"}, fightTrans{this, "fightTrans"};
  Setting<float> startFov{this, "startFov", 45.f}, FightFov{this, "FightFov", 45.f},
      SeeFightFov{this, "SeeFightFov", 25.f};
  Setting<float> zoomInTime{this, "zoomInTime", 0.8f}, zoomOutTime{this, "zoomOutTime", 0.8f};
  CameraState cameraState = CameraState::AdjustState;

  void OnCreate() override;
  void OnFrame() override;

 private:
  struct View {
    View() = default;
    View(const Node* place, float fov);
    Vec3 position;
    Quat rotation;
    float fov = 0;
  };
  void FollowMatch();
  void Glide(const View& from, const View& to, float seconds, CameraState after);
  void Show(const View& view);

  static inline Handle<AutoChessCamera> ins;
  View start, end;
  float elapsed = 0, zoomTime = 1;
  bool transing = false;
};
