#include "features/team/TeamBossActivityManager.h"

#include "battle/FightType.h"
#include "battle/simulation/SimulationBattleManager.h"
#include "common/Prompts.h"
#include "data/player/StaticData.h"
#include "framework/switches/SwitchManager.h"
#include "network/modules/NetModuleManager.h"
#include "protocol/boss.h"
#include "startup/GameMain.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<TeamBossActivityManager> teamBossActivityEntry;
static const NetModule teamBossActivityModule{NetModule::TeamBossActivity,
                                              [] { TeamBossActivityManager::Instance().RegistHandler(); }, nullptr};

void TeamBossActivityManager::Reset() {
  handlers.End();
  totalHurt = 0;
  playerHurts.clear();
  heroHurts.clear();
  rewards.clear();
  allRanks.clear();
  selfRank = nullptr;
}

void TeamBossActivityManager::RegistHandler() {
  NOT_BUILT("the team boss's times, formations and members");
  handlers.End();
  HearWithin(handlers, *this, &TeamBossActivityManager::ShowFight);
  HearWithin(handlers, *this, [this](const msg::SCGetTeamBossRankInfo& ranking) {
    allRanks = ranking.infos;
    selfRank = ranking.my;
    OnRankInfoUpdate();
  });
}

void TeamBossActivityManager::ShowFight(const msg::SCTeamBossFightSettle& settle) {
  totalHurt = settle.totalHurt;
  playerHurts = settle.playerHurt;
  heroHurts = settle.heroHurt;
  rewards = settle.rewards;

  std::vector<SimulationFightHero> heroes;
  for (const auto& hurt : heroHurts) {
    heroes.push_back({.heroId = hurt->heroId, .fashionId = hurt->fashionId, .damage = hurt->totalHurt});
  }
  SimulationBattleManager::Instance().SetFightData(std::move(heroes), totalHurt, TableConfig::teamBossHeroId);
  Root().fight.fightSourceType = StaticData::FightSourceDataType::Simulation;
  GameMain::ToBattle(FightType::SimulationBattle);
}

void TeamBossActivityManager::CSTeamBossStartFight(int64_t guid) {
  CommonMethod::ShowNormalMessageBox(T("HeadInvadeToBattle"),
                                     IfConfirmed([guid] { Tell(msg::CSTeamBossStartFight{.bossGuid = guid}); }));
}

void TeamBossActivityManager::OpenHeadInvadePage() {
  NOT_BUILT("refusing those in a team with another aim");
  const bool isOpen = Root().login.teamBossActivity && SwitchManager::Instance().GetSwitchStates("TeamBossActivity");
  isOpen ? OpenPage("HeadInvadePage") : Tip(T("HeadInvadeNotOpen"));
}
