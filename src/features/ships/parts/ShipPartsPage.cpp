/*
 * Runs the list of parts with its two tabs, one for taking apart and one for making. A tab fills
 * the list and chooses a cell, and the choice fills the panel that belongs to the tab. While the
 * combine panel is playing, tabs, cells and the close button are held back. Replies from the
 * server refresh the cells and the factory page, if that is there.
 */
#include "features/ships/parts/ShipPartsPage.h"

#include "base/Find.h"
#include "common/UICommonMethod.h"
#include "data/player/PlayerData.h"
#include "features/rewards/ShowReceived.h"
#include "features/ships/Events.h"
#include "features/ships/factory/ShipFactoryPage.h"
#include "features/ships/parts/ShipParts.h"
#include "tables/TableLifeSkillDecompose.h"
#include "tables/TableLifeSystemMaker.h"

static PageClass<ShipPartsPage> shipPartsPageEntry{"ShipPartsPageNew", PopUp};

static void RefreshFactory() {
  if (auto* factory = PageManager::Instance().GetPage<ShipFactoryPage>()) factory->RefreshTop();
}

void ShipPartsPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ComBine_Ship_Item, &ShipPartsPage::OnCombined);
  On(&ShipPartsPage::SCDecomposeItem);
  const bool isForMaking = Params().Is<int>();
  // Set before the tab is switched below, because OnClickTab takes the wanted part from here.
  itemId = isForMaking ? Param<int>() : 0;
  if (!tabs->IsInit())
    tabs->InitTab({T("ShipParts_TakeApart"), T("ShipParts_Make")}, {this, &ShipPartsPage::OnClickTab});
  tabs->SwitchTab(isForMaking ? Make : TakeApart);
}

void ShipPartsPage::DoClose(bool immediately) {
  combinePanel->ReSetData();
  QXPage::DoClose(immediately);
}

void ShipPartsPage::ClosePage() {
  if (!combinePanel->IsPlaying()) Close();
}

std::vector<int> ShipPartsPage::PartsOf(int tab) const {
  constexpr int shipyard = msg::LifeSkillType::LIFE_COMPOSE_SHIP;
  return tab == TakeApart ? Each(All(tableLifeSkillDecomposeDao, &TableLifeSkillDecompose::skillType, shipyard),
                                 &TableLifeSkillDecompose::itemId)
                          : Each(All(tableLifeSystemMakerDao, &TableLifeSystemMaker::skillType, shipyard),
                                 &TableLifeSystemMaker::getItem);
}

void ShipPartsPage::OnClickTab(int tab) {
  // tabType still holds the old tab here, so the tab strip is put back to it and the list stays as
  // it was.
  if (combinePanel->IsPlaying()) return tabs->SwitchTabEffect(tabType);
  tabType = tab;
  infoPerfab.Show(PartsOf(tab), [this](ShipPartInfoItem& cell, int part) {
    cell.SetItem(msg::ItemBase{.id = part, .type = msg::ItemBaseType::ITEM}, {this, &ShipPartsPage::OnClickItem});
  });
  decomposePanel.SetActive(false);
  combinePanel.SetActive(false);
  // Taken once and cleared. Opened with part 5021, the first tab looks for 5021; the next tab
  // finds 0 and chooses its first cell.
  const int wanted = std::exchange(itemId, 0);
  // If the wanted part isn't in the list, no cell is chosen and both panels stay hidden.
  for (const auto& cell : infoPerfab.Shown())
    if (wanted <= 0 || cell->GetItemId() == wanted) return OnClickItem(*cell);
}

void ShipPartsPage::OnClickItem(ShipPartInfoItem& cell) {
  if (combinePanel->IsPlaying()) return;
  for (const auto& each : infoPerfab.Shown()) each->IsSelect(each == &cell);
  curItem = &cell;
  chosenPart = cell.GetItemId();
  UICommonMethod::ScrollToItem(*scrollRect, &cell.node);
  // The making tab hands over the bare id, while the other needs the table row and so looks it up
  // first.
  if (tabType == Make) return combinePanel->SetItem(cell.GetItemId());
  if (const auto* rule = ShipParts::DecomposeOf(cell.GetItemId())) decomposePanel->SetData(*rule);
}

void ShipPartsPage::Choose(int partId) {
  // Cells are found again by part id, not by position; a part that is no longer listed leaves the
  // choice alone.
  const auto same = Find(infoPerfab.Shown(), &ShipPartInfoItem::GetItemId, partId);
  if (same) OnClickItem(*same);
}

void ShipPartsPage::RefreshCells() {
  for (const auto& cell : infoPerfab.Shown()) cell->Refresh();
}

void ShipPartsPage::OnCombined(const msg::ItemBase&) {
  RefreshFactory();
  combinePanel->PlayCombineEffect();
  // The factory is refreshed at once, but the cells here wait in ShowCombined until the effect has
  // played, so the new counts don't appear ahead of it.
  Run(ShowCombined());
}

Routine ShipPartsPage::ShowCombined() {
  co_await Until([this] { return !combinePanel->IsPlaying(); });
  RefreshCells();
  combinePanel->Refresh();
}

void ShipPartsPage::SCDecomposeItem(const msg::SCDecomposeItem& reply) {
  if (!curItem) return;
  // The skill goes in before the cells are refreshed, since their mark for taking apart depends on
  // its level.
  if (reply.skillInfo) Me().lifeSkillData.SetLifeSkill(reply.skillInfo);
  RefreshCells();
  ShowReceived(reply.receivedItem);
  // Back to 1, because the old count may be more than what is left.
  decomposePanel->UpdateCostInfo(1);
  RefreshFactory();
}
