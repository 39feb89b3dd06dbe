#pragma once
#include "framework/core/Singleton_Plano.h"

class Player;
class RSBuff;

// The buffs that a level has put on the player: at most one of each id.
class RSBuffManager : public Singleton_Plano<RSBuffManager> {
 public:
  std::vector<std::shared_ptr<RSBuff>> BuffList;

  void AddRSBuff(const std::shared_ptr<RSBuff>& buff);
  void RemoveBuff(const Player* player, int buffId);  // whoever has it
  void Update();
};
