#pragma once
#include <string>
#include <vector>

#include "framework/core/Singleton_Plano.h"

struct FriendSDKInfo {
  int64_t friendPlayerId = 0;
  int intimacy = 0, nexusid = 0;
  std::string nexusname = "无";
};

// What the channel SDK wants to know of the player.
class PlayerSDKNeedData : public Singleton_Plano<PlayerSDKNeedData> {
 public:
  bool isInitSuccess = false, isLoginSuccess = false;
  bool AccountSwitchNoNeedLoginAgain = false;  // the player starts the next login
  bool logoutNeedBackLogin = true;             // a logout of the channel ends the game; not one that the game asked for
  int guideAllCount = 0;
  int64_t levelupRoleTime = 0;

  // Of the role; gone with it.
  struct Role {
    int64_t playerId = 0;
    std::string playerName{};
    int level = 0, money = 0, sex = 0, vip = 0;
    int serverId = 0;
    std::string serverName{};
    int64_t createRoleTime = 0, fightPower = 0;
    std::string unionName{};
    int64_t unionId = 0;  // 0: none
    int unionMember = 0;  // the rank
  } role;

  std::string ChannelId() const;
  int guideCurrCount() const;  // tutorials that are finished
  std::vector<FriendSDKInfo> FriendInfos() const;
  void ResetData() { role = {}; }
};
