#pragma once
#include "engine/templates/Ui.h"

class ActorRoot;
class Camera;

ActorRoot* HostPlayerOf(const Collider& collider);  // none for everybody but the player's own character

// A volume that changes the follow camera while the player is inside.
class CameraTrigger : public Component {
 public:
  enum class TriggerTimesType { Loop, Once };  // Once: it goes when the player leaves

  void OnTriggerEnter(Collider& other) final;
  void OnTriggerLeave(Collider& other) final;

 protected:
  virtual void OnPlayerEnter(ActorRoot& player) = 0;
  virtual void OnPlayerExit() = 0;

  static Camera* LookCamera();  // of the follow controller, if there are both
  void EndIfOnce(TriggerTimesType timesType);
  void Restart();  // so that a player who stands inside enters anew

  bool m_sended = false;  // its change holds
};
