/*
 * Keeps what the server tells about the team boss: the boss itself, those who fight along, the
 * ranking and the result of the last fight. Listen ties each message to a handler that stores its
 * content and then runs the matching callbacks, so pages read the state after the callback and get
 * nothing back from a request. A change of robot or formation leads to a fresh request for the
 * formations, not to a local edit. A settled fight is stored and then played back as a simulation
 * battle.
 */
#include "features/bosses/invade/TeamBossActivityManager.h"

#include "battle/FightType.h"
#include "battle/simulation/SimulationBattleManager.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/team/TeamData.h"
#include "features/team/TeamTools.h"
#include "features/town/buttons/TownAction.h"
#include "framework/switches/ModuleEntrance.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/boss.h"
#include "protocol/common.h"
#include "protocol/hero.h"
#include "queries/TableTeamTargetBlo.h"
#include "startup/GameMain.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

static const LoginDataEntry<TeamBossActivityManager> teamBossActivityEntry;
// The town button and the module entrance both go through OpenHeadInvadePage, so the same checks
// hold for both.
static const TownAction teamBossAction{"TeamBossActivity", {}, [] { TeamBossActivityManager::OpenHeadInvadePage(); }};
static const ModuleEntrance teamBossActivityEntrance{
    "TeamBossActivity", [](const ModuleArguments&) { TeamBossActivityManager::OpenHeadInvadePage(); }};

constexpr int againstBoss = 10;  // the type of the team's target

// 0 stands for a player without a formation, so IsSelf is false for it as long as the player's own
// id is not 0.
int64_t TeamBossPlayer::playerId() const { return tbFormation ? int64_t{tbFormation->playerId} : 0; }
bool TeamBossPlayer::IsSelf() const { return playerId() == Me().playerId; }

void TeamBossActivityManager::Listen() {
  On(&TeamBossActivityManager::TakeInfo);
  On(&TeamBossActivityManager::TakeFormations);
  On(&TeamBossActivityManager::TakeFormation);
  On(&TeamBossActivityManager::ShowFight);
  On([this](const msg::SCUpdateCanAddTeamBossRobot& told) {
    // The robot object is made once and then kept; later messages only exchange its formation, so
    // whoever holds the reference sees the new one.
    if (!robot) robot = std::make_shared<TeamBossPlayer>();
    robot->tbFormation = told.bossRobot;
    OnTeamBossBotInfoUpdate();
  });
  On([this](const msg::SCGetTeamBossRankInfo& ranking) {
    // The list and the player's own rank are replaced together before the callback, so listeners
    // never see one without the other.
    allRanks = ranking.infos;
    selfRank = ranking.my;
    OnRankInfoUpdate();
  });
  // Both change who fights along, also where the formation is another mode's.
  On([](const msg::SCAddTeamBossRobot&) { CSGetTeamBossFightFormation(); });
  On([](const msg::SCSetCommonFormation&) { CSGetTeamBossFightFormation(); });
}

void TeamBossActivityManager::TakeInfo(const msg::SCGetTeamBossInfo& reply) {
  bossId = reply.bossId;
  sceneMapIds = reply.sceneMapIds;
  bossBuffIds = reply.buffIds;
  OnBossInfoUpdate();
}

// Builds the list anew with new objects. References taken from the old list stay valid but get no
// more updates, so pages should fetch theirs again when OnTeamBossAllPlayerInfoUpdate runs.
void TeamBossActivityManager::TakeFormations(const msg::SCGetTeamBossFightFormation& reply) {
  allPlayers.clear();
  for (const auto& formation : reply.formations) {
    // Empty entries are left out, so the code below can rely on every player in the list having a
    // formation.
    if (formation) allPlayers.push_back(std::make_shared<TeamBossPlayer>(formation));
  }
  // Puts the player first and leaves the others in the order of the reply: with own id 5, the ids
  // 7, 3, 5 become 5, 7, 3.
  std::ranges::stable_partition(allPlayers, [](const auto& player) { return player->IsSelf(); });
  canGetAwardTimes = reply.rewardCount;
  OnTeamBossAllPlayerInfoUpdate();
}

// Changes one player in place, so references from the current list stay good. A formation of
// somebody who is not in allPlayers is dropped without a callback, and the separate robot is not
// touched here.
void TeamBossActivityManager::TakeFormation(const msg::SCUpdateTeamBossFightFormation& told) {
  const auto player = told.formation ? GetPlayerById(told.formation->playerId) : nullptr;
  if (!player) return;
  player->tbFormation = told.formation;
  OnTeamBossSinglePlayerInfoUpdate(player);
}

TeamBossPlayerRef TeamBossActivityManager::GetPlayerById(int64_t playerId) const {
  return Find(allPlayers, &TeamBossPlayer::playerId, playerId);
}

// The fight is already decided when this message comes; what follows just shows it. The lists are
// stored in the order in which the message brings them, with no sorting here.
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
  // The source and the fight data must be in place before ToBattle, which starts the playback.
  Root().fight.fightSourceType = StaticData::FightSourceDataType::Simulation;
  GameMain::ToBattle(FightType::SimulationBattle);
}

void TeamBossActivityManager::CSTeamBossStartFight(int64_t guid) {
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"),
       .content = T("HeadInvadeToBattle"),
       .callback = IfConfirmed([guid] { Tell(msg::CSTeamBossStartFight{.bossGuid = guid}); }),
       .destorySame = true,  // the beast may be pressed again meanwhile
       .boxType = BoxType::TwoButtom});
}

// These requests return nothing to the caller. The replies arrive at the handlers set up in
// Listen, which run the callbacks, so subscribe before asking.
void TeamBossActivityManager::CSGetTeamBossInfo() { Ask(msg::CSGetTeamBossInfo{}); }
void TeamBossActivityManager::CSGetTeamBossFightFormation() { Ask(msg::CSGetTeamBossFightFormation{}); }
void TeamBossActivityManager::CSGetTeamBossRankInfo() { Ask(msg::CSGetTeamBossRankInfo{}); }
void TeamBossActivityManager::CSAddTeamBossRobot(int64_t botId) { Ask(msg::CSAddTeamBossRobot{botId}); }

// A hero for an empty place becomes the next one, whichever place was pressed.
void TeamBossActivityManager::SetSelfCommonFormation(const TeamBossPlayer& player, const HeroData& newChangedHero,
                                                     int changedSoltId) {
  constexpr int usualLayout = 1;
  // The layout gives the battle position for each place in the list and, by its length, the
  // greatest number of heroes.
  const auto layout = Role().GetArrayDataById(usualLayout);
  // Only the player's own formation may be changed. IsSelf also guards the use of tbFormation
  // below, since a player without one has the id 0.
  if (!player.IsSelf() || !layout) return;
  std::vector<int> heroIds;
  for (const auto& hero : player.tbFormation->heroIds) heroIds.push_back(hero->key);
  // With three heroes, place 1 replaces the second hero, while place 3 or 5 adds a fourth. A
  // negative place adds one too.
  const bool replaces = changedSoltId >= 0 && changedSoltId < std::ssize(heroIds);
  if (replaces) {
    heroIds[changedSoltId] = newChangedHero.heroId;
  } else {
    heroIds.push_back(newChangedHero.heroId);
  }

  msg::PlayerFormation formation{.formationId = usualLayout};
  // Heroes beyond the positions of the layout are cut off. A hero that the player does not have is
  // skipped, but its position stays empty: the next hero keeps the position of its own index and
  // does not move up.
  for (size_t i = 0; i < std::min(heroIds.size(), layout->battlePosList.size()); ++i) {
    if (const auto hero = Role().GetHeroData(heroIds[i])) {
      formation.formationItems.push_back(msg::FormationItem{.heroGuid = hero->heroGuid,
                                                            .heroId = hero->heroId,
                                                            .battlePos = layout->battlePosList[i],
                                                            .fashionId = hero->GetFashionId()});
    }
  }
  // Nothing is changed locally. The SCSetCommonFormation reply makes Listen's handler ask for the
  // formations again, and TakeFormations then shows the change.
  Tell(msg::CSSetCommonFormation{msg::CommonFormationData{
      .formationType = msg::CommonFormationType::TEAMBOSS_FIGHT_FORMATION, .playerFormation = formation}});
}

// Gives 0 if the table has no target of this type.
int TeamBossActivityManager::TeamTargetId() {
  return FieldOr(TableTeamTargetBlo::GetFirstTargetByTargetType(againstBoss), &TableTeamTarget::targetId, 0);
}

// False also for a player without a team, for a team without a target and for a target that is
// missing from the table, so none of these keeps the page shut.
static bool IsInTeamForAnotherAim() {
  const auto& team = Data<TeamData>().CurrentTeam();
  if (!TeamTools::PlayerIsInTeam() || !team || !team->target) return false;
  const auto* target = TableTeamTargetBlo::GetTeamTarget(team->target->targetId);
  return target && target->targetType != againstBoss;
}

// The checks run in this order and the first that fails shows its own message: the feature's
// switch, the flag from the login data, then a team that was formed for something else.
void TeamBossActivityManager::OpenHeadInvadePage() {
  const auto& switches = SwitchManager::Instance();
  if (!switches.GetSwitchStates("TeamBossActivity")) return switches.CreateMessagePropTips("TeamBossActivity");
  if (!Root().login.teamBossActivity) return Tip(T("HeadInvadeNotOpen"));
  if (IsInTeamForAnotherAim()) return Tip(T("SimulationBattleNoThisTypeTeam"));
  OpenPage("HeadInvadePage");
}
