/*
 * Plays a salvage from start to end: the cage goes down, the cargo is asked for, and what has
 * arrived is shown as rewards. DoOpen picks the first point and starts Salvage, an event fills
 * GetAwards meanwhile, and both Salvage and DoClose go through AskForCargo, which sends at most
 * one request for a point.
 */
#include "features/open_sea/windows/SalvageWindow.h"

#include "common/Sounds.h"
#include "features/open_sea/Events.h"
#include "features/rewards/GetPageParam.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"

static const PageClass<SalvageWindow> salvageWindowEntry{"SalvageWindow", SeaWindow};

void ShowSeaRewards(const ItemList& awards) {
  OpenPage("SeaAreaGetPage", GetPageParam{.type = GetPageType::SeaAreaRewards, .rewardList = awards});
}

SalvageWindowArgs SalvageWindow::Sample() { return {msg::KraSalvageInfo{{msg::KraOptionInfo{.id = 1}}}}; }

void SalvageWindow::DoOpen() {
  QXPage::DoOpen();
  pageRoot.SetActive(false);
  const auto info = Param<SalvageWindowArgs>().gatherInfo;
  if (!info || info->pointInfos.empty()) return Close();
  // Subscribed before the request goes out, so an early answer is not missed.
  On(CommonEvent::ON_SA_GATHER_SALVAGE, [this](const ItemList& awards) { GetAwards = awards; });
  chosePointId = info->pointInfos[0]->id;
  Run(Salvage());
}

// Another page may close this one before its time.
void SalvageWindow::DoClose(bool immediately) {
  // Closed early, the page still claims the cargo. After Salvage has asked, this does nothing.
  AskForCargo();
  QXPage::DoClose(immediately);
}

void SalvageWindow::AskForCargo() {
  // The exchange empties chosePointId as it reads it, so a second call finds no point.
  if (const auto point = std::exchange(chosePointId, std::nullopt)) Tell(msg::CSKraSalvage{.optionId = *point});
}

Routine SalvageWindow::Salvage() {
  co_await Seconds(0.5f);
  pageRoot.SetActive(true);
  contentScale->PlayForward();
  underSea->InitUnderSea(SAWindowType::SalvageW);
  halmCorotation->PlayForward();
  lineTween->PlayForward();
  CommonMethod::PlayUIAudio("ship_ChainLoop");
  co_await Seconds(3);
  underSea->SetSalvageBox(true);
  AskForCargo();
  // The answer has these seven seconds to arrive. After them GetAwards is shown as it stands, even
  // if empty.
  co_await Seconds(7);
  ShowSeaRewards(GetAwards);
  Close();
}
