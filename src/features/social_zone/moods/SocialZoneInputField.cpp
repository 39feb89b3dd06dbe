/*
 * Runs the comment box of a mood through its open and closed states. A press on the input, on a
 * comment or on the mood's comment button opens it through SetSelectState, and the events that go
 * with these presses let the other boxes close themselves. SetListItemId ties the box to one mood,
 * and curReplyUserId holds whom the text will answer. Sending hands the text and that user to
 * onSendClickCallBack, so the box itself knows nothing of the request.
 */
#include "features/social_zone/moods/SocialZoneInputField.h"

#include "features/chat/Events.h"
#include "features/chat/ExpressionInputLink.h"
#include "features/social_zone/BP3CharacterLimit.h"
#include "features/social_zone/Events.h"
#include "features/social_zone/moods/ZoneWriting.h"
#include "features/social_zone/SocialZoneManager.h"
#include "features/social_zone/SocialZoneTools.h"
#include "framework/events/EventManager.h"
#include "tables/TableSocialConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<SocialZoneInputField> socialZoneInputFieldEntry{"SocialZoneInputField"};

using namespace CommonEvent;

namespace {
// On the input itself, which tells only of what is typed.
struct ChosenListener : Component {
  Callback<void()> onChosen;
  void OnClick(PointerEvent&) override { onChosen(); }
};
}

void SocialZoneInputField::OnCreate() {
  inputField->node.GetOrAdd<ChosenListener>().onChosen = {this, &SocialZoneInputField::OnInputClick};
  BP3CharacterLimit::Set(*inputField, TableSocialConfig::spaceReplyMax);
  On(ON_TESSALY_INPUT_SELECT, &SocialZoneInputField::OnOtherOpened);
  On(ON_TESSALY_COMMENT_CLICK, &SocialZoneInputField::OnCommentClick);
  On(ON_TESSALY_MOOD_COMMENT_BUTTON_CLICK, &SocialZoneInputField::OnCommentButtonClick);
  On(ON_CHAT_INPUT_NEW_EMOJI, &SocialZoneInputField::OnNewEmoji);
  On(ON_CHAT_INPUT_NEW_LINK, &SocialZoneInputField::OnNewLink);
  SetSelectState(false);
}

void SocialZoneInputField::OnDisable() { SetSelectState(false); }

void SocialZoneInputField::SetPlaceholder(const std::string& text) {
  if (const Node* hint = inputField->node.Find("hint")) hint->Get<Text>()->SetText(text);
}

void SocialZoneInputField::SetListItemId(int64_t moodId) {
  if (moodId == listItemId) return;  // what is being written stays, whatever else happens to the mood
  listItemId = moodId;
  curReplyUserId = -1;
  inputField = "";
  SetPlaceholder(T("TESSALY_CLICK_INPUT"));
}

void SocialZoneInputField::SetSelectState(bool open) {
  // The earlier state decides about the expression page: a box that was closed already, as in
  // OnCreate, must not close the page while another box is using it.
  const bool wasOpen = std::exchange(selected, open);
  for (const auto* button : {&sendButton, &backSpaceButton, &emotionButton}) button->SetActive(open);
  if (open) return;
  // Only the text goes here. curReplyUserId and the placeholder stay, and they change together: on
  // a click on a comment, after sending, or with another mood.
  inputField = "";
  if (wasOpen) ZoneWriting::CloseExpressions();
}

void SocialZoneInputField::OnInputClick() {
  SetSelectState(true);
  // The event comes back to this box as well, and OnOtherOpened tells it apart by its pointer.
  EventManager::TriggerEvent(ON_TESSALY_INPUT_SELECT, this);
}

void SocialZoneInputField::OnOtherOpened(SocialZoneInputField* opened) {
  if (opened != this && selected) SetSelectState(false);
}

void SocialZoneInputField::OnCommentClick(const SocialZoneCommentClickMsg& message) {
  // Each box hears of the click. The id finds the right mood, and the second check leaves out a
  // hidden box, as the same mood can stand in a list and on its detail page.
  if (message.listItemId != listItemId || !node.ActiveInTree()) return;
  const msg::Reply& comment = *message.commentData;
  const auto& answered = comment.replierInfo ? comment.replierInfo : comment.beReplierInfo;
  OnInputClick();
  SetPlaceholder(T("TESSALY_INPUTFIELD_REPLY", answered ? answered->name : ""));
  curReplyUserId = comment.replierId;
}

void SocialZoneInputField::OnCommentButtonClick(int64_t moodId) {
  if (!node.ActiveInTree()) return;
  // No ON_TESSALY_INPUT_SELECT is needed on this way: the other boxes hear the same press and
  // close here by themselves.
  if (moodId != listItemId) return SetSelectState(false);
  SetSelectState(true);
  inputField->Focus();
}

// The emoji and link events don't say which input they are for, so only an open box takes them,
// and none does while the input page is open.
bool SocialZoneInputField::TakesExpressions() const { return selected && !SocialZoneManager::InputPageIsOpen; }
void SocialZoneInputField::OnNewEmoji(int kind, int id) {
  if (TakesExpressions()) ZoneWriting::AddEmoji(*inputField, kind, id);
}
void SocialZoneInputField::OnNewLink(const ExpressionInputLink& link) {
  if (TakesExpressions()) ZoneWriting::AddLink(*inputField, link);
}
void SocialZoneInputField::OnClickEmotion() { ZoneWriting::ToggleExpressions(); }

void SocialZoneInputField::OnClickSend() {
  if (!onSendClickCallBack) return;
  const std::string typed = inputField->GetText();
  if (typed.empty()) return Tip(T("TESSALY_PLEASE_INPUT"));
  onSendClickCallBack(curReplyUserId, SocialZoneTools::TranslateHyperStr(typed));
  // The box stays open after sending, but the next text answers nobody until a comment is clicked
  // again.
  inputField = "";
  curReplyUserId = -1;
  SetPlaceholder(T("TESSALY_CLICK_INPUT"));
}
