#pragma once
#include "battle/cameras/IBattleCameraState.h"
#include "engine/cameras/Camera.h"

// A rig that films a battle. The camera hangs on an arm: `cameraAxis` places and turns it, and the z of `distanceAxis`
// below it is how far it is drawn back. A kind of rig says what its three states are.
class BattleCameraBase : public Component {
 public:
  Ui<Node> cameraAxis{this, "field/cameraAxis"};
  Ui<Node> distanceAxis{this, "field/cameraAxis/distanceAxis"};
  Ui<Camera> theCamera{this, "theCamera"};

  Camera* mainCamera() const { return outCamera ? outCamera.Get() : theCamera.Get(); }
  virtual Camera* GetCurrentCamera() const { return mainCamera(); }  // a close-up may bring its own
  virtual Node* BattleCenterTransform() const { return nullptr; }

  virtual void Init(Node* centerTrans);
  virtual void SwitchBattleCameraState(BattleCameraState state);
  virtual void Reset() { SwitchBattleCameraState(BattleCameraState::None); }
  IBattleCameraState* GetBattleCameraState(BattleCameraState state) const;  // none for `None`
  void PushEvent(const BattleCameraEventEnum& event) const { States()[1]->PushEvent(event); }

  BattleCameraState curState = BattleCameraState::None;

  void OnCreate() override;

 protected:
  using AllStates = std::array<IBattleCameraState*, 3>;  // entrance, rounds, result
  virtual AllStates States() const = 0;
  virtual void MountOnArm() const;  // while no state films

  Handle<Camera> outCamera;  // one that the rig was handed, in place of its own
};
using IBattleCamera = BattleCameraBase;
