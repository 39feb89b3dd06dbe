/*
 * Gathers the team's formations and leads on to the boss's skills, haunts, ranks and prizes. The
 * shared manager holds all the data: the page sends requests, and the manager's news makes it read
 * the new state into its cells. Opening first shows what the manager still has, then drops the old
 * boss details and asks for everything again.
 */
#include "features/bosses/invade/HeadInvadePage.h"

#include "common/PageShortcuts.h"
#include "features/team/Events.h"
#include "features/team/TeamTools.h"
#include "framework/effects/CommonEffectManager.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<HeadInvadePage> headInvadePageEntry{"HeadInvadePage"};

void HeadInvadePage::DoOpen() {
  QXPage::DoOpen();
  auto& boss = TeamBossActivityManager::Instance();
  // Ties a callback to the time the page is open; the manager lives on and must not keep it.
  const auto follow = [this](auto& news, auto callback) {
    news.Add(callback);
    Lasting().Add([&news, callback] { news.Remove(callback); });
  };
  follow(boss.OnTeamBossAllPlayerInfoUpdate, Callback<void()>(this, &HeadInvadePage::RefreshAllPlayerInfos));
  follow(boss.OnTeamBossBotInfoUpdate, Callback<void()>(this, &HeadInvadePage::RefreshSupportFormation));
  follow(boss.OnTeamBossSinglePlayerInfoUpdate,
         Callback<void(const TeamBossPlayerRef&)>(this, &HeadInvadePage::OnSinglePlayerInfoUpdate));
  // A change in the team also changes who fights along, so the formations are asked for again.
  for (const auto event : {CommonEvent::ON_UPDATE_TEAM_INFO, CommonEvent::ON_CREATE_TEAM})
    On(event, &TeamBossActivityManager::CSGetTeamBossFightFormation);
  RefreshAllPlayerInfos();
  // This has to follow the refresh above. It makes the slots forget the icons just shown, so the
  // server's first answer replaces them without an effect.
  for (const auto& cell : playerCells) cell->StartQuietly();

  // Until new ids arrive, the start and boss info buttons do nothing.
  boss.bossBuffIds.reset();
  boss.sceneMapIds.reset();
  TeamBossActivityManager::CSGetTeamBossInfo();
  TeamBossActivityManager::CSGetTeamBossFightFormation();
  TeamBossActivityManager::CSGetTeamBossRankInfo();
}

void HeadInvadePage::RefreshAllPlayerInfos() {
  const auto& boss = TeamBossActivityManager::Instance();
  // Places beyond the number of players get null and become empty: with two players, the third
  // cell invites.
  for (size_t i = 0; i < playerCells.size(); ++i)
    playerCells[i].SetFormationData(i < boss.allPlayers.size() ? boss.allPlayers[i] : nullptr);
  canGetAwardTimesTxt = boss.canGetAwardTimes;
  RefreshSupportFormation();
}

void HeadInvadePage::OnSinglePlayerInfoUpdate(const TeamBossPlayerRef& player) {
  for (const auto& cell : playerCells) {
    // Only a cell that already shows this player is refilled; for anybody else nothing changes.
    if (cell->Player() && cell->Player()->playerId() == player->playerId()) return cell->SetFormationData(player);
  }
}

void HeadInvadePage::RefreshSupportFormation() {
  const auto& boss = TeamBossActivityManager::Instance();
  const auto& robot = boss.robot;
  // The robot is offered only while it has a formation and isn't among the players. This depends
  // on both, so news of either leads here.
  const bool isOffered = robot && robot->tbFormation && !boss.GetPlayerById(robot->playerId());
  botCell.SetActive(isOffered);
  if (isOffered) botCell->SetFormationData(robot);
}

void HeadInvadePage::OnClickStartFightBtn() {
  // Without scene ids there would be nothing to choose from on the next page.
  if (!TeamBossActivityManager::Instance().sceneMapIds) return;
  CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::SimulationBattle_Open, &node, {},
                                                      [self = Handle(*this)](auto&&...) {
                                                        // The player may have left the page while the effect
                                                        // was playing.
                                                        if (self && self->IsOpen()) OpenPage("HeadInvadeHauntPage");
                                                      });
}

void HeadInvadePage::OnClickTeamBtn() {
  if (TeamTools::PlayerIsInTeam()) {
    Tip(T("SimulationBattleInTeam"));
  } else {
    OpenPage("HeadInvadeTeamPage");
  }
}

void HeadInvadePage::OnClickBossInfoBtn() {
  if (TeamBossActivityManager::Instance().bossBuffIds) OpenPage("HeadInvadeBossPage");
}

void HeadInvadePage::OnClickRankReward() { OpenPage("HeadInvadePrizePage"); }
void HeadInvadePage::OnClickRankBtn() { OpenPage("SimulationRankPage"); }
void HeadInvadePage::OnClickQuestion() { CommonMethod::OpenExplainPage(ExplainType::TeamBoss); }
