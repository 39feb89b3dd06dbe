#pragma once
#include "ui/boxes/MessageBox.h"

class MessageBoxWindow;

// A question that a routine waits for:
//   if (co_await Confirm(T("Delete_mail"))) Ask(msg::CSDeleteMail{.id = id});
class Answer {
 public:
  explicit Answer(MessageBox box);
  bool Done() const;
  bool Take() const { return *choice == 1; }  // whether the player confirmed

 private:
  std::shared_ptr<int> choice = std::make_shared<int>(-1);
  Handle<MessageBoxWindow> window;
};

Answer Confirm(const std::string& question);
Answer Confirm(MessageBox box);  // with other buttons, a count-down and so on

void Tip(const std::string& text);  // floats up and fades
