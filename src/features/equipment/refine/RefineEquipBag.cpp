/*
 * Fills the forge's list for the open tab and passes on what the player taps. Init sets up the
 * widgets for a tab, then UpdateEquipItems collects, filters, sorts and shows the pieces.
 * allEquips keeps exactly what is shown, and both Choose and Neighbour work on it, so the page's
 * arrows follow the same filter and order as the list.
 */
#include "features/equipment/refine/RefineEquipBag.h"

#include "data/player/PlayerRoleData.h"
#include "features/equipment/Events.h"
#include "features/equipment/filters/SelectHeroPage.h"
#include "features/equipment/refine/RefineEquipOrder.h"
#include "features/equipment/refine/RefinePage.h"

static Class<RefineEquipBag> refineEquipBagEntry{"RefineEquipBag"};

using enum RefineTabType;

void RefineEquipBag::OnCreate() {
  for (const auto& kind : bagTab) {
    kind->onChange.Add([this](bool isOn) {
      if (isOn) UpdateEquipItems();
    });
  }
}

void RefineEquipBag::OnEnable() { On(CommonEvent::ON_SELECT_UR_HERO, &RefineEquipBag::FilterByHero); }

// Null for tabs other than Melting and Inherit; there a tap opens the piece on the page instead of
// choosing it.
EquipChoice* RefineEquipBag::Choice() const {
  if (tabType == Melting) return meltingRoot.Get();
  return tabType == Inherit ? inheritRoot.Get() : nullptr;
}

void RefineEquipBag::Init(RefineTabType type) {
  tabType = type;
  title = T(fmt::format("Choose_Refine_{}", static_cast<int>(type)));
  bagTab[0].SetQuiet(true);
  bagTab[0].node.Parent()->SetActive(type != Melting);
  shaixuan.SetActive(type == Enhance && shaiXuanHeroId != 0);
  weishaixuan.SetActive(type == Enhance && shaiXuanHeroId == 0);
  meltingRoot.SetActive(type == Melting);
  inheritRoot.SetActive(type == Inherit);
  if (type == Melting) meltingRoot->ResetSelectList();
  if (type == Inherit) return inheritRoot->InitState();  // it asks for its list
  UpdateEquipItems();
}

void RefineEquipBag::UpdateEquipItems() {
  int kind = 0;
  while (kind < bagTab.Count() - 1 && !bagTab[kind].On()) ++kind;
  allEquips = kind == 0 ? Role().GetAllEquips(true) : Role().GetAllEquipsByType(kind, true);
  std::erase_if(allEquips, [this](const auto& piece) {
    const bool isOfOther = tabType == Enhance && shaiXuanHeroId != 0 && piece->relateHeroId != shaiXuanHeroId;
    // A piece can't give to itself, so the one in the other slot isn't offered.
    const bool isTaken = tabType == Inherit && inheritRoot->IsInOtherSlot(piece->equipUid);
    return isOfOther || isTaken || !RefineEquipOrder::CanWorkOn(tabType, *piece);
  });
  RefineEquipOrder::Sort(allEquips, tabType, tabType == Inherit && !inheritRoot->isLeft);

  emptyText.SetActive(allEquips.empty());
  const bool isNarrowed = tabType == Enhance && shaiXuanHeroId != 0;
  if (allEquips.empty()) emptyText = T(isNarrowed ? "Forge_NoneOfHero" : "Forge_None");
  scrollView->Show(allEquips, [this](EquippedItem& row, const std::shared_ptr<EquipData>& piece) {
    auto* choice = Choice();
    row.SetEquipItem(piece, tabType, {this, &RefineEquipBag::Choose}, choice && choice->Has(piece->equipUid));
    row.slotClicked = [this, guid = piece->equipUid] { Choose(guid); };
  });
}

void RefineEquipBag::Refresh() {
  if (auto* choice = Choice()) choice->Refresh();
  // Read before the list is filled again and put back afterwards, so the player doesn't lose the
  // place.
  const float place = allEquips.empty() ? 0 : scrollView->Position().y;
  UpdateEquipItems();
  scrollView->SetPosition(Axis::Vertical, place);
}

void RefineEquipBag::Choose(int64_t guid) {
  if (auto* choice = Choice()) {
    if (const auto piece = Find(allEquips, &EquipData::equipUid, guid)) choice->Choose(piece);
  } else if (auto* page = node.GetAbove<RefinePage>()) {
    page->OpenPiece(guid);
  }
}

int64_t RefineEquipBag::Neighbour(int64_t guid, int step) const {
  // With the piece at index 2, a step of 1 looks at index 3. A piece that the filter has removed
  // has no neighbours.
  const auto found = std::ranges::find(allEquips, guid, [](const auto& piece) { return piece->equipUid; });
  const auto next = found == allEquips.end() ? nullptr : At(allEquips, found - allEquips.begin() + step);
  return next ? next->equipUid : 0;
}

void RefineEquipBag::FilterByHero(int heroId) {
  shaiXuanHeroId = heroId;
  // Other tabs ignore the hero; the choice is kept and takes effect when Enhance is opened.
  if (tabType == Enhance) Init(tabType);
}

void RefineEquipBag::OnClickShaiXuanBtn() {
  OpenPage("EquipmentListScreenPage", SelectHeroPageParam{shaiXuanHeroId != 0, shaiXuanHeroId});
}
