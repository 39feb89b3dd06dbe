#pragma once
#include "base/Log.h"
#include "data/LoginData.h"

class Player;

// A trip to a friend who has called for help, from the next scene that the player enters.
struct AutoPathHelpFriendState {
  bool autoPath = false;
  int64_t friendId = 0;
  void SetState(bool goes, int64_t friendPlayerId) { *this = {goes, friendPlayerId}; }
  void ClearState() { *this = {}; }
};

// Wanted players, their arrest and their way to the prison.
class BountyHuntManager : public LoginData {
 public:
  static BountyHuntManager& Instance() { return Data<BountyHuntManager>(); }
  void Reset() override {
    ConvoyerModelId = BeConvoyerModelId = 0;
    EnableCheckBountyHuntTargetList = false;
    ShouldShowConvoyBegin = ShouldShowConvoyEnd = ShouldShowRescueSuccess = ShouldShowRescueFailed = false;
    AutoPathRescue.ClearState();
  }
  AutoPathHelpFriendState AutoPathRescue;

  bool HandleBountyHuntPlayerClick(Player&) {  // whether the tap meant an arrest or a rescue
    NOT_BUILT("taps on wanted players");
    return false;
  }

  int ConvoyerModelId = 0, BeConvoyerModelId = 0;  // of the convoy that the player is in

  // What the town is yet to show of a convoy.
  bool ShouldShowConvoyBegin = false, ShouldShowConvoyEnd = false;
  bool ShouldShowRescueSuccess = false, ShouldShowRescueFailed = false;

  bool EnableCheckBountyHuntTargetList = false;  // while one of them is there
  bool HasOnlineBountyHuntTargetPerson() const {
    NOT_BUILT("the wanted players whom this one hunts");
    return false;
  }
  static void RequestSyncAcceptedBountyHuntPersonList(bool block);

  // Words between the two sides of a convoy.
  bool CheckBountyHuntInteractionAvailability(bool /*isReply*/) const {
    NOT_BUILT("talks during a convoy");
    return false;
  }
  void InteractConvoyChat(int /*chatType*/, bool /*isReply*/) { NOT_BUILT("talks during a convoy"); }
  void ForgiveBeConvoyer() { NOT_BUILT("letting a prisoner go"); }
};
