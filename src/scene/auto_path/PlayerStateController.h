#pragma once
#include "engine/nodes/Component.h"
#include "scene/auto_path/AutoPathResult.h"

class GameObj;

// Drives the player's trip, step by step. It sits on the player's object, so each scene has a new one, which takes the
// trip up where the last one left it.
class PlayerStateController : public Component {
 public:
  static void AddTo(GameObj& host);  // of the class that fits it

  void OnCreate() override;
  void OnFrame() override;

 protected:
  virtual void OnTargetChanged();
  virtual bool IsInvincible() const;
  GameObj* Host() const;  // none unless it is the player's object now

 private:
  void OnSceneEntered();
  void OnTransferred(int64_t pointGuid);
  void StepAfter(float seconds);
  void Step();

  void OnWalkEnded(const AutoPathResult& result);
  void UseTransferPoint(const AutoPathResult& proceeding);
  bool HasReached(const AutoPathTarget& target, const ScenePosition& destination) const;
  void Retry();

  int retries = 0;
  bool waitsForWalk = false;
};

// The same for the ship of the open sea, which needs fuel.
class KraPlayerStateController : public PlayerStateController {
 protected:
  void OnTargetChanged() override;
  bool IsInvincible() const override;
};
