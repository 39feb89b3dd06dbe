/*
 * Declares the page that makes an item out of its materials. The recipe and its parsed costs are
 * kept from Init on, and the amount picked in the selector becomes the number to send.
 */
#pragma once
#include "data/items/GetItemBindStyle.h"
#include "protocol/common.h"
#include "protocol/hero.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/SelectNumCtrl.h"

struct TableItemCombine;

// Makes one item of several others: `OpenPage("UIItemCombine", itemId)` with what is to be made.
class UIItemCombine : public QXPage {
 public:
  using Parameter = int;
  static int Sample() { return 215005; }
  void DoOpen() override;

 private:
  void Init();
  void ShowExtraMaterial();
  void SetCostNum(int num);
  // Builds the title line, adding the number of bound products only when there is at least one.
  std::string GetString(int num) const;
  // How many products the materials of one binding allow. Bound and unbound stacks are not mixed
  // within a product here.
  int64_t GetCombineNum(GetItemBindStyle bind) const;
  bool IsEnough() const;
  void OnOk();
  void SCItemCombine(const msg::SCItemCombine& reply);

  Ui<CommonIcon> iconLeft{this, "iconLeft"}, iconRight{this, "iconRight"}, iconExMaterial{this, "iconExMaterial"};
  Ui<Text> nameLeft{this, "nameLeft"}, nameRight{this, "nameRight"}, nameExMaterial{this, "nameExMaterial"};
  Ui<Node> ExMaterialRoot{this, "ExMaterialRoot"}, arrow{this, "arrow"};
  Ui<Text> costNum{this, "costNum"}, combineNum{this, "combineNum"}, bindCount{this, "bindCount"};
  // Reports the picked amount to SetCostNum, which keeps the texts and selectNumber in step.
  Ui<SelectNumCtrl> selectCtrl{this, "selectCtrl", &UIItemCombine::SetCostNum};
  Ui<Button> okBtn{this, "okBtn", &UIItemCombine::OnOk};

  int itemId = 0;
  // Null when the id has no recipe; Init is then skipped and OnOk does nothing.
  const TableItemCombine* dict = nullptr;
  msg::ItemBase need, exMaterial;  // for one; the second may be none
  int selectNumber = 0;            // what will be made
};
