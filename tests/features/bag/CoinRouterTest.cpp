#include "data/settings/GameUserData.h"
#include "features/bag/CoinRouter.h"
#include "features/player/CaptainTest.h"

namespace {
struct CoinRouterTest : CaptainTest {};

TEST_F(CoinRouterTest, CurrenciesLeadToWhereTheyComeFrom) {
  Account().isClassicServer = true;
  auto& router = MakeNode("router").Add<CoinRouter>();
  router.coinType = CoinRouter::CoinType::DIAMOND;
  router.OnClick();
  Frames(3);
  EXPECT_TRUE(PageManager::Instance().IsOpen("ItemGetWayPage"));
  Destroy(&router.node);
}
}
