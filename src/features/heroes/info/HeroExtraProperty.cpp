/*
 * Adds up what medicines and gems have given a hero for good and lists the sums as percentages,
 * one row for each line of the property table. The sum can be asked for without the component,
 * since it depends on nothing but the hero and the property. RefreshData keeps the hero, so that
 * the button can later pass it on to the page with the details.
 */
#include "features/heroes/info/HeroExtraProperty.h"

#include "base/Cells.h"
#include "data/common/Properties.h"
#include "data/heroes/HeroData.h"
#include "features/bag/medicine/Medicines.h"
#include "features/bag/medicine/MedicineUsageDetail.h"
#include "features/heroes/UIFormationPage.h"
#include "tables/TableHeroExtrarProperty.h"

static Class<HeroExtraProperty> heroExtraPropertyEntry{"HeroExtraProperty"};

int64_t HeroExtraProperty::CalculatePropValue(const HeroData& hero, int propertyId) {
  int64_t sum = 0;
  const auto add = [&](std::string_view properties, int64_t times) {
    // Other properties in the same text count as 0. An entry of 3 for the wanted property, taken
    // twice, adds 6.
    for (const auto& [property, value] : Cells<int, int>(properties)) sum += property == propertyId ? value * times : 0;
  };
  for (const auto& taken : hero.heroForeverItems) add(medicines::AddedBy(taken->itemId), taken->num);
  for (const auto& piece : hero.GetAllEquips()) {
    for (const auto& hole : piece->holes) {
      // A gem counts once for each hole it sits in. Null holes and negative ids are passed over,
      // while id 0 counts.
      if (hole && hole->gemId >= 0) add(medicines::AddedForGood(hole->gemId), 1);
    }
  }
  return sum;
}

void HeroExtraProperty::RefreshData(std::shared_ptr<HeroData> hero) {
  m_curHeroData = std::move(hero);
  const auto* screen = PageManager::Instance().GetPage<UIFormationPage>();
  // The button goes away just when the formation page exists and is in the style OTHER; without
  // that page it stays.
  DragButton.SetActive(!screen || screen->formationStyle != FormationStyle::OTHER);
  item.Show(tableHeroExtrarPropertyDao, [&](HeroPropertyRow& row, const TableHeroExtrarProperty* line) {
    row.Set(CommonMethod::GetPropIconName(line->propertyId), std::string(line->propertyName),
            fmt::format("{}%", CalculatePropValue(*m_curHeroData, line->propertyId)), "");
  });
}

void HeroExtraProperty::OnClickDragButton() {
  OpenPage("MedicineUsageDetailPage", MedicineUsageDetailArgs{m_curHeroData});
}
