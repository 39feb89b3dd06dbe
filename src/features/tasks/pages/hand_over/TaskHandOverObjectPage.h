#pragma once
#include "data/items/BagContainer.h"
#include "features/tasks/TaskHandOverObjectPageParam.h"
#include "ui/lists/UGUIScrollView.h"
#include "ui/pages/QXPage.h"

class EquipInfo;
class ItemTipsPage;
class TaskTargetLocal;

// Lets the player choose what to hand over for a goal: one of several equal items, or a piece of equipment.
class TaskHandOverObjectPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:handOverButton";  // what is given away for good is chosen anew
  static TaskHandOverObjectPageParam Sample();
  void DoOpen() override;

 private:
  using Cells = BagContainer::Cells;
  static std::optional<Cells> FindObjects(const TaskTargetLocal& target);  // none for a goal of another kind
  void Select(const std::shared_ptr<BagCell>& cell);
  void ShowCard(const BagCell& cell);
  void OnHandOverButtonPress();

  Ui<UGUIScrollView> objScrollView{this, "objScrollView"};
  Ui<Node> tip{this, "tip"}, itemRoot{this, "itemRoot"}, equipRoot{this, "equipRoot"}, noSelection{this, "noSelection"};
  Ui<Text> selectedObjDescText{this, "selectedObjDescText"};
  Ui<Button> handOverButton{this, "handOverButton", &TaskHandOverObjectPage::OnHandOverButtonPress};

  Handle<ItemTipsPage> _itemTipPage;
  Handle<EquipInfo> _equipInfoPage;
  std::shared_ptr<BagCell> _selectedBagCell;
};
