#pragma once
#include "features/equipment/compare/EquipComparePageParam.h"
#include "features/equipment/info/EquipInfo.h"

// Two cards of equipment side by side.
class EquipComparePage : public QXPage {
 public:
  using Parameter = EquipComparePageParam;
  static EquipComparePageParam Sample();

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  EquipInfo* MakeCard(Node& root, Handle<EquipInfo>& card);
  void OnReIdentify();
  void OnCancelReIdentify();
  void OnConfirmReIdentify() { Run(Keep()); }
  Routine Keep();
  void ClosePreset() { Close(); }

  Ui<Node> leftRoot{this, "leftRoot"}, rightRoot{this, "rightRoot"};
  Ui<Node> reIdentifyBtns{this, "reIdentifyBtns"};
  Ui<Button> closeBtn{this, "closeBtn", &EquipComparePage::ClosePreset};
  Ui<Button> confirmBtn{this, "confirmBtn", &EquipComparePage::OnConfirmReIdentify};
  Ui<Button> againBtn{this, "againBtn", &EquipComparePage::OnReIdentify};
  Ui<Button> cancelBtn{this, "cancelBtn", &EquipComparePage::OnCancelReIdentify};
  Setting<float> effectTime{this, "effectTime", 1.5f};
  Handle<EquipInfo> unEquipPage, equipedPage;
  EquipComparePageParam param;
  bool isKept = false;  // the server has taken the new properties for the piece
};

// The same piece before and after its properties were rolled anew.
class RollComparePage : public EquipComparePage {
 public:
  static EquipComparePageParam Sample();
};
