#include "common/Walks.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "framework/events/EventManager.h"
#include "protocol/player_shop.h"
#include "scene/Events.h"
#include "scene/NetSceneReference.h"
#include "ui/boxes/Confirm.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

namespace {
constexpr int notaryNpcId = 183;
enum DealLimit : int { MayTrade, GoesToNotary, StaysLimited };

int MinutesOfLimit(int limitTime) { return limitTime / 60'000; }
void TellOfLimit(DealLimit limit) { EventManager::TriggerEvent(CommonEvent::ON_PlayerShop_DealLimitInfo, int{limit}); }

void AskAboutLimit(const std::string& words, Callback<void(int)> answered) {
  MessageBoxManager::CreateMessageBox({.title = T("DealLimitRelieve_Tips2"),
                                       .content = words,
                                       .callback = std::move(answered),
                                       .boxType = BoxType::TwoButtom});
}

void OnLimitBeforeTrade(const msg::SCDealingRelieveLimit& limit) {
  if (limit.limitTime < 1) return TellOfLimit(MayTrade);
  AskAboutLimit(T("DealLimitRelieve_Tips8", MinutesOfLimit(limit.limitTime)), [](int button) {
    if (button == 1) CommonMethod::AutoGoToNpcAndClick(notaryNpcId);
    TellOfLimit(button == 1 ? GoesToNotary : StaysLimited);
  });
}

void OnLimitAtNotary(const msg::SCDealingRelieveLimit& limit) {
  if (limit.limitTime < 1) return Tip(T("DealLimitRelieve_Tips1"));
  const auto pay = [price = limit.consumeDiamond] {
    if (Coins().GetDiamond() < price) return Tip(T("DealLimitRelieve_Tips4"));
    Ask(msg::CSDealingRelieveLimitConform{});
  };
  AskAboutLimit(
      T("DealLimitRelieve_Tips3", MinutesOfLimit(limit.limitTime), limit.consumeDiamond, limit.gainBuleDiamond),
      IfConfirmed(pay));
}
}

void NetSceneReference::HearDealings() {
  On([](const msg::SCDealingRelieveLimit& limit) {
    if (limit.requestType) {
      OnLimitBeforeTrade(limit);
    } else {
      OnLimitAtNotary(limit);
    }
  });
  On([](const msg::SCDealingRelieveLimitConform&) { Tip(T("DealLimit_Lifted")); });
  On([](const msg::SCDealingUnfreezeMoneyConform&) { Tip(T("DealLimit_MoneyFreed")); });
  On([](const msg::SCDealingShowLimit& limit) {
    Tip(limit.limitTime < 1 ? T("DealLimitRelieve_Tips1") : T("DealLimit_TimeLeft", MinutesOfLimit(limit.limitTime)));
  });
  On([](const msg::SCDealingUnfreezeMoney& frozen) {
    PageManager::Instance().OpenPage("UnfreezeMoneyPage", frozen, PageLayer::UI_Normal);
  });
}
