#pragma once
#include "features/trade/TradeReduceTimeItem.h"
#include "protocol/common.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/SelectNumCtrl.h"

struct InExecutionSkipPannelInfo {
  int64_t endTime = 0, missionId = 0;  // the mission's guid
  Callback<void(int itemsSpent)> onClose = {};
};

namespace msg {
struct SCFastFinish;
}

// Shortens a mission of either expedition by items that each take some time off.
class InExecutionSkipPannel : public QXPage {
 public:
  using Parameter = InExecutionSkipPannelInfo;
  static Parameter Sample();
  static msg::ItemBase TimeItem();  // what it costs
  void DoOpen() override;

 private:
  void ShowSources();
  void SetRange();
  void OnUseItemNum(int count);
  void OnStartHangUpBtnClick();
  void OnSCFastFinish(const msg::SCFastFinish& reply);

  Ui<TradeReduceTimeItem> item{this, "item"};
  Ui<Text> descText{this, "descText"}, timeText{this, "timeText"};
  Ui<SelectNumCtrl> selectCtrl{this, "selectCtrl", &InExecutionSkipPannel::OnUseItemNum};
  Ui<Button> confirmBtn{this, "confirmBtn", &InExecutionSkipPannel::OnStartHangUpBtnClick};
  Parameter data;
  int64_t cutOfOne = 0;    // milliseconds
  bool _reachMax = false;  // the next press for more gets a tip
};
