#pragma once
#include "base/OrderedMap.h"
#include "framework/core/Singleton_Plano.h"
#include "network/Talk.h"
#include "protocol/bag.h"

struct BagCell;

// A cell that a page of the bag offers for marking.
struct CellUnit {
  std::shared_ptr<BagCell> cellData;
  bool select = false;
};

// What the player can do with the bag. Every request can be awaited:
//   const auto reply = co_await BagLogic::SendUseCellMessage(*cell, 3);
//   if (reply && reply->result == BagLogic::Done) ...
class BagLogic : public Singleton_Plano<BagLogic> {
 public:
  static constexpr int Done = 1;
  enum SortType { OnOpening = 1, ByButton = 2 };

  static void NetUnRegister();

  // Using something holds nobody back. A reply belongs to the last use: an earlier one that still waits gets none.
  static Reply<msg::SCUseItem> SendUseCellMessage(const BagCell& cell, int count, std::vector<std::string> params = {});
  static Reply<msg::SCUseItem> SendUseCellMessage(int itemId, int count);  // wherever it lies

  static Reply<msg::SCSortItemContainer> SendSortContainer(int bagType, int sortType);
  static Reply<msg::SCItemSellRepair> SendSellCell(const std::vector<std::shared_ptr<BagCell>>& cells);
  static Reply<msg::SCCellMove> SendCellMoveMessage(const BagCell& cell, int targetBagType, int targetIndex = 1);
  static Reply<msg::SCItemBind> SendItemBind(const BagCell& cell);
  static Reply<msg::SCCellBuy> SendBuyMessage(int bagType, int count);
  static Reply<msg::SCBuyStorage> SendBuyStorage(int bagType);
  static void OnBatchIdentifyEquipment(int num);  // at most so many pieces of the equipment bag

  // Cells that the page of recycling has marked.
  using Units = OrderedMap<std::string, CellUnit>;  // by the cells' keys
  void InitDict(const std::vector<std::shared_ptr<BagCell>>& cells);
  void ClearDict() { unitDict.Clear(); }
  Units& GetCellUnit() { return unitDict; }
  bool GetCellUnit(const std::string& key) const;
  void SetCellToggle(const std::string& key, bool isSelected);
  void SetCellSelect(const std::string& key) { SetCellToggle(key, !GetCellUnit(key)); }

 private:
  static Reply<msg::SCUseItem> Use(const msg::CSUseItem& use);
  void ForgetUse();

  std::shared_ptr<Outcome> lastUse;
  Units unitDict;
};
