/*
 * Takes the player's mute from the server and handles the clicks for paying the deposit,
 * collecting it, viewing the remaining time and clearing past mutes. SCGetGagInfo fills banTime
 * and banCount, from which the base ChatBanData works out minutes and prices. Both clicks that
 * cost diamonds go through OfferFor, which asks before it sends. The click handlers change none of
 * these numbers themselves.
 */
#include "features/chat/bans/ChatLiftBanData.h"

#include "data/common/Arguments.h"
#include "data/player/PlayerData.h"
#include "features/chat/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/chat.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/MessageBoxManager.h"

static const LoginDataEntry<ChatLiftBanData> chatLiftBanDataEntry;

void ChatLiftBanData::Listen() {
  On([this](const msg::SCGetGagInfo& push) {
    // A push without gagInfo leaves the mute as it was last known.
    if (!push.gagInfo) return;
    banCount = push.gagInfo->gagTimes;
    // The end is kept twice: here for the prices and tips, and in the player's data, where
    // GameInterface::IsChatGagged reads it.
    Me().gagState = banTime = push.gagInfo->endGagTime;
  });
  On([](const msg::SCSubmitPromiseMoney&) { Tip(T("LiftBan_CollectMoney")); });
  On(CommonEvent::ON_SE_ClickPayMargin, &ChatLiftBanData::OnClickPayMargin);
  On(CommonEvent::ON_SE_ClickCollectMoney, &ChatLiftBanData::OnClickCollectMoney);
  On(CommonEvent::ON_SE_ClickViewReleaseTime, &ChatLiftBanData::OnClickViewReleaseTime);
  On(CommonEvent::ON_SE_ClickTheNumberOfHistoryBans, &ChatLiftBanData::OnClickTheNumberOfHistoryBans);
}

// Asks, and sends the request if the player has so many diamonds.
template <class Request>
static void OfferFor(int64_t price, const std::string& question, const char* tooPoor) {
  // The callback may run after this function has returned, so it captures by value. Of `tooPoor`
  // that copies only the pointer, so pass a literal.
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = question,
                                       .callback = IfConfirmed([=] {
                                         // Counted when the player confirms, not when the box
                                         // opens, as the diamonds may have changed in between.
                                         // Having exactly the price is enough.
                                         const int64_t have = Coins().GetCoinValue(msg::ItemBaseType::DIAMOND);
                                         if (price > have) {
                                           Tip(T(tooPoor));
                                         } else {
                                           // The request is sent with nothing filled in; the price
                                           // serves only the question and the check.
                                           Tell(Request{});
                                         }
                                       }),
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom});
}

void ChatLiftBanData::OnClickPayMargin() {
  if (!IsBan()) return Tip(T("LiftBan_NotInBanTip"));
  const int64_t price = GetBanMoney();
  const int days = TableConfig::gagWatchDay;
  OfferFor<msg::CSSubmitPromiseMoney>(price, T("LiftBan_PayMarginTip", banCount, GetBanTime(), price, days, days),
                                      "LiftBan_moneyNotEnough");
}

void ChatLiftBanData::OnClickCollectMoney() { Tell(msg::CSGetPromiseMoney{}); }

void ChatLiftBanData::OnClickViewReleaseTime() {
  if (!IsBan()) return Tip(T("LiftBan_NotInBanTip"));
  // The mute without end has to be told apart first, since GetBanTime returns 0 for it.
  Tip(IsForeverBan() ? T("LiftBan_BeBanForever") : T("LiftBan_CurBanTime", GetBanTime()));
}

void ChatLiftBanData::OnClickTheNumberOfHistoryBans() {
  if (banCount < 1) return Tip(T("LiftBan_CurNoBanCount"));
  const int64_t price = GetClearBanCountMoney();
  OfferFor<msg::CSClearGagTimes>(price, T("LiftBan_BanCountTips", banCount, price), "LiftBan_ClearBanMoneyNotEnough");
}
