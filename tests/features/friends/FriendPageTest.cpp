/*
 * Plays the friends' page as a user would, pressing rows, tabs and buttons found by node name.
 * Outcomes are read from the texts shown, from FriendData and from the last request of a kind that
 * the local server received. Presses and pushes need some frames before their effect can be read.
 * Several tests push messages or raise events while a page is open, to see that what is being read
 * or written stays with the right person.
 */
#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"
#include "features/chat/bans/ChatReportData.h"
#include "features/chat/Events.h"
#include "features/chat/ExpressionInputLink.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/friends/FriendPageParam.h"
#include "features/friends/gifts/FriendInfoPage.h"
#include "features/player/CaptainTest.h"
#include "local_servers/state/Friends.h"
#include "protocol/chat.h"
#include "protocol/system.h"
#include "ui/MessageBoxManager.h"

namespace {
using testing::Contains;
using testing::HasSubstr;
using testing::Not;

int64_t IdOf(int which) { return sample::Other(which).playerId; }
std::string NameOf(int which) { return sample::Other(which).nickName; }

struct Friends : CaptainTest {
  // The row that names them, or a part of it.
  void TapRow(int which, const std::string& part = "back") {
    // Both the node's name and its text have to match, as every row has a label of the same node
    // name.
    for (auto* label : FindShown("UIFriendPage")->GetAllBelow<Text>()) {
      if (label->node.Name() != "NameText" || label->GetText() != NameOf(which)) continue;
      // Climbs from the label to the node that encloses the row. The label has to sit somewhere
      // below a node called back, since nothing else ends the climb. Other parts of the row are
      // then searched for beneath that node.
      const Node* row = &label->node;
      while (row->Name() != "back") row = row->Parent();
      Press(part == "back" ? *row : *row->FindDeep(part));
      Frames(4);
      return;
    }
    // Marks the test as failed but does not stop it, so the lines after the call still run, with
    // no row pressed.
    ADD_FAILURE() << "nobody called " << NameOf(which);
  }
  // The box needs frames to appear before its button can be pressed, and more for the answer to
  // take effect.
  void Answer(const char* button) {
    Frames(3);
    Press(button);
    Frames(4);
  }
};

TEST_F(Friends, CanBeReportedByAScript) {
  // No page is opened first: the events alone have to bring up the report page with the name and
  // the tip with its words.
  EventManager::TriggerEvent(CommonEvent::ON_POPUP_REPORT_PAGE, ChatReportInfoData{.reportedName = "Grim Tom"});
  EventManager::TriggerEvent(CommonEvent::ON_FRIEND_UI_POPUP_WORD_TIP, std::string("Well done"));
  Advance(0.5);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ReportPage"));
  EXPECT_THAT(Texts(), testing::IsSupersetOf({HasSubstr("Grim Tom"), HasSubstr("Well done")}));
}

TEST_F(Friends, AreWrittenTo) {
  Open("UIFriendPage");
  TapRow(1);
  EXPECT_THAT(TextOf("ChatingContacterText"), HasSubstr(NameOf(1)));
  Write("ChatTab/inputField", "Ahoy!");
  Tap("SendTextMsgBtn");
  EXPECT_EQ(server.Last<msg::CSSendContacterChat>()->toId, IdOf(1));
  EXPECT_THAT(Texts(), Contains(HasSubstr("Ahoy!")));
  // Somebody else writes while the chat with 1 is open, and still moves to the front of the recent
  // contacts.
  Push(msg::SCPushContacterChat{
      {msg::ContacterChatInfo{.friend_ = sample::PersonOf(sample::Other(7)), .content = "TextHo"}},
      IdOf(7),
      Me().playerId});
  Frames(3);
  EXPECT_EQ(FriendData::GetFriendData().relations.recentContactIds.front(), IdOf(7));
}

TEST_F(Friends, GetNoWordsThatWereMeantForAnother) {
  // Looks the field up at each call, because the page is closed and opened in between and a
  // reference kept from before could be stale.
  const auto input = []() -> InputField& { return *FindShown("ChatTab/inputField")->Get<InputField>(); };
  Open("UIFriendPage");
  TapRow(1);
  input().Type("Ahoy!");
  // Another page laid over this one must cost neither the chosen person nor the words typed for
  // them.
  Open("AchievementPage");
  ClosePage("AchievementPage");
  Frames(6);
  EXPECT_THAT(TextOf("ChatingContacterText"), HasSubstr(NameOf(1)));
  EXPECT_EQ(input().GetText(), "Ahoy!");
  ClosePage("UIFriendPage");

  // The same with a person given by the page's parameter, but now another row is chosen
  // afterwards. The field has to be empty then, or the words for the stranger could be sent to 1.
  Open("UIFriendPage", FriendPageParam{.serverId = 1, .playerId = 5555, .playerName = "Stranger"});
  input().Type("Begone!");
  Open("AchievementPage");
  ClosePage("AchievementPage");
  Frames(6);
  TapRow(1);
  EXPECT_EQ(input().GetText(), "");
}

TEST_F(Friends, GetNothingThatIsChosenForAnotherChat) {
  // An emoji and an item link, as some chat would choose them. The events do not say which chat
  // they are for, so the page in use has to decide who takes them.
  const auto choose = [this] {
    EventManager::TriggerEvent(CommonEvent::ON_CHAT_INPUT_NEW_EMOJI, 1, 3);
    EventManager::TriggerEvent(CommonEvent::ON_CHAT_SEND_CHAT_MSG_DIRECT, ChatLinkType::Item, "#2,1");
    Frames(3);
  };
  Open("UIFriendPage");
  TapRow(1);
  // Marks the pages as they are, so that RestoreHistory can bring the friends' page back once the
  // channel page is closed. What is chosen in between belongs to the channel alone.
  PageManager::Instance().MarkHistory();  // a fight
  Open("UIChannelPage");
  choose();
  EXPECT_TRUE(server.Last<msg::CSSendChannelChat>());
  EXPECT_FALSE(server.Last<msg::CSSendContacterChat>());
  ClosePage("UIChannelPage");
  PageManager::Instance().RestoreHistory();
  Frames(3);
  EXPECT_EQ(FindShown("ChatTab/inputField")->Get<InputField>()->GetText(), "");
  choose();
  EXPECT_TRUE(server.Last<msg::CSSendContacterChat>());
}

TEST_F(Friends, AreChattedWithFromElsewhere) {
  // The parameter opens the chat at once, but it must be used up by that: leaving the tab and
  // coming back may not open the chat again.
  Open("UIFriendPage",
       FriendPageParam{
           .friendPageType = FriendPageType::Friend, .serverId = 1, .playerId = 5555, .playerName = "Stranger"});
  EXPECT_THAT(TextOf("ChatingContacterText"), HasSubstr("Stranger"));
  Tap("FriendTabOffBtns/1");
  Tap("FriendTabOffBtns/0");
  EXPECT_FALSE(FindShown("ChatingContacterText")) << "only once";
}

TEST_F(Friends, AreFoundAndAskedAndAccepted) {
  Open("UIFriendPage");
  Tap("FriendTabOffBtns/2");
  TapRow(9, "AnswerBtn");
  EXPECT_TRUE(FriendData::IsFriend(IdOf(9))) << "who had asked";

  // The spaces are cut off before the length is judged, so these three characters count as one and
  // no request goes out. The name below is sent without its spaces too.
  Write("SearchTextInput", " a ");
  Tap("SearchBtn");
  EXPECT_FALSE(server.Last<msg::CSGetContactersByKeyWord>()) << "too short";
  Write("SearchTextInput", " " + NameOf(12) + " ");
  Tap("SearchBtn");
  EXPECT_EQ(server.Last<msg::CSGetContactersByKeyWord>()->keyWord, NameOf(12));
  // A search that went out leaves the button disabled, so it cannot be pressed again right away.
  EXPECT_FALSE(FindShown("SearchBtn")->Get<Button>()->Interactable());
  Press(*FindShown("SearchParent/AnswerBtn"));
  Frames(4);
  EXPECT_TRUE(FriendData::IsFriend(IdOf(12)));
  Tap("EmptyApplyBtn");
  EXPECT_TRUE(FriendData::GetFriendData().relations.receiveApplyInfos.empty());
}

TEST_F(Friends, AreBlockedAndParted) {
  Open("UIFriendPage");
  Tap("FriendTabOffBtns/1");
  TapRow(0, "RightBtn");
  // The operations are picked by number: 9 blocks and 5 parts. Blocking first asks in a message
  // box and changes nothing until OK is pressed, while parting acts at once. Either way the name
  // has to leave the page as well as the data.
  Tap("ContacterOperate/OperateBtns/9");
  EXPECT_FALSE(FriendData::IsInBlackList(IdOf(0))) << "a question first";
  Answer("MessageBoxWindow/Btns/BtnOK");
  EXPECT_TRUE(FriendData::IsInBlackList(IdOf(0)));
  EXPECT_THAT(Texts(), Not(Contains(NameOf(0))));
  TapRow(1, "RightBtn");
  Tap("ContacterOperate/OperateBtns/5");
  EXPECT_FALSE(FriendData::IsFriend(IdOf(1)));
  EXPECT_THAT(Texts(), Not(Contains(NameOf(1))));
}

TEST_F(Friends, AreMovedBetweenGroups) {
  Open("UIFriendPage");
  Tap("FriendTabOffBtns/1");
  Tap("EditGroupBtn");
  Tap("GroupBtns/2");
  EXPECT_FALSE(server.Last<msg::CSEditContacterGroup>()) << "nobody is ticked";
  Press(*FindShown("ContactParent/CheckToggle"));
  Frames(1);
  // Read before the move, because the person leaves this list with it. The first tick box on the
  // page is taken to belong to the first of the list.
  const int64_t moved = FriendData::PlayersOf(0).front();
  Tap("GroupBtns/2");
  EXPECT_THAT(FriendData::PlayersOf(2), Contains(moved));
  Tap("GroupTabBtns/2");
  EXPECT_THAT(Texts(), Contains(std::string(FriendData::GetContacter(moved)->Friend->playerName)));
  // The server turns the change down, so the page has to go back to the first toggle and show the
  // mode that still holds.
  server.Answer([](const msg::CSModifyGroupReceiveMode&) -> msg::SCModifyGroupReceiveMode { throw Refusal{"No"}; });
  Tap("Toggles/1");
  EXPECT_TRUE(FindShown("Toggles/0")->Get<Toggle>()->On()) << "refused";
  Tap("CloseBtn");
  EXPECT_TRUE(FindShown("GroupChoose")) << "back to the groups";
}

TEST_F(Friends, AreMarkedOnceTheyHaveWritten) {
  Open("UIFriendPage");
  // The mark finds its row by the sender's id, which travels as text in the params. Until that row
  // is pressed the mark stays and nothing is reported as read.
  const msg::SCRedPoingList written{
      {msg::RedPointInfo{.type = msg::RedPointType::FRIENT_MESSAGE, .num = 1, .params = {std::to_string(IdOf(1))}}}};
  Push(written);
  Frames(2);
  EXPECT_TRUE(FindShown("ContactParent/RedPoint"));
  EXPECT_FALSE(server.Last<msg::CSReadRedPoinMsg>());
  TapRow(1);
  EXPECT_FALSE(FindShown("ContactParent/RedPoint"));
  EXPECT_EQ(server.Last<msg::CSReadRedPoinMsg>()->id, IdOf(1));
  // Without this the request from the first reading would still be found and the last check would
  // prove nothing. The chat with 1 is still open, so the same message is now reported as read
  // without a press.
  server.Forget();
  Push(written);
  Frames(2);
  EXPECT_TRUE(server.Last<msg::CSReadRedPoinMsg>()) << "read as it came";
}

TEST_F(Friends, AreMarkedNoMoreOnceTheirChatsAreForgotten) {
  constexpr int mark = msg::RedPointType::FRIENT_MESSAGE;
  Push(msg::SCRedPoingList{
      {msg::RedPointInfo{.type = mark, .num = 2, .params = {std::to_string(IdOf(1)), std::to_string(IdOf(2))}}}});
  // Neither chat is ever read; each round removes one. The mark must outlast the first removal,
  // for the sake of 2, and go with the second.
  for (const int which : {1, 2}) {
    Open("UIFriendPage");
    EXPECT_TRUE(RedPoints().IsMsgContainsValue(mark)) << "one is still to be read";
    Push(msg::SCRemoveLastContact{IdOf(which)});
    Frames(2);
    ClosePage("UIFriendPage");
    Frames(2);
  }
  EXPECT_FALSE(RedPoints().IsMsgContainsValue(mark));
}

TEST_F(Friends, DisturbNobodyWhoReads) {
  Open("UIFriendPage");
  Tap("FriendTabOffBtns/1");
  Tap("systemContacts/0/back");
  // A new friend changes the contacts while a system contact's notices are being read. The
  // selection has to survive that, and the notices must not give way to the blank hint.
  Push(msg::SCApplyContacter{sample::PersonOf(sample::Other(9))});
  Frames(3);
  EXPECT_FALSE(FindShown("BlankTipObjectContacter"));
  EXPECT_TRUE(FindShown("systemContacts/0/SelectedObject"));
  EXPECT_TRUE(FindShown("noNotices"));
  Push(msg::SCPushSystemContacterChat{msg::SystemContacterChatInfo{.content = "The harbour is closed tonight."}});
  Frames(3);
  EXPECT_THAT(Texts(), Contains("The harbour is closed tonight."));
  EXPECT_FALSE(FindShown("noNotices"));
  Tap("FriendTabBtns/1");
  Open("UIFriendPage");
  EXPECT_FALSE(FindShown("FriendTabOffBtns")) << "the mail was open";
}

TEST_F(Friends, GetGiftsAsLongAsTheyLikeThem) {
  OpenPage<FriendInfoPage>({.friendId = IdOf(0)});
  Frames(4);
  // Kept from before the gift, as the test asks just that the degree rises and not by how much.
  const int before = FriendData::GetContacter(IdOf(0))->FriendlyDegree();
  Tap("giveBtn");
  Answer("MessageBoxWindow/Btns/BtnOK");
  ASSERT_TRUE(server.Last<msg::CSSendGifts>());
  EXPECT_EQ(server.Last<msg::CSSendGifts>()->playerId, IdOf(0));
  EXPECT_GT(FriendData::GetContacter(IdOf(0))->FriendlyDegree(), before);
  EXPECT_THAT(Texts(), Contains("4/5"));
  EXPECT_THAT(Texts(), Contains("60/600")) << "what gifts have done today";
}

TEST_F(Friends, ReadWhetherThePlayerIsBusy) {
  Open("MessageBox_OnlineState");
  Tap("OKBtn");
  EXPECT_FALSE(server.Last<msg::CSModifySetting>()) << "nothing was changed";
  Open("MessageBox_OnlineState");
  // OK sends something once the choice differs from what holds. The new state then has to arrive
  // in FriendData, not just on the toggles.
  Tap("onlineToggle/1");
  Tap("OKBtn");
  EXPECT_EQ(FriendData::GetFriendData().SelfState(), msg::ContacterState::CONTACT_STATE_BUSY);
}

// Each question is answered for itself, also where a second one has come meanwhile.
TEST_F(Friends, InviteThePlayerToChatGroups) {
  // The group's name carries a colour tag, so the question can also be checked for not showing the
  // name as it was sent.
  const auto invite = [&](int who, int64_t group) {
    Push(msg::SCPushChatGroupInvitation{
        .inviter = sample::PersonOf(sample::Other(who)),
        .chatGroup = msg::ChatGroupInfo{.chatGroupId = group, .chatGroupName = "<color=#ff0000>Watch"}});
    Frames(2);
  };
  invite(0, 8001);
  EXPECT_THAT(Texts(), Not(Contains(HasSubstr("<color=#ff0000>Watch"))));
  invite(1, 8002);
  // Both boxes have a button of this name. The last child of their parent is the box on top, so
  // the first call answers the later question.
  const auto accept = [&] {  // the topmost
    Press(*MessageBoxManager::ParentOf(MessageBoxManager::Group::Boxes)->Children().back()->FindDeep("BtnOK"));
    Frames(3);
    ASSERT_TRUE(server.Last<msg::CSReplyChatGroupInvitation>());
  };
  accept();
  // Copied, since the second answer becomes the last one of its kind.
  const auto first = *server.Last<msg::CSReplyChatGroupInvitation>();
  accept();
  const auto second = *server.Last<msg::CSReplyChatGroupInvitation>();
  EXPECT_TRUE(first.agree && second.agree);
  // Compared as a set because the order does not matter here: both groups have to be answered, and
  // with different inviters.
  EXPECT_EQ(std::set({int64_t(first.groupId), int64_t(second.groupId)}), std::set<int64_t>({8001, 8002}));
  EXPECT_NE(first.inviterId, second.inviterId);
}
}
