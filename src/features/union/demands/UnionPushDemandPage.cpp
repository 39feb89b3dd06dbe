/*
 * Lets the player ask the union for fragments. The page lists what GetPushDemandItems returns, a
 * row's button publishes the demand for its hero, and the server's answer closes the page.
 */
#include "features/union/demands/UnionPushDemandPage.h"

#include "data/union/UnionData.h"
#include "features/union/demands/UnionDemandPage.h"

static Class<PushDemandItem> pushDemandItemEntry{"PushDemandItem"};
static PageClass<UnionPushDemandPage> unionPushDemandPageEntry{"UnionPushDemandPage", PopUp};

void PushDemandItem::SetData(PushDemandItemData info) {
  curInfo = std::move(info);
  itemIcon->SetData(curInfo.itemId, msg::ItemBaseType::ITEM, CommonIcon::NoCount, {});
  itemName = curInfo.itemName;
  itemCount = curInfo.count;
}

void PushDemandItem::DemandBtn() {
  // Asks for the shortfall and not for the whole need: with 30 needed and 12 in hand, blagNum is
  // 18.
  Ask(msg::CSPublishUnionBlag{
      .unionId = Data<UnionData>().unionId, .heroId = curInfo.heroId, .blagNum = curInfo.need - curInfo.have});
}

void UnionPushDemandPage::DoOpen() {
  QXPage::DoOpen();
  On([this](const msg::SCPublishUnionBlag&) {
    UnionDemandPage::AskForDemands();  // the page below shows them
    Close();
  });
  const auto heroes = TableHeroBlo::GetPushDemandItems();
  hero.Show(heroes, [](PushDemandItem& row, const PushDemandItemData& info) { row.SetData(info); });
  nobody.SetActive(heroes.empty());
}
