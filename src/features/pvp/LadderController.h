#pragma once
#include "framework/core/FsmControllerBase.h"
#include "protocol/Ref.h"

namespace msg {
struct PlayerDisplayInformation;
struct PlayerFormation;
}

// The server's own numbers, those of IntegralState.
enum class LadderPlayerState { Normal, Matching, MatchForReady, MatchReady, Fight };

// The player's way from the search for an opponent into the fight. The server moves it on; what the player may ask for
// meanwhile are operations of the state:
//   if (auto* idle = controller.CurrentAs<LadderNormalState>()) idle->MatchRequest(type);
class LadderController : public FsmControllerBase<LadderPlayerState> {
 public:
  static constexpr float MATCH_TIMEOUT = 10;  // seconds that an opponent who was found waits for the player

  LadderController();
  void FollowServer(int ladder, int state);  // an unknown state counts as none
  bool HasMatchBeside(int ladder) const;     // an opponent is sought or found on another one
  template <class S>
  S* CurrentAs() const {
    return dynamic_cast<S*>(GetCurrentState());
  }

  int curLadderZoneType = 0;  // the ladder on which a match is under way; 0 where there is none

  // Against whom it goes: known once the fight begins.
  msg::Ref<msg::PlayerFormation> curOppoPlayerInfo;
  msg::Ref<msg::PlayerDisplayInformation> playerInfo;
};

class LadderNormalState : public FsmStateBase<LadderPlayerState> {
 public:
  using FsmStateBase::FsmStateBase;
  void Enter() override { Controller<LadderController>().curLadderZoneType = 0; }
  void MatchRequest(int type);
};

class LadderMatchingState : public FsmStateBase<LadderPlayerState> {
 public:
  using FsmStateBase::FsmStateBase;
};

class LadderMatch4ReadyState : public FsmStateBase<LadderPlayerState> {
 public:
  using FsmStateBase::FsmStateBase;
  void Enter() override;
  void Leave() override;
  void ReadyRequest();

 private:
  void GiveUp() { controller.SwitchState(LadderPlayerState::Normal); }
};

class LadderReadyState : public FsmStateBase<LadderPlayerState> {
 public:
  using FsmStateBase::FsmStateBase;
};

class LadderFightState : public FsmStateBase<LadderPlayerState> {
 public:
  using FsmStateBase::FsmStateBase;
};
