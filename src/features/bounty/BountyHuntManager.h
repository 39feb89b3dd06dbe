#pragma once
#include "data/LoginData.h"

class GameObj;
class Player;
struct OnPlayerArrestStartEventArgs;

// What one says to the other on the way to prison; the kinds of the chat table.
enum class BountyHuntConvoyChatType {
  None,
  beggingButton = 1001,
  struggleButton,
  praiseButton,
  intimidateButton,
  appeaseButton = 2001,
  tauntButton,
  teaseButton,
  tortureButton,
  acknowledgeButton = 3001,
  prohibitButton,
  ignoreButton
};

enum class BountyHuntRescueResult { None, Success, Failed };

// A trip to a friend who has called for help, from the next scene that the player enters.
struct AutoPathHelpFriendState {
  bool autoPath = false;
  int64_t friendId = 0;
  void SetState(bool goes, int64_t friendPlayerId) { *this = {goes, friendPlayerId}; }
  void ClearState() { *this = {}; }
};

struct BountyHuntFlags {
  int64_t ConvoyStartTime = -1;  // when the time to decide about the arrested one is over
  int64_t BeArrestedId = -1;
  std::string BeArrestedName;

  bool IsPlayerInConvoy = false, IsPlayerInBeConvoy = false;  // leads somebody, or is led
  bool ConvoyResult = true;
  BountyHuntRescueResult RescueResult = BountyHuntRescueResult::None;

  // What the town is yet to show, and clears then.
  bool ShouldShowConvoyBegin = false, ShouldShowConvoyEnd = false;
  bool ShouldShowRescueSuccess = false, ShouldShowRescueFailed = false;

  bool EnableCheckBountyHuntTargetList = false;  // while somebody whom the player hunts is online

  // The last line of each side that the other has not answered yet.
  std::string ConvoyerLastChatTextId, BeConvoyerLastChatTextId;
  bool IsConvoyerRepliedAtLeastOnce = false, IsBeConvoyerRepliedAtLeastOnce = false;  // if that was the player
};

// What follows a successful hunt: the arrest, the way to prison with its talks, and its end by mercy or by a rescue.
class BountyHuntManager : public LoginData, public BountyHuntFlags {
 public:
  static BountyHuntManager& Instance() { return Data<BountyHuntManager>(); }
  void Listen() override;
  void Reset() override;
  void DoReset();  // the connection is new

  int ConvoyerModelId = -1, BeConvoyerModelId = -1;  // of the convoy that the player is in
  AutoPathHelpFriendState AutoPathRescue;
  void GoToRescue();  // in the scene that the player has just entered

  static bool HasOnlineBountyHuntTargetPerson();
  static bool HandleBountyHuntPlayerClick(const Player& player);  // whether the tap was on a convoy, and is answered
  static void ForgiveBeConvoyer();

  void CheckBountyHuntArrestState() const;  // asks again what shall become of the arrested one
  static bool IsPlayerInArrestState();
  static bool IsPlayerInBeArrestedState();
  void SetArrestInformation(int64_t convoyStartTime, int64_t beArrestedId, std::string beArrestedName);
  void ClearArrestInformation() { SetArrestInformation(-1, -1, ""); }

  // Talks during a convoy (convoy/ConvoyChat.cpp). Whoever can't say anything now is told why.
  bool CheckBountyHuntInteractionAvailability(bool isReply);
  void InteractConvoyChat(BountyHuntConvoyChatType chatType, bool isReply);
  static void SendConvoyChat(std::string_view textId);

 private:
  struct Side;
  std::optional<Side> OwnSide();
  void HearChat();
  void BeginConvoy(bool isLed);
  void EndConvoy();

  int64_t lastInteractConvoyChatTime = 0;  // server time
};
