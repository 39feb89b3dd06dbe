/*
 * Fills one row from a mail: icons by its status and gifts, texts through MailData's formatters.
 */
#include "features/mail/MailSVContent.h"

#include "features/mail/MailData.h"

void MailSVContent::Init(const msg::Ref<msg::CommonMailInfo>& mail, bool isSelected, Callback<void(int64_t)> select) {
  mMailInfo = mail;
  mClickSelectAction = std::move(select);
  const bool isNew = mail->status == msg::MailStatus::MAIL_SEALED;
  newIcon->SetActive(isNew);
  rewardIcon->SetActive(MailData::HasRewards(*mail) && mail->status != msg::MailStatus::MAIL_ITEMGATHERED);
  selectedIcon->SetActive(isSelected);
  // The mail's own icon shows only while it is sealed; otherwise, or when it has none, the fixed
  // sprite is used.
  mailIconSpriteKit =
      isNew && !mail->mailIcon.empty() ? std::string_view(mail->mailIcon) : "UI_youjian_item_xinfen_kai";
  title = mail->title;
  sendData = MailData::DateStringYMD(mail->sendTime);
  countdown = MailData::CountdownTimeString(*mail);
}
