#pragma once
#include "data/LoginData.h"
#include "ui/boxes/MessageBoxWindowMultiOpts.h"

namespace msg {
struct SCShowWindow;
}

namespace ForceWindow {
struct Window {
  int windowId = 0;
  std::string title = {}, desc = {};
  int64_t endTime = 0;
  std::vector<WindowOption> options = {};
  int priority = 0;
  int opCode = 0;  // a reply that this window comes in place of
};

// Questions that the server forces on the player, above everything else: the most urgent one first.
class ForceWindowManager : public LoginData {
 public:
  static ForceWindowManager& Instance() { return Data<ForceWindowManager>(); }
  void Listen() override;
  void Reset() override;

  void AddWindow(Window window);
  void SelectOption(int windowId, int optionId);
  void OpenTopWindow();

 private:
  void OnShowWindow(const msg::SCShowWindow& shown);
  bool Show(const Window& window);

  std::vector<Window> windows;
  Handle<MessageBoxWindowMultiOpts> windowObj;
};
}
using ForceWindow::ForceWindowManager;
