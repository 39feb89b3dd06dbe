/*
 * Ties each column button that exists to its sort key; onSort is read at the click, so it may be
 * set after OnCreate().
 */
#include "features/union_fight/pages/players/UFSortHeader.h"

static Class<UFSortHeader> ufSortHeaderEntry{"UFSortHeader"};

void UFSortHeader::OnCreate() {
  using enum USInfoSortElement;
  const std::pair<Button*, USInfoSortElement> columns[] = {
      {power, Power}, {kill, Kill}, {death, Death}, {assist, Assist}};
  for (const auto& [column, key] : columns) {
    if (column) column->onClick.Add([this, key = key] { onSort(key); });
  }
}
