/*
 * Lists what one chapter gives. Flat amounts and shares are gathered into one list of property and
 * text, so the same cell can draw both; the parameter decides only whether the chapter is shown as
 * active.
 */
#include "features/collections/review/PokedexActivatePrizePage.h"

#include "base/Cells.h"
#include "data/common/Properties.h"
#include "queries/PokedexReviewDataBlo.h"

static PageClass<PokedexActivatePrizePage> pokedexActivatePrizePageEntry{"PokedexActivatePrizePage", PopUp};
static Class<ActiveCell> activeCellEntry{"ActiveCell"};

void ActiveCell::SetData(std::string_view iconName, const std::string& name, const std::string& amount) {
  icon = iconName;
  propName = name;
  propNum = "+" + amount;
}

void PokedexActivatePrizePage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<Parameter>();
  const auto* chapter = PokedexReviewDataBlo::GetIntimacyChapterById(param.chapterId);
  std::vector<std::pair<int, std::string>> bonuses;
  // An unknown chapter leaves the list empty, and the page then shows `nothing`.
  if (chapter) {
    for (const auto& [property, amount] : Cells<int, std::string_view>(chapter->addPropValue))
      bonuses.emplace_back(property, amount);
    // A share of 0.05 becomes "5%", and SetData puts the plus before it.
    for (const auto& [property, share] : Cells<int, float>(chapter->addPropPercent))
      bonuses.emplace_back(property, fmt::format("{:.0f}%", share * 100));
  }
  cells.Show(bonuses, [](ActiveCell& cell, const auto& bonus) {
    cell.SetData(CommonMethod::GetPropIconName(bonus.first), CommonMethod::GetPropertyName(bonus.first), bonus.second);
  });
  active->SetActive(param.isActive);
  unActive->SetActive(!param.isActive);
  // Goes by the finished list, so a chapter without bonuses counts like an unknown one.
  nothing->SetActive(bonuses.empty());
}
