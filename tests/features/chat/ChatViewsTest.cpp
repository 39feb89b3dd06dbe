/*
 * Drives the chat pages through their visible nodes: the tests type, tap and push server messages,
 * let game time pass, then compare what is shown with what the server was sent. A written line
 * goes from the input field to the local server, and what comes back ends up in a message
 * container that the page's list follows. Where a test needs many messages it fills the container
 * directly and leaves the server out. Lists and red points may catch up some frames later, so
 * Frames or Advance stands between such a change and its check.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/emojis/ExpressionEmojiItem.h"
#include "features/chat/Events.h"
#include "features/chat/ExpressionInputLink.h"
#include "features/chat/group_pages/GroupChatTab.h"
#include "features/chat/groups/ChatGroupData.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/chat/messages/UnreadKinds.h"
#include "features/chat/strips/MiniChatLine.h"
#include "features/chat/views/ContactChatTab.h"
#include "features/chat/voice/RecordSpriteAnimation.h"
#include "features/friends/FriendPageParam.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Sent.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/Figure.h"
#include "local_servers/state/Things.h"
#include "protocol/system.h"
#include "tables/TableConfig.h"
#include "ui/animation/UGUISpriteAnimation.h"
#include "ui/buttons/LongPressComponent.h"

namespace {
using testing::AllOf;
using testing::Contains;
using testing::HasSubstr;
using testing::Not;
using enum ChatType;

ChatMsgData& Chats() { return ChatMsgData::GetChatMsgData(); }

struct ChatViews : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
  }
  // Game time passes after the opening, so a test can write or tap as soon as this returns.
  void Open(const char* page, Any param = {}) {
    OpenPage(page, std::move(param));
    Advance(0.5);
  }
  // Throws rather than handing out null, so a path that leads nowhere fails the test with that
  // path in the message instead of crashing at a dereference.
  static Node& At(std::string_view path) {
    Node* node = FindShown(path);
    return node ? *node : throw std::runtime_error(fmt::format("{} is not shown", path));
  }
  // Takes the player's way through field and button, so the page itself decides whether something
  // is sent. The page also empties the field, not this helper, which is why a refused text can
  // still be read with Typed.
  void Write(const std::string& words) {
    At("inputField").Get<InputField>()->SetText(words);
    Tap("SendTextMsgBtn");
  }
  static const std::string& Typed() { return At("inputField").Get<InputField>()->GetText(); }
  static LoopVerticalScrollRect& List() { return *At("LoopScroll").Get<LoopVerticalScrollRect>(); }
  // Adds straight to the container, past the page's cooldown and length checks. Numbering starts
  // at 0 on every call: after 10'000 messages and then 3 more, the newest one reads "No 2".
  static void Fill(ChatMsgContainer& chat, int count) {
    for (int i = 0; i < count; ++i) chat.AddSend(std::make_shared<TextChatMsg>(42, i, fmt::format("No {}", i), false));
  }
};

TEST_F(ChatViews, AWornMedalSparklesOnWhatItsOwnerSays) {
  // Both ids have to be set before the line is written, since the message is checked with the
  // medal and title its owner has at that moment.
  server.Shared<sample::Figure>().medalChatId = server.Shared<sample::Figure>().medalTitleId = 2;
  Open("UIChannelPage");
  Write("Ahoy");
  Advance(0.3);
  Draw("ChatMedal");
  const Node* sparkles = FindShown("chatKit/Effect Holder");
  ASSERT_TRUE(sparkles);
  EXPECT_EQ(sparkles->Children().size(), 1u);
  // One animation with more than one frame and an enabled image is enough. The keyword template is
  // needed because the lambda's parameter is auto, which makes Get a dependent name.
  EXPECT_TRUE(std::ranges::any_of(FindAll<UGUISpriteAnimation>(), [](const auto* title) {
    return title->Frames() > 1 && title->node.template Get<Image>()->Enabled();
  })) << "and their title moves";
}

TEST_F(ChatViews, WhatIsSaidInAChannelIsShownAndAnswered) {
  Open("UIChannelPage");
  const int before = Chats().GetChannelChatMsgContainer(Chanel_World)->GetTotalMsgCount();
  // Blanks at both ends are dropped and "Text" goes in front, so the server gets "TextAhoy #1,3".
  // On screen the prefix is gone again and #1,3 has become <sprite=2>.
  Write("  Ahoy #1,3 ");
  EXPECT_EQ(server.Last<msg::CSSendChannelChat>()->msg->content, "TextAhoy #1,3");
  EXPECT_EQ(Typed(), "") << "once the server has passed it on";
  EXPECT_THAT(Texts(), Contains("Ahoy <sprite=2>"));
  EXPECT_EQ(List().totalCount, before + 2) << "somebody has answered";
  Draw("ChannelChat");

  // Without this, Last would still find "Ahoy" and could not show that "Again", written too soon
  // afterwards, was held back.
  server.Forget();
  Write("Again");
  EXPECT_FALSE(server.Last<msg::CSSendChannelChat>());
  EXPECT_EQ(Typed(), "Again");
  EXPECT_THAT(Texts(), Contains(T("ChannelChat_CDLimit", 10)));

  Tap(*At("ChannelTabBtns").Children()[1]);
  Write("Team?");
  EXPECT_THAT(Texts(), Contains(T("ChannelChat_NotInTeam")));
  Tap(*At("ChannelTabBtns").Children()[2]);
  EXPECT_FALSE(FindShown("inputField")) << "only the system speaks there";
  Tap("CloseBtn");
  Advance(0.5);
  EXPECT_FALSE(PageManager::Instance().IsOpen("UIChannelPage"));
}

TEST_F(ChatViews, WhatIsOnItsWayIsNotSaidTwiceAndLeavesTheNextWordsAlone) {
  Open("UIChannelPage");
  // While the server is stalled the first "Ahoy" stays unanswered, so the second tap meets a
  // request still under way and must not add another.
  server.isStalled = true;
  Write("Ahoy");
  Tap(CenterOf(At("SendTextMsgBtn")), 0.3);
  // Typed before the answer arrives. An answer that emptied the field regardless would wipe out
  // these words.
  At("inputField").Get<InputField>()->SetText("Who sails");
  server.isStalled = false;
  Advance(0.3);
  EXPECT_EQ(Sent<msg::CSSendChannelChat>(server), 1);
  EXPECT_EQ(Typed(), "Who sails");
}

TEST_F(ChatViews, ARedPacketOfTheNewKindIsOnlyToBeLookedAt) {
  Open("UIChannelPage");
  Chats().GetChannelChatMsgContainer(Chanel_World)->AddSend(std::make_shared<NewRedPacketChatMsg>());
  Frames(5);
  Draw("NewRedPacket");
  EXPECT_TRUE(FindShown("newRedPacket"));
}

TEST_F(ChatViews, TextsHaveLimits) {
  Open("UIChannelPage");
  // Blanks alone count as no input, four lines are too many, and so are 161 characters on a single
  // line.
  const std::pair<std::string, std::string> refused[] = {
      {"   ", "ChannelChat_NoInput"}, {"a\nb\nc\nd", "ChatMsgTooLong"}, {std::string(161, 'a'), "ChatMsgTooLong"}};
  for (const auto& [words, tip] : refused) {
    Write(words);
    EXPECT_FALSE(server.Last<msg::CSSendChannelChat>());
    EXPECT_THAT(Texts(), Contains(T(tip)));
  }
  // The accepted case: 158 letters, a line break and one more letter make 160 characters on two
  // lines. It comes last because a sent message would make the loop's check for no request fail,
  // and would start the cooldown.
  Write(std::string(158, 'a') + "\nb");
  EXPECT_TRUE(server.Last<msg::CSSendChannelChat>());
}

TEST_F(ChatViews, ALongConversationCostsNoMoreCellsThanAShortOne) {
  // The container is filled before the page opens, so the list starts with 10'000 messages and
  // must show the newest. Fewer than 30 cells prove that cells are reused rather than made per
  // message.
  Fill(*Chats().CreateContacterChatMsgContainer(42), 10'000);
  Open("UIFriendPage", FriendPageParam{.serverId = Me().serverId, .playerId = 42, .playerName = "Nell"});
  EXPECT_THAT(Texts(), AllOf(Contains("No 9999"), Not(Contains("No 9900"))));
  EXPECT_LT(List().Cells().size(), 30u);

  // Who reads older words is left in peace.
  List().SetPosition(Axis::Vertical, 0.5f);
  Frames(3);
  // With the list scrolled away from its end, new messages are counted on the button but not
  // added: totalCount stays at 10'000 until the tap makes it 10'003 and shows the last one, "No
  // 2".
  Fill(*Chats().GetContacterChatMsgContainer(42), 3);
  Frames(3);
  EXPECT_EQ(List().totalCount, 10'000);
  EXPECT_THAT(Texts(), Contains(T("Channel_Chat_Unread_Message", 3)));
  Tap("UnReadMessageBtn");
  EXPECT_EQ(List().totalCount, 10'003);
  EXPECT_THAT(Texts(), Contains("No 2"));
}

TEST_F(ChatViews, ABurstIsFollowedMessageByMessage) {
  Open("UIChannelPage", ChannelChatPageParam{.chatType = Chanel_Radio});
  const auto radio = Chats().CreateChannelChatMsg(Chanel_Radio);
  Fill(*radio, 5);
  Frames(20);
  EXPECT_EQ(List().totalCount, 5);
  // Twice the limit arrives at once. The list's count runs on past the limit instead of stopping
  // there.
  Fill(*radio, 2 * TableConfig::ChannelChatMaxCount);
  Frames(3);
  EXPECT_GT(List().totalCount, TableConfig::ChannelChatMaxCount) << "what has made way is passed over";
  // An emptied channel hides the list altogether. The container held in radio stays in use, so one
  // more message brings the list back with a count of 1, not with the old total.
  ChatMsgData::ClearChannnelChatCache(Chanel_Radio);
  Frames(2);
  EXPECT_FALSE(FindShown("LoopScroll"));
  Fill(*radio, 1);
  Frames(3);
  EXPECT_EQ(List().totalCount, 1);
}

TEST_F(ChatViews, FriendsGetEmojisThingsAndPlaces) {
  const int64_t friendId = sample::Other(3).playerId;
  Open("UIFriendPage", FriendPageParam{.serverId = Me().serverId, .playerId = friendId, .playerName = "Nell"});
  Tap("ExpressionBtn");
  Tap(At("emojiTab/button"));
  EXPECT_EQ(Typed(), "#1,1");
  Tap(*At("ExpressionBtns").Children()[1]);
  Draw("ExpressionItems");
  // The thing is added behind the emoji code in square brackets. That short form is for the field;
  // the content sent carries a link in its place.
  Tap(At("itemTab").GetBelow<LongPressComponent>()->node);
  EXPECT_THAT(Typed(), HasSubstr("#1,1["));
  Tap("BackgroudGO");
  Tap("SendTextMsgBtn");
  const auto sent = server.Last<msg::CSSendContacterChat>();
  ASSERT_TRUE(sent);
  EXPECT_EQ(sent->toId, friendId);
  EXPECT_THAT(sent->msg->content, HasSubstr("<link=\"2&IId="));
  EXPECT_EQ(Typed(), "");
  Frames(5);
  EXPECT_EQ(List().totalCount, 2);
  Draw("ContactChat");
}

TEST_F(ChatViews, AGroupIsFoundedLedAndDissolved) {
  Open("UIFriendPage", FriendPageParam{.friendPageType = FriendPageType::GroupChat});
  Tap(At("groups").GetBelow<GroupChatItem>()->node);
  Write("Who has the watch?");
  // 7001 is the group that the samples provide, so the number of groups reaches 2 once "Gunners"
  // is founded.
  EXPECT_EQ(server.Last<msg::CSSendGroupChat>()->chatGroupId, 7001);
  Frames(5);
  Draw("GroupChat");

  Tap("newGroupBtn");
  Tap("OKBtn");
  At("MessageBoxWindowEx/inputTxt").Get<InputField>()->SetText("Gunners");
  Tap("MessageBoxWindowEx/BtnOK");
  Frames(3);
  ASSERT_EQ(ChatGroupData::GetChatGroupData().GetChatGroupNumber(), 2);
  // The new group is taken from the end of the list, and its id serves the rest of the test.
  const int64_t own = ChatGroupData::GetChatGroupData().chatGroupList.back()->Id;
  EXPECT_THAT(Texts(), Contains("Gunners"));
  ChatGroupData::CSModifyChatGroupNameRequest(own, "Cannoneers");
  Frames(3);
  EXPECT_THAT(Texts(), Contains("Cannoneers"));

  // Opens the settings by event instead of by a tap on the page.
  EventManager::TriggerEvent(CommonEvent::ON_POPUP_GROUP_CHAT_TAB, GroupChatTabType::Set, own);
  Frames(3);
  Tap("NewMsgAttentionToggle");
  EXPECT_TRUE(At("NewMsgAttentionToggle").Get<Toggle>()->On());
  // Nobody taps this toggle: the server's push alone has to switch it on.
  Push(msg::SCPushChatGroupOnlyMasterInvite{own, true});
  EXPECT_TRUE(At("OnlyMasterCanInviteToggle").Get<Toggle>()->On());
  EXPECT_FALSE(FindShown("groups/RedPoint"));
  // The red point names its group by the id written as text in params.
  Push(msg::SCRedPoingList{
      {msg::RedPointInfo{.type = msg::RedPointType::GROUP_MESSAGE, .num = 1, .params = {fmt::to_string(own)}}}});
  Frames(2);
  EXPECT_TRUE(FindShown("groups/RedPoint")) << "somebody has written there";
  Tap("AddGO");
  Draw("GroupInvitation");
  const auto guests = At("friends").GetAllBelow<Toggle>();
  ASSERT_FALSE(guests.empty());
  Press(guests[0]->node);
  Tap("InviteFriendBtn");
  Frames(3);
  EXPECT_EQ(ChatGroupData::GetChatGroupData().GetChatGroup(own)->GetMemberNumber(), 2);
  Draw("GroupSettings");
  // Nobody is chosen yet, so the button gives a tip and removes no one. With a member chosen, the
  // same button takes the count from 2 back to 1.
  Tap("RejectMemberBtn");
  EXPECT_THAT(Texts(), Contains(T("ChooseNeedRemoveMember")));
  Press(At("members").GetAllBelow<Toggle>().back()->node);
  Tap("RejectMemberBtn");
  Frames(3);
  EXPECT_EQ(ChatGroupData::GetChatGroupData().GetChatGroup(own)->GetMemberNumber(), 1);

  Open("GroupChatOperate", own);
  // The group's master cannot leave it, only disband it, and that has to be confirmed in a message
  // box.
  Tap("QuitGroupChatGO");
  EXPECT_THAT(Texts(), Contains(T("MasterCannotQuitChatGroup")));
  Tap("DisbandGroupChatGO");
  Tap("MessageBoxWindow/BtnOK");
  Frames(3);
  EXPECT_FALSE(ChatGroupData::GetChatGroupData().GetChatGroup(own));
  EXPECT_FALSE(PageManager::Instance().IsOpen("GroupChatOperate"));
  EXPECT_FALSE(FindShown("GroupChatSet")) << "its settings go with it";
  EXPECT_TRUE(FindShown("inputField"));
}

TEST_F(ChatViews, TheSmallChatKeepsTheNewestLines) {
  Open("TownPage");
  // Reads the lines in node order, so front is the oldest and back the newest.
  const auto lines = [] {
    std::vector<std::string> shown;
    for (const auto* line : At("channelChat").GetAllBelow<MiniChatLine>())
      shown.push_back(line->node.GetBelow<RichText>()->GetText());
    return shown;
  };
  EXPECT_FALSE(lines().empty()) << "what was said before";
  for (int i = 0; i < 25; ++i) {
    ChatMsgData::AddLocalUFSystemMsg("-");
    Push(msg::SCPushChannelChat{msg::ContacterChatInfo{.content = fmt::format("TextNo {}", i)}, 0,
                                msg::ChatChannel::CHAT_CHANNEL_WORLD, msg::ChatFrom::SYSTEM});
    // Time passes after each pair, so the messages come one by one and not as a single burst.
    Advance(0.12);
  }
  ASSERT_EQ(std::ssize(lines()), TableConfig::MiniChannelSaveCount);
  // Of No 0 to No 24 the first five have made way, which leaves the 20 messages from No 5 on.
  EXPECT_EQ(lines().front(), "No 5");
  EXPECT_EQ(lines().back(), "No 24");
  Draw("TownChat");
}

TEST_F(Play, BarsRiseWhileAVoiceIsRecorded) {
  Node& bars = MakeNode("bars");
  auto& animation = bars.Add<RecordSpriteAnimation>();
  animation.StartPlay();
  std::vector<int> shown;
  // Counts the active images before each step, so the first value is the state right after
  // StartPlay. One, two and three bars follow each other, then it starts again at one.
  for (int i = 0; i < 4; ++i) {
    const auto images = bars.GetAllBelow<Image>(true);
    shown.push_back(static_cast<int>(std::ranges::count_if(images, [](auto* image) { return image->node.Active(); })));
    Frames(1, 0.26);
  }
  EXPECT_EQ(shown, (std::vector{1, 2, 3, 1}));
  Destroy(&bars);
}
}
