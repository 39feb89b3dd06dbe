/*
 * Asks for the list of targets on opening, and again once the player confirms a refresh. The reply
 * handler stores the count of refreshes before it rewrites the label, because RefreshTerms reads
 * that count. The label and the message box both take their terms from there, so they quote the
 * same number or price.
 */
#include "features/home_land/plunder/HomePlunderPage.h"

#include "data/common/Currencies.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/MessageBoxManager.h"

static PageClass<HomePlunderPage> homePlunderPageEntry{"HomePlunderPage"};

void HomePlunderPage::DoOpen() {
  HomeLandBuildingDetailPage::DoOpen();
  buildingType = msg::HomeBuildingType::WarHouse;
  On(&HomePlunderPage::ReceivedCanRobList);
  Ask(msg::CSGetCanRobList{});
}

void HomePlunderPage::ReceivedCanRobList(const msg::SCGetCanRobList& list) {
  refreshTimes = list.refreshTimes;
  plunderCell.Show(list.infos, [](HomePlunderCell& cell, const auto& player) { cell.SetPlayerHomeData(player); });
  noTargets.SetActive(list.infos.empty());
  refreshText = RefreshTerms("HomePlunderFreeChangePlayer", "HomePlunderCostChangePlayer");
  // Only a reply marked as a refresh plays the tween, rewound first so that it runs from its start
  // each time.
  if (!list.isRefresh) return;
  artTween->ResetToBeginning();
  artTween->PlayForward();
}

// How many free searches are left, or what the next one costs.
std::string HomePlunderPage::RefreshTerms(const char* free, const char* atPrice) const {
  const int most = TableConfig::homelandFreeRefreshTimes;
  // With 3 free searches and 1 used, this tells of 2 out of 3. Once 3 are used, the price looked
  // up is that of the 4th.
  if (refreshTimes < most) return T(free, most - refreshTimes, most);
  const auto price = CommonMethod::ParseItemBaseOne(TableHomeLandBlo::GetHomeLandPlunderCost(refreshTimes + 1));
  return T(atPrice, CommonMethod::GetMoneyIconSprite(price.id, price.type), price.num);
}

void HomePlunderPage::OnClickRefreshPlayer() {
  auto* box = MessageBoxManager::CreateMessageBox(
      {.title = T("HomeLandPlunderTipsTitle"),
       .content = RefreshTerms("HomeLandPlunderFreeTips", "HomeLandPlunderCostTips"),
       .callback = IfConfirmed([] { Ask(msg::CSGetCanRobList{.isRefresh = true}); }),
       .boxType = BoxType::TwoButtom});
  if (box) box->SetConfirmButtonText(T("HomeLandPlunderChange"));
}
