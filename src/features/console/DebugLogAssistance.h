#pragma once
#include "framework/core/Singleton_Plano.h"

class DebugLogRoot;

// What developers want to see in the game itself, each entry with the calls that led to it. Kept only while a
// DebugLogRoot shows it.
class DebugLogAssistance : public Singleton_Plano<DebugLogAssistance> {
 public:
  struct LogInfo {
    std::string logInfo, stackInfo;
  };

  void LinkDebugLogRoot(DebugLogRoot& root);
  void UnLinkDebugLogRoot();
  void Clear() { logList.clear(); }

  void Log(std::string_view logType, const std::vector<std::string>& logs);
  void ShowStack(int index) const;
  const std::deque<LogInfo>& LogList() const { return logList; }

 private:
  static constexpr size_t mostEntries = 2000;  // the oldest go first
  size_t count = 0;
  Handle<DebugLogRoot> debugRoot;
  std::deque<LogInfo> logList;
};
