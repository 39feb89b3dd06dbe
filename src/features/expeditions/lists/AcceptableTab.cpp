/*
 * Shows the missions on offer and lets the player ask for others, first for nothing and then for a
 * price from a table. The count of refreshes comes with each reply and decides between the two, so
 * nothing is counted up here. New offers come in card by card, while a list that is merely shown
 * again appears at once.
 */
#include "features/expeditions/lists/AcceptableTab.h"

#include "battle/results/PopIn.h"
#include "common/Purchase.h"
#include "common/Sounds.h"
#include "data/items/ItemLooks.h"
#include "features/expeditions/ExpeditionPage.h"
#include "queries/TableExpeditionBlo.h"
#include "tables/TableConfig.h"

static Class<AcceptableTab> acceptableTabEntry{"AcceptableTab"};

void AcceptableTab::SetExpedition(const Info& info) {
  ShowList(info.missions);
  CalculateRefreshTimes(info.refreshCount);
  if (const auto limits = LimitsAt(info.level)) todayTimes = fmt::format("{}/{}", info.doingMissionNum, limits->atOnce);
}

void AcceptableTab::SetOffers(const Missions& missions, int refreshCount) {
  // Must be set before ShowList, which uses it up.
  playAni = true;
  ShowList(missions);
  CalculateRefreshTimes(refreshCount);
}

void AcceptableTab::CloseTab() {
  ShowList({});
  nothingOffered.SetActive(false);  // not known yet, when it is shown again
  ExpeditionContent::CloseTab();
}

void AcceptableTab::ShowList(const Missions& missions) {
  coming.Stop();
  nothingOffered.SetActive(missions.empty());
  AcceptableItem.Show(missions, [](AcceptableCell& card, const Mission& mission) { card.SetData(mission); });
  // An empty list returns before the flag is used up, so the first list with missions in it still
  // comes in card by card.
  if (missions.empty() || !std::exchange(playAni, false)) return;
  CommonMethod::PlayUIAudio("Sail_quest");
  coming = Run(PopInOneByOne(AcceptableItem));
}

// Other missions.

void AcceptableTab::CalculateRefreshTimes(int refreshCount) {
  refresh = std::max(refreshCount, 0);
  // With 3 free refreshes and 1 used, the text shows 2 of 3 left. Once 3 are used, it gives way to
  // the price, if the table has one.
  const int free = TableConfig::expeditionFreeRefreshCount, left = free - refresh;
  refreshTimes.SetActive(left > 0);
  refreshTimes = T("Free_Times_2", left, free);
  const auto price = NextPrice();
  refreshCost.SetActive(left <= 0 && price.type != 0);
  if (price.type != 0) refreshCost->SetData(price, price.num);
}

msg::ItemBase AcceptableTab::NextPrice() const {
  const int paid = refresh - TableConfig::expeditionFreeRefreshCount;
  // The table counts paid refreshes from 1: with 3 free and 5 used, two were paid for, and the
  // price is that of the third.
  const auto* row = paid >= 0 ? TableExpeditionBlo::GetExpeditionRefreshCost(paid + 1) : nullptr;
  return row ? CommonMethod::ParseItemBaseOne(row->cost) : msg::ItemBase();
}

void AcceptableTab::RefreshBtn() {
  if (refresh < TableConfig::expeditionFreeRefreshCount) return ShownOn().AskOtherMissions();
  Run(BuyRefresh());
}

Routine AcceptableTab::BuyRefresh() {
  const auto price = NextPrice();
  if (price.type == 0) co_return;
  const MessageBox question{
      .title = T("Buy_Refresh_Times"),
      .content = T("Buy_Refresh_Tips", price.num, CommonMethod::GetItemBaseNameNew(price.id, price.type)),
      .destorySame = true,
      .boxType = BoxType::TwoButtom};
  // The payment starts only after a yes, and the request goes out only if the payment succeeds.
  if (co_await Confirm(question) && co_await Pay(price.type, price.num)) ShownOn().AskOtherMissions();
}
