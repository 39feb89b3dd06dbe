/*
 * Plays the zone's pages as a player would: messages, presents, follows, flowers and visitors,
 * read back from labels, lists and the manager. Tap waits until the zone's requests are answered,
 * so the line after it can already read the result, whereas Press returns at once and serves
 * inputs and counters. Changes made through the game server are not covered by that wait and get a
 * Pass of their own. The last two tests open a single page without the town around it.
 */
#include "data/items/BagData.h"
#include "data/player/PlayerData.h"
#include "engine/widgets/InputField.h"
#include "features/chat/Events.h"
#include "features/social_zone/SocialZoneTools.h"
#include "features/social_zone/ZoneInTown.h"
#include "framework/events/EventManager.h"
#include "protocol/contacts.h"
#include "queries/TableItemBlo.h"
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/pages/PageManager.h"

TEST_F(ZoneInTown, AMessageIsLeftAnsweredAndTakenDown) {
  Advance(1);  // the town's buttons slide in
  // Each button belongs to a page that the one before it opens, so every step needs both time for
  // the page to move and a wait for the zone's answers.
  for (const char* button : {"TownPage/chatBtn", "UIChannelPage/ChannelTabBtns/3", "UIChannelPage/ClickBtn",
                             "FriendTabPage/tabBtns/9", "rightBoardButton"}) {
    Press(button);
    Advance(0.5);
    Settle();
  }
  ASSERT_FALSE(zone.IsVisitingSelf());
  EXPECT_TRUE(Shows("Fair winds, captain!"));
  EXPECT_FALSE(FindShown("SocialZoneBoard/deleteButton")) << "of somebody else's message";

  Tap("topLeaveMessageButton");
  // An empty message is refused with a notice, and the page stays open for the input that follows.
  Tap("SocialZoneLeaveMessagePage/publishBtn");
  EXPECT_TRUE(Shows("Write something first"));
  // The parrot is one sign to the eye but two UTF-16 units, hence 2 of 60, while the five plain
  // letters of the next text count 5.
  Fill("moodInput", "🦜");
  EXPECT_EQ(TextOf("inputNumText"), "2 / 60") << "as the server counts";
  Fill("moodInput", "Ahoy!");
  EXPECT_EQ(TextOf("inputNumText"), "5 / 60");
  Tap("SocialZoneLeaveMessagePage/publishBtn");
  EXPECT_EQ(TextOf("Board/contentText"), "Ahoy!");

  Press("Board/commentInput/inputField");
  Fill("Board/commentInput/inputField", "Is anybody there?");
  Tap("Board/commentInput/sendButton");
  EXPECT_TRUE(Shows("Is anybody there?"));
  Tap("boardButton");  // its own page
  EXPECT_EQ(TextOf("topTitleText"), "Message");
  EXPECT_TRUE(Shows("Is anybody there?"));
  Press("SocialZoneBoardDetail/inputField");
  FindShown("SocialZoneBoardDetail/inputField")->Get<InputField>()->SetText("No.");
  Tap("SocialZoneBoardDetail/sendButton");
  Tap("topBackButton");
  EXPECT_TRUE(FindShown("SocialZoneBoard")->ActiveInTree());
  EXPECT_TRUE(Shows("No.")) << "the list knows it, too";

  Tap("headInfo/deleteButton");
  // Confirm does not wait for the zone, so Settle has to follow by hand. The message is then
  // looked for twice: in the list as it stands, and again after the board was left and reopened.
  Confirm();
  Settle();
  EXPECT_FALSE(Shows("Ahoy!"));
  Tap("rightZoneButton");
  Tap("rightBoardButton");
  EXPECT_FALSE(Shows("Ahoy!")) << "the zone has forgotten it as well";
}

TEST_F(ZoneInTown, TheOwnBoardComesInPagesAndTellsWhatOthersDid) {
  Visit(Me().playerId);
  EXPECT_TRUE(FindShown("boardRedImage"));
  Tap("historyRecentlyButton");
  EXPECT_TRUE(Shows("A very small crab") || Shows("And a very small crab."));
  Tap("loopItem/clickButton");
  EXPECT_EQ(TextOf("topTitleText"), "Message");
  EXPECT_TRUE(Shows("Welcome aboard!"));
  Tap("topBackButton");
  EXPECT_EQ(TextOf("topTitleText"), "What others did");

  Tap("rightBoardButton");
  EXPECT_TRUE(FindShown("New")) << "since the last look";
  auto& list = *FindShown("SocialZoneBoard")->GetBelow<B3LoopVerticalScrollRect>();
  // The list only builds the cells near its view, so the button for more can be found only after a
  // jump to the bottom and a few frames. The new page lengthens the list, which makes the second
  // jump necessary. With the last page loaded the button must be gone.
  list.JumpToBottom();
  Frames(3);
  Tap("UITessalyLoadMore/loadMoreButton");
  list.JumpToBottom();
  Frames(3);
  EXPECT_TRUE(Shows("Welcome aboard!"));
  EXPECT_FALSE(FindShown("UITessalyLoadMore/loadMoreButton"));

  Tap("topPresentButton");
  // The count starts at 1, so two presses make 3 presents, at 1000 each.
  Press("numberUtil/addButton");
  Press("numberUtil/addButton");
  EXPECT_EQ(TextOf("costNumText"), "3000");
  Tap("SocialZonePutPresentPage/confirmButton");
  EXPECT_EQ(TextOf("topPresentNumText"), "6");
}

TEST_F(ZoneInTown, PlayersAreFollowedVisitedAndGivenFlowers) {
  constexpr int daisies = 229101;
  // The count is read from the bag that the item's table entry names, so it follows the item if
  // the table moves it.
  const auto held = [] {
    return Bag().GetItemNumInBagByItemId(TableItemBlo::GetTableItem(daisies)->bagType, daisies,
                                         msg::ItemBaseType::ITEM);
  };
  const int64_t before = held();
  Visit(sample::Other(3).playerId);
  Tap("topAddFollowButton");
  EXPECT_EQ(TextOf("topAddFollowText"), "Stop following");

  Tap("rightBoardButton");
  Tap("topVisitButton");
  EXPECT_EQ(TextOf("topStarNumText"), "38");
  Tap("topSendFlowerButton");
  // Pressing the number opens the pad, whose digit is appended to the 1 already there. The
  // resulting 12 must turn up again in the bag and in the giver's total.
  Press("numberUtil/getNumText");
  Press("NumberPad/digits/1");  // the key "2" behind the 1
  Press("NumberPad/BtnOK");
  Tap("SocialZoneSendFlowerPage/confirmButton");
  EXPECT_FALSE(FindShown("SocialZoneSendFlowerPage"));
  EXPECT_EQ(TextOf("topFlowerNumText"), "138");
  // The flowers are taken by the game server, while Tap only waits for the zone's HTTP requests.
  Pass(1);
  EXPECT_EQ(held(), before - 12) << "the game server takes them";

  Tap("topFlowerButton");
  EXPECT_EQ(TextOf("loopItem/nameText"), Me().playerName);
  EXPECT_EQ(TextOf("loopItem/flowerTotalText"), "12");
  Tap("topBackButton");
  Tap("topStarButton");
  EXPECT_EQ(TextOf("loopItem/nameText"), Me().playerName);
  Tap("topBackButton");

  Visit(Me().playerId);
  Tap("topMoreButton");
  Tap("topFollowButton");
  EXPECT_EQ(TextOf("loopItem/nameText"), std::string(sample::Other(3).nickName));
  Press("loopItem/lookButton");
  // The look button opens another zone, so it needs the same frames and wait as Visit.
  Frames(4);
  Settle();
  EXPECT_EQ(zone.curVisitUserId, sample::Other(3).playerId);
}

TEST_F(ZoneInTown, AZoneTellsWhetherItsOwnerIsAFriendStill) {
  const auto friends = SocialZoneTools::FriendIds();
  ASSERT_FALSE(friends.empty());
  const int64_t owner = friends.front();
  Visit(owner);
  EXPECT_EQ(TextOf("topAddFriendText"), "Your friend");
  // The friendship ends by a message to the game server while the zone stays open, so the label
  // can only change if the open page follows such news.
  Ask(msg::CSDeleteContacter{.playerId = owner});
  Pass(1);
  EXPECT_EQ(TextOf("topAddFriendText"), "No friend yet");
}

TEST_F(ZoneInTown, WildRepliesLeaveThePagesUsable) {
  // Wraps the data in a reply that reports success, so that only the contents are odd. The doubled
  // braces are how fmt writes a single one.
  const auto tell = [this](const char* path, std::string_view data) {
    game.Shared<LocalZone>().server->Tell(path, fmt::format(R"({{"result":{{"status":true}},"data":{}}})", data));
  };
  // The first message has extreme numbers, a link to nothing and a null among its replies. The
  // second is ordinary, and seeing it shows that the first did not stop the list.
  tell("/messageboard/mainPage", R"({"popularity":-7,"gift":2147483647,"messageBoardData":{"maxPage":2147483647,
      "leaveMessages":[{"messageId":1,"createTime":9223372036854775807,"reviewerUserInfo":{"level":-1,"headPicIndex":-5},
      "content":"#1,99999999 {0}","replies":[{},null]},{"messageId":2,"content":"Second"}]}})");
  tell("/flower/flowerHistory", R"({"flowerHistories":[{"lastSenderTime":-9223372036854775808,"glamourNum":-3}]})");
  tell("/location/nearUsers",
       R"([{"location":[1e300,-1e300]},{"location":[1]},{},{"location":[1,2],"userInfo":{"userId":5}}])");
  // The address has to be set before the visit, whose requests already go to it.
  zone.socialServerUrl = game.Shared<LocalZone>().server->Address();
  Visit(Me().playerId);
  Tap("rightBoardButton");
  EXPECT_TRUE(Shows("Second"));
  // This reply is given only now, after the board was filled, so that the message vanishes between
  // the list and its own page.
  tell("/messageboard/getOneLeaveMessage", "null");
  Tap("boardButton");
  EXPECT_FALSE(FindShown("SocialZoneBoardDetail")) << "it is gone";
  Tap("topPresentButton");
  Tap("SocialZonePutPresentPage/cancelButton");
  Tap("topFlowerButton");
  EXPECT_EQ(TextOf("loopItem/flowerTotalText"), "-3");
  // Nothing is expected of the map beyond opening and finding its button, with locations out of
  // range, too short or absent.
  Tap("SocialZonePage/map");
  Tap("jumpMe");
}

// The service answers every page with the same 20 people, the extreme case of a shifted page. The
// request count proves that a second page was really asked for; without it, a list that never
// loads more would pass as well. The total must stay 20 and not grow to 40.
TEST_F(ZoneInTown, VisitorsWhomNewerOnesPushToTheNextPageAreShownOnce) {
  constexpr int visitors = 20;
  std::string people;
  for (int i = 1; i <= visitors; ++i)
    people += fmt::format(R"({}{{"userId":{},"name":"Visitor"}})", i > 1 ? "," : "", i);
  ZoneServer& service = *game.Shared<LocalZone>().server;
  zone.socialServerUrl = service.Address();
  Visit(Me().playerId);
  Tap("rightBoardButton");
  service.Tell("/footprint/get", fmt::format(R"({{"result":{{"status":true}},"data":[{}]}})", people));
  Tap("topStarButton");
  auto& list = *FindShown("SocialZoneVisit")->GetBelow<B3LoopVerticalScrollRect>();
  list.JumpToBottom();
  Settle();
  EXPECT_GT(std::ranges::count(service.Requests(), "/footprint/get", &ZoneServer::Asked::path), 1);
  EXPECT_EQ(list.totalCount, visitors);
}

TEST_F(ZoneTest, AnEmojiIsTypedWholeOrNotAtAll) {
  OpenPage("SocialZoneLeaveMessagePage");
  Frames(2);
  InputField& input = *FindShown("moodInput")->Get<InputField>();
  // The emoji is written as "#1,3", four characters. After 58 letters that would make 62 of the 60
  // allowed, so nothing is inserted, not even a part; after "Ahoy" it makes 8 and fits.
  const std::string almostFull(58, 'a');
  for (const auto& [typed, result] :
       {std::pair{almostFull, almostFull}, {std::string("Ahoy"), std::string("Ahoy#1,3")}}) {
    input.SetText(typed);
    EventManager::TriggerEvent(CommonEvent::ON_CHAT_INPUT_NEW_EMOJI, 1, 3);
    EXPECT_EQ(input.GetText(), result);
  }
}

TEST_F(ZoneTest, ACountIsTypedWithinItsBounds) {
  OpenPage("SocialZonePutPresentPage", 5);
  Frames(2);
  const auto count = [] { return FindShown("getNumText")->GetBelow<Text>()->GetText(); };
  // The steps build on one another, so their order matters. The bounds are 1 and 5: with 3 shown,
  // the key "7" makes 37, which is cut to 5. Deleting that digit leaves 0, which is allowed while
  // the pad is open and raised to 1 by its OK button.
  for (const auto& [key, result] : {std::pair{"addButton", "2"},
                                    {"addButton", "3"},
                                    {"getNumText", "3"},
                                    {"digits/6", "5"},
                                    {"BtnDel", "0"},
                                    {"BtnOK", "1"},
                                    {"addButton", "2"},
                                    {"subButton", "1"}}) {
    Press(key);
    Frames(1);
    EXPECT_EQ(count(), result) << "after " << key;
  }
  EXPECT_FALSE(FindShown("NumberPad"));
}
