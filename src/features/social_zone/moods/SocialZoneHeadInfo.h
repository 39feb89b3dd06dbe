/*
 * Declares the head that moods and messages share, which leaves deletion to its owner: the button
 * only calls the callback given to Init.
 */
#pragma once
#include "features/social_zone/moods/SocialZoneHeadIcon.h"

// The head of a mood or a message: who wrote it, and when.
class SocialZoneHeadInfo : public Component {
 public:
  void Init(Callback<void()> onClickDelete, bool usingSignText);
  void Reresh(const msg::HeadUserInfo& info, int64_t time, bool canDelete);
  void SetNewState(bool show) { newMark.SetActive(show); }

 private:
  // Init must have stored a callback before the button can be pressed, as it is called without a
  // check.
  void OnClickDelete() { onClickDeleteCallBack(); }

  Ui<SocialZoneHeadIcon> headIcon{this, "UIHeadIcon"};
  Ui<Text> nameText{this, "nameText"}, timeText{this, "timeText"};
  Maybe<Text> signText{this, "signText"};
  Ui<Button> deleteButton{this, "deleteButton", &SocialZoneHeadInfo::OnClickDelete};
  Maybe<Node> newMark{this, "New"};
  Callback<void()> onClickDeleteCallBack;
};
