#include "features/chat/views/ContactChatTab.h"

#include "base/Text.h"
#include "data/player/PlayerData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/GameInterface.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/friends/FriendData.h"
#include "framework/time/ServerTimerTool.h"

static Class<ContactChatTab> contactChatTabEntry{"ContactChatTab"};

void ContactChatTab::Init(ChatType type, int serverId, int64_t id, const std::string& name) {
  chatType = type;
  ServerId = serverId;
  ID = id;
  strangerName = name;
}

void ContactChatTab::SetBlank(bool, ChatType) { Init(ChatType::None, 0, 0); }

void ContactChatTab::RegistHandler() {
  NOT_BUILT("the view of chats: emojis, links, voices, channels and groups");
  On(CommonEvent::ON_CHAT_PRIVATE_NEW_MSG, [this](int64_t) { Refresh(); });
}

void ContactChatTab::Refresh() {
  const bool isContact = chatType == ChatType::Contacter;
  const Contacter* contacter = FriendData::GetContacter(ID);
  const std::string name = contacter ? std::string(contacter->Friend->playerName) : strangerName;
  ChatingContacterText = name;
  ChatBottom.SetActive(isContact);
  BlankTipObjectContacter.SetActive(!isContact);
  std::string all;
  if (isContact) {
    for (const auto& message : ChatMsgData::GetChatMsgData().CreateContacterChatMsgContainer(ID)->ChatMsgs()) {
      const auto* text = dynamic_cast<const TextChatMsg*>(message.get());
      if (text) all += fmt::format("<b>{}:</b> {}\n", text->IsOwn() ? Me().playerName : name, text->Content);
    }
  }
  words = all;
}

void ContactChatTab::OnSendTextMsgBtnClick() {
  const std::string typed(text::Trim(inputField->GetText()));
  if (typed.empty()) return Tip(T("ChannelChat_NoInput"));
  if (GameInterface::IsChatGagged()) return;
  ChatMsgData::CSSendContacterChatRequest(
      ServerId, ID, std::make_shared<TextChatMsg>(ID, ServerTimerTool::CurrentUTCJavaTime(), typed, false));
  inputField = "";
  Refresh();
}
