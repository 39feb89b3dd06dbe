/*
 * Declares the list of VIP levels and its rows. The shop gives a row its data through SetItem and
 * calls OnAwardReceived once its reward has been claimed. Rows send the claim themselves but don't
 * wait for the answer, which the shop handles.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "features/recharge/RechargeTab.h"
#include "features/shops/vip/WelfareItemTips.h"
#include "protocol/recharge.h"
#include "ui/icons/CommonIconCreateTools.h"

struct TableVip;

// A VIP level with what it brings, once.
class WelfareItem : public Component {
 public:
  // Compared directly with the status numbers in the messages, so the order matters.
  enum State { NotClaimed, Claimed };
  void SetItem(const TableVip& vip, int state, int vipExp, WelfareItemTips& tips);
  void OnAwardReceived();
  // Read from the button itself, so SetItem and OnAwardReceived must keep that in step with state.
  bool IsReady() const { return rdy2Get->node.Active(); }  // to be claimed
  int Level() const;
  static std::string FormatNeedDiamond(int diamonds);  // "9999", "12.3K"

 private:
  void OnReceiveClick();
  void UpdateIcon();
  void OnClickPrivilege();

  Ui<Text> rank{this, "rank"}, needDiamond{this, "needDiamond"}, progress{this, "progress"};
  Ui<Slider> progressBar{this, "progressBar"};
  Ui<Node> done{this, "done"};
  Ui<Button> rdy2Get{this, "rdy2Get", &WelfareItem::OnReceiveClick};
  Ui<CommonIcon> ComIcon{this, "ComIcon"};
  Ui<TextureKit> VipIcon{this, "VipIcon"};
  Ui<Button> VipBtn{this, "VipBtn", &WelfareItem::OnClickPrivilege};
  Ui<CommonIconCreateTools> smallIcons{this, "smallIcons"};

  // Points to a table row that isn't owned here; null until SetItem, so Level must not be called
  // before it.
  const TableVip* vipData = nullptr;
  int state = NotClaimed;
  // The shop's single popup, shared by the rows.
  Handle<WelfareItemTips> ItemTips;
};

// The VIP levels: those whose rewards can be claimed first, then those to come, then those that have been.
class WelfareShop : public RechargeTab {
 public:
  void Open() override;

 private:
  void WelfareList(const msg::SCVipLevelReward& list);
  // Takes the number of rows shown, not a level.
  void SetTitle(size_t levels);
  void SCUpdateWelfareList(const msg::SCGetVipLevelReward& claimed);
  void ShowRechargeShop();
  void OnValueChanged();

  Ui<Node> congratulation{this, "congratulation"}, title{this, "title"};
  Ui<Text> needNum{this, "needNum"}, goNum{this, "goNum"};
  Ui<Button> goToPay{this, "goToPay", &WelfareShop::ShowRechargeShop};
  Ui<ScrollView> scrollRect{this, "scrollRect", &WelfareShop::OnValueChanged};
  Ui<Node> huadong_L{this, "huadong_L"}, huadong_R{this, "huadong_R"};  // there is more on that side
  Cell<WelfareItem> welfareItem{this, "welfareItem"};
  Ui<WelfareItemTips> itemTips{this, "itemTips"};
};
