/*
 * Declares the jeweller's page, whose two sides are the recipe list with its colour filter and the
 * merging of gems. Merging goes from OnClickSelectGem through OnToggleUnit and OnClickGemConfirm
 * to OnClickSyntheticGemButton, and the steps hand on their results in the fields at the end of
 * the class. Messages to the player go through lazyMessage, which OnFrame updates and DoClose
 * clears.
 */
#pragma once
#include "engine/widgets/Dropdown.h"
#include "features/equipment/crafting/workshops/GemCombineItem.h"
#include "features/equipment/crafting/workshops/UIMakeTemplate.h"
#include "ui/LazyMessage.h"
#include "ui/lists/B3LoopScrollRectAction.h"

// The jeweller: makes gems, and merges three of a kind into the next one.
class UIMakeGem : public UIMakeTemplate {
 public:
  UIMakeGem() : UIMakeTemplate(msg::LifeSkillType::LIFE_COMPOSE_JUMBO) {}
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void OnFrame() override { lazyMessage.Update(); }

 private:
  void LoadModel() override;
  void UpdateList() override;
  // Redraws the cells and leaves the chosen colour as it is.
  void RefreshList() override { scrollView->RefreshCells(); }
  void GroupByColor();
  void SelectGemOption(int option);
  void OnClickMakeGemTab(bool isOn);

  void ClearSyntheticGem();
  void OnClickSelectGem();
  void RecommandCombineGems();
  void ShowUnits();
  void InsertItem(int gemId, int64_t total, bool isChosen);
  void OnToggleUnit(int index);
  void OnClickGemConfirm();
  void ShowExtraCost(std::string_view otherCost);
  void OnClickSyntheticGemButton();
  Routine Combine();
  void ReceiveSCGemCombine(const msg::SCGemCombine& reply);
  // In the gem table asSource is the id of what the gem becomes, so this is true only if that item
  // exists.
  static bool IfAsSource(int gemId);
  void PushMessage(std::string key) { lazyMessage.PushMessage(std::move(key), TableType::TableText); }

  // Only makeGemTab has a handler, which serves both sides: it shows the merging side when it gets
  // false.
  Ui<Toggle> makeGemTab{this, "makeGemTab", &UIMakeGem::OnClickMakeGemTab}, syntheticGemTab{this, "syntheticGemTab"};
  Ui<Node> makeGem{this, "makeGem"};
  Ui<Dropdown> typeDropDown{this, "typeDropDown", &UIMakeGem::SelectGemOption};
  Ui<B3LoopVerticalScrollRect> scrollView{this, "scrollView"}, combineView{this, "combineView"};

  Ui<Node> syntheticGemLeft{this, "syntheticGemLeft"}, syntheticGemRight{this, "syntheticGemRight"};
  UiList<TextureKit> syntheticFromGem{this, "syntheticFromGem", 3};
  Ui<TextureKit> syntheticToGem{this, "syntheticToGem"};
  UiList<Text> syntheticName{this, "syntheticName", 2};  // of the three, and of what they become
  Ui<Node> costInfo{this, "costInfo"}, syntheticGemNote{this, "syntheticGemNote"};
  Ui<GroupSpriteKit> costItem{this, "costItem"};
  Ui<Text> costNum{this, "costNum"};
  Ui<Button> selectGemBtn{this, "selectGemBtn", &UIMakeGem::OnClickSelectGem};
  Ui<Button> gemConfirmBtn{this, "gemConfirmBtn", &UIMakeGem::OnClickGemConfirm};
  Ui<Button> syntheticGemButton{this, "syntheticGemButton", &UIMakeGem::OnClickSyntheticGemButton};

  std::vector<Recipes> colorGroups;  // in the order of the options after the first
  std::vector<GemCombineUnit> gemCombineUnitList;
  // It is -1 while nothing is chosen, and it fits only the gemCombineUnitList it was set for.
  int SelectSyntheticGem = -1;   // index of the chosen stack
  int SelectSyntheticGemId = 0;  // what will be made
  // A count of 0 means no extra cost, and Combine then skips the payment.
  int costType = -1, costCount = 0;
  LazyMessage lazyMessage;
};
