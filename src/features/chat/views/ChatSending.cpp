/*
 * Checks what the player wants to say against the rules of the chat and hands it to the matching
 * request. Typed text, bare words, positions and voice clips enter by different methods, which
 * differ in what they check, but they meet in Send, where gagging and the pause between messages
 * are tested and the type picks the request. A refusal ends in `false`, so callers can keep the
 * input as it is.
 */
#include "features/chat/views/ChatSending.h"

#include "base/Text.h"
#include "data/player/PlayerData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/ExpressionInputAssembly.h"
#include "features/chat/GameInterface.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/chat/messages/VoiceChatMsg.h"
#include "features/team/TeamTools.h"
#include "framework/time/ServerTimerTool.h"
#include "framework/tools/ClassExtend.h"
#include "scene/SceneManager.h"
#include "tables/TableChatConfig.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

namespace {
// Returns false so that a check can explain itself and leave its method in one statement.
bool Refuse(const std::string& reason) {
  Tip(reason);
  return false;
}

// Of a host, who is heard at any time.
bool IsHost() { return Me().identityId == 1; }
}

bool ChatTarget::IsChannel() const {
  return (type >= ChatType::Chanel_World && type <= ChatType::Chanel_UF_Both) || type == ChatType::Chanel_AutoChess;
}

int64_t ChatTarget::PlayerId() const { return type == ChatType::Contacter ? id : Me().playerId; }

// Quote marks are cut after the outer blanks, so blanks inside them stay: ` ”” hi” ` is sent as `
// hi`. The mark takes several bytes, hence the steps of quote.size().
bool ChatTarget::SendTyped(std::string_view typed) const {
  constexpr std::string_view quote = "”";
  std::string_view words = text::Trim(typed);
  while (words.starts_with(quote)) words.remove_prefix(quote.size());
  while (words.ends_with(quote)) words.remove_suffix(quote.size());
  // The two kinds of line break are counted apart, so a "\r\n" pair counts once and not twice.
  // Exactly maxEnterCount breaks still pass.
  if (std::ranges::count(words, '\n') > TableConfig::maxEnterCount ||
      std::ranges::count(words, '\r') > TableConfig::maxEnterCount)
    return Refuse(T("ChatMsgTooLong"));
  if (IsChannel() && !MayTakePart()) return false;
  if (!SendWords(std::string(words))) return false;
  // Saved after a successful send, and before emojis and links are assembled, because a chosen
  // entry goes back into the input as it was typed.
  if (IsChannel()) ChatMsgData::GetChatMsgData().SaveToHistroy(std::string(words));
  return true;
}

bool ChatTarget::SendWords(const std::string& typed) const {
  if (typed.empty()) return Refuse(T("ChannelChat_NoInput"));
  const std::string words = ExpressionInputAssembly::GetAssemblyItemString(typed);
  // The limit applies to the assembled words, whose length may differ from what was typed.
  if (!IsLegalLength(words, -1, TableConfig::chatChannelMaxLen)) return Refuse(T("ChatMsgTooLong"));
  return Send(std::make_shared<TextChatMsg>(PlayerId(), ServerTimerTool::CurrentUTCJavaTime(), words, false));
}

bool ChatTarget::SendPosition(const std::string& link) const {
  if (type == ChatType::Contacter && serverId > 0 && !GameInterface::IsSameServer(serverId))
    return Refuse(T("KuafuFriendCannotSendPos"));
  // Inside a union manor a position may go to the union channel and nowhere else.
  if (SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_UNIONMANOR && type != ChatType::Chanel_Union)
    return Refuse(T("CannotSendUnionPos"));
  return SendWords(link);
}

bool ChatTarget::SendVoice(const std::string& fileId, int seconds, const std::string& understood) const {
  if (IsChannel() && !MayTakePart()) return false;
  return Send(
      std::make_shared<VoiceChatMsg>(PlayerId(), ServerTimerTool::CurrentUTCJavaTime(), fileId, seconds, understood));
}

bool ChatTarget::MayTakePart() const {
  if (type == ChatType::Chanel_Union && !Me().IsJionUnion()) return Refuse(T("ChannelChat_NotInGuild"));
  if (type == ChatType::Chanel_Team && !TeamTools::PlayerIsInTeam()) return Refuse(T("ChannelChat_NotInTeam"));
  // Types beyond Chanel_UF_Self are not looked up and so have no level limit. A host is spared the
  // level, but not the guild and team checks above.
  const auto* row = type <= ChatType::Chanel_UF_Self ? tableChatConfigDao.GetById(std::to_underlying(type)) : nullptr;
  if (!row || IsHost() || Me().level >= row->levelNeed) return true;
  return Refuse(T("ChannelChat_ChannelLevelLimit", row->levelNeed));
}

bool ChatTarget::MustWait() const {
  const CDEnum pause = GameInterface::ChatType2CDNum(type);
  const int seconds = IsHost() || pause == CDEnum::None ? 0 : CdManager::Instance().GetRemainCD(pause);
  if (seconds > 0) Tip(T("ChannelChat_CDLimit", seconds));
  return seconds > 0;
}

bool ChatTarget::Send(const ChatMsgRef& message) const {
  // Being gagged is tested first, so the tip about the pause doesn't appear then. MustWait merely
  // reads the pause; sending doesn't start it here.
  if (GameInterface::IsChatGagged() || MustWait()) return false;
  if (IsChannel()) {
    ChatMsgData::CSSendChannelChatRequest(type, message);
  } else if (type == ChatType::Contacter) {
    ChatMsgData::CSSendContacterChatRequest(serverId, id, message);
  } else if (type == ChatType::Group) {
    ChatMsgData::CSSendGroupChatRequest(id, message);
  } else {
    return false;
  }
  return true;
}
