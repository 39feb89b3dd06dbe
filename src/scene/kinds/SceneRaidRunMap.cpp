/*
 * Runs a raid level on the client: it loads and builds the level, answers clicks, walks the player
 * onwards and survives a fight in between. Init sets the parameter and the handlers,
 * OnResourcesLoaded gets the level's data, and BuildLevel builds it and enters the scene.
 * OnBeginBattle backs the level up and marks the leaving, and a later Destroy sees that mark and
 * keeps the data. MainSceneDataManager is a singleton and so carries the level over to the scene
 * that comes after the fight.
 */
#include "scene/kinds/SceneRaidRunMap.h"

#include "features/copies/Events.h"
#include "framework/events/EventManager.h"
#include "protocol/raid.h"
#include "scene/Events.h"
#include "scene/level/GameBoxManager.h"
#include "scene/level/GameObjSpawnManager.h"
#include "scene/level/GameSceneStaticObjManager.h"
#include "scene/level/LevelObjects.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/level/NetRaidCopy.h"
#include "scene/level/SceneObj.h"
#include "scene/NetPlayerMove.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneFactory.h"
#include "scene/SceneManager.h"
#include "scene/WalkUpTo.h"
#include "story/dialogs/DialogHelper.h"
#include "story/scripting/StoryHelper.h"
#include "story/StoryManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

namespace {
const SceneClass<SceneRaidRunMap> sceneRaidRunMapEntry{msg::SceneMapTypeEnum::MAP_TYPE_MAIN_RAID};

void TellOfClickedUnit(const GameObj* unit) {
  // Only a unit whose node has a SceneObj is reported, since the event carries the id from there.
  const auto* marked = unit ? unit->Root().Get<SceneObj>() : nullptr;
  if (marked) EventManager::TriggerEvent(CommonEvent::On_ClickUnitObject, marked->m_object_id);
}

void OnClickRunMapBox(CopyBox* box) {
  // A chest that is not closed sends no request, but the click is still reported.
  if (box && box->boxData.curBoxState == BoxState::Close) NetRaidCopy::SendCSOpenRunMapRaidBox(box->boxData.boxId);
  TellOfClickedUnit(box);
}

void OnRunMapDialogSelect(const SceneEventArgs& args) {
  // The two arguments are looked at independently, so one choice may start a fight and open a
  // chest as well.
  if (const auto group = CommonMethod::TryGetSceneEventArg<int64_t>(args, "oneFight")) {
    EventManager::TriggerEvent(CommonEvent::RaidCopyConfireStartOneFight, *group);
  }
  if (const auto box = CommonMethod::TryGetSceneEventArg<int>(args, "oneBox")) {
    NetRaidCopy::SendCSOpenRunMapRaidBox(*box);
  }
}

// To the farthest group of foes, and once all are beaten to the nearest closed chest, which is opened.
void WalkOnwards() {
  auto& players = GamePlayerManager::Instance();
  const auto distance = [&](const GameObj* one) { return one->GroundDistanceTo(players.HostPlayerPos()); };
  auto foes = GameMonsterManager::Instance().Objects();
  // Foes without a positive group or out of the active tree don't count, so they can't keep the
  // player from the chests.
  std::erase_if(foes, [](const Monster* one) {
    return !one->M_AI_Data || one->M_AI_Data->monsterGroup <= 0 || !one->Root().ActiveInTree();
  });
  auto chests = GameBoxManager::Instance().Objects();
  std::erase_if(chests, [](const CopyBox* one) {
    return one->boxData.curBoxState != BoxState::Close || !one->Root().ActiveInTree();
  });
  // Besides leaving nothing to walk to, two empty lists would break min and max, which need at
  // least one element.
  if (foes.empty() && chests.empty()) return;
  // With foes 5 and 12 away, the player heads for the one at 12; with no foes and chests at those
  // distances, for the one at 5.
  if (foes.empty()) {
    WalkTo(*std::ranges::min(chests, {}, distance),
           [](GameObj& chest) { OnClickRunMapBox(dynamic_cast<CopyBox*>(&chest)); });
  } else {
    players.SetPlayerAutoPath(std::ranges::max(foes, {}, distance)->TPosition());
  }
  EventManager::TriggerEvent(CommonEvent::AutoPathSuccess);
}

void LeaveBrokenLevel(const std::string& why) {
  Log::Error("{}", why);
  Tip(T("sceneTransferException"));
  SceneManager::RequestBack2PreScene();
}
}

void SceneRaidRunMap::Init(const TableSceneClient& row, Any extra) {
  // Read before the base takes `extra` over below. Anything of another type gives the defaults,
  // which load the level afresh.
  raidCopyParam = extra.Is<SceneRaidRunMapParam>() ? extra.Get<SceneRaidRunMapParam>() : SceneRaidRunMapParam();
  hasLeftForFight = false;
  SceneBase::Init(row, std::move(extra));
  EnableTaskProcessing = EnableTaskAutomation = false;  // a task would lead the player out
  NetPlayerMove::Instance().UnRegister();
  // Destroy registers these handlers again, so both calls have to stay paired.
  NetSceneReference::Instance().UnRegistHandlerInMainRaid();
  StoryHelper::SwitchStoryMoudel(StoryType::SceneRaid);
  On(CommonEvent::On_ClickBox, &OnClickRunMapBox);
  On(CommonEvent::On_ClickSceneStaticObj, [](SceneStaticObj* thing) { TellOfClickedUnit(thing); });
  On(CommonEvent::On_SE_MainRaid_DialogSelect, &OnRunMapDialogSelect);
  On(CommonEvent::ClickAutoPath, &WalkOnwards);
  On(CommonEvent::ClickUICancleAutoPath, [] { GamePlayerManager::Instance().PlayerStopMovement(); });
}

void SceneRaidRunMap::OnResourcesLoaded() {
  auto& level = MainSceneDataManager::Instance();
  EventManager::TriggerEvent(CommonEvent::ON_SE_SceneResLoadFinish);
  // After a won fight the level is still in the manager and is not loaded again, unless it has
  // been lost meanwhile.
  if (raidCopyParam.needConfig || !level.HasLevel()) {
    // On failure BuildLevel never starts, and the player is sent back to the scene before.
    if (const auto loaded = level.LoadByBundle(SceneName); !loaded) return LeaveBrokenLevel(loaded.error());
  }
  Run(BuildLevel());
}

Routine SceneRaidRunMap::BuildLevel() {
  co_await Run(MainSceneDataManager::Instance().Build());
  // Looked up only after Build has finished, as the level itself has to provide the player.
  GameObj* host = GameObjManager::GetHostPlayer();
  if (!host) co_return LeaveBrokenLevel(fmt::format("the level \"{}\" has no place for the player", SceneName));
  // On the way back from a fight this overrides the place where the level puts the player.
  if (!raidCopyParam.needConfig) host->SetPosition(raidCopyParam.startPos);
  StoryManager::Instance().state = true;
  EventManager::TriggerEvent(CommonEvent::On_MainRaid_SceneInit);
  // Last, so that the level, the player's place and the story are ready when the scene is entered.
  Enter(0);
}

void SceneRaidRunMap::OpenScenePage() {
  auto& pages = PageManager::Instance();
  if (!pages.IsOpen(PageName())) pages.ForceCloseAllUI();  // else those of the town would wait there, below its own
  pages.OpenPage(std::string(PageName()), raidCopyParam.runMapId, PageLayer::UI_Normal);
}

bool SceneRaidRunMap::KeepsLoadingScreen() const { return StoryManager::Instance().ShowLoadingAllTime; }

void SceneRaidRunMap::OnClickMonster(Monster* monster) {
  const auto* ai = monster && monster->M_AI_Data ? &*monster->M_AI_Data : nullptr;
  if (ai && ai->EnableClickDialog) DialogHelper::OpenDialog(ai->ClickDialogId);
  TellOfClickedUnit(monster);
}

void SceneRaidRunMap::OnBeginBattle() {
  hasLeftForFight = true;
  // Taken while the player still stands in the level; BuildLevel needs this place on the return.
  raidCopyParam.startPos = GamePlayerManager::Instance().HostPlayerPos();
  auto& level = MainSceneDataManager::Instance();
  // The backup has to come before the monsters are halted and the spawners cleared, or it would
  // record the level in that state.
  level.BackupCurUnitStatus();
  // Stopped before the clearing, so that units which vanish from here on are not watched as
  // deaths.
  level.StopWatchingDeaths();
  for (Monster* monster : GameMonsterManager::Instance().Objects()) monster->SetAIEnable(false);
  GameObjSpawnManager::Instance().Clear();
  GameDamageAreaSpawnManager::Instance().Destroy();
  GameDamageAreaManager::Instance().Destroy();
  SceneBase::OnBeginBattle();
}

void SceneRaidRunMap::Destroy() {
  // In these states the teardown is skipped, so the shared managers below are left alone.
  if (sceneState == SceneState_Invalid || sceneState == SceneState_Destroy) return;
  auto& level = MainSceneDataManager::Instance();
  // Left for a fight, the level's data is kept for the return; on any other way out it is dropped.
  if (hasLeftForFight) {
    level.StopWatchingDeaths();
  } else {
    level.DestroyAll();
  }
  SceneBase::Destroy();
  // These settings live in singletons and would otherwise carry over into the next scene.
  StoryManager::Instance().ShowLoadingAllTime = false;
  GameMonsterManager::Instance().isCullOn = true;
  NetSceneReference::Instance().RegistHandlerInMainRaid();
}
