/*
 * Draws the piece on the anvil with its name, wearer, icon and gem holes. Show sets everything and
 * ends in SetHoles, which fills the hole views, marks the selected one and places them by count.
 * SetSelectHoleIndex keeps its index in selectHoleIndex, so the mark survives a later SetHoles.
 */
#include "features/equipment/refine/ForgePiece.h"

#include "data/heroes/HeroData.h"
#include "features/equipment/list/EquippedItem.h"
#include "tables/TableEquipment.h"

static Class<ForgePiece> forgePieceEntry{"ForgePiece"};

// Two holes stand beside the piece; from three on they form an arc above it, with the first and last at its feet.
static std::span<const Vec2> PlacesOf(size_t count) {
  static constexpr Vec2 one[] = {{7, 81}};
  static constexpr Vec2 two[] = {{-100, 8}, {126, 8}};
  static constexpr Vec2 three[] = {{-220, -94}, {7, 81}, {220, -94}};
  static constexpr Vec2 four[] = {{-220, -94}, {-100, 45}, {107, 45}, {220, -94}};
  static constexpr Vec2 five[] = {{-220, -94}, {-115, 23}, {11, 109}, {132, 23}, {220, -94}};
  static constexpr Vec2 six[] = {{-220, -94}, {-168, 8}, {-68, 94}, {66, 94}, {168, 8}, {220, -94}};
  // Indexed by the number of holes, so the entry for three must stay at position 3; the empty
  // first entry stands for none.
  static constexpr std::span<const Vec2> places[] = {{}, one, two, three, four, five, six};
  // More than six holes give an empty span, and SetHoles then leaves the views where they are.
  return count < std::size(places) ? places[count] : std::span<const Vec2>();
}

// The piece must not be null. Its owner and table data may be: without an owner the wearer's text
// is cleared, without table data the former icon stays.
void ForgePiece::Show(const std::shared_ptr<EquipData>& piece, bool showsHoles, bool hasHammer) {
  ShowName(*piece);
  equipHeroName = piece->owner ? T("Equiping", piece->owner->GetHeroName()) : "";
  if (piece->dictData) equipIcon = piece->dictData->icon;
  equipIcon.SetActive(true);
  gemRoot.SetActive(showsHoles);
  // Moves the anvil down when holes are shown, which leaves room for the arc above.
  anvil->rect->SetAnchored({0, showsHoles ? -50.f : 0.f});
  anvil->SetLocalScale(Vec3::one * (showsHoles ? 0.9f : 1.4f));  // two holes stand close beside it
  ShowHammer(hasHammer);
  SetHoles(*piece);
}

void ForgePiece::ShowName(const EquipData& piece) { equipName = EquippedItem::NameOf(piece); }

void ForgePiece::SetHoles(const EquipData& data) {
  equipGems.Show(data.holes, [&](RefineGemItem& view, const auto& hole, int i) {
    view.SetItem(*hole, i);
    view.SetSelect(i == selectHoleIndex);
    if (const auto place = At(PlacesOf(data.holes.size()), i)) view.node.rect->SetAnchored(*place);
  });
}

void ForgePiece::SetSelectHoleIndex(int index) {
  selectHoleIndex = index;
  // Touches only the marks, so the holes need not be filled again. An index that fits no hole,
  // such as -1, clears them all.
  for (int i = 0; i < equipGems.Count(); ++i) equipGems[i].SetSelect(i == index);
}

// Returns the zero-based index of the first closed hole, or -1 if none is left. If the first two
// are in other states and the third is NOTOPEN, the result is 2.
int ForgePiece::GetNextHoleNum(const EquipData& data) {
  using enum msg::HoleState;
  const auto closed = std::ranges::find_if(
      data.holes, [](const auto& hole) { return hole->state == NOTOPEN || hole->state == EXPANDNOTOPEN; });
  return closed == data.holes.end() ? -1 : static_cast<int>(closed - data.holes.begin());
}
