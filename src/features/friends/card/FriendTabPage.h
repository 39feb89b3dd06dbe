#pragma once
#include "data/friends/FriendTabPageParams.h"
#include "engine/widgets/Choices.h"
#include "features/friends/UIPlayerInfoMenu.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// What a card offers, in the order of its buttons.
enum class FriendTabBtnType : uint16_t {
  TmpLeaveOrReturn,
  SendInfo,
  CheckInfo,
  AddFriend,
  Up2Leader,
  ApplyLeader,
  CallFollow,
  KickMember,
  LeaveTeam,
  DreamLand,
  Face2FaceDeal,
  Invite2Team,
  ApplyFor2Team,
  WannaToFight,
  PutInBlacklist,
  Report,
  UnionTransferPresident,
  UnionAppointVicePresident,
  KickedOutOfUnion,
  UnionUnVicePresident,
  Invite2Union,
  Apply2Union,
  CancelTransferPresident,
  HomeLand,
  TransferLeader,
  PartnerKick,
  Count
};

// Whose card it is, and how it was asked for.
struct PlayerCardParams : FriendTabPageParams {
  UIPlayerInfoMenu info{};
};

// The card of another player, wherever one is touched: who they are, and what the player may do about them there.
//   CommonMethod::SendOtherPlayerInfoMsg(serverId, playerId, {.tabType = FriendTabOpenType::ClickUnionMember});
class FriendTabPage : public QXPage {
 public:
  using Parameter = PlayerCardParams;
  static Parameter Sample();
  static std::vector<FriendTabBtnType> AnalyseLayout(const PlayerCardParams& card);

  void DoOpen() override;
  void DoReopen() override { DoOpen(); }  // somebody else is touched
  void DoClose(bool immediately) override;

 private:
  void OnPress(int which);
  void UpdateLayoutBtn();
  void UpdatePlayerInfos();
  void SetHeroIcon();
  void CalUIPositionEx();
  void OnBeside() { Close(); }
  void OnBtnOrganizeTeam();
  void OnBtnBroadcast();

  Ui<Button> beside{this, "beside", &FriendTabPage::OnBeside};
  Ui<Node> mask{this, "mask"};
  Ui<Rect> content{this, "content"};
  Ui<CommonIcon> headIcon{this, "headIcon"};
  Ui<Text> playerNameTxt{this, "playerNameTxt"}, guildNameTxt{this, "guildNameTxt"};
  Ui<Text> fightValueTxt{this, "fightValueTxt"}, playerLv{this, "playerLv"};
  Ui<Node> ofTeam{this, "ofTeam"};  // for its leader
  Ui<Button> organizeTeam{this, "organizeTeam", &FriendTabPage::OnBtnOrganizeTeam};
  Ui<Button> broadcast{this, "broadcast", &FriendTabPage::OnBtnBroadcast};
  Choices<Button> tabBtns{this, "tabBtns", static_cast<int>(FriendTabBtnType::Count), &FriendTabPage::OnPress};
  PlayerCardParams card;
};
