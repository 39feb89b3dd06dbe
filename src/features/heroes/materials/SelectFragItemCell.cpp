/*
 * Fills a card of fragments or souls and passes each tick to the owner, who may refuse it.
 */
#include "features/heroes/materials/SelectFragItemCell.h"

#include "data/common/Qualities.h"

static Class<SelectFragItemCell> selectFragItemCellEntry{"SelectFragItemCell"};

void SelectFragItemCell::InitCell(const FragItemData& card, bool isSelected) {
  // LoadNull may have hidden this cell before it was used again.
  node.SetActive(true);
  m_itemData = card;
  SelectToggle->SetQuiet(isSelected);
  const bool isFragment = card.type == FragType::frag;
  debirs.SetActive(isFragment);
  // The whole is never shown smaller than the count: with 20 to a full card, 10 pieces read 10/20
  // and 30 read 30/30.
  const int whole = std::max(card.heroFragData.soulExchangeFragNum, card.count);
  CountText = fmt::format("<color='#AD5716FF'>{}/{}</color> ", card.count, whole);
  if (!card.cellData) return;
  NameText = card.cellData->itemName;
  Icon->SetData(std::string(card.cellData->itemIcon), isFragment ? TextureType::HERO2D : TextureType::ITEM,
                std::string(CommonMethod::GetFrameNameByItemQuality(card.cellData->quality)), "");
}

void SelectFragItemCell::OnClickToggle(bool isOn) {
  // Only a refused tick is taken back, an untick stands.
  if (!select(isOn, m_itemData) && isOn) SelectToggle->SetQuiet(false);
}
