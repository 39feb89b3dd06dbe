/*
 * Lists the seas of the table, marks the one where the player's ship lies and sends her to the one
 * picked. The list is drawn at once with no ship on it, because curSeaAreaSceneId is still 0;
 * FindShip then asks the server and draws it again. A tapped card runs Choose, which turns down
 * closed seas and the present scene and may ask for consent, while the ship-out button goes
 * straight to GoToTargetSea.
 */
#include "features/kra_sea/UISailingMapPage.h"

#include "base/Cells.h"
#include "common/SceneChecks.h"
#include "common/Walks.h"
#include "data/common/Texts.h"
#include "data/player/StaticData.h"
#include "features/shops/NpcShopPageParam.h"
#include "framework/switches/SwitchManager.h"
#include "network/Talk.h"
#include "protocol/kra.h"
#include "queries/TableSeaAreaBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableSeaAreaInfo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/pages/SubContentTabPage.h"

static Class<SailingMapSea> sailingMapSeaEntry{"SailingMapSea"};
static PageClass<UISailingMapPage> uiSailingMapPageEntry{"UISailingMapPage", FullPage};

void SailingMapSea::SetData(const TableSeaAreaInfo& row, bool isHere) {
  sceneId = row.sceneId;
  seaName = std::string(row.name);
  seaShipLevel = T("SeaArea_ShipLevel", int{row.recommendShipLevel});
  shipGameObj.SetActive(isHere);
  outline.SetActive(isHere);
  // Choose applies the same test, so a card that looks closed also refuses the tap.
  closed.SetActive(row.isOpenInWorldMap < 1);
}

void UISailingMapPage::DoOpen() {
  QXPage::DoOpen();
  const auto& switches = SwitchManager::Instance();
  if (!switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Kra)) {
    switches.SwitchConditionLimitPopTip(ModuleSwitchType::Switch_Kra);
    return Close();
  }
  // Hidden until FindShip has an answer: before that the button would have scene 0 as its goal. If
  // no reply comes, it stays hidden.
  shipOutBtn.SetActive(false);
  ShowSeas();
  Run(FindShip());
}

// At an island she lies in the sea around it; anywhere else, in the first sea.
Routine UISailingMapPage::FindShip() {
  const auto reply = co_await Ask(msg::CSKraGetSceneInfo{});
  if (!reply) co_return;
  // An island's scene is exchanged for that of its sea; another scene id is looked up as it is. If
  // no row fits, the first sea is taken, and an empty table gives 0, which keeps the button
  // hidden.
  const auto* island = Find(TableSeaAreaBlo::GetAllIslandInfos(), &TableSeaAreaIslandInfo::sceneId, reply->sceneMapId);
  const auto* row = tableSeaAreaInfoDao.GetById(island ? island->seaSceneId : int{reply->sceneMapId});
  curSeaAreaSceneId = FieldOr(row ? row : First(tableSeaAreaInfoDao.CacheList()), &TableSeaAreaInfo::sceneId, 0);
  shipOutBtn.SetActive(curSeaAreaSceneId != 0 &&
                       !CommonMethod::IsPlayerInSeaAreaScene(CommonMethod::GetCurrentSceneId()));
  ShowSeas();
}

void UISailingMapPage::ShowSeas() {
  sea.Show(tableSeaAreaInfoDao.CacheList(), [this](SailingMapSea& item, const TableSeaAreaInfo* row) {
    item.onClick = {this, &UISailingMapPage::OnClickSeaArea};
    item.SetData(*row, row->sceneId == curSeaAreaSceneId);
  });
}

Routine UISailingMapPage::Choose(int sceneId) {
  const auto* row = tableSeaAreaInfoDao.GetById(sceneId);
  auto& tips = GlobalLazyMessageManager::Instance();
  if (row && row->isOpenInWorldMap < 1) co_return tips.CreateGlobalPopTip("SeaAreaNotOpen");
  if (sceneId == CommonMethod::GetCurrentSceneId()) co_return tips.CreateGlobalPopTip("SeaAreaShipOutAlreadyInArea");
  // The sea where the ship already lies needs no consent: the left side is true and the box is
  // never opened.
  const bool isSure = sceneId == curSeaAreaSceneId ||
                      co_await Confirm({.title = T("Tip"),
                                        .content = T("SeaAreaShipOutHint", row ? std::string(row->name) : ""),
                                        .boxType = BoxType::TwoButtom});
  if (isSure) GoToTargetSea(sceneId);
}

void UISailingMapPage::GoToTargetSea(int sceneId) {
  Close();
  CommonMethod::AutoGotoSeaAreaScene(sceneId, [] {});
}

void UISailingMapPage::OnShopBtn() {
  NpcShopPageParam shops{.shopTypes = Numbers(TableConfig::kraOpenShops)};
  for (const auto key : text::Split(TableConfig::kraOpenShopNames, ",")) shops.pageNames.push_back(T(key));
  // Types and names are paired by their place in the two lists, so unequal counts, such as three
  // types with two names, open nothing.
  if (!shops.shopTypes.empty() && shops.shopTypes.size() == shops.pageNames.size()) OpenPage("NPCShopPage", shops);
}

void UISailingMapPage::OnLogBtn() {
  OpenPage("SailLogPage", SubContentTabPageParam{.tabId = Root().choices.seaAreaHandBookOpenId});
}
