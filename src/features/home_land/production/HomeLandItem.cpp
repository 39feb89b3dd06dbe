/*
 * Draws a card that is empty, locked or unlocked. The kept productionItem decides how the card
 * behaves: it is null for both empty and locked places, so a press or a sweep does nothing there.
 * SetItemData must run before OnEnable can animate the bar, as it computes the value to sweep to.
 */
#include "features/home_land/production/HomeLandItem.h"

#include "data/common/Texts.h"
#include "engine/widgets/Theme.h"
#include "features/home_land/production/Sweep.h"
#include "protocol/common.h"
#include "queries/TableHomeLandBlo.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"

static Class<HomeLandItem> homeLandItemEntry{"HomeLandItem"};

void HomeLandItem::SetItemNone() {
  noneItem.SetActive(true);
  showItem.SetActive(false);
  productionItem = nullptr;
}

// Only the first product is shown, and with none the widgets keep what they had. A missing item
// row blanks the name and icon but still shows the number.
void ShowProduct(const TableHomeBuildingProduceFormula& formula, TextureKit& icon, Text& name, Text& count) {
  const auto product = First(CommonMethod::ParseItemBase(formula.produceItems));
  if (!product) return;
  const auto* row = TableItemBlo::GetTableItem(product->id);
  name.SetText(std::string(FieldOr(row, &TableItem::name, "")));
  icon.SetMain(std::string(FieldOr(row, &TableItem::icon, "")));
  count.SetText(fmt::format("x{}", product->num));
}

void HomeLandItem::SetItemData(const TableHomeBuildingProduceFormula& formula, msg::Ref<msg::ProductionItem> data,
                               Chosen chosen) {
  noneItem.SetActive(false);
  showItem.SetActive(true);
  productionItem = std::move(data);
  clickItemAction = std::move(chosen);

  // The formula is given even for a locked item, so its product and the level that opens it can be
  // shown.
  const bool isLock = !productionItem;
  progress.SetActive(!isLock);
  lockIcon.SetActive(isLock);
  openCondition.SetActive(isLock);
  openCondition = T("HomeLandItemOpenCondition", formula.level);
  ShowProduct(formula, *itemIcon, *itemName, *itemNum);
  itemName->SetColor(isLock ? CommonMethod::HexToColor("625148FF") : theme::Ink);
  if (isLock) return;

  energyValue = fmt::format("<color=#D17B32FF>{}</color>/{}", productionItem->lastProgress, formula.needProcess);
  // At least 1, so that a formula needing 0 does not divide by zero. Progress of 30 out of 120
  // gives 0.25.
  const int most = std::max(formula.needProcess, 1);
  reached = Clamp01(static_cast<float>(productionItem->lastProgress) / static_cast<float>(most));
  energySlider = reached;
}

void HomeLandItem::OnEnable() {
  // A locked card returns from SetItemData before reached is renewed, so the check also keeps an
  // older value off the bar.
  if (productionItem) Run(Sweep(reached, 2 * reached, [this](float part) { energySlider = part; }));
}

void HomeLandItem::OnClickItem() {
  if (productionItem) clickItemAction(productionItem);
}
