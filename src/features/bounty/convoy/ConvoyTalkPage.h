#pragma once
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/pages/QXPage.h"

struct ConvoyTalkPageArgs {
  std::string beConvoyerChatTextId{};
};

class ConvoyTalkPageItem : public Component {
 public:
  void SetData(std::string_view textId);
  void SetSelected(bool selected) { selectedEffectAnchor.SetActive(selected); }

  std::string TextId;
  Callback<void(const std::string& textId)> onClick;

 private:
  void OnSelectButtonClick() { onClick(TextId); }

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
  void HandleTalkItemClick(const std::string& textId);
  void OnSendButtonClick();

  Ui<B3LoopVerticalScrollRect> list{this, "list"};
  std::string chosen;  // the id of its text
  Ui<Button> sendButton{this, "sendButton", &ConvoyTalkPage::OnSendButtonClick};
};
