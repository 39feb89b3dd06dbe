/*
 * Shows a piece of equipment in one of two roles, chosen by the overload of SetEquipItem. The slot
 * form accepts an empty piece and hides the button; the forge form needs a piece and labels the
 * button after the tab. Both leave icon, gems and name to ShowPiece and then set what a tap on the
 * icon opens.
 */
#include "features/equipment/list/EquippedItem.h"

#include "data/heroes/HeroData.h"
#include "features/equipment/EquipInfoParam.h"
#include "features/equipment/upgrade/EquipUpgradeUtility.h"
#include "queries/TextWithValue.h"
#include "tables/TableEquipment.h"
#include "ui/pages/PageManager.h"

static Class<EquippedItem> equippedItemEntry{"EquippedItem"};

using enum RefineTabType;

void EquippedItem::SetEquipItem(const Piece& piece, bool isOther) {
  // The button belongs to the forge form, which alone sets its text and callback.
  btn->node.SetActive(false);
  addIcon->SetActive(!piece);
  icon->node.SetActive(piece != nullptr);
  gemRoot->SetActive(piece && !piece->holes.empty());
  equipHeroName = "";
  guid = piece ? piece->equipUid : 0;
  // Everything below needs a piece. The icon is already hidden here, so a click handler from an
  // earlier piece can't be reached.
  if (!piece) return equipName->SetText("<color='#63605E'>" + T("equipIsEmpty") + "</color>");
  ShowPiece(*piece);
  // Capturing the shared pointer keeps the piece alive as long as the handler. The owner is read
  // at the time of the tap, with -1 standing for none.
  icon->ClickItemFunc = [piece, isOther] {
    if (isOther) return OpenPage("EquipInfoPage", piece->originalItem);
    OpenPage("EquipInfoPage",
             EquipInfoParam{.equipGuid = piece->equipUid, .heroGuid = piece->owner ? piece->owner->heroGuid : -1});
  };
}

void EquippedItem::SetEquipItem(const Piece& piece, RefineTabType tab, Callback<void(int64_t guid)> clicked,
                                bool isSelected) {
  // The piece must not be null here, unlike in the slot form.
  guid = piece->equipUid;
  onBtnClick = std::move(clicked);
  addIcon->SetActive(false);
  icon->node.SetActive(true);
  gemRoot->SetActive(!piece->holes.empty());
  ShowPiece(*piece);
  equipHeroName = piece->owner ? TextWithValue("EquipWith", piece->owner->GetHeroName()) : T("noEquip");
  icon->ClickItemFunc = [uid = guid] {
    OpenPage("EquipInfoPage", EquipInfoParam{.equipGuid = uid, .openType = EquipPageOpenType::PageWithOKBtn});
  };

  // Some tabs take several pieces: there the button is a mark.
  const bool isChoice = tab == Melting || tab == Inherit;
  btn->node.SetActive(true);
  // The text key carries the tab's number, so a tab with the value 2 reads Forge_Do_2. A new tab
  // needs a text of its own.
  btnText = T(fmt::format("Forge_Do_{}", static_cast<int>(tab)));
  // Outside the two choice tabs these are switched off even if isSelected is true, which also
  // clears what an earlier use of the row left behind.
  btnMark->node.SetActive(isChoice && isSelected);
  btnMark->SetSelectState(isChoice && isSelected);
  SetSelect(isChoice && isSelected);
}

void EquippedItem::ShowPiece(const EquipData& piece) {
  icon->InitItem(piece.equipId, piece.itemType, CommonIcon::NoCount, true);
  EquipUpgradeUtility::SetCommonIconEquipLevel(*icon, piece);
  equipName = NameOf(piece);
  // Goes through all gem widgets rather than the holes, so that widgets beyond the last hole are
  // updated too.
  for (int i = 0; i < gems.Count(); ++i) gems[i].SetHoleSate(i, At(piece.holes, i), &piece);
}

std::string EquippedItem::NameOf(const EquipData& piece) {
  const std::string name(piece.dictData ? piece.dictData->name : "");
  // Without a quality the name stays uncoloured and the refine level is left out.
  if (piece.quality == EquipQuality::None) return name;
  const bool isOfHeroes = piece.quality == EquipQuality::Hero;
  std::string text = fmt::format("<color='{}'>{}</color>", isOfHeroes ? "#C17702" : "#63605E", name);
  if (piece.refineLevel > 0)
    text += fmt::format("<color='{}'>+{}</color>", isOfHeroes ? "#892a00" : "#392d2a", piece.refineLevel);
  return text;
}
