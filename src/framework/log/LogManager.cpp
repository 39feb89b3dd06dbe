/*
 * Moves records through two bounded queues. AddMessage fills the first, which logThread passes to
 * the engine's log, and, where files are kept, the second, which logPrintThread appends to the
 * LogFile. Both threads work and then sleep in Pause until the destructor sets stopped. GetLogFile
 * empties the file queue itself, so that the copy is up to date.
 */
#include "framework/log/LogManager.h"

#include "base/The.h"
#include "framework/log/LogPrinterConfig.h"
#include "framework/time/ServerTimerTool.h"

using namespace std::chrono_literals;

static constexpr size_t mostInFileQueue = 10'000;  // a source that never rests would fill the memory

LogManager& LogManager::Instance() { return The<LogManager>(); }

LogManager::LogManager() {
  if (LogPrinterConfig::GetInstance().needCollectLog) logFile.emplace();
  // A LogFile that failed to set up is dropped before any thread starts. From then on logFile is
  // tested without a lock, so it must not be set or reset later.
  if (logFile && !logFile->IsInit()) logFile.reset();
  logThread = std::thread([this] {
    do PassOn();
    while (Pause(30ms));
  });
  if (!logFile) return;
  logPrintThread = std::thread([this] {
    do Print(50);
    while (Pause(300ms));
  });
}

LogManager::~LogManager() {
  {
    // Pause tests the flag under the same lock, so the wake-up cannot slip in between its test and
    // its wait.
    std::lock_guard guard(stopLock);
    stopped = true;
  }
  stopping.notify_all();
  logThread.join();
  if (!logFile) return;
  logPrintThread.join();
  Print(mostInFileQueue);
}

bool LogManager::Pause(std::chrono::milliseconds time) {
  std::unique_lock guard(stopLock);
  return !stopping.wait_for(guard, time, [this] { return stopped; });
}

bool LogManager::Queue::Add(LogMessage message, size_t most) {
  std::lock_guard guard(lock);
  if (messages.size() >= most) return false;
  messages.push_back(std::move(message));
  return true;
}

std::vector<LogMessage> LogManager::Queue::Take(size_t most) {
  std::lock_guard guard(lock);
  const auto count = std::min(most, messages.size());
  std::vector<LogMessage> taken(std::make_move_iterator(messages.begin()),
                                std::make_move_iterator(messages.begin() + count));
  messages.erase(messages.begin(), messages.begin() + count);
  return taken;
}

void LogManager::AddMessage(LogMessage message) {
  // The queue gets a copy, which leaves the original to be moved into the file queue. A record
  // refused here does not reach the files either.
  if (!queue.Add(message, maxSize)) {
    lastWarningTime = Date::FromUnix(ServerTimerTool::ClientJavaTime()).Ticks();
  } else if (logFile) {
    printQueue.Add(std::move(message), mostInFileQueue);
  }
}

void LogManager::AddMessageForDebug(LogMessage message) {
  if (logFile) printQueue.Add(std::move(message), mostInFileQueue);
}

void LogManager::PassOn() {
  static constexpr Log::Kind kinds[] = {Log::Kind::Error, Log::Kind::Warning, Log::Kind::Plain};
  for (const auto& message : queue.Take(5)) {
    Log::Print(kinds[static_cast<int>(message.logLevel)], message.ToMessage());
  }
}

void LogManager::Print(size_t most) {
  // Held over both taking and writing, so that batches of two callers cannot land in the file in
  // the wrong order.
  std::lock_guard guard(fileLock);
  std::string lines;
  for (const auto& message : printQueue.Take(most)) lines += message.ToFileMessage();
  logFile->WriteToLogFile(lines);
}

std::optional<std::string> LogManager::GetLogFile() {
  if (!logFile) return {};
  // Print locks fileLock itself, so it has to run before the guard below; a std::mutex cannot be
  // locked twice by one thread.
  Print(mostInFileQueue);
  std::lock_guard guard(fileLock);
  return logFile->GetUploadFile();
}
