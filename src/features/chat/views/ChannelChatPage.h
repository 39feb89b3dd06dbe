#pragma once
#include "features/chat/views/ContactChatTab.h"
#include "ui/tweens/UGUITweens.h"

// "UIChannelPage": the public channels. It slides in beside the scene, which moves aside so that the player stays in
// view.
class ChannelChatPage : public QXPage {
 public:
  using Parameter = ChannelChatPageParam;

  void OnCreate() override;
  void OnDisable() override;
  void DoOpen() override;
  void DoReopen() override;
  void DoClose(bool immediately) override;

 private:
  void ShowWanted();
  void ClickChannelType(ChatType channel);
  void ShowTabs();
  void RefreshSetting();
  void OnAutoPlayToggle(bool isOn);
  void OnBroadCast();
  void OnSocialBtn();
  void SlideIn();
  void OnClose();

  Ui<UGUITweenPosition> pageAnim{this, "pageAnim"};
  Ui<Node> bgRect{this, "bgRect"};  // as wide as what it covers of the screen
  UiList<Toggle> ChannelTabBtns{this, "ChannelTabBtns", 9};
  Ui<ContactChatTab> chatTab{this, "chatTab"};
  Ui<Toggle> AutoPlayToggle{this, "AutoPlayToggle", &ChannelChatPage::OnAutoPlayToggle};
  Ui<Text> AutoPlayText{this, "AutoPlayText"};
  Ui<Node> autoPlayObj{this, "autoPlayObj"};
  Ui<Button> BroadcastBtn{this, "BroadcastBtn", &ChannelChatPage::OnBroadCast};
  Ui<Button> SocialBtn{this, "SocialBtn", &ChannelChatPage::OnSocialBtn};
  Ui<Button> CloseBtn{this, "CloseBtn", &ChannelChatPage::OnClose};

  ChatType curChannel = ChatType::Chanel_World;
  bool movesScene = true;
};
