#pragma once
#include <set>

#include "engine/lists/InfiniteList.h"
#include "features/mysterious_sea/room/LazyButtonList.h"
#include "features/mysterious_sea/room/MatchTeamMember.h"
#include "ui/icons/CommonIcon.h"
#include "ui/LazyMessage.h"
#include "ui/pages/QXPage.h"

class STImplementBase;

struct MysteriousSeaTeamParam {
  bool captain = false;  // founds a room
  bool friend_ = false;  // joins that of the friend who invited them
};

// The room where up to three players gather for the mysterious sea. What its buttons do is up to the player's role,
// which changes with what the server tells of the room.
class MysteriousSeaTeam : public QXPage {
 public:
  static constexpr auto Intended = "fight:matchButton";  // who leaves it has left the room
  using Parameter = MysteriousSeaTeamParam;
  static Parameter Sample() { return {.captain = true}; }
  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;

  // For the roles.
  template <class Role>
  std::shared_ptr<Role> ChangeImplement() {
    const auto role = std::make_shared<Role>(*this);
    implement = role;
    role->OnChangeImplement();
    return role;
  }
  void PlaceSelf(bool leads);
  MatchTeamMember& SelfSlot() const { return teamMembers[1]; }
  MatchTeamMember* FindMember(int64_t playerId) const;
  int MemberCount() const;
  bool IfRoomFull() const { return MemberCount() == teamMembers.Count(); }
  bool AreOthersReady() const;
  bool InMatching() const { return isMatching; }
  void SetMatching(bool matching);
  void OpenFriendsWnd();
  void ShowMember(int slot);
  void PushMessage(const char* key) { lazyMessage.PushMessage(key, TableType::TableText); }
  void Leave();  // and tells the server

  Ui<Button> matchButton{this, "matchButton", &MysteriousSeaTeam::OnMatchButton};
  Ui<Button> beginChallengeButton{this, "beginChallengeButton", &MysteriousSeaTeam::OnEnterMysteriousSea};
  Ui<Button> readyChallengeButton{this, "readyChallengeButton", &MysteriousSeaTeam::OnReadyButton};
  LazyButtonList lazyButtonList;

 private:
  void OnFrame() override;
  std::shared_ptr<STImplementBase> View() const { return implement; }  // held while it acts: it may change itself
  void Listen();
  void UpdateRoomInfo(const msg::SCMSeaUpdateRoomInfo& room);

  void OnMatchButton();
  void OnReadyButton();
  void OnEnterMysteriousSea();
  void OnClickKickMember();
  void OnCloseRoom();
  void OnOpenTeamPacket();
  void OnCloseAddFriends() { addFriendsObj.SetActive(false); }
  void OnClickCloseMemberInfo() { playerInfoObj.SetActive(false); }

  Ui<Text> challengeTarget{this, "challengeTarget"};
  UiList<MatchTeamMember> teamMembers{this, "teamMembers"};
  Ui<MatchCountTime> countTime{this, "countTime"};
  Ui<Button> teamItem{this, "teamItem", &MysteriousSeaTeam::OnOpenTeamPacket};
  Ui<Button> closeBtn{this, "closeBtn", &MysteriousSeaTeam::OnCloseRoom};
  Ui<Node> addFriendsObj{this, "addFriendsObj"}, playerInfoObj{this, "playerInfoObj"};
  Ui<Button> closeFriendsBtn{this, "closeFriendsBtn", &MysteriousSeaTeam::OnCloseAddFriends};
  Ui<Button> closeInfoBtn{this, "closeInfoBtn", &MysteriousSeaTeam::OnClickCloseMemberInfo};
  Ui<InfiniteList> friendsScrollView{this, "friendsScrollView"};
  Ui<CommonIcon> playerIcon{this, "playerIcon"};
  Ui<Text> playerName{this, "playerName"};
  Ui<Button> kickButton{this, "kickButton", &MysteriousSeaTeam::OnClickKickMember};

  std::shared_ptr<STImplementBase> implement;
  bool isMatching = false;
  int64_t shownMember = 0;
  std::set<int64_t> invited;  // since the list of friends was opened
  LazyMessage lazyMessage;
};
