/*
 * Answers what a medicine does, how often a hero may take it and how often they have. Limits and
 * effects come from the tables, uses and running buffs from the player's data. A missing row or
 * record is an ordinary answer: no limit, 0 or empty text.
 */
#include "features/bag/medicine/Medicines.h"

#include "data/player/DrugsData.h"
#include "data/player/PlayerRoleData.h"
#include "protocol/scene.h"
#include "queries/TableItemBlo.h"
#include "tables/TableForeverItemLimit.h"
#include "tables/TableForeverItemProperty.h"

Heroes medicines::Takers() {
  Heroes heroes;
  for (const auto& hero : Role().GetITemUseHero()) heroes.push_back(hero);
  // Sorts by quality and then by id, both downwards: quality 5 with id 101 comes before quality 4
  // with id 900.
  std::ranges::sort(heroes, std::greater(),
                    [](const auto& hero) { return std::pair(hero->heroQuality, hero->heroId); });
  return heroes;
}

std::optional<int> medicines::LimitOf(int itemId) {
  const auto* row = tableForeverItemLimitDao.GetById(itemId);
  return row ? std::optional(row->limitTimes) : std::nullopt;
}

int medicines::TakenBy(const HeroData& hero, int itemId) {
  const auto taken = hero.GetForeverItemInfoByItemId(itemId);
  return taken ? taken->num : 0;
}

bool medicines::WorksOn(const HeroData& hero, int itemId) {
  return std::ranges::any_of(Data<DrugsData>().buffs, [&](const auto& buff) {
    // Both must match, so the same medicine working on another hero does not count.
    return buff->itemId == itemId && buff->heroGuid == hero.heroGuid;
  });
}

std::string medicines::UseOf(const HeroData& hero, int itemId) {
  // Without a limit the second number is 0, as in "0/0"; MedicineUseItem therefore asks LimitOf
  // before showing this text.
  return fmt::format("{}/{}", TakenBy(hero, itemId), LimitOf(itemId).value_or(0));
}

std::string_view medicines::AddedForGood(int itemId) {
  return FieldOr(tableForeverItemPropertyDao.GetById(itemId), &TableForeverItemProperty::itemPropertyAdd, "");
}

// The item's function decides where the text is read: from the table of lasting properties by id,
// or from the item's own extendParams. Other functions and unknown items give empty text.
std::string_view medicines::AddedBy(int itemId) {
  const auto* row = TableItemBlo::GetTableItem(itemId);
  if (!row) return "";
  if (row->function == msg::ItemFunction::FUNC_ADD_HERO_BUFF) return AddedForGood(itemId);
  return row->function == msg::ItemFunction::FUNC_ADD_FOREVER_PROPERTY ? row->extendParams : "";
}
