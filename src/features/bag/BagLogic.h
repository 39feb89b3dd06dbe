#pragma once
#include "framework/core/Singleton_Plano.h"
#include "network/Talk.h"
#include "protocol/bag.h"

struct BagCell;

// What the player can do with the bag. Every request can be awaited:
//   const auto reply = co_await BagLogic::SendUseCellMessage(*cell, 3);
//   if (reply && reply->result == BagLogic::Done) ...
class BagLogic : public Singleton_Plano<BagLogic> {
 public:
  static constexpr int Done = 1;

  static Reply<msg::SCUseItem> SendUseCellMessage(const BagCell& cell, int count, std::vector<std::string> params = {});
  static Reply<msg::SCUseItem> SendUseCellMessage(int itemId, int count);  // wherever it lies
  static Reply<msg::SCSortItemContainer> SendSortContainer(int bagType, int sortType);
  static Reply<msg::SCItemSellRepair> SendSellCell(const std::vector<std::shared_ptr<BagCell>>& cells);
  static Reply<msg::SCCellMove> SendCellMoveMessage(const BagCell& cell, int targetBagType, int targetIndex = 1);
  static Reply<msg::SCItemBind> SendItemBind(const BagCell& cell);
  static Reply<msg::SCCellBuy> SendBuyMessage(int bagType, int count);
  static Reply<msg::SCBuyStorage> SendBuyStorage(int bagType);

  // Cells that the bag's pages have marked.
  void InitDict(const std::vector<std::shared_ptr<BagCell>>& cells);
  void ClearDict() { marks.clear(); }
  bool GetCellUnit(const std::string& key) const;
  void SetCellToggle(const std::string& key, bool isSelected);
  void SetCellSelect(const std::string& key) { SetCellToggle(key, !GetCellUnit(key)); }

 private:
  std::map<std::string, bool> marks;  // by the cells' keys
};
