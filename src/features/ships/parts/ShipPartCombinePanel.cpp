/*
 * Shows the recipe of one part and asks the server to make it. SetItem loads recipe and materials,
 * SetMaxUseItem works out how many can be made, and UpdateInfo multiplies gains and costs by the
 * chosen number. While the effect plays, number, materials and combine button are locked.
 */
#include "features/ships/parts/ShipPartCombinePanel.h"

#include "common/Sounds.h"
#include "engine/nodes/ShownMeanwhile.h"
#include "features/ships/parts/ShipParts.h"
#include "network/Talk.h"
#include "protocol/crafting.h"
#include "queries/TableItemBlo.h"
#include "tables/TableLifeSystemMaker.h"
#include "tables/TableTextBlo.h"

static Class<ShipPartCombinePanel> shipPartCombinePanelEntry{"ShipPartCombinePanel"};

void ShipPartCombinePanel::SetItem(int partId) {
  itemId = partId;
  node.SetActive(true);
  targetInfo->SetItem(msg::ItemBase{.id = itemId, .type = msg::ItemBaseType::ITEM});
  dict = ShipParts::RecipeOf(itemId);
  list = dict ? CommonMethod::ParseItemBase(dict->generalCost) : ItemList();
  shipPartPerfab.Show(list, [this](ShipPartInfoItem& cell, const auto& material) {
    cell.SetItem(*material, {this, &ShipPartCombinePanel::OnClickSubItem});
  });
  curUseNum = 1;
  SetMaxUseItem();
  UpdateInfo();
}

void ShipPartCombinePanel::SetMaxUseItem() {
  int64_t most = list.empty() ? 1 : 999;
  // The scarcest material decides: 7 owned at 3 each allow 2, 20 at 2 each allow 10, so the most
  // is 2. A material with no positive need counts as 0.
  for (const auto& material : list)
    most = std::min(most, material->num > 0 ? ShipParts::CountOf(material->id) / material->num : 0);
  // At least 1, so the panel shows the price of a single part even when materials are short.
  maxUseItem = static_cast<int>(std::max<int64_t>(most, 1));
}

void ShipPartCombinePanel::UpdateInfo() {
  combineNumText = *curUseNum;
  const auto* row = TableItemBlo::GetTableItem(itemId);
  const bool isKnown = row && dict;
  descText = isKnown ? TableTextBlo::TransferText(row->intro) : "";
  // Widened before multiplying, so a large product does not overflow an int.
  expText = isKnown ? std::to_string(int64_t{dict->addExp} * curUseNum) : "";
  costText = isKnown ? std::to_string(int64_t{dict->costEnergy} * curUseNum) : "";
}

void ShipPartCombinePanel::SetNum(int count) {
  if (IsPlaying()) return;
  // Steps beyond the range stop at its ends: with a most of 8, ten more than 5 gives 8 and ten
  // less gives 1.
  curUseNum = std::clamp(count, 1, std::max(maxUseItem, 1));
  UpdateInfo();
}

void ShipPartCombinePanel::OnClickSubItem(ShipPartInfoItem& cell) {
  const auto* recipe = ShipParts::RecipeOf(cell.GetItemId());
  // Pressing a material that has no recipe, or one without general costs, leaves the panel as it
  // is.
  if (!IsPlaying() && recipe && !recipe->generalCost.empty()) SetItem(cell.GetItemId());
}

void ShipPartCombinePanel::OnClickCombineBtn() {
  if (dict && !IsPlaying()) Ask(msg::CSComposeItem{.dictId = dict->id, .num = curUseNum});
}

void ShipPartCombinePanel::PlayCombineEffect() {
  const int materials = static_cast<int>(list.size());
  // Two materials play the effect at index 1. With none, or more than there are effects, nothing
  // plays and the panel is not locked.
  if (materials >= 1 && materials <= effectPerfabs.Count()) playing = Run(ShowEffect(effectPerfabs[materials - 1]));
}

Routine ShipPartCombinePanel::ShowEffect(Handle<Node> effect) {
  CommonMethod::PlayUIAudio("SeaBattle_Compose");
  const ShownMeanwhile shown(*effect);
  co_await Seconds(2);
}

void ShipPartCombinePanel::Refresh() {
  for (const auto& cell : shipPartPerfab.Shown()) cell->Refresh();
  curUseNum = 1;
  // Making something has used up materials, so the limit is worked out again from what is left.
  SetMaxUseItem();
  UpdateInfo();
}

void ShipPartCombinePanel::ReSetData() {
  // Also ends a running effect. Without a recipe the combine button does nothing until the next
  // SetItem.
  StopAll();
  dict = nullptr;
  list.clear();
}

template ClassInfo& ClassInfo::Of<ShipPartCombinePanel>();
