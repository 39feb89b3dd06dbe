#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

class WarehousePage;

// A storage in the list: one that is open, or the next to buy.
class WarehousePanelCell : public Component {
 public:
  void SetData(int bagType, bool isOpen, Callback<void(int bagType)> clicked);

 private:
  void Click() { onClick(bagType); }

  Ui<Button> button{this, "button", &WarehousePanelCell::Click};
  Ui<Text> text{this, "text"};
  Ui<Node> lockObj{this, "lockObj"};
  int bagType = 0;
  Callback<void(int)> onClick;
};

// Where the player chooses among the storages.
class WarehousePanel : public Component {
 public:
  static std::string NameOf(int bagType);

  void Show(bool open) { node.SetActive(open); }
  bool IsOpen() const { return node.Active(); }
  void RefreshPanel(bool isOpen);
  void ClickItem(int bagType);
  void ClickItemCe(int bagType);  // from other pages; only to an open one

  Handle<WarehousePage> page;

 private:
  Cell<WarehousePanelCell> entry{this, "entry"};
};
