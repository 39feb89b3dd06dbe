#pragma once
#include "story/dialogs/talks/ComplexDialogCell.h"
#include "tables/ItemStrings.h"

// What open events of cells are told about, and the names in their arguments.
struct DialogOpenEvent {
  static constexpr const char *ExchangeItemDynamic = "ExchangeItemDynamic", *GetItem = "getItem",
                              *CostItem = "costItem";
};

struct DialogItemValue {
  std::string key;
  std::shared_ptr<const msg::ItemBase> itemBase;
};

struct DialogParseTool {
  static std::vector<DialogItemValue> ParseDialogItem(std::string_view value);  // "costItem:1001,20010,5|getItem:..."
};

// The line of a cell. One that offers an exchange tells what the player has, needs and gets.
std::string WordsOfCell(const ComplexDialogCellData& cell);
