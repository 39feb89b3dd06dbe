/*
 * Shows one or several shops with a matching title and purse, under three page names that share
 * one class. Show turns the page's parameter into a list of shops and hands it to the inner shop
 * page. That reports back through OnShop when a shop is opened and through ShowPurse when a good
 * is selected.
 */
#include "features/shops/NPCShopPage.h"

#include "features/town/buttons/TownAction.h"
#include "framework/switches/ModuleEntrance.h"

static PageClass<NPCShopPage> npcShopPageEntry{"NPCShopPage"};
static PageClass<NPCShopPage> exploreBossShopPageEntry{"ExploreBossShopPage"};
static PageClass<NPCShopPage> homeShopPageEntry{"HomeShopPage"};

static void OpenGemExchange() {
  constexpr int gemExchange = 38;
  OpenPage("NPCShopPage", NpcShopPageParam{.shopTypes = {gemExchange}, .pageNames = {T("GemstoneExchangeShop")}});
}
static const TownAction gemExchangeAction{"GemstoneExchangeShop", {}, [] { OpenGemExchange(); }};

static const ModuleEntrance npcShopEntrance{"NPCShopPage", [](const ModuleArguments& arguments) {
                                              const auto title = arguments.Count() > 1 ? arguments.Text(1) : "";
                                              OpenPage("NPCShopPage", NpcShopPageParam::Of(arguments.Number(0), title));
                                            }};

NpcShopPageParam NPCShopPage::Sample() {
  return {.shopTypes = {msg::ShopType::MEDICINE, msg::ShopType::MEDICINE_MATERIALS, msg::ShopType::ARENA},
          .pageNames = {T("medicineShop"), T("medicineShopTool"), T("Arean_Shop")}};
}

void NPCShopPage::OnCreate() {
  // Set on creation because a single shop calls `onShop` while DoOpenEx is still running.
  shops->onShop = {this, &NPCShopPage::OnShop};
  shops->shop->onSelect = {this, &NPCShopPage::ShowPurse};
}

void NPCShopPage::DoOpen() {
  QXPage::DoOpen();
  Show();
}

void NPCShopPage::Show() {
  // A string is parsed and a ready parameter is used as it is; otherwise the list stays empty and
  // the page closes below.
  const NpcShopPageParam param =
      Params().Is<std::string>() ? NpcShopPageParam::From(Param<std::string>()) : Params().GetOr(NpcShopPageParam());
  if (!param.shopTypes.empty()) return shops->DoOpenEx(param);
  Log::Error("NPCShopPage was opened without a shop");
  Close();
}

void NPCShopPage::OnShop(int shopType, const std::string& title) {
  titleText = title;
  coins->ShowForCounter(shopType);
}

void NPCShopPage::ShowPurse(const ShopCellToRightParam& good) {
  // A good that costs souls brings up the coins of the HEROSOUR counter, and another good those of
  // the open shop.
  coins->ShowForCounter(good.CostsSouls() ? int{msg::ShopType::HEROSOUR} : shops->shop->ShopType());
}

void NPCShopPage::DoClose(bool immediately) {
  shops->DoCloseEx();
  QXPage::DoClose(immediately);
}
