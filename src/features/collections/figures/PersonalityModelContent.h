/*
 * Declares the tab that lists the figures, and the cell that the list is made of. A pressed cell
 * reports its id to the content, which marks the cells and updates the right panel. Three server
 * messages feed the list: the whole of it, one unlocked figure, and the figures whose use has
 * changed.
 */
#pragma once
#include "features/collections/DecorateFarmePanelBase.h"
#include "features/collections/figures/PersonalityModelRightPanel.h"

class PersonalityModelLeftItem : public Component {
 public:
  void RefreshUI(const PersonalityModelLeftItemData& data, Callback<void(int id)> callBack);
  void SetSelectObjState(int id) { selectObj->SetActive(itemData.tableId == id); }
  // The content reads its list back through this instead of keeping a second one. The reference
  // shows new values after the next RefreshUI.
  const PersonalityModelLeftItemData& GetItemData() const { return itemData; }

 private:
  // Relies on RefreshUI having set callBack before the first press.
  void OnSelectBtn() { callBack(itemData.tableId); }

  Ui<TextureKit> heroIcon{this, "heroIcon"};
  Ui<Text> heroName{this, "heroName"};
  Ui<Node> canUseObj{this, "canUseObj"};  // in the scene where the player is
  Ui<Node> lockObj{this, "lockObj"}, selectObj{this, "selectObj"}, useText{this, "useText"};
  Ui<Button> selectBtn{this, "selectBtn", &PersonalityModelLeftItem::OnSelectBtn};
  PersonalityModelLeftItemData itemData;
  Callback<void(int id)> callBack;
};

// The figures that the player may be seen as, in place of a hero of the crew.
class PersonalityModelContent : public DecorateFarmePanelBase {
 public:
  void RegisterEvent() override;
  void OnOpen() override;

 private:
  void OnSCPersonalityInfo(const msg::SCPersonalityInfo& info);
  void OnSCUnlockPersonality(const msg::SCUnlockPersonality& reply);
  void OnSCUsePersonality(const msg::SCUsePersonality& reply);
  void RefreshItem(const msg::PersonalityInfo& info);
  void RefreshRightPanel();
  void CallBack(int id);
  void OnExplainBtn();

  Ui<Node> effectObj{this, "effectObj"};
  Cell<PersonalityModelLeftItem> itemobj{this, "itemobj"};
  Ui<PersonalityModelRightPanel> rightPanel{this, "rightPanel"};
  Ui<Button> explainBtn{this, "explainBtn", &PersonalityModelContent::OnExplainBtn};
  // An id rather than a pointer to a cell, so the choice outlasts a refill of the list.
  int curTableId = 0;  // the one that is looked at
};
