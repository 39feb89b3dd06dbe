/*
 * Drives how a piece looks and moves from one state to the next. Entering a state starts an
 * animation, a walk or a tint, and some states also have a step for leaving or for each update.
 * Idle, the pose and the jump share one deadline, untilTime, set on entry and checked on update.
 * Walking goes to the agent, while an event tells the battle view to run or stop.
 */
#include "features/war_chess/units/WCHeroStateFSM.h"

#include "base/Clock.h"
#include "base/Random.h"
#include "battle/flow/BattleViewCtrlWarChess.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/operation/WCUnitOperateManager.h"
#include "features/war_chess/units/WCBehaviourHero.h"
#include "features/war_chess/units/WCUnitHero.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "framework/core/StepState.h"
#include "framework/events/EventManager.h"
#include "queries/TableHeroSceneActionBlo.h"
#include "render/models/AniName.h"
#include "scene/GameObjActionManager.h"

WCHeroStateFSM::WCHeroStateFSM(WCUnitHero& hero) : unitHero(hero) { WCHeroStateFSM::InitState(); }

void WCHeroStateFSM::InitState() {
  using enum WCHeroState;
  using Self = WCHeroStateFSM;
  using Step = StepState<Self>;
  FsmControllerBase::InitState();
  // The steps are given in the order enter, leave, update, and null stands for none.
  AddState<Step>(Idle, &Self::Stand, nullptr, &Self::WaitForPose);
  AddState<Step>(IdleShow, &Self::Pose, nullptr, &Self::ReturnToIdle);
  AddState<Step>(Move, &Self::BeginWalk, &Self::EndWalk);
  AddState<Step>(Over, &Self::TurnGrey, &Self::TurnBack);
  AddState<Step>(Death, &Self::Die);
  AddState<Step>(Win);
  AddState<Step>(JumpFoward, &Self::JumpIn, nullptr, &Self::ReturnToIdle);
}

// Only while the team is arranged: in the rounds its battle hero stands there.
void WCHeroStateFSM::Stand() {
  if (!WarChess().IsReadyState()) return;
  // Entered at 100 seconds, the next pose is due between 105 and 110. Unscaled time keeps this
  // independent of the game's speed.
  untilTime = TheClock().unscaledTime + Random::Float(5, 10);
  unitHero.heroBehaviour->OnPlayAnimationCrossFade(AniName::STAND);
}

void WCHeroStateFSM::WaitForPose() {
  // Enemies never pose. The ready state is tested again because it can end while the piece stands
  // in Idle.
  const bool mayPose = unitHero.unitType != msg::WarChessUnitType::UNIT_ENEMY && WarChess().IsReadyState();
  if (mayPose && TheClock().unscaledTime >= untilTime) SwitchState(WCHeroState::IdleShow);
}

void WCHeroStateFSM::ReturnToIdle() {
  if (TheClock().unscaledTime >= untilTime) SwitchState(WCHeroState::Idle);
}

void WCHeroStateFSM::Pose() {
  const auto hero = Role().GetHeroData(unitHero.heroId);
  // A hero without a record asks for the actions of model 0.
  const auto actions = TableHeroSceneActionBlo::GetSceneActions(hero ? hero->GetModelId() : 0, false);
  const int chosen = GameObjActionManager::GetValidRandomSceneActionIdWithCondition(actions);
  if (const auto* action = TableHeroSceneActionBlo::GetActionById(chosen)) {
    unitHero.heroBehaviour->OnPlayAnimationCrossFade(action->animName);
    poseLength = unitHero.heroBehaviour->GetAnimationDuration(action->animName);
  }
  untilTime = TheClock().unscaledTime + poseLength;
}

void WCHeroStateFSM::JumpIn() {
  unitHero.heroBehaviour->OnPlayAnimation(AniName::RUSH);
  // An unknown clip has length 0, so the jump would end at the next update.
  untilTime = TheClock().unscaledTime + unitHero.heroBehaviour->GetAnimationDuration(AniName::RUSH);
}

void WCHeroStateFSM::BeginWalk() {
  AStarAgent& agent = *unitHero.heroBehaviour->aStarAgent;
  // The view starts running before the agent takes its first step; EndWalk sends the matching stop
  // when the state is left.
  SendMoveEvent(true);
  // Each kind of piece reads its own path, so the matching SetMovePath must be called before
  // switching to Move.
  if (unitHero.IsHero()) {
    agent.MovePlayerFromPath(moveNodes);
  } else {
    agent.MoveFromServer(moveGridIds);
  }
}

// The battle lets its hero run, and stop.
void WCHeroStateFSM::SendMoveEvent(bool isMove) const {
  // One message serves both start and stop, told apart by moveDir: one for run, zero for stop. A
  // piece without its own move animation sends IDLE.
  WarChessHeroMove move{.heroUid = unitHero.unitId,
                        .moveAni = unitHero.moveAnimation.empty() ? AniName::IDLE : unitHero.moveAnimation,
                        .moveType = unitHero.moveType,
                        .rushBeginParticle = unitHero.rushBeginParticle,
                        .rushEndParticle = unitHero.rushEndParticle,
                        .moveDir = isMove ? Vec2::one : Vec2::zero};
  EventManager::TriggerEvent(CommonEvent::ON_WC_LOGIC_2_VIEW_MOVE, move);
}

void WCHeroStateFSM::TurnGrey() { unitHero.heroBehaviour->ChangeHeroToGray(); }

void WCHeroStateFSM::TurnBack() {
  // When a piece on the player's side leaves Over, the operation in progress is reset as well.
  if (WarChess().operateManager && WarChess().IsPlayerCamp(unitHero.camp)) WarChess().operateManager->Reset();
  if (unitHero.heroBehaviour) unitHero.heroBehaviour->RevetHeroFromGray();
}

// Only the piece lets go here. The cell may still point to it, which is why WCUnitGrid::IsHaveHero
// also asks whether it is alive.
void WCHeroStateFSM::Die() { unitHero.grid = nullptr; }
