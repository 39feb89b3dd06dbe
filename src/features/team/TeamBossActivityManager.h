#pragma once
#include "base/Callbacks.h"
#include "data/common/ItemStrings.h"
#include "data/LoginData.h"

namespace msg {
struct RankInfo;
struct SCTeamBossFightSettle;
struct TeamBossHeroHurt;
struct TeamBossPlayerHurt;
}

// The boss that a whole team fights at once.
class TeamBossActivityManager : public LoginData {
 public:
  static TeamBossActivityManager& Instance() { return Data<TeamBossActivityManager>(); }
  void Reset() override;
  void RegistHandler();
  static void OpenHeadInvadePage();
  static void CSTeamBossStartFight(int64_t guid);  // if the player confirms it

  // Of the last fight, the best first.
  int64_t totalHurt = 0;
  std::vector<msg::Ref<msg::TeamBossPlayerHurt>> playerHurts;
  std::vector<msg::Ref<msg::TeamBossHeroHurt>> heroHurts;
  ItemList rewards;

  std::vector<msg::Ref<msg::RankInfo>> allRanks;
  msg::Ref<msg::RankInfo> selfRank;
  Callbacks<> OnRankInfoUpdate;

 private:
  void ShowFight(const msg::SCTeamBossFightSettle& settle);

  Scope handlers;
};
