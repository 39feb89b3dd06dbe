#include "scene/NetSceneReference.h"

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "battle/BattleViewManager.h"
#include "battle/Events.h"
#include "common/Prompts.h"
#include "data/common/Arguments.h"
#include "data/heroes/HeroData.h"
#include "data/items/ItemLooks.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/SceneInfoData.h"
#include "features/rewards/ShowReceived.h"
#include "framework/events/EventManager.h"
#include "network/session/NetworkLogicController.h"
#include "platform/PlatformSDK.h"
#include "protocol/maze.h"
#include "protocol/scene.h"
#include "protocol/system.h"
#include "queries/TableSceneBlo.h"
#include "scene/Events.h"
#include "scene/level/NetRaidCopy.h"
#include "scene/LogicBotManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/GameTpManager.h"
#include "scene/SceneManager.h"
#include "scene/SceneObjectSync.h"
#include "startup/Events.h"
#include "startup/GameManager.h"
#include "startup/loading/CountdownArgs.h"
#include "startup/updates/ProgressiveDownloadGate.h"
#include "story/dialogs/DialogHelper.h"
#include "story/dialogs/DialogManager.h"
#include "story/PlotManager.h"
#include "tables/TableSceneTransformPoint.h"
#include "ui/boxes/Confirm.h"

namespace {

SceneBase* CurrentScene() { return SceneManager::Instance().currentScene.get(); }

void AppearAll(const std::vector<msg::Ref<msg::SceneObject>>& objects) {
  for (const auto& told : objects) {
    if (CurrentScene() && CurrentScene()->TakesObjects()) SceneObjectSync::Appear(*told);
  }
}

// Whoever the server takes into a scene is in the game.
void OnScenePreEnter(const msg::SCScenePreEnter& scene) {
  const auto* stage = GameStageManager::Instance().CurrentStage();
  if (!stage) return;  // a page is being tried without the client around it
  EventManager::TriggerEvent(CommonEvent::On_ReceiveSCScenePreEnter);
  if (stage->Type() != StageType::World) GameManager::Instance().ToWorld();
  SceneManager::Instance().EnterScene(scene.sceneMapId, NetSceneReference::Instance().lastFightType);
}

void OnTransferPoint(const msg::SCTransferPoint& used) {
  TransferPoint* point = GameTpManager::Instance().FindObject(used.guid);
  if (point) point->isBusy = false;
  const bool staysHere = point && point->row && point->row->targetSceneId == point->row->sceneId;
  EventManager::TriggerEvent(CommonEvent::On_PlayerTransfered, used.guid);
  if (staysHere) PlotManager::Instance().Uncover();
  if (point && !staysHere) NetSceneReference::SendScenePreEnter();
}

// Which pets follow the player depends on how far the hero that it shows has grown.
void GrowPets(const std::shared_ptr<HeroData>& hero) {
  Player* shown = GamePlayerManager::Instance().PlayerObj;
  if (hero && shown && shown->fashionId == hero->fashionId) shown->LoadDogzModel();
}

void TipOfDrops(const std::vector<msg::Ref<msg::ItemBase>>& drops) {
  for (const auto& item : drops) Tip(T("Scene_Gathered", CommonMethod::GetCommonName(item->id, item->type), item->num));
}

void OnGatherResult(const msg::SCSceneGatherResult& result) {
  LogicBotManager::listItem = result.dropItems;
  TipOfDrops(result.dropItems);
  if (result.lifeSkill) Me().lifeSkillData.SetLifeSkill(result.lifeSkill);
}

void OnDialogInteraction(const msg::SCDialogInteraction& answer) {
  DialogNotice showRewards;
  if (answer.success && !answer.rewards.empty()) {
    showRewards = [rewards = answer.rewards] {
      DialogManager::OpenDialogGetPage({.type = GetPageType::CommonRewards, .rewardList = rewards});
    };
  }
  DialogHelper::OpenDialog(answer.nextDialogId, {}, showRewards);
}

void ReceiveSCSceneTriggerEvent(const msg::SCSceneTriggerEvent& triggered) {
  for (const auto& event : triggered.events) {
    const auto* row = TableSceneBlo::GetTableSceneEvent(event->eventName);
    if (!row) continue;
    SceneEventArgs args;
    CommonMethod::ParseSceneEventArgs(event->eventArgs, args);
    args.Set("__guid__", event->guid);
    EventManager::TriggerEvent(GameEvent<SceneEventArgs>{row->eventId}, args);
  }
}
}

void NetSceneReference::RegistHandler() {
  UnRegistHandler();
  HearEntries();
  HearDoings();
  HearFights();
  HearDealings();
  NetRaidCopy::Instance().RegistHandler();
  RegistHandlerInMainRaid();
}

void NetSceneReference::UnRegistHandler() {
  Lasting().End();
  objectHandlers.End();
  NetRaidCopy::Instance().UnRegistHandler();
  enemyQuestion.reset();
  hasAskedAgain = false;
  patience.Stop();
}

void NetSceneReference::RegistHandlerInMainRaid() {
  objectHandlers.End();
  HearWithin(objectHandlers, *this, [](const msg::SCSceneObjectAppear& told) { AppearAll(told.infos); });
  HearWithin(objectHandlers, *this, [](const msg::SCSceneObjectDisappear& told) {
    for (const int64_t guid : told.guids) SceneObjectSync::Disappear(guid);
  });
  HearWithin(objectHandlers, *this, [](const msg::SCSceneObjectState& told) {
    for (const auto& state : told.states) SceneObjectSync::SetState(*state);
  });
}

void NetSceneReference::HearEntries() {
  On([](const msg::SCSyncHero& told) {
    for (const auto& hero : told.data) GrowPets(Role().GetHeroData(hero->heroId));
  });
  On([](const msg::SCSyncHeroInfo& told) {
    for (const auto& hero : told.heroInfos) GrowPets(Role().GetHeroDataByGuid(hero->heroGuid));
  });
  On([this](const msg::SCScenePreEnter& scene) {
    patience.Stop();
    OnScenePreEnter(scene);
  });
  On([this](const msg::ErrorMessage& refusal) {
    const SceneState state = CurrentScene() ? CurrentScene()->sceneState : SceneState_Invalid;
    const bool isOfEntry = refusal.opcode == msg::SCSceneInit::Id || refusal.opcode == msg::SCSceneEnter::Id;
    if (isOfEntry && state == SceneState_Initialize) return KeepOut(refusal.code);
    // The player has been told, and stays where they are.
    const bool isThere = state == SceneState_LogicRun && !CurrentScene()->IsBehindBattle();
    if (refusal.opcode == msg::SCScenePreEnter::Id && isThere) patience.Stop();
  });
  On(CommonEvent::On_BeginBattle, [this] { patience.Stop(); });
  On([this](const msg::SCSceneInit& objects) {
    patience.Stop();
    if (SceneBase* scene = CurrentScene()) scene->OnSceneInit(objects);
  });
  On([this](const msg::SCSceneEnter& entry) {
    if (!CurrentScene() || !CurrentScene()->AwaitsEnter()) return;
    if (entry.result != 0) return KeepOut(entry.result);
    patience.Stop();
    hasAskedAgain = false;
    CurrentScene()->Enter(entry.lineId);
  });
  On([](const msg::SCTransferScene&) { SendScenePreEnter(); });
  On([](const msg::SCTransferLine&) { SendScenePreEnter(); });
  On([](const msg::SCTransferSceneImmediately&) {
    if (!BattleViewManager::enabled()) SendScenePreEnter();  // else the battle's end asks
  });
  On([](const msg::SCTransferPoint& used) { OnTransferPoint(used); });
}

void NetSceneReference::HearDoings() {
  On([](const msg::SCSceneQueryObject& told) { AppearAll(told.details); });
  On([](const msg::SCSceneProUpdate& told) { SceneObjectSync::SetProperties(told); });
  On([](const msg::SCSceneChangeAttackMode&) {});  // the new mode comes as a property
  On([](const msg::SCSceneGatherResult& result) { OnGatherResult(result); });
  On([](const msg::SCSceneOpenChestResult& chest) {
    if (chest.resultType == msg::OpenChestResultTypeEnum::RESULT_EMPTY) return Tip(T("Scene_ChestIsEmpty"));
    TipOfDrops(chest.dropItems);
  });
  On([](const msg::SCDialogInteraction& answer) { OnDialogInteraction(answer); });
  On([](const msg::SCSceneTriggerEvent& triggered) { ReceiveSCSceneTriggerEvent(triggered); });
  On([](const msg::SCFogSync& fog) { EventManager::TriggerEvent(CommonEvent::MazeFogRadius, fog.radius); });
  On([](const msg::SCCountDownStart& start) {
    EventManager::TriggerEvent(CommonEvent::ON_StartCountdown,
                               CountdownArgs{.type = start.type, .timeMillis = start.time});
  });
  On([](const msg::SCCountDownEnd& end) {
    EventManager::TriggerEvent(CommonEvent::ON_ForceEndCountdown, int{end.type});
  });
  On([](const msg::SCSyncKillPlayerInfo& kills) {
    Data<SceneInfoData>().KillNum = kills.killPlayerCount;
    EventManager::TriggerEvent(CommonEvent::ChangeKillPlayerNum);
  });
}

bool NetSceneReference::IsCanTransferScene(int sceneId) {
  const auto* row = TableSceneBlo::GetTableSceneClient(sceneId);
  if (!row) return true;
  const std::string path = AssetPrefixes::mapPrefix + std::string(row->sceneResName);
  if (AssetManager::Instance().IsAssetExist(path) && ProgressiveDownloadGate::IsSceneAllowed(path)) return true;
  CommonMethod::ShowNormalMessageBox(T("sceneTransferException"), IfConfirmed(&PlatformSDK::LogoutAndReturn));
  return false;
}

void NetSceneReference::KeepOut(int reason) {
  Log::Error("the server keeps the player out of scene {}: {}", CurrentScene()->SceneID, reason);
  patience.Stop();
  if (std::exchange(hasAskedAgain, true)) {
    CurrentScene()->GiveUp();
  } else {
    SendScenePreEnter();
  }
}

void NetSceneReference::SendOfEntry(const Message& request) {
  Tell(request);
  Instance().patience.Stop();
  Instance().patience = CoroutineManager::Instance().Run(NetworkLogicController::OfferNewLine());
}

void NetSceneReference::SendScenePreEnter() { SendOfEntry(msg::CSScenePreEnter{}); }

void NetSceneReference::SendScenePreBattle(int64_t guid) { Tell(msg::CSScenePreBattle{.guid = guid}); }
void NetSceneReference::SendSceneQueryObject(std::vector<int64_t> guids) {
  Tell(msg::CSSceneQueryObject{std::move(guids)});
}

void NetSceneReference::SendSceneTriggerEvent(const std::string& eventName, const std::string& eventArgs) {
  Tell(msg::CSSceneTriggerEvent{.events = {msg::SceneEvent{.eventName = eventName, .eventArgs = eventArgs}}});
}
