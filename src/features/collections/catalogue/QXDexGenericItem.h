#pragma once
#include "features/collections/catalogue/ItemData.h"
#include "features/collections/catalogue/QXDexActivation.h"
#include "features/collections/catalogue/QXDexPictures.h"

// A target of an entry.
class QXDexGenricSubItem : public QXDexActivation {
 public:
  void InitData(const SubItemData& data);

 private:
  Ui<Text> m_Title{this, "m_Title"};
};

// An entry of the catalogue. A press folds out its targets, or leads to the category that it sums up.
class QXDexGenericItem : public QXDexActivation {
 public:
  void Refresh(const ItemDataPtr& data);
  Callback<void(ContentType)> switchContent;

 private:
  void ShowPicture();
  void ShowProgress();
  void ShowTargets();
  void FoldOut();

  Ui<Node> pictureObj{this, "pictureObj"};
  Ui<QXDexGenericTextureKit> m_Texture{this, "m_Texture"};
  Ui<QXDexGenericGroupSpriteKit> m_GroupSpriteKit{this, "m_GroupSpriteKit"};
  Ui<QXDexFormationIcon> m_Icon{this, "m_Icon"};
  Ui<Node> m_IconRoot{this, "m_IconRoot"};  // of the pieces of a suit
  Cell<QXDexGenericTextureKit> m_EquipmentIcons{this, "m_EquipmentIcons"};
  Ui<Text> m_Title{this, "m_Title"}, m_Description{this, "m_Description"};
  Ui<Text> m_ActivationProgressText{this, "m_ActivationProgressText"};
  Ui<Text> m_ActivationValueText{this, "m_ActivationValueText"};
  Ui<Node> progressObj{this, "progressObj"}, activateValueObj{this, "activateValueObj"}, marks{this, "marks"};
  Ui<Node> allGather{this, "allGather"}, alienationObj{this, "alienationObj"}, lockObj{this, "lockObj"};
  Ui<Node> targetsWait{this, "targetsWait"};
  Ui<Button> card{this, "card", &QXDexGenericItem::FoldOut};
  Cell<QXDexGenricSubItem> m_SubItems{this, "m_SubItems"};
  ItemDataPtr itemData;
};
