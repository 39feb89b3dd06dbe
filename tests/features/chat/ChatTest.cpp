/*
 * Tests the data behind the chat without its pages. Messages are pushed as the server would send
 * them or requested through ChatMsgData, and end up in containers, one for each channel, contact
 * or group, where the tests read them by place. Further tests cover the strip of recent lines, the
 * blacklist, the removal of tags, the text form in which messages travel, emoji and link codes,
 * groups, mutes and the history of typed lines. The data lives in singletons, and requests need a
 * few frames before their answers can be seen.
 */
#include <gmock/gmock.h>

#include "battle/Events.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/Events.h"
#include "features/chat/ExpressionInputAssembly.h"
#include "features/chat/GameInterface.h"
#include "features/chat/groups/ChatGroupData.h"
#include "features/chat/messages/RedPacketChatMsg.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/chat/messages/VoiceChatMsg.h"
#include "features/friends/FriendData.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/HeardEvents.h"
#include "kit/GivenRows.h"
#include "tables/TableConfig.h"

namespace {
using testing::ElementsAre;
using enum ChatType;

ChatMsgData& Chats() { return ChatMsgData::GetChatMsgData(); }

struct Chatting : Online {
  void SetUp() override {
    Online::SetUp();
    GivenSamples();
  }
  // Gives a text instead of failing when the message is null or not a text message, so a wrong
  // kind shows up plainly in the comparison.
  static std::string WordsOf(const ChatMsgRef& message) {
    const auto* words = dynamic_cast<const TextChatMsg*>(message.get());
    return words ? words->Content : "(none)";
  }
  // Places count from the first message a container ever had, so the last one is at the total less
  // one, even when old messages have been dropped.
  static std::string Newest(const ChatMsgContainer& chat) {
    return WordsOf(chat.GetChatMsg(chat.GetTotalMsgCount() - 1));
  }
  // The channel is cast straight to the protocol's enum, so this relies on both enums using the
  // same numbers for the channels passed in.
  void Say(ChatType channel, const std::string& content, int64_t who = 42, msg::ChatFrom from = msg::ChatFrom::PLAYER) {
    const msg::FriendInfo sender{.playerId = who, .playerName = "Nell"};
    Push(msg::SCPushChannelChat{msg::ContacterChatInfo{.friend_ = sender, .content = content, .sendTime = 5}, who,
                                static_cast<msg::ChatChannel>(channel), from});
  }
};

TEST_F(Chatting, OtherPlayersAnswerEverywhere) {
  for (const ChatType channel : {Chanel_World, Chanel_Union, Chanel_Current}) {
    ChatMsgData::SendText(channel, "Ahoy");
    Frames(3);
    const auto chat = Chats().GetChannelChatMsgContainer(channel);
    ASSERT_TRUE(chat);
    const int count = chat->GetTotalMsgCount();
    // A sent line is followed by the answer of another player, so the own one stands second to
    // last and the answer last.
    EXPECT_EQ(WordsOf(chat->GetChatMsg(count - 2)), "Ahoy");
    EXPECT_EQ(chat->GetChatMsg(count - 2)->Source, ChatMsgSource::Self_Reach);
    EXPECT_TRUE(Chats().GetChannelPlayerDataById(chat->GetChatMsg(count - 1)->PlayerId));
  }
  const int64_t other = sample::Other(3).playerId;
  const auto words =
      std::make_shared<TextChatMsg>(Me().playerId, ServerTimerTool::CurrentUTCJavaTime(), "Hello", false);
  ChatMsgData::CSSendContacterChatRequest(Me().serverId, other, words);
  ChatMsgData::CSSendGroupChatRequest(7001, words);
  Frames(3);
  // Two messages are expected in each of the conversations: the one sent and the reply to it.
  EXPECT_EQ(Chats().GetContacterChatMsgContainer(other)->GetTotalMsgCount(), 2);
  EXPECT_TRUE(FriendData::GetContacter(other));
  EXPECT_EQ(Chats().GetGroupChatMsgContainer(7001)->GetTotalMsgCount(), 2);
}

TEST_F(Chatting, AChannelKeepsTheNewestAndItsPlaces) {
  const auto before = Chats().CreateChannelChatMsg(Chanel_Radio);
  // Ten thousand messages go in and only the newest ChannelChatMaxCount stay, yet places do not
  // shift: 9990 still finds the message with that number. Place 12 was dropped, and 10,000 and -1
  // lie outside, so these give null.
  for (int i = 0; i < 10'000; ++i) before->AddSend(std::make_shared<TextChatMsg>(42, i, fmt::to_string(i), false));
  EXPECT_EQ(std::ssize(before->ChatMsgs()), TableConfig::ChannelChatMaxCount);
  EXPECT_EQ(before->GetTotalMsgCount(), 10'000);
  EXPECT_EQ(WordsOf(before->GetChatMsg(9'990)), "9990");
  EXPECT_FALSE(before->GetChatMsg(12) || before->GetChatMsg(10'000) || before->GetChatMsg(-1));
}

TEST_F(Chatting, TellsWhatCameToWhom) {
  HeardEvents events;
  events.Hear(CommonEvent::ON_CHAT_CHANNEL_NEW_MSG, CommonEvent::ON_CHANNEL_REFRESH_CD);
  events.Hear(CommonEvent::ON_SELF_SEND_SUCCESS, CommonEvent::ON_TEAM_GATHERING_MEMBER_MSG,
              CommonEvent::ON_TEAM_CHAT_NEW_MSG);
  events.Hear(CommonEvent::ON_BATTLE_BULLET_MSG);
  events.Hear(CommonEvent::ON_DOMINATESEA_TEAM_CHAT);
  events.Hear(CommonEvent::ON_NEW_MSG_TIPS);
  using namespace CommonEvent;
  // An own message in the team raises the longest series. ElementsAre fixes the order as well, so
  // moving one trigger before another breaks this test.
  Say(Chanel_Team, "TextHere", Me().playerId);
  EXPECT_THAT(events.Take(), ElementsAre(ON_SELF_SEND_SUCCESS, ON_CHANNEL_REFRESH_CD, ON_TEAM_CHAT_NEW_MSG,
                                         ON_CHAT_CHANNEL_NEW_MSG, ON_NEW_MSG_TIPS, ON_BATTLE_BULLET_MSG,
                                         ON_TEAM_GATHERING_MEMBER_MSG, ON_DOMINATESEA_TEAM_CHAT));
  // A game master's message comes from someone else, so the events for own sending are missing,
  // and so are those for gathering and for the sea fight.
  Say(Chanel_Team, "TextStop", 42, msg::ChatFrom::GM);
  EXPECT_THAT(events.Take(),
              ElementsAre(ON_TEAM_CHAT_NEW_MSG, ON_CHAT_CHANNEL_NEW_MSG, ON_NEW_MSG_TIPS, ON_BATTLE_BULLET_MSG));
  Say(Chanel_World, "TextRestart", 0, msg::ChatFrom::SYSTEM);
  EXPECT_THAT(events.Take(), ElementsAre(ON_CHAT_CHANNEL_NEW_MSG, ON_NEW_MSG_TIPS));
  EXPECT_EQ(Chats().GetChannelChatMsgContainer(Chanel_World)->ChatMsgs().back()->Source, ChatMsgSource::System_Unread);
}

TEST_F(Chatting, TheStripTakesTheNewestOfWhatIsSwitchedOn) {
  // Lines left by the sample messages would otherwise be counted with the new ones.
  Chats().ClearMiniChatMsgs();
  // The radio channel is switched off in the strip at this point, so its message must leave no
  // trace there.
  Say(Chanel_Radio, "TextA");
  EXPECT_TRUE(Chats().GetMiniChatRefreshMsgs().empty());
  for (int i = 0; i < TableConfig::MiniChannelRefreshCount + 3; ++i) Say(Chanel_Union, fmt::format("Text{}", i));
  const auto& lines = Chats().GetMiniChatRefreshMsgs();
  ASSERT_EQ(std::ssize(lines), TableConfig::MiniChannelRefreshCount);
  // Three messages more than the strip holds push out 0, 1 and 2. The oldest one left is 3, and so
  // index 2 shows 5.
  EXPECT_EQ(lines[2].content + lines[2].senderName, "5Nell");
  // Switches off the first five channels and on the sixth, which turns the union off and the radio
  // on. The message without settings that follows must leave this as it is.
  Push(msg::SCChannelShowSetting{{false, false, false, false, false, true}});
  Push(msg::SCChannelShowSetting{});  // tells nothing
  EXPECT_FALSE(Chats().GetSingleChannelSetting(Chanel_Union));
  EXPECT_TRUE(Chats().GetSingleChannelSetting(Chanel_Radio));
  EXPECT_FALSE(Chats().GetSingleChannelSetting(Chanel_Battle) || Chats().GetSingleChannelSetting(Chanel_UF_All));
}

TEST_F(Chatting, OfflineMessagesWaitForAllTheirPieces) {
  HeardEvents events;
  events.Hear(CommonEvent::ON_CHAT_PRIVATE_NEW_MSG);
  const auto piece = [&](int64_t from, int number, const char* content) {
    Push(msg::SCPushOfflineChat{.msg = {msg::ContacterChatInfo{.content = content, .sendTime = number}},
                                .fromId = from,
                                .toId = Me().playerId,
                                .totalFragment = 2,
                                .currentFragment = number});
  };
  // The second piece comes first and twice, and another player sends one of two. Nothing may be
  // shown until 42 has both pieces; then they stand in the order of their numbers, the repeated
  // piece is ignored, and one event announces them together.
  piece(42, 2, "TextB");
  piece(42, 2, "TextB again");
  piece(43, 1, "Textother");
  EXPECT_FALSE(Chats().GetContacterChatMsgContainer(42));
  piece(42, 1, "TextA");
  const auto chat = Chats().GetContacterChatMsgContainer(42);
  ASSERT_TRUE(chat);
  ASSERT_EQ(chat->GetTotalMsgCount(), 2) << "of two players, each has a conversation of their own";
  EXPECT_EQ(WordsOf(chat->GetChatMsg(0)) + WordsOf(chat->GetChatMsg(1)), "AB");
  EXPECT_EQ(events.Take().size(), 1u);

  server.Forget();
  // Asks for 42 and then for 43. The last request on record must still be the one for 42, so the
  // second did not go out.
  for (int i = 0; i < 2; ++i) ChatMsgData::CSPushOfflineChatRequest(true, 42 + i);
  Frames(1);
  EXPECT_EQ(server.Last<msg::CSPushOfflineChat>()->id, 42) << "once";
}

TEST_F(Chatting, WhoIsOnTheBlackListIsNotHeard) {
  // The sender must be on the list before the messages arrive, because the check below expects
  // that not even a container was made for them.
  FriendData::GetFriendData().AddContacter(
      msg::FriendInfo{.playerId = 42, .group = {msg::ContactGroup::CONTACT_GROUP_BLACK}}, false);
  Say(Chanel_Radio, "TextBuy my gold");
  Push(msg::SCPushContacterChat{{msg::ContacterChatInfo{.content = "TextBuy"}}, 42, Me().playerId});
  EXPECT_FALSE(Chats().GetChannelChatMsgContainer(Chanel_Radio) || Chats().GetContacterChatMsgContainer(42));

  // In a group each message is judged by its own fromId, not by that of the whole push, which is
  // 42 here. The blocked message comes second, so it would be the newest if it had been let
  // through.
  const msg::ContacterChatInfo watch{.content = "TextAll is quiet", .fromId = sample::Other(2).playerId};
  Push(msg::SCPushOfflineChat{.msg = {watch, msg::ContacterChatInfo{.content = "TextBuy", .fromId = 42}},
                              .chatType = msg::ChatOfflinePushType::PUBLIC,
                              .fromId = 42,
                              .toId = 7001,
                              .totalFragment = 1,
                              .currentFragment = 1});
  EXPECT_EQ(Newest(*Chats().CreateGroupChatMsg(7001)), "All is quiet") << "the others of a group are";
}

TEST_F(Chatting, StrangersWriteNoTags) {
  const std::string link = "<link=\"2&IId=1001\"><color=#c10535>[Sword]</color></link>";
  // A bracket that could open a tag is exchanged for a similar character, while those before a
  // digit or a blank stay. Of two in a row just the second is changed. An item link in the known
  // form passes whole, but not one with a size tag inside or with a web address, and a lone
  // bracket at the end is changed too.
  const std::pair<std::string, std::string> cases[] = {
      {"a <b>bold</b> <3 word, 1 < 2", "a ‹b>bold‹/b> <3 word, 1 < 2"},
      {"<<color=red>color=red>x", "<‹color=red>color=red>x"},
      {"take " + link + " now", "take " + link + " now"},
      {"<link=\"2&IId=1\"><size=90>x</size></link>", "‹link=\"2&IId=1\">‹size=90>x‹/size>‹/link>"},
      {"<link=\"url=http://evil\">free gold</link>", "‹link=\"url=http://evil\">free gold‹/link>"},
      {"<sprite=3> and <", "<sprite=3> and ‹"}};
  for (const auto& [written, shown] : cases) {
    EXPECT_EQ(ChatMarkup::OfMessage(written), shown);
    // Cleaning a text twice must change nothing more, since a message may pass through here again.
    EXPECT_EQ(ChatMarkup::OfMessage(shown), shown);
  }
  EXPECT_EQ(ChatMarkup::OfName("<color=red>[GM]\nBrandt"), "‹color=red>[GM] Brandt");

  Push(msg::SCPushChannelChat{msg::ContacterChatInfo{.friend_ = msg::FriendInfo{.playerName = "<b>GM #1 & I <3 you"},
                                                     .content = "Text<#ff0000>Give!"},
                              42, msg::ChatChannel::CHAT_CHANNEL_RADIO});
  EXPECT_EQ(Newest(*Chats().GetChannelChatMsgContainer(Chanel_Radio)), "‹#ff0000>Give!");
  // A name inside a link may not contain the characters that give the link its structure: the
  // hash, the ampersand and the remaining angle brackets all become asterisks. The line break test
  // above is the matching rule for plain names.
  EXPECT_EQ(Chats().GetChannelPlayerDataById(42)->FormatStrForLink(),
            "PlayerId=42#Icon=#Name=‹b*GM *1 * I *3 you#Level=0")
      << "nothing ends the link early";
  // A message made locally is no stranger's text, so it keeps its colour tag.
  ChatMsgData::AddLocalUFSystemMsg("The gate is open");
  EXPECT_EQ(Newest(*Chats().GetChannelChatMsgContainer(Chanel_UF_All)), "<#f19b3d>The gate is open</color>");
}

TEST_F(Chatting, MessagesTravelAsOneText) {
  // The beginning of the content decides the kind of message. Empty content, the prefix Native and
  // an unknown one give null, while Text with nothing behind it is a valid empty message.
  const auto read = [](const char* content) {
    return ChatMsgContainer::CreateChatMsg(42, msg::ContacterChatInfo{.content = content}, false);
  };
  EXPECT_FALSE(read("") || read("NativeI am the system") || read("Unknown"));
  EXPECT_EQ(WordsOf(read("Text")), "");

  const auto voice = std::dynamic_pointer_cast<VoiceChatMsg>(read("VoiceVoiceId:abcvoiceSeconds:12VoiceText:hi"));
  EXPECT_EQ(voice->VoiceId + voice->VoiceText, "abchi");
  EXPECT_EQ(voice->VoiceSeconds, 12);
  EXPECT_EQ(voice->ParseToNetwork(), "VoiceVoiceId:abcvoiceSeconds:12VoiceText:hi");
  // The spoken text may be missing; the seconds then run to the end of the content.
  EXPECT_EQ(std::dynamic_pointer_cast<VoiceChatMsg>(read("VoiceVoiceId:abcvoiceSeconds:9"))->VoiceSeconds, 9);

  // The message stands between the second hash and the last, so it may contain hashes itself, as
  // here. With too few fields, as in the last case, the id stays 0.
  const auto packet = std::dynamic_pointer_cast<RedPacketChatMsg>(read("UnionRedPacket900#3#We are #1!#1"));
  EXPECT_EQ(packet->RedPacketGuid, 900);
  EXPECT_EQ(packet->LeavedMsg, "We are #1!");
  EXPECT_TRUE(packet->isSnacthed);
  EXPECT_EQ(packet->SnatchState, SnatchState::NoSnatched);
  EXPECT_EQ(std::dynamic_pointer_cast<RedPacketChatMsg>(read("UnionRedPacket900#3#1"))->RedPacketGuid, 0);

  // The text is put in small letters, and a size of 40, even with a blank before the number, is
  // brought down to 18.
  EXPECT_EQ(TextChatMsg(1, 2, "<SIZE= 40>BIG", true).GenerateCCI()->content, "Text<size=18>big");
}

TEST_F(Chatting, EmojisAndLinksAreTypedAsCodes) {
  // The sprite is the second number less one, going round at 24: 3 gives 2, 25 gives 0 and 0 gives
  // 23. The first number makes no difference, as 9,2 gives 1. Codes without both numbers stay as
  // typed.
  const std::pair<const char*, const char*> emojis[] = {{"hi #1,3!", "hi <sprite=2>!"},
                                                        {"#1,25", "<sprite=0>"},
                                                        {"#4,0", "<sprite=23>"},
                                                        {"#12 #1, #", "#12 #1, #"},
                                                        {"#1,1#9,2", "<sprite=0><sprite=1>"}};
  for (const auto& [typed, shown] : emojis) EXPECT_EQ(ExpressionInputAssembly::GetAssemblyEmojiString(typed), shown);

  const auto item = [](const char* name) { return ExpressionInputLink{ChatLinkType::Item, name, "c10535", "IId=7"}; };
  // The assembly remembers the last link of each kind between calls, so these lines depend on
  // their order. A new item replaces the bracketed name of the old one, and Swordfish is left
  // alone because it has no brackets.
  EXPECT_EQ(ExpressionInputAssembly::AddLink("give ", item("Shield")), "give [Shield]");
  EXPECT_EQ(ExpressionInputAssembly::AddLink("give [Shield]", item("Sword")), "give [Sword]") << "one of each kind";
  EXPECT_EQ(ExpressionInputAssembly::AddLink("a Swordfish [Sword]", item("Axe")), "a Swordfish [Axe]");
  EXPECT_EQ(ExpressionInputAssembly::AddLink("give ", item("Sword")), "give [Sword]") << "the other one was deleted";
  const std::string sword = "<link=\"2&IId=7\"><color=#c10535>[Sword]</color></link>";
  // Only Sword is remembered now. Shield was replaced earlier, and a name without its closing
  // bracket is no code, so both stay plain text.
  EXPECT_EQ(ExpressionInputAssembly::GetAssemblyItemString("[Sword] [Shield] [Sword"), sword + " [Shield] [Sword");
  // What the assembly produces has to pass the cleaning of messages unchanged, or links would
  // arrive broken.
  EXPECT_EQ(ChatMarkup::OfMessage(sword), sword);
  ExpressionInputAssembly::Clear();
  EXPECT_EQ(ExpressionInputAssembly::GetAssemblyItemString("[Sword]"), "[Sword]");
}

TEST_F(Chatting, GroupsFollowWhatTheServerSays) {
  auto& groups = ChatGroupData::GetChatGroupData();
  ASSERT_TRUE(groups.GetChatGroup(7001));
  EXPECT_EQ(groups.GetChatGroup(7001)->GetMemberNumber(), 3);
  EXPECT_EQ(groups.GetChatGroup(7001)->GetOnlineMemberNumber(), 2) << "without the master";
  ChatGroupData::CSCreateChatGroupRequest("<b>Cooks");
  Frames(3);
  ASSERT_EQ(groups.GetChatGroupNumber(), 2);
  ChatGroup& cooks = *groups.chatGroupList.back();
  EXPECT_EQ(cooks.Name, "‹b>Cooks");
  // The id is copied because the reference to the group must not be used after the group has been
  // left and removed.
  const int64_t id = cooks.Id, guest = sample::Other(6).playerId;
  ChatGroupData::CSInviteJoinChatGroupRequest(id, {guest});
  Frames(3);
  EXPECT_TRUE(cooks.Contains(guest));
  ChatGroupData::CSChatGroupKickMemberRequest(id, {guest});
  Frames(3);
  EXPECT_FALSE(cooks.Contains(guest));
  EXPECT_EQ(Chats().GetGroupChatMsgContainer(id)->GetTotalMsgCount(), 2) << "a notice of each";
  ChatGroupData::CSQuitChatGroupRequest(id);
  Frames(3);
  EXPECT_FALSE(groups.GetChatGroup(id) || Chats().GetGroupChatMsgContainer(id));

  server.Forget();
  // The group is gone, so a mark for unread messages is answered at once by telling the server
  // that they were read.
  groups.SetUnreadChatMsg(id, true);
  Frames(1);
  EXPECT_EQ(server.Last<msg::CSReadRedPoinMsg>()->id, id) << "nobody will read it";
}

TEST_F(Chatting, AMuteEnds) {
  // The time left is in milliseconds and is added to the server's time at the moment of the push:
  // 70,000 are 70 seconds, over after the 71 that pass below. An end of -1 stands for a mute
  // without an end.
  const auto mute = [&](int64_t left) {
    Push(msg::SCGetGagInfo{msg::GagInfo{.endGagTime = ServerTimerTool::CurrentUTCJavaTime() + left}});
  };
  mute(70'000);
  EXPECT_TRUE(GameInterface::IsChatGagged());
  Advance(71);
  EXPECT_FALSE(GameInterface::IsChatGagged());
  Push(msg::SCGetGagInfo{msg::GagInfo{.endGagTime = -1}});
  EXPECT_TRUE(GameInterface::IsChatGagged());
}

TEST_F(Chatting, WhatWasTypedComesBackOnce) {
  Given(TableConfig::HISTROY_MSG_COUNT_MAX, 2);
  // Typing A again moves it to the end instead of storing it twice, which leaves B, A. Adding C
  // goes over the limit of 2 and drops B, the oldest.
  for (const char* typed : {"A", "B", "A", "C"}) Chats().SaveToHistroy(typed);
  EXPECT_THAT(Chats().HistroyRecord, ElementsAre("A", "C"));
}
}
