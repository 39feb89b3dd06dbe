/*
 * Decides what follows a fight on a run map: back onto the map, or out of the copy. The message
 * handlers store the server's verdict in closeCopy and the map's state in raidCopyData, and
 * OnBattleOver relies on both. After a win in a copy that is still open it goes through
 * EnterMainCopy; otherwise it calls LeaveCopy and lets the base class finish. The health left over
 * travels in GameMain::hpPer, which LeaveCopy puts back to 1.
 */
#include "battle/resolves/MainCopyResolve1.h"

#include "battle/BattleManager.h"
#include "battle/Events.h"
#include "framework/events/EventManager.h"
#include "protocol/raid.h"
#include "queries/RaidMainStoryEnemyBlo.h"
#include "scene/kinds/SceneRaidRunMap.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "startup/GameMain.h"
#include "story/FightMessage.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static const ResolveEntry mainCopyResolveEntry = ResolveEntry::Of<MainCopyResolve1>(FightType::Raid_Run_Copy);

void MainCopyResolve1::RegistSocketHandler() {
  On(&MainCopyResolve1::ReceiveSCMainStoryRaidFinishFight);
  // The settlement closes the copy whatever health the last fight reported, so even a win then
  // leaves the map.
  On([this](const msg::SCRunMapRaidSettle& settle) {
    resultData = msg::Ref<msg::SCRunMapRaidSettle>(settle);
    closeCopy = true;
  });
}

void MainCopyResolve1::ReceiveSCMainStoryRaidFinishFight(const msg::SCRunMapRaidFightFinish& finish) {
  // A report of 0 or less closes the copy and leaves raidCopyData and hpPer as they were. A report
  // of 35 keeps it open and makes hpPer 0.35.
  closeCopy = finish.hpPercent <= 0;
  if (!closeCopy) {
    raidCopyData = finish.raidData;
    GameMain::hpPer = finish.hpPercent / 100.f;
  }
  EventManager::TriggerEvent(CommonEvent::On_UnitDead, finish.emenyGroupId);
  EventManager::TriggerEvent(CommonEvent::On_Fight, FightMessage{.monsterGroupId = finish.emenyGroupId,
                                                                 .fightState = FightMessage::FightState::OnFightEnd});
}

// Its stories stay there.
void MainCopyResolve1::LeaveCopy() {
  GameMain::hpPer = 1;
  MainSceneDataManager::Instance().DestroyAll();
}

void MainCopyResolve1::OnRetreat() {
  NetSceneReference::Instance().RegistHandlerInMainRaid();
  LeaveCopy();
  BattleResolveBase::OnRetreat();
}

void MainCopyResolve1::OnBattleOver(bool isWin, const Any& param) {
  NetSceneReference::Instance().RegistHandlerInMainRaid();
  // Going back needs a win, an open copy and the raid map as current scene. If just the scene is
  // missing, the player gets a tip and then leaves as after a defeat.
  const bool goesOn = isWin && !closeCopy, isThere = IsLevelThere();
  if (goesOn && !isThere) Tip(T("LevelLostWithLine"));
  if (!goesOn || !isThere) {
    LeaveCopy();
    return BattleResolveBase::OnBattleOver(isWin, param);
  }
  BattleManager::Instance().End();
  BattleManager::Instance().UnloadBattleScene();
  EnterMainCopy();
}

// Whoever has logged in anew since the fight began finds the town behind it.
bool MainCopyResolve1::IsLevelThere() {
  return SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_MAIN_RAID;
}

void MainCopyResolve1::EnterMainCopy() const {
  const auto* runMap = RaidMainStoryEnemyBlo::GetSceneDictBuyRunMapId(GameMain::curRaidRunMapId);
  // Without a row for the run map there is no scene id to enter, so the player returns to the
  // previous scene.
  if (!runMap) return SceneManager::RequestBack2PreScene();
  const auto& host = GamePlayerManager::Instance().PlayerObj;
  SceneManager::Instance().EnterScene(runMap->sceneMapId,
                                      SceneRaidRunMapParam{.needConfig = false,
                                                           .startPos = host ? host->Position() : Vec3(),
                                                           .runMapId = GameMain::curRaidRunMapId,
                                                           .RaidCopy = raidCopyData});
}
