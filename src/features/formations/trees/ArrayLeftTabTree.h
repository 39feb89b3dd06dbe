#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Plate.h"
#include "features/formations/trees/ILeftTabTree.h"
#include "ui/red_points/RedPointComponent.h"

class ArrayData;

// The twelve battle positions, with a light on each that a layout uses.
class LayoutShape {
 public:
  template <class C>
  explicit LayoutShape(C* owner) : places(owner, "shape", 12) {}
  void Show(const ArrayData& array) const;

 private:
  UiList<Plate> places;
};

// A layout: its name and level, and where its five places are.
class ArrayCell : public ILeftTab {
 public:
  void UpdateData(const ArrayData& array, bool isOn);

 private:
  Ui<Text> nameText{this, "nameText"}, unlockText{this, "unlockText"};
  Ui<Node> lockItem{this, "lockItem"}, isFight{this, "isFight"}, redPoint{this, "redPoint"};
  LayoutShape shape{this};
};

// The layouts that the player's manual shows, with a mark at the one in use.
class ArrayLeftTabTree : public LeftTabTreeOf<ArrayCell> {
 public:
  void SetData(int arrayId) { lastArrayId = arrayId; }  // which is in use; seen with the next refresh
  void ShowLockArray(bool value) { isShowLockArray = value; }
  void Refresh() override;

 private:
  Setting<bool> isShowLockArray{this, "isShowLockArray", true};
  int lastArrayId = 0;
};
