#pragma once
#include "ui/icons/CommonIcon.h"

class EquipData;

// A piece that may be broken up, or an empty place.
class EquipDecomposeItem : public Component {
 public:
  struct Look {
    bool isSelected = false, isLast = false;  // the last one that was picked has its card beside the list
  };
  void SetItem(const std::shared_ptr<EquipData>& piece, Look look, Callback<void()> picked);
  void SetDecomposeEffect() { effect.SetActive(true); }

  static bool CanDecompose(const EquipData& piece);  // known, without gems, and of a kind that can be

 private:
  void OnPick();

  Ui<Button> button{this, "button", &EquipDecomposeItem::OnPick};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> maskItem{this, "maskItem"}, selectItem{this, "selectItem"}, clickState{this, "clickState"};
  Ui<Node> effect{this, "effect"};
  bool isEmpty = true, isCanDecompose = false;
  Callback<void()> onPicked;
};
extern template ClassInfo& ClassInfo::Of<EquipDecomposeItem>();
