#pragma once
#include "battle/BattleStateEnum.h"
#include "framework/core/FsmStateBase.h"
#include "protocol/Ref.h"

class BattleViewCtrl;
namespace msg {
struct FightRoom;
struct SCFightBegin;
struct SCFightRefresh;
}

// A state of a battle's playback.
class BattleState : public FsmStateBase<BattleStateEnum> {
 public:
  BattleState(BattleStateEnum state, FsmControllerBase<BattleStateEnum>& controller);

 protected:
  static constexpr float longestWait = 20;  // for what the server has announced, in seconds
  BattleViewCtrl& viewCtrl;
};
using BattleNoneState = BattleState;

// What the message layers tell a state that loads: `viewCtrl.CurrentStateAs<IResLoadState>()`.
class IResLoadState {
 public:
  virtual ~IResLoadState() = default;
  virtual void OnRepalyDataCallback(const msg::Ref<msg::FightRoom>&) {}
  virtual void OnReplayDataFinishCallback() {}
  virtual void OnFightDataCallback(const msg::SCFightBegin&) {}
};

class IReconnectState {
 public:
  virtual ~IReconnectState() = default;
  virtual void OnNotifyRefresh(const msg::SCFightRefresh& refresh) = 0;
};
