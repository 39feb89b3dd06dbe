/*
 * Takes text with emojis and links and sends it to the world channel. Emojis and links arrive
 * through two events, and ExpressionInputAssembly works each into the text typed so far. OnSend
 * checks the text, assembles and sends it, closes the page and then calls what was stored in
 * OnClosePanel.
 */
#include "features/chat/BroadcastInputPage.h"

#include "base/Text.h"
#include "data/player/PlayerData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/Events.h"
#include "features/chat/ExpressionInputAssembly.h"
#include "features/chat/ExpressionInputPageParams.h"
#include "features/chat/GameInterface.h"
#include "features/chat/messages/TextChatMsg.h"
#include "framework/time/ServerTimerTool.h"
#include "framework/tools/ClassExtend.h"
#include "tables/TableConfig.h"

static PageClass<BroadcastInputPage> broadcastInputPageEntry{"BroadcastInputPage", PopUp};

void BroadcastInputPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_CHAT_INPUT_NEW_EMOJI, &BroadcastInputPage::InputNewEmoji);
  On(CommonEvent::ON_CHAT_INPUT_NEW_LINK, &BroadcastInputPage::InputNewLink);
  inputField = "";
}

void BroadcastInputPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  OnClosePanel = nullptr;
}

void BroadcastInputPage::OnFrame() {
  const auto count = textLimit->GetWordCount();
  // The exchange stores the new count and returns the old one, so the label is written only when
  // one of the two numbers has changed.
  if (std::exchange(counted, count) != count) wordCount = fmt::format("{}/{}", count.first, count.second);
}

void BroadcastInputPage::InputNewEmoji(int type, int number) {
  inputField = ExpressionInputAssembly::AddEmoji(inputField->GetText(), type, number);
}
void BroadcastInputPage::InputNewLink(const ExpressionInputLink& link) {
  inputField = ExpressionInputAssembly::AddLink(inputField->GetText(), link);
}

void BroadcastInputPage::OnExpression() {
  OpenPage("ExpressionInputPage", ExpressionInputPageParams{DonotShowExpression::EEAndP, {0, -197.6f, 0}});
}

void BroadcastInputPage::OnSend() {
  if (GameInterface::IsChatGagged()) return;
  const std::string typed = inputField->GetText();
  if (text::IsBlank(typed)) return Tip(T("ChannelChat_NoInput"));
  // The length is checked on the text as typed, before it is trimmed and before emojis and links
  // are assembled.
  if (!IsLegalLength(typed, -1, TableConfig::chatChannelMaxLen)) return Tip(T("ChatMsgTooLong"));
  const std::string words = ExpressionInputAssembly::GetAssemblyItemString(text::Trim(typed));
  ChatMsgData::CSSendChannelChatRequest(
      ChatType::Chanel_World,
      std::make_shared<TextChatMsg>(Me().playerId, ServerTimerTool::CurrentUTCJavaTime(), words, true));
  // Copied before closing, since DoClose clears the field; the copy can still be called once the
  // page is closed.
  const auto whenSent = OnClosePanel;
  Close();
  whenSent();
  ExpressionInputAssembly::Clear();
}
