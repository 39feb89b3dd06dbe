#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"

enum class ChatType;

// One phrase of the quick talk: a button that sends it, or a field in which it is reworded.
class TalkItem : public Component {
 public:
  void SetText(const std::string& content, ChatType channel);
  void SetInput(bool isOpen);
  const std::string& GetInputText() const { return inputText->GetText(); }
  void OnCreate() override { inputText->onChange.Add({this, &TalkItem::SetInputLimit}); }

  Callback<void()> lpfnOnClickText;  // after each tap, sent or not

 private:
  void Send();
  void SetInputLimit(const std::string& typed);

  Ui<Button> sendBtn{this, "sendBtn", &TalkItem::Send};
  Ui<Text> text{this, "text"};
  Ui<InputField> inputText{this, "inputText"};
  ChatType type{};
};
