#pragma once
#include <optional>

#include "framework/log/LogFile.h"
#include "framework/log/LogMessage.h"

// Takes records from any thread without making it wait. One thread passes the game's own to the engine's log, another
// writes the files, where the configuration wants files.
class LogManager {
 public:
  static LogManager& Instance();
  LogManager();
  ~LogManager();

  void AddMessage(LogMessage message);          // of the game's own channels
  void AddMessageForDebug(LogMessage message);  // of the engine's log: for the files only
  std::optional<std::string> GetLogFile();      // all so far, as a copy for upload

  void SetCacheSize(int size) { maxSize = size; }
  bool IsHaveOutOfCacheSizeWarning() const { return lastWarningTime > 0; }
  int64_t GetLastOutOfCacheSizeWarningTime() const { return lastWarningTime; }  // ticks, on the player's clock face

 private:
  struct Queue {
    std::mutex lock;
    std::deque<LogMessage> messages;

    bool Add(LogMessage message, size_t most);
    std::vector<LogMessage> Take(size_t most);
  };

  Queue queue, printQueue;
  std::atomic<int> maxSize = 100;
  std::atomic<int64_t> lastWarningTime = 0;

  std::mutex fileLock;
  std::optional<LogFile> logFile;  // where logs are collected

  std::mutex stopLock;
  std::condition_variable stopping;
  bool stopped = false;
  std::thread logThread, logPrintThread;

  bool Pause(std::chrono::milliseconds time);  // false once the manager stops
  void PassOn();
  void Print(size_t most);
};
