/*
 * Holds the buttons, texts and marks that the tabs share, and one way back. The members are public
 * because the tabs reach them through SocialZoneTab::Top and attach their own actions; only the
 * back button is wired here. HideAll clears the bar before a tab switches on what it needs, and
 * ShowTitle replaces everything by a title and stores what the back button calls.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// The bar above the tabs. Each tab shows its own items of it, and says what they do.
class SocialZoneTop : public Component {
 public:
  // Switches off every child of `topItems`, whichever tab it belongs to, and the panel, which is
  // switched off separately.
  void HideAll();
  // Replaces the earlier way back, so only the latest caller's counts.
  void ShowTitle(const std::string& title, Callback<void()> back);  // alone, with a way back

  Ui<Node> topItems{this, "topItems"}, topMorePanel{this, "topMorePanel"};
  Ui<Text> topTitleText{this, "topTitleText"};
  Ui<Button> topBackButton{this, "topBackButton", &SocialZoneTop::GoBack};

  // Moods.
  Ui<Button> topMyButton{this, "topMyButton"}, topFriendButton{this, "topFriendButton"};
  Ui<Node> topMySelectedImage{this, "topMySelectedImage"}, topFriendSelectedImage{this, "topFriendSelectedImage"};
  Ui<Button> topPublishMoodButton{this, "topPublishMoodButton"}, topMoreButton{this, "topMoreButton"};
  Ui<Button> topFollowButton{this, "topFollowButton"}, topMessageButton{this, "topMessageButton"};
  Ui<Button> topMyZoneButton{this, "topMyZoneButton"}, topAddFollowButton{this, "topAddFollowButton"};
  Ui<Text> topAddFollowText{this, "topAddFollowText"}, topAddFriendText{this, "topAddFriendText"};
  Ui<Node> topAddFriendButton{this, "topAddFriendButton"};  // it only tells

  // Hot moods.
  Ui<Button> topAllServerButton{this, "topAllServerButton"}, topLocalServerButton{this, "topLocalServerButton"};
  Ui<Node> topAllServerSelectedImage{this, "topAllServerSelectedImage"};
  Ui<Node> topLocalServerSelectedImage{this, "topLocalServerSelectedImage"};

  // The board.
  Ui<Node> topBoardItems{this, "topBoardItems"}, topVisitEffect{this, "topVisitEffect"};
  Ui<Button> topStarButton{this, "topStarButton"}, topFlowerButton{this, "topFlowerButton"};
  Ui<Button> topPresentButton{this, "topPresentButton"}, topVisitButton{this, "topVisitButton"};
  Ui<Text> topStarNumText{this, "topStarNumText"}, topFlowerNumText{this, "topFlowerNumText"};
  Ui<Text> topPresentNumText{this, "topPresentNumText"};
  Ui<Button> topSendFlowerButton{this, "topSendFlowerButton"}, topLeaveMessageButton{this, "topLeaveMessageButton"};

 private:
  void GoBack() {
    // Called through a copy, because the callback may lead to another ShowTitle, which would
    // overwrite `back` while it is still running.
    const auto leave = back;
    leave();
  }
  Callback<void()> back;  // of the tab that is shown
};
