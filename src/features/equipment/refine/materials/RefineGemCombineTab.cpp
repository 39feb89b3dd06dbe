/*
 * Lists the held materials that can be combined, shows what the selected one turns into and sends
 * the request to combine. Toggles, cell presses, Refresh and a finished Combine all go through
 * UpdateGemList. That calls SetSelectGem, which sets the selectId, productId and combineCount that
 * the cells and buttons then use.
 */
#include "features/equipment/refine/materials/RefineGemCombineTab.h"

#include "data/items/ItemLooks.h"
#include "data/player/StaticData.h"
#include "features/equipment/refine/HeldMaterials.h"
#include "features/equipment/refine/holes/GemTab.h"
#include "features/equipment/refine/RefinePage.h"
#include "protocol/hero.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableItemCombine.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<RefineGemCombineTab> refineGemCombineTabEntry{"RefineGemCombineTab"};
static Class<CombineGemItem> combineGemItemEntry{"CombineGemItem"};

using msg::ItemBaseType::ITEM;

namespace {
int SubTypeOf(int kind) {
  // Indexed by Kind(), so the order must match that of the toggles and of the shops in OnBuyGem.
  static constexpr int subTypes[] = {msg::ItemSubType::GEM, msg::ItemSubType::REFINE_STONE,
                                     msg::ItemSubType::REFINE_PUNCH};
  return subTypes[kind];
}

const TableItemCombine* RecipeFrom(int itemId) {
  // An item's combineId is also the key of its recipe; 0 or less means that it can't be combined.
  const int product = FieldOr(TableItemBlo::GetTableItem(itemId), &TableItem::combineId, 0);
  return product > 0 ? tableItemCombineDao.GetById(product) : nullptr;
}
}

void CombineGemItem::SetItem(int itemId, int64_t count, bool isSelected, Callback<void()> pressed) {
  clicked = std::move(pressed);
  select.SetActive(isSelected);
  icon.SetActive(itemId > 0);
  button->SetInteractable(itemId > 0);
  if (itemId > 0) icon->InitItem(itemId, ITEM, count, false);
}

void RefineGemCombineTab::OnCreate() {
  for (const auto& toggle : toggles) {
    toggle->onChange.Add([this](bool isOn) {
      if (isOn) UpdateGemList(0);
    });
  }
}

void RefineGemCombineTab::InitTab(int64_t) {
  // This tab works on the player's materials and not on one piece, so the guid is dropped.
  RefineTabTemplete::InitTab(0);
  toggles[0].SetQuiet(true);
  UpdateGemList(0);
}

int RefineGemCombineTab::Kind() const { return toggles[1].On() ? 1 : toggles[2].On() ? 2 : 0; }

void RefineGemCombineTab::UpdateGemList(int wantedId) {
  struct Held {
    int itemId = 0;
    int64_t count = 0;
  };
  std::vector<Held> materials;
  for (const auto& [itemId, count] : HeldMaterials(SubTypeOf(Kind())))
    if (RecipeFrom(itemId)) materials.push_back({itemId, count});
  // Gems are sorted by type, then by level. Materials without a gem row all compare as (0, 0), and
  // the stable sort keeps them in the order they came in.
  std::ranges::stable_sort(materials, {}, [](const Held& held) {
    const auto* gem = TableItemBlo::GetTableGem(held.itemId);
    return gem ? std::pair(gem->type, gem->level) : std::pair(0, 0);
  });
  gemContent.SetActive(!materials.empty());
  buyGem.SetActive(materials.empty());
  propParent.SetActive(Kind() == 0);
  if (materials.empty()) return;
  // Falls back to the first material if the wanted one is used up or was given as 0. This has to
  // come before the cells are shown, as they compare themselves with selectId.
  SetSelectGem(Find(materials, &Held::itemId, wantedId) ? wantedId : materials.front().itemId);

  // Empty places make whole rows, and five of them at least.
  constexpr size_t perRow = 4, least = 20;
  // Rounds up to whole rows: 5 materials give 20 places, 21 give 24. The added places have itemId
  // 0, which a cell draws as empty.
  materials.resize(std::max(least, (materials.size() + perRow - 1) / perRow * perRow));
  iconPref.Show(materials, [this](CombineGemItem& cell, const Held& held) {
    cell.SetItem(held.itemId, held.count, held.itemId == selectId && selectId != 0,
                 [this, id = held.itemId] { UpdateGemList(id); });
  });
}

void RefineGemCombineTab::SetSelectGem(int itemId) {
  selectId = itemId;
  const auto* recipe = RecipeFrom(itemId);
  if (!recipe) return;
  productId = recipe->itemId;
  const int64_t have = Root().GetItemCountById(itemId, ITEM);
  const int64_t need = CommonMethod::ParseItemBaseOne(recipe->needItems).num;
  // Whole products only: 10 held at 3 each make 3. A recipe that needs nothing gives 0 instead of
  // a division by zero.
  combineCount = need > 0 ? have / need : 0;
  iconLeft->InitItem(itemId, ITEM, CommonIcon::NoCount, true);
  iconLeft->SetNumStytle(have, need);
  iconRight->InitItem(productId, ITEM, CommonIcon::NoCount, true);
  nameLeft = CommonMethod::GetCommonName(itemId, ITEM);
  nameRight = CommonMethod::GetCommonName(productId, ITEM);
  propLeft = GemTab::WordsOf(itemId);
  const std::string better = GemTab::WordsOf(productId);
  // Keeps what follows the last space. Without a space, npos plus one wraps round to 0 and the
  // whole text stays.
  propRight = better.substr(better.rfind(' ') + 1);  // its name stands on the left
}

Routine RefineGemCombineTab::Combine(int64_t count) {
  // Guards both buttons, since combining a single product also needs material for at least one.
  if (combineCount < 1) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("combineCostLess");
    co_return;
  }
  // Copied because the selection, and productId with it, can change while the coroutine waits.
  const int product = productId;
  const auto reply = co_await Ask(msg::CSItemCombine{.itemId = product, .num = ToInt(static_cast<double>(count))});
  if (!reply) co_return;
  page->HoldBack(2);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_EquipInherit, &iconRight->node);
  co_await Seconds(1.8f);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_GemCombineSuccess);
  // Selects the new product, so that it can be combined further. If it has no recipe of its own it
  // isn't listed, and the first material is selected instead.
  UpdateGemList(product);
}

void RefineGemCombineTab::OnBuyGem() {
  const std::string_view shops[] = {TableConfig::shopGemStoneId, TableConfig::shopRefineStoneId,
                                    TableConfig::shopPunchStoneId};
  OpenPage("ShoppingPage", std::string(shops[Kind()]));
}

template ClassInfo& ClassInfo::Of<CombineGemItem>();
