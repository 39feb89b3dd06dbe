/*
 * Drives a monster as a state machine. SwitchState ends the current walk, resets the state's clock
 * and does the entry action; Update then carries the state on. WalkTo's callback merely raises
 * hasArrived, and a later Update acts on it. On routes, currentPathIndex is the node to reach and
 * lastPathIndex the one last set out for, so last below current means that a new walk is due.
 */
#include "scene/level/ai/MonsterAIFSM0.h"

#include "base/Find.h"
#include "base/maths/Quat.h"
#include "base/Random.h"
#include "framework/events/EventManager.h"
#include "scene/Events.h"
#include "scene/level/NetRaidCopy.h"
#include "scene/navigation/PathUtil.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/Monster.h"
#include "story/StoryManager.h"

// Needs a monster whose M_AI_Data is filled, as MakeUnit does.
MonsterAIData0& MonsterAIFSM0::Data() const { return *belongObj.M_AI_Data; }

void MonsterAIFSM0::SetAIEnable(bool enable) {
  using enum MonsterAIState;
  Data().aiEnable = enable;
  if (!enable) return SwitchState(Stand);
  switch (Data().aiType) {
    case SceneUnitAI::AutoCruiser: return SwitchState(MonsterAIState::Rest);
    case SceneUnitAI::CruiserAndLoop: return SwitchState(worlkInLoop);
    case SceneUnitAI::OneLine: return SwitchState(worlkInline);
    // Other kinds get None, in which Update does nothing, so they neither walk nor look for the
    // player.
    default: return SwitchState(None);
  }
}

void MonsterAIFSM0::SwitchState(MonsterAIState next) {
  belongObj.StopState(MoveState_AutoPath);
  state = next;
  secondsInState = 0;
  // Cleared after the old walk is stopped, so that its arrival does not count for the new state.
  hasArrived = false;
  switch (state) {
    case MonsterAIState::Stand: return belongObj.AddState(PostureState_Idle);
    case MonsterAIState::Move: return Wander();
    case MonsterAIState::Hold: return EventManager::TriggerEvent(CommonEvent::On_CacheRole, Data().objectId);
    // If no walk can start, the next Update finds the monster standing and lets it rest.
    case MonsterAIState::BackBorn: return void(WalkTo(Data().bornPosition, Data().pursueSpeed, false));
    case MonsterAIState::worlkInline: return EscortToNextNode();
    case MonsterAIState::worlkInLoop: return PatrolToNextNode();
    default: return;
  }
}

void MonsterAIFSM0::Update(float seconds) {
  secondsInState += seconds;
  const bool stands = !belongObj.InState(MoveState_AutoPath);
  switch (state) {
    case MonsterAIState::Rest: return Rest();
    case MonsterAIState::Move:
      if (PlayerInView()) return SwitchState(MonsterAIState::Purse);
      // Move ends as BackBorn does, by resting once the walk is over, but a monster going home
      // does not look for the player.
      [[fallthrough]];
    case MonsterAIState::BackBorn:
      if (stands) SwitchState(MonsterAIState::Rest);
      return;
    case MonsterAIState::Purse:
    case MonsterAIState::Hold: return Pursue(seconds);
    case MonsterAIState::worlkInline:
      if (hasArrived) PassNode();
      if (Data().lastPathIndex < Data().currentPathIndex) SwitchState(MonsterAIState::Rest);
      return;
    case MonsterAIState::worlkInLoop: return Patrol();
    default: return;
  }
}

// A player in range also triggers On_HoldRole, so this is more than a query. The fight flag
// answers true before that, without the event. The radius counts without its sign: -8 sees a
// player 6 away.
bool MonsterAIFSM0::PlayerInView() const {
  const auto& players = GamePlayerManager::Instance();
  if (players.RunMapPlayerFightState) return true;
  if (!players.PlayerObj || StoryManager::Instance().StoryInRunning()) return false;
  if (belongObj.GroundDistanceTo(players.HostPlayerPos()) > std::abs(Data().pursueRadius)) return false;
  EventManager::TriggerEvent(CommonEvent::On_HoldRole, belongObj.Root().Name());
  return true;
}

// On false nothing has changed: an earlier walk goes on and the caller may try another place.
bool MonsterAIFSM0::WalkTo(const Vec3& place, float speed, bool isWalk) {
  const auto path = std::make_shared<AutoPathStateData>();
  path->Destination = TInt3(place);
  if (!PathUtil::Instance().InWalkableArea(path->Destination)) return false;
  path->isWalk = isWalk;
  path->ArrivalCallback = [self = Handle(*this)] {
    if (self) self->hasArrived = true;
  };
  belongObj.MoveSpeed = speed;
  belongObj.AddState(MoveState_AutoPath, path);
  return true;
}

void MonsterAIFSM0::Rest() {
  const SceneUnitAI kind = Data().aiType;
  if (PlayerInView()) return SwitchState(MonsterAIState::Purse);
  // Escorts go straight on to the next node, without waiting for restTime.
  if (kind == SceneUnitAI::OneLine) return SwitchState(MonsterAIState::worlkInline);
  if (secondsInState < Data().restTime) return;
  SwitchState(kind == SceneUnitAI::CruiserAndLoop ? MonsterAIState::worlkInLoop : MonsterAIState::Move);
}

// Picks a place around the birthplace, not around where the monster stands. The square root
// spreads the places evenly over the disc: with radius 10, a draw of 0.25 gives 5, so a quarter of
// them fall in the inner quarter of the area. If no try is walkable, Update returns it to Rest.
void MonsterAIFSM0::Wander() {
  constexpr int tries = 1000;
  for (int i = 0; i < tries; ++i) {
    const float distance = Data().wanderRadius * std::sqrt(Random::Float());
    const Vec3 aside = Quat::AngleAxis(Random::Float(0, 360), Vec3::up) * Vec3::forward * distance;
    if (WalkTo(Data().bornPosition + aside, Data().wanderSpeed, true)) return;
  }
}

// Whoever it would reach within this frame is caught, or nobody who runs ever were where frames are long.
void MonsterAIFSM0::Pursue(float seconds) {
  constexpr float slack = 1, shortestChaseSeconds = 1;  // a patrol may be far from home when it sees the player
  const Player* player = GamePlayerManager::Instance().PlayerObj;
  // With a radius of 8, a chase is given up more than 16 from the birthplace.
  const bool isTooFar = belongObj.GroundDistanceTo(Data().bornPosition) > 2 * std::abs(Data().pursueRadius);
  if (!player || (isTooFar && state == MonsterAIState::Purse && secondsInState > shortestChaseSeconds)) {
    return SwitchState(MonsterAIState::BackBorn);
  }
  // Stop distance 2, speed 6 and a frame of 0.1 seconds give a reach of 2.6. The player is caught
  // at 2.6 but let go beyond 3.6, and this gap keeps the two states from flickering.
  const float reach = static_cast<float>(Data().stopDistance) + Data().pursueSpeed * seconds;
  const float beyondReach = belongObj.GroundDistanceTo(player->Position()) - reach;
  if (state == MonsterAIState::Hold) {
    belongObj.LookAt(player->Position());
    if (beyondReach > slack) SwitchState(MonsterAIState::Purse);
  } else if (beyondReach <= 0) {
    SwitchState(MonsterAIState::Hold);
  } else {
    // Asked anew on each Update, as the player moves; if the spot is not walkable, the earlier
    // walk goes on.
    WalkTo(player->Position(), Data().pursueSpeed, false);
  }
}

void MonsterAIFSM0::PassNode() {
  hasArrived = false;
  ++Data().currentPathIndex;
}

void MonsterAIFSM0::EscortToNextNode() {
  MonsterAIData0& data = Data();
  const Vec3* next = At(data.pathNode, data.currentPathIndex);
  // Skipping a node leaves lastPathIndex behind, so Update rests and then tries the one after it.
  if (next && !WalkTo(*next, data.wanderSpeed, false)) return PassNode();
  // Past the last node this makes both indexes equal, so Update stays in this state and success is
  // sent once.
  data.lastPathIndex = data.currentPathIndex;
  if (!next) NetRaidCopy::SendCSEscortSuccess();
}

// Every second lap goes the other way round.
void MonsterAIFSM0::PatrolToNextNode() {
  MonsterAIData0& data = Data();
  const int count = static_cast<int>(data.pathNode.size());
  // index refers to the stored value, so skipped nodes stay skipped. On a reversed lap of 4, index
  // 0 is node 3 and index 1 is node 2.
  for (int& index = data.currentPathIndex; index >= 0 && index < count; ++index) {
    if (!WalkTo(data.pathNode[isLapReversed ? count - 1 - index : index], data.wanderSpeed, true)) continue;
    data.lastPathIndex = index;
    return;
  }
  // The lap is over and no walk starts here; -1 below 0 makes Patrol begin the next one.
  data.lastPathIndex = -1;
  data.currentPathIndex = 0;
  isLapReversed = !isLapReversed;
}

void MonsterAIFSM0::Patrol() {
  if (hasArrived) {
    PassNode();
    return SwitchState(MonsterAIState::Rest);
  }
  if (Data().lastPathIndex < Data().currentPathIndex) PatrolToNextNode();
  if (!PlayerInView()) return;
  // The node it was heading for counts as passed: a chase begun on the way to index 2 resumes at
  // 3.
  PassNode();
  SwitchState(MonsterAIState::Purse);
}
