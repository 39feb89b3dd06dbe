#pragma once
#include "features/collections/catalogue/ItemData.h"
#include "features/collections/catalogue/QXDexActivation.h"
#include "features/collections/catalogue/QXDexPictures.h"
#include "features/collections/catalogue/QXDexRewardPage.h"

// Heroes to be gathered together.
struct CharacterGroupData {
  std::string title = {};
  std::vector<int> heroIds = {};
  std::vector<bool> actives = {};  // whom of them the player has
};

// What a group can be activated for, and which heroes are ready for it.
class QXDexCharacterGroupSubItem : public QXDexActivation {
 public:
  using Heroes = std::vector<std::pair<std::string, bool>>;
  void InitData(const SubItemData& data, const Heroes& heroes);
  ActiveStateType State() const { return state; }
  int ID() const { return m_ID; }

 private:
  void EnableTips() { m_Tips->SetActive(!m_Tips->Active()); }

  Ui<Text> m_Title{this, "m_Title"}, m_HeroListText{this, "m_HeroListText"};
  Ui<Node> m_Tips{this, "m_Tips"};
  Ui<Button> tipsBtn{this, "tipsBtn", &QXDexCharacterGroupSubItem::EnableTips};
  ActiveStateType state = ActiveStateType::UNABLE_TO_ACTIVATE;
};

// The card of a group. It tells what its activated targets give together.
class QXDexCharacterGroupItem : public Component {
 public:
  // The heroes of each target, in the order of the targets.
  void Refresh(const ItemData& data, const CharacterGroupData& group,
               const std::vector<QXDexCharacterGroupSubItem::Heroes>& heroesOfTargets);
  void ShowTips();

 private:
  Ui<Text> m_Title{this, "m_Title"}, m_ActivationProgressText{this, "m_ActivationProgressText"};
  Ui<Text> m_ActivationValueText{this, "m_ActivationValueText"};
  Ui<Node> m_RedPoint{this, "m_RedPoint"};
  Cell<QXDexGenericTextureKit> m_HeroTextures{this, "m_HeroTextures"};
  Cell<QXDexCharacterGroupSubItem> m_SubItems{this, "m_SubItems"};
  Ui<QXDexRewardPage> m_Tips{this, "m_Tips"};
  Ui<Button> tipsBtn{this, "tipsBtn", &QXDexCharacterGroupItem::ShowTips};
  int m_ID = 0;
};
