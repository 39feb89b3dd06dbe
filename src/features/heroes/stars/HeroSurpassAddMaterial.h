#pragma once
#include "engine/widgets/Button.h"
#include "features/heroes/materials/FragItemData.h"
#include "ui/lists/B3LoopScrollRectAction.h"

// Where the player ticks the cards that a hero's next star takes. Only full ones count.
class HeroSurpassAddMaterial : public Component {
 public:
  using Cards = std::vector<FragItemData>;
  static Cards SelectAllFragCell(const HeroFragData& fragData);  // all that can be cut from what is in the bag

  void OpenSelectPage(const HeroFragData& fragData, Cards chosen, Callback<void(const Cards&)> callBack);
  bool SelectMaterial(bool isAdd, const FragItemData& card);  // whether it may be so
  bool isSelected(const FragItemData& card) const;

 private:
  void OnOkBtn();
  void OnCloseBtn() { node.SetActive(false); }

  Ui<B3LoopVerticalScrollRect> scroll{this, "scroll"};
  Ui<Button> okBtn{this, "okBtn", &HeroSurpassAddMaterial::OnOkBtn};
  Ui<Button> closeBtn{this, "closeBtn", &HeroSurpassAddMaterial::OnCloseBtn};
  HeroFragData m_fragData;
  Cards m_selectItemQueue;
  Callback<void(const Cards&)> chosenCards;
};
