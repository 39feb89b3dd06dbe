/*
 * Shows the cost of opening one plot and the lobby level it takes, both from the plot's row, and
 * sends the request on OK. The cost is judged once on opening; the lobby's level is asked for on
 * the click.
 */
#include "features/home_land/buildings/HomeLandOpenGridPage.h"

#include "common/Prompts.h"
#include "data/items/ItemAmounts.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/HomeSample.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/ItemStrings.h"

static PageClass<HomeLandOpenGridPage> homeAssartPageEntry{"HomeAssartPage", PopUp};

int HomeLandOpenGridPage::Sample() {
  sample::ShowHome();
  return 5;
}

void HomeLandOpenGridPage::DoOpen() {
  QXPage::DoOpen();
  gridId = Params().GetOr(0);
  const auto* row = TableHomeLandBlo::GetHomeGrid(gridId);
  if (!row) return Close();
  SetCost(row->openGridAreaCost);
  unLockLevel = row->unLockLevel;
  unlockLevel = T("HomeLandOpenGridLevel", unLockLevel);
}

void HomeLandOpenGridPage::SetCost(std::string_view cost) {
  const auto item = CommonMethod::ParseItemBaseOne(cost);
  isEnough = CommonMethod::IsCostEnough(item);
  // A cost without an item type has nothing to draw, so the icon is hidden and left unrefreshed.
  icon.SetActive(item.type != 0);
  if (item.type != 0) icon->Refresh(item, item.num, true);
}

void HomeLandOpenGridPage::OnClickOK() {
  auto& home = HomeLandData::Instance();
  // Comes before the materials, so a player short of both hears of the lobby.
  if (home.HomeLobbyLevel() < unLockLevel) return Tip(T("homeLandUnLockLevel", unLockLevel));
  if (!isEnough) return CommonMethod::PopMaterialLessTips();
  home.OnBuildUpgrade(gridId, 0);  // no building: the plot itself
  Close();
}
