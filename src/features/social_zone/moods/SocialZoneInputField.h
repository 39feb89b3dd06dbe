#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "features/social_zone/moods/SocialZoneComments.h"

struct ExpressionInputLink;

// Where the player comments on a mood, or answers a comment. One is open at a time; a closed one has forgotten its
// text.
class SocialZoneInputField : public Component {
 public:
  static constexpr bool Sleeps = true;  // what is being written outlasts a talk

  Callback<void(int64_t beReplierId, const std::string& text)> onSendClickCallBack;  // -1: it answers nobody

  void OnCreate() override;
  void OnDisable() override;
  void SetListItemId(int64_t moodId);
  void SetSelectState(bool open);

 private:
  void OnInputClick();
  void OnOtherOpened(SocialZoneInputField* opened);
  void OnCommentClick(const SocialZoneCommentClickMsg& message);
  void OnCommentButtonClick(int64_t moodId);
  void OnNewEmoji(int kind, int id);
  void OnNewLink(const ExpressionInputLink& link);
  void OnClickSend();
  void OnClickBackSpace() { SetSelectState(false); }
  void OnClickEmotion();
  bool TakesExpressions() const;
  void SetPlaceholder(const std::string& text);

  Ui<InputField> inputField{this, "inputField"};
  Ui<Button> sendButton{this, "sendButton", &SocialZoneInputField::OnClickSend};
  Ui<Button> backSpaceButton{this, "backSpaceButton", &SocialZoneInputField::OnClickBackSpace};
  Ui<Button> emotionButton{this, "emotionButton", &SocialZoneInputField::OnClickEmotion};
  int64_t listItemId = 0, curReplyUserId = -1;
  bool selected = false;
};
