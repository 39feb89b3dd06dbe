/*
 * Keeps a short running list of chat lines from several channels. On its first enabling it takes
 * over the cached messages; after that OnFrame fetches new ones at intervals and also announces
 * those of the team. Both ways go through Add, which limits the number of lines, then clear the
 * messages in ChatMsgData and scroll to the end.
 */
#include "features/chat/strips/MiniChannelChatSV.h"

#include "base/Clock.h"
#include "data/player/PlayerData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/Events.h"
#include "features/town/TownWidget.h"
#include "framework/events/EventManager.h"
#include "tables/TableConfig.h"
#include "ui/pages/PageManager.h"

static Class<MiniChannelChatSV> miniChannelChatSVEntry{"MiniChannelChatSV"};
static const TownWidget townChat{TownWidgetPlace::Chat, "restobundle/Pages/TownPage/MiniChannelChat"};

void MiniChannelChatSV::OnEnable() {
  On(CommonEvent::ON_CHANNEL_SETTING_CHANGE, &MiniChannelChatSV::OnChannelSettingChange);
  OnChannelSettingChange();
  auto& chats = ChatMsgData::GetChatMsgData();
  // Old messages are added without Announce, so catching up raises no team notice.
  if (lines.empty()) {  // it is new, and has missed what was said
    for (const MiniChannelChatMsg& said : chats.cacheMiniMsg) Add(said);
    chats.ClearMiniChatMsgs();
  }
  Run(ScrollToNewest());
}

void MiniChannelChatSV::OnFrame() {
  timeRecord += static_cast<float>(TheClock().unscaledDelta);
  // The setting is in milliseconds: at 500, a sum of 0.4 seconds waits and 0.5 goes on. Unscaled
  // time keeps the pace when the game's time is slowed.
  if (timeRecord * 1000 < static_cast<float>(TableConfig::MiniChannelRefreshTime)) return;
  timeRecord = 0;
  auto& chats = ChatMsgData::GetChatMsgData();
  if (chats.GetMiniChatRefreshMsgs().empty()) return;
  for (const MiniChannelChatMsg& said : chats.GetMiniChatRefreshMsgs()) {
    Add(said);
    Announce(said);
  }
  chats.ClearMiniChatMsgs();
  Run(ScrollToNewest());
}

// The oldest line is used again for the newest words.
void MiniChannelChatSV::Add(const MiniChannelChatMsg& said) {
  if (!said.chatMsg) return;
  // At least one line is kept even if the table says 0; otherwise front() below would be called on
  // an empty list.
  const auto most = static_cast<size_t>(std::max(TableConfig::MiniChannelSaveCount, 1));
  if (lines.size() < most) {
    lines.emplace_back(line.Copy());
  } else {
    lines.push_back(lines.front());
    lines.pop_front();
  }
  lines.back()->node.SetIndex(-1);
  lines.back()->Show(said.channel, *said.chatMsg);
}

// The notice begins anew with each enabling.
void MiniChannelChatSV::Announce(const MiniChannelChatMsg& said) {
  // The player's own messages and those without a sender's name raise no notice.
  const bool isOfOthers = said.chatMsg && !said.senderName.empty() && said.chatMsg->PlayerId != Me().playerId;
  if (said.channel != ChatType::Chanel_Team || !isOfOthers) return;
  teamNotice.SetActive(false);
  teamNotice.SetActive(true);
}

Routine MiniChannelChatSV::ScrollToNewest() {
  // The new lines get a frame to be laid out before the scroll position is set.
  co_await NextFrame();
  Scroll->SetPosition(Axis::Vertical, 0);
}

void MiniChannelChatSV::OnChannelSettingChange() {
  redPoint.SetActive(ChatMsgData::GetChatMsgData().GetSingleChannelSetting(ChatType::Chanel_Team));
}

void MiniChannelChatSV::OpenChat() { OpenPage("UIChannelPage"); }
void MiniChannelChatSV::OpenSettings() { OpenPage("ChannelSettingPage"); }
