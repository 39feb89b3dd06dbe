#pragma once
#include "engine/lists/InfiniteList.h"
#include "engine/widgets/Choices.h"
#include "features/chat/emojis/ExpressionEmojiItem.h"
#include "features/chat/ExpressionInputPageParams.h"
#include "ui/pages/QXPage.h"

enum class ExpressionType { None = -1, Emoji, Item, Position };

// "ExpressionInputPage": emojis, links to things of the player's, and where the player is, for whatever is being
// written. It tells by events what was chosen:
//   On(CommonEvent::ON_CHAT_INPUT_NEW_EMOJI, [this](int type, int id) { input = ExpressionInputAssembly::AddEmoji(...);
//   }); On(CommonEvent::ON_CHAT_INPUT_NEW_LINK, [this](const ExpressionInputLink& link) { ... });
//   On(CommonEvent::ON_CHAT_SEND_CHAT_MSG_DIRECT, [this](ChatLinkType kind, const std::string& words) { ... });
class ExpressionInputPage : public QXPage {
 public:
  using Parameter = ExpressionInputPageParams;

  void DoOpen() override;

 private:
  void ClickExpressionBtn(ExpressionType type);
  void ShowEmojis();
  void ShowItems();
  static void SendPosition();

  Ui<Button> BackgroudGO{this, "BackgroudGO", &ExpressionInputPage::Close};
  Ui<Node> content{this, "content"};
  Choices<Toggle> ExpressionBtns{this, "ExpressionBtns", 3, &ExpressionInputPage::ClickExpressionBtn};
  Ui<Node> emojiTab{this, "emojiTab"}, itemTab{this, "itemTab"};
  Cell<ExpressionEmojiItem> emoji{this, "emoji"};
  Ui<InfiniteList> items{this, "items"};
};
