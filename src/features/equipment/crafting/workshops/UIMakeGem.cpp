/*
 * Runs the jeweller's page, with one side for making gems from recipes and one for merging three
 * equal gems. The recipes are grouped by colour, and a dropdown picks the group to list. For
 * merging, the bag's gems are laid out in stacks, and confirming the chosen stack shows source,
 * product and extra cost. The merge button then pays if needed and sends the request, and the
 * reply clears the merging side and opens the result page.
 */
#include "features/equipment/crafting/workshops/UIMakeGem.h"

#include "common/Purchase.h"
#include "data/common/Currencies.h"
#include "data/items/BagData.h"
#include "features/equipment/crafting/workshops/GemItem.h"
#include "queries/TableItemBlo.h"
#include "queries/TableSailorModelBlo.h"

static PageClass<UIMakeGem> uIMakeGemEntry{"UIMakeGem"};

constexpr int gemsToMerge = 3;

void UIMakeGem::DoOpen() {
  UIMakeTemplate::DoOpen();
  On(&UIMakeGem::ReceiveSCGemCombine);
  // Without groups the next UpdateList sorts the recipes into colours anew.
  colorGroups.clear();
  SelectSyntheticGem = -1;
  makeGemTab->SetQuiet(true);
  OnClickMakeGemTab(true);
}

void UIMakeGem::DoClose(bool immediately) {
  UIMakeTemplate::DoClose(immediately);
  lazyMessage.Clear();
  gemCombineUnitList.clear();
}

void UIMakeGem::LoadModel() {
  constexpr int jeweller = 5;
  const auto* row = TableSailorModelBlo::GetTableSailorModel(jeweller);
  if (row) Run(Stand(std::string(row->ModelRes), "_town"));
}

void UIMakeGem::UpdateList() {
  if (colorGroups.empty()) GroupByColor();
  typeDropDown->SetValue(0);
  SelectGemOption(0);
}

void UIMakeGem::GroupByColor() {
  std::vector<int> colors;
  std::vector<Dropdown::Option> options{{T("Gem_AllColors"), nullptr}};
  for (const auto& recipe : itemList) {
    const auto* gem = TableItemBlo::GetTableGem(recipe->receivedItem->id);
    // A recipe whose product has no gem row joins no group and is listed only under the first
    // option.
    if (!gem) continue;
    const auto known = std::ranges::find(colors, gem->color);
    // For a new colour this is the number of groups so far, which is the index of the one appended
    // below: colours 2, 5, 2 give groups 0, 1, 0.
    const auto group = static_cast<size_t>(known - colors.begin());
    if (known == colors.end()) {
      colors.push_back(gem->color);
      colorGroups.emplace_back();
      options.push_back({T(fmt::format("gemcolor_{}", gem->color)) + T("Gem"), nullptr});
    }
    colorGroups[group].push_back(recipe);
  }
  typeDropDown->SetOptions(std::move(options));
}

void UIMakeGem::SelectGemOption(int option) {
  // Option 0 lists all recipes and option n the group n - 1, as each group was added together with
  // its option.
  const Recipes* recipes = option == 0 ? &itemList : At(colorGroups, option - 1);
  if (recipes) scrollView->Show(*recipes, [](GemItem& view, const auto& recipe) { view.SetItem(recipe); });
}

void UIMakeGem::OnClickMakeGemTab(bool isOn) {
  makeGem.SetActive(isOn);
  syntheticGemLeft.SetActive(!isOn);
  syntheticGemRight.SetActive(false);
  ClearSyntheticGem();
}

void UIMakeGem::ClearSyntheticGem() {
  for (const auto& slot : syntheticFromGem) slot->node.SetActive(false);
  syntheticToGem.SetActive(false);
  for (const auto& name : syntheticName) name->node.SetActive(false);
  costInfo.SetActive(false);
  syntheticGemNote.SetActive(true);
  syntheticGemButton.SetActive(false);
}

void UIMakeGem::OnClickSelectGem() {
  // The stacks are built anew at each press, so an earlier choice is lost.
  RecommandCombineGems();
  if (gemCombineUnitList.empty()) return PushMessage("Gem_ZeroGem");
  syntheticGemRight.SetActive(true);
  ShowUnits();
}

bool UIMakeGem::IfAsSource(int gemId) {
  const auto* gem = TableItemBlo::GetTableGem(gemId);
  return gem && TableItemBlo::GetTableItem(gem->asSource);
}

// The first kind of which there is enough is chosen already.
void UIMakeGem::RecommandCombineGems() {
  SelectSyntheticGem = -1;
  gemCombineUnitList.clear();
  BagData::Cells cells;
  Bag().GetParticularItem(msg::BagType::CUSTOM_GEM_BAG, msg::ItemSubType::GEM, cells);
  // The cells of one gem are added up first, so two cells of 2 make a total of 4, which is enough
  // to merge.
  OrderedMap<int, int64_t> totals;
  for (const auto& cell : cells)
    totals.Set(cell->cellInfo->itemId, totals.GetOr(cell->cellInfo->itemId, 0) + cell->Count);
  for (const auto& [gemId, total] : totals)
    InsertItem(gemId, total, SelectSyntheticGem < 0 && total >= gemsToMerge && IfAsSource(gemId));
}

// Splits a total into stacks of at most foldCount: 25 gems with a foldCount of 10 give 10, 10 and
// 5. The index is taken before the loop, so the choice falls on the first stack, which is never
// smaller than the others. A foldCount below 1 counts as 1, or the loop wouldn't end.
void UIMakeGem::InsertItem(int gemId, int64_t total, bool isChosen) {
  const auto* row = TableItemBlo::GetTableItem(gemId);
  if (!row) return;
  if (isChosen) SelectSyntheticGem = static_cast<int>(gemCombineUnitList.size());
  for (const int most = std::max(row->foldCount, 1); total > 0; total -= most) {
    gemCombineUnitList.push_back({.index = static_cast<int>(gemCombineUnitList.size()),
                                  .gemId = gemId,
                                  .count = static_cast<int>(std::min<int64_t>(total, most))});
  }
}

void UIMakeGem::ShowUnits() {
  combineView->Show(gemCombineUnitList, [this](GemCombineItem& view, const GemCombineUnit& unit) {
    view.SetUnit(unit, unit.index == SelectSyntheticGem, {this, &UIMakeGem::OnToggleUnit});
  });
}

// A press on the chosen stack clears the choice without checks. Another stack replaces it only if
// it holds three by itself and its gem can become another.
void UIMakeGem::OnToggleUnit(int index) {
  const auto* unit = At(gemCombineUnitList, index);
  if (!unit) return;
  const bool isChosen = index == SelectSyntheticGem;
  if (!isChosen && unit->count < gemsToMerge) return PushMessage("Gem_NotEnough");
  if (!isChosen && !IfAsSource(unit->gemId)) return PushMessage("Gem_NotSource");
  SelectSyntheticGem = isChosen ? -1 : index;
  combineView->RefreshCells();
}

void UIMakeGem::OnClickGemConfirm() {
  const auto* unit = At(gemCombineUnitList, SelectSyntheticGem);
  if (!unit) return PushMessage("Gem_PleaseSelectGem");
  const auto* gem = TableItemBlo::GetTableGem(unit->gemId);
  const auto* source = TableItemBlo::GetTableItem(unit->gemId);
  const auto* product = gem ? TableItemBlo::GetTableItem(gem->asSource) : nullptr;
  if (!source || !product) return;
  // This is the id of the product, not of the gems used up, and Combine sends it.
  SelectSyntheticGemId = product->itemId;
  for (const auto& slot : syntheticFromGem) {
    slot->node.SetActive(true);
    slot->SetMain(source->icon);
  }
  syntheticToGem.SetActive(true);
  syntheticToGem = product->icon;
  for (const auto& name : syntheticName) name->node.SetActive(true);
  syntheticName[0].SetMain(std::string(source->name));
  syntheticName[1].SetMain(std::string(product->name));
  ShowExtraCost(gem->otherCost);
  syntheticGemNote.SetActive(false);
  syntheticGemButton.SetActive(true);
  syntheticGemRight.SetActive(false);
}

// The first of three parts is the currency and the third the amount, so "1,0,200" gives type 1 and
// count 200. With another number of parts the count stays 0 and the cost is hidden.
void UIMakeGem::ShowExtraCost(std::string_view otherCost) {
  costType = -1;
  costCount = 0;
  if (const auto parts = text::Split(otherCost, ","); parts.size() == 3) {
    costType = text::ParseOr(parts[0], 0);
    costCount = text::ParseOr(parts[2], 0);
    costNum = std::string(parts[2]);
  }
  costInfo.SetActive(costCount > 0);
  if (costCount <= 0) return;
  if (const auto icon = CommonMethod::GetCoinUIIcon(costType); !icon.empty()) costItem = icon;
}

void UIMakeGem::OnClickSyntheticGemButton() {
  if (SelectSyntheticGem < 0) return PushMessage("Gem_PleaseSelectGem");
  Run(Combine());
}

Routine UIMakeGem::Combine() {
  // Copied before the wait, so a choice confirmed during the payment doesn't change the request.
  // If the payment fails, nothing is sent.
  const int gemId = SelectSyntheticGemId;
  if (costCount > 0 && !co_await Pay(costType, costCount)) co_return;
  Tell(msg::CSGemCombine{.gemId = gemId});
}

void UIMakeGem::ReceiveSCGemCombine(const msg::SCGemCombine& reply) {
  if (!reply.getGem || reply.getGem->num != 1) return;
  ClearSyntheticGem();
  // The result page takes a MakeResult, so the gem is wrapped like the reply to a normal craft.
  // The skill type lets the page choose its category text.
  OpenPage("UIMakeGetPage", MakeResult(msg::SCComposeItem{.receivedItem = reply.getGem,
                                                          .skillInfo = msg::LifeSkill{.skillType = skillType}}));
}
