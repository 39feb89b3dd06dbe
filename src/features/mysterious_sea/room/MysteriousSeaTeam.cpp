/*
 * Runs the room page: it holds the places, the matching state and the small windows, and passes
 * clicks and server messages on to the role object behind View(). DoOpen empties the room,
 * listens, picks the first role and lets it send its request. From then on, news of the room
 * change the places first and reach the role second, which may put another role in its stead.
 */
#include "features/mysterious_sea/room/MysteriousSeaTeam.h"

#include "base/Find.h"
#include "data/player/PlayerData.h"
#include "features/friends/FriendData.h"
#include "features/mysterious_sea/MysteriousSeaCommon.h"
#include "features/mysterious_sea/room/STFriendsCell.h"
#include "features/mysterious_sea/room/STImplements.h"
#include "protocol/system.h"
#include "scene/objects/GamePlayerManager.h"

static PageClass<MysteriousSeaTeam> mysteriousSeaTeamEntry{"MysteriousSeaTeam"};

void MysteriousSeaTeam::OnCreate() {
  for (int slot = 0; slot < teamMembers.Count(); ++slot) {
    // View() is asked at the time of the click, not here, so the press reaches the role the player
    // has by then; no role exists yet when the page is created.
    teamMembers[slot].invites = [this] { View()->OnClickInviteFriend(); };
    teamMembers[slot].shows = [this, slot] { View()->OnClickTeamMember(slot); };
  }
}

void MysteriousSeaTeam::DoOpen() {
  QXPage::DoOpen();
  challengeTarget = Data<MysteriousSeaCommon>().LevelName();
  for (const auto* hidden : {&matchButton, &beginChallengeButton, &readyChallengeButton}) hidden->SetActive(false);
  for (const auto* window : {&addFriendsObj, &playerInfoObj}) window->SetActive(false);
  // Places left filled from an earlier opening would count in MemberCount and be found by
  // FindMember.
  for (const auto& member : teamMembers) member->Remove(msg::MSeaRoomState::NOTMATCH);
  SetMatching(false);
  Listen();
  const auto param = Param<Parameter>();
  if (param.captain) {
    implement = std::make_shared<STImplementCaptain>(*this);
  } else {
    implement = std::make_shared<STImplementWaiting>(*this, param.friend_);
  }
  // Comes last because InitUI sends a request, and the answer needs both the listeners and the
  // role to be in place.
  implement->InitUI();
}

void MysteriousSeaTeam::DoClose(bool immediately) {
  View()->Close();
  lazyMessage.Clear();
  QXPage::DoClose(immediately);
}

void MysteriousSeaTeam::Listen() {
  On([this](const msg::SCMSeaCreateRoom&) { View()->ReceiveSCMSeaCreateRoom(); });
  On([this](const msg::SCMSeaMatch&) { View()->ReceiveSCMSeaMatch(); });
  On([this](const msg::SCMSeaCancelMatch& told) { View()->ReceiveSCMSeaCancelMatch(told); });
  On([this](const msg::SCMSeaRoomReady& told) { View()->ReceiveSCMSeaRoomReady(told); });
  On([this](const msg::SCMSeaKickPlayer&) { View()->ReceiveSCMSeaKickPlayer(); });
  On([this](const msg::SCMSeaUpdateRoomInfo& room) {
    // The places must be up to date before the role hears of it: the captain's buttons depend on
    // MemberCount and IfRoomFull.
    UpdateRoomInfo(room);
    View()->ReceiveSCMSeaUpdateRoomInfo(room);
  });
  On([this](const msg::ErrorMessage& refusal) { View()->ReceiveRefusal(refusal.opcode); });
  // It does not come back after the way into the sea: opening it founds a room.
  On([this](const msg::SCCreateMSea&) { PageManager::Instance().ClosePage(Name(), true); });
}

void MysteriousSeaTeam::OnFrame() {
  lazyButtonList.Update();
  lazyMessage.Update();
}

// Puts the player into the middle place before the server lists them. UpdateRoomInfo then finds
// their id there and leaves them where they are. Without a player object in the scene the place
// stays free.
void MysteriousSeaTeam::PlaceSelf(bool leads) {
  const Player* self = GamePlayerManager::Instance().PlayerObj;
  if (!self) return;
  SelfSlot().SetMember(msg::MSeaMatchPlayerInfo{.playerId = Me().playerId,
                                                .level = Me().level,
                                                .nickName = Me().playerName,
                                                .heroId = self->HeroID,
                                                .model = self->ModelId},
                       leads);
}

// Gives null if nobody in the room has that id. Free places take part in the search with the id
// -1.
MatchTeamMember* MysteriousSeaTeam::FindMember(int64_t playerId) const {
  const auto found = std::ranges::find(teamMembers, playerId, [](const auto& member) { return member->PlayerID(); });
  return found == teamMembers.end() ? nullptr : found->Get();
}

int MysteriousSeaTeam::MemberCount() const {
  return static_cast<int>(std::ranges::count_if(teamMembers, [](const auto& member) { return member->IsSet(); }));
}

// The player's own place and free ones do not hold anybody up, so the answer is also true for a
// player who is alone.
bool MysteriousSeaTeam::AreOthersReady() const {
  return std::ranges::all_of(teamMembers, [this](const auto& member) {
    return member == &SelfSlot() || !member->IsSet() || member->GetReady();
  });
}

void MysteriousSeaTeam::SetMatching(bool matching) {
  isMatching = matching;
  for (const auto& member : teamMembers) {
    if (matching) {
      member->OnStartMatch();
    } else {
      member->OnStopMatch();
    }
  }
  if (!matching) {
    // Room news call this again and again during a search; StartCount is skipped while the count
    // runs, or the time shown would fall back to zero.
    countTime->StopCount();
  } else if (!countTime->IsStart()) {
    countTime->StartCount();
  }
}

// Who stays keeps their place, and newcomers take the free ones in order.
void MysteriousSeaTeam::UpdateRoomInfo(const msg::SCMSeaUpdateRoomInfo& room) {
  const auto& players = room.playerInfos;
  // Leavers go first so that their places are free for newcomers of the same message. With 7, 5, 9
  // in the places and 5, 9, 8 in the message, 7 is removed, 5 and 9 stay, and 8 takes the first
  // place.
  for (const auto& member : teamMembers) {
    if (member->IsSet() && !Find(players, &msg::MSeaMatchPlayerInfo::playerId, member->PlayerID()))
      member->Remove(room.roomState);
  }
  for (const auto& player : players) {
    const bool leads = player->playerId == room.leaderId;
    if (auto* known = FindMember(player->playerId)) {
      if (leads) known->ChangeToCaptain();
      // SetMember is not called again for those already here, so their ready mark remains; changes
      // to it come with SCMSeaRoomReady.
      continue;
    }
    const auto free = std::ranges::find_if(teamMembers, [](const auto& member) { return !member->IsSet(); });
    if (free != teamMembers.end()) (*free)->SetMember(player, leads);
  }
  // A full room does not count as matching, even if the message says so. This also settles the
  // matching state that Remove has just set above.
  SetMatching(room.roomState == msg::MSeaRoomState::MATCHING && !IfRoomFull());
}

void MysteriousSeaTeam::OpenFriendsWnd() {
  if (isMatching || IfRoomFull()) return;
  std::vector<msg::Ref<msg::FriendInfo>> free;
  for (const Contacter* known : FriendData::GetOnlineDoubleFriends()) {
    if (!FindMember(known->Friend->playerId)) free.push_back(known->Friend);
  }
  if (free.empty()) return PushMessage("MSeaTeam_NoFriends");
  // Starting afresh lets a friend be asked again each time the window opens.
  invited.clear();
  addFriendsObj.SetActive(true);
  friendsScrollView.Show(free, [this](STFriendsCell& cell, const auto& person) {
    const auto& sea = Data<MysteriousSeaCommon>();
    const int64_t id = person->playerId;
    // The cell only knows what it is given, so `invited` is what keeps the button disabled when a
    // cell is filled again for the same friend.
    cell.SetData(*person, person->playerLevel >= sea.LevelLimit(), invited.contains(id));
    cell.asksWhyNot = [this] { PushMessage("MSeaTeam_FriendLevelNotEnough"); };
    cell.invites = [this, id] {
      invited.insert(id);
      Tell(msg::CSMSeaInviteFriend{.friendId = id, .mSeaId = Data<MysteriousSeaCommon>().SelectedLevel});
    };
  });
}

void MysteriousSeaTeam::ShowMember(int slot) {
  const auto& who = teamMembers[slot].Who();
  // Leaving out the player's own place also means that shownMember, which the kick button uses, is
  // not set to their own id.
  if (!who || who->playerId == Me().playerId) return;
  shownMember = who->playerId;
  playerInfoObj.SetActive(true);
  playerIcon->SetData(who->heroId, msg::ItemBaseType::HERO, who->level, {.isClickDesc = false});
  playerName = who->nickName;
}

void MysteriousSeaTeam::OnClickKickMember() {
  // The place is not emptied here; that happens once the room info arrives without this player.
  Tell(msg::CSMSeaKickPlayer{.beKickedId = shownMember});
  playerInfoObj.SetActive(false);
}

void MysteriousSeaTeam::Leave() {
  // Type 0 goes with leaving the room, while the captain sends type 1 to end the search and stay.
  Tell(msg::CSMSeaCancelMatch{.cancelType = 0});
  Close();
}

void MysteriousSeaTeam::OnOpenTeamPacket() {
  std::vector<MatchTeamMember::Player> members;
  for (const auto& member : teamMembers) {
    if (member->IsSet()) members.push_back(member->Who());
  }
  OpenPage("TeamEquipPage", members);
}

void MysteriousSeaTeam::OnMatchButton() {
  // One button serves both ways, and the matching state decides which request the role is asked
  // for.
  if (isMatching) return View()->OnCancelMatch();
  View()->OnStartMatch();
}
// Asks for the opposite of the present mark.
void MysteriousSeaTeam::OnReadyButton() { View()->OnGetReady(!SelfSlot().GetReady()); }
void MysteriousSeaTeam::OnEnterMysteriousSea() { View()->OnEnterMysteriousSea(); }
void MysteriousSeaTeam::OnCloseRoom() { View()->OnCloseRoom(); }
