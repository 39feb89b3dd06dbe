/*
 * Carries the talk with the server about run maps, from the offer to enter up to fights and
 * chests. Requests go out through Ask, and most of the effects happen in the handlers that
 * RegistHandler sets up: an offer is answered with a formation, an entry switches the scene, and a
 * granted fight starts the battle. Chest and condition messages are passed on as events for others
 * to show.
 */
#include "scene/level/NetRaidCopy.h"

#include "base/Find.h"
#include "battle/FightType.h"
#include "common/Controls.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/formations/others/FormationConditionOperatePage.h"
#include "framework/audio/AudioTool.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/raid.h"
#include "queries/RaidBeginConditionBlo.h"
#include "scene/Events.h"
#include "scene/kinds/SceneRaidRunMap.h"
#include "scene/level/GameBoxManager.h"
#include "scene/SceneManager.h"
#include "startup/GameMain.h"
#include "story/PlotManager.h"
#include "story/StoryManager.h"
#include "tables/TableRaidRunMap.h"

namespace {
// With the current formation, but for the places that the raid fills itself. Where it says who may come, the player
// arranges the crew first.
void AskForRunMap(const msg::SCPreEnterRunMapRaid& offer) {
  const auto current = Role().GetCurFormationData();
  // Without a current formation the request goes out bare.
  if (!current) return void(Ask(msg::CSEnterRunMapRaid{}));
  const auto* row = tableRaidRunMapDao.GetById(offer.runMapId);
  auto condition = RaidBeginConditionBlo::GetBeginCondition(row ? row->beginConditionGroupId : 0);
  // A clone, so that the raid's array and the player's changes for it do not touch the current
  // formation.
  const auto formation = current->Clone();
  if (condition.formationID != 0) formation->OnArrayIdChange(condition.formationID);
  if (condition.heroCount > 0) {
    condition.content = row->beginCOndtionDesc;
    OpenPage<FormationConditionOperatePage>({formation, condition});
    return PlotManager::Instance().Uncover();  // one before the raid has left its cover for the level
  }
  // The places of the raid's own characters are handed over, to be left out of what the player
  // sends.
  const auto filled = Each(condition.raidNpcDatas, &RaidNpcData::heroPos);
  Ask(msg::CSEnterRunMapRaid{.formation = formation->GetPlayerFormationData(filled)});
}

void EnterRunMap(const msg::SCEnterRunMapRaid& entry) {
  const auto* row = tableRaidRunMapDao.GetById(entry.runMapId);
  // Leaves before the globals below are set, so an unknown map does not disturb the current state.
  if (!row) return Log::Error("there is no run map {}", entry.runMapId);
  GameMain::curRaidRunMapId = entry.runMapId;
  GameMain::hpPer = 1;
  SceneManager::Instance().EnterScene(row->sceneMapId,
                                      SceneRaidRunMapParam{.runMapId = entry.runMapId, .RaidCopy = entry.raidData});
}

void BeginRunMapFight(const msg::SCRunMapRaidEnterFight&) {
  StoryManager::Instance().state = false;
  CommonMethod::HideJoystick();
  GameMain::ToBattle(FightType::Raid_Run_Copy);
}

Routine AskForFight(int emenyGroupId, Callback<void()> onRefused) {
  // Nothing to do on success: the server's message reaches BeginRunMapFight, which starts the
  // battle.
  if (co_await Ask(msg::CSRunMapRaidEnterFight{emenyGroupId})) co_return;
  Root().fight.mainRaidEnemyGroupIdCache = -1;  // or the next fight of any kind would be taken for this one
  onRefused();
}

void OnRunMapBoxOpened(const msg::SCOpenRunMapRaidBox& opened) {
  // The chest may be absent from the scene; sound and event follow all the same.
  if (CopyBox* box = GameBoxManager::Instance().FindBox(opened.boxId)) {
    // The state is kept beside the animation, so that later readers of the box data find it open.
    box->boxData.curBoxState = BoxState::Open;
    box->PlayOpenBox("rest");
  }
  AudioTool::Instance().LoadAndPlayAudioEffect("Fubenrun_Chest");
  EventManager::TriggerEvent(CommonEvent::ReceiveBoxOpenMessage, opened);
}
}

void NetRaidCopy::RegistHandler() {
  // Drops earlier handlers first, so registering twice does not handle each message twice.
  UnRegistHandler();
  On([](const msg::SCPreEnterRunMapRaid& offer) { AskForRunMap(offer); });
  On([](const msg::SCEnterRunMapRaid& entry) { EnterRunMap(entry); });
  On([](const msg::SCRunMapRaidEnterFight& fight) { BeginRunMapFight(fight); });
  On([](const msg::SCOpenRunMapRaidBox& opened) { OnRunMapBoxOpened(opened); });
  On([](const msg::SCEscortSuccess&) {});  // the conditions follow
  On([](const msg::SCGetRunMapRaidConditions& told) {
    EventManager::TriggerEvent(CommonEvent::ReceiveWinCondition, told.conditions);
  });
}

void NetRaidCopy::SendCSMainStoryRaidEnterFight(int emenyGroupId, Callback<void()> onRefused) {
  // Set before asking, because the fight may begin as soon as the answer is there. For group 7 the
  // cache holds 7, and goes back to -1 if the server refuses.
  Root().fight.mainRaidEnemyGroupIdCache = emenyGroupId;
  // The routine outlives this call, so it takes the callback over.
  CoroutineManager::Instance().Run(AskForFight(emenyGroupId, std::move(onRefused)));
}

void NetRaidCopy::SendCSOpenRunMapRaidBox(int boxId) { Ask(msg::CSOpenRunMapRaidBox{boxId}); }
void NetRaidCopy::SendCSEscortSuccess() { Ask(msg::CSEscortSuccess{}); }
