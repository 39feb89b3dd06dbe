#pragma once
#include "data/settings/GameUserData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "network/transport/NetPacket.h"
#include "ui/pictures/GroupSpriteKit.h"

// A role in the list of all that the account has, with the button that deletes it or brings it back.
class PlayerRoleItem : public Component {
 public:
  void RefreshItem(GameUserData::Role role);
  void OnClickBtn();

  // The region's name and the server, or the number written out and none.
  static std::pair<std::string, msg::Ref<msg::Server>> GetRegionNameByPid(int64_t gid);
  static std::string JavaTimeSpanToString_D_H_MEx(int64_t span, bool allowNegativeTime);

 private:
  void ShowItem(const std::string& regionName);
  void RefershServerState(const msg::Server& server);
  Routine CheckTime();
  static int64_t GetLeftSpanTime(int64_t targetTime);
  void SetContext(int64_t leftTime);

  void EventDelete();
  void EventRecover();
  void SendAfterQuestion(const std::string& question, int deleteOrRollBack);
  void OnReciveSCRoleDeletePot(const NetPacket& packet, bool success);

  Ui<GroupSpriteKit> servserState{this, "servserState"};
  Ui<Text> serverText{this, "serverText"}, playerName{this, "playerName"}, lvText{this, "lvText"};
  Ui<Text> fightPower{this, "fightPower"}, deleteingTip{this, "deleteingTip"};
  Ui<Button> deleteBtn{this, "deleteBtn", &PlayerRoleItem::OnClickBtn};
  Ui<Button> RollbackBtn{this, "RollbackBtn", &PlayerRoleItem::OnClickBtn};
  Ui<Button> deleteImage{this, "deleteImage", &PlayerRoleItem::OnClickBtn};  // the mark of a deleted role

  GameUserData::Role roleData;
  msg::Ref<msg::Server> servData;
  std::string cacheRegionName;
};
extern template ClassInfo& ClassInfo::Of<PlayerRoleItem>();
