/*
 * Declares the panel that takes parts apart and the cell it repeats for what comes out. SetData
 * must come first, as it supplies the table row from which costs and the request are worked out.
 * The four step buttons meet in SetNum, which limits the count before it is shown.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/KeptChoice.h"

struct TableLifeSkillDecompose;

// Something that comes, or may come, out of a part.
class DecomposeShipMaterialCell : public Component {
 public:
  void SetData(const msg::ItemBase& reward);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Text> nameText{this, "nameText"};
};

// Takes parts apart.
class ShipPartDecomposePanel : public Component {
 public:
  void SetData(const TableLifeSkillDecompose& row);
  void UpdateCostInfo(int count);

 private:
  void SetNum(int count);
  // Steps from the stored count and leaves the limits to SetNum, so ten less than 4 asks for -6
  // and ends at 1.
  void ChangeNum(int by) { SetNum(useItemCount + by); }
  void Add() { ChangeNum(1); }
  void AddTen() { ChangeNum(10); }
  void Sub() { ChangeNum(-1); }
  void SubTen() { ChangeNum(-10); }
  void OnClickDecomposeBtn();

  Ui<CommonIcon> item{this, "item"};
  Ui<Text> itemName{this, "itemName"}, itemDesc{this, "itemDesc"};
  Cell<DecomposeShipMaterialCell> reward{this, "reward"}, randomReward{this, "randomReward"};
  Ui<Node> randomPart{this, "randomPart"};
  Ui<Text> expText{this, "expText"}, energyText{this, "energyText"}, numText{this, "numText"};
  Ui<Button> addBtn{this, "addBtn", &ShipPartDecomposePanel::Add};
  Ui<Button> addTenBtn{this, "addTenBtn", &ShipPartDecomposePanel::AddTen};
  Ui<Button> subBtn{this, "subBtn", &ShipPartDecomposePanel::Sub};
  Ui<Button> subTenBtn{this, "subTenBtn", &ShipPartDecomposePanel::SubTen};
  Ui<Button> decomposeBtn{this, "decomposeBtn", &ShipPartDecomposePanel::OnClickDecomposeBtn};

  // Not owned, so the row must outlive its use here. Null until SetData, and until then the count
  // and the button do nothing.
  const TableLifeSkillDecompose* dict = nullptr;
  KeptCount<int> useItemCount{this, &ShipPartDecomposePanel::SetNum, 1};
};
extern template ClassInfo& ClassInfo::Of<ShipPartDecomposePanel>();
