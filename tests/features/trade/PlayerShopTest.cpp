/*
 * Trades between players, both through the shop and face to face, from opened pages to the
 * messages that the server receives. Taps run through the real pages, TradeNetDataManager holds
 * what the client knows of the shop, and the sample server moves goods and money. Other tests push
 * or answer with odd data to see that the client stays usable. Face to face, the steps must keep
 * their order: choose a side, put a thing in, lock, confirm; leaving on the way calls the trade
 * off.
 */
#include <gmock/gmock.h>

#include "data/items/BagData.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "engine/device/Preferences.h"
#include "engine/widgets/InputField.h"
#include "features/mini_games/MiniGameTest.h"
#include "features/trade/face_to_face/FaceToFaceDealingData.h"
#include "features/trade/player_shop/buying/PlayerShopCommodityUI.h"
#include "features/trade/player_shop/PlayerShopBLLManager.h"
#include "features/trade/player_shop/selling/PlayerShopSellUI.h"
#include "features/trade/player_shop/TradeNetDataManager.h"
#include "kit/game/TapAndRead.h"
#include "tables/TableItem.h"
#include "ui/pages/PageManager.h"

namespace {
struct PlayerShopTest : MiniGameTest {
  void Open(const char* page) {
    OpenPage(page);
    Advance(0.5);
  }
  static const msg::PlayerShopInfo& Shop() { return TradeNetDataManager::Instance().shopInfo; }
};

TEST_F(PlayerShopTest, ASearchIsRememberedAndLeadsToOffersThatCanBeBought) {
  // The history holds twelve entries, among them a word, an empty one and the item that is
  // searched for. Ten remain: 230101 moves from the end to the front without being doubled, "abc"
  // and the empty entry go, and the rest keep their order.
  ThePreferences().Set("PlayerShopSearchHistory", std::string("abc&&3&4&5&6&7&8&9&10&11&230101"));
  Open("PlayerShopBuyPage");
  // The spaces around the word must not keep the suggestion from being found.
  FindShown("input")->Get<InputField>()->SetText(" ruby ");
  Advance(0.2);
  Tap("suggestion(Clone)/entry");
  Tap("keywordSearchPage/searchBtn");
  EXPECT_EQ(ThePreferences().Text("PlayerShopSearchHistory"), "230101&3&4&5&6&7&8&9&10&11");
  ASSERT_TRUE(server.Last<msg::CSGetPlayerShopItemList>());
  const int64_t before = Coins().GetMoney();
  Tap("buyButton");
  Tap("buyNumber/buyBtn", 1);
  const auto bought = server.Last<msg::CSPlayerShopBuyItem>();
  ASSERT_TRUE(bought);
  EXPECT_EQ(bought->itemNum, 1);
  EXPECT_LT(Coins().GetMoney(), before);
  EXPECT_EQ(TradeNetDataManager::Instance().BuysLeft(), 17);
  EXPECT_FALSE(FindShown("buyNumber"));
}

TEST_F(PlayerShopTest, WhoBuysTheLastGoodsOfAPageSeesThePageBefore) {
  Open("PlayerShopBuyPage");
  auto* list = PageManager::Instance().FindPage("PlayerShopBuyPage")->node.GetBelow<PlayerShopCommodityUI>(true);
  ASSERT_TRUE(list);
  list->ShowItem(230101);
  Advance(0.5);
  // Requests sent so far are dropped, so that the one found below can have come only from the
  // pushed answer.
  server.Forget();
  // Pages count from 0, so with one page in all the index 1 lies past the end. An empty list there
  // has to make the client ask for page 0.
  server.Push(msg::SCGetPlayerShopItemList{.totalPages = 1, .curPageIndex = 1});
  Advance(0.5);
  ASSERT_TRUE(server.Last<msg::CSGetPlayerShopItemList>());
  EXPECT_EQ(server.Last<msg::CSGetPlayerShopItemList>()->curPageIndex, 0);
}

TEST_F(PlayerShopTest, ThingsArePricedInStepsAndTakenDownAgain) {
  Open("PlayerShopSellPage");
  ASSERT_EQ(Shop().itemList.size(), 3u);
  Tap("leftItem(Clone)/icon");
  // Twelve presses go further than the limit, so the addition has to stop there.
  for (int i = 0; i < 12; ++i) Tap("addPriceBtn", 0.1);
  Tap("sellOnPage/sellBtn", 1);
  const auto put = server.Last<msg::CSSellItem>();
  ASSERT_TRUE(put);
  EXPECT_EQ(put->priceAdd, 1000);  // the most that the server allows
  ASSERT_EQ(Shop().itemList.size(), 4u);
  Tap("sellClone(Clone)/card");
  Tap("downBtn", 1);
  EXPECT_EQ(Shop().itemList.size(), 3u);
}

TEST_F(PlayerShopTest, AThingIsPricedAsLongAsItIsThere) {
  constexpr int ore = 219101;
  // Gives the bag this many pieces and opens the selling panel for them. The icon is found by its
  // place in the bag's list, so the page must show things in that same order. An ASSERT in here
  // leaves just the lambda, not the test.
  const auto open = [&](int count) {
    GivenCount(ore, count);
    const auto things = Bag().GetPlayerShopCanSellItems();
    const auto place = std::ranges::find_if(things, [](const auto& cell) { return cell->cellInfo->itemId == ore; });
    ASSERT_NE(place, things.end());
    Press(FindShown("sellPage")->GetAllBelow<UIShopItemIcon>()[place - things.begin()]->node);
    Advance(0.5);
    ASSERT_TRUE(FindShown("sellOnPage"));
  };
  Open("PlayerShopSellPage");
  open(3);
  Tap("sellOnPage/addBtn");
  auto& me = sample::PlayerOf(server);
  // Two of the three pieces vanish while the panel is open. The number had been raised, so it has
  // to drop to the one that is left.
  me.Take(sample::Item(ore, 2));
  Frames(2);
  EXPECT_EQ(TextOf("sellOnPage/numLabel"), "1");
  // With the last piece gone there is nothing to sell, and the panel has to close by itself.
  me.Take(sample::Item(ore, 1));
  Frames(2);
  EXPECT_FALSE(FindShown("sellOnPage"));

  open(1);  // on its way to the shelf it leaves the bag, too
  Tap("sellOnPage/sellBtn", 0.5);
  EXPECT_FALSE(FindShown("sellOnPage"));
  EXPECT_THAT(Texts(), testing::Contains(T("PlayerShopItemSellSuccess")));
}

TEST_F(PlayerShopTest, GoodsOnDisplayCountDownWhileOthersAreSoldAgain) {
  Open("PlayerShopSellPage");
  const std::string before = TextOf("timeTxt");
  Advance(20);
  TapText(tableItemDao.GetById(219103)->name);  // back from the shelf
  Tap("resetBtn", 1);
  ASSERT_TRUE(server.Last<msg::CSPlayShopCommodityReset>());
  // The times are compared as texts, which agrees with comparing the times as long as both are
  // written with the same width.
  EXPECT_LT(TextOf("timeTxt"), before);
}

TEST_F(PlayerShopTest, LessThanOneCoinIsAllThatCanBeMoved) {
  Open("PlayerShopSellPage");
  Tap("infoBtn");
  Tap("getOutBtn");
  Tap("putAndGetObj/subBtn");
  Tap("putAndGetObj/okBtn");
  // The press on the minus has not lowered the amount; the request still carries all 6000.
  ASSERT_TRUE(server.Last<msg::CSGetOutShopMoney>());
  EXPECT_EQ(server.Last<msg::CSGetOutShopMoney>()->money, 6000);
}

TEST_F(PlayerShopTest, GoodsWithoutAThingAndAbsurdNumbersLeaveTheShopUsable) {
  constexpr int absurd = std::numeric_limits<int>::max();
  // The answers are set before the page opens, because opening it asks for the shop. The single
  // offer has an order number but no thing in it and must be dropped from the list.
  server.Answer([](const msg::CSGetShopInfo&) {
    return msg::SCGetShopInfo{
        msg::PlayerShopInfo{.isOpened = true, .itemList = {msg::PlayerShopItem{.orderId = 1}}, .curCellNum = absurd}};
  });
  server.Answer([](const msg::CSOtherPlayerSellItem& asked) {
    return msg::SCOtherPlayerSellItem{
        .itemId = asked.itemId, .maxLimit = -5, .minLimit = -5, .limitValue = absurd, .price = 100};
  });
  Open("PlayerShopSellPage");
  EXPECT_TRUE(Shop().itemList.empty());
  Tap("leftItem(Clone)/icon");
  Tap("addPriceBtn");
  Tap("sellOnPage/sellBtn", 1);
  ASSERT_TRUE(server.Last<msg::CSSellItem>());
  EXPECT_EQ(server.Last<msg::CSSellItem>()->priceAdd, 0);
}

TEST_F(PlayerShopTest, NamesOfShopsAreJudgedBeforeTheyAreSent) {
  const auto judged = [](const char* name) { return TradeNetDataManager::JudgeShopName(name, false); };
  Me().level = 40;
  EXPECT_TRUE(judged("Salt"));
  // Two wide letters count as four, just enough, like "Salt". Of the wrong names "Abc" is too
  // short with 3, "Eleven lett" too long with 11, and six wide letters count 12.
  EXPECT_TRUE(judged("海盐"));  // wide letters count twice
  for (const char* wrong : {"", "Abc", "Eleven lett", "海盐海盐海盐"}) EXPECT_FALSE(judged(wrong)) << wrong;
  // The name is the same as before, so it is the level that makes it fail now.
  Me().level = 26;
  EXPECT_FALSE(judged("Salt"));
}

TEST_F(PlayerShopTest, NamesOfOthersBringNoTags) {
  // A name reaches the client by two ways, as the parameter of the invitation page and as the data
  // of the partner. Each has to strip the tags, or a name could change how the text around it is
  // drawn.
  server.Push(msg::SCCreateFaceToFaceDealing{"<size=99>Bellamy</size>"});
  server.Push(msg::SCAgreeFaceToFaceDealing{.targetId = 5, .name = "<size=99>Bellamy</size>"});
  Advance(0.5);
  const auto* invited = PageManager::Instance().FindPage("FaceToFaceTradeInvitedPage");
  ASSERT_TRUE(invited);
  EXPECT_THAT(invited->Param<std::string>(), testing::Not(testing::HasSubstr("<size")));
  EXPECT_THAT(FaceToFaceDealingData::Instance().Tragetdata.Name, testing::Not(testing::HasSubstr("<size")));
}

TEST_F(PlayerShopTest, TheLastInvitationIsTheOneThatIsAnswered) {
  // The second invitation arrives while the page of the first is open, and its name has to replace
  // the old one.
  for (const char* name : {"Bellamy", "Corvin"}) {
    server.Push(msg::SCCreateFaceToFaceDealing{name});
    Advance(0.5);
    EXPECT_EQ(TextOf("FaceToFaceTradeInvitedPage/Content"), T("FaceToFacePurpose_Ask", name));
  }
}

TEST_F(PlayerShopTest, ATradeThatAFightHasEndedIsOver) {
  Open("FaceToFaceTradePurposePage");
  Tap("SellBtn", 1);
  // Marking and restoring the history stands for a fight that interrupts the pages. The trade must
  // not be reopened by it, and the partner is told by a cancellation.
  PageManager::Instance().MarkHistory();
  PageManager::Instance().RestoreHistory();
  Advance(0.5);
  EXPECT_TRUE(server.Last<msg::CSCancelFaceToFaceDealing>());
  EXPECT_FALSE(PageManager::Instance().IsOpen("FaceToFaceTradeSellPage"));
}

TEST_F(PlayerShopTest, BothPartiesLockAndConfirmBeforeAThingChangesHands) {
  Open("FaceToFaceTradePurposePage");
  Tap("SellBtn", 1);
  ASSERT_TRUE(PageManager::Instance().IsOpen("FaceToFaceTradeSellPage"));
  Tap("SelectItemBtn", 1);
  Tap("Face2FaceBtn", 1);
  Tap("LockBtn", 1);
  const auto put = server.Last<msg::CSSellerPutAndLockItem>();
  ASSERT_TRUE(put);
  EXPECT_EQ(put->price, 12'000 * 8 / 10);  // what the world's level makes of it, and the part that may be asked for
  Tap("OkBtn", 1);
  // The price asked for was 12,000 * 8 / 10 = 9600; the one confirmed is a tenth higher, 10,560.
  EXPECT_EQ(server.Last<msg::CSConfirmFaceToFaceDealing>()->price, 10'560);
  EXPECT_FALSE(PageManager::Instance().IsOpen("FaceToFaceTradeSellPage"));
  // A finished trade closes the same page as a broken one, but must not send the cancellation.
  EXPECT_FALSE(server.Last<msg::CSCancelFaceToFaceDealing>());
}

TEST_F(PlayerShopTest, WhoLeavesATradeCallsItOff) {
  Open("FaceToFaceTradePurposePage");
  Tap("BuyBtn", 1);
  ASSERT_TRUE(PageManager::Instance().IsOpen("FaceToFaceTradeBuyPage"));
  ClosePage("FaceToFaceTradeBuyPage");
  Advance(0.5);
  EXPECT_TRUE(server.Last<msg::CSCancelFaceToFaceDealing>());
}
}
