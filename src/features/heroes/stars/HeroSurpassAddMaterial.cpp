/*
 * Cuts the pieces in the bag into cards of a fixed size and lets the player tick as many as a star
 * needs. OpenSelectPage lists the cards and takes over the earlier choice, SelectMaterial answers
 * each tick by changing the queue or refusing, and OnOkBtn hands the queue to the callback. A card
 * is known by its indexValue, its place in the list as cut, so the queue matches a new list only
 * while the bag yields the same cards.
 */
#include "features/heroes/stars/HeroSurpassAddMaterial.h"

#include "data/items/BagData.h"
#include "features/heroes/materials/SelectFragItemCell.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<HeroSurpassAddMaterial> heroSurpassAddMaterialEntry{"HeroSurpassAddMaterial"};

namespace {
struct Pieces {
  int64_t count = 0;
  std::shared_ptr<CellInfo> info;
};

// Adds up the stacks of an item that are not overdue. The info is a copy from the last stack
// counted, and stays null when there is none.
Pieces PiecesOf(int itemId) {
  Pieces pieces;
  for (const auto& cell : Bag().GetNormalHaveItemList()) {
    if (cell->cellInfo->itemId != itemId || cell->IsOverdue()) continue;
    pieces.count += cell->Count;
    pieces.info = std::make_shared<CellInfo>(*cell->cellInfo);
  }
  return pieces;
}
}

HeroSurpassAddMaterial::Cards HeroSurpassAddMaterial::SelectAllFragCell(const HeroFragData& fragData) {
  constexpr size_t mostCards = 1000;  // whatever the server says of the bag
  const int64_t whole = fragData.soulExchangeFragNum;
  Cards cards;
  // With a size of 0 the loop below would never use up its pieces and would fill the list up to
  // mostCards.
  if (whole < 1) return cards;
  for (const auto& [type, itemId] :
       {std::pair{FragType::frag, fragData.fragItemId}, std::pair{FragType::soul, fragData.soulItemId}}) {
    const auto [count, info] = PiecesOf(itemId);
    // 250 pieces at 100 a card give cards of 100, 100 and 50. The indexes run on from fragments to
    // souls, so none occurs twice.
    for (int64_t left = count; left > 0 && cards.size() < mostCards; left -= whole) {
      cards.push_back({.cellData = info,
                       .heroFragData = fragData,
                       .type = type,
                       .count = static_cast<int>(std::min(left, whole)),
                       .indexValue = static_cast<int>(cards.size())});
    }
  }
  return cards;
}

void HeroSurpassAddMaterial::OpenSelectPage(const HeroFragData& fragData, Cards chosen,
                                            Callback<void(const Cards&)> callBack) {
  node.SetActive(true);
  m_fragData = fragData;
  m_selectItemQueue = std::move(chosen);
  chosenCards = std::move(callBack);
  scroll->Show(SelectAllFragCell(fragData), [this](SelectFragItemCell& cell, const FragItemData& card) {
    cell.select = {this, &HeroSurpassAddMaterial::SelectMaterial};
    cell.InitCell(card, isSelected(card));
  });
}

bool HeroSurpassAddMaterial::isSelected(const FragItemData& card) const {
  return Find(m_selectItemQueue, &FragItemData::indexValue, card.indexValue);
}

bool HeroSurpassAddMaterial::SelectMaterial(bool isAdd, const FragItemData& card) {
  if (!isAdd) {
    std::erase_if(m_selectItemQueue, [&](const auto& queued) { return queued.indexValue == card.indexValue; });
    return true;
  }
  auto& tips = GlobalLazyMessageManager::Instance();
  // Comes before the limit, so that a card already queued is accepted even when the queue is full.
  if (isSelected(card)) return true;
  if (card.count < m_fragData.soulExchangeFragNum) {
    tips.CreateGlobalPopTip("materialLess");
    return false;
  }
  if (std::ssize(m_selectItemQueue) >= m_fragData.needCardNum) {
    tips.CreateFatalMessage(T("MaxSelect", m_fragData.needCardNum), TableType::TableTextFullContent);
    return false;
  }
  m_selectItemQueue.push_back(card);
  return true;
}

void HeroSurpassAddMaterial::OnOkBtn() {
  OnCloseBtn();
  chosenCards(m_selectItemQueue);
}
