#pragma once
#include "engine/widgets/InputField.h"
#include "ui/pages/QXPage.h"

struct ExpressionInputLink;

// What the pages share on which the player writes something: the input with its counter, and emojis and links for it.
class ZoneWritingPage : public QXPage {
 public:
  void OnCreate() override;
  void OnDestroy() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;

 protected:
  virtual void Publish() = 0;
  virtual bool IsBusy() const { return false; }
  virtual int MostLetters() const;  // wide ones count twice
  virtual void OnInput() {}
  std::string Typed() const;  // as it is sent

  Ui<InputField> moodInput{this, "moodInput"};

 private:
  void OnInputChanged();
  void OnNewEmoji(int kind, int id);
  void OnNewLink(const ExpressionInputLink& link);
  void OnClickEmotion();

  Ui<Text> inputNumText{this, "inputNumText"};
  Ui<Button> emotionButton{this, "emotionButton", &ZoneWritingPage::OnClickEmotion};
  Ui<Button> publishBtn{this, "publishBtn", &ZoneWritingPage::Publish};
};
