/*
 * Shows a ship of the sea fight: its model and wreck, its wake, the effects of battle, and whether
 * a war cloud hides its panel. Init makes the two movers that SetData and OnFrame use, and SetData
 * gives the player that Load needs for the ship's id. Each frame OnFrame ticks the one mover that
 * MovingStyle names. The wake and the splashes run as routines beside that, held in members so
 * that they can be stopped.
 */
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"

#include "base/Clock.h"
#include "base/EnumText.h"
#include "base/Random.h"
#include "engine/space/Cast.h"
#include "engine/templates/Class.h"
#include "features/union_fight/cameras/UFWarCloudCamController.h"
#include "features/union_fight/managers/UnionFightManager.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/cannons/UnionFightProjectile.h"
#include "features/union_fight/views/movement/UFBattleMovingBehaviour.h"
#include "features/union_fight/views/movement/UFRouteMovingBehaviour.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "framework/effects/CommonEffectManager.h"
#include "ui/UIAudioManager.h"

using enum CommonEffectResId;
using MoveStyle = UnionFightPlayerMovingStyle;

static Class<UnionFightPlayerBehaviour> fightPlayerViewEntry{"UnionFightPlayerBehaviour"};

// Callers that have to clear or switch the effect later keep the result; the others drop it.
static std::shared_ptr<CommonEffect> ShowAt(CommonEffectResId effect, Node& anchor) {
  return CommonEffectManager::Instance().PlayEffectImmediate(effect, &anchor);
}

void UnionFightPlayerBehaviour::DoInit() {
  _routeMovingBhr = node.GetOrAdd<UFRouteMovingBehaviour>();
  _battleMovingBhr = node.GetOrAdd<UFBattleMovingBehaviour>();
  _routeMovingBhr->SetOwner(*this);
  _battleMovingBhr->SetOwner(*this);
  _checkWarCloudTimer.Update(_checkWarCloudTimer.Interval() * Random::Float());  // not all in one frame
}

void UnionFightPlayerBehaviour::SetData(UnionFightObjBase& logicObj) {
  using enum msg::USFCampType;
  UnionFightObjBehaviourBase::SetData(logicObj);
  _fightPlayer = dynamic_cast<UnionFightPlayer*>(&logicObj);
  if (!_fightPlayer) return;
  // The camp also picks the side of the route below: red gives 1 - 0 = 1, blue 0 - 1 = -1, and
  // other camps 0.
  const auto camp = _fightPlayer->camp;
  node.SetName(
      fmt::format("{}_{}_{}", _fightPlayer->IsOwn() ? "UFSelfPlayer" : "UFPlayer", text::NameOf(camp), logicObj.uid));
  // The camps keep to different sides of a route.
  _routeMovingBhr->SetRouteAlignment((camp == USF_CAMP_RED) - (camp == USF_CAMP_BLUE));
}

void UnionFightPlayerBehaviour::Load() {
  // Both entities are of one type, so it does not matter which of the two arguments is made first.
  ships.Take(CreateEntity<UFShipEntity>(), CreateEntity<UFShipEntity>());
  LoadModels();
}

void UnionFightPlayerBehaviour::LoadModels() {
  if (!_fightPlayer) return;
  // The wake hangs on the old model, so it is taken off before the ships load another.
  EndWake();
  ships.Load(_fightPlayer->shipId);
  wakeBegins = Run(TrailWake());
}

Routine UnionFightPlayerBehaviour::TrailWake() {
  // Also ends when the ship entity has gone, so the routine cannot wait forever for it. A model
  // without a node called "root" gets no wake.
  co_await Until([this] { return !ships.ship || ships.ship->IsLoaded(); });
  Node* model = ships.ship ? ships.ship->GetModel() : nullptr;
  if (Node* root = model ? model->Find("root") : nullptr) wake = ShowAt(UnionSeaFight_Player_Water, *root);
}

// Before its model serves another ship.
void UnionFightPlayerBehaviour::EndWake() {
  // The waiting routine is stopped first, or it could still put a wake on the model after this.
  wakeBegins.Stop();
  if (wake) std::exchange(wake, nullptr)->Clear();
}

void UnionFightPlayerBehaviour::Unload() {
  EndWake();
  if (_battlingEffectObj) std::exchange(_battlingEffectObj, nullptr)->Clear();
  ships.Unload();
  UnionFightObjBehaviourBase::Unload();
}

void UnionFightPlayerBehaviour::OnFrame() {
  const float seconds = TheClock().delta;
  // Once true it stays so until Unload, even while ResetShipModel loads another ship.
  IsLoaded |= ships.ship && ships.ship->IsLoaded();
  // With the style None neither mover is ticked, and the ship stays where it was put.
  if (MovingStyle == MoveStyle::Battle) {
    _battleMovingBhr->Tick(seconds);
  } else if (MovingStyle == MoveStyle::Route) {
    _routeMovingBhr->Tick(seconds);
  }
  if (_checkWarCloudTimer.Update(seconds) > 0) CheckWarCloud();
}

void UnionFightPlayerBehaviour::SetMoveState(UnionFightShipMoveStateEnum state) {
  if (ships.ship) ships.ship->SetShipMoveState(state);
}

void UnionFightPlayerBehaviour::SetDiveState(UnionFightShipDiveStateEnum state) {
  if (ships.ship) ships.ship->SetShipDiveState(state);
}

void UnionFightPlayerBehaviour::ResetShipModel(bool reloadShipEntity) {
  if (!ships.ship || !ships.wreck) return;
  // The same ship only needs raising and keeps its wake; another ship also loads its models, which
  // starts the wake anew.
  ships.Raise();
  if (reloadShipEntity) LoadModels();
}

void UnionFightPlayerBehaviour::PlayDeathAnimation(float duration) {
  const auto* fight = UnionFightManager::Instance();
  // Without a manager there is no curve to take, and an empty one is passed.
  ships.PlayDeathAnimation(duration, fight ? *fight->shipDeadCurve : Curve());
}

void UnionFightPlayerBehaviour::SetBattlingEffect(bool active) {
  _battlingEffectAnchor.SetActive(active);
  _battlingKaiPaoAnchor.SetActive(active);
  // Stopped in either case, so a second call with true restarts the splashes and does not run two
  // loops at once.
  splashing.Stop();
  if (!active) return;
  // Both effects are started together the first time; after that their anchors switch them on and
  // off.
  if (!_battlingEffectObj) {
    _battlingEffectObj = ShowAt(UnionSeaFight_PlayerBattling, *_battlingEffectAnchor);
    ShowAt(UnionSeaFight_Ship_KaiPao, *_battlingKaiPaoAnchor);
  }
  splashing = Run(SplashWhileBattling());
}

// One splash after the other, each with the thunder of the guns.
Routine UnionFightPlayerBehaviour::SplashWhileBattling() {
  static constexpr const char* sounds[] = {"SeaBattle_ShipCombat01", "SeaBattle_ShipCombat02",
                                           "SeaBattle_ShipCombat03"};
  // The centre is asked for again each round, so splashes follow a moving fight, and the loop ends
  // by itself when there is no centre.
  while (const auto center = GetBattleAreaCenterPos()) {
    const auto* fight = UnionFightManager::Instance();
    // The callback names and places the splash when its node is there. It takes a copy of the
    // place, as center belongs to this round only.
    const auto splash = CommonEffectManager::Instance().PlayEffectImmediate(
        UnionSeaFight_Ship_ShuiHua, fight ? &fight->node : nullptr, [place = *center](Node* shown) {
          shown->SetName(fmt::format("shuihua_{}", shown->Serial()));
          shown->SetPosition(place);
        });
    UIAudioManager::Instance().PlayUIAudio(sounds[Random::Int(0, 3)], CHANNEL_TYPE_3D, center);
    // Each round gives up at least one frame, so a splash that is over at once cannot keep the
    // loop spinning.
    co_await NextFrame();
    co_await Until([&] { return splash->IsOver(); });
  }
}

std::optional<Vec3> UnionFightPlayerBehaviour::GetBattleAreaCenterPos() const {
  const UnionFightObjBase* target = _fightPlayer ? _fightPlayer->BattleTargetObj.Get() : nullptr;
  if (!target) return {};
  // A fight against a fortress centres on the fortress, whatever the moving style, and has no
  // centre while the fortress has no view.
  if (const auto* fortress = dynamic_cast<const UnionFightFortress*>(target)) {
    return fortress->fortressBhr ? std::optional(fortress->fortressBhr->GetPosition()) : std::nullopt;
  }
  // In a duel only the ship whose mover has the progress to sync gives a centre, so the two ships
  // do not both splash.
  if (MovingStyle != MoveStyle::Battle || !_battleMovingBhr->SyncProgressBhr()) return {};
  return _battleMovingBhr->BattleCenter();
}

void UnionFightPlayerBehaviour::SetBattleDirection(bool isForward) {
  _battlingDirectionAnchor->SetLocalEuler({0, isForward ? 0.f : 180.f, 0});
}

void UnionFightPlayerBehaviour::SetOnCannonProHitEffect(UnionFightProjectile& shell) {
  ShowAt(shell._beHitEffectId, *_actorRoot);
}

void UnionFightPlayerBehaviour::SetSelfPosEffect() { ShowAt(UnionSeaFight_Player_Position, *_actorRoot); }

Vec2 UnionFightPlayerBehaviour::GetSceneUIBoundingSize(SceneUI&) const {
  return _fightPlayer ? Vec2::one * _fightPlayer->collisionSize : Vec2();
}

void UnionFightPlayerBehaviour::SetSceneUIRootCenter() {
  if (_fightPlayer) RaiseUIRoot(_fightPlayer->collisionSize / 2);
}

// A cloud hides the panels of other ships, unless something has cleared it where they are.
void UnionFightPlayerBehaviour::CheckWarCloud() {
  const auto* clouds = UFWarCloudCamController::Instance();
  if (!clouds) return;
  // With no cloud about, the rays below are spared and only the ship's own clearing is put away.
  if (!clouds->IsActiveWarCloudEffectPresent()) return ShowCloudClearing(false);
  // The ray starts at height -200 and goes up 400, so it meets whatever lies between -200 and 200
  // at the ship's x and z.
  const auto isBelow = [place = GetPosition()](int mask) {
    return Cast({{place.x, -200, place.z}, Vec3::up}, 400, mask, false).has_value();
  };
  const auto& fight = UnionFightBattleCtrl::Instance();
  // For viewers no ship counts as being in a cloud, so none is hidden from them.
  const bool isInCloud = !fight.IsViewer && isBelow(clouds->WarCloudColliderLayerMask);
  const bool isSelf = fight.SelfPlayer && fight.SelfPlayer == _fightPlayer;
  ShowCloudClearing(isInCloud && isSelf);
  // Another ship inside a cloud is seen only where the ray also meets a clearing; the own ship is
  // seen everywhere.
  const bool isSeen = !isInCloud || isSelf || isBelow(clouds->WarCloudClearColliderLayerMask);
  // IsVisible is asked too, so that leaving a cloud does not show the panel of a ship hidden for
  // another reason.
  _uiRoot.SetActive(IsVisible() && isSeen);
}

void UnionFightPlayerBehaviour::ShowCloudClearing(bool shown) {
  if (shown && !_warCloudClearEffect) _warCloudClearEffect = ShowAt(UnionSeaFight_WarCloudClear_Ship, *_actorRoot);
  // The holder may not be there yet just after the effect was started; a later check then sets it.
  Node* clearing = _warCloudClearEffect ? _warCloudClearEffect->GetEffectHolder() : nullptr;
  if (clearing) clearing->SetActive(shown);
}
