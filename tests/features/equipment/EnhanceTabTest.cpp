/*
 * Tries the enhancing tab on a bare page, without the forge around it. The tab is spawned onto the
 * current page, so that page has to be opened first. InitTab hands the player back to the list
 * through OnBackList for one piece and shows the next step for the other; the button then sends a
 * request if the cost can be paid.
 */
#include <gmock/gmock.h>

#include "data/items/BagData.h"
#include "data/player/PlayerCoinData.h"
#include "features/equipment/refine/EnhanceTab.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/Pictured.h"
#include "ui/pages/QXPage.h"
#include "ui/widgets/Spawn.h"

namespace {
struct ForgePage : QXPage {};
PageClass<ForgePage> forge{"ForgePage"};

struct Enhancing : Paged {};

TEST_F(Enhancing, NeedsAPieceOfOneHeroAndWhatTheNextStepCosts) {
  GivenSamples();
  OpenPage("ForgePage");
  auto* tab = Spawn<EnhanceTab>("restobundle/Pages/RefineTab/EnhanceTab", PageManager::Instance().CurrentPage()->node);
  bool isBack = false;
  tab->OnBackList = [&] { isBack = true; };
  const auto guidOf = [](int id) {
    return Bag().GetBagCell(msg::BagType::CUSTOM_EQUIP_BAG, id, msg::ItemBaseType::EQUIPMENT)->item->itemGuid;
  };
  tab->InitTab(guidOf(410002));
  EXPECT_TRUE(isBack);

  tab->InitTab(guidOf(410003));
  Frames(2);
  KeepPicture("enhance_tab");
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Thunder strikes one more enemy.", "Thunder strikes two more enemies."}));
  Press("enhanceBtn");
  Advance(3);
  EXPECT_TRUE(server.Last<msg::CSDoEquipmentUpgrade>());

  server.Forget();
  Coins().cacheCoin[msg::ItemBaseType::COIN3] = Coins().cacheCoin[msg::ItemBaseType::COIN2] = 0;
  // The coins were changed behind the tab's back, so it is refreshed by hand.
  tab->RefreshUI(nullptr);
  Press("enhanceBtn");
  Advance(3);
  EXPECT_FALSE(server.Last<msg::CSDoEquipmentUpgrade>());
}
}
