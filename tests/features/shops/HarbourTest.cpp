/*
 * Walks through the town as a player would: a click on the healer starts a talk, one of its
 * choices opens her shop, something is bought there, and the bar of the town then leads to the
 * mall.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerCoinData.h"
#include "kit/game/InScene.h"
#include "kit/game/TapAndRead.h"
#include "protocol/shop.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameNpcManager.h"
#include "story/dialogs/DialogHelper.h"
#include "ui/pages/PageManager.h"

namespace {
struct Harbour : InScene {};

TEST_F(Harbour, TheHealerSellsAndTheMallIsOnTheBar) {
  constexpr int healer = 100103;
  JoyStickManager::NotifyClickObj(*GameNpcManager::Instance().FindNpcByNpcId(healer));
  // The talk does not start with the click itself, so it is waited for.
  ASSERT_TRUE(Until([] { return DialogHelper::IsDialogOpen(); }));
  Advance(3);
  Tap("Choice[Option]-1001201-3", 2);
  ASSERT_TRUE(PageManager::Instance().IsOpen("NPCShopPage"));
  const int64_t money = Coins().GetMoney();
  Tap("NPCShopPage/BuyButton");
  // The goods are not set by this test, so it checks that money was paid and not how much.
  EXPECT_LT(Coins().GetMoney(), money);
  Tap("NPCShopPage/close", 2);
  Tap("TownPage/Shop", 1);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ShoppingPage"));
}
}
