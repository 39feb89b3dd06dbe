/*
 * Shows the channel switches as they are stored and sends the whole set on OK; cancelling sends
 * nothing.
 */
#include "features/chat/views/ChannelSettingPage.h"

#include "features/chat/ChatMsgData.h"

static PageClass<ChannelSettingPage> channelSettingPageEntry{"ChannelSettingPage", PopUp};

void ChannelSettingPage::DoOpen() {
  QXPage::DoOpen();
  const auto switches = ChatMsgData::GetChatMsgData().GetChannelSettingData();
  // The shorter of the two lists sets the limit, so surplus toggles keep their state.
  for (size_t i = 0; i < std::min(ToggleGroup.size(), switches.size()); ++i) ToggleGroup[i].SetQuiet(switches[i]);
}

void ChannelSettingPage::OnBtnOK() {
  std::vector<bool> switches;
  for (const auto& toggle : ToggleGroup) switches.push_back(toggle->On());
  ChatMsgData::CSSendChannelSetting(switches);
  Close();
}
