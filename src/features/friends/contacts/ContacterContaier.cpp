/*
 * Stores the contacts the server sends, players by id and system contacts by type, and hands out
 * pointers to them, null for an unknown one.
 */
#include "features/friends/contacts/ContacterContaier.h"

// The server tells them again with each group.
void ContacterContaier::LoadSystemContacterData(const std::vector<msg::Ref<msg::SystemContacterInfo>>& infos) {
  for (const auto& info : infos) {
    // Matched by contactType, so a repeated entry replaces the info in place and doesn't add a
    // second one.
    if (SysContacter* known = GetSystemContacter(info->contactType)) {
      known->ContacterInfo = info;
    } else {
      systemContacters.push_back({info});
    }
  }
}

void ContacterContaier::LoadContacterData(const std::vector<msg::Ref<msg::FriendInfo>>& infos) {
  for (const auto& info : infos) {
    // AddContacter gives null for a null info, which keeps role from being read. If several have
    // role 1, the last one stays in vipKFId.
    if (AddContacter(info) && info->role == 1) vipKFId = info->playerId;
  }
}

Contacter* ContacterContaier::AddContacter(const msg::Ref<msg::FriendInfo>& info) {
  // try_emplace builds a Contacter for a new playerId; for a known one it returns the entry
  // already there, unchanged.
  return info ? &contacterDic.try_emplace(info->playerId, *info).first->second : nullptr;
}

Contacter* ContacterContaier::GetContacter(int64_t playerId) {
  const auto found = contacterDic.find(playerId);
  return found == contacterDic.end() ? nullptr : &found->second;
}

SysContacter* ContacterContaier::GetSystemContacter(int systemContacter) {
  const auto found = std::ranges::find_if(
      systemContacters, [=](const SysContacter& each) { return each.ContacterInfo->contactType == systemContacter; });
  return found == systemContacters.end() ? nullptr : &*found;
}
