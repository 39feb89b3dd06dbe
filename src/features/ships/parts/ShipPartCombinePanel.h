/*
 * Declares the panel that composes ship parts. Its buttons all change the number through SetNum,
 * which keeps it in range, and the recipe, its materials and the limit belong together and are set
 * anew by SetItem.
 */
#pragma once
#include "features/ships/parts/ShipPartInfoItem.h"
#include "tables/ItemStrings.h"
#include "ui/pages/KeptChoice.h"

struct TableLifeSystemMaker;

// Makes a part of others. A press on one of those leads on to how that one is made.
class ShipPartCombinePanel : public Component {
 public:
  void SetItem(int itemId);
  void Refresh();  // something was made
  void PlayCombineEffect();
  // True while the effect of PlayCombineEffect runs, for about two seconds.
  bool IsPlaying() const { return !playing.Done(); }
  // Forgets recipe and materials, but leaves itemId and the chosen number.
  void ReSetData();

 private:
  void UpdateInfo();
  void SetMaxUseItem();
  void OnClickSubItem(ShipPartInfoItem& cell);
  Routine ShowEffect(Handle<Node> effect);
  void SetNum(int count);
  void ChangeNum(int by) { SetNum(curUseNum + by); }
  void Add() { ChangeNum(1); }
  void AddTen() { ChangeNum(10); }
  void Sub() { ChangeNum(-1); }
  void SubTen() { ChangeNum(-10); }
  void OnClickCombineBtn();

  Ui<ShipPartInfoItem> targetInfo{this, "targetInfo"};
  Cell<ShipPartInfoItem> shipPartPerfab{this, "shipPartPerfab"};
  UiList<Node> effectPerfabs{this, "effectPerfabs", 3};  // by the number of materials
  Ui<Text> descText{this, "descText"}, expText{this, "expText"}, costText{this, "costText"};
  Ui<Text> combineNumText{this, "combineNumText"};
  Ui<Button> addBtn{this, "addBtn", &ShipPartCombinePanel::Add},
      addTenBtn{this, "addTenBtn", &ShipPartCombinePanel::AddTen};
  Ui<Button> subBtn{this, "subBtn", &ShipPartCombinePanel::Sub},
      subTenBtn{this, "subTenBtn", &ShipPartCombinePanel::SubTen};
  Ui<Button> combineBtn{this, "combineBtn", &ShipPartCombinePanel::OnClickCombineBtn};

  // Null before the first SetItem, after ReSetData and for a part without a recipe.
  const TableLifeSystemMaker* dict = nullptr;
  ItemList list;  // the materials
  // maxUseItem never falls below 1, whatever the player owns.
  int itemId = 0, maxUseItem = 1;
  // A number put back through SetNum is held to the present limit like one from the buttons.
  KeptCount<int> curUseNum{this, &ShipPartCombinePanel::SetNum, 1};
  Running playing;
};
extern template ClassInfo& ClassInfo::Of<ShipPartCombinePanel>();
