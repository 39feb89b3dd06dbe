#pragma once
#include "data/LoginData.h"
#include "protocol/Ref.h"

namespace msg {
struct SceneBuffInfo;
struct SCGetAllExistSceneBuff;
struct SCUpdateBuffs;
}

// The potions and other timed effects that work on the player in the world.
class DrugsData : public LoginData {
 public:
  std::vector<msg::Ref<msg::SceneBuffInfo>> buffs;

  void Listen() override;
  void Reset() override { buffs.clear(); }

  void ReceiveSceneBuff(const msg::SCGetAllExistSceneBuff& message);
  void RefreshSceneBuff(const msg::SCUpdateBuffs& message);  // changes those that are there, adds none
};
