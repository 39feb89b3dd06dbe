/*
 * Gives the action states their effects on entry and takes lasting ones back in Clear. HitState
 * also works frame by frame, pushing its object back until its time is up and then finishing
 * itself. Arrest and transfer speak to the rest of the game through events, for the host player
 * alone, while a convoy is written into both players concerned.
 */
#include "scene/states/ActionStates.h"

#include "features/bounty/BountyHuntManager.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "scene/Events.h"
#include "scene/navigation/PathUtil.h"
#include "scene/objects/GamePlayerManager.h"
#include "startup/Events.h"
#include "startup/loading/CountdownArgs.h"

void HitState::OnStart() {
  auto* character = dynamic_cast<CharacterObj*>(&belongObj);
  // A scale of 0 or less cannot divide the animation time. secondsLeft then stays 0, and the first
  // Update ends the state.
  if (!character || data.scale <= 0) return;
  character->SetAnimationSpeed(data.scale);
  // Played at double speed, an animation of 1 second is over in 0.5.
  secondsLeft = character->GetAnimatonTime(data.animation) / data.scale;
}

void HitState::Update(float seconds) {
  const TInt3 here = belongObj.TPosition(), back(-Normalize(belongObj.Direction()) * data.speed * seconds);
  const NavNode* ground = nullptr;
  // Move returns an offset and not a place, hence the sum.
  belongObj.SetTPosition(here + PathUtil::Instance().Move(here, back, ground));
  secondsLeft -= seconds;
  if (secondsLeft <= 0) Finish();
}

void HitState::Clear() {
  // The speed belongs to the character and outlives this state, so without this later animations
  // would keep the pace of the blow.
  if (auto* character = dynamic_cast<CharacterObj*>(&belongObj)) character->SetAnimationSpeed(1);
}

void ArrestState::OnStart() {
  if (!belongObj.IsHostPlayer()) return;
  // Seconds become milliseconds to match the server's clock: 30 adds 30,000. The 64-bit factor
  // keeps an int product from overflowing.
  const int64_t convoyStartTime = ServerTimerTool::CurrentUTCJavaTime() + data.time * int64_t{1000};
  EventManager::TriggerEvent(CommonEvent::On_PlayerArrestStart,
                             OnPlayerArrestStartEventArgs{convoyStartTime, data.beArrestedId, data.beArrestedName});
}

void ArrestState::Clear() {
  if (belongObj.IsHostPlayer()) EventManager::TriggerEvent(CommonEvent::On_PlayerArrestEnd);
}

void ConvoyState::OnStart() {
  const bool leads = type == ActionState_Convoy;
  if (leads) {
    Pair(belongObj.GUID, data.partnerGuid);
  } else {
    Pair(data.partnerGuid, belongObj.GUID);
  }

  const GameObj* host = GameObjManager::GetHostPlayer();
  // Model ids are noted only when the host player is one of the pair; other convoys leave them
  // alone.
  if (!host || (host != &belongObj && host->GUID != data.partnerGuid)) return;
  auto& hunt = BountyHuntManager::Instance();
  (leads ? hunt.ConvoyerModelId : hunt.BeConvoyerModelId) = belongObj.ModelId;
}

void ConvoyState::Pair(int64_t convoyGuid, int64_t beConvoyGuid) const {
  // Both players get the same two ids, whichever of them owns this state. A partner who is not
  // found is skipped.
  for (Player* player :
       {dynamic_cast<Player*>(&belongObj), GamePlayerManager::Instance().FindObject(data.partnerGuid)}) {
    if (!player) continue;
    player->ConvoyGuid = convoyGuid;
    player->BeConvoyGuid = beConvoyGuid;
  }
}

std::string_view ConvoyState::Animation() const { return belongObj.IsMoving() ? data.walkAnim : data.standAnim; }

void TransferState::OnStart() {
  if (!belongObj.IsHostPlayer()) return;
  EventManager::TriggerEvent(CommonEvent::ON_StartCountdown,
                             CountdownArgs{.type = data.countDownType, .timeMillis = data.time, .force = data.force});
}
