/*
 * Runs the panels that open over the player's shop: goods on the shelf, the funds, the shop's
 * details and its best sellers. They read the shop from the record kept by TradeNetDataManager, or
 * from the message they are given. A change is a routine that awaits the server's reply and closes
 * its panel only on success. The details page opens the funds page, and its balance follows the
 * money event. The best sellers work differently: a tab sends the request, and a handler
 * registered at creation fills the list.
 */
#include "features/trade/player_shop/selling/ShopPanels.h"

#include "data/player/PlayerCoinData.h"
#include "features/trade/Events.h"
#include "features/trade/face_to_face/AuditMoneyPages.h"
#include "features/trade/player_shop/TradeNetDataManager.h"
#include "features/trade/TradeGoods.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "scene/SceneNames.h"
#include "tables/CellFaults.h"
#include "tables/TableTextBlo.h"
#include "tables/TableTradeConfig.h"
#include "ui/boxes/Confirm.h"
#include "ui/widgets/NumberPad.h"

static Class<UISellDownPage> uiSellDownPageEntry{"UISellDownPage"};
static Class<UIPutAndGetMoneyPage> uiPutAndGetMoneyPageEntry{"UIPutAndGetMoneyPage"};
static Class<UIShopInfoPage> uiShopInfoPageEntry{"UIShopInfoPage"};
static Class<UIPlayerDealItem> uiPlayerDealItemEntry{"UIPlayerDealItem"};
static Class<UIPlayerDealPage> uiPlayerDealPageEntry{"UIPlayerDealPage"};

// Returns a reference, so each call reads the shop as it stands now rather than a copy taken when
// a panel opened.
static msg::PlayerShopInfo& Shop() { return TradeNetDataManager::Instance().shopInfo; }

// --- goods on the shelf

void UISellDownPage::InitData(const msg::Ref<msg::PlayerShopItem>& goods) {
  const int id = goods->item->itemId, type = goods->type;
  // Both requests name the goods by this id, so the record itself need not be kept.
  orderId = goods->orderId;
  trade_goods::ShowIn(*icon, goods->item, type, goods->itemCount);
  nameTxt = trade_goods::NameOf(id, type);
  levelTxt.SetActive(trade_goods::LevelOf(id, type) > 0);
  levelTxt = T("Level_Num", trade_goods::LevelOf(id, type));
  richText = trade_goods::DescriptionOf(id, type);
  singlePrice = int{goods->itemPrice};
  // Widened before multiplying: 50,000 pieces at 50,000 each make 2,500,000,000, which is more
  // than an int holds.
  totalPrice = int64_t{goods->itemPrice} * goods->itemCount;
  // Decides which one of the two buttons shows: goods that timed out can be put up again, those in
  // any other state can be taken down.
  const bool isTimeOver = goods->state == msg::PlayerShopCommodityState::Timeout;
  downBtn.SetActive(!isTimeOver);
  resetBtn.SetActive(isTimeOver);
  node.SetActive(true);
}

Routine UISellDownPage::TakeDown() {
  // Without a successful reply the page stays open, so the player can try again.
  if (!co_await Ask(msg::CSTakeOutSellItem{.orderId = orderId})) co_return;
  node.SetActive(false);
  Tip(T("PlayerShopItemSellDownSuccess"));
}
Routine UISellDownPage::SellAgain() {
  if (!co_await Ask(msg::CSPlayShopCommodityReset{.commodityId = orderId})) co_return;
  node.SetActive(false);
  Tip(T("PlayerShopItemSellSuccess"));
}

// --- the funds

void UIPutAndGetMoneyPage::InitData(Type wanted) {
  // The requests carry the amount as an int. Capping the total here keeps the cast in Move
  // lossless: a player with 3,000,000,000 can move at most 2,147,483,647 at a time.
  constexpr int64_t largestSent = std::numeric_limits<int>::max();
  type = wanted;
  totalMoney = std::min(type == PutIn ? Coins().GetMoney() : int64_t{Shop().shopCanGetOutMoney}, largestSent);
  maxInput = totalMoney;
  putTips.SetActive(type == PutIn);
  getTips.SetActive(type == TakeOut);
  node.SetActive(true);
  // Must follow totalMoney, which SetInput clamps against. It also clears the amount left from the
  // last opening.
  SetInput(0);
}

void UIPutAndGetMoneyPage::SetInput(int64_t amount) {
  // With a total of 500, an input of 501 becomes 500 and one of -3 becomes 0.
  curInputMoney = std::clamp<int64_t>(amount, 0, totalMoney);
  inputLabel = curInputMoney;
  // Stays usable at an amount of 0, because Reduce wraps round to the total there; only an empty
  // total disables it.
  subBtn->SetInteractable(totalMoney > 0);
  addBtn->SetInteractable(curInputMoney < totalMoney);
}

void UIPutAndGetMoneyPage::OnOpenNumPad() {
  NumberPad::Open(*this, {.most = totalMoney, .changed = {this, &UIPutAndGetMoneyPage::SetInput}});
}

Routine UIPutAndGetMoneyPage::Move() {
  const int money = static_cast<int>(curInputMoney);
  bool isMoved = false;
  // The two conditions exclude each other, so at most one request goes out, and none for an amount
  // of 0.
  if (money > 0 && type == PutIn) isMoved = static_cast<bool>(co_await Ask(msg::CSPutIntoShopMoney{money}));
  if (money > 0 && type == TakeOut) isMoved = static_cast<bool>(co_await Ask(msg::CSGetOutShopMoney{money}));
  if (isMoved) Tip(T(type == PutIn ? "PlayerShopPutInMoneySuccess" : "PlayerShopGetOutMoneySuccess"));
  // An amount of 0 simply closes the page. After a failed request it stays open with the amount as
  // entered.
  if (isMoved || money == 0) node.SetActive(false);
}

// --- the shop itself

void UIShopInfoPage::OnCreate() {
  // Keeps the balance current while the page is open, without another Show.
  On(CommonEvent::ON_PlayerShop_MoneyChanged, [this](int64_t money) { basicMoney = money; });
}

void UIShopInfoPage::Show() {
  const auto& shop = Shop();
  shopName = shop.shopName;
  shopOwner = CommonMethod::GetPlayerName();
  shopId = int64_t{shop.shopId};
  dateTime = ServerTimerTool::Java2CSTimeLocale(shop.startTime).Text("yyyy-MM-dd");
  shopCellNum = int{shop.curCellNum};
  basicMoney = int{shop.money};
  dayMaintain = int{shop.maintainMoney};
  changeNameTipsTxt = int{TableTradeConfig::PlayerShopChangeNameCost};
  // Both sub-panels start closed, whatever was left open on the last visit.
  changeNameObj.SetActive(false);
  putAndGetObj->node.SetActive(false);
  node.SetActive(true);
}

Routine UIShopInfoPage::Rename() {
  // Trimmed before anything else, so the check, the request and the label all use the same name.
  const std::string name(text::Trim(nameInput->GetText()));
  if (!TradeNetDataManager::JudgeShopName(name, false)) co_return;
  const auto reply = co_await Ask(msg::CSChangeShopName{name});
  // Either no reply or a reply with a negative result ends here, leaving the input open and the
  // old name in place.
  if (!reply || !reply->result) co_return;
  Tip(T("PlayerShopChangeNameSuccessTips"));
  changeNameObj.SetActive(false);
  shopName = name;
  // Show takes the name from the manager's data and not from this label, so the manager must learn
  // it too.
  TradeNetDataManager::Instance().SetName(name);
}

Routine UIShopInfoPage::ShowCheckingMoney() {
  if (co_await Ask(msg::CSGetDealingList{msg::CheckDealingType::PlayerShop}))
    OpenPage<AuditMoneyDetailPage>({MarketType::PlayerShop});
}

// --- what was sold

void UIPlayerDealItem::InitData(const msg::PlayerShopTopDealing& deal) {
  icon->Refresh(msg::ItemBase{.id = deal.itemId, .type = deal.itemType}, CommonIcon::NoCount, true);
  nameTxt = trade_goods::NameOf(deal.itemId, deal.itemType);
  numTxt = int{deal.itemCount};
  totalTxt = int{deal.price};
}

void UIPlayerDealPage::OnCreate() {
  // Replies arrive here and not at the place that asked; each one replaces the whole list.
  On([this](const msg::SCPlayerShopTopDealingList& reply) {
    noDeals.SetActive(reply.list.empty());
    dealItem.Show(reply.list, [](UIPlayerDealItem& item, const auto& deal) { item.InitData(*deal); });
  });
}

void UIPlayerDealPage::Show() {
  // One day in milliseconds, as int64_t because i * day would overflow an int from the 25th day
  // on.
  constexpr int64_t day = 24 * 3'600'000;
  node.SetActive(true);
  std::vector<std::string> dates;
  // Tabs run backwards in time: i = 0 is today, i = 1 yesterday, by the server's clock.
  for (int i = 0; i < HowMany(TableTradeConfig::PlayerShopTopDealingDays); ++i)
    dates.push_back(
        ServerTimerTool::Java2CSTimeLocale(ServerTimerTool::CurrentUTCJavaTime() - i * day).Text("yyyy-MM-dd"));
  // The tabs are built once. Later openings only rename them, since the dates move on from day to
  // day.
  if (days->IsInit())
    days->RefreshTabName(dates);
  else
    days->InitTab(dates, {this, &UIPlayerDealPage::RequestData});
  // The tax is kept in hundredths of a percent: 250 shows as "2.5%" and 500 as "5%".
  taxTxt = T("PlayerDealTax", fmt::format("{:g}%", TableTradeConfig::PlayerShopTax / 100.0));
  // Comes last, as the tabs must exist before one can be chosen.
  days->SwitchTab(1);
}

void UIPlayerDealPage::RequestData(int day) { Ask(msg::CSPlayerShopTopDealingList{day}); }
