#include "ui/boxes/ConfirmOnce.h"

#include "tables/TableTextBlo.h"
#include "ui/boxes/PromptWindows.h"
#include "ui/MessageBoxManager.h"

OnceAnswer ConfirmOnce(bool& silenced, const std::string& title, const std::string& question,
                       const std::string& tickKey, Tick tick) {
  using Choice = OnceAnswer::Choice;
  auto choice = std::make_shared<Choice>(silenced ? Choice::Yes : Choice::None);
  if (!silenced) {
    MessageBoxManager::CreateTogglePromptMessageBox(title, question, T(tickKey), false,
                                                    [=, &silenced](MessageBoxButtonType pressed, bool isTicked) {
                                                      const bool isYes = pressed == MessageBoxButtonType::Ok;
                                                      silenced |= isTicked && (isYes || tick == Tick::Counts);
                                                      *choice = isYes ? Choice::Yes : Choice::No;
                                                    });
  }
  return OnceAnswer(choice);
}
