#pragma once
#include "features/bag/HeldItem.h"
#include "queries/TableItemBlo.h"
#include "ui/pages/QXPage.h"

// What using an item has led to; `ItemUseCallback` carries it.
struct ItemUseResultMsg {
  int itemFunction = 0;
  msg::Ref<msg::SCUseItem> data = {};
  int itemId = 0;
  std::string itemName = {};
  int useCount = 0;
};

struct SelectReardPageParam {
  std::shared_ptr<BagCell> bagCell = {};
  Callback<void(const std::vector<std::string>& chosen, int useCount)> callback = {};
  Callback<void(int itemId, int count)> OnSelectNumChange = {};  // of what is chosen so far
};

// Uses items as their rows say: at once, or after the player has chosen how many, for whom or which reward. Lives on
// the card that shows the item.
class ItemUseHelper : public Component {
 public:
  Callback<void()> closeCard, closeCardIfEmpty;

  void ItemUseStrategy(Category useState, std::shared_ptr<BagCell> cell);  // without a cell: the last one
  void ItemUse();
  void ItemComposition();  // fragments into a hero, others at the workshop
  static int GetItemShowType(int itemId);
  static void ShowResult(const ItemUseResultMsg& result);  // a tip or what it brought, as the item's row says
  void SelectCountCallback(int count) { Run(Use(count, {})); }
  void SelectRewardCallback(const std::vector<std::string>& chosen, int count) { Run(Use(count, chosen)); }

  void OnEnable() override;

 private:
  Routine Use(int count, std::vector<std::string> params);
  const TableItem* Row() const;
  void ShowTypeHandle();
  void OpenBroadcast() const;
  void UseExpMagItem(std::string_view extendParams);
  Routine SendHeroCombine(int heroId);
  void HandleResult(const ItemUseResultMsg& result);
  void CloseCard() const {
    if (closeCard) closeCard();
  }

  HeldItem used;  // the bag may be sorted while the player chooses how many
};
