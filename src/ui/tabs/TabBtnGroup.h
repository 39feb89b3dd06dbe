#pragma once
#include "engine/templates/Ui.h"

// The looks of all day tabs of a carnival.
class TabBtnGroup : public Component {
 public:
  void ShowBtn(const Node* obj);  // alone among the selected looks
  void HideBtn(const Node* obj);  // alone among the unselected ones

  UiList<Node> m_SelectedTabBtns{this, "m_SelectedTabBtns", 0}, m_UnselectedTabBtns{this, "m_UnselectedTabBtns", 0};
};
extern template ClassInfo& ClassInfo::Of<TabBtnGroup>();
