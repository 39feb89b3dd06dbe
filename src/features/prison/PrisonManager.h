#pragma once
#include "base/Date.h"
#include "data/LoginData.h"
#include "protocol/Message.h"

namespace msg {
struct SCHelpWardenFightSuccess;
struct SCInviteRescue;
struct SCPayForFreedom;
struct SCPrisonInfo;
struct SCRequestGuarantee;
}

enum class PrisonState { OutPrison, InPrison };

// Whether the player sits in prison, for having killed too many others, and the ways out: friends who vouch for them, a
// fight against the warden, a ransom, or patience. Friends on their way there may be rescued.
class PrisonManager : public LoginData {
 public:
  static PrisonManager& Instance() { return Data<PrisonManager>(); }
  void Listen() override;
  void Reset() override;

  PrisonState State() const { return state; }
  void SetTimeIsOver(bool value) { canPriosnOut = value; }

  bool canPriosnOut = false;       // the time is over
  int killingTooMuchToPrison = 0;  // how many killings have led there, until the player was told
  Date prisonEndTime;              // UTC

  static void RequestFriendHelp();
  static void SendMessagePrisonOut();  // asks to be let out

  struct FightResult {
    Message result;
    bool isSelf;  // else a friend has fought for the player
  };
  std::optional<FightResult> wardenFightResult;  // until the town can show it

 private:
  void HearChoices();
  bool IsFree() const;  // and told so
  void RequestFriendGuarantee();
  void ChallengeTheWarden();
  void PayARansom();

  void ReceivePrisonInfo(const msg::SCPrisonInfo& info);
  void ReceivePayResult(const msg::SCPayForFreedom& reply);
  void HelpWardenFightResult(const msg::SCHelpWardenFightSuccess& told);
  static void RequestGaurenteeResult(const msg::SCRequestGuarantee& reply);
  static void ReceiveARescueRequest(const msg::SCInviteRescue& call);

  PrisonState state = PrisonState::OutPrison;
};
