/*
 * Lets the player edit their online state and offline reply: opening fills the widgets from
 * FriendData's setting, and OK sends the changes.
 */
#include "features/friends/boxes/MessageBox_OnlineState.h"

#include "base/Text.h"
#include "features/friends/FriendData.h"

static PageClass<MessageBox_OnlineState> messageBoxOnlineStateEntry{"MessageBox_OnlineState", PopUp};

// Blank words stand for the default reply, both when shown and when sent.
static std::string ReplyOr(std::string_view words) {
  return text::IsBlank(words) ? T("OfflineAutoReply") : std::string(words);
}

void MessageBox_OnlineState::DoOpen() {
  QXPage::DoOpen();
  const auto& setting = FriendData::GetFriendData().setting;
  for (int i = 0; i < onlineToggle.Count(); ++i) onlineToggle[i].SetQuiet(i == setting.selfState);
  autoMsgOfflineToggle->SetQuiet(setting.offlineReply);
  OfflineText = ReplyOr(setting.offlineReplyContent);
}

void MessageBox_OnlineState::OnOKBtnClick() {
  const auto& setting = FriendData::GetFriendData().setting;
  // The widgets are read before the page closes. Toggle 1 gives state 1, anything else 0.
  const msg::CSModifySetting wanted{.selfState = onlineToggle[1].On() ? 1 : 0,
                                    .offlineReply = autoMsgOfflineToggle->On(),
                                    .offlineReplyContent = ReplyOr(OfflineText->GetText())};
  // The stored reply goes through ReplyOr too: if it is blank, the field showed the default text,
  // and pressing OK without an edit must not count as a change.
  const bool isChanged = wanted.selfState != setting.selfState || wanted.offlineReply != setting.offlineReply ||
                         wanted.offlineReplyContent != ReplyOr(setting.offlineReplyContent);
  Close();
  if (isChanged) Ask(wanted);
}
