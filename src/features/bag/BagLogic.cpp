#include "features/bag/BagLogic.h"

#include "base/Find.h"
#include "data/items/BagCell.h"
#include "data/items/BagExtraFunction.h"
#include "network/NetworkDriver.h"
#include "protocol/equipment.h"
#include "ui/boxes/Confirm.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/PageManager.h"

void BagLogic::NetUnRegister() {
  Instance().ForgetUse();
  Instance().ClearDict();
}

void BagLogic::ForgetUse() {
  Lasting().End();
  if (lastUse) lastUse->done = true;
  lastUse = nullptr;
}

Reply<msg::SCUseItem> BagLogic::Use(const msg::CSUseItem& use) {
  auto& logic = Instance();
  logic.ForgetUse();
  if (!NetworkDriver::Instance().SocketIsConnected()) return Reply<msg::SCUseItem>(nullptr);
  const auto outcome = logic.lastUse = std::make_shared<Outcome>();
  logic.On([outcome](const msg::SCUseItem& reply) {
    if (!outcome->done) outcome->reply = reply;
    outcome->done = true;
  });
  Tell(use);
  return Reply<msg::SCUseItem>(outcome);
}

Reply<msg::SCUseItem> BagLogic::SendUseCellMessage(const BagCell& cell, int count, std::vector<std::string> params) {
  msg::CSUseItem use{.bagType = cell.bagType, .index = cell.Index, .count = count};
  use.commonParams.assign(params.begin(), params.end());
  return Use(use);
}
Reply<msg::SCUseItem> BagLogic::SendUseCellMessage(int itemId, int count) {
  return Use({.index = -1, .itemId = itemId, .count = count});
}

Reply<msg::SCSortItemContainer> BagLogic::SendSortContainer(int bagType, int sortType) {
  return Ask(msg::CSSortItemContainer{.sortType = sortType, .bagType = bagType});
}

Reply<msg::SCItemSellRepair> BagLogic::SendSellCell(const std::vector<std::shared_ptr<BagCell>>& cells) {
  msg::CSItemSellRepair sale;
  for (const auto& cell : cells) {
    auto bag = Find(sale.items, &msg::ItemRecycleData::bagType, cell->bagType);
    if (!bag) bag = sale.items.emplace_back(msg::ItemRecycleData{.bagType = cell->bagType});
    bag->indexs.push_back(cell->Index);
  }
  return Ask(std::move(sale));
}

Reply<msg::SCCellMove> BagLogic::SendCellMoveMessage(const BagCell& cell, int targetBagType, int targetIndex) {
  Log::Info("From: type={} , index = {} ; To: type={} , index ={}", cell.bagType, cell.Index, targetBagType,
            targetIndex);
  return Ask(msg::CSCellMove{.fromCellData = msg::CellOperation{.bagType = cell.bagType, .index = cell.Index},
                             .toCellData = msg::CellOperation{.bagType = targetBagType, .index = targetIndex}});
}
Reply<msg::SCItemBind> BagLogic::SendItemBind(const BagCell& cell) {
  return Ask(msg::CSItemBind{.cellData = msg::CellOperation{.bagType = cell.bagType, .index = cell.Index}});
}
Reply<msg::SCCellBuy> BagLogic::SendBuyMessage(int bagType, int count) {
  return Ask(msg::CSCellBuy{.bagType = bagType, .count = count});
}
Reply<msg::SCBuyStorage> BagLogic::SendBuyStorage(int bagType) { return Ask(msg::CSBuyStorage{.bagType = bagType}); }

static Routine WaitEffectBatchIdendity(int num) {
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Equip_OneKeyIdendity);
  co_await Seconds(1.5f);
  Ask(msg::CSBatchIdentifyEquipment{.num = num});  // the pieces come with the bag's news
}

void BagLogic::OnBatchIdentifyEquipment(int num) {
  const auto pieces = BagExtraFunction::GetAllBagEquipItem(false);
  const auto isUnknown = [](const auto& piece) { return piece->equip && piece->equip->identify == 0; };
  if (std::ranges::none_of(pieces, isUnknown)) return Tip(T("noEquipCanIdentify"));
  PageManager::Instance().Run(WaitEffectBatchIdendity(num));  // also if the bag's page closes meanwhile
}

void BagLogic::InitDict(const std::vector<std::shared_ptr<BagCell>>& cells) {
  unitDict.Clear();
  for (const auto& cell : cells) unitDict.Set(cell->key, {cell});
}
bool BagLogic::GetCellUnit(const std::string& key) const {
  const auto* unit = unitDict.Find(key);
  return unit && unit->select;
}
void BagLogic::SetCellToggle(const std::string& key, bool isSelected) {
  if (auto* unit = unitDict.Find(key)) unit->select = isSelected;
}
