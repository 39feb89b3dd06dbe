#pragma once
#include "features/friends/rows/FriendItem.h"
#include "ui/pages/QXPage.h"

// The friends whom the player may invite to be partners.
class PartnerFriendInfoPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:invitePartner";  // the server tells anew who can be invited
  static void Sample();
  void DoOpen() override;

 private:
  void RefreshPage();
  void ClickInviteBtn(int64_t playerId);
  void PlayEffect();

  Cell<FriendItem> friendItem{this, "friendItem"};
  int64_t friendId = 0;  // who was invited last
};
