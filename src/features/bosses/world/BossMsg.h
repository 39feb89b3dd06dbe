#pragma once
#include "data/LoginDataOf.h"

struct BossMsgState {
  int personBossNum = 0;  // world bosses that are out
  bool isOpen = false;    // their hour is on
};

// Speaks with the server about the bosses of the world.
class BossMsg : public LoginDataOf<BossMsgState> {
 public:
  static BossMsg& Instance() { return Data<BossMsg>(); }
  void Listen() override;

  static void CSPersonBossInfo();
  static void CSTeamBossInfo();
  static void CSFightExtraPersonBoss(int bossId);
};
