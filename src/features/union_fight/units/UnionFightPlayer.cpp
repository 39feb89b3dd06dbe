/*
 * Keeps one player's ship of the sea fight in step with what the server sends, and passes it on to
 * the ship's view, its two movers, the panel over it and the event listeners. The constructor
 * stores the first data while playerBhr is still empty; OnStart loads the view, sets up the
 * movers, opens the panel and only then enters the first state. Later changes come in through
 * SetPlayerInfo, SetSelfInfo and the ChangeProperty overloads. Size and speed are kept here and
 * written to both movers by TellMoving, whichever of them is driving. Kills and new buffs also
 * lead to effects, chat lines or fly texts.
 */
#include "features/union_fight/units/UnionFightPlayer.h"

#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/chat/ChatMsgData.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/managers/UnionFightInteractionManager.h"
#include "features/union_fight/pages/UFMultiKillEffect.h"
#include "features/union_fight/panels/UFShipHead.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/UnionFightCommonMethod.h"
#include "features/union_fight/views/movement/UFBattleMovingBehaviour.h"
#include "features/union_fight/views/movement/UFRouteMovingBehaviour.h"
#include "features/union_fight/views/UFBuffFlyTextEffect.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "protocol/union_sea_fight.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "tables/TableUSFBuff.h"

using enum msg::USFUnitProType;
using enum msg::USFUnitStateType;

// The comparison is false for NaN as well as for zero and negative numbers, so each of them
// becomes 0 and the movers never get a speed below zero.
static float SpeedOf(float told) { return told > 0 ? told : 0; }  // also for what is no number

UnionFightPlayer::UnionFightPlayer(const msg::USFClientUnitInfo& info)
    : UnionFightUnit(UnionFightObjType::Player, info),
      campColor(camp == msg::USFCampType::USF_CAMP_RED ? "c73b3b" : "43b2ff"),
      isGhost(info.stateInfo && info.stateInfo->stateType == USF_UNIT_STATE_GHOST) {
  // An empty record comes first, so that displayInfo can be read even if the message has no player
  // info or no display part. playerId is taken after SetPlayerInfo, which may have put the real
  // record in its place; SetPlayerInfo itself does not touch playerId later.
  displayInfo = msg::PlayerDisplayInformation();
  if (info.playerInfo) SetPlayerInfo(*info.playerInfo);
  playerId = displayInfo->playerId;
}

// Without the test for 0, a ship without a player id would count as the own one while Me() has no
// id either.
bool UnionFightPlayer::IsOwn() const { return playerId != 0 && playerId == Me().playerId; }

bool UnionFightPlayer::DisappearMiniMapIcon() const {
  return State() == USF_UNIT_STATE_DEATH || State() == USF_UNIT_STATE_GHOST || State() == USF_UNIT_STATE_REORGANIZE;
}

void UnionFightPlayer::SetSelfInfo(const msg::USFClientMyPrivateInfo& info) {
  diveNumber = info.diveNumber;
  IsBot = info.isBot;
  FormationIndex = info.formationIndex;
  formations = info.formations;
  FinalTargetFortressUid = info.finalTargetFortressUid;
  // The path is stored before the event goes out, so that a listener which reads it finds the new
  // one.
  if (auto& routes = UnionFightBattleCtrl::Instance().routeManager) routes->pathFortresslist = info.pathFortressUids;
  EventManager::TriggerEvent(CommonEvent::UF_BigMap_route);
}

void UnionFightPlayer::SetPlayerInfo(const msg::USFClientPlayerInfo& info) {
  hp = static_cast<float>(info.hp);
  currKillCount = info.killCount;
  if (info.displayInfo) {
    displayInfo = info.displayInfo;
    displayInfo->nickName = ChatMarkup::OfName(displayInfo->nickName);
    // This only rises: after 500 and then 300 it stays 500, while displayInfo holds 300.
    maxFightPower = std::max(maxFightPower, displayInfo->fightPower);
  }
  // A message without ship info leaves the ship, its speed and its size as they were.
  if (!info.shipInfo) return;
  shipId = info.shipInfo->shipId;
  speed = SpeedOf(info.shipInfo->speed);
  collisionSize = info.shipInfo->collisionSize;
  TellMoving();
}

void UnionFightPlayer::ResetShipModel(const msg::USFShipInfo& ship) {
  // Only marks the model as out of date; shipId keeps the old value until SetPlayerInfo brings the
  // new one.
  if (ship.shipId != shipId) isNeedRefreshModel = true;
}

void UnionFightPlayer::SetDiveState(int state) {
  diveState = state;
  if (playerBhr) playerBhr->SetDiveState(static_cast<UnionFightShipDiveStateEnum>(state));
}

void UnionFightPlayer::PlayWinEffect() {
  if (playerBhr) playerBhr->ships.SetBattleResultEffect(true);
}

void UnionFightPlayer::PlayLoseEffect() {
  if (playerBhr) playerBhr->ships.SetBattleResultEffect(false);
}

void UnionFightPlayer::OnCannonProjectileHit(UnionFightProjectile& shell) {
  if (playerBhr) playerBhr->SetOnCannonProHitEffect(shell);
}

void UnionFightPlayer::SetHpVisible(bool visible) {
  if (playShipHeadUI) playShipHeadUI->SetShipHpVisible(visible);
}

void UnionFightPlayer::OnStart() {
  UnionFightUnit::OnStart();
  // The cast gives none if the view is missing or of another kind. The ship then stays without
  // movers, panel and first state, which is why other methods test playerBhr and playShipHeadUI
  // before use.
  playerBhr = dynamic_cast<UnionFightPlayerBehaviour*>(behaviourUnit.Get());
  if (!playerBhr) return;
  SetUpMoving();
  const auto routeMoving = [](UnionFightObjBehaviourBase& view) { return view.node.Get<UFRouteMovingBehaviour>(); };
  // Ships avoid each other only if both views have a route mover; anything else that enters is
  // passed over. Enter and exit apply the same test, so what was added as an obstacle is also
  // taken out again.
  playerBhr->OnTriggerEnterBehaviourEvent.Add([this, routeMoving](UnionFightObjBehaviourBase& other) {
    auto *own = routeMoving(*playerBhr), *theirs = routeMoving(other);
    if (own && theirs) own->AddObstacle(*theirs);
  });
  playerBhr->OnTriggerExitBehaviourEvent.Add([this, routeMoving](UnionFightObjBehaviourBase& other) {
    auto *own = routeMoving(*playerBhr), *theirs = routeMoving(other);
    if (own && theirs) own->RemoveObstacle(*theirs);
  });
  playerBhr->OnClickEvent.Add([](UnionFightObjBehaviourBase&, UFClickEvent& click) { click.Discard(); });

  // The panel gets the values as they are now; Hp() turns per cent into a share, so 75 becomes
  // 0.75.
  sceneUI = playerBhr->OpenSceneUI("UFShipHead", true,
                                   UFShipHeadArgs{.uid = playerId,
                                                  .playerName = displayInfo->nickName,
                                                  .hp = Hp(),
                                                  .camp = camp,
                                                  .killNum = currKillCount,
                                                  .diveNumber = diveNumber});
  playShipHeadUI = dynamic_cast<UFShipHead*>(sceneUI.Get());
  // Buffs that came with the constructor's message had no loaded view then, so they are shown now.
  // The first state is entered last, when movers and panel are in place.
  NotifyBuffChange();
  InitInitialState();
}

void UnionFightPlayer::SetUpMoving() {
  // A generic lambda, because the two movers are different types that take the same settings.
  const auto setUp = [](auto& moving) {
    moving.SetRotateSpeed(TableConfig::unionFightDefaultShipRotateSpeed);
    moving.SetMoveAcceleration(TableConfig::unionFightDefaultMovingAcceleration);
    moving.SetRotateAcceleration(TableConfig::unionFightDefaultShipRotateAcceleration);
    moving.SetMovingActive(true);
  };
  if (auto* route = playerBhr->node.Get<UFRouteMovingBehaviour>()) {
    setUp(*route);
    route->SetAvoidObstacleActive(TableConfig::unionFightShipAvoidObstacleActive == 1);
    // Both movers are made ready, but neither its route moving nor its battle moving is switched
    // on here.
    route->SetRouteMovingActive(false);
  }
  if (auto* battle = playerBhr->node.Get<UFBattleMovingBehaviour>()) {
    setUp(*battle);
    battle->SetAvoidObstacleActive(false);
    battle->SetBattleMovingActive(false);
  }
  // Size and speed arrived in the constructor, when TellMoving had no view to tell, so they are
  // handed over here.
  TellMoving();
}

void UnionFightPlayer::TellMoving() {
  if (!playerBhr) return;
  if (auto* route = playerBhr->node.Get<UFRouteMovingBehaviour>()) {
    route->SetEntitySize(collisionSize);
    route->SetRouteMoveSpeed(speed);
  }
  if (auto* battle = playerBhr->node.Get<UFBattleMovingBehaviour>()) {
    battle->SetEntitySize(collisionSize);
    battle->SetMoveSpeed(speed);
  }
}

void UnionFightPlayer::ChangeProperty(const msg::USFClientUnitIntProChange& change) {
  switch (change.proType) {
    case USF_UNIT_PRO_HP: hp = static_cast<float>(change.value); break;
    case USF_UNIT_PRO_KILL_COUNT:
      currKillCount = change.value;
      // SetMultiKillEffect uses the panel without a test of its own, so this check must stay in
      // front of it.
      if (playShipHeadUI) SetMultiKillEffect();
      break;
    case USF_UNIT_PRO_DIVE_STATE: SetDiveState(change.value); break;
    case USF_UNIT_PRO_DIVE_NUMBER: diveNumber = change.value; break;
    default: break;
  }
  // Sent for every integer property, even one the switch does not handle, and after the new value
  // is stored, so that listeners read the current one.
  EventManager::TriggerEvent(CommonEvent::UF_PlayerPropChange, this);
}

void UnionFightPlayer::ChangeProperty(const msg::USFClientUnitFloatProChange& change) {
  if (change.proType == USF_UNIT_PRO_SPEED) {
    speed = SpeedOf(change.value);
    TellMoving();
  }
  EventManager::TriggerEvent(CommonEvent::UF_PlayerPropChange, this);
}

void UnionFightPlayer::SetMultiKillEffect() {
  using enum CommonEffectResId;
  // A first kill shows nothing. From the second on the head effect plays for everyone, while the
  // banner and the chat line may be kept to the own camp by the next check.
  if (currKillCount < 2) return;
  playShipHeadUI->PlayerKillEffect();
  if (TableConfig::isUFMultiKillSeeLimit <= 0 && camp != UnionFightBattleCtrl::Instance().SelfCamp) return;
  // The banner comes at exactly 3, 5 and 10 kills; 2 or 4 give only the head effect and the chat
  // line.
  if (currKillCount == 3 || currKillCount == 5 || currKillCount == 10) {
    auto& effects = CommonEffectManager::Instance();
    // The banner waits in a queue, so the ship may be gone when it appears: hence a handle, tested
    // before use. The kill count is copied, because currKillCount may have risen by then.
    effects.PlayEffectQueue(UnionSeaFight_Player_MultiKill, effects.UIRoot(),
                            [self = Handle(this), kills = currKillCount](Node* banner) {
                              if (auto* words = self ? banner->GetBelow<UFMultiKillEffect>() : nullptr)
                                words->SetEffectInfo(*self, kills);
                            });
  }
  ChatMsgData::AddLocalUFSystemMsg(T("ufChat_multiKill", campColor, displayInfo->nickName, currKillCount));
}

void UnionFightPlayer::NotifyBuffChange() {
  UnionFightUnit::NotifyBuffChange();
  EventManager::TriggerEvent(CommonEvent::UF_PlayerBuffChange, this);
}

void UnionFightPlayer::NotifyBuffAdd(const UFBuffInfo& info) {
  constexpr int hitPoints = 100;
  if (!info) return;
  // A loss of hit points is shown on any ship. Other changes are shown only on the own ship if
  // usfOnlySelfBuffShow is 1.
  const bool hurts = std::ranges::any_of(
      info->proInfos, [](const auto& change) { return change->propId == hitPoints && change->addValue < 0; });
  if (!hurts && TableConfig::usfOnlySelfBuffShow == 1 && !IsOwn()) return;
  const UFBuffLocal buff(info);
  if (!buff.tableData || buff.tableData->isShowFlyText <= 0) return;
  Node* root = WordRoot();
  if (!root) return;
  for (const auto& change : info->proInfos) {
    const auto fill = [change](Node* word) {
      if (auto* label = word->Get<UFBuffFlyTextEffect>()) label->SetBuff(*change);
    };
    // Counted before the new word is added, so that words stack downwards: with none there it sits
    // at 0, with one at -30, with two at -60.
    const float below = 30.f * static_cast<float>(root->Children().size());
    const auto words =
        CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::UnionSeaFight_Buff_FlyLabel, root, fill);
    words->GetEffectHolder()->SetLocalPosition({0, -below, 0});
  }
}

// In a fortress, over that.
Node* UnionFightPlayer::WordRoot() const {
  // If the ship has no garrison or the fortress is not found, its own panel is used. If the
  // fortress is found but has no panel, the result is none and NotifyBuffAdd shows no words.
  const auto& units = UnionFightBattleCtrl::Instance().unitManager;
  const auto* home = units && garrison ? units->GetItem<UnionFightFortress>(*garrison) : nullptr;
  const SceneUI* panel = home ? home->sceneUI.Get() : sceneUI.Get();
  return panel ? panel->ContentRoot->Find("buffWordRoot") : nullptr;
}
