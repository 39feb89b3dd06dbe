/*
 * Runs the page of paid goods: it decides which tabs exist, which one is shown and what to ask the
 * server for. DoOpen resets the state, registers for the replies and sends the first requests; the
 * first list of payments then opens the starting tab. From there every change of tab passes
 * through ShowSlot, which closes the old content, shows the new one and asks for its data. A tab
 * is addressed by its slot, its place from 1 among the fixed tabs followed by the gift groups, so
 * the two lists have to keep that order.
 */
#include "features/recharge/RechargePageNew.h"

#include "base/Find.h"
#include "common/PageShortcuts.h"
#include "data/player/PlayerData.h"
#include "data/settings/GameUserData.h"
#include "features/recharge/discounts/DiscountTicketSelect.h"
#include "features/recharge/discounts/TableDiscountTicketBlo.h"
#include "features/recharge/Events.h"
#include "features/recharge/RechargeTab.h"
#include "features/recharge/shop/RechargeShopNew.h"
#include "features/recharge/store/IAPApiService.h"
#include "features/rewards/ShowReceived.h"
#include "framework/config/GameConfig.h"
#include "framework/switches/ModuleEntrance.h"
#include "framework/switches/SwitchManager.h"
#include "protocol/gift.h"
#include "protocol/recharge.h"
#include "protocol/summer.h"
#include "tables/TableGiftLeftType.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/red_points/RedPointComponent.h"

using Kind = RechargeEnum;

static PageClass<RechargePageNew> rechargePageEntry{"RechargePage"};
static const ModuleEntrance rechargeEntrance{
    "RechargePageNew", [](const ModuleArguments& arguments) {
      // The entrance's first argument is cast to a RechargeEnum without a range check;
      // GetLegitimateTabType later turns it into a slot.
      CommonMethod::OpenRechargePageNew(RechargePageNew::FromBinaryTab(arguments.Number(0)));
    }};

namespace {
constexpr int pinnedGroup = 5;  // has a shop of its own

bool HasOpened(const char* feature) { return SwitchManager::Instance().GetSwitchStates(feature); }

void AskForVipShop() {
  if (HasOpened("NewVipRechargeShop")) Ask(msg::CSGetVipOpenServerShop{});
}

void AskForGifts(int titleId) { Ask(msg::CSGetGiftActivityInfo{.titleId = titleId, .excludeBIGift = true}); }

// What a kind of tab shows, and how the page asks for it. Some contents ask by themselves.
struct TabKind {
  // Recharge, Gift and BI all name Gift here, so moving between them reuses one content and only
  // the request differs.
  RechargeEnum content;  // tabs of several kinds share one
  const char* outline;
  // Does nothing by default, so ShowSlot can call it for every kind without testing for null.
  void (*ask)(int titleId) = [](int) {};
};
// A kind that is missing here has no content, and choosing its tab leaves the page without one.
const std::map<RechargeEnum, TabKind> tabKinds{
    {Kind::Recharge, {Kind::Gift, "ChargeShop", [](int) { Ask(msg::CSPaymentShopList{}); }}},
    {Kind::Gift,
     {Kind::Gift, "ChargeShop",
      [](int) {
        AskForGifts(0);
        Ask(msg::CSPaymentShopList{});
      }}},
    {Kind::BI, {Kind::Gift, "ChargeShop", [](int) { Ask(msg::CSGetBIGiftActivityInfo{}); }}},
    {Kind::Welfare, {Kind::Welfare, "Welfare", [](int) { Ask(msg::CSVipLevelReward{}); }}},
    {Kind::MonthCard, {Kind::MonthCard, "MonthCard"}},
    {Kind::VipShop, {Kind::VipShop, "VipRewardShop", [](int) { AskForVipShop(); }}},
    {Kind::ChoosenGift, {Kind::ChoosenGift, "ChoosenGiftPage", [](int) { Ask(msg::CSGetChoosenGiftInfo{}); }}},
    {Kind::RechargeRebate, {Kind::RechargeRebate, "RechargeRebate", [](int) { Ask(msg::CSTopUpRebate{}); }}},
    {Kind::GiftGroup, {Kind::GiftGroup, "ChargeShop", AskForGifts}},
    {Kind::InApp, {Kind::InApp, "CoinPackShop"}},
};

using GroupRows = std::vector<const TableGiftLeftType*>;

// The publisher's other clients have the tabs in this order, which is not the one of a stable sort.
void OrderGroups(GroupRows& rows) {
  // Swapping at once can turn equal rows around: a(2), b(2), c(1) becomes c, b, a, where a stable
  // sort would give c, a, b.
  for (size_t i = 0; i < rows.size(); ++i) {
    for (size_t j = i + 1; j < rows.size(); ++j) {
      if (rows[j]->sort < rows[i]->sort) std::swap(rows[i], rows[j]);
    }
  }
}

GroupRows FilterGiftGroupTab(const std::vector<int>& titleIds) {
  GroupRows rows;
  for (const int id : titleIds) {
    const auto* row = tableGiftLeftTypeDao.GetById(id);
    // An id without a row in the table is logged and gets no tab; the rest are still shown.
    if (row) {
      rows.push_back(row);
    } else {
      Log::Error("GiftLeft表中没有对应Id:{}", id);
    }
  }
  OrderGroups(rows);
  return rows;
}
}

void RechargePageNew::DoOpen() {
  if (!Me().isOpenCharge) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("chargeNotOpen");
    return Close();
  }
  // Has to come before the requests: it clears isFirstOpen, without which the first payment list
  // would not open a tab.
  Forget();
  On(&RechargePageNew::SCPaymentShopList);
  On(&RechargePageNew::SCPayRechargeSuccess);
  On(&RechargePageNew::SCGetVipOpenServerShop);
  On(&RechargePageNew::ReceiveReChargeGroupTab);
  On(&RechargePageNew::OnSCGetDiscountTicketList);
  On(CommonEvent::On_RefreshRechargePage, &RechargePageNew::RefreshPage);

  Ask(msg::CSGetAllGiftLeft{});
  Ask(msg::CSPaymentShopList{});
  AskForVipShop();
  ShowFixedTabs();
  if (Me().playerId < 1) return;
  // The callback captures nothing of the page, so it can still run after the page has closed.
  IAPApiService::Instance().GetBalance(IAPApiService::Payer::Now(), [](bool isKnown, int64_t balance) {
    if (isKnown) Log::Info("[RechargePage] DollarCoin balance updated: {}", balance);
  });
}

// Its own buttons, too, lead to another of its tabs.
void RechargePageNew::DoReopen() {
  // Until the first payment list has come, nothing is shown yet, and SCPaymentShopList will open
  // the tab that the parameters name by then.
  if (!isFirstOpen) return;
  const bool isForDiamonds = Params().GetOr(RechargePageParam()).tab == Kind::Recharge;
  // OnTabClick also selects the diamonds' sub-tab inside the shop, which ShowSlot alone would not
  // do.
  if (isForDiamonds) {
    OnTabClick(Kind::Recharge);
  } else {
    ShowSlot(GetLegitimateTabType());
  }
}

void RechargePageNew::Forget() {
  // The map is emptied first, so it holds no handle to a node while that node is destroyed.
  for (const auto& [kind, content] : std::exchange(contents, {})) Destroy(content);
  // Showing an empty list takes away the group tabs of the last opening.
  giftTab.Show(GroupRows(), [](RechargeTabItem&, const TableGiftLeftType*) {});
  tab = nullptr;
  saveEnumType = Kind::None;
  currTab = 0;
  discountTicketList.clear();
  titleInfos.clear();
  savePayment.clear();
  isFirstOpen = false;
}

void RechargePageNew::ShowFixedTabs() {
  const std::pair<RechargeEnum, const char*> conditions[] = {
      {Kind::VipShop, "NewVipRechargeShop"}, {Kind::Welfare, "NewWelfare"}, {Kind::RechargeRebate, "RechargeRebate"}};
  for (const auto& [type, feature] : conditions) {
    if (auto* item = FixedTab(type)) item->node.SetActive(HasOpened(feature));
  }
  // Hidden until OnSCGetDiscountTicketList brings at least one ticket.
  m_discountTicketBtn.SetActive(false);
  vipCustomerBtn.SetActive(Me().vipkf > 0);
  PinRedPoint(vipCustomerBtn->node, msg::RedPointType::CHARGE_VIP_KEFU);
  auditHideArray.SetActive(GameConfig::AuditTag != 1);
  HearTabs();
}

void RechargePageNew::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  // The content is told of the closing but stays in contents, which Forget empties at the next
  // DoOpen.
  if (tab) tab->OnPageClose();
  tab = nullptr;
}

// --- the tabs

std::vector<RechargeTabItem*> RechargePageNew::Tabs() const {
  // Fixed tabs first, then the shown groups; every slot number is a place in this list, hidden
  // tabs included.
  std::vector<RechargeTabItem*> all(tabArray.begin(), tabArray.end());
  for (const auto& group : giftTab.Shown()) all.push_back(group);
  return all;
}

RechargeTabItem* RechargePageNew::FixedTab(RechargeEnum type) const {
  for (RechargeTabItem* item : tabArray) {
    if (item->TapType == type) return item;
  }
  return nullptr;
}

int RechargePageNew::SlotOf(const std::function<bool(const RechargeTabItem&)>& isIt) const {
  const auto tabs = Tabs();
  // Hidden tabs are never found but still take up a place: if the third tab is hidden and the
  // fourth matches, the result is 4.
  const auto found = std::ranges::find_if(tabs, [&](const auto* item) { return item->node.Active() && isIt(*item); });
  return found == tabs.end() ? 0 : static_cast<int>(found - tabs.begin()) + 1;
}

int RechargePageNew::GetInAppTabSlot() const {
  return SlotOf([](const RechargeTabItem& item) { return item.TapType == Kind::InApp; });
}

// The diamonds are the first page of the gifts, so both lead to one tab.
int RechargePageNew::GetLegitimateTabType() const {
  // For the fixed kinds the enum's number itself serves as the slot, so tabArray has to hold each
  // of them at the place its number names.
  constexpr int usual = std::to_underlying(Kind::Gift);
  const auto wanted = Params().GetOr(RechargePageParam());
  int slot = std::to_underlying(wanted.tab);
  if (wanted.giftGroup > 0) {
    slot = SlotOf([&](const RechargeTabItem& item) { return item.groupTabId == wanted.giftGroup; });
  } else if (wanted.tab == Kind::InApp) {
    slot = GetInAppTabSlot();
  } else if (wanted.tab > Kind::GiftGroup) {
    // Kinds beyond GiftGroup have no place of their own by number; InApp was already looked up
    // above.
    slot = usual;
  }
  // Lifts everything below the gift tab up to it, including the 0 of a group or in-app tab that
  // was not found.
  return std::max(slot, usual);
}

void RechargePageNew::OnTabClick(int type) {
  const auto tabs = Tabs();
  int slot = type == std::to_underlying(Kind::Recharge) ? std::to_underlying(Kind::Gift) : type;
  // The number may mean a kind or a place. When a gift group stands at the place that equals
  // InApp's number, the group wins, and the in-app tab is only looked up otherwise.
  const bool isGroup = slot > 0 && slot <= std::ssize(tabs) && tabs[slot - 1]->groupTabId != 0;
  if (type == std::to_underlying(Kind::InApp) && !isGroup) {
    const int inApp = GetInAppTabSlot();
    slot = inApp ? inApp : std::to_underlying(Kind::Gift);
  }
  if (slot < 1 || slot > std::ssize(tabs)) return;
  ShowSlot(slot);
  // Has to follow ShowSlot, which replaces tab; the cast gives null for a content that is not the
  // shop.
  auto* shop = dynamic_cast<RechargeShopNew*>(tab.Get());
  if (shop && type == std::to_underlying(Kind::Recharge)) shop->SelectRechargeSubTab();
}

void RechargePageNew::ShowSlot(int slot) {
  const auto tabs = Tabs();
  // Also catches slot 0, which RefreshPage passes while no tab has been chosen.
  if (slot < 1 || slot > std::ssize(tabs)) return;
  currTab = slot;
  emptyImage.SetActive(false);
  for (RechargeTabItem* item : tabs) item->toggle->SetQuiet(item == tabs[slot - 1]);

  const RechargeTabItem& item = *tabs[slot - 1];
  auto shown = Params().GetOr(RechargePageParam());
  shown.tab = item.TapType;
  shown.giftGroup = item.groupTabId;
  SetParams(shown);  // it is opened with them again once a story no longer hides it
  RechargeTab* content = ContentOf(item);
  // Tabs that share a content, such as two ordinary gift groups, do not close it but show it again
  // with the new parameters.
  if (tab && tab != content) tab->CloseTab();
  // Set before ShowTab, so a content that looks at the page from there already sees the new kind.
  saveEnumType = item.TapType;
  tab = content;
  if (!content) return;
  content->ShowTab(std::vector<Any>());
  welfareBg.SetActive(saveEnumType == Kind::Welfare);
  BG_BanBenLiBao.SetActive(item.groupTabId == pinnedGroup);
  // HasTicketFor works on this list, so it is asked for again whenever gifts are shown, a refresh
  // after a purchase included.
  if (saveEnumType == Kind::Gift || saveEnumType == Kind::GiftGroup) Ask(msg::CSGetDiscountTicketList{});
  // Asked after ShowTab, so the content is in place before its answer arrives. The lookup cannot
  // throw, since ContentOf gives a content only for kinds in the map.
  tabKinds.at(saveEnumType).ask(item.groupTabId);
}

RechargeTab* RechargePageNew::ContentOf(const RechargeTabItem& item) {
  const auto kind = tabKinds.find(item.TapType);
  if (kind == tabKinds.end()) return nullptr;
  const bool isPinned = item.groupTabId == pinnedGroup;
  // Gift groups 3 and 7 share the entry with 0, while group 5 gets one of its own because its
  // outline differs.
  auto& content = contents[{kind->second.content, isPinned ? pinnedGroup : 0}];
  const char* outline = isPinned ? "EventShop" : kind->second.outline;
  // Made at the first showing and kept for later ones; if that fails, the handle stays empty and
  // the next showing tries again.
  if (!content) content = MakeTabContent(*this, fmt::format("restobundle/Pages/Recharge/{}", outline), tabParnet);
  return content ? content->Get<RechargeTab>() : nullptr;
}

void RechargePageNew::ReceiveReChargeGroupTab(const msg::SCGetAllGiftLeft& groups) {
  // Stored before the tabs are built, since the effect below is looked up in it; EndOfGroup reads
  // it too.
  titleInfos = groups.titleInfos;
  giftTab.Show(FilterGiftGroupTab(groups.titleids), [&](RechargeTabItem& item, const TableGiftLeftType* row) {
    const bool hasEffect = row->titleid == pinnedGroup && Find(titleInfos, &msg::GiftLeftInfo::titleId, row->titleid);
    item.InitData(*row, hasEffect);
  });
  // The groups have changed, so slots and callbacks have to be assigned afresh.
  HearTabs();
}

void RechargePageNew::HearTabs() {
  const auto tabs = Tabs();
  for (int slot = 1; slot <= std::ssize(tabs); ++slot) {
    tabs[slot - 1]->toggle->SetQuiet(slot == currTab);
    // The slot is captured by value and is right only for this list of tabs, so each change of the
    // groups needs another call.
    tabs[slot - 1]->onChoose = [this, slot] { ShowSlot(slot); };
  }
}

int64_t RechargePageNew::EndOfGroup(int titleId) const {
  return FieldOr(Find(titleInfos, &msg::GiftLeftInfo::titleId, titleId), &msg::GiftLeftInfo::endTime, 0);
}

int RechargePageNew::ChosenGroup() const { return Params().GetOr(RechargePageParam()).giftGroup; }

// --- what is for sale

// Only now is it known which month cards there are, so the first tab waits for it.
void RechargePageNew::SCPaymentShopList(const msg::SCPaymentShopList& list) {
  // Every list replaces the goods, even when the tab is already open, and the month cards below
  // are searched in it.
  savePayment = list.shops;
  // Only the first list after DoOpen goes on; later ones come from tabs asking again and must not
  // move the player to another tab.
  if (std::exchange(isFirstOpen, true)) return;
  using enum msg::MonthCardType;
  saveCardType.clear();
  for (const int card : {TRADE, AUTOCHESS, HOMELAND, QUARTERLY, FOREVERPASS}) {
    // This card is listed on a classic server with its switch open even if no payment for it is on
    // sale.
    const bool isKept = card == FOREVERPASS && Account().isClassicServer && HasOpened("ForeverPass");
    if (isKept || CanShowSubMonthCardTab(card)) saveCardType.push_back(card);
  }
  if (auto* item = FixedTab(Kind::MonthCard)) item->node.SetActive(!saveCardType.empty());
  ShowSlot(GetLegitimateTabType());
}

int RechargePageNew::GetMonthCardType() const { return Params().GetOr(RechargePageParam()).monthCardType; }

bool RechargePageNew::CanShowSubMonthCardTab(int cardType) const {
  return bool(Find(savePayment, &msg::PaymentShop::monthCardType, cardType));
}

void RechargePageNew::SCPayRechargeSuccess(const msg::SCPayRechargeSuccess& paid) {
  // The page listens to this event itself and shows its current tab again, which repeats that
  // tab's requests.
  EventManager::TriggerEvent(CommonEvent::On_RefreshRechargePage);
  if (paid.diamond > 0) ShowReceived({msg::ItemBase{.type = msg::ItemBaseType::DIAMOND, .num = paid.diamond}});
}

void RechargePageNew::SCGetVipOpenServerShop(const msg::SCGetVipOpenServerShop& shop) {
  const bool isOpen = !shop.shopGroup.empty();
  if (auto* item = FixedTab(Kind::VipShop)) item->node.SetActive(isOpen);
  // A player looking at the shop when it turns out empty is moved to the diamonds, as its tab has
  // just been hidden.
  if (!isOpen && saveEnumType == Kind::VipShop) OnTabClick(Kind::Recharge);
}

void RechargePageNew::OnSCGetDiscountTicketList(const msg::SCGetDiscountTicketList& tickets) {
  discountTicketList = tickets.discountTicketList;
  m_discountTicketBtn.SetActive(!discountTicketList.empty());
  // Triggered after the list is stored, so a listener that calls HasTicketFor gets the new answer.
  EventManager::TriggerEvent(CommonEvent::On_Update_DiscountTicket);
}

static bool Applies(const TableDiscountTicket& ticket, const msg::ActivityGiftInfo& gift) {
  enum { ForPrice = 1, ForGifts };
  // Type 2 fits the gifts it lists by id; type 1 fits any gift whose price equals usePrice, so 30
  // fits 30 but not 31. Other types fit nothing.
  if (ticket.type == ForGifts) return std::ranges::count(ticket.giftid, gift.giftId) > 0;
  return ticket.type == ForPrice && gift.price == ticket.usePrice;
}

bool RechargePageNew::HasTicketFor(const msg::ActivityGiftInfo& gift) const {
  // Gift groups are left out although tickets are requested for them too; a ticket without a table
  // row is passed over.
  return saveEnumType == Kind::Gift && std::ranges::any_of(discountTicketList, [&](const auto& item) {
           const auto* ticket = TableDiscountTicketBlo::GetTableDiscountTicketById(item->id);
           return ticket && Applies(*ticket, gift);
         });
}

void RechargePageNew::OpenDiscountTicketSelectPanel(std::vector<msg::Ref<msg::ItemBase>> tickets, float discount,
                                                    msg::Ref<msg::ActivityGiftInfo> gift) {
  OpenPage<DiscountTicketSelect>({std::move(tickets), discount, std::move(gift)});
}

void RechargePageNew::OnClickCustomerBtn() {
  // The mark goes as soon as the button is pressed, whatever the player does on the page that
  // opens.
  ShowRedPoint(msg::RedPointType::CHARGE_VIP_KEFU, false);
  OpenPage("RechargeCustomerPage");
}
