/*
 * Follows a purchase from the store's report through the checking service to the player's coins.
 * The tests speak as the store through its listener, let the service refuse or delay its answers,
 * and compare the balance. The service answers over HTTP in real time, so results are waited for
 * and not just given a few frames. The last test is about reading product details and needs no
 * service.
 */
#include <nlohmann/json.hpp>

#include "data/player/PlayerData.h"
#include "engine/device/Digest.h"
#include "features/player/CaptainTest.h"
#include "features/recharge/GivenStore.h"
#include "features/recharge/store/IAPHandler.h"

namespace {
using testing::Contains;

struct StoreTest : CaptainTest {
  GivenPurchaseService service;

  void SetUp() override {
    CaptainTest::SetUp();
    // The fake has to be in place before Bootstrap, so that the handler gets it for its plugin.
    // Store() dereferences FakeStore::current and relies on that.
    FakeStore::Open();
    IAPHandler::Bootstrap();
    Frames(2);
  }
  static StorePlugin::PurchaseListener& Store() { return *FakeStore::current->game; }
  static int64_t Coins() { return Me().coin.GetDollarCoin(); }
  void Buy(const std::string& product) {
    IAPHandler::Instance().ProcessCoinPackPurchase(product);
    Frames(1);
  }
  bool Wait(const std::function<bool()>& test) { return Until(test, 3000); }  // the web answers in real time
  bool WaitForTip(std::string_view words) {
    return Wait([&] { return std::ranges::count(Texts(), words) > 0; });
  }
};
}

TEST_F(StoreTest, APurchaseIsGrantedOnceHoweverOftenItIsReported) {
  Buy("coins_5");
  EXPECT_THAT(FakeStore::current->asked, Contains("buy coins_5"));
  // The store learns who is buying from a SHA-256 of server and player id, joined by an
  // underscore, not from the ids themselves.
  EXPECT_THAT(FakeStore::current->asked,
              Contains("user " + Hex(Sha256(fmt::format("{}_{}", Me().serverId, Me().playerId)))));
  Buy("coins_10");
  EXPECT_THAT(Texts(), Contains("Another purchase is in progress!"));

  for (int i = 0; i < 3; ++i) Store().onPurchase("coins_5", "t1", 1);
  EXPECT_TRUE(Wait([] { return Coins() == 5; }));
  EXPECT_TRUE(WaitForTip("Purchase Success!"));
  // Reported once more after the grant. The time that follows would let a second request reach the
  // service, yet the count must stay at 1.
  Store().onPurchase("coins_5", "t1", 1);
  Advance(1);
  EXPECT_EQ(service.CountOf("t1"), 1u);
}

TEST_F(StoreTest, TheServiceIsAskedAgainWhileItIsBusy) {
  for (const int status : {409, 429, 503}) {
    service.Refuse({status, status});
    // With game time at a standstill, the pauses between attempts must run on real time or the
    // third attempt would never come.
    TheClock().scale = 0;  // the game may stand still meanwhile
    ExpectError(fmt::format("validate attempt 1 failed: Validation failed: {}", status));
    ExpectError("validate attempt 2 failed");
    const int64_t before = Coins();
    Store().onPurchase("coins_1", fmt::format("busy {}", status), 1);
    EXPECT_TRUE(Wait([&] { return Coins() == before + 1; })) << status;
    TheClock().scale = 1;
  }
}

TEST_F(StoreTest, APurchaseThatCouldNotBeCheckedIsNotLost) {
  // A 500 is tried three times before the game gives up, a 400 just once. The service must
  // therefore see as many requests as there are refusals, and one error fewer is logged as a
  // failed attempt.
  for (const std::deque<int>& refusals : {std::deque{500, 500, 500}, {400}}) {
    service.Refuse(refusals);
    for (size_t i = 1; i < refusals.size(); ++i) ExpectError("validate attempt");
    const int64_t before = Coins();
    const std::string token = fmt::format("unlucky {}", refusals.size());
    Buy("coins_20");
    Store().onPurchase("coins_20", token, 1);
    EXPECT_TRUE(WaitForTip(refusals.size() > 1 ? "Validation failed: 500" : "Empty response (400)"));
    EXPECT_EQ(service.CountOf(token), refusals.size());
    EXPECT_EQ(Coins(), before);
    // The token is the same as before, so a failed check must not mark it as done.
    Store().onPurchase("coins_20", token, 1);  // the store has kept it
    EXPECT_TRUE(Wait([&] { return Coins() == before + 20; }));
  }
}

TEST_F(StoreTest, TheNewestBalanceCountsInWhateverOrderTheAnswersCome) {
  service.HoldBack("slow");
  // This purchase is credited first, and its held answer says 1. The quick one then brings 1 + 20
  // = 21. When the slow answer arrives at last, its 1 is out of date and must not replace the 21.
  Store().onPurchase("coins_1", "slow", 1);
  EXPECT_TRUE(Wait([&] { return service.CountOf("slow") == 1; }));
  Store().onPurchase("coins_20", "quick", 1);
  EXPECT_TRUE(Wait([] { return Coins() == 21; }));
  service.Release();
  EXPECT_TRUE(Wait([&] { return service.CountOf("getBalance") == 1; }))
      << "it has overtaken another, so it is asked again";
  Advance(1);
  EXPECT_EQ(Coins(), 21);
}

TEST_F(StoreTest, WhatIsPaidForLaterArrivesTooEvenWhileItIsStillReportedAsUnpaid) {
  Buy("coins_10");
  service.HoldBack("later");
  // The last argument is the state of the purchase: 2 is still unpaid, 1 is paid.
  Store().onPurchase("coins_10", "later", 2);
  Frames(2);
  EXPECT_THAT(Texts(), Contains("Awaiting payment. Coins are added once the payment completes."));
  Store().onPurchase("coins_10", "later", 1);
  // Both reports must reach the service while neither is answered. If the unpaid one blocked its
  // token, the paid one would be dropped as a repeat.
  EXPECT_TRUE(Wait([&] { return service.CountOf("later") == 2; }));
  service.Release();
  EXPECT_TRUE(Wait([] { return Coins() == 10; }));
  Buy("coins_1");
  EXPECT_THAT(FakeStore::current->asked, Contains("buy coins_1")) << "the player need not wait for the other one";
}

TEST_F(StoreTest, PurchasesOfEarlierRunsWaitForTheLogin) {
  // Without a player id nobody is logged in. The report must be kept and not sent, then go out by
  // itself once the id is back.
  const int64_t player = std::exchange(Me().playerId, 0);
  Store().onPurchase("coins_5", "old", 1);
  Advance(2.5);
  EXPECT_EQ(service.CountOf("old"), 0u);
  Me().playerId = player;
  EXPECT_TRUE(Wait([] { return Coins() == 5; }));
}

TEST_F(StoreTest, AnAnswerForAnotherAccountChangesNothing) {
  service.HoldBack("mine");
  Store().onPurchase("coins_5", "mine", 1);
  EXPECT_TRUE(Wait([&] { return service.CountOf("mine") == 1; }));
  // The player changes while the answer is under way. Success is still told, but the coins belong
  // to the earlier player and must not show up here.
  ++Me().playerId;
  service.Release();
  EXPECT_TRUE(WaitForTip("Purchase Success!"));
  EXPECT_EQ(Coins(), 0);
}

TEST_F(StoreTest, TheServiceKnowsWhoAsks) {
  ConfigureTool::SetData("PurchaseKey", "sixteen letters.");
  Store().onPurchase("coins_5", "t9", 1);
  // An ASSERT, because back() below needs at least one request.
  ASSERT_TRUE(Wait([&] { return service.CountOf("t9") == 1; }));
  // The ordered kind keeps the fields as they were sent. The hash covers their values in that
  // order, strings without quotes, followed by the key, so sorted fields would give another hash.
  const auto body = nlohmann::ordered_json::parse(service.Requests().back().body);
  std::string keys, proof;
  for (const auto& [key, value] : body.items()) {
    keys += key + " ";
    if (key != "hash") proof += value.is_string() ? value.get<std::string>() : value.dump();
  }
  EXPECT_EQ(keys, "productId purchaseToken playerId serverId username currentTime hash ");
  EXPECT_EQ(body["hash"], Hex(Md5(proof + "sixteen letters.")));
  EXPECT_TRUE(Wait([] { return Coins() == 5; }));
}

TEST_F(StoreTest, WhatTheStoreRefusesIsTold) {
  Buy("coins_5");
  Store().onPurchaseFailed(EnjinIAPManager::RESPONSE_ITEM_ALREADY_OWNED, "You own this already");
  Frames(2);
  EXPECT_THAT(Texts(), Contains("You own this already"));
  // An item that is already owned may be a purchase not yet granted, so the store is asked for
  // what it holds.
  EXPECT_THAT(FakeStore::current->asked, Contains("purchases"));

  Store().onBillingReady(false, "");
  Frames(2);
  Buy("coins_5");
  EXPECT_THAT(Tips(), Contains("Payment system is not initialized. Please try again later!"));
}

TEST_F(StoreTest, ProductsAreReadAsTheStoreWritesThem) {
  std::vector<std::string> heard;
  EnjinIAPManager::Instance().OnProductDetailsLoaded.Add([&](const std::vector<StoreProductDetails>& products) {
    std::string all;
    for (const auto& each : products) all += fmt::format("{}:{}:{} ", each.productId, each.title, each.priceMicros);
    heard.push_back("[" + all + "]");
  });
  EnjinIAPManager::Instance().OnProductDetailsFailed.Add(
      [&](const std::string& error) { heard.push_back(error.substr(0, 12)); });
  // A number serves as an id, a missing or null title becomes empty, and a price that is no number
  // becomes 0. An object or an empty text counts as an empty list; broken JSON alone is reported
  // as an error, of which the first 12 characters are kept.
  for (const char* json :
       {R"([{"productId": "a", "priceMicros": "12"}, {"productId": 7, "title": null, "priceMicros": "x"}])", "[]", "{}",
        "", "[oh"}) {
    Store().onProductDetailsLoaded(json);
  }
  Frames(1);
  EXPECT_EQ(heard, (std::vector<std::string>{"[a::12 7::0 ]", "[]", "[]", "[]", "Parse error:"}));
}
