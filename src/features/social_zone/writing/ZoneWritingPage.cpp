#include "features/social_zone/writing/ZoneWritingPage.h"

#include "features/chat/Events.h"
#include "features/chat/ExpressionInputLink.h"
#include "features/social_zone/BP3CharacterLimit.h"
#include "features/social_zone/moods/ZoneWriting.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/SocialZoneTools.h"
#include "framework/tools/ClassExtend.h"
#include "tables/TableSocialConfig.h"

void ZoneWritingPage::OnCreate() {
  BP3CharacterLimit::Set(*moodInput, MostLetters());
  moodInput->onChange.Add({this, &ZoneWritingPage::OnInputChanged});
  On(CommonEvent::ON_CHAT_INPUT_NEW_EMOJI, &ZoneWritingPage::OnNewEmoji);
  On(CommonEvent::ON_CHAT_INPUT_NEW_LINK, &ZoneWritingPage::OnNewLink);
  SocialZoneManager::InputPageIsOpen = true;
  OnInputChanged();
}

void ZoneWritingPage::DoOpen() {
  QXPage::DoOpen();
  moodInput->Focus();
}

void ZoneWritingPage::OnDestroy() { SocialZoneManager::InputPageIsOpen = false; }

void ZoneWritingPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  ZoneWriting::CloseExpressions();
}

int ZoneWritingPage::MostLetters() const { return TableSocialConfig::spaceMoodTextMax; }
std::string ZoneWritingPage::Typed() const { return SocialZoneTools::TranslateHyperStr(moodInput->GetText()); }

void ZoneWritingPage::OnInputChanged() {
  inputNumText = T("PUBLISHMOOD_INPUT_NUM", UnitsOf(moodInput->GetText()), MostLetters());
  OnInput();
}

void ZoneWritingPage::OnNewEmoji(int kind, int id) { ZoneWriting::AddEmoji(*moodInput, kind, id); }
void ZoneWritingPage::OnNewLink(const ExpressionInputLink& link) { ZoneWriting::AddLink(*moodInput, link); }
void ZoneWritingPage::OnClickEmotion() {
  if (!IsBusy()) ZoneWriting::ToggleExpressions();
}
