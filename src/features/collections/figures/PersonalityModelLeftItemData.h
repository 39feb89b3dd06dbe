#pragma once
#include "protocol/common.h"
#include "protocol/titles.h"

struct TablePersonalityModel;

enum class PersonalityModelLeftItemType { Lock, Unlock, InUse };

// A figure that the player may take in the scenes that it is for.
struct PersonalityModelLeftItemData {
  PersonalityModelLeftItemData() = default;
  explicit PersonalityModelLeftItemData(const msg::PersonalityInfo& info);

  int tableId = 0;  // of a fashion
  PersonalityModelLeftItemType type = PersonalityModelLeftItemType::Lock;
  const TablePersonalityModel* personalityModel = nullptr;
  std::vector<int> mapIds;  // empty: for every scene
  std::string name, heroicon, rightBigIcon;

  std::string GetSceneName() const;
  std::string GetGetInfo() const;
  std::string GetDesc() const;
  msg::ItemBase GetUnLockItem() const;
};
