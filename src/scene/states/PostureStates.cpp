/*
 * Runs what an object does in place: getting bored, gathering, opening a chest, playing an
 * animation, standing in ice. Gathering and ice take back their outside effects in `Clear`, which
 * also runs where the object goes without an `OnEnd`. For the player's own character these effects
 * include the countdown bar, the delay of an auto path trip and the joystick check.
 */
#include "scene/states/PostureStates.h"

#include "data/common/Countdowns.h"
#include "framework/events/EventManager.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/GameObjActionManager.h"
#include "scene/LogicBotManager.h"
#include "scene/objects/GamePickManager.h"
#include "startup/Events.h"
#include "startup/loading/CountdownArgs.h"
#include "tables/TableConfig.h"

void PostureIdleState::Update(float seconds) {
  const bool isIdle = belongObj.InState(MoveState_Idle) && belongObj.InState(ActionState_Idle);
  // Both other layers have to idle without a break; one frame of movement or action starts the
  // count again.
  idleTime = isIdle ? idleTime + seconds : 0;
  if (TableConfig::SceneActionTimer <= 0 || idleTime <= TableConfig::SceneActionTimer) return;
  idleTime = 0;
  GameObjActionManager::Instance().PlayerSelfEnterIdleAction();
}

void PickState::OnStart() {
  if (const GameObj* source = GameObjManager::FindObjectScanAll(data.guid)) belongObj.LookAt(source->Position());
  // Held for `OnlyAnim` too, which leaves at the next line and shows no bar.
  if (belongObj.IsHostPlayer()) trip = AutoPathManager::Instance().Delay();
  if (!belongObj.IsHostPlayer() || data.pickType == PickType::OnlyAnim) return;
  CountdownArgs bar{.type = CountDownType(), .timeMillis = data.time};
  if (data.lifeSkilllevel > 0) {
    bar.customLevelText = CommonMethod::GetCountdownLevelText(data.lifeSkilllevel);
    bar.customExpText = CommonMethod::GetCountdownExpText(data.addExp);
  }
  // Noted before the event goes out, so that `OnEnd` would know of the bar even if a listener
  // ended the state at once.
  shownCountDown = bar.type;
  EventManager::TriggerEvent(CommonEvent::ON_StartCountdown, bar);
}

int PickState::CountDownType() const {
  const Resource* resource = GamePickManager::Instance().FindObject(data.guid);
  const auto* detail = resource ? TableSceneBlo::GetTableSceneResourceDetail(resource->resourceDetailId) : nullptr;
  return detail && detail->countDownType ? detail->countDownType : msg::CountDownType::FIELD_GATHER;
}

void PickState::OnEnd() {
  if (!shownCountDown) return;
  // Ends the bar and lets the trip go before gathering is repeated; the controller's own `Clear`
  // then finds no bar left to end.
  Clear();
  LogicBotManager::startCollectReapeat();
}

void PickState::Clear() {
  trip = {};
  if (const auto shown = std::exchange(shownCountDown, {})) {
    EventManager::TriggerEvent(CommonEvent::ON_ForceEndCountdown, *shown);
  }
}

int ChestState::CountDownType() const { return msg::CountDownType::OPEN_CHEST; }

void DisplayState::OnStart() {
  constexpr float unseenSeconds = 1;
  const auto* character = dynamic_cast<const CharacterObj*>(&belongObj);
  const float length = character ? character->GetAnimatonTime(data.animeName) : 0;
  // A length of 0, as for an object that is no character, would end the state on its first update.
  secondsLeft = length > 0 ? length : unseenSeconds;
}

void DisplayState::Update(float seconds) {
  secondsLeft -= seconds;
  if (secondsLeft <= 0) Finish();
}

void FreezeState::OnStart() {
  SetFrozen(true);
  ShowIce(Forms);
}

void FreezeState::Update(float seconds) {
  constexpr float formingSeconds = 0.5f;
  const float before = std::exchange(passed, passed + seconds);
  // True in the one frame that crosses the mark, as from 0.4 to 0.6, however long that frame is.
  if (before < formingSeconds && passed >= formingSeconds) ShowIce(Holds);
}

void FreezeState::ShowIce(Ice stage) const {
  constexpr int iceAction = 1;
  GameObjActionManager::Instance().SetEffect(belongObj.GUID, belongObj.ModelId, iceAction, stage,
                                             belongObj.RealPosition());
}

void FreezeState::SetFrozen(bool frozen) const {
  if (auto* character = dynamic_cast<CharacterObj*>(&belongObj)) character->SetAnimationSpeed(frozen ? 0 : 1);
  if (belongObj.IsHostPlayer()) GameObjActionManager::Instance().JoystickDetect = frozen;
}
