/*
 * Fills the reasons and the name when the page opens, and sends the chosen reason as text when the
 * player confirms. The report data comes in as the page's parameter and is read again on sending;
 * closing also resets the shared chat report data.
 */
#include "features/friends/reports/ReportPage.h"

#include "tables/TableConfig.h"

static PageClass<ReportPage> reportPageEntry{"ReportPage", PopUp};

void ReportPage::DoOpen() {
  QXPage::DoOpen();
  reportedName = Param<ChatReportInfoData>().reportedName;
  reasonContent = "";
  for (int i = 0; i < reasons.Count(); ++i) {
    reasons[i].node.SetActive(i < TableConfig::ReportReasonCount);
    // Reasons are numbered from 1 but toggles from 0, hence the + 1 here and in OnReport.
    reasons[i].node.GetBelow<Text>(true)->SetText(std::string(ChatReportData::GetReportReasonStr(i + 1)));
  }
  reasons[0].SetQuiet(true);
}

void ReportPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  ChatReportData::GetChatReportData().ResetReportChatMsg();
}

void ReportPage::OnReport() {
  const auto data = Param<ChatReportInfoData>();
  // Stays at the first reason if no toggle is on.
  int reason = 0;
  for (int i = 0; i < reasons.Count(); ++i) {
    if (reasons[i].On()) reason = i;
  }
  // Without a player id nothing is sent, yet the page still closes.
  if (data.reportedPlayerId != 0) {
    ChatReportData::CSSendReport(data.reportedPlayerId, data.reportedChat,
                                 std::string(ChatReportData::GetReportReasonStr(reason + 1)), reasonContent->GetText());
  }
  Close();
}
