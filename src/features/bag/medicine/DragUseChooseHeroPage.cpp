#include "features/bag/medicine/DragUseChooseHeroPage.h"

#include "data/Events.h"
#include "data/items/BagData.h"
#include "features/bag/BagLogic.h"
#include "features/bag/medicine/Medicines.h"
#include "framework/time/ServerTimerTool.h"

static Class<MedicineUseItem> medicineUseItemEntry{"MedicineUseItem"};
static PageClass<DragUseChooseHeroPage> dragUseChooseHeroPageEntry{"DragUseChooseHeroPage", PopUp};

std::shared_ptr<BagCell> DragUseChooseHeroPage::Sample() {
  constexpr int tonic = 213001;
  return Bag().GetBagCell(msg::BagType::CUSTOM_ITEM_BAG, tonic, msg::ItemBaseType::ITEM);
}

void DragUseChooseHeroPage::DoOpen() {
  QXPage::DoOpen();
  bagCell = Params().GetOr(std::shared_ptr<BagCell>());
  if (!bagCell || !bagCell->isFill) return Close();
  On(CommonEvent::Recive_HeroUsing_Msg, &DragUseChooseHeroPage::Recive_HeroUsing_Msg);
  medicineName = bagCell->cellInfo->itemName;
  heroes.Show(medicines::Takers(), [this](MedicineUseItem& item, const auto& hero) { item.SetData(hero, bagCell); });
}

Routine DragUseChooseHeroPage::UseMedicineItem(std::shared_ptr<HeroData> hero) {
  if (!bagCell->isFill) co_return Close();
  const auto reply = co_await BagLogic::SendUseCellMessage(*bagCell, 1, {std::to_string(hero->heroGuid)});
  if (!reply || reply->result != BagLogic::Done) co_return;
  if (bagCell->isFill) {
    heroes.Refresh();
  } else {
    Close();
  }
}

void MedicineUseItem::SetData(const std::shared_ptr<HeroData>& hero, const std::shared_ptr<BagCell>& cell) {
  heroData = hero;
  bagCell = cell;
  if (!cell->isFill) return;
  const int itemId = cell->cellInfo->itemId;
  icon->InitItem(hero->heroId, msg::ItemBaseType::HERO, CommonIcon::NoCount, false);
  heroName = hero->GetHeroName();
  useNum = medicines::LimitOf(itemId) ? medicines::UseOf(*hero, itemId) : medicines::WorksOn(*hero, itemId) ? "1" : "0";
  RefreshCD();
}

void MedicineUseItem::RefreshCD() {
  const bool isCooling = bagCell->item->cdTime > ServerTimerTool::CurrentUTCJavaTime();
  btn->SetInteractable(!isCooling);
  iconCd->ResetData();
  if (!isCooling) return;
  iconCd->SetCDEffectStyle(*bagCell, [button = Handle<Button>(btn.Get())] {
    if (button) button->SetInteractable(true);
  });
}

Routine MedicineUseItem::UseAfterQuestion() {
  const auto hero = heroData;  // the row may show another one by then
  const Handle page = node.GetAbove<DragUseChooseHeroPage>();
  if (bagCell->isFill && medicines::WorksOn(*hero, bagCell->cellInfo->itemId)) {
    const bool isSure =
        co_await Confirm({.title = T("Tip"), .content = T("ItemUsingInHeroTips"), .boxType = BoxType::TwoButtom});
    if (!isSure) co_return;
  }
  if (page) page->Run(page->UseMedicineItem(hero));
}
