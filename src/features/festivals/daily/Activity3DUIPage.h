#pragma once
#include "engine/widgets/Toggle.h"
#include "features/festivals/Activity3DUIPageParam.h"
#include "features/festivals/daily/MyUGUIEnhanceItem.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/scrolling/EnhanceScrollView.h"

enum class FestivalDropType;
namespace msg {
struct SCGetDailyActivityList;
}

// What there is to do today, "NewActivityPage": a tab for every day's activities and one for those that end, each a
// carousel. A press on the card in the middle leads there.
class Activity3DUIPage : public QXPage {
 public:
  static constexpr auto Intended = "overlap";  // of the cards
  using Parameter = Activity3DUIPageParam;     // or the numbers of a tab and of a module: "2,11"
  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  using Activities = std::vector<DailyActivityEntrance::Activity>;

  void ReadParams();
  void ReciveSCGetDailyActivityList(const msg::SCGetDailyActivityList& reply);
  void ClickBtn(Activity3DType type);
  void InitScrollView();
  void SetUpCard(MyUGUIEnhanceItem& card, const DailyActivityEntrance::Activity& info, int index) const;
  void PlayScaleTween(EnhanceItem& card) const;
  void SelectOneItem(const std::string& rewards);
  void CreateItems(const std::string& rewards, CommonIconCreateTools& panel) const;
  FestivalDropType GetFestivalDropType() const;
  void SaveCurSelectTab();
  void OpenPoints() { OpenPage("VoyageProjectPage"); }
  void OpenList() { OpenPage("ActivityDailyPage"); }

  const Activities& GetCacheList() const {
    return curType == Activity3DType::DailyTask ? cacheDailyTaskList : cacheRemaindTaskList;
  }
  int& RememberedCard() const;

  UiList<Toggle> tabs{this, "tabs", 2};
  Ui<Button> pointsBtn{this, "pointsBtn", &Activity3DUIPage::OpenPoints};
  Ui<Button> listBtn{this, "listBtn", &Activity3DUIPage::OpenList};
  Ui<EnhanceScrollView> scrollView{this, "scrollView"};
  Cell<CommonIconCreateTools> rewardRoot{this, "rewardRoot"};
  Ui<Node> openEffect{this, "openEffect"};

  Activity3DType curType = Activity3DType::DailyTask;
  bool playOpenEffect = false, ShowNoticeEffect = false;
  std::optional<int> pointedModule;  // whose card stands in the middle at first
  Activities cacheDailyTaskList, cacheRemaindTaskList;
  Handle<CommonIconCreateTools> curContent;
};
