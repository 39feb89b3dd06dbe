#include "ui/boxes/Confirm.h"

#include "framework/language/LanguageTool.h"
#include "ui/MessageBoxManager.h"
#include "ui/boxes/MessageBoxWindow.h"

Answer::Answer(MessageBox box) {
  box.callback = [choice = choice, own = box.callback](int pressed) {
    *choice = pressed;
    own(pressed);
  };
  window = MessageBoxManager::CreateMessageBox(box);
}

// A box that something else cleared away counts as closed.
bool Answer::Done() const { return !window || window->IsAnswered(); }

Answer Confirm(const std::string& question) {
  constexpr int tip = 1001;
  return Answer({.title = LanguageTool::GetTextNoUpdate(tip), .content = question, .boxType = BoxType::TwoButtom});
}
Answer Confirm(MessageBox box) { return Answer(std::move(box)); }

void Tip(const std::string& text) { MessageBoxManager::CreatePopupWordTip(text); }
