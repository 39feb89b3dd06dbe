/*
 * Declares the page that takes whom and what to report as its parameter, offers up to six toggles
 * for the reason and a field for free text, and sends both when the button is pressed.
 */
#pragma once
#include "engine/widgets/InputField.h"
#include "features/chat/bans/ChatReportData.h"
#include "ui/pages/QXPage.h"

// Reports another player, for one of several reasons.
class ReportPage : public QXPage {
 public:
  using Parameter = ChatReportInfoData;
  static Parameter Sample() {
    return {.reportedPlayerId = 900001, .reportedName = "Nell", .reportedChat = "Cheap gold!"};
  }

  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void OnReport();

  Ui<Text> reportedName{this, "reportedName"};
  UiList<Toggle> reasons{this, "reasons", 6};
  Ui<InputField> reasonContent{this, "reasonContent"};
  Ui<Button> OKBtn{this, "OKBtn", &ReportPage::OnReport};
};
