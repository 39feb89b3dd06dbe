#pragma once
#include "battle/reconnect/ReconnectStateBase.h"

// On the board, which is there already and then leads the battle.
class ReconnectStateWarChess : public ReconnectStateBase {
 public:
  using ReconnectStateBase::ReconnectStateBase;
  void Enter() override;

 private:
  void GoOn(const msg::Ref<msg::FightRoom>& room) override;
};
