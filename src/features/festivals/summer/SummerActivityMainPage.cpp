/*
 * Serves as the entrance to the summer event. Opening asks the server for the event's info; the
 * reply is kept, fills the texts and items and starts the countdown. The buttons for the cards and
 * the missions pass that same info on as the parameter of the page they open.
 */
#include "features/festivals/summer/SummerActivityMainPage.h"

#include "features/festivals/summer/SummerActivityFlipPage.h"
#include "features/festivals/summer/SummerActivityMissionPage.h"
#include "features/festivals/summer/SummerWords.h"
#include "features/town/buttons/TownAction.h"
#include "queries/SummerActivityBlo.h"
#include "ui/shared_pages/ExplainPage.h"

static PageClass<SummerActivityMainPage> summerActivityMainPageEntry{"SummerActivity/SummerActivityMainPage"};

static constexpr int missionPoints = 9005;  // a group of the tree of red points

void SummerActivityMainPage::DoOpen() {
  QXPage::DoOpen();
  On(&SummerActivityMainPage::OnSCSummerActivityInfo);
  PinRedPoint(flipBtn->node, msg::RedPointType::SUMMER_ACTIVITY_FLIP);
  missionDot->SetExcelRedType(missionPoints);
  Ask(msg::CSSummerActivityInfo{});
}

void SummerActivityMainPage::OnSCSummerActivityInfo(const msg::SCSummerActivityInfo& info) {
  if (info.code != 0) return;
  // Kept before the table is consulted, so the other pages get the info even if the event has no
  // row.
  activityData = info;
  if (const auto* row = SummerActivityBlo::GetTime(info.actId)) {
    showIconText = SummerPrize("SummerActivity_MainShowIcon", row->showIcon);
    itemIconList = CommonMethod::ParseItemBase(row->showItem);
  }
  // Stands outside the test for the row because the end time comes from the server.
  countdownText->CountTo(info.endTime, &SummerTimeLeft);
}

void SummerActivityMainPage::OnClickExplain() { OpenPage<ExplainPage>({.explainText = T("SummerActivity_Explain")}); }
void SummerActivityMainPage::OnClickBanner() { TownAction::Press("SummerRecruitBtn"); }
// Before the first good reply there is nothing to hand over, and the page is opened with an empty
// reference.
void SummerActivityMainPage::OnClickFlip() { OpenPage<SummerActivityFlipPage>(activityData); }
void SummerActivityMainPage::OnClickMission() { OpenPage<SummerActivityMissionPage>(activityData); }
