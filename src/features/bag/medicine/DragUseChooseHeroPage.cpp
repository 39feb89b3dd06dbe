/*
 * Lists the heroes who could take a medicine and gives it to the one whose button is pressed. The
 * page asks its HeldItem for the cell each time it needs it, because the bag can change while the
 * page is open. A row's button runs UseAfterQuestion, which passes the hero to the page's
 * UseMedicineItem; that sends the request and then redraws the rows, or closes the page once
 * nothing is left.
 */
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
  medicine = HeldItem(Params().GetOr(std::shared_ptr<BagCell>()));
  const auto cell = medicine.Cell();
  if (!cell) return Close();
  On(CommonEvent::Recive_HeroUsing_Msg, &DragUseChooseHeroPage::Recive_HeroUsing_Msg);
  medicineName = cell->cellInfo->itemName;
  heroes.Show(medicines::Takers(), [this](MedicineUseItem& item, const auto& hero) {
    // A redraw may come when the medicine is already gone; the row is then left as it was.
    if (const auto held = medicine.Cell()) item.SetData(hero, held);
  });
}

Routine DragUseChooseHeroPage::UseMedicineItem(std::shared_ptr<HeroData> hero) {
  const auto cell = medicine.Cell();
  if (!cell) co_return Close();
  const auto reply = co_await BagLogic::SendUseCellMessage(*cell, 1, {std::to_string(hero->heroGuid)});
  if (!reply || reply->result != BagLogic::Done) co_return;
  if (medicine.Cell()) {
    heroes.Refresh();
  } else {
    Close();
  }
}

void MedicineUseItem::SetData(const std::shared_ptr<HeroData>& hero, const std::shared_ptr<BagCell>& cell) {
  heroData = hero;
  itemId = cell->cellInfo->itemId;
  icon->InitItem(hero->heroId, msg::ItemBaseType::HERO, CommonIcon::NoCount, false);
  heroName = hero->GetHeroName();
  // A medicine with a limit shows uses against it, such as "2/5". One that wears off shows 1 while
  // it works on this hero and 0 otherwise.
  useNum = medicines::LimitOf(itemId) ? medicines::UseOf(*hero, itemId) : medicines::WorksOn(*hero, itemId) ? "1" : "0";
  RefreshCD(*cell);
}

void MedicineUseItem::RefreshCD(const BagCell& cell) {
  const bool isCooling = cell.item->cdTime > ServerTimerTool::CurrentUTCJavaTime();
  btn->SetInteractable(!isCooling);
  // Comes before the early return, so a row that is filled again does not keep the cooldown of an
  // earlier medicine.
  iconCd->ResetData();
  if (!isCooling) return;
  // The row may be gone when the cooldown ends, hence the handle and its check.
  iconCd->SetCDEffectStyle(cell, [button = Handle<Button>(btn.Get())] {
    if (button) button->SetInteractable(true);
  });
}

Routine MedicineUseItem::UseAfterQuestion() {
  const auto hero = heroData;  // the row may show another one by then
  // Looked up before the question and held by a handle, since the page can close while the player
  // is deciding.
  const Handle page = node.GetAbove<DragUseChooseHeroPage>();
  // Asks only when this medicine is already working on the hero; otherwise it is used at once.
  if (medicines::WorksOn(*hero, itemId)) {
    const bool isSure =
        co_await Confirm({.title = T("Tip"), .content = T("ItemUsingInHeroTips"), .boxType = BoxType::TwoButtom});
    if (!isSure) co_return;
  }
  if (page) page->Run(page->UseMedicineItem(hero));
}
