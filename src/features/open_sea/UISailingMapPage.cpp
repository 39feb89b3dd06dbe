/*
 * Shows the seas on a map, marks where the player's ship lies and takes the player to a chosen
 * sea. DoOpen lists the seas and starts FindShip, which asks the server for the place and stores
 * it in curSeaAreaSceneId. A choice runs from Choose through GoToTargetSea and Sail to
 * StartCountDown, which closes the page and starts the journey. The pause in Sail is kept in
 * sailing, so opening the shop or the log can still call the departure off.
 */
#include "features/open_sea/UISailingMapPage.h"

#include "base/Cells.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/player/StaticData.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/kra.h"
#include "queries/TableSeaAreaBlo.h"
#include "scene/SceneNames.h"
#include "tables/TableConfig.h"
#include "tables/TableSeaAreaInfo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/SubContentTabPage.h"

static Class<SailingMapSea> sailingMapSeaEntry{"SailingMapSea"};
static PageClass<UISailingMapPage> uiSailingMapPageEntry{"UISailingMapPage", FullPage};

static Vec3 PlaceOf(const TableSeaAreaInfo& row) { return {row.worldMapShipPosX, row.worldMapShipPosY, 0}; }

void SailingMapSea::SetData(const TableSeaAreaInfo& row) {
  sceneId = row.sceneId;
  seaName = std::string(row.name);
  seaShipLevel = T("SeaArea_ShipLevel", int{row.recommendShipLevel});
  closed.SetActive(row.isOpenInWorldMap < 1);
  SetOutline(false);
  node.rect->SetAnchored(PlaceOf(row).XY());
}

void UISailingMapPage::DoOpen() {
  QXPage::DoOpen();
  const auto& switches = SwitchManager::Instance();
  if (!switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Kra)) {
    switches.SwitchConditionLimitPopTip(ModuleSwitchType::Switch_Kra);
    return Close();
  }
  blocker.SetActive(false);
  // Ship and button stay hidden until FindShip knows the place, so without a reply neither
  // appears.
  shipRun.SetActive(false);
  shipOutBtn.SetActive(false);
  sea.Show(tableSeaAreaInfoDao.CacheList(), [this](SailingMapSea& item, const TableSeaAreaInfo* row) {
    item.onClick = {this, &UISailingMapPage::OnClickSeaArea};
    item.SetData(*row);
  });
  Run(FindShip());
}

// At an island she lies in the sea around it; anywhere else, in the first sea.
Routine UISailingMapPage::FindShip() {
  const auto reply = co_await Ask(msg::CSKraGetSceneInfo{});
  if (!reply) co_return;
  const auto* island = Find(TableSeaAreaBlo::GetAllIslandInfos(), &TableSeaAreaIslandInfo::sceneId, reply->sceneMapId);
  // The server may name an island or a sea. An island is replaced by its sea's scene id; any other
  // id is looked up as it is.
  const auto* row = tableSeaAreaInfoDao.GetById(island ? island->seaSceneId : int{reply->sceneMapId});
  if (!row) row = First(tableSeaAreaInfoDao.CacheList());
  if (!row) co_return;
  curSeaAreaSceneId = row->sceneId;
  shipRun->SetAnchored(PlaceOf(*row).XY());
  shipRun.SetActive(true);
  // Setting out is offered just to a player who is not already in a sea scene.
  shipOutBtn.SetActive(!CommonMethod::IsPlayerInSeaAreaScene(CommonMethod::GetCurrentSceneId()));
}

Routine UISailingMapPage::Choose(int sceneId) {
  const auto* row = tableSeaAreaInfoDao.GetById(sceneId);
  auto& tips = GlobalLazyMessageManager::Instance();
  // A sea without a row is not stopped here; its name is then left empty in the question below.
  if (row && row->isOpenInWorldMap < 1) co_return tips.CreateGlobalPopTip("SeaAreaNotOpen");
  if (sceneId == CommonMethod::GetCurrentSceneId()) co_return tips.CreateGlobalPopTip("SeaAreaShipOutAlreadyInArea");
  // The ship already lies in this sea though the player is elsewhere, so there is no crossing to
  // confirm or to show. This must follow the test for the current scene, which turns away a player
  // who is already there.
  if (sceneId == curSeaAreaSceneId) co_return GoToTargetSea(sceneId, false);
  if (co_await Confirm({.title = T("Tip"),
                        .content = T("SeaAreaShipOutHint", row ? std::string(row->name) : ""),
                        .boxType = BoxType::TwoButtom}))
    GoToTargetSea(sceneId, true);
}

void UISailingMapPage::GoToTargetSea(int sceneId, bool needShipAnim) {
  constexpr float crossing = 1.3f;
  // Set before the wait, and not lifted again until the page is next opened.
  blocker.SetActive(true);
  for (const auto& item : sea.Shown()) item->SetOutline(item->SceneId() == sceneId);
  const auto* row = tableSeaAreaInfoDao.GetById(sceneId);
  // The crossing takes 1.3 seconds and Sail waits 1.5, so the ship arrives before the page closes.
  if (needShipAnim && row) UGUITweenPosition::Begin(shipRun->node, crossing, PlaceOf(*row));
  // A departure still waiting is replaced, so that two journeys are not started.
  sailing.Stop();
  sailing = Run(Sail(sceneId));
}

Routine UISailingMapPage::Sail(int sceneId) {
  co_await Seconds(1.5f);
  StartCountDown(sceneId);
}

void UISailingMapPage::StartCountDown(int sceneId) {
  Close();
  CommonMethod::AutoGotoSeaAreaScene(sceneId, [] {});
}

void UISailingMapPage::OnShopBtn() {
  sailing.Stop();
  NpcShopPageParam shops{.shopTypes = Numbers(TableConfig::kraOpenShops)};
  for (const auto key : text::Split(TableConfig::kraOpenShopNames, ",")) {
    // A key whose text is empty adds no name, which makes the two lists differ in length.
    if (auto name = T(key); !name.empty()) shops.pageNames.push_back(std::move(name));
  }
  // Shops and names are paired by position, so the page opens just when the counts agree: three
  // shops with two names open nothing.
  if (!shops.shopTypes.empty() && shops.shopTypes.size() == shops.pageNames.size()) OpenPage("NPCShopPage", shops);
}

void UISailingMapPage::OnLogBtn() {
  // Stops a waiting departure, which would otherwise close the map and start the journey while the
  // log is being read.
  sailing.Stop();
  OpenPage("SailLogPage", SubContentTabPageParam{.tabId = Root().choices.seaAreaHandBookOpenId});
}
