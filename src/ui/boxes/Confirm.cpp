#include "ui/boxes/Confirm.h"

#include "base/The.h"
#include "engine/nodes/Sleep.h"
#include "engine/routines/Routines.h"
#include "framework/language/LanguageTool.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/boxes/Question.h"
#include "ui/MessageBoxManager.h"

// The question goes with whoever waits for the answer: a routine ends with its page.
Answer::Answer(MessageBox box) {
  const auto asked = std::make_shared<Handle<MessageBoxWindow>>();
  choice = {new int(-1), [asked](const int* chosen) {
              if (*asked) Destroy(&(*asked)->node);
              delete chosen;
            }};
  box.callback = [choice = std::weak_ptr(choice), own = box.callback](int pressed) {
    if (const auto awaited = choice.lock()) *awaited = pressed;
    own(pressed);
  };
  *asked = window = MessageBoxManager::CreateMessageBox(box);
  if (window) window->node.GetOrAdd<Question>().asker = RoutineRun::Asker();
}

void Question::ShowThoseOfAwake() {
  const Node* boxes = MessageBoxManager::ParentOf(MessageBoxManager::Group::Boxes);
  for (Node* box : boxes ? std::vector(boxes->Children()) : std::vector<Node*>()) {
    auto* question = box->Get<Question>();
    if (!question || !question->asker) continue;
    const bool sleeps = The<Sleep>().Holds(*question->asker);
    if (sleeps || question->isHidden) box->SetActive(!sleeps);
    question->isHidden = sleeps;
  }
}

// A box that something else cleared away counts as closed.
bool Answer::Done() const { return !window || window->IsAnswered(); }

Answer Confirm(const std::string& question) {
  constexpr int tip = 1001;
  return Answer({.title = LanguageTool::GetTextNoUpdate(tip), .content = question, .boxType = BoxType::TwoButtom});
}
Answer Confirm(MessageBox box) { return Answer(std::move(box)); }

void Tip(const std::string& text) { MessageBoxManager::CreatePopupWordTip(text); }
