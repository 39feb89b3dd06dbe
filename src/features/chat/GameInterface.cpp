/*
 * Answers what friends and chat ask about the player and the configuration, and passes requests
 * from the game on to FriendData, ChatGroupData or the friend page. It keeps no changing state of
 * its own: cooldowns are in CdManager, the end of a mute is in gagState of the player's data, and
 * unread marks are in the friend and group data. The cooldown of a channel and the mute are
 * separate checks, and neither calls the other. Of the two, only the mute check tells the player
 * why it refuses.
 */
#include "features/chat/GameInterface.h"

#include "base/Parse.h"
#include "data/LoginData.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameUserData.h"
#include "features/chat/groups/ChatGroupData.h"
#include "features/friends/FriendData.h"
#include "features/friends/FriendPageParam.h"
#include "features/friends/SocialUtility.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/system.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableChatPrefix.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

int GameInterface::GetTabConfig(FriendEnum which) {
  using enum FriendEnum;
  // The map is built at the first call and keeps addresses, not values, so each call reads what
  // TableConfig holds at that moment. A new FriendEnum value needs an entry here, or callers get
  // -1 for it.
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

std::string_view GameInterface::GetIdentityStr(int identityId) {
  // Ids below 1 skip the table, and an id without a row gives an empty text as well, so callers
  // can put the result in front of a name without a test.
  const auto* row = identityId > 0 ? tableChatPrefixDao.GetById(identityId) : nullptr;
  return row ? row->identityText : "";
}

std::string GameInterface::GetSelfPlayIcon() {
  // The portrait follows the hero and fashion of the current scene, so two calls can give
  // different pictures.
  return std::string(
      TableHeroBlo::GetHeroIcon(TeamTools::GetCurrentSceneHeroId(), TeamTools::GetCurrentSceneFashionId()));
}

int GameInterface::GetServerId() {
  const auto server = Account().choosedServerInfo();
  return server ? server->sid : -1;
}

CDEnum GameInterface::ChatType2CDNum(ChatType channel) {
  switch (channel) {
    case ChatType::Chanel_World: return CDEnum::ChannelChatWorld;
    case ChatType::Chanel_Team: return CDEnum::ChannelChatTeam;
    case ChatType::Chanel_Union: return CDEnum::ChannelChatGuild;
    case ChatType::Chanel_Current: return CDEnum::ChannelChatCurrent;
    case ChatType::Chanel_AutoChess: return CDEnum::AutoChess;
    // A kind of chat that is not listed has no cooldown, as IsChannelChatCDFinish takes None for
    // finished.
    default: return CDEnum::None;
  }
}

bool GameInterface::IsChannelChatCDFinish(ChatType channel) {
  const CDEnum wait = ChatType2CDNum(channel);
  // None is tested first, so CdManager is not asked about it. AutoChess passes without being asked
  // about too; the other four channels depend on GetCdOut.
  return wait == CDEnum::None || wait == CDEnum::AutoChess || CdManager::Instance().GetCdOut(wait);
}

// The sign of gagState picks the case: below 0 the mute has no end, 0 means none, and above 0 it
// is the end in milliseconds. Each call that returns true also shows a tip, so calling it
// repeatedly repeats the tip.
bool GameInterface::IsChatGagged() {
  // A reference, because a mute that has run out is written back as 0 below.
  int64_t& until = Me().gagState;
  if (until < 0) {
    Tip(T("ChatGagForeverText"));
    return true;
  }
  const int64_t left = until - ServerTimerTool::CurrentUTCJavaTime();
  if (until == 0 || left <= 0) {
    until = 0;
    return false;
  }
  // The division drops a started minute: with 150'000 milliseconds left the text gets 2.
  Tip(T("ChatGagText", left / 60'000));
  return true;
}

void GameInterface::GameToFriendAddFriend(int serverId, int64_t playerId) {
  // CheckCanAddToFriend decides first; if it refuses, no request is sent.
  if (SocialUtility::CheckCanAddToFriend(serverId, playerId)) FriendData::CSApplyContacterRequest(serverId, playerId);
}

void GameInterface::GameToFriendAddBlacklist(int64_t playerId) {
  // The full list is tested first, so for somebody who is already in a full list the player reads
  // that it is full.
  if (FriendData::IsBlackListFull()) return Tip(T("BlacklistIsFull"));
  if (FriendData::IsInBlackList(playerId)) return Tip(T("AlreadyInBlacklist"));
  FriendData::CSAddBlackListRequest(playerId);
}

void GameInterface::GameToFriendSendMessage(int serverId, int64_t playerId, const std::string& playerName) {
  OpenPage("UIFriendPage", FriendPageParam{.serverId = serverId, .playerId = playerId, .playerName = playerName});
}

// Turns red points into unread marks. A system message marks the one system contact, while friend
// and group messages carry ids in their params, and each id gets its own mark.
void GameInterface::GameToFriendReadPointList(const std::vector<msg::Ref<msg::RedPointInfo>>& points) {
  using enum msg::RedPointType;
  auto& friends = FriendData::GetFriendData();
  for (const auto& point : points) {
    if (!point) continue;
    // This stands before the filter on the next line, which drops system points, and it needs no
    // params.
    if (point->type == SYSTEM_MESSAGE) friends.SetUnreadSystemMsg(msg::SystemContacter::CONTACT_SYSTEM_MSG, true);
    if (point->type != FRIENT_MESSAGE && point->type != GROUP_MESSAGE) continue;
    for (const auto& param : point->params) {
      const auto id = text::Parse<int64_t>(param);
      // A param that does not parse as a number is skipped, and those after it still count.
      if (!id) continue;
      if (point->type == FRIENT_MESSAGE) {
        friends.SetUnreadChatMsg(*id, true);
      } else {
        ChatGroupData::GetChatGroupData().SetUnreadChatMsg(*id, true);
      }
    }
  }
}
