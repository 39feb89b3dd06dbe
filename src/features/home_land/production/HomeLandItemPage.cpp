/*
 * Picks one formula of each kind and shows them four at a time. OpenSelectItemPage stores the
 * items, the callback and the formulas before it shows page 0, since ShowPage reads all three.
 * Each formula is matched with an item by its id, and one without a match is drawn as locked.
 */
#include "features/home_land/production/HomeLandItemPage.h"

#include "battle/results/PopIn.h"
#include "queries/TableHomeLandBlo.h"

static Class<HomeLandItemPage> homeLandItemPageEntry{"HomeLandItemPage"};

static constexpr int itemsOnPage = 4;

// Of each kind the formula that the building has reached, else the one of the lowest level.
static std::vector<const TableHomeBuildingProduceFormula*> FormulasOf(int buildingType,
                                                                      const HomeLandItemPage::Items& items) {
  // The map also sorts: formulas come out by ascending formulaType, which fixes their order on the
  // pages.
  std::map<int, const TableHomeBuildingProduceFormula*> byKind;
  // The level decides first and the formula id breaks ties, so level 2 with id 5 goes before level
  // 2 with id 9.
  const auto rank = [](const TableHomeBuildingProduceFormula& formula) {
    return std::pair(formula.level, formula.formulaId);
  };
  for (const auto* formula : TableHomeLandBlo::GetHomeBuildingProduceFormulaByType(buildingType)) {
    const auto*& known = byKind[formula->formulaType];
    if (!known || rank(*formula) < rank(*known)) known = formula;
  }
  for (const auto& item : items | std::views::reverse) {  // the first of a kind counts
    const auto* formula = TableHomeLandBlo::GetHomeBuildingProduceFormula(item->id);
    // An unlocked formula replaces the default chosen above. Unknown ids and formulas of other
    // buildings are skipped.
    if (formula && formula->buildingType == buildingType) byKind[formula->formulaType] = formula;
  }
  std::vector<const TableHomeBuildingProduceFormula*> formulas;
  for (const auto& [kind, formula] : byKind) formulas.push_back(formula);
  return formulas;
}

void HomeLandItemPage::OpenSelectItemPage(int buildingType, Items items, HomeLandItem::Chosen chosen) {
  node.SetActive(true);
  itemList = std::move(items);
  clickItemAction = std::move(chosen);
  formulaList = FormulasOf(buildingType, itemList);
  ShowPage(0);
}

void HomeLandItemPage::ShowPage(int page) {
  // Nine formulas give (9 - 1) / 4 = 2 as the last page. An empty list would give -1, which is
  // raised to 0 so that page 0 stays valid.
  curentPageNum = std::clamp(page, 0, std::max(static_cast<int>(std::ssize(formulaList)) - 1, 0) / itemsOnPage);
  lastPage.SetActive(curentPageNum > 0);
  nextPage.SetActive((curentPageNum + 1) * itemsOnPage < std::ssize(formulaList));
  const int first = curentPageNum * itemsOnPage;
  // Four places are drawn even on a short page: with nine formulas, page 2 fills place 8 and
  // empties 9 to 11.
  itemInstance.Show(std::views::iota(first, first + itemsOnPage), [this](HomeLandItem& cell, int place) {
    const auto* formula = At(formulaList, place);
    if (!formula) return cell.SetItemNone();
    cell.SetItemData(*formula, Find(itemList, &msg::ProductionItem::id, formula->formulaId), clickItemAction);
  });
  // The earlier animation is stopped so that two do not move the same cards.
  showing.Stop();
  showing = Run(PopInOneByOne(itemInstance));
}
