/*
 * Tests the pages and widgets around chat: the broadcast, red packets, the deposit that lifts a
 * mute, links in a line and the voice button. Pages are worked by taps, while rows, lines and
 * buttons without a page of their own are built on the canvas by the test, which also destroys
 * them at its end. Results are read from the last message to the server, from the shared chat
 * data, or from callbacks and events collected in local variables.
 */
#include "data/common/Arguments.h"
#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "engine/input/PointerEvent.h"
#include "engine/text/RichText.h"
#include "features/chat/bans/ChatLiftBanData.h"
#include "features/chat/BroadcastInputPage.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/Events.h"
#include "features/chat/links/ChatLinkEventSender.h"
#include "features/chat/links/ChatLinkHandlers.h"
#include "features/chat/red_packets/ChatRedPacketContent.h"
#include "features/chat/VoiceButton.h"
#include "features/player/CaptainTest.h"
#include "kit/game/GivenChannel.h"
#include "kit/GivenRows.h"
#include "protocol/chat.h"
#include "protocol/union_buildings.h"
#include "startup/GameMain.h"
#include "tables/TableConfig.h"
#include "ui/widgets/Spawn.h"

namespace {
using testing::Contains;

struct ChatPages : CaptainTest {};

TEST_F(ChatPages, TheWholeWorldIsTold) {
  int sent = 0;
  Open("BroadcastInputPage");
  // The callback belongs to the page that is open now, so it can be set only after Open(); it must
  // run once, when the broadcast has gone out.
  PageManager::Instance().GetPage<BroadcastInputPage>()->OnClosePanel = [&] { ++sent; };
  // Blanks alone count as nothing written, so the tap on SendBtn must stay without a message.
  Write("inputField", "   ");
  Tap("SendBtn");
  EXPECT_FALSE(server.Last<msg::CSSendChannelChat>());
  Write("inputField", "Fresh fish");
  EventManager::TriggerEvent(CommonEvent::ON_CHAT_INPUT_NEW_EMOJI, 1, 3);
  Frames(3);
  // The emoji counts as the code it is typed as: ten characters of Fresh fish and four of #1,3
  // make 14.
  EXPECT_EQ(TextOf("wordCount"), "14/100");
  Tap("SendBtn");
  ASSERT_TRUE(server.Last<msg::CSSendChannelChat>());
  EXPECT_EQ(server.Last<msg::CSSendChannelChat>()->msg->content, "TextFresh fish#1,3");
  EXPECT_TRUE(server.Last<msg::CSSendChannelChat>()->msg->isHorn);
  EXPECT_EQ(sent, 1);
  EXPECT_FALSE(PageManager::Instance().IsOpen("BroadcastInputPage"));
}

TEST_F(ChatPages, ARedPacketIsOpenedOnce) {
  const auto chat = ChatMsgData::GetChatMsgData().GetChannelChatMsgContainer(ChatType::Chanel_Union);
  ASSERT_TRUE(chat);
  // The sample chat of the union must end with a red packet; if the last message is of another
  // kind, the cast gives null and the next line stops the test.
  const auto packet = std::dynamic_pointer_cast<RedPacketChatMsg>(chat->ChatMsgs().back());
  ASSERT_TRUE(packet);
  auto* row = Spawn<ChatRedPacketContent>("restobundle/pages/ChatRedPacketContent", *Find("/GameMain/Canvas"));
  ASSERT_TRUE(row);
  row->InitRedPacket(packet);
  Frames(2);
  KeepPicture("red_packet_row");
  Tap("ChatRedPacketContent/openBtn");
  EXPECT_TRUE(PageManager::Instance().IsOpen("RedPacketSendPage"));
  EXPECT_EQ(TextOf("RedPacketSendPage/redPacketNum"), "1800");
  Tap("RedPacketSendPage/detialBtn");
  Advance(0.5);
  KeepPicture("red_packet_turned");
  EXPECT_EQ(TextOf("RedPacketSendPage/gettedCount"), "3 of 10 shares are gone");
  ClosePage("RedPacketSendPage");
  Frames(3);
  // The packet has been taken and its page closed. A late second answer may not bring the page
  // back.
  Push(msg::SCSnatchUnionRedPacket{});  // once more
  EXPECT_FALSE(PageManager::Instance().IsOpen("RedPacketSendPage"));
  // The same button now leads to the details, since this packet has already been opened.
  Tap("ChatRedPacketContent/openBtn");
  EXPECT_TRUE(PageManager::Instance().IsOpen("RedPacketDetialPage"));
  ClosePage("RedPacketDetialPage");
  DestroyNow(&row->node);
}

TEST_F(ChatPages, ARedPacketIsHandedOut) {
  Open("UIRedPacketPage");
  Write("leaveMsg", " We are #1 ");
  // With one member the sender is alone in the union, so sending is refused before anything
  // reaches the server.
  Data<UnionData>().curMember = 1;
  Tap("sendBtn");
  EXPECT_FALSE(server.Last<msg::CSSendUnionRedPacket>()) << "nobody could take it";
  Data<UnionData>().curMember = 9;
  Tap("sendBtn");
  ASSERT_TRUE(server.Last<msg::CSSendUnionRedPacket>());
  // The blanks around the text are cut off and the hash becomes an asterisk, because hashes
  // separate the fields of a red packet when it travels as text.
  EXPECT_EQ(server.Last<msg::CSSendUnionRedPacket>()->sendContent, "We are *1");
  const auto chat = ChatMsgData::GetChatMsgData().GetChannelChatMsgContainer(ChatType::Chanel_Union);
  const auto packet = std::dynamic_pointer_cast<RedPacketChatMsg>(chat->ChatMsgs().back());
  ASSERT_TRUE(packet);
  EXPECT_EQ(packet->LeavedMsg, "We are *1");
}

TEST_F(ChatPages, AMuteIsLiftedForADeposit) {
  // The three values are fixed here so that the deposit of 400, expected for a gagTimes of 2, does
  // not depend on the tables.
  Given(TableConfig::gagBaseMoney, 100);
  Given(TableConfig::gagTypeFactor, 2);
  Given(TableConfig::gagIncrFactor, 50);
  const auto ask = [&] {
    EventManager::TriggerEvent(CommonEvent::ON_SE_ClickPayMargin, SceneEventArgs());
    Frames(3);
  };
  // Asked without a mute, the request ends in a tip; once a mute is in force, the same request
  // brings the box that is confirmed below.
  ask();
  EXPECT_THAT(Tips(), Contains("You may speak in all chats"));
  Push(msg::SCGetGagInfo{msg::GagInfo{.gagTimes = 2, .endGagTime = -1}});
  EXPECT_EQ(Data<ChatLiftBanData>().GetBanMoney(), 400);
  ask();
  Tap("MessageBoxWindow/Btns/BtnOK");
  EXPECT_TRUE(server.Last<msg::CSSubmitPromiseMoney>());
  EXPECT_FALSE(Data<ChatLiftBanData>().IsBan());
}

TEST_F(ChatPages, LinksTellWhatWasTapped) {
  std::vector<std::string> tapped;
  EventManager::AddEventListener(CommonEvent::ON_FRIEND_TO_GAME_CHAT_LINK,
                                 events::Listener<int, std::string>([&](int kind, const std::string& param) {
                                   tapped.push_back(fmt::format("{} {}", kind, param));
                                 }));
  Node& line = MakeNode("line", Find("/GameMain/Canvas"));
  line.Add<RichText>();
  auto& sender = line.Add<ChatLinkEventSender>();
  // The quotation marks around the first id are dropped, and the ampersand splits it into 5 and
  // 77. The others lack a parameter, a number as kind, or everything, and must raise no event.
  for (const char* id : {"”5&77”", "3&", "x&1", ""}) sender.Send(id);
  EXPECT_THAT(tapped, testing::ElementsAre("5 77"));
  DestroyNow(&line);
}

TEST_F(ChatPages, ATapBesideTheLinksOpensTheChat) {
  AllowErrors();  // the chat may have no page
  int opened = 0;
  EventManager::AddEventListener(CommonEvent::ON_MINITEAM_CHAT_NON_LINK_CLICK_TO_GAME,
                                 events::Listener<>([&] { ++opened; }));
  Node& line = MakeNode("line", Find("/GameMain/Canvas"));
  // The link covers just the word after the opening one, so a tap near the corner at 1, 1 is
  // beside it. The frames that follow let the text be laid out before it is asked what was hit.
  line.Add<RichText>().SetText("nothing <link=\"2&IId=1\">here</link>");
  auto& links = line.Add<MiniTeamChatLinkHandler>();
  Frames(2);
  PointerEvent event;
  event.position = {1, 1};
  links.OnClick(event);
  EXPECT_EQ(opened, 1);
  PageManager::Instance().ForceCloseAllUI();
  DestroyNow(&line);
}

// Holding it begins a recording; too short a one, or a slide upwards, drops it.
TEST_F(ChatPages, AVoiceMessageIsHeld) {
  Node& node = MakeNode("voice", Find("/GameMain/Canvas"));
  auto& voice = node.Add<VoiceButton>();
  std::string told;
  voice.Init([&] { told += "down "; }, [&](bool cancel) { told += cancel ? "dropped " : "sent "; },
             [&](bool cancel) { told += cancel ? "away " : "here "; });
  // Presses, waits 0.6 seconds plus the given time, moves up by the given distance and lets go. It
  // returns what the callbacks told and empties the string, so each hold starts afresh.
  const auto hold = [&](double seconds, float up) {
    PointerEvent event;
    event.position = {0, 100};
    voice.OnDown(event);
    Advance(0.6 + seconds);
    event.position.y += up;
    voice.OnDrag(event);
    voice.OnUp(event);
    return std::exchange(told, "");
  };
  // Held for 0.2 seconds in all, the button does not even report a start. At 1.1 seconds the
  // recording has begun but is too short and dropped; at 2.6 seconds it is sent.
  EXPECT_EQ(hold(-0.4, 0), "") << "that was a tap";
  EXPECT_EQ(hold(0.5, 0), "down here dropped ");
  EXPECT_EQ(hold(2, 26), "down here sent ");
  // The border for cancelling lies between 26 and 27 upwards. At 40.6 seconds the recording has
  // already ended by itself, so the drag and the release afterwards tell nothing more.
  EXPECT_EQ(hold(2, 27), "down away dropped ");
  EXPECT_EQ(hold(40, 0), "down sent ") << "by itself";

  auto& channel = GivenChannel();
  // From here on the microphone needs a permission. The first hold only asks for it, and the
  // answer arrives after the release, so it must not start a recording; the next hold works as
  // before.
  Given(GameMain::isSDKLogin, true);
  EXPECT_EQ(hold(2, 0), "");
  channel.Answer("PermissionCallback", R"({"code": "0"})");
  Advance(2);
  EXPECT_EQ(told, "") << "whoever was asked for the microphone has let go of the button";
  EXPECT_EQ(hold(2, 0), "down here sent ");
  DestroyNow(&node);
}
}
