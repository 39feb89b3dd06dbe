#pragma once
#include "ui/icons/CommonIcon.h"

// A stack of equal gems that may be merged.
struct GemCombineUnit {
  int index = -1;  // in the list
  int gemId = 0;
  int count = 0;
};

class GemCombineItem : public Component {
 public:
  void SetUnit(const GemCombineUnit& unit, bool isSelected, Callback<void(int index)> clicked);

 private:
  void OnToggleClick() { onToggle(index); }

  Ui<Button> toggle{this, "toggle", &GemCombineItem::OnToggleClick};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> selectedImage{this, "selectedImage"};
  int index = -1;
  Callback<void(int)> onToggle;
};
extern template ClassInfo& ClassInfo::Of<GemCombineItem>();
