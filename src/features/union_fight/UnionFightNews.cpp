// What the server tells during the fight. News of things that are not there changes nothing.
#include "base/Clock.h"
#include "base/Find.h"
#include "engine/space/Cast.h"
#include "features/union_fight/cameras/UFWarCloudCamController.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/managers/UnionFightInteractionManager.h"
#include "features/union_fight/states/UFStates.h"
#include "features/union_fight/UFMiniMap.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "framework/audio/AudioManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/union_sea_fight.h"
#include "queries/TableUnionFightBlo.h"
#include "render/cameras/CameraGuster.h"
#include "render/cameras/CameraTools.h"

using enum msg::USFStateType;
using Fight = UnionFightBattleCtrl;

// Registers one listener for each message type in the list, and each passes its message to the
// Apply overload of that type. A new message therefore needs both an overload and an entry in a
// list. The listeners refer to the fight itself, so the scope must end before the fight does.
template <class... M>
static void HearAll(Scope& scope, Fight& fight) {
  (HearWithin(scope, fight, [&fight](const M& told) { fight.Apply(told); }), ...);
}

void Fight::RegistHandler() {
  // A filled scope means the listeners are in place. Registering again would apply each message
  // twice, and events would be raised twice with it.
  if (!handlers.IsEmpty()) return;
  HearAll<msg::SCUSFPlayerEnter, msg::SCUSFPlayerQuit, msg::SCUSFUnitStateChange, msg::SCUSFightStateChange,
          msg::SCUSFightSettlement, msg::SCUSFUnitProChange, msg::SCUSFPlayerBot, msg::SCUSFCampInfoChange,
          msg::SCUSFPlayerSyncData, msg::SCUSFSyncFortressBuffInfos, msg::SCUSFUnitBuffChange,
          msg::SCUSFPlayerBattleResult, msg::SCUSFPlayerSwitchFormation, msg::SCUFFortressPromotionBegin,
          msg::SCUFFortressPromotionComplete, msg::SCUFFortressAttack, msg::SCUSFCampPromotionInfoChange>(handlers,
                                                                                                          *this);
}

void Fight::RegisterUFState() {
  // The change of phase has a scope of its own, so it can be heard without the rest of the news,
  // and ending one scope leaves the other alone.
  if (stateHandler.IsEmpty()) HearAll<msg::SCUSFightStateChange>(stateHandler, *this);
}

void Fight::Apply(const msg::SCUSFUnitStateChange& changes) {
  // Without a visit there is no manager, and the news is dropped. The same holds for the two
  // below.
  if (unitManager) unitManager->ChangeState(changes);
}
void Fight::Apply(const msg::SCUSFUnitProChange& changes) {
  if (unitManager) unitManager->ChangeProperty(changes);
}
void Fight::Apply(const msg::SCUSFUnitBuffChange& change) {
  if (unitManager) unitManager->ChangeBuff(change);
}

void Fight::Apply(const msg::SCUSFightStateChange& change) {
  if (!change.stateInfo) return;
  // Stored before the switch is tried. While the map loads, SwitchUFState returns without doing
  // anything, and a later call takes up the phase kept here.
  UsfClientStateInfo = change.stateInfo;
  SwitchUFState();
}

void Fight::SwitchUFState() {
  // The cast gives null in each state but loading, so only an unfinished load holds the switch
  // back. UsfClientStateInfo is read without a test, so it has to be set before this is called
  // during a visit.
  const auto* loading = dynamic_cast<const UFResLoadState*>(GetCurrentState());
  if (!IsEnterUnionFight || (loading && !loading->IsSceneLoadComplete())) return;
  const auto phase = UsfClientStateInfo->stateType;
  // This has to come before the switch, because the flight only begins while the state is still
  // Ready. After the switch the state would be Fight and the camera would stay put.
  if (phase == USF_STATE_RUNNING) PlayOpenFightAnim();
  switch (phase) {
    case USF_STATE_NONE: return SwitchState(UFState::None);
    case USF_STATE_PREPARE: return SwitchState(UFState::Ready);
    case USF_STATE_RUNNING: return SwitchState(UFState::Fight);
    case USF_STATE_CLOSE: return SwitchState(UFState::End);
    default: return;
  }
}

// The camera flies over the map, and nothing can be tapped until it has arrived.
void Fight::PlayOpenFightAnim() {
  // Who enters a fight that already runs comes from another state than Ready and sees no opening
  // flight.
  if (GetCurrentStateType() != UFState::Ready) return;
  const auto* map = TableUnionFightBlo::GetUnionFightMap(MapId);
  const bool isRed = SelfCamp == msg::USFCampType::USF_CAMP_RED;
  auto* camera = CameraController::Instance();
  if (!map || !camera || (!isRed && SelfCamp != msg::USFCampType::USF_CAMP_BLUE)) return;
  // Tapping is turned off only after the checks above, so it is not lost when no flight follows.
  // The flight is chosen by side: the map's animName with "_red" or "_blue" added.
  UnionFightInteractionManager::Instance().UnInit();
  camera->PlayCameraAnim(fmt::format("{}{}", map->animName, isRed ? "_red" : "_blue"));
}

void Fight::SetUnionFightCamera() {
  auto& cameras = CameraTools::Instance();
  // The scene camera is switched on first, since the controller asked for next is the one of that
  // camera.
  cameras.SwitchSceneCamera(true, true);
  auto* controller = cameras.GetSceneCameraController();
  auto* guster = CameraGuster::Instacne();
  if (!controller || !guster) return;
  controller->SwitchCameraModel(ControlCameraModel::UnionFight);
  // The cast gives both branches one type, as a base and a ship are different classes. The result
  // may be null, or have no view yet; then the camera model still changes, but the camera is given
  // nothing new to follow.
  const UnionFightUnit* seen = IsViewer ? static_cast<UnionFightUnit*>(OwnBase()) : SelfPlayer.Get();
  if (seen && seen->behaviourUnit) {
    // Controller and guster each keep their own target, so both have to be given the same node.
    controller->SetCharacter(&seen->behaviourUnit->node);
    guster->followTarget = seen->behaviourUnit->node;
  }
  if (auto* clouds = UFWarCloudCamController::Instance(); clouds && !IsViewer) {
    clouds->SetSyncCamera(cameras.GetCurrentCamera());
  }
  guster->ResetToControlBySlide();
}

void Fight::Apply(const msg::SCUSFPlayerBot& reply) {
  if (SelfPlayer) SelfPlayer->IsBot = reply.isBot;
  // Raised even without an own ship, so that listeners hear the server's answer either way.
  EventManager::TriggerEvent(CommonEvent::UF_OnBot, reply.isBot);
}

void Fight::Apply(const msg::SCUSFPlayerSyncData& data) {
  if (!SelfPlayer || !data.privateInfo) return;
  const bool isBot = data.privateInfo->isBot;
  // Compared before SetSelfInfo is given the new data. A sync that leaves isBot as it was raises
  // only the general event below.
  if (isBot != SelfPlayer->IsBot) EventManager::TriggerEvent(CommonEvent::UF_OnBot, isBot);
  SelfPlayer->SetSelfInfo(*data.privateInfo);
  EventManager::TriggerEvent(CommonEvent::UF_Self_Data_Change, SelfPlayer.Get());
}

void Fight::Apply(const msg::SCUSFCampInfoChange& change) {
  if (!change.infoChange) return;
  for (auto& camp : campList) {
    if (camp->changeInfo && camp->changeInfo->campType == change.infoChange->campType) {
      // The whole record is replaced by the one from the message. Camps that have no changeInfo
      // yet cannot be matched and stay as they are, but the event is raised even if no camp
      // matched.
      camp->changeInfo = change.infoChange;
    }
  }
  EventManager::TriggerEvent(CommonEvent::UF_CampInfoChange, change.infoChange);
}

void Fight::Apply(const msg::SCUSFCampPromotionInfoChange& change) {
  for (auto& camp : campList) {
    if (!camp->changeInfo || camp->changeInfo->campType != change.campType) continue;
    camp->promotionInfos = change.promotionInfos;
    // The first camp that matches ends the search, and unlike above a message for an unknown camp
    // raises no event.
    return EventManager::TriggerEvent(CommonEvent::UF_PromotionInfo_Update);
  }
}

void Fight::Apply(const msg::SCUSFPlayerBattleResult& result) {
  auto *winner = Unit<UnionFightPlayer>(result.winUid), *loser = Unit<UnionFightPlayer>(result.loseUid);
  if (!winner || !loser) return;
  // One of the two ships shows an effect, chosen from the own camp's view. If the own camp is blue
  // and a red ship beats a blue one, the blue ship shows its loss; if blue wins, the blue ship
  // shows its victory.
  if (loser->camp == SelfCamp) {
    loser->PlayLoseEffect();
  } else {
    winner->PlayWinEffect();
  }
  // Battles between others end here, so hasLastBattle only speaks of a battle the own ship took
  // part in.
  if (SelfPlayer != winner && SelfPlayer != loser) return;
  hasLastBattle = true;
  EventManager::TriggerEvent(CommonEvent::UF_Player_BattleEnd);
}

void Fight::Apply(const msg::SCUSFPlayerSwitchFormation& change) {
  auto* ship = Unit<UnionFightPlayer>(change.unitId);
  if (!ship || !change.playerInfo) return;
  // The model is only reset when the message brings shipInfo, while the player's data is taken
  // over in any case. The event comes last, so listeners find the ship already changed.
  if (change.playerInfo->shipInfo) ship->ResetShipModel(*change.playerInfo->shipInfo);
  ship->SetPlayerInfo(*change.playerInfo);
  EventManager::TriggerEvent(CommonEvent::UF_PlayerPropChange, ship);
}

void Fight::Apply(const msg::SCUSFSyncFortressBuffInfos& buffs) {
  if (auto* fortress = Unit<UnionFightFortress>(buffs.fortressUid))
    fortress->SetFortressProvideBuffInfos(buffs.buffInfos);
}

void Fight::Apply(const msg::SCUFFortressPromotionBegin& promotion) {
  auto* fortress = Unit<UnionFightFortress>(promotion.fortressUid);
  if (!fortress) return;
  fortress->HandleFortressPromotionBegin(promotion.promotionTime, promotion.promotionId, promotion.operateUnitUid);
}

void Fight::Apply(const msg::SCUFFortressPromotionComplete& promotion) {
  auto* fortress = Unit<UnionFightFortress>(promotion.fortressUid);
  if (fortress && promotion.fortress) fortress->HandleFortressPromotionComplete(*promotion.fortress);
}

void Fight::Apply(const msg::SCUFFortressAttack& attack) {
  auto* fortress = Unit<UnionFightFortress>(attack.fortressUid);
  auto* target = Unit<UnionFightPlayer>(attack.playerUid);
  if (!fortress || !target) return;
  // An attacker id of 0 means the fortress fires by itself. Any other id names the player whose
  // skill makes it fire, and the shot is shown only if that player's ship is known too.
  if (attack.attactPlayerUId == 0) {
    fortress->HandleFortressAttackPlayer(*target, attack.delayDuration);
  } else if (Unit<UnionFightPlayer>(attack.attactPlayerUId)) {
    fortress->HandleFortressAttackPlayerBySkill(*target, attack.delayDuration);
  }
}

// The player hears what they look at.
void Fight::Tick() {
  constexpr float reach = 1000;
  // The managers are used below without a test, so IsEnterUnionFight must only be true while both
  // exist.
  if (!IsEnterUnionFight) return;
  unitManager->Tick();
  routeManager->Tick();
  UFMiniMap::Update(*this);
  if (isReplay && GetCurrentStateType() != UFState::ResLoad) {
    // The countdown stands still while the map loads and stops at zero: with 0.3 seconds left, a
    // frame of 0.5 gives 0 and not -0.2.
    replayCountDown = std::max(replayCountDown - TheClock().delta, 0.f);
  }
  const Node* camera = CameraTools::Exists() ? CameraTools::Instance().GetCurrentCameraObj() : nullptr;
  if (!camera) return;
  // The ray goes from the camera along its view and meets only the ground layer, so ships and
  // buildings do not catch it. If it finds no ground within reach, the listener stays where it
  // last was.
  const auto ground = Cast({camera->Position(), camera->Forward()}, reach, 1 << layers::Ground);
  if (ground) AudioManager::Instance().SetListenerPosition(ground->point);
}
