/*
 * Takes a message for the partners' board and sends it on confirmation, closing without waiting
 * for a reply. Meanwhile PartnerTextLimit trims and counts the text on each frame.
 */
#include "features/partners/invitations/PartnerMessagePage.h"

#include "base/Text.h"
#include "framework/tools/ClassExtend.h"
#include "protocol/partner.h"
#include "tables/TableConfig.h"

static PageClass<PartnerMessagePage> partnerMassagePageEntry{"PartnerMassagePage", PopUp};
static Class<PartnerTextLimit> partnerTextLimitEntry{"PartnerTextLimit"};

void PartnerTextLimit::OnFrame() {
  // A negative setting becomes 0 before the cast; as a size_t, -1 would be a huge limit.
  const size_t most = static_cast<size_t>(std::max(TableConfig::partnerLeaveMessageLenth, 0));
  const std::string typed = textCont->GetText();
  std::string_view kept = text::Cut(std::string_view(typed), 0, most);
  while (UnitsOf(kept) > most) kept = text::Cut(kept, 0, text::Length(kept) - 1);
  // Written back only if something was cut, so the field is left alone during normal typing.
  if (kept.size() < typed.size()) textCont = std::string(kept);
  textShow = fmt::format("{}/{}", UnitsOf(kept), most);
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
