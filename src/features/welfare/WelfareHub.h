#pragma once
#include "engine/lists/ScrollView.h"
#include "features/welfare/ActivityEnjinCtr.h"
#include "features/welfare/ActivitySubContent.h"
#include "features/welfare/ActivityWelfareParam.h"
#include "features/welfare/WelfareTab.h"
#include "render/page_models/UIModelKit.h"
#include "ui/scrolling/ArrowEnable.h"

struct TableActivityData;

// A column of tabs, one for each activity that is on, what the chosen one shows, and somebody who presents it. It
// stands on a page of its own and in the activity centre.
class WelfareHub : public Component, public ActivityEnjinCtr {
 public:
  void SetParamManual(const Any& given) override;
  void DoOpenManual() override;
  void DoCloseManual() override;
  Scope& Lasting() { return whileOpen; }

  const ActivityWelfareParam& Param() const { return param; }  // as it is now, with the chosen activity
  int ShownActivity() const { return oldPageFlag; }
  Callback<void()> onChosen, onNoneOpen;

 private:
  struct ActivityTimeData {
    int64_t startTime = 0, endTime = 0, rewardEndTime = 0;
  };
  struct OpenActivity {
    int type = 0;
    int64_t activityId = 0;
    bool hasRedPoint = true, isShared = false;
  };

  void BuildTabs(const msg::SCGetAllActivityInfo& reply);
  std::vector<OpenActivity> Sort(const msg::SCGetAllActivityInfo& reply);
  bool IsLeftOut(int type) const;
  const OpenActivity* FirstOf(const std::vector<OpenActivity>& open) const;
  Routine Choose(int type);
  void SelectTab(WelfareTab& tab);
  void Show(const WelfareTab& tab);
  Node* GetWelfareTab(int type);
  void LoadModel(int type);
  void HearRewards();

  Ui<Node> monthHideRoot{this, "monthHideRoot"}, content{this, "content"}, noneAct{this, "noneAct"};
  Ui<Node> titleWelfare{this, "titleWelfare"}, titleHot{this, "titleHot"}, tabMask{this, "tabMask"};
  Ui<ScrollView> scrollRect{this, "scrollRect"};
  Ui<ArrowEnable> arrows{this, "arrows"};
  Cell<WelfareTab> tabPrefab{this, "tabPrefab"};
  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};

  ActivityWelfareParam param;
  Handle<ActivitySubContent> contentPage;
  int oldPageFlag = 0, currentModelId = 0;                     // what is shown
  std::map<int, Handle<Node>> tabPool;                         // by activity type
  std::vector<msg::Ref<msg::ActivityConfigInfo>> haveRanking;  // those that share one tab
  std::map<int, ActivityTimeData> actTimeDatas;
  Scope whileOpen;
};
