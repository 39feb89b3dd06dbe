#include "scene/GameObjActionManager.h"

#include "base/AnyOf.h"
#include "base/Text.h"
#include "battle/Events.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/team/Events.h"
#include "features/team/TeamTools.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "queries/TableHeroFashionBlo.h"
#include "queries/TableHeroSceneActionBlo.h"
#include "queries/TableSceneBlo.h"
#include "queries/TableSceneObjectActionBlo.h"
#include "render/cameras/effects/CameraShake.h"
#include "scene/Events.h"
#include "scene/NetSceneReference.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "story/dialogs/DialogHelper.h"
#include "story/Events.h"
#include "story/PlotManager.h"
#include "tables/TableConfig.h"

namespace {
constexpr int freezingZone = 1;
enum FreezeProcess { Freezes = 1, Shakes, BreaksFree };

Player* ActingPlayer() { return GamePlayerManager::Instance().PlayerObj; }

template <class T>
T ActionArg(const SceneEventArgs& args, std::string_view name) {
  return CommonMethod::TryGetSceneEventArg<T>(args, name).value_or(-1);
}

Player* OtherPlayerOf(const SceneEventArgs& args) {
  Player* player = GamePlayerManager::Instance().FindObject(ActionArg<int64_t>(args, "playerId"));
  return player && !player->IsHostPlayer() ? player : nullptr;
}

void BroadcastEmote(int64_t playerId, int actionId) {
  NetSceneReference::SendSceneTriggerEvent("ON_SE_PlayActionAnime",
                                           fmt::format("playerId:{}|heroSceneActionId:{}", playerId, actionId));
}

void BroadcastFreezing(const Player& player, int process) {
  NetSceneReference::SendSceneTriggerEvent(
      "ON_SE_PlaySpecialSceneAction",
      fmt::format("playerId:{}|heroSpecialSceneType:{}|process:{}", player.GUID, freezingZone, process));
}

bool ShowEmote(Player& player, int actionId) {
  const auto* row = TableHeroSceneActionBlo::GetActionById(actionId);
  if (!row) return false;
  const auto display = std::make_shared<DisplayStateData>();
  display->animeName = row->animName;
  player.AddState(PostureState_Display, display);
  return true;
}

bool CheckCanEnterIdleAction(const Player* player) {
  return player && player->InState(MoveState_Idle) && !TeamTools::PlayerIsInTeam() && !DialogHelper::IsDialogOpen() &&
         !PlotManager::Instance().IsPlayingOrPendingPlotSequences();
}

Routine ActOnObject(Handle<GameObj> object, const TableSceneObjectAction& action, bool turnsToPlayer) {
  while (turnsToPlayer && object && !object->InState(MoveState_Idle)) co_await NextFrame();
  if (!object) co_return;
  if (turnsToPlayer) object->LookAt(GamePlayerManager::Instance().HostPlayerPos());
  GameObjActionManager::PlayAction(*object, action.actionType, action.actionArgs);
}
}

void GameObjActionManager::Init() {
  using namespace CommonEvent;
  UnInit();
  On(ON_SE_ClickAutoActionObj, &GameObjActionManager::OnClickObj);
  On(ON_SE_PlayActionAnime, [](const SceneEventArgs& args) {
    if (Player* player = OtherPlayerOf(args)) ShowEmote(*player, ActionArg<int>(args, "heroSceneActionId"));
  });
  On(ON_SE_PlaySpecialSceneAction, &GameObjActionManager::OnPlaySpecialSceneAction);
  for (const auto event : {ON_UPDATE_TEAM_INFO, ON_CREATE_TEAM, On_ChangePlayerSelfModelId}) {
    On(event, &GameObjActionManager::LeaveFreezing);
  }
  On(On_SceneDestroy, &GameObjActionManager::ClearAllSceneEffect);
  On(On_BeginBattle, &GameObjActionManager::ClearAllSceneEffect);
  On(ON_PLOT_PRE_BEGIN, &GameObjActionManager::ClearAllSceneEffect);
  On(On_SceneObjectDestroy, &GameObjActionManager::ClearIce);
  On([this](const msg::SCSceneClickObject& clicked) {
    if (GameObjManager::FindObjectScanAll(clicked.guid)) _lastObjActionPlayTime = TheClock().time;
    StartAction(clicked.guid, _savedAction, true);
  });
  On([this](const msg::SCSceneObjectAction& told) {
    StartAction(told.guid, TableSceneObjectActionBlo::GetAction(told.actionId), false);
  });
}

void GameObjActionManager::UnInit() {
  Lasting().End();
  runningAction.Stop();
  _savedAction = nullptr;
}

void GameObjActionManager::PlayerSelfEnterIdleAction() {
  Player* player = ActingPlayer();
  const auto& scene = SceneManager::Instance().currentScene;
  if (!scene || !CheckCanEnterIdleAction(player)) return;
  if (FieldOr(TableSceneBlo::GetTableScene(scene->SceneID), &TableScene::specialAreaType, 0) == freezingZone) {
    player->AddState(PostureState_Freeze);
    return BroadcastFreezing(*player, Freezes);
  }
  const int actionId = GetValidRandomSceneActionIdWithCondition(
      TableHeroSceneActionBlo::GetSceneActions(player->ModelId, player->inTheRiding()));
  if (ShowEmote(*player, actionId)) BroadcastEmote(player->GUID, actionId);
}

int GameObjActionManager::GetValidRandomSceneActionIdWithCondition(std::vector<TableHeroSceneAction*> actions) {
  std::erase_if(actions, [](const auto* action) { return !CheckCanTriggerAnim(action->triggerCondition); });
  return actions.empty() ? -1 : AnyOf(actions)->id;
}

// "1,4;2,3": a clause of kind 1 asks for so many stars of the hero who is shown; the others mean nothing.
bool GameObjActionManager::CheckCanTriggerAnim(std::string_view condition) {
  const Player* player = ActingPlayer();
  if (condition.empty() || !player) return condition.empty();
  const int heroId =
      FieldOr(TableHeroFashionBlo::GetTableFashion(player->fashionId), &TableHeroFashion::heroId, player->HeroID);
  bool isMet = false;
  for (const auto clause : text::Split(condition, ";")) {
    const auto parts = text::Split(clause, ",");
    if (parts.size() < 2 || parts[0] != "1") continue;
    std::shared_ptr<HeroData> hero;
    if (!Role().CantianHero(heroId, hero) || hero->star < text::ParseOr(parts[1], 0)) return false;
    isMet = true;
  }
  return isMet;
}

bool GameObjActionManager::BroadcastPlayerAction(int64_t playerId, int heroSceneActionId) {
  const Player* player = ActingPlayer();
  const double now = TheClock().time;
  if (!player || !player->InState(PostureState_Idle) || player->IsMoving()) return false;
  if (_lastBroadCastActionTime && now - *_lastBroadCastActionTime < TableConfig::SceneEmojiAnimCD) return false;
  _lastBroadCastActionTime = now;
  BroadcastEmote(playerId, heroSceneActionId);
  return true;
}

void GameObjActionManager::OnPlaySpecialSceneAction(const SceneEventArgs& args) {
  Player* player = OtherPlayerOf(args);
  if (!player || ActionArg<int>(args, "heroSpecialSceneType") != freezingZone) return;
  switch (ActionArg<int>(args, "process")) {
    case Freezes: return player->AddState(PostureState_Freeze);
    case Shakes: return Shake(player->GUID);
    case BreaksFree: return player->StopState(PostureState_Freeze);
    default: return;
  }
}

void GameObjActionManager::SetJoyStickAxis(Vec2 axis) {
  constexpr float leastSwing = 10;
  const Player* player = JoystickDetect ? ActingPlayer() : nullptr;
  if (!player || Length(axis) < leastSwing) return;
  if (_lastJoyStickAxis != Vec2() && Dot(axis, _lastJoyStickAxis) >= 0) return;
  _lastJoyStickAxis = axis;
  Shake(player->GUID);
  BroadcastFreezing(*player, Shakes);
  if (++_joystickTriggerTimes >= TableConfig::frezzingStateQteTimes) LeaveFreezing();
}

void GameObjActionManager::LeaveFreezing() {
  _joystickTriggerTimes = 0;
  _lastJoyStickAxis = {};
  Player* player = ActingPlayer();
  if (!player || !player->InState(PostureState_Freeze)) return;
  player->StopState(PostureState_Freeze);
  BroadcastFreezing(*player, BreaksFree);
}

void GameObjActionManager::Shake(int64_t guid) {
  const auto found = ice.find(guid);
  if (found != ice.end() && found->second.shake) found->second.shake->TestShake();
}

void GameObjActionManager::SetEffect(int64_t guid, int modelId, int sceneType, int effectNum, const Vec3& worldPos) {
  constexpr int holds = 2, breaks = 3;
  if (effectNum >= holds) ClearIce(guid);
  const auto* row = TableHeroSceneActionBlo::GetSpecialSceneAction(modelId, sceneType);
  const auto& scene = SceneManager::Instance().currentScene;
  if (!row || !scene || effectNum < 1 || effectNum > breaks) return;
  const int effectIds[] = {row->commonEffectId01, row->commonEffectId02, row->commonEffectId03};
  const auto place = [this, guid, effectNum, worldPos](Node* effect) {
    if (!effect) return;
    effect->SetPosition(worldPos);
    if (effectNum == holds) ice[guid].shake = effect->GetBelow<CameraShake>(true);
  };
  auto effect = CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId(effectIds[effectNum - 1]),
                                                                    scene->SceneObjectRoot, place);
  if (effectNum == holds) ice[guid].effect = std::move(effect);
}

void GameObjActionManager::ClearIce(int64_t guid) {
  const auto known = ice.extract(guid);
  if (known && known.mapped().effect) known.mapped().effect->Clear();
}

void GameObjActionManager::ClearAllSceneEffect() {
  while (!ice.empty()) ClearIce(ice.begin()->first);
  LeaveFreezing();
}

void GameObjActionManager::OnClickObj(const SceneEventArgs& args) {
  const double now = TheClock().time;
  const Any* clicked = CommonMethod::FindSceneEventArg(args, "clickObj", false);
  const GameObj* object = clicked && clicked->Is<GameObj>() ? clicked->Get<GameObj>() : nullptr;
  const auto* action = TableSceneObjectActionBlo::GetAction(ActionArg<int>(args, "actionId"));
  if (!object || !action || now - _lastObjActionPlayTime < _lastObjActionDuration) return;
  _savedAction = action;
  _lastObjActionPlayTime = now;
  _lastObjActionDuration = std::trunc(action->actionDuration / 1000.0);
  Tell(msg::CSSceneClickObject{.guid = object->GUID});
}

void GameObjActionManager::StartAction(int64_t guid, const TableSceneObjectAction* action, bool turnsToPlayer) {
  GameObj* object = GameObjManager::FindObjectScanAll(guid);
  if (!object || !action) return;
  runningAction.Stop();
  runningAction = CoroutineManager::Instance().Run(ActOnObject(object, *action, turnsToPlayer));
}

void GameObjActionManager::PlayAction(GameObj& target, int type, std::string_view args) {
  constexpr int speaks = 0;
  if (type == speaks) target.PlayBubble(std::string(args));
}
