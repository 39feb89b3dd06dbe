#pragma once
#include "features/equipment/filters/SelectBtnForToggle.h"
#include "features/equipment/refine/RefinePageParam.h"
#include "features/equipment/refine/UIGemsItem.h"
#include "ui/icons/CommonIcon.h"

class EquipData;

// A piece of equipment with its holes: a slot of the hero screen, or a row of the forge's list, where a button says
// what the chosen tab does with it.
class EquippedItem : public Component {
 public:
  using Piece = std::shared_ptr<EquipData>;

  void SetEquipItem(const Piece& piece, bool isOther);  // a slot, empty for none; `isOther`: another player's hero
  void SetEquipItem(const Piece& piece, RefineTabType tab, Callback<void(int64_t guid)> clicked,
                    bool isSelected = false);
  void SetSelect(bool isSelected) { selectedState->SetActive(isSelected); }
  int64_t GetGuid() const { return guid; }
  static std::string NameOf(const EquipData& piece);  // with its refine level, in the colour of its kind
  Callback<void()> slotClicked;

 private:
  void ShowPiece(const EquipData& piece);
  void ClickSlot() { slotClicked(); }
  void OnClickBtn() { onBtnClick(guid); }

  Ui<Button> slotBtn{this, "slotBtn", &EquippedItem::ClickSlot};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> addIcon{this, "addIcon"}, selectedState{this, "selectedState"}, gemRoot{this, "gemRoot"};
  Ui<Text> equipName{this, "equipName"}, equipHeroName{this, "equipHeroName"};
  UiList<UIGemsItem> gems{this, "gems", 6};
  Ui<Button> btn{this, "btn", &EquippedItem::OnClickBtn};
  Ui<Text> btnText{this, "btnText"};
  Ui<SelectBtnForToggle> btnMark{this, "btnMark"};
  int64_t guid = 0;
  Callback<void(int64_t)> onBtnClick;
};
