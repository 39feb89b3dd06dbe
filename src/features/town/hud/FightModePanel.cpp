/*
 * Shows whether the player is at peace, and how many kills are counted, and asks the server to
 * change the mode. A press changes nothing on the panel by itself: it is redrawn when the event of
 * the mode change arrives.
 */
#include "features/town/hud/FightModePanel.h"

#include "data/player/SceneInfoData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "scene/Events.h"
#include "scene/objects/GamePlayerManager.h"

static Class<FightModePanel> fightModePanelEntry{"FightModePanel"};

using enum msg::AttackMode;

void FightModePanel::OnEnable() {
  node.SetIndex(-1);
  On(CommonEvent::On_ScenePlayerModeChange, &FightModePanel::OnPlayerModeChange);
  On(CommonEvent::ChangeKillPlayerNum, &FightModePanel::OnChangeKillPlayerNum);
  // Events tell only of changes, so the present state is drawn once by hand.
  OnPlayerModeChange();
  OnChangeKillPlayerNum();
}

void FightModePanel::OnPlayerModeChange() {
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  // Without a player object the panel shows peace.
  const bool isPeaceful = !host || host->AttackMode == PEACE;
  currentPice.SetActive(isPeaceful);
  // The button on offer is for the mode that is not in force.
  fight.SetActive(isPeaceful);
  currentFight.SetActive(!isPeaceful);
  pice.SetActive(!isPeaceful);
}

void FightModePanel::OnChangeKillPlayerNum() { killNum = Data<SceneInfoData>().KillNum; }
void FightModePanel::MakePeace() { Ask(msg::CSSceneChangeAttackMode{.attackMode = PEACE}); }
void FightModePanel::MakeWar() { Ask(msg::CSSceneChangeAttackMode{.attackMode = KILLING}); }

template ClassInfo& ClassInfo::Of<FightModePanel>();
