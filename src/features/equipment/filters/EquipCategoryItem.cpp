/*
 * Builds one group of filter toggles from the configuration, from fixed hole counts or from a list
 * of suits. Each Init method sets the title and gathers pairs of id and label, which Fill turns
 * into CategoryProp entries.
 */
#include "features/equipment/filters/EquipCategoryItem.h"

#include "base/Parse.h"
#include "base/Text.h"
#include "queries/TableEquipmentBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"

static Class<EquipCategoryItem> equipCategoryItemEntry{"EquipCategoryItem"};

void EquipCategoryItem::InitProps(const Ids& selected, const CategoryProp::Clicked& clicked) {
  title = T("category_prop");
  Entries entries;
  // Entries look like "1,Attack;2,Defence". One without a comma is skipped, and an id that can't
  // be parsed becomes 0.
  for (const auto entry : text::Split(TableConfig::categoryProps, ";")) {
    const auto parts = text::Split(entry, ",");
    if (parts.size() >= 2) entries.emplace_back(text::ParseOr(parts[0], 0), parts[1]);
  }
  Fill(entries, selected, clicked);
}

void EquipCategoryItem::InitHoles(const Ids& selected, const CategoryProp::Clicked& clicked) {
  title = T("category_hole");
  Fill({{3, "3"}, {4, "4"}, {5, "5"}, {6, "6"}}, selected, clicked);
}

// A suit's name has two parts, "Stormcaller · Coat"; the last one tells it from its neighbours.
void EquipCategoryItem::InitSuit(int level, const Ids& suitIds, const Ids& selected,
                                 const CategoryProp::Clicked& clicked) {
  title = T("category_suit", level);
  Entries entries;
  for (const int id : suitIds) {
    const auto* suit = TableEquipmentBlo::GetTableEquipSuit(id);
    // Ids missing from the table are left out.
    if (!suit) continue;
    const auto parts = text::Split(suit->name, "·", text::Empty::Drop);
    // A name without the separator is used whole; empty parts are dropped, so a trailing separator
    // yields the part before it.
    if (!parts.empty()) entries.emplace_back(id, text::Trim(parts.back()));
  }
  Fill(entries, selected, clicked);
}

void EquipCategoryItem::Fill(const Entries& entries, const Ids& selected, const CategoryProp::Clicked& clicked) {
  pref.Show(entries, [&](CategoryProp& choice, const auto& entry) {
    // SetItem switches the toggle off, so the selected state has to be restored after it.
    choice.SetItem(entry.first, entry.second, clicked);
    if (std::ranges::count(selected, entry.first) > 0) choice.SetActiveState();
  });
}
