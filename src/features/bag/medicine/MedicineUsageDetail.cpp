/*
 * Lists the items of functions 1012 and 1022 with how often one hero has taken each. The rows come
 * from the item table and not from the bag, so medicines the player does not own appear too.
 */
#include "features/bag/medicine/MedicineUsageDetail.h"

#include "data/items/BagData.h"
#include "features/bag/medicine/MedicineItemPage.h"
#include "features/bag/medicine/Medicines.h"
#include "tables/TableItem.h"
#include "ui/pictures/ShowPicture.h"

static Class<MedicinUseageDragItem> medicinUseageDragItemEntry{"MedicinUseageDragItem"};
static PageClass<MedicineUsageDetail> medicineUsageDetailEntry{"MedicineUsageDetailPage", PopUp};

MedicineUsageDetailArgs MedicineUsageDetail::Sample() { return {medicines::Takers().front()}; }

void MedicineUsageDetail::DoOpen() {
  QXPage::DoOpen();
  const auto hero = Params().GetOr(MedicineUsageDetailArgs{}).heroData;
  if (!hero) return Close();
  heroName = hero->GetHeroName();
  std::vector<const TableItem*> lasting;
  for (const TableItem* row : tableItemDao) {
    if (row->function == 1012 || row->function == 1022) lasting.push_back(row);
  }
  // The callback shares ownership of the hero, so rows filled later, while scrolling, can still
  // read it.
  Content.Show(lasting, [hero](MedicinUseageDragItem& item, const TableItem* row) { item.LoadUI(*row, *hero); });
}

void MedicinUseageDragItem::LoadUI(const TableItem& item, const HeroData& hero) {
  ShowPicture(*Icon, TextureType::ITEM, item.icon);
  NameText = std::string(item.name);
  Useage = medicines::UseOf(hero, item.itemId);
  held = Bag().GetBagCell(msg::BagType::CUSTOM_ITEM_BAG, item.itemId, msg::ItemBaseType::ITEM);
  heroGuid = hero.heroGuid;
  // Without the item in the bag the button is hidden, so Take has a cell to pass on.
  takeBtn.SetActive(held != nullptr);
}

// Passing the guid puts this hero first in the next page's list and chooses them there.
void MedicinUseageDragItem::Take() { OpenPage<MedicineItemPage>({held, heroGuid}); }
