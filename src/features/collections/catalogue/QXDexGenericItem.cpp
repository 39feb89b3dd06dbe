/*
 * Draws one entry of the catalogue with its picture, progress and targets. Refresh stores the
 * shared entry first, because the other methods read it from there, also later when the card is
 * pressed. Folding is written into that shared entry, so it outlasts the card being filled with
 * another one.
 */
#include "features/collections/catalogue/QXDexGenericItem.h"

#include "data/settings/GameUserData.h"
#include "framework/switches/SwitchManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<QXDexGenricSubItem> qxDexGenricSubItemEntry{"QXDexGenricSubItem"};
static Class<QXDexGenericItem> qxDexGenericItemEntry{"QXDexGenericItem"};

void QXDexGenricSubItem::InitData(const SubItemData& data) {
  m_ID = data.id;
  m_Title = data.condition;
  m_Property = data.property;
  SetBtnState(data.state);
  m_Property.SetActive(!Account().isClassicServer);
}

void QXDexGenericItem::Refresh(const ItemDataPtr& data) {
  itemData = data;
  m_ID = data->id;
  m_Title = data->title;
  m_Title.SetActive(!data->title.empty());
  m_Description = data->description;
  m_Description.SetActive(!data->description.empty());
  // Other entries tell what they give in the rows of their targets.
  m_Property = data->isWhole ? data->property : "";
  m_Property.SetActive(data->isWhole);
  alienationObj->SetActive(data->alienation && SwitchManager::Instance().GetShowSwitchStates("EquipResonance"));
  ShowPicture();
  ShowProgress();
  ShowTargets();
}

void QXDexGenericItem::ShowPicture() {
  // A picture name without a texture type is the sprite of a title.
  const bool isTitle = itemData->textureType == TextureType::None && !itemData->picture.empty();
  // The remaining case: no pieces, no positions and no title. An entry with no picture name at all
  // also falls here.
  const bool isPicture = itemData->pieces.empty() && itemData->positions.empty() && !isTitle;
  pictureObj->SetActive(itemData->pieces.empty());
  // A locked entry shows the lock in place of its texture, though the texture is still set below.
  m_Texture.SetActive(isPicture && !itemData->isLocked);
  m_GroupSpriteKit.SetActive(isTitle);
  m_Icon.SetActive(!itemData->positions.empty());
  lockObj->SetActive(itemData->isLocked);
  if (isPicture) {
    m_Texture->textureKit->SetTextureType(itemData->textureType);
    m_Texture->textureKit = itemData->picture;
    m_Texture->SetGray(itemData->isGray);
  }
  if (isTitle) {
    m_GroupSpriteKit->groupSpriteKit = itemData->picture;
    m_GroupSpriteKit->SetGray(itemData->isGray);
  }
  if (!itemData->positions.empty()) {
    m_Icon->Init(itemData->positions);
    m_Icon->SetGray(itemData->isGray);
  }
  m_IconRoot->SetActive(!itemData->pieces.empty());
  m_EquipmentIcons.Show(itemData->pieces, [](QXDexGenericTextureKit& kit, const ItemData::Piece& piece) {
    ::ShowPicture(*kit.textureKit, TextureType::EQUIP, piece.icon);
    kit.SetGray(!piece.isCollected);
  });
}

void QXDexGenericItem::ShowProgress() {
  const auto& item = *itemData;
  // An entry without targets stands for a category.
  const bool isSummary = item.subItemDatas.empty();
  marks->SetActive(item.isWhole);
  if (item.isWhole) SetBtnState(item.state);
  progressObj->SetActive(!item.isWhole);
  m_ActivationProgressText = fmt::format("{}/{}", item.activationProgress, item.totalActivationProgress);
  m_ActivationValueText = fmt::format("{}/{}", item.activationValue, item.totalActivationValue);
  activateValueObj->SetActive(!isSummary && !Account().isClassicServer);
  // Reached at 12/12, for example, and also at 0/0.
  allGather->SetActive(isSummary && item.activationProgress >= item.totalActivationProgress);
  targetsWait->SetActive(!item.isWhole && item.red());
}

void QXDexGenericItem::ShowTargets() {
  // A copy, so that sorting doesn't disturb the order in the shared entry. Whole or folded entries
  // get an empty list, which leaves no target on show.
  auto targets = itemData->isWhole || itemData->fold ? std::vector<SubItemData>() : itemData->subItemDatas;
  // By state first, then by id: targets 3 (active), 4 (condition not met) and 5 (ready) appear as
  // 5, 4, 3.
  std::ranges::sort(targets, {}, [](const SubItemData& target) { return std::pair(Order(target.state), target.id); });
  m_SubItems.Show(targets, [](QXDexGenricSubItem& row, const SubItemData& target) { row.InitData(target); });
}

void QXDexGenericItem::FoldOut() {
  // With nothing to fold out, the press is handed to the page, which looks for the tab of that
  // category.
  if (itemData->subItemDatas.empty()) return switchContent(itemData->summarised);
  itemData->fold = !itemData->fold;
  ShowTargets();
}
