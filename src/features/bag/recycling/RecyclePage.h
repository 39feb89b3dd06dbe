#pragma once
#include "data/items/BagData.h"
#include "engine/lists/InfiniteList.h"
#include "features/bag/BagLogic.h"
#include "ui/pages/QXPage.h"

// Sells what lies in the bag for coins. On the left stands what was sold, which can be bought back.
class RecyclePage : public QXPage {
 public:
  static constexpr auto Intended = "fight:selectAll";  // what is given away for good is chosen anew
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  struct Sale {
    BagData::Cells cells{};
    std::string coinContent{};  // "170 Gold, 20 Money"
  };
  struct Value {
    bool isHigh = false, isOfHeroes = false, hasGems = false;  // what the player should think of twice
    std::string Text() const;
  };

  void RefreshLeftBagList();
  void RefreshRightBagList();
  void OnScrollChange(Vec2 position);
  void RefreshList() { rightList.Refresh(); }
  void UpdateCommonData(const BagData::Cells& cells);
  void SetTopSelectObj(bool isOn);
  void ClearSelectAll();
  void ClickRecycle() { Run(Recycle()); }
  Routine Recycle();
  static std::vector<CellUnit*> GetSelectList();
  static Sale GetSendMsg();
  static Value GetCautions();

  Ui<InfiniteList> leftList{this, "leftList"}, rightList{this, "rightList"};
  Ui<ScrollView> rightScroll{this, "rightList", &RecyclePage::OnScrollChange};
  Ui<Node> pointUp{this, "pointUp"}, pointDown{this, "pointDown"};
  Ui<Node> emptyLeft{this, "emptyLeft"}, emptyRight{this, "emptyRight"};
  Ui<Toggle> selectAll{this, "selectAll", &RecyclePage::SetTopSelectObj};
  Ui<Button> recycleBtn{this, "recycleBtn", &RecyclePage::ClickRecycle};
};
