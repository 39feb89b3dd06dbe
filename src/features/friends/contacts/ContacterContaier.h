#pragma once
#include <map>

#include "features/friends/Contacter.h"

// Who writes in the game's name: notices, or the helper.
struct SysContacter {
  msg::Ref<msg::SystemContacterInfo> ContacterInfo{};
  bool UnreadChatMsg = false;
};

// All whom the client knows, by their player ids.
class ContacterContaier {
 public:
  void LoadSystemContacterData(const std::vector<msg::Ref<msg::SystemContacterInfo>>& infos);
  void LoadContacterData(const std::vector<msg::Ref<msg::FriendInfo>>& infos);
  Contacter* AddContacter(const msg::Ref<msg::FriendInfo>& info);  // who is known already stays as they are

  Contacter* GetContacter(int64_t playerId);
  SysContacter* GetSystemContacter(int systemContacter);
  Contacter* GetVipKF() { return GetContacter(vipKFId); }
  const std::map<int64_t, Contacter>& ContacterDic() const { return contacterDic; }

 private:
  std::map<int64_t, Contacter> contacterDic;
  std::vector<SysContacter> systemContacters;
  int64_t vipKFId = 0;
};
