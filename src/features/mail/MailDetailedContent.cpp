/*
 * Fills the panel for one mail and serves its buttons. Show stores the mail that the button
 * handlers use later, so a mail must have been shown before a press. Taking and deleting only send
 * a request through MailData; the buttons change when the mail is shown again. Playing the mail's
 * sound pauses the background music, and pausedBgm remembers it until the music is resumed.
 */
#include "features/mail/MailDetailedContent.h"

#include "engine/templates/Class.h"
#include "features/mail/MailData.h"
#include "tables/TableTextBlo.h"

static Class<MailDetailedContent> mailDetailedContentEntry{"MailDetailedContent"};

void RestAfterPress(Button& button) {
  button.SetInteractable(false);
  button.CallLater(0.3f, [&button] { button.SetInteractable(true); });
}

void MailDetailedContent::Show(const msg::Ref<msg::CommonMailInfo>& mail) {
  // Comes before the null check, so that showing no mail also ends the sound of the last one.
  StopMailAudio();
  mMailInfo = mail;
  if (!mail) return;
  Title = mail->title;
  Content = mail->content;
  const std::string sender = mail->sender->empty() ? T("MailSenderText") : *mail->sender;
  SenderInfo = fmt::format("{}  {}", sender, MailData::DateStringYMD(mail->sendTime));
  PlayAudioBtn.SetActive(!mail->mailAudo.empty());
  ShowRewards();
}

void MailDetailedContent::ShowRewards() {
  const bool hasRewards = MailData::HasRewards(*mMailInfo);
  const bool isTaken = mMailInfo->status == msg::MailStatus::MAIL_ITEMGATHERED;
  ReceiveBtn.SetActive(hasRewards && !isTaken);
  DeleteBtn.SetActive(!hasRewards || isTaken);
  SVContentParent.SetActive(hasRewards);

  // Gifts come in two forms; the items are turned into ItemBase so that one list of icons can show
  // both.
  CommonIconCreateTools::Items rewards;
  for (const auto& item : mMailInfo->items) {
    rewards.emplace_back(
        msg::ItemBase{.id = item->itemId, .type = item->itemType, .num = item->itemNumber, .guid = item->itemGuid});
  }
  rewards.insert(rewards.end(), mMailInfo->itemBases.begin(), mMailInfo->itemBases.end());
  SVContentParent->RefreshUI(&rewards);
  for (const auto& icon : SVContentParent->Icons()) icon->SetItemGot(isTaken);
}

void MailDetailedContent::OnReceive() {
  MailData::GetRewardItem(mMailInfo->id);
  RestAfterPress(*ReceiveBtn);
}

void MailDetailedContent::OnDelete() {
  MailData::DeleteMail(mMailInfo->id);
  RestAfterPress(*DeleteBtn);
}

void MailDetailedContent::OnPlayAudio() {
  constexpr int channel = 3;
  if (audio) audio->Stop();
  // A second press restarts the sound but doesn't pause again, so each pause is matched by one
  // resume.
  if (!std::exchange(pausedBgm, true)) CommonAudioManager::Instance().PauseBgm();
  const Handle<MailDetailedContent> self{this};
  // The handle covers a panel that is gone by then. A stopped sound leaves the music alone here,
  // as another may have taken its place.
  audio = CommonAudioManager::Instance().PlayAudio("audio/" + mMailInfo->mailAudo, channel, 0, 0, {},
                                                   [self](CommonAudioPlayOperation& begun) {
                                                     if (self && !begun.IsStopped()) self->ResumeBgm();
                                                   });
  RestAfterPress(*PlayAudioBtn);
}

void MailDetailedContent::StopMailAudio() {
  if (const auto playing = std::exchange(audio, nullptr)) playing->Stop();
  ResumeBgm();
}

void MailDetailedContent::ResumeBgm() {
  if (std::exchange(pausedBgm, false)) CommonAudioManager::Instance().ResumeBgm();
}
