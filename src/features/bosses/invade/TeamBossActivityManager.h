#pragma once
#include "base/Callbacks.h"
#include "data/LoginDataOf.h"
#include "tables/ItemStrings.h"

class HeroData;
namespace msg {
struct RankInfo;
struct SCGetTeamBossFightFormation;
struct SCGetTeamBossInfo;
struct SCTeamBossFightSettle;
struct SCUpdateTeamBossFightFormation;
struct TeamBossHeroHurt;
struct TeamBossPlayerFormation;
struct TeamBossPlayerHurt;
}

// Somebody who fights along: a member of the team, or the robot that it may add.
struct TeamBossPlayer {
  msg::Ref<msg::TeamBossPlayerFormation> tbFormation;
  int64_t playerId() const;
  bool IsSelf() const;
};
using TeamBossPlayerRef = std::shared_ptr<TeamBossPlayer>;

struct TeamBossState {
  std::vector<TeamBossPlayerRef> allPlayers;  // the player first
  TeamBossPlayerRef robot;
  int canGetAwardTimes = 0;  // fights that still bring something

  int bossId = 0;
  std::optional<std::vector<int>> sceneMapIds, bossBuffIds;  // where it is and what it can do; none until that is known

  // Of the last fight, the best first.
  int64_t totalHurt = 0;
  std::vector<msg::Ref<msg::TeamBossPlayerHurt>> playerHurts;
  std::vector<msg::Ref<msg::TeamBossHeroHurt>> heroHurts;
  ItemList rewards;

  std::vector<msg::Ref<msg::RankInfo>> allRanks;
  msg::Ref<msg::RankInfo> selfRank;
};

// The boss that a whole team fights at once.
class TeamBossActivityManager : public LoginDataOf<TeamBossState> {
 public:
  static TeamBossActivityManager& Instance() { return Data<TeamBossActivityManager>(); }
  void Listen() override;

  static int TeamTargetId();  // what a team against the boss sets out to do
  static void OpenHeadInvadePage();
  static void CSTeamBossStartFight(int64_t guid);  // if the player confirms it
  static void CSGetTeamBossInfo();
  static void CSGetTeamBossFightFormation();
  static void CSGetTeamBossRankInfo();
  static void CSAddTeamBossRobot(int64_t botId);
  static void SetSelfCommonFormation(const TeamBossPlayer& player, const HeroData& newChangedHero, int changedSoltId);
  TeamBossPlayerRef GetPlayerById(int64_t playerId) const;

  Callbacks<> OnTeamBossAllPlayerInfoUpdate, OnTeamBossBotInfoUpdate, OnBossInfoUpdate, OnRankInfoUpdate;
  Callbacks<const TeamBossPlayerRef&> OnTeamBossSinglePlayerInfoUpdate;

 private:
  void TakeInfo(const msg::SCGetTeamBossInfo& reply);
  void TakeFormations(const msg::SCGetTeamBossFightFormation& reply);
  void TakeFormation(const msg::SCUpdateTeamBossFightFormation& told);
  void ShowFight(const msg::SCTeamBossFightSettle& settle);
};
