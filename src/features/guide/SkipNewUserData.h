#pragma once
#include "tables/ItemStrings.h"

// What the two choices show where a player may skip the beginning.
struct SkipNewUserData {
  static std::string_view GetUpTextureIcon(bool isNewUser);
  static ItemList GetReward(bool isNewUser);
  static msg::Ref<msg::ItemBase> GetShowRewardIcon(bool isNewUser);  // none where the row names none
};
