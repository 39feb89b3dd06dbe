/*
 * Shows what the server says of a unit: garrisoned, sailing, waiting, under attack, sunk or
 * reviving. Each state reads its own part of the state info and changes the ship's data, its view
 * and, for the player's own ship, the interface around it. Death, Ghost and Reorganize share the
 * sinking, and Death and Reorganize also the revival. Revival leaves a flag on the ship that the
 * next garrison uses up to place it.
 */
#include "features/union_fight/units/UFUnitStates.h"

#include "features/union_fight/Events.h"
#include "features/union_fight/panels/UFSmallPanels.h"
#include "features/union_fight/UFEffects.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/movement/UFRouteMovingBehaviour.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "framework/events/EventManager.h"
#include "protocol/union_sea_fight.h"
#include "tables/TableConfig.h"
#include "ui/pages/PageManager.h"

using enum msg::USFUnitStateType;
using MoveStyle = UnionFightPlayerMovingStyle;

static constexpr float fadeSeconds = 0.5f;

UnionFightPlayer* UFUnitState::Ship() const { return dynamic_cast<UnionFightPlayer*>(&Unit()); }

UnionFightPlayerBehaviour* UFUnitState::ShipView() const {
  const auto* ship = Ship();
  return ship ? ship->playerBhr.Get() : nullptr;
}

// Gives null if there is no unit manager, so callers check the result before use.
UnionFightFortress* UFUnitState::FortressOf(int uid) {
  const auto& units = UnionFightBattleCtrl::Instance().unitManager;
  return units ? units->GetItem<UnionFightFortress>(uid) : nullptr;
}

void UFUnitState::Appear() const {
  if (auto* view = ShipView()) view->ships.FadeIn(fadeSeconds);
}

void UFUnitStateGarrison::Enter() {
  auto* ship = Ship();
  auto* view = ShipView();
  if (!ship || !Info().garrisonInfo) return;
  // Both ids are set before the fortress is looked up, so they hold even if it is not found. Leave
  // depends on garrison.
  ship->garrison = ship->currentFortressUid = Info().garrisonInfo->fortressUid;
  UnionFightFortress* home = FortressOf(*ship->garrison);
  if (!home) return;
  const Handle<UnionFightFortressBehaviour> homeView = home->fortressBhr;
  if (view && homeView) {
    const bool isRevived = std::exchange(ship->isNeedResetPos, false);
    // A revived ship, or one outside the fighting, is put in the fortress at once. Any other fades
    // out where it is and is moved only when the fade has ended, so the jump is not seen.
    if (isRevived || !UnionFightBattleCtrl::Instance().IsFighting()) view->SetPosition(homeView->GetPosition());
    view->ships.FadeOut(fadeSeconds, [view = Handle(view), homeView] {
      // Both views are held by handle and checked again, as either may be gone by the end of the
      // fade.
      if (view && homeView) view->SetPosition(homeView->GetPosition());
    });
    view->SetMoveStyle(MoveStyle::None);
  }
  if (ship->IsOwn()) {
    home->RefreshContextUI(true);
    if (homeView) {
      homeView->SetSelfPosEffect(true);
      homeView->SetTargetPosEffect(false);
    }
    EventManager::TriggerEvent(CommonEvent::UF_BigMap_route);
  }
  home->RefreshFriendNumberUI();
}

void UFUnitStateGarrison::Leave() {
  auto* ship = Ship();
  if (!ship || !ship->garrison) return;
  // Emptying garrison as it is read makes a second call return early, and the refreshes below
  // already find the ship without a garrison.
  UnionFightFortress* home = FortressOf(*std::exchange(ship->garrison, {}));
  if (!home) return;
  if (ship->IsOwn()) {
    if (home->fortressBhr) home->fortressBhr->SetSelfPosEffect(false);
    home->RefreshContextUI(false);
    UnionFightBattleCtrl::Instance().routeManager->SetPathFortressList(home->uid);
  }
  home->RefreshFriendNumberUI();
}

void UFUnitStateMoving::Enter() {
  Appear();
  Update();
}

// Runs on entry and again on updates, so the dive state is passed on only when it differs. Without
// a known target fortress the ship is still shown as running, but its course is left alone.
void UFUnitStateMoving::Update() {
  auto* ship = Ship();
  auto* view = ShipView();
  if (!ship || !view || !Info().movingInfo) return;
  const auto& voyage = *Info().movingInfo;
  ship->currentFortressUid = voyage.targetFortressUid;
  if (voyage.diveState != ship->diveState) ship->SetDiveState(voyage.diveState);
  if (const auto* target = FortressOf(voyage.targetFortressUid)) SailOn(*ship, *view, *target);
  view->SetVisible(true);
  view->SetMoveState(UnionFightShipMoveStateEnum::Run);
}

// Who goes on after a halt keeps its place, unless it has strayed from its course.
void UFUnitStateMoving::SailOn(UnionFightPlayer& ship, UnionFightPlayerBehaviour& view,
                               const UnionFightFortress& target) const {
  const auto& voyage = *Info().movingInfo;
  view.SetMoveStyle(MoveStyle::Route);
  auto* moving = view.node.Get<UFRouteMovingBehaviour>();
  if (!moving) return;
  moving->SetRoute(voyage.routeId);
  // The route logic gets the fortress's table id, not the uid by which the unit was found.
  moving->SetTargetFortress(target.dictId);
  const bool wasHalted =
      ship.PrevImportantState == USF_UNIT_STATE_WAITING || ship.PrevImportantState == USF_UNIT_STATE_BATTLING;
  if (wasHalted) {
    // Progress is set without a jump, then the ship's present place and heading are handed to the
    // mover, so that it sails on from where it is seen.
    moving->SetCurrProgress(voyage.progress, false);
    moving->SetCurrPos(view.GetPosition(), false);
    moving->SetCurrDir(view.GetDirection(), false);
  }
  // DestPos is compared only after route and progress are set. With a limit of 5, a halted ship 3
  // away carries on smoothly, while one 7 away is set on its course again. A ship that was not
  // halted is always set there.
  if (!wasHalted || Distance(view.GetPosition(), moving->DestPos()) > TableConfig::unionFightMaxShipPosDeviation) {
    moving->SetCurrProgress(voyage.progress, true);
  }
  moving->SetMovingActive(true);
  moving->SetRouteMovingActive(true);
  moving->RemoveAllObstacles();
}

// Stops both the movement as a whole and the route following, the two switches that SailOn turns
// on.
static void Halt(UnionFightPlayerBehaviour& view) {
  auto* moving = view.node.Get<UFRouteMovingBehaviour>();
  if (!moving) return;
  moving->SetMovingActive(false);
  moving->SetRouteMovingActive(false);
}

void UFUnitStateMoving::Leave() {
  if (auto* ship = Ship()) ship->SetDiveState(0);
  if (auto* view = ShipView()) Halt(*view);
}

void UFUnitStateWaiting::Enter() {
  auto* ship = Ship();
  auto* view = ShipView();
  if (!ship) return;
  // The fortress is recorded even for a ship that has no view yet.
  if (Info().waitingInfo) ship->currentFortressUid = Info().waitingInfo->targetFortressUid;
  if (!view) return;
  Appear();
  view->SetMoveStyle(MoveStyle::None);
  view->SetMoveState(UnionFightShipMoveStateEnum::Stand);
}

void UFUnitStateBeAttacked::ShowAttack(bool isAttacked) const {
  const auto* fortress = dynamic_cast<UnionFightFortress*>(&Unit());
  if (fortress && fortress->fortressBhr) fortress->fortressBhr->SetBeAttackedEffect(isAttacked);
}

void UFUnitStateDeath::Sink() const {
  constexpr float seconds = 3;
  auto* view = ShipView();
  if (!view) return;
  // A ship may be sunk while under way, so it is stopped before its style is cleared and the
  // animation starts.
  Halt(*view);
  view->SetMoveStyle(MoveStyle::None);  // a wreck circles nobody
  view->PlayDeathAnimation(seconds);
}

// The fleet number is passed by value, so the log page shows the fleet that was lost even if the
// ship has changed to another during the effect.
static Routine ShowLoss(CommonEffectResId effect, int fleet) {
  co_await ShowEffect(effect);
  OpenPage("UFCombatLogPage", fleet);
}

void UFUnitStateDeath::TellFleetIsLost() const {
  using enum CommonEffectResId;
  const auto* ship = Ship();
  if (!ship || !ship->IsOwn()) return;
  const int fleet = ship->FormationIndex;
  // Fleet 1 brings the effect for a first loss and fleet 2 the one for the loss of all. Any other
  // number shows neither effect nor page.
  if (fleet != 1 && fleet != 2) return;
  UnionFightBattleCtrl::Instance().Run(
      ShowLoss(fleet == 1 ? UnionSeaFight_Formation_FirstDead : UnionSeaFight_Formation_AllDead, fleet));
}

void UFUnitStateDeath::Revive() const {
  auto* ship = Ship();
  if (!ship) return;
  // Read and cleared by the next garrison, which then moves the ship without a fade.
  ship->isNeedResetPos = true;
  // The exchange makes a wanted model refresh happen once. Without a view the flag stays set for a
  // later revival.
  if (ship->playerBhr) ship->playerBhr->ResetShipModel(std::exchange(ship->isNeedRefreshModel, false));
}

void UFUnitStateDeath::Enter() {
  Sink();
  TellFleetIsLost();
}

void UFUnitStateDeath::Leave() { Revive(); }

static Routine ShowLastLoss(Handle<UnionFightPlayer> ship) {
  co_await ShowEffect(CommonEffectResId::UnionSeaFight_Formation_AllDead);
  if (!ship) co_return;
  // Set only after the effect has ended. Until then isGhost is false, and Enter goes by it to show
  // the loss just once.
  ship->isGhost = true;
  OpenPage("UFCombatLogPage", ship->FormationIndex);
}

void UFUnitStateGhost::Enter() {
  Sink();
  auto* ship = Ship();
  if (ship && ship->IsOwn() && !ship->isGhost) UnionFightBattleCtrl::Instance().Run(ShowLastLoss(ship));
}

void UFUnitStateReorganize::Leave() {
  const auto* ship = Ship();
  // Listeners are told before the revival, so they still find the ship unrevived.
  if (ship && ship->IsOwn()) EventManager::TriggerEvent(CommonEvent::UF_Player_Reorganize);
  Revive();
}
