/*
 * Gives the room's buttons and server messages their meaning for each role. A waiting player
 * becomes captain or member with the first room info, and a member becomes captain when the
 * leader's id is their own; a captain stays one. Roles send requests with Tell and mostly leave
 * the page as it is until the reply comes. When ChangeImplement swaps the role, the old one is
 * still running its method and lives on only through the pointer that View() returned.
 */
#include "features/mysterious_sea/room/STImplements.h"

#include "data/player/PlayerData.h"
#include "features/mysterious_sea/MysteriousSeaCommon.h"
#include "ui/MessageBoxManager.h"

static MysteriousSeaCommon& Sea() { return Data<MysteriousSeaCommon>(); }

static void ShowRoomBox(const char* key, BoxType type, Callback<void(int)> answered) {
  MessageBoxManager::CreateMessageBox({.title = T("team_target_5"),
                                       .content = T(key),
                                       .callback = std::move(answered),
                                       .destorySame = true,
                                       .boxType = type});
}

void STImplementBase::Close() { MessageBoxManager::CloseMesasgeBox(MessageBoxManager::MessageBoxType::MessageBox); }

void STImplementCaptain::InitUI() {
  page.PlaceSelf(true);
  Tell(msg::CSMSeaCreateRoom{.mSeaId = Sea().SelectedLevel});
}

void STImplementCaptain::ReceiveSCMSeaCreateRoom() {
  // ShowButtons can enable this button but not disable it, so it is disabled first: a captain
  // alone cannot begin, and the second member opens it.
  page.beginChallengeButton->SetInteractable(false);
  ShowButtons();
}

void STImplementCaptain::ReceiveRefusal(int replyId) {
  if (replyId != msg::SCMSeaCreateRoom::Id) return;
  // Has to be set before the page closes, because closing calls Close() on this role, which reads
  // it.
  isRefused = true;
  page.Close();  // there is no room
}

void STImplementCaptain::Close() {
  if (!isRefused) STImplementBase::Close();  // else the box that is open says why
}

void STImplementCaptain::ShowButtons() {
  page.matchButton.SetActive(true);
  page.matchButton->SetInteractable(!page.IfRoomFull());
  page.matchButton = T(page.InMatching() ? "MSeaTeam_CancelMatch" : "MSeaTeam_Match");
  page.beginChallengeButton.SetActive(true);
  if (page.MemberCount() > 1) page.beginChallengeButton->SetInteractable(true);  // and stays so if they leave
  page.readyChallengeButton.SetActive(false);
}

void STImplementCaptain::OnStartMatch() {
  page.lazyButtonList.OnClickButton(*page.matchButton);
  Tell(msg::CSMSeaMatch{.mSeaId = Sea().SelectedLevel, .matchType = 1});
}

void STImplementCaptain::OnCancelMatch() {
  page.lazyButtonList.OnClickButton(*page.matchButton);
  Tell(msg::CSMSeaCancelMatch{.cancelType = 1});
}

void STImplementCaptain::ReceiveSCMSeaMatch() {
  page.SetMatching(true);
  // Ends the rest early, as the reply is here. It must come before ShowButtons: RemoveButton
  // enables the button, and ShowButtons may have to disable it again for a full room.
  page.lazyButtonList.RemoveButton(*page.matchButton);
  ShowButtons();
}

void STImplementCaptain::ReceiveSCMSeaCancelMatch(const msg::SCMSeaCancelMatch&) {
  page.SetMatching(false);
  page.lazyButtonList.RemoveButton(*page.matchButton);
  ShowButtons();
}

void STImplementCaptain::ReceiveSCMSeaRoomReady(const msg::SCMSeaRoomReady& told) {
  // The captain's own ready state gets no mark; for an id that is not in the room there is nothing
  // to do either.
  auto* member = told.playerId == Me().playerId ? nullptr : page.FindMember(told.playerId);
  if (member) member->OnReady(told.readyState == 1);
}

// The captain is ready last: the server begins once everybody is.
void STImplementCaptain::OnEnterMysteriousSea() {
  if (page.InMatching()) return page.PushMessage("MSeaTeam_CannotEnterWhenMatching");
  constexpr bool untilTheRoomChanges = true;
  // Time alone does not enable this button again. ShowButtons does, when it next runs with more
  // than one member in the room.
  page.lazyButtonList.OnClickButton(*page.beginChallengeButton, untilTheRoomChanges);
  Tell(msg::CSMSeaRoomReady{.readyState = 1});
  if (!page.AreOthersReady()) ShowRoomBox("MSeaTeam_WaitingForOthersReady", BoxType::OneButtom, {});
}

void STImplementCaptain::OnCloseRoom() {
  if (page.InMatching()) {
    page.PushMessage("MSeaTeam_CaptainCannotLevel");
  } else {
    page.Leave();
  }
}

void STImplementMember::OnChangeImplement() {
  page.readyChallengeButton.SetActive(true);
  ShowReady(page.SelfSlot().GetReady());
}

void STImplementMember::ShowReady(bool ready) {
  page.SelfSlot().OnReady(ready);
  page.readyChallengeButton = T(ready ? "MSeaTeam_CancelReady" : "MSeaTeam_GetReady");
}

void STImplementMember::OnGetReady(bool ready) {
  page.lazyButtonList.OnClickButton(*page.readyChallengeButton);
  // The mark and the label change only when the server repeats the state in
  // ReceiveSCMSeaRoomReady.
  Tell(msg::CSMSeaRoomReady{.readyState = ready});
}

void STImplementMember::ReceiveSCMSeaCancelMatch(const msg::SCMSeaCancelMatch& told) {
  // Other types leave the search on show.
  if (told.cancelType == 1) page.SetMatching(false);
}

void STImplementMember::ReceiveSCMSeaRoomReady(const msg::SCMSeaRoomReady& told) {
  const bool isReady = told.readyState == 1;
  if (told.playerId == Me().playerId) {
    page.lazyButtonList.RemoveButton(*page.readyChallengeButton);
    return ShowReady(isReady);
  }
  if (auto* member = page.FindMember(told.playerId)) member->OnReady(isReady);
  // The captain being ready means that they want to begin, so a member who is not ready is asked.
  // The answer goes out as the ready state itself, and the callback holds nothing of this role,
  // which may be replaced by then.
  if (told.playerId == leaderId && !page.SelfSlot().GetReady()) {
    ShowRoomBox("MSeaTeam_AskGetReady", BoxType::TwoButtom,
                [](int answer) { Tell(msg::CSMSeaRoomReady{.readyState = answer}); });
  }
}

void STImplementMember::ReceiveSCMSeaUpdateRoomInfo(const msg::SCMSeaUpdateRoomInfo& room) {
  leaderId = room.leaderId;
  if (leaderId == Me().playerId) page.ChangeImplement<STImplementCaptain>();
}

void STImplementWaiting::InitUI() {
  page.SetMatching(true);
  page.PlaceSelf(false);
  // Type 0 queues a single player, whereas the captain's search for a whole room uses type 1.
  if (!isInvited) return Tell(msg::CSMSeaMatch{.mSeaId = Sea().SelectedLevel, .matchType = 0});
  Sea().ClearFriendState();
  Tell(msg::CSMSeaEnterRoom{});
}

void STImplementWaiting::ReceiveSCMSeaUpdateRoomInfo(const msg::SCMSeaUpdateRoomInfo& room) {
  const bool leads = room.leaderId == Me().playerId;
  if (leads) {
    page.ChangeImplement<STImplementCaptain>();
  } else {
    // The page gives the message only to the role it had, so it is handed on here; without it the
    // new member would not know leaderId and would miss the captain's call to get ready.
    page.ChangeImplement<STImplementMember>()->ReceiveSCMSeaUpdateRoomInfo(room);
  }
}

void STImplementWaiting::ReceiveRefusal(int replyId) {
  // One reply belongs to the queue, the other to entering a friend's room.
  if (replyId == msg::SCMSeaMatch::Id || replyId == msg::SCMSeaUpdateRoomInfo::Id) page.Close();  // nobody will come
}
