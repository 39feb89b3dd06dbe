#pragma once
#include "features/ships/port/ShipPortTabBase.h"
#include "features/ships/port/ShipSkillResetPage.h"
#include "features/ships/port/ShipTabSkillItem.h"
#include "protocol/common.h"
#include "tables/ItemStrings.h"
#include "ui/pages/KeptChoice.h"

// The skills of the chosen ship. An empty slot gets its first one, and later draws can be kept or dropped.
class ShipTabSkill : public ShipPortTabBase {
 public:
  void InitData() override;
  void Hide() override;
  void OnMoveRight() override { leftTab->Close(); }

  void OnLevelUp();
  void OnSkillReset(const msg::SCResetShipSkill& reply);
  void OnSkillSave(const msg::SCReplaceShipSkill& reply);

  void RequestSave();
  void OnEffectMoveEnd();                                               // the one that was kept has reached its slot
  void OnChosen() { offered = {}; }                                     // or let go
  bool HasDrawn() const { return leftTab->IsOpen || !drawing.Done(); }  // and paid, but not yet chosen
  void SetButtonClickState(bool isCanClick) {
    for (const auto* button : {&getBtn, &skillBtn}) (*button)->SetInteractable(isCanClick);
  }

  Ui<ShipSkillResetPage> leftTab{this, "leftTab"};

 private:
  void SetInfo();
  void SetCost();
  void Select(ShipTabSkillItem& cell);
  void SelectSlot(int index);
  void OnItemClick(ShipTabSkillItem& cell) { Run(ChooseItem(cell)); }
  Routine ChooseItem(Handle<ShipTabSkillItem> cell);

  void GetFirst() { OnClickResetSkill(true); }
  void DrawAgain() { OnClickResetSkill(false); }
  void OnClickResetSkill(bool isFirst);
  Routine ShowDrawn(msg::SCResetShipSkill drawn, bool isFirst);
  void Offer(const msg::SCResetShipSkill& drawn);
  void OfferAgain(const std::string& drawn);
  Routine LetItArrive();
  void ShowEffect();

  Ui<Text> shipName{this, "shipName"}, shipLevel{this, "shipLevel"}, costCoin{this, "costCoin"};
  UiList<ShipTabSkillItem> parent{this, "parent", 3};
  Ui<Button> getBtn{this, "getBtn", &ShipTabSkill::GetFirst};
  Ui<Button> skillBtn{this, "skillBtn", &ShipTabSkill::DrawAgain};
  Running drawing;
  Handle<ShipTabSkillItem> lastSelectItem;
  KeptChoice<int> selectSkillIndex{this, &ShipTabSkill::SelectSlot, -1};
  KeptChoice<std::string> offered{this,
                                  &ShipTabSkill::OfferAgain};  // what was drawn and paid for, as the server told it
  msg::ItemBase costItem;
};
extern template ClassInfo& ClassInfo::Of<ShipTabSkill>();
