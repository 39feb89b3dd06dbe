#pragma once
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

struct ExpressionInputLink;

// What the pages share on which the player writes a mood: the input with its counter, and emojis and links for it.
class MoodWritingPage : public QXPage {
 public:
  void OnCreate() override;
  void OnDestroy() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;

 protected:
  virtual void Publish() = 0;
  virtual bool IsBusy() const { return false; }
  virtual void OnInput() {}
  std::string Typed() const;  // as it is sent

  Ui<InputField> moodInput{this, "moodInput"};

 private:
  void OnInputChanged();
  void OnNewEmoji(int kind, int id);
  void OnNewLink(const ExpressionInputLink& link);
  void OnClickEmotion();

  Ui<Text> inputNumText{this, "inputNumText"};
  Ui<Button> emotionButton{this, "emotionButton", &MoodWritingPage::OnClickEmotion};
  Ui<Button> publishBtn{this, "publishBtn", &MoodWritingPage::Publish};
};
