#pragma once
#include "features/formations/holders/ModeFormationData.h"
#include "protocol/Ref.h"

namespace msg {
struct ArenaPlayer;
struct PlayerArenaData;
}

// The player's place in the arena, and the formation that defends it.
class AreanDefensiveData : public ModeFormationData {
 public:
  static AreanDefensiveData& Instance() { return Data<AreanDefensiveData>(); }
  int areanRank = 0;  // 0: not known yet

  void Listen() override;
  void Reset() override;

  static void SendGetAreanInfo();
  static void SendChallenge(const msg::ArenaPlayer& opponent);  // leads into a battle that has already been fought
  static void SendQuickChallenge(const msg::ArenaPlayer& opponent, int quickFightTimes);  // only tells how they ended
  Heroes GetAllBattleHeros() const;  // who defends, in the order of the line-up

 private:
  void KeepRank(const msg::Ref<msg::PlayerArenaData>& own);
};
