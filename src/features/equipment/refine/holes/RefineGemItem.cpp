/*
 * Draws one hole of a piece and decides where a press on it leads. SetItem reduces the hole to
 * isOpen and gemId, and the press handlers rely on these two. An open hole leads to the gem tab, a
 * closed one to the punch tab, provided that it is the next in order.
 */
#include "features/equipment/refine/holes/RefineGemItem.h"

#include "data/items/BagData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/bag/ItemTipsPage.h"
#include "features/equipment/refine/holes/GemTab.h"
#include "features/equipment/refine/RefinePage.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableItemCombine.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<RefineGemItem> refineGemItemEntry{"RefineGemItem"};

using enum msg::HoleState;

static bool IsExpansion(const msg::Hole& hole) { return hole.state == EXPANDNOTOPEN || hole.state == EXPANDOPEN; }

static Color TintOf(const msg::Hole& hole) {
  static constexpr Color32 tints[] = {
      {168, 199, 255}, {185, 194, 104}, {218, 177, 233}, {255, 188, 83}, {240, 106, 88}};
  // Colours count from 1, so colour 1 takes the first tint. Expansion holes, and colours without a
  // tint, become white.
  const auto* tint = IsExpansion(hole) ? nullptr : At(tints, hole.color - 1);
  return tint ? Color(*tint) : Color::white;
}

void RefineGemItem::SetItem(const msg::Hole& hole, int place) {
  index = place;
  isOpen = hole.state != NOTOPEN && hole.state != EXPANDNOTOPEN;
  // A closed hole counts as empty and a negative id becomes 0, so the rest of the class can take 0
  // as the one sign for no gem.
  gemId = isOpen ? std::max<int>(hole.gemId, 0) : 0;
  select.SetActive(false);
  effect.SetActive(false);
  frame->SetColor(TintOf(hole));
  expandFrame.SetActive(IsExpansion(hole));
  lockObj.SetActive(!isOpen);
  icon.SetActive(gemId > 0);
  level.SetActive(gemId > 0);
  upTips.SetActive(gemId > 0 && CanBeBettered());
  if (gemId == 0) return;
  level = fmt::format("Lv{}", FieldOr(TableItemBlo::GetTableGem(gemId), &TableGem::level, 0));
  icon = FieldOr(TableItemBlo::GetTableItem(gemId), &TableItem::icon, "");
}

// By combining it with others of its kind, or by a better one that lies in the bag.
bool RefineGemItem::CanBeBettered() const {
  const auto* item = TableItemBlo::GetTableItem(gemId);
  if (const auto* recipe = item ? tableItemCombineDao.GetById(item->combineId) : nullptr) {
    const int64_t need = CommonMethod::ParseItemBaseOne(recipe->needItems).num;
    // The gem in the hole serves as one of those needed: a recipe for 3 is met by 2 more.
    if (need > 0 && Root().GetItemCountById(gemId, msg::ItemBaseType::ITEM) >= need - 1) return true;
  }
  const auto* gem = TableItemBlo::GetTableGem(gemId);
  return gem && std::ranges::any_of(Bag().CellsOf(msg::BagType::CUSTOM_GEM_BAG), [&](const auto& cell) {
           // isFill is tested first, so the item of an empty cell is not touched.
           const auto* other = cell->isFill ? TableItemBlo::GetTableGem(cell->item->itemId) : nullptr;
           return other && other->type == gem->type && other->level > gem->level;
         });
}

void RefineGemItem::Press() {
  auto* page = node.GetAbove<RefinePage>();
  if (!page) return;
  if (isOpen) return OpenGem(*page);
  const auto piece = Role().GetEquipByGuid(page->Guid(), false);
  // Holes are punched in order: if the next is index 3, a press on index 4 only brings up the tip.
  if (!piece || ForgePiece::GetNextHoleNum(*piece) != index)
    return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("Punch_Need_Order");
  if (page->TabType() != RefineTabType::Punch) page->OnTabClick(RefineTabType::Punch);
}

void RefineGemItem::OpenGem(RefinePage& page) {
  // Copied before the tab changes, so that the steps below don't depend on fields that another
  // SetItem could overwrite.
  const int hole = index, gem = gemId;
  if (page.TabType() != RefineTabType::Gem) page.OnTabClick(RefineTabType::Gem);
  page.Header().SetSelectHoleIndex(hole);
  auto* tab = gem != 0 ? page.node.GetBelow<GemTab>() : nullptr;
  // Only a filled hole opens a card. The callback holds the hole's index by value and needs
  // nothing from this item later.
  if (tab) tab->OpenCard(gem, ItemFunButtom::GemUnequip, [hole](GemTab& forge) { forge.UnMount(hole); });
}

template ClassInfo& ClassInfo::Of<RefineGemItem>();
