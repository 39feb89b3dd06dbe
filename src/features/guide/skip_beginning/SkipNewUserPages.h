#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"
#include "ui/tweens/UGUITweens.h"

// How the player wants to begin: from the start, or as somebody who knows the game.
class SkipNewUserChossePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnClickNewUserRewBtn();
  void OnClickOldUserRewBtn();
  void OnClickMsg();
  void OnClickMsgPageClose();
  Routine Choose(bool isNewUser);

  Ui<UGUITweenAlpha> tweenAlpha{this, "tweenAlpha"};
  Ui<TextureKit> LeftTexture{this, "LeftTexture"}, RightTexture{this, "RightTexture"};
  Ui<CommonIcon> LeftCIcon{this, "LeftCIcon"}, RightCIcon{this, "RightCIcon"};
  Ui<Button> newUser{this, "newUser", &SkipNewUserChossePage::OnClickNewUserRewBtn};
  Ui<Button> oldUser{this, "oldUser", &SkipNewUserChossePage::OnClickOldUserRewBtn};
  Ui<Button> about{this, "about", &SkipNewUserChossePage::OnClickMsg};
  Ui<Node> MessagePage{this, "MessagePage"};
  Ui<Button> understood{this, "understood", &SkipNewUserChossePage::OnClickMsgPageClose};
};

// What an experienced player has missed: a story, then a few words. It opens before the player has left the beginning,
// and once more in the town behind it.
class SkipNewUserMessagePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnClickCloseBtn();

  Ui<CanvasGroup> cg{this, "cg"};
  Ui<Button> closeBtn{this, "closeBtn", &SkipNewUserMessagePage::OnClickCloseBtn};
};

// What the choice brings.
class SkipNewUserRewardGetPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Button> goOn{this, "goOn", &SkipNewUserRewardGetPage::Close};
};
