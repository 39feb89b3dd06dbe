/*
 * Declares the cooking page, which supplies the steps that differ from workshop to workshop: the
 * model, the list, and the start and end of the work. RefreshList draws the chosen level again,
 * while UpdateList sorts anew and goes back to level 1.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Choices.h"
#include "features/equipment/crafting/workshops/MakeItem.h"
#include "features/equipment/crafting/workshops/UIMakeTemplate.h"

// The galley. Its tabs are the levels that the dishes need.
class UIMakeFood : public UIMakeTemplate {
 public:
  UIMakeFood() : UIMakeTemplate(msg::LifeSkillType::LIFE_COMPOSE_COOKING) {}

 private:
  void LoadModel() override;
  void UpdateList() override;
  void RefreshList() override { ShowDishes(); }
  void OnStartMakeItem(const MakeResult& result) override;
  void OnMakeEndAction() override;
  Routine ArriveAtTheStove();
  Routine Cook(float seconds);

  void OnClickTab(int level);
  void ShowDishes();
  void OnValueChanged(Vec2 position) { arrow.SetActive(position.y > 0); }
  void OnShopClick();

  Choices<Toggle> tabs{this, "tabs", 6, &UIMakeFood::OnClickTab, 1};
  Ui<ScrollView> scrollRect{this, "scrollRect", &UIMakeFood::OnValueChanged};
  Cell<MakeItem> itemPref{this, "itemPref"};
  Ui<Node> arrow{this, "arrow"};  // there is more below
  Ui<Button> shopBtn{this, "shopBtn", &UIMakeFood::OnShopClick};

  // Both are levels and not tab indexes; a highest level of 0 means that there are no dishes.
  int chosenLevel = 1, highestLevel = 0;
};
