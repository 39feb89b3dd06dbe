#pragma once
#include "battle/states/BattleState.h"
#include "engine/routines/Routine.h"

// Joins a battle that is running on the server: builds it from the room, then asks how it stands by now.
class ReconnectStateBase : public BattleState, public IReconnectState {
 public:
  using BattleState::BattleState;
  void Leave() override {
    loading.Stop();
    asking.Stop();
  }
  void OnNotifyRefresh(const msg::SCFightRefresh& refresh) override;

 protected:
  Routine LoadAndAsk();                                         // panel and units
  virtual void GoOn(const msg::Ref<msg::FightRoom>& room) = 0;  // as the fight stands by now
  void TakeRoom(const msg::Ref<msg::FightRoom>& room);

  Running loading;

 private:
  void ReconnectRefresh();
  static Routine GiveUp();
  static void Result();

  Running asking;
};
