/*
 * Lists the equipment held by SeaTreasureCtrl with the highest score first, and names the wearer
 * of each piece from the formation. SetSelectEquipInfo filters and sorts, then SeItemData fills
 * each row and stores the ids that a press on the card passes to STEquipInfoPage.
 */
#include "features/sea_treasure/pages/SelectEquipInfo.h"

#include "features/sea_treasure/pages/STEquipInfoPage.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableSeaTreasureBlo.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/ShowPicture.h"

static const Class<SelectEquipItem> selectEquipItemEntry{"SelectEquipItem"};
static const Class<SelectEquipInfo> selectEquipInfoEntry{"SelectEquipInfo"};

void SelectEquipItem::SeItemData(const msg::HideTreasureEquip& equip) {
  // Reset before the early returns, so a row that is used again does not keep its former wearer.
  heroId = -1;
  equipGuid = equip.guid;
  equipId = equip.equipId;
  const auto* row = TableSeaTreasureBlo::GetTreasureEquipPoolById(equipId);
  if (!row) return;
  ShowPicture(*equipIcon, TextureType::EQUIP, row->icon);
  itemName = std::string(row->name);
  score = int{row->score};
  state = "-";
  const auto formation = SeaTreasureCtrl::Instance().Formation();
  if (!formation) return;
  for (const auto& item : formation->formationItemList) {
    // Only the first piece in a hero's list counts as worn. The guid is compared, not the equipId,
    // which two pieces of one kind would share.
    if (item->equipIdList.empty() || item->equipIdList[0]->guid != equipGuid) continue;
    heroId = item->heroId;
    state = std::string(FieldOr(TableHeroBlo::GetTableHero(heroId), &TableHero::heroName, {}));
  }
}

void SelectEquipItem::OnClickCard() { OpenPage<STEquipInfoPage>({heroId, equipGuid, equipId}); }

void SelectEquipInfo::SetSelectEquipInfo(int64_t leftOut) {
  auto equips = SeaTreasureCtrl::Instance().equipList();
  // The list is a local copy, so the controller's own order is untouched. A leftOut of 0 removes
  // nothing.
  std::erase_if(equips, [&](const auto& equip) { return leftOut != 0 && equip->guid == leftOut; });
  // Stable, so pieces of equal score keep their order. A piece missing from the table counts as 0.
  std::ranges::stable_sort(equips, std::greater(), [](const auto& equip) {
    return FieldOr(TableSeaTreasureBlo::GetTreasureEquipPoolById(equip->equipId), &TableHideTreasureEquipPool::score,
                   0);
  });
  scrollView->Show(equips, [](SelectEquipItem& row, const auto& equip) { row.SeItemData(*equip); });
}

void SelectEquipInfo::OnClickUpdateEquip() { SeaTreasureCtrl::BuyEquip(); }
