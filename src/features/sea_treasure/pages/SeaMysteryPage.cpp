/*
 * Prepares a voyage: it shows the offered rows, the models of the hero and ship chosen in them,
 * and the costs of sailing and refreshing. DoOpen subscribes to the events and enters the yard,
 * and OnYardReady then fills the rows. Filling or changing a row raises ST_SELECT_HERO or
 * ST_SELECT_SHIP, which comes back here as a model in the yard. The offer, the choices and the
 * counts behind the costs all live in SeaTreasureCtrl.
 */
#include "features/sea_treasure/pages/SeaMysteryPage.h"

#include "common/PageShortcuts.h"
#include "data/player/StaticData.h"
#include "engine/cameras/Camera.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/buttons/TownButton.h"
#include "queries/TableSeaTreasureBlo.h"
#include "scene/SceneManager.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableConfig.h"
#include "ui/shared_pages/ExplainType.h"

static const PageClass<SeaMysteryPage> seaMysteryPageEntry{"SeaMysteryPage"};

static const TownButton searchButton{
    TownPlace::Events, "SeaSearch", "compass", "Search", {.when = [] { return Root().login.seaTreasureState; }}};
static const TownAction searchAction{"SeaSearch", {}, [] { SeaTreasureCtrl::SendEnterSeaArea(); }};

static SeaTreasureCtrl& Search() { return SeaTreasureCtrl::Instance(); }

// Where the hero stands on the quay, and the camera so that both he and the ship show beside the panel.
static constexpr Vec3 besideShip{-3, 0, 0}, besidePanel{28, 4.5f, 16};

void SeaMysteryPage::Sample() {
  const auto row = [](int type, std::vector<std::string> items) {
    return msg::SelectItemModel{type, std::move(items)};
  };
  // Each row needs exactly three things, or its cell hides itself.
  Search().selectItems = {row(SeaTreasureCtrl::HERO, {"1100,111001,1", "1100,112001,1", "1100,113001,1"}),
                          row(SeaTreasureCtrl::SHIP, {"1300,130001,1", "1300,130002,1", "1300,130003,1"}),
                          row(SeaTreasureCtrl::MATERIAL, {"1001,211002,5", "1001,211001,3", "1001,214011,1"})};
}

void SeaMysteryPage::DoOpen() {
  content.SetActive(false);
  // The subscriptions stand before the yard is entered, because filling the rows in OnYardReady
  // raises the hero and ship events at once.
  On(CommonEvent::ST_SELECT_ITEMS, &SeaMysteryPage::ReFreashSelect);
  // One hero is shown at a time, so place 0 is used again and a new choice replaces the old
  // figure.
  On(CommonEvent::ST_SELECT_HERO, [this](int heroId) { ShowHero(0, heroId, besideShip, {0, 180, 0}); });
  On(CommonEvent::ST_SELECT_SHIP, [this](int shipId) { ShowShip(shipId); });
  TreasureYardPage::DoOpen();
}

void SeaMysteryPage::OnYardReady() {
  content.SetActive(true);
  // The camera's parent is moved, so the camera keeps its own offset and angle below it.
  if (Camera* camera = YardCamera()) camera->node.Parent()->SetLocalPosition(besidePanel);
  // An offer that came before the yard was ready could show no models, so the rows are filled
  // again now.
  ReFreashSelect();
}

void SeaMysteryPage::ReFreashSelect() {
  // Five rows are laid out whatever the server sent; a cell without a matching row hides itself.
  constexpr std::array rows{0, 1, 2, 3, 4};
  selcetItem.Show(rows, [](SeaMysteryReward& item, int index) { item.SetRewardsUI(index); });
  ShowCosts();
}

void SeaMysteryPage::ShowCosts() {
  enum CostOf { ShipOut = 1, Refresh };
  // Negative while free trips are left. With 2 free trips, counts 0 and 1 give -2 and -1 and cost
  // 0; count 2 gives 0 and asks for the price of paid trip 1.
  const int paid = Search().shipOutTimes - TableConfig::treasureSeaFreeShipOutTimes;
  goCost = paid < 0 ? 0 : TableSeaTreasureBlo::GetCostDiamond(ShipOut, paid + 1);
  refreshCost = TableSeaTreasureBlo::GetCostDiamond(Refresh, Search().refreshTimes + 1);
}

// The map opens once the server has let the ship out.
void SeaMysteryPage::OnClickShipOut() { Search().SendShipOut(); }

Routine SeaMysteryPage::RefreshAfterQuestion() {
  // Only a confirmed question sends the request. The rows are not redrawn here but on
  // ST_SELECT_ITEMS.
  if (co_await Confirm({.title = T("SeaTreasure_ExplorTitle"),
                        .content = T("SeaTreasure_RefreshItemTips"),
                        .boxType = BoxType::TwoButtom}))
    SeaTreasureCtrl::SendRefreshSelectItem();
}

void SeaMysteryPage::OnClickClosePage() {
  Close();
  if (auto* loading = LoadingPanel::Instance()) loading->ShowLoading("", true, 3);
  SceneManager::RequestBack2PreScene();
}

void SeaMysteryPage::OnClickOpenExplain() { CommonMethod::OpenExplainPage(ExplainType::SeaTreasure); }

void SeaMysteryPage::OnClickCloseSelect() {
  // This folds the lists of candidates only; the choices stay as they are.
  for (const auto& row : selcetItem.Shown()) row->CloseSelectItems();
}
