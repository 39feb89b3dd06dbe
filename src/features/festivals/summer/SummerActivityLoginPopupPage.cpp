/*
 * Shows the offer and the items of the summer event whose id is held in the login state, and leads
 * on to its main page. Without a row for that id the popup opens with nothing filled in.
 */
#include "features/festivals/summer/SummerActivityLoginPopupPage.h"

#include "data/player/StaticData.h"
#include "features/festivals/summer/SummerWords.h"
#include "queries/SummerActivityBlo.h"
#include "startup/notices/GameEnterNoticeManager.h"
#include "tables/ItemStrings.h"

static PageClass<SummerActivityLoginPopupPage> summerActivityLoginPopupPageEntry{
    "SummerActivity/SummerActivityLoginPopupPage", PopUp};

void SummerActivityLoginPopupPage::DoOpen() {
  QXPage::DoOpen();
  const auto* row = SummerActivityBlo::GetTime(Root().login.summerActivityActId);
  if (!row) return;
  showIconText = SummerPrize("SummerActivity_LoginShowIcon", row->showIcon);
  itemIconList = CommonMethod::ParseItemBase(row->showItem);
}

void SummerActivityLoginPopupPage::OnClickGo() {
  Close();
  OpenPage("SummerActivity/SummerActivityMainPage");
}

void SummerActivityLoginPopupPage::DoClose(bool immediately) {
  // Done here and not in OnClickGo, so that closing the popup without following its button also
  // calls for the next notice.
  GameEnterNoticeManager::Instance().OpenNewNotice();
  QXPage::DoClose(immediately);
}
