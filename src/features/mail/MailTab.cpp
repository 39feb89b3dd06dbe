/*
 * Shows the mailbox out of MailData and keeps only the id of the selected mail. The detail is
 * looked up by that id at each showing, so a mail that has gone leaves the empty panel. Presses
 * send requests through MailData, and the handlers here redraw once the reply has changed the
 * list.
 */
#include "features/mail/MailTab.h"

#include "data/red_points/RedPointTips.h"
#include "features/mail/MailData.h"
#include "features/mail/MailSVContent.h"
#include "features/rewards/GetPageParam.h"
#include "network/Talk.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

static Class<MailTab> mailTabEntry{"MailTab"};
static Class<MailSVContent> mailSVContentEntry{"MailSVContent"};

static MailData& Box() { return MailData::GetMailData(); }

void MailTab::RegistHandler() {
  On([this](const msg::SCGetMailList&) { Refresh(); });
  // Only the rows are drawn again: ShowDetail would stop the sound of the mail being read.
  On([this](const msg::SCUpdateMail&) { ShowRows(); });
  On([this](const msg::SCGetMailItems&) { Refresh(); });
  On([this](const msg::SCDeleteMail&) { ShowAfterDeletion(); });
  On([this](const msg::SCDeleteMailAll&) { ShowAfterDeletion(); });
  On([this](const msg::SCGetMailItemsAll&) {
    Refresh();
    ShowRedPoint(msg::RedPointType::NEW_MAIL, false);
    // MailData has combined these gifts already, hence combineItems is false.
    if (!Box().oneMailsItems.empty())
      OpenPage("GetPage", GetPageParam{.rewardList = Box().oneMailsItems, .combineItems = false});
  });
}

void MailTab::Init() {
  curSelectId = 0;
  MailData::GetMailInfo();
}

void MailTab::Refresh() {
  ShowRows();
  ShowDetail();
}

void MailTab::ShowRows() {
  EmptyText->SetActive(Box().GetMailCount() == 0);
  SVContent.Show(Box().MailDataInfo, [this](MailSVContent& row, const auto& mail) {
    // The lambda captures the tab and not the id, so a row filled later sees the selection of that
    // moment.
    row.Init(mail, mail->id == curSelectId, {this, &MailTab::OnSelectMail});
  });
  MailCountText = fmt::format("{}/{}", Box().GetMailCount(), TableConfig::maxMailCount);
  ReceiveBtn.SetActive(!Box().GetAllMailId().empty());
}

void MailTab::ShowDetail() {
  const auto mail = Box().GetMailInfoByMailId(curSelectId);
  EmetyObj->SetActive(!mail);
  MailDetailObj.SetActive(bool(mail));
  MailDetailObj->Show(mail);
}

// The first mail takes the place of one that is gone.
void MailTab::ShowAfterDeletion() {
  const auto first = Box().GetMailInfoById(0);
  // Only the selection moves here; marking a mail as read is left to OnSelectMail.
  curSelectId = first ? first->id : 0;
  Refresh();
  if (!Box().HasUnread()) ShowRedPoint(msg::RedPointType::NEW_MAIL, false);
}

void MailTab::OnSelectMail(int64_t mailId) {
  const auto mail = Box().GetMailInfoByMailId(mailId);
  if (!mail) return;
  curSelectId = mailId;
  // Must precede the redraw and the test of HasUnread, since both depend on the status it changes.
  if (mail->status == msg::MailStatus::MAIL_SEALED) Box().ReadMail(mailId);
  SVContent.Refresh();
  ShowDetail();
  if (!Box().HasUnread()) ShowRedPoint(msg::RedPointType::NEW_MAIL, false);
}

void MailTab::OnOneReciveMails() {
  if (Box().GetMailItemsAll()) RestAfterPress(*ReceiveBtn);
}

Routine MailTab::DeleteAll() {
  if (Box().GetAllCanDelateMailId().empty()) {
    Tip(T("NoDelateAllMailTip"));
    co_return;
  }
  // DelateAllMail collects the ids anew after the answer, as the list may have changed while the
  // question was open. The button rests only if a request went out.
  if (co_await Confirm(T("delete_all_mail_question")) && Box().DelateAllMail()) RestAfterPress(*DelateBtn);
}
