/*
 * Lists the items that shorten the work on one plot and follows the plot's progress. Each entry
 * sends its own request; the page itself only listens for the update event, then refreshes the
 * remaining time and the item counts. An unlockTime of 0 or less means nothing is under way, and
 * the page closes.
 */
#include "features/home_land/buildings/HomeSpeedBuildingPage.h"

#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "local_servers/state/Things.h"
#include "queries/TableItemBlo.h"
#include "ui/effects/UIEffectManager.h"

static PageClass<HomeSpeedBuildingPage> homeSpeedBuildingPageEntry{"HomeSpeedBuildingPage", PopUp};

int HomeSpeedBuildingPage::Sample() {
  constexpr int gridId = 9;
  sample::ShowHome();
  HomeLandData::Instance().GetMyGridInfo(gridId)->unlockTime = sample::InHours(2);
  return gridId;
}

void HomeSpeedBuildingPage::DoOpen() {
  QXPage::DoOpen();
  gridId = Params().GetOr(0);
  const auto plot = HomeLandData::Instance().GetGridInfo(gridId);
  if (!plot || plot->unlockTime <= 0) return Close();  // it may come back when all is done
  On(CommonEvent::HOME_LAND_HOUSE_UPDATE, &HomeSpeedBuildingPage::UpdatePageData);
  buildingInfo->SetItem(*plot);
  const auto items = TableItemBlo::GetItemsByFunction(msg::ItemFunction::FUNC_SPEED_HOME_BUILDING);
  pref.Show(items,
            [this](HomeSpeedBuildingItem& entry, const TableItem* item) { entry.SetItem(item->itemId, gridId); });
  noItems.SetActive(items.empty());
}

void HomeSpeedBuildingPage::UpdatePageData(int changedGrid) {
  // The event comes for other plots too.
  if (changedGrid != gridId) return;
  // Stands before the check for the end, so that the use which completes the work also shows its
  // effect.
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_HomeLand_SpeedBuild);
  const auto plot = HomeLandData::Instance().GetGridInfo(gridId);
  if (!plot || plot->unlockTime <= 0) return Close();
  buildingInfo->RefreshTime(*plot);
  for (const auto& entry : pref.Shown()) entry->Refresh();
}
