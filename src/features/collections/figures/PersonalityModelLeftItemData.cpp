/*
 * Joins the server's record of a figure with rows of the figure, fashion and hero tables. The
 * constructor copies what the list shows, while the getters read the rest from the figure's row
 * when asked and fall back to empty text without one.
 */
#include "features/collections/figures/PersonalityModelLeftItemData.h"

#include "base/Cells.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroFashionBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TablePersonalityModel.h"

// The server's state is cast straight to the item type, so the numbers must agree: 0 is Lock, 1
// Unlock and 2 InUse.
PersonalityModelLeftItemData::PersonalityModelLeftItemData(const msg::PersonalityInfo& info)
    : tableId(info.id),
      type(static_cast<PersonalityModelLeftItemType>(int{info.state})),
      personalityModel(tablePersonalityModelDao.GetById(info.id)) {
  // An id without a row still keeps its tableId and type, but has no scenes, name or icons.
  if (!personalityModel) return;
  mapIds = Numbers(personalityModel->mapids);
  const auto* fashion = TableHeroFashionBlo::GetTableFashion(tableId);
  const auto* hero = fashion ? TableHeroBlo::GetTableHero(fashion->heroId) : nullptr;
  // The name comes from the hero, by way of the fashion with the same id. Without a hero the icons
  // stay empty too, though mapIds is already filled.
  if (!hero) return;
  name = hero->heroName;
  heroicon = personalityModel->heroicon;
  rightBigIcon = personalityModel->icon;
}

std::string PersonalityModelLeftItemData::GetSceneName() const {
  return std::string(FieldOr(personalityModel, &TablePersonalityModel::mapNames, ""));
}
std::string PersonalityModelLeftItemData::GetGetInfo() const {
  return std::string(FieldOr(personalityModel, &TablePersonalityModel::getInfo, ""));
}
std::string PersonalityModelLeftItemData::GetDesc() const {
  return std::string(FieldOr(personalityModel, &TablePersonalityModel::desc, ""));
}
msg::ItemBase PersonalityModelLeftItemData::GetUnLockItem() const {
  return CommonMethod::ParseItemBaseOne(FieldOr(personalityModel, &TablePersonalityModel::unlockItem, ""));
}
