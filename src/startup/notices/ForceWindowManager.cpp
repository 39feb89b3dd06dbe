#include "startup/notices/ForceWindowManager.h"

#include "network/NetworkDriver.h"
#include "network/Talk.h"
#include "protocol/player.h"
#include "ui/MessageBoxManager.h"

static const LoginDataEntry<ForceWindowManager> forceWindowManagerEntry;

void ForceWindowManager::Listen() { On(&ForceWindowManager::OnShowWindow); }

// What was asked of one account must not be shown to the next.
void ForceWindowManager::Reset() {
  windows.clear();
  OpenTopWindow();
}

void ForceWindowManager::OnShowWindow(const msg::SCShowWindow& shown) {
  Window window{shown.windowId, shown.title, shown.desc, shown.endTime, {}, shown.priority, shown.opCode};
  for (const auto& option : shown.options) window.options.push_back({option->text, option->optionId});
  AddWindow(std::move(window));
}

void ForceWindowManager::AddWindow(Window window) {
  windows.push_back(std::move(window));
  std::ranges::stable_sort(windows, std::greater(), &Window::priority);
  OpenTopWindow();
}

void ForceWindowManager::OpenTopWindow() {
  while (!windows.empty() && !Show(windows.front())) windows.erase(windows.begin());
  if (windows.empty() && windowObj) std::exchange(windowObj, nullptr)->Close(true);
}

// One that cannot be answered would lock the player out for good.
bool ForceWindowManager::Show(const Window& window) {
  if (window.opCode > 0) NetworkDriver::Instance().OnReceiveExceptMsgIdsInSocketController(window.opCode);
  if (!windowObj) {
    windowObj = MessageBoxManager::MakeBox<MessageBoxWindowMultiOpts>(
        MessageBoxManager::PathOf("MessageBoxWindowMultiOpts"), MessageBoxManager::Group::FatalBoxes);
  }
  if (!windowObj || window.options.empty() || window.options.size() > windowObj->MostOptions()) {
    Log::Error("the window {} with {} options cannot be shown", window.windowId, window.options.size());
    return false;
  }
  const auto answer = [this, id = window.windowId](int optionId) { SelectOption(id, optionId); };
  windowObj->Init(window.title, window.desc, answer, window.options);
  return true;
}

void ForceWindowManager::SelectOption(int windowId, int optionId) {
  const auto window = std::ranges::find(windows, windowId, &Window::windowId);
  if (window == windows.end()) return;
  windows.erase(window);
  Tell(msg::CSCheckWindowOption{.windowId = windowId, .optionId = optionId});
  OpenTopWindow();
}
