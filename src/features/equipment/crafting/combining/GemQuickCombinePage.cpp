/*
 * Combines gems of the chosen kinds up to a chosen level. DoOpen reads kinds and levels from the
 * gem table and passes them to Offer; a press sends the request, and its reply arrives in
 * SCGemQuickCombine, which shows the rewards.
 */
#include "features/equipment/crafting/combining/GemQuickCombinePage.h"

#include "data/items/BagCell.h"
#include "tables/CellFaults.h"
#include "tables/TableGem.h"

static PageClass<GemQuickCombinePage> gemQuickCombinePageEntry{"GemQuickCombinePage", PopUp};

void GemQuickCombinePage::DoOpen() {
  QXPage::DoOpen();
  On(&GemQuickCombinePage::SCGemQuickCombine);
  bagScrollView = Params().GetOr(Handle<InfiniteList>());
  mixCombineToggle = false;
  std::vector<Kind> kinds;  // the table has them one after the other, each from its first level on
  for (const auto* gem : tableGemDao)
    if (!Find(kinds, &Kind::kind, gem->type)) kinds.push_back({gem->type, gem->gemId});
  int topLevel = 1;
  // The first kind alone decides how many levels are offered.
  for (const auto* gem : tableGemDao)
    if (gem->type == kinds[0].kind) topLevel = std::max(topLevel, HowMany(gem->level));
  Offer(T("Gem_AllKinds"), "item_gem", kinds, topLevel);
}

bool GemQuickCombinePage::WillBeUsed(const BagCell& cell) const {
  const auto* gem = tableGemDao.GetById(cell.cellInfo->itemId);
  // A gem already at the chosen level is left out, and so is a single one: with level 5 chosen,
  // two of level 4 count.
  return gem && gem->level < MaxCombineLevel() && std::ranges::count(ChosenKinds(), gem->type) > 0 && cell.Count > 1;
}

Routine GemQuickCombinePage::OnOneKeyCombine() {
  // An empty list of kinds stands for all of them.
  const msg::CSGemQuickCombine request{.mix = mixCombineToggle->On(),
                                       .maxCombineLevel = MaxCombineLevel(),
                                       .gemTypes = IsAll() ? std::vector<int>() : ChosenKinds()};
  if (!co_await Ask(request)) Restore();
}
