#include "features/partners/invitations/PartnerMessagePage.h"

#include "base/Text.h"
#include "protocol/partner.h"
#include "tables/TableConfig.h"

static PageClass<PartnerMessagePage> partnerMassagePageEntry{"PartnerMassagePage", PopUp};
static Class<PartnerTextLimit> partnerTextLimitEntry{"PartnerTextLimit"};

void PartnerTextLimit::OnFrame() {
  const size_t most = static_cast<size_t>(std::max(TableConfig::partnerLeaveMessageLenth, 0));
  const std::string typed = textCont->GetText();
  const size_t length = text::Length(typed);
  if (length > most) textCont = std::string(text::Cut(std::string_view(typed), 0, most));
  textShow = fmt::format("{}/{}", std::min(length, most), most);
}

void PartnerMessagePage::DoOpen() {
  QXPage::DoOpen();
  inputField = "";
}

void PartnerMessagePage::OnClickConfirmBtn() {
  const std::string typed = inputField->GetText();
  if (typed.empty()) return Tip(T("pleaseEnterSomething"));
  Ask(msg::CSPartnerLeaveMessage{.leaveMessage = typed});
  Close();
}
