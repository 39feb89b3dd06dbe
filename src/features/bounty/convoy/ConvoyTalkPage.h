#pragma once
#include "ui/pages/QXPage.h"

struct ConvoyTalkPageArgs {
  std::string beConvoyerChatTextId{};
};

class ConvoyTalkPageItem : public Component {
 public:
  void SetData(std::string_view textId);
  void SetSelected(bool selected) { selectedEffectAnchor.SetActive(selected); }
  bool IsSelected() const { return selectedEffectAnchor->Active(); }

  std::string TextId;
  Callback<void(ConvoyTalkPageItem&)> onClick;

 private:
  void OnSelectButtonClick() { onClick(*this); }

  Ui<Button> button{this, "button", &ConvoyTalkPageItem::OnSelectButtonClick};
  Ui<Text> text{this, "text"};
  Ui<Node> selectedEffectAnchor{this, "selectedEffectAnchor"};
};

// All that can be answered on the way to prison.
class ConvoyTalkPage : public QXPage {
 public:
  using Parameter = ConvoyTalkPageArgs;
  static Parameter Sample() { return {}; }
  void DoOpen() override;

 private:
  void HandleTalkItemClick(ConvoyTalkPageItem& sender);
  void OnSendButtonClick();

  Cell<ConvoyTalkPageItem> talkItem{this, "talkItem"};
  Ui<Button> sendButton{this, "sendButton", &ConvoyTalkPage::OnSendButtonClick};
};
