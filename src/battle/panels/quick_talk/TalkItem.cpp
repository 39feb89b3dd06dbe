/*
 * Holds one phrase twice, as the text to send and as the input to edit, and shows either the send
 * button or the field. Typing runs through SetInputLimit, and a tap on the button sends to the
 * channel given in SetText.
 */
#include "battle/panels/quick_talk/TalkItem.h"

#include "base/Text.h"
#include "data/player/Me.h"
#include "data/player/PlayerData.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/chat/ChatMsgData.h"
#include "framework/time/CdManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

void TalkItem::SetText(const std::string& content, ChatType channel) {
  // The field must be closed before it is filled, as SetInputLimit would cut a long phrase in an
  // open one.
  SetInput(false);
  type = channel;
  text = content;
  inputText = content;
}

void TalkItem::SetInput(bool isOpen) {
  sendBtn.SetActive(!isOpen);
  inputText.SetActive(isOpen);
}

void TalkItem::SetInputLimit(const std::string& typed) {
  constexpr int widest = 12;
  if (!inputText->node.Active()) return;  // the table's own phrases may be longer
  const std::u32string characters = text::Characters(typed);
  size_t kept = 0;
  // Characters above 254 count as two, so 12 narrow or 6 wide ones fit; two narrow and six wide
  // would need 14, and the last wide one goes.
  for (int width = 0; kept < characters.size() && (width += characters[kept] > 254 ? 2 : 1) <= widest;) ++kept;
  if (kept < characters.size()) inputText = text::FromCharacters(characters.substr(0, kept));
}

void TalkItem::Send() {
  constexpr int gameMaster = 1;
  const CDEnum channel = type == ChatType::Chanel_Team ? CDEnum::ChannelChatTeam : CDEnum::ChannelChatCurrent;
  // The game master never waits.
  const int wait = Me().identityId == gameMaster ? 0 : CdManager::Instance().GetRemainCD(channel);
  if (wait > 0) {
    Tip(T("ChannelChat_CDLimit", wait));
  } else {
    ChatMsgData::SendText(type, text->GetText());
  }
  lpfnOnClickText();
}
