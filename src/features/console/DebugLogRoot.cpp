/*
 * Keeps log entries in memory while a DebugLogRoot is linked and draws them as a list. OnStart
 * links the root and OnDestroy unlinks it, which also drops the entries. Log stores an entry and
 * calls the root's SetUp. A click on a row goes by its index to DebugLogAssistance, which hands
 * the stored calls back to the root.
 */
#include "features/console/DebugLogRoot.h"

#include "base/CallStack.h"
#include "features/console/DebugLogAssistance.h"
#include "features/console/LogInfinityCell.h"

static Class<DebugLogRoot> debugLogRootEntry{"DebugLogRoot"};

// --- the entries

void DebugLogAssistance::LinkDebugLogRoot(DebugLogRoot& root) { debugRoot = root; }
// Numbering starts again at (1) for the next root.
void DebugLogAssistance::UnLinkDebugLogRoot() {
  debugRoot = nullptr;
  Clear();
  count = 0;
}

void DebugLogAssistance::Log(std::string_view logType, const std::vector<std::string>& logs) {
  if (!debugRoot || logs.empty() || logType != *debugRoot->logType) return;
  std::string text = fmt::format("({})、{}", ++count, text::Join(logs, ""));
  // This copy has to be made before the next line moves text away.
  std::string calls = text + CallStack().Text();
  logList.push_back({std::move(text), std::move(calls)});
  // The number in the text runs on while the index shifts: after entry 2001, index 0 holds number
  // (2).
  if (logList.size() > mostEntries) logList.pop_front();
  debugRoot->SetUp();
}

void DebugLogAssistance::ShowStack(int index) const {
  if (debugRoot && index >= 0 && index < std::ssize(logList)) debugRoot->ShowStack(logList[index].stackInfo);
}

// --- the page's part

// All of a long entry stands above its calls.
static std::string Short(const std::string& text) {
  // A text of length 90 stays whole; one of 91 is cut to 90 and gets three dots.
  constexpr size_t mostLetters = 90;
  return text::Length(text) > mostLetters ? std::string(text::Cut(std::string_view(text), 0, mostLetters)) + "..."
                                          : text;
}

void DebugLogRoot::OnStart() {
  // One handle is kept, so a root that starts later replaces the one before.
  DebugLogAssistance::Instance().LinkDebugLogRoot(*this);
  button = "开启日志";
}
void DebugLogRoot::OnDestroy() { DebugLogAssistance::Instance().UnLinkDebugLogRoot(); }

void DebugLogRoot::OnClickBtn() {
  bShow = !bShow;
  scrollView->SetActive(bShow);
  button = bShow ? "关闭日志" : "开启日志";
  SetUp();
}

void DebugLogRoot::SetUp() {
  // Entries are still stored while the list is hidden; OnClickBtn calls SetUp on opening to draw
  // them.
  if (!bShow) return;
  logInfinityScrollView.Show(DebugLogAssistance::Instance().LogList(),
                             [](LogInfinityCell& cell, const DebugLogAssistance::LogInfo& entry, int index) {
                               cell.SetItem(index, Short(entry.logInfo));
                               cell.ShowStack = [](int which) { DebugLogAssistance::Instance().ShowStack(which); };
                             });
}

void DebugLogRoot::ShowStack(const std::string& stackInfo) {
  stackObj->SetActive(true);
  stackText = stackInfo;
}
