/*
 * Shows the money from sales to other players, as totals and sale by sale. AuditMoneyPage first
 * draws what is already known, then asks the server for the list and draws again when the reply
 * comes. The detail page sends no request when it opens: it reads the same shared list, and so
 * shows the market that was asked for last.
 */
#include "features/trade/face_to_face/AuditMoneyPages.h"

#include "data/player/PlayerCoinData.h"
#include "data/red_points/RedPointTips.h"
#include "features/trade/face_to_face/FaceToFaceDealingData.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "tables/TableTradeConfig.h"
#include "ui/boxes/Confirm.h"

static PageClass<AuditMoneyPage> auditMoneyPageEntry{"AuditMoneyPage", PopUp};
static Class<AuditMoneyDetailItem> auditMoneyDetailItemEntry{"AuditMoneyDetailItem"};
static PageClass<AuditMoneyDetailPage> auditMoneyDetailPageEntry{"AuditMoneyDetailPage", PopUp};

static const FaceToFaceDealingData& Deals() { return FaceToFaceDealingData::Instance(); }

void AuditMoneyPage::DoOpen() {
  QXPage::DoOpen();
  curType = Param<AuditMoneyPageParam>().marketType;
  // The totals are read from FaceToFaceDealingData and not from the reply, so that class has to
  // store the new list before this handler runs.
  On([this](const msg::SCGetDealingList&) { DoRefresh(); });
  DoRefresh();
  AskForList();
}

void AuditMoneyPage::AskForList() {
  msg::CSGetDealingList request;
  if (curType == MarketType::PlayerShop) request.type = msg::CheckDealingType::PlayerShop;
  Ask(request);
}

void AuditMoneyPage::DoRefresh() {
  AuditingMoney = Deals().GetAuditingMoney();
  AuditedMoney = Deals().GetAuditedMoney();
  HaveMoney = Coins().GetCoinValue(TableTradeConfig::PlayerShopCurrency);
  GetBtn->SetInteractable(Deals().GetAuditedMoney() > 0);
}

Routine AuditMoneyPage::Collect() {
  const auto reply = co_await Ask(msg::CSGainMoney{});
  // Without a reply nothing counts as collected: there is no tip, and the red point stays.
  if (!reply) co_return;
  Tip(T("Audit_GetSuccess", int{reply->money}));
  ShowRedPoint(msg::RedPointType::CURRENCY, false);
  // The list still holds the sales just paid out, so it is asked for again to bring the totals up
  // to date.
  AskForList();
}

void AuditMoneyPage::OnDetailBtn() { OpenPage<AuditMoneyDetailPage>({curType}); }

// --- sale by sale

void AuditMoneyDetailItem::Init(const msg::FaceToFaceDealing& data) {
  // Hours become milliseconds in 64 bits: 24 hours are 86,400,000, but 600 hours would already
  // overflow 32 bits.
  const int64_t audit = int64_t{TableTradeConfig::FaceToFaceCheckingTime} * 3'600'000;
  const auto words = [](int64_t time) { return ServerTimerTool::Java2CSTimeLocale(time).Text("yyyy-MM-dd HH:mm"); };
  Price = int{data.price};
  StartTime = words(data.startTime);
  EndTime = data.isLock ? T("Audit_Lock") : words(data.startTime + audit);
}

void AuditMoneyDetailPage::Sample() { Ask(msg::CSGetDealingList{}); }

void AuditMoneyDetailPage::DoOpen() {
  QXPage::DoOpen();
  const bool isOfShops = Param<AuditMoneyPageParam>().marketType == MarketType::PlayerShop;
  const std::string market = isOfShops ? "PlayerShop" : "FaceToFaceDeal";
  textInfo1 = T("Audit_AutomaticSaving_" + market);
  textInfo2 = T("Audit_EndAudit_" + market, int{TableTradeConfig::FaceToFaceCheckingTime});
  On([this](const msg::SCGetDealingList&) { ShowList(); });
  ShowList();
}

void AuditMoneyDetailPage::ShowList() {
  noMoney.SetActive(Deals().AuditMoneyList.empty());
  item.Show(Deals().AuditMoneyList, [](AuditMoneyDetailItem& row, const auto& data) { row.Init(*data); });
}
