#pragma once
#include "data/activities/RechargePageParam.h"
#include "features/recharge/discounts/DiscountTicket.h"
#include "features/recharge/RechargeTabItem.h"
#include "protocol/common.h"
#include "ui/pages/QXPage.h"

class RechargeTab;
namespace msg {
struct ActivityGiftInfo;
struct GiftLeftInfo;
struct PaymentShop;
struct SCGetAllGiftLeft;
struct SCGetDiscountTicketList;
struct SCGetVipOpenServerShop;
struct SCPaymentShopList;
struct SCPayRechargeSuccess;
}

// The page of paid goods, "RechargePage". It knows its tabs, opens them and asks for what they show; the contents, each
// a RechargeTab, hear the replies. Behind the tabs of its outline stands one for each group of gifts that the server
// has.
class RechargePageNew : public QXPage {
 public:
  void DoOpen() override;
  void DoReopen() override;
  void DoClose(bool immediately) override;

  void OnTabClick(int type);  // a RechargeEnum, or the place of any tab, from 1
  void OnTabClick(RechargeEnum type) { OnTabClick(std::to_underlying(type)); }
  static RechargeEnum FromBinaryTab(int binaryTab) { return static_cast<RechargeEnum>(binaryTab); }

  int GetMonthCardType() const;                                          // that the player came for
  bool CanShowSubMonthCardTab(int cardType) const;                       // it is for sale
  const std::vector<int>& SaveCardType() const { return saveCardType; }  // all that can be shown
  int64_t EndOfGroup(int titleId) const;                                 // 0: it stays
  int ChosenGroup() const;                                               // of gifts; 0: those that are in none
  bool HasTicketFor(const msg::ActivityGiftInfo& gift) const;            // only while it shows gifts
  void OpenDiscountTicketSelectPanel(std::vector<msg::Ref<msg::ItemBase>> tickets, float discount,
                                     msg::Ref<msg::ActivityGiftInfo> gift);

  RechargeEnum saveEnumType = RechargeEnum::None;  // the tab that is shown
  Ui<Node> emptyImage{this, "emptyImage"};

 private:
  void Forget();
  void ShowFixedTabs();
  void HearTabs();
  std::vector<RechargeTabItem*> Tabs() const;
  RechargeTabItem* FixedTab(RechargeEnum type) const;
  int GetLegitimateTabType() const;
  int SlotOf(const std::function<bool(const RechargeTabItem&)>& isIt) const;  // among the shown tabs; 0: none
  int GetInAppTabSlot() const;
  void ShowSlot(int slot);
  RechargeTab* ContentOf(const RechargeTabItem& tab);
  void RefreshPage() { ShowSlot(currTab); }

  void SCPaymentShopList(const msg::SCPaymentShopList& list);
  void SCPayRechargeSuccess(const msg::SCPayRechargeSuccess& paid);
  void SCGetVipOpenServerShop(const msg::SCGetVipOpenServerShop& shop);
  void ReceiveReChargeGroupTab(const msg::SCGetAllGiftLeft& groups);
  void OnSCGetDiscountTicketList(const msg::SCGetDiscountTicketList& tickets);
  void OnClickDiscountTicketBtn() { discountTicket->Init(discountTicketList); }
  void OnClickCustomerBtn();

  Ui<Node> tabParnet{this, "tabParnet"};
  UiList<RechargeTabItem> tabArray{this, "tabArray"};
  Cell<RechargeTabItem> giftTab{this, "giftTab"};
  Ui<Node> welfareBg{this, "welfareBg"}, BG_BanBenLiBao{this, "BG_BanBenLiBao"};
  Ui<Node> auditHideArray{this, "auditHideArray"};  // not while the client is under review
  Ui<Button> m_discountTicketBtn{this, "m_discountTicketBtn", &RechargePageNew::OnClickDiscountTicketBtn};
  Ui<Button> vipCustomerBtn{this, "vipCustomerBtn", &RechargePageNew::OnClickCustomerBtn};
  Ui<DiscountTicket> discountTicket{this, "discountTicket"};

  std::vector<msg::Ref<msg::ItemBase>> discountTicketList;
  int currTab = 0;
  Handle<RechargeTab> tab;
  std::map<std::pair<RechargeEnum, int>, Handle<Node>> contents;  // by the kind of tab, and the group that has its own
  std::vector<msg::Ref<msg::GiftLeftInfo>> titleInfos;
  std::vector<msg::Ref<msg::PaymentShop>> savePayment;
  std::vector<int> saveCardType;
  bool isFirstOpen = false;  // the first list of payments has come
};
