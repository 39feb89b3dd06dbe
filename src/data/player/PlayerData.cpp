#include "data/player/PlayerData.h"

#include "base/Log.h"
#include "base/The.h"
#include "protocol/crafting.h"

PlayerData& Me() { return The<PlayerData>(); }

msg::Ref<msg::LifeSkill> PlayerData::GetLifeSkillByType(int) const {
  NOT_BUILT("the player's life skills");
  return nullptr;
}

int64_t PlayerData::GetItemCountById(int, int) const {
  NOT_BUILT("the player's items");
  return 0;
}

int PlayerData::HomeLobbyLevel() const {
  NOT_BUILT("the player's home land");
  return 0;
}
