/*
 * Keeps the input of a mood page, its counter, and the emojis and links that arrive as events from
 * the expression panel. A change of the text runs OnInputChanged, which renews the counter and
 * then calls OnInput, where a derived page can follow the text.
 */
#include "features/social_zone/writing/MoodWritingPage.h"

#include "base/Text.h"
#include "features/chat/ExpressionInputLink.h"
#include "features/social_zone/BP3CharacterLimit.h"
#include "features/social_zone/moods/ZoneWriting.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/SocialZoneTools.h"
#include "tables/TableSocialConfig.h"

void MoodWritingPage::OnCreate() {
  BP3CharacterLimit::Set(*moodInput, TableSocialConfig::spaceMoodTextMax);
  moodInput->onChange.Add({this, &MoodWritingPage::OnInputChanged});
  On(CommonEvent::ON_CHAT_INPUT_NEW_EMOJI, &MoodWritingPage::OnNewEmoji);
  On(CommonEvent::ON_CHAT_INPUT_NEW_LINK, &MoodWritingPage::OnNewLink);
  // Shared by the whole program and held from creation to destruction, so closing the page alone
  // does not clear it.
  SocialZoneManager::InputPageIsOpen = true;
  // Called once by hand, so that the counter is filled before the first change.
  OnInputChanged();
}

void MoodWritingPage::DoOpen() {
  QXPage::DoOpen();
  moodInput->Focus();
}

void MoodWritingPage::OnDestroy() { SocialZoneManager::InputPageIsOpen = false; }

void MoodWritingPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  ZoneWriting::CloseExpressions();
}

std::string MoodWritingPage::Typed() const { return SocialZoneTools::TranslateHyperStr(moodInput->GetText()); }

void MoodWritingPage::OnInputChanged() {
  // Counts what stands in the field, not the translated text that Typed returns.
  inputNumText = T("PUBLISHMOOD_INPUT_NUM", text::Length(moodInput->GetText()), TableSocialConfig::spaceMoodTextMax);
  OnInput();
}

void MoodWritingPage::OnNewEmoji(int kind, int id) { ZoneWriting::AddEmoji(*moodInput, kind, id); }
void MoodWritingPage::OnNewLink(const ExpressionInputLink& link) { ZoneWriting::AddLink(*moodInput, link); }
void MoodWritingPage::OnClickEmotion() {
  if (!IsBusy()) ZoneWriting::ToggleExpressions();
}
