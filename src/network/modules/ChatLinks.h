#pragma once
#include "framework/core/Singleton_Plano.h"
#include "protocol/equipment.h"

enum class ChatLinkType { PlayerName, Position, Item, TeamApply, SpiritAnimal, GetAward, Replay, GameObj, Rescue };

// Does what a link in a chat message asks for when the player taps it.
class ChatLinks : public Singleton_Plano<ChatLinks> {
 public:
  void Listen();  // from the login on

  void OpenChatItemInfo(int linkType, const std::string& param);

 private:
  void ReciveSCGetEquipmentInfo(const msg::SCGetEquipmentInfo& reply);
  void OnClickMiniChannelChatNonLinkEvent();
  void OnClickMiniTeamChatNonLickEvent();
};
