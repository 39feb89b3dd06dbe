#pragma once
#include "engine/text/RichText.h"
#include "protocol/summer.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/texts/TimeLeftLabel.h"

// Where the parts of the summer event begin: its cards, its missions and its treasure. They are handed what the server
// tells at each opening.
class SummerActivityMainPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void OnSCSummerActivityInfo(const msg::SCSummerActivityInfo& info);
  void OnClickExplain();
  void OnClickBanner();
  void OnClickFlip();
  void OnClickMission();

  Ui<RichText> showIconText{this, "showIconText"};
  Ui<TimeLeftLabel> countdownText{this, "countdownText"};
  Ui<CommonIconCreateTools> itemIconList{this, "itemIconList"};
  Ui<Button> explainBtn{this, "explainBtn", &SummerActivityMainPage::OnClickExplain};
  Ui<Button> bannerBtn{this, "bannerBtn", &SummerActivityMainPage::OnClickBanner};
  Ui<Button> flipBtn{this, "flipBtn", &SummerActivityMainPage::OnClickFlip};
  Ui<Button> missionBtn{this, "missionBtn", &SummerActivityMainPage::OnClickMission};
  Ui<RedPointComponent> missionDot{this, "missionDot"};

  msg::Ref<msg::SCSummerActivityInfo> activityData;  // none until the server has told
};
