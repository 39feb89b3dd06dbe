#include "features/chat/GameInterface.h"

#include "tables/TableConfig.h"

int GameInterface::GetTabConfig(FriendEnum which) {
  using enum FriendEnum;
  static const std::map<FriendEnum, const int*> constants{
      {SEARCH_CHAR_LEN_MIN, &TableConfig::SEARCH_CHAR_LEN_MIN},
      {GROUP_NAME_LEN_MIN, &TableConfig::GROUP_NAME_LEN_MIN},
      {GROUP_NAME_LEN_MAX, &TableConfig::GROUP_NAME_LEN_MAX},
      {HISTROY_MSG_COUNT_MAX, &TableConfig::HISTROY_MSG_COUNT_MAX},
      {VOICE_RECORD_SECOND_MIN, &TableConfig::VoiceRecordSecondMin},
      {VOICE_RECORD_SECOND_MAX, &TableConfig::VoiceRecordSecondMax},
      {CHANNEL_CHAT_MAX_COUNT, &TableConfig::ChannelChatMaxCount},
      {JOIN_CHAT_GROUP_LEVEL_MIN, &TableConfig::joinChatGroupMinLevel},
      {JOIN_CHAT_GROUP_COUNT_MAX, &TableConfig::selfChatGroupMaxNum},
      {CHAT_GROUP_MEMBER_COUNT_MAX, &TableConfig::chatGroupMaxNumLimit},
      {CREAT_CHAT_GROUP_MONEY_COUNT, &TableConfig::createChatGroupMoneyNum},
      {chatChannelMaxLen, &TableConfig::chatChannelMaxLen},
      {SEND_CONTACTER_MSG_LEN_MAX, &TableConfig::SEND_CONTACTER_MSG_LEN_MAX},
      {worldHornMaxLen, &TableConfig::worldHornMaxLen},
      {contactGroupMaxLEn, &TableConfig::contactGroupMaxLen},
      {groupNoticeMaxLen, &TableConfig::groupNoticeMaxLen},
      {groupNameMaxLen, &TableConfig::groupNameMaxLen},
      {chatGroupInviteTime, &TableConfig::chatGroupInviteTime},
      {ShowChatTimeInterval, &TableConfig::ShowChatTimeInterval},
      {EmojiMaxNumber, &TableConfig::EmojiMaxNumber},
      {EmojiFrameNumberPer, &TableConfig::EmojiFrameNumberPer},
      {autoReplyMessageMaxLen, &TableConfig::autoReplyMessageMaxLen},
      {ContacterChatFileReadMsgMaxNum, &TableConfig::ContacterChatFileReadMsgMaxNum},
      {GroupChatFileReadMsgMaxNum, &TableConfig::GroupChatFileReadMsgMaxNum},
      {CheckChatFileInterval, &TableConfig::CheckChatFileInterval},
      {DefaultFriendlyDegree, &TableConfig::DefaultFriendlyDegree},
      {contacterLastContacterListMaxNum, &TableConfig::contacterLastContacterListMaxNum},
      {contacterLastInteractListMaxNum, &TableConfig::contacterLastInteractListMaxNum},
      {contacterBlackListMaxNum, &TableConfig::contacterBlackListMaxNum},
      {MiniChannelRefreshTime, &TableConfig::MiniChannelRefreshTime},
      {MiniChannelRefreshCount, &TableConfig::MiniChannelRefreshCount},
      {MiniChannelSaveCount, &TableConfig::MiniChannelSaveCount},
      {UnionNoticeCount, &TableConfig::UnionNoticeCount},
  };
  const auto found = constants.find(which);
  return found == constants.end() ? -1 : *found->second;
}
