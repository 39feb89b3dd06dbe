/*
 * Lists the gems that the player holds and sets them into the chosen hole of a piece or takes them
 * out. The header of the page keeps which hole is chosen, and PutIn reads it there when a gem is
 * mounted from its row or its card. Both requests end in Show, which takes the piece from the
 * reply, redraws the holes, chooses a hole anew and fills the list again. A piece whose first hole
 * is still closed is passed on to the punch tab.
 */
#include "features/equipment/refine/holes/GemTab.h"

#include "base/Cells.h"
#include "data/common/Properties.h"
#include "features/bag/ItemTipsPage.h"
#include "features/equipment/refine/HeldMaterials.h"
#include "features/equipment/refine/RefinePage.h"
#include "framework/switches/SwitchManager.h"
#include "queries/TableItemBlo.h"
#include "ui/pages/OpenPageFor.h"

static Class<GemTab> gemTabEntry{"GemTab"};
static Class<GemItemPref> gemItemPrefEntry{"GemItemPref"};

using enum msg::HoleState;

void GemItemPref::SetItem(int itemId, int64_t num, GemTab& tab) {
  mount = [&tab, itemId] { tab.Mount(itemId); };
  gemName = std::string(FieldOr(TableItemBlo::GetTableItem(itemId), &TableItem::name, ""));
  gemProps = GemTab::WordsOf(itemId);
  icon->InitItem(itemId, msg::ItemBaseType::ITEM, num, true);
  icon->ClickItemFunc = [&tab, itemId] {
    tab.OpenCard(itemId, ItemFunButtom::GemInsetBtn, [itemId](GemTab& forge) { forge.Mount(itemId); });
  };
}

std::string GemTab::WordsOf(int gemId) {
  const auto* gem = TableItemBlo::GetTableGem(gemId);
  if (!gem) return "";
  // A description in the table goes before the properties. One that ends in % stays as it is,
  // others are put into the points text.
  if (!gem->buffDesc.empty()) {
    const std::string words = text::Replace(TableTextBlo::TransferText(gem->buffDesc), ";+", " ");
    return words.ends_with('%') ? words : T("pointCount", words);
  }
  std::string words;
  for (const auto& [id, value] : Cells<int, double>(gem->addProp)) {
    if (!words.empty()) words += ", ";
    // Percentages are stored as fractions: 0.05 shows as 5%.
    const std::string size = CommonMethod::GetPropIsPercent(id) ? text::Of(value * 100) + "%" : T("pointCount", value);
    words += CommonMethod::GetPropertyName(id) + " " + size;
  }
  return words;
}

void GemTab::InitTab(int64_t value) {
  RefineTabTemplete::InitTab(value);
  data = Piece();
  if (!data) return BackList();
  // A piece without any holes stays on this tab; only a closed first hole leads to punching.
  const int first = data->GetHoleState(0);
  if (!data->holes.empty() && (first == NOTOPEN || first == EXPANDNOTOPEN))
    return page->OnTabClick(RefineTabType::Punch);
  RefreshSelectHole();
  UpdateList();
}

void GemTab::Refresh() {
  // Unlike InitTab this leaves the chosen hole alone, so a change in the bag does not move the
  // player's choice.
  data = Piece();
  UpdateList();
}

// The first one that is free, or else the first.
void GemTab::RefreshSelectHole() {
  const auto free = std::ranges::find_if(data->holes, [](const auto& hole) {
    // A closed hole may have no gem either, so the state has to be checked too.
    return hole->state != NOTOPEN && hole->state != EXPANDNOTOPEN && hole->gemId < 1;
  });
  page->Header().SetSelectHoleIndex(free == data->holes.end() ? 0 : static_cast<int>(free - data->holes.begin()));
}

void GemTab::UpdateList() {
  struct Held {
    int gemId;
    int64_t count;
  };
  std::vector<Held> gems;
  for (const auto& [gemId, count] : HeldMaterials(msg::ItemSubType::GEM)) gems.push_back({gemId, count});
  std::ranges::stable_sort(gems, {}, [](const Held& held) {
    const auto* gem = TableItemBlo::GetTableGem(held.gemId);
    // Sorts by type and, within a type, from the highest level down: level 5 gives -5 and comes
    // before level 3 with -3. Gems without a table row get (0, 0) and keep their order among
    // themselves.
    return gem ? std::pair(gem->type, -gem->level) : std::pair(0, 0);
  });
  emptyHint.SetActive(gems.empty());
  scrollView.Show(gems, [this](GemItemPref& row, const Held& held) { row.SetItem(held.gemId, held.count, *this); });
}

// A piece carries one gem of each type; it may make way for another of its type.
bool GemTab::CheckIsCanMount(int gemId, int hole) const {
  const auto typeOf = [](int id) { return FieldOr(TableItemBlo::GetTableGem(id), &TableGem::type, 0); };
  const auto same = std::ranges::find_if(
      data->holes, [&](const auto& each) { return each->gemId > 0 && typeOf(each->gemId) == typeOf(gemId); });
  // With a gem of type 2 in hole 0, another of type 2 may go into hole 0 but not into hole 1.
  return same == data->holes.end() || same - data->holes.begin() == hole;
}

Routine GemTab::PutIn(int gemId) {
  const auto& switches = SwitchManager::Instance();
  // The hole is read once, before the request, so a change of choice during the wait does not
  // alter what was asked.
  const int hole = page->Header().GetSelectHoleIndex(), state = data->GetHoleState(hole);
  if (!switches.GetSwitchStates("EquipPunch")) {
    switches.CreateMessagePropTips("EquipPunch");
  } else if (state == NOTOPEN || state == EXPANDNOTOPEN) {
    Tip(T("noMoreHole"));
  } else if (!CheckIsCanMount(gemId, hole)) {
    const int type = FieldOr(TableItemBlo::GetTableGem(gemId), &TableGem::type, 0);
    Tip(T("EquipGemMustDiff", TableTextBlo::GetModuleText(fmt::format("GemType_{}", type))));
  } else if (const auto reply =
                 co_await Ask(msg::CSEquipmentGemMount{.gemId = gemId, .location = hole, .equipmentGuid = guid})) {
    Tip(T("GemSuccess"));
    Show(reply->equipment);
  }
}

Routine GemTab::TakeOut(int hole) {
  const auto reply = co_await Ask(msg::CSEquipmentGemUnmount{.location = hole, .equipmentGuid = guid});
  if (reply) Show(reply->equipment);
}

void GemTab::Show(const msg::Ref<msg::Item>& equipment) {
  const auto piece = page->UpdateOneEquip(equipment);
  // The player may have gone on to another piece during the wait; the tab then keeps what it
  // shows.
  if (!piece || piece->equipUid != guid) return;
  data = piece;
  page->Header().SetHoles(*data);
  // Moves on to the next free hole, so that several gems can be mounted in a row.
  RefreshSelectHole();
  UpdateList();
}

void GemTab::OpenCard(int gemId, int button, std::function<void(GemTab&)> deed) {
  OpenPageFor(*this, "ItemTipsPage",
              ItemTipsPageParam{.itemTipsType = ItemTipsType::GemEquipType,
                                .itemId = gemId,
                                .gemBtnType = button,
                                .onGemClick = [tab = Handle(this), deed = std::move(deed)] {
                                  // The card may outlive the tab, so the handle is checked before
                                  // the deed runs.
                                  if (tab) deed(*tab);
                                }});
}

void GemTab::OnBuyGem() { OpenPage("ShoppingPage", std::string("25")); }

template ClassInfo& ClassInfo::Of<GemItemPref>();
