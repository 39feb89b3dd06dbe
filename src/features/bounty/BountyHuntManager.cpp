/*
 * Follows a convoy from the arrest to its end and keeps the flags that tell what is going on and
 * what is yet to be shown. Server messages about the start and end of a convoy are turned into
 * local events, and the same class listens to those events to set its flags. Rescue and
 * forgiveness are first confirmed in a message box and only then sent to the server. The data of
 * an arrest is stored when it starts, so its prompt can be opened again while time is left.
 */
#include "features/bounty/BountyHuntManager.h"

#include "data/red_points/RedPointTips.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/convoy/ConvoyPromptPage.h"
#include "features/bounty/Events.h"
#include "features/town/Events.h"
#include "framework/time/ServerTimerTool.h"
#include "framework/tools/DataMessageTool.h"
#include "protocol/bounty_and_prison.h"
#include "queries/TableSceneBlo.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/auto_path/AutoPathTargets.h"
#include "scene/Events.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "scene/states/ActionStates.h"
#include "ui/MessageBoxManager.h"

using namespace CommonEvent;

static const LoginDataEntry<BountyHuntManager> bountyHuntManagerEntry;

// Starts the trip kept in AutoPathRescue, if there is one. In a scene that has no default area and
// isn't a main raid it returns without clearing the trip, so a later call can still start it. Once
// the target is handed over the trip is cleared, so it isn't started twice.
void BountyHuntManager::GoToRescue() {
  auto& trip = AutoPathRescue;
  const auto scene = SceneManager::Instance().currentScene;
  if (!trip.autoPath || !scene) return;
  const auto* area = TableSceneBlo::GetDefaultSceneAreaOfScene(scene->SceneID);
  if (!area && scene->SceneType != msg::SceneMapTypeEnum::MAP_TYPE_MAIN_RAID) return;
  constexpr int firstLine = 1;
  // Only a main raid can get here without an area, and then -1 is passed in its place.
  AutoPathManager::Instance().SetPlayerAutoPathTarget(
      AutoPathTargets::FromGenericGameObj(trip.friendId, area ? area->id : -1, firstLine));
  trip.ClearState();
}

void BountyHuntManager::Listen() {
  On(On_PlayerArrestStart, [this](const OnPlayerArrestStartEventArgs& arrest) {
    SetArrestInformation(arrest.convoyStartTime, arrest.beArrestedId, arrest.beArrestedName);
  });
  On(On_PlayerConvoyStart, [this] { BeginConvoy(false); });
  On(On_PlayerBeConvoyStart, [this] { BeginConvoy(true); });
  for (const auto end : {On_PlayerConvoyEnd, On_PlayerBeConvoyEnd}) On(end, &BountyHuntManager::EndConvoy);
  On([](const msg::SCPlayerConvoyStart& told) {
    EventManager::TriggerEvent(told.isBeConvoy == 1 ? On_PlayerBeConvoyStart : On_PlayerConvoyStart);
  });
  On([this](const msg::SCPlayerConvoyEnd& told) {
    // Stored before the event goes out, because EndConvoy reads ConvoyResult when it hears the
    // event.
    ConvoyResult = told.convoySuccess == 1;
    EventManager::TriggerEvent(told.isBeConvoy == 1 ? On_PlayerBeConvoyEnd : On_PlayerConvoyEnd);
  });
  On([this](const msg::SCRescueResult& told) {
    const bool isWon = told.isWin == 1;
    RescueResult = isWon ? BountyHuntRescueResult::Success : BountyHuntRescueResult::Failed;
    (isWon ? ShouldShowRescueSuccess : ShouldShowRescueFailed) = true;
  });
  HearChat();

  // Kept in a variable, so that the same handler can be added now and removed at the end.
  const DataMessageTool::DataMessageHandler lit = [this](const Any&) {
    constexpr const char* appeared = "BOUNTY_HUNT_APPEAR";
    // The or-assignment can only raise the flag; a red point that goes out doesn't lower it here.
    EnableCheckBountyHuntTargetList |= RedPoints().IsMsgContainsKey(appeared) && RedPoints().GetStateByType(appeared);
  };
  DataMessageTool::AddHandler(RedPointTips::Changed, lit);
  Lasting().Add([lit] { DataMessageTool::RemoveHandler(RedPointTips::Changed, lit); });
}

// Gives only the BountyHuntFlags part its initial values. The model ids lie outside that part and
// are set by hand, while AutoPathRescue and the time of the last chat are kept.
void BountyHuntManager::DoReset() {
  static_cast<BountyHuntFlags&>(*this) = {};
  ConvoyerModelId = BeConvoyerModelId = -1;
}

// Goes further than DoReset: a pending rescue trip and the time of the last chat are dropped as
// well.
void BountyHuntManager::Reset() {
  DoReset();
  AutoPathRescue.ClearState();
  lastInteractConvoyChatTime = 0;
}

void BountyHuntManager::BeginConvoy(bool isLed) {
  RescueResult = BountyHuntRescueResult::None;
  // A convoy counts as successful until a message says otherwise, so a failure of the last one
  // doesn't carry over.
  ConvoyResult = ShouldShowConvoyBegin = true;
  IsPlayerInConvoy = !isLed;
  IsPlayerInBeConvoy = isLed;
  ConvoyerLastChatTextId.clear();
  BeConvoyerLastChatTextId.clear();
  IsConvoyerRepliedAtLeastOnce = IsBeConvoyerRepliedAtLeastOnce = false;
}

void BountyHuntManager::EndConvoy() {
  IsPlayerInConvoy = IsPlayerInBeConvoy = false;
  // After a failed convoy no end is announced; the flag keeps the value it had.
  if (ConvoyResult) ShouldShowConvoyEnd = true;
}

bool BountyHuntManager::HasOnlineBountyHuntTargetPerson() {
  return Find(Data<BountyHuntData>().AcceptedPersonList, [](const msg::BountyHuntWantedPerson& person) {
           // A sceneId of -1 means that the person is in no scene, which counts as offline here.
           return person.state == msg::BountyHuntState::DOING && person.sceneId != -1;
         }) != nullptr;
}

static void AskAboutConvoy(const std::string& title, const std::string& question, Callback<void()> action) {
  MessageBoxManager::CreateMessageBox({.title = title,
                                       .content = question,
                                       .callback = IfConfirmed(std::move(action)),
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom});
}

// Returns false if there is no host, if the tap was on the host, if the host isn't idle or if the
// player tapped is in no convoy. Otherwise it returns true, even when one of the two can't be
// found; then no box appears and nothing is sent.
bool BountyHuntManager::HandleBountyHuntPlayerClick(const Player& player) {
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  if (!host || &player == host || !host->InState(ActionState_Idle)) return false;
  if (!player.InState(ActionState_Convoy | ActionState_BeConvoy)) return false;
  const GameObj* convoyer = GameObjManager::FindObjectScanAll(player.ConvoyGuid);
  const GameObj* prisoner = GameObjManager::FindObjectScanAll(player.BeConvoyGuid);
  if (convoyer && prisoner) {
    // The callback keeps a copy of the guid, since the prisoner's object may be gone by the time
    // the player answers.
    AskAboutConvoy(T("Tip"), T("BountyHunt_Rescue_Prompt", convoyer->ObjName, prisoner->ObjName),
                   [guid = prisoner->GUID] { Tell(msg::CSRescueEnterFight{guid}); });
  }
  return true;
}

void BountyHuntManager::ForgiveBeConvoyer() {
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  // Only the one who leads can forgive; for a host who is being led this does nothing.
  if (!host || !host->InState(ActionState_Convoy)) return;
  if (const GameObj* prisoner = GameObjManager::FindObjectScanAll(host->BeConvoyGuid)) {
    AskAboutConvoy(T("BountyHunt_Forgive_BeConvoyer_Prompt_Title"),
                   T("BountyHunt_Forgive_BeConvoyer_Prompt", prisoner->ObjName),
                   [] { Tell(msg::CSForgiveBeConvoyer{}); });
  }
}

static bool IsHostIn(int64_t states) {
  const Player* host = GamePlayerManager::Instance().PlayerObj;
  return host && host->InState(states);
}
bool BountyHuntManager::IsPlayerInArrestState() { return IsHostIn(ActionState_Arrest); }
bool BountyHuntManager::IsPlayerInBeArrestedState() { return IsHostIn(ActionState_BeArrested); }

void BountyHuntManager::SetArrestInformation(int64_t convoyStartTime, int64_t beArrestedId,
                                             std::string beArrestedName) {
  ConvoyStartTime = convoyStartTime;
  BeArrestedId = beArrestedId;
  BeArrestedName = std::move(beArrestedName);
}

void BountyHuntManager::CheckBountyHuntArrestState() const {
  if (!IsPlayerInArrestState()) return;
  // ConvoyStartTime lies ahead while there is time to decide. After ClearArrestInformation it is
  // -1, so the difference is negative and no page opens.
  const int64_t left = ConvoyStartTime - ServerTimerTool::CurrentUTCJavaTime();
  if (left < 1) return;
  // The page takes an int, so a longer span is cut to INT32_MAX before the cast instead of
  // overflowing in it.
  OpenPage<ConvoyPromptPage>({.time = static_cast<int>(std::min<int64_t>(left, INT32_MAX)),
                              .beArrestedId = BeArrestedId,
                              .beArrestedName = BeArrestedName});
}
