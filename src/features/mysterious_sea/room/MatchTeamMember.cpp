/*
 * Draws one place in the room and the clock of the search. Each change to a place stores its facts
 * first and then calls Refresh, which derives from them what is visible; only the model is handled
 * apart, in ShowModel. The clock keeps just its start tick, where zero means that no count runs.
 */
#include "features/mysterious_sea/room/MatchTeamMember.h"

#include "features/mysterious_sea/SeaClock.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableSailorModelBlo.h"
#include "tables/TableTextBlo.h"

static Class<MatchTeamMember> matchTeamMemberEntry{"MatchTeamMember"};
static Class<MatchCountTime> matchCountTimeEntry{"MatchCountTime"};

void MatchTeamMember::SetMember(Player who, bool leads) {
  player = std::move(who);
  isCaptain = leads;
  isReady = player->readyState == 1;
  nameText = player->nickName;
  levelText = T("Level_Num", int{player->level});
  Refresh();
  ShowModel(player->model);
}

void MatchTeamMember::ChangeToCaptain() {
  isCaptain = true;
  Refresh();
}

void MatchTeamMember::Remove(msg::MSeaRoomState roomState) {
  player = nullptr;
  isCaptain = isReady = false;
  // ClearModel has emptied the picture, so the number has to go too: otherwise a newcomer with the
  // same model would meet the early return in ShowModel and stay unseen.
  modelID = -1;
  model->ClearModel();
  SetMatching(roomState == msg::MSeaRoomState::MATCHING);
}

void MatchTeamMember::OnReady(bool ready) {
  isReady = ready;
  Refresh();
}

void MatchTeamMember::SetMatching(bool matching) {
  isMatching = matching;
  Refresh();
}

void MatchTeamMember::Refresh() {
  modelButton.SetActive(IsSet());
  captainImage.SetActive(isCaptain);
  memberReadyImage.SetActive(isReady);
  addFriendsButton.SetActive(!IsSet() && !isMatching);
  const bool waits = !IsSet() && isMatching;
  // Refresh runs on many changes that do not touch the dots; leaving here keeps their animation
  // from starting over.
  if (waiting->Active() == waits) return;
  waiting.SetActive(waits);
  if (waits) {
    dotAnimation->StartAnimation();
  } else {
    dotAnimation->StopAnimation();
  }
}

void MatchTeamMember::ShowModel(int modelId) {
  if (std::exchange(modelID, modelId) == modelId) return;
  const auto* row = TableSailorModelBlo::GetTableSailorModel(modelId);
  if (row) {
    model->SetModel(row->ModelRes, "_town", "UI");
  } else {
    model->ClearModel();
  }
}

void MatchCountTime::StartCount() {
  startTick = ServerTimerTool::CurrentUTCJavaTime();
  node.SetActive(true);
}

void MatchCountTime::StopCount() {
  startTick = 0;
  node.SetActive(false);
}

void MatchCountTime::OnFrame() {
  // Should the server time be set back behind startTick, the count shows zero and not a negative
  // time.
  if (IsStart()) timeText = SeaClock(std::max<int64_t>(0, ServerTimerTool::CurrentUTCJavaTime() - startTick));
}

template ClassInfo& ClassInfo::Of<MatchTeamMember>();
template ClassInfo& ClassInfo::Of<MatchCountTime>();
