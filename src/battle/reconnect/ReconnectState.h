#pragma once
#include "battle/reconnect/ReconnectStateBase.h"

// Behind the loading screen, with the fight's ground.
class ReconnectState : public ReconnectStateBase {
 public:
  using ReconnectStateBase::ReconnectStateBase;
  void Enter() override;
  void Update() override;
  void Leave() override;
  float GetLoadProgress() const;  // percent

 private:
  void GoOn(const msg::Ref<msg::FightRoom>& room) override;
  Routine Load();

  float elapsedTime = 0;
};
