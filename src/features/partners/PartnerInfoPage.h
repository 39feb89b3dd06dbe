/*
 * Declares the tab that lists the partners next to their message board. The member cells and the
 * invitation buttons share the same five places, and RefreshPartnerInfo decides for each place
 * which of the two is seen.
 */
#pragma once
#include "engine/widgets/Choices.h"
#include "features/friends/rows/MemberInfoItem.h"

// The tab with the partners themselves: five places, their board, and what the player can do about both.
class PartnerInfoPage : public Component {
 public:
  // Has to be called whenever the partner data changes, as the tab subscribes to no event itself.
  void RefreshPage();

 private:
  void RefreshMessageBoard();
  void RefreshPartnerInfo();
  void ClickInviteFriendsBtn();
  // Which free place was clicked does not matter, as each leads to the same request.
  void ClickFreePlace(int) { ClickInviteFriendsBtn(); }
  void ClickOutPartnerBtn() { Run(LeaveAfterQuestion()); }
  Routine LeaveAfterQuestion();
  void ClickWriteMessageBtn();
  void ClickDetail();

  Ui<TextureKit> headIcon{this, "headIcon"};
  Ui<Node> leaderIcon{this, "leaderIcon"};
  Ui<Text> playerName{this, "playerName"}, partnerNum{this, "partnerNum"}, messageBoard{this, "messageBoard"};
  Ui<Button> detailBtn{this, "detailBtn", &PartnerInfoPage::ClickDetail};
  Ui<Button> inviteBtn{this, "inviteBtn", &PartnerInfoPage::ClickInviteFriendsBtn};
  Ui<Button> btn{this, "btn", &PartnerInfoPage::ClickOutPartnerBtn};
  Ui<Button> writeBtn{this, "writeBtn", &PartnerInfoPage::ClickWriteMessageBtn};
  Cell<MemberInfoItem> memberInfoPanel{this, "memberInfoPanel"};
  // The 5 also limits how many members are shown and is the total in partnerNum.
  Choices<Button> invitePanel{this, "invitePanel", 5, &PartnerInfoPage::ClickFreePlace};
};
