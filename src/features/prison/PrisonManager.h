#pragma once
#include "data/LoginData.h"
#include "protocol/Message.h"

enum class PrisonState { OutPrison, InPrison };

// Whether the player sits in prison, for having killed too many others.
class PrisonManager : public LoginData {
 public:
  static PrisonManager& Instance() { return Data<PrisonManager>(); }
  void Listen() override;
  void Reset() override {
    state = PrisonState::OutPrison;
    canPriosnOut = false;
    killingTooMuchToPrison = 0;
    wardenFightResult.reset();
  }

  PrisonState State() const { return state; }

  bool canPriosnOut = false;       // the time is over
  int killingTooMuchToPrison = 0;  // how many killings have led there, until the player was told
  static void RequestFriendHelp();

  struct FightResult {
    Message result;
    bool isSelf;  // else a friend has fought for the player
  };
  std::optional<FightResult> wardenFightResult;  // until the town can show it

 private:
  PrisonState state = PrisonState::OutPrison;
};
