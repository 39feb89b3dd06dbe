#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"

// A set of heroes and ships, and which of them the player has.
struct CollectionMasterItemData {
  int id = 0;  // of a row in the catalogue
  bool active = false;
  std::vector<bool> states;
};

// A bonus of a set.
class CollectionMasterSubItem : public Component {
 public:
  void Refresh(const std::string& prop, const std::string& reward, bool active);

 private:
  Ui<Text> m_PropNameText{this, "m_PropNameText"}, m_RewardText{this, "m_RewardText"};
};

// A set; a press unfolds its bonuses.
class CollectionMasterItem : public Component {
 public:
  void Refresh(const CollectionMasterItemData& data);

 private:
  void FoldOut();
  Routine Locate();

  Ui<Text> m_TargetText{this, "m_TargetText"};
  Ui<Node> m_SubItemRoot{this, "m_SubItemRoot"};
  Cell<CollectionMasterSubItem> m_SubItems{this, "m_SubItems"};
  Ui<Button> card{this, "card", &CollectionMasterItem::FoldOut};
};

class CollectionMasterPage : public Component {
 public:
  void Refresh(const std::vector<CollectionMasterItemData>& datas);

 private:
  void Hide() { node.SetActive(false); }

  Cell<CollectionMasterItem> m_Items{this, "m_Items"};
  Ui<Button> hideBtn{this, "hideBtn", &CollectionMasterPage::Hide};
};
