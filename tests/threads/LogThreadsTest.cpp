/*
 * Lets four threads write 200 messages each while the test thread keeps delivering and asking for
 * the log file, then counts the messages in that file. The configuration is set before the manager
 * is first used, and the cache is sized for all 800 messages.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include "base/Log.h"
#include "base/The.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "framework/config/ConfigureTool.h"
#include "framework/log/LogManager.h"

// Whoever logs, and from whichever thread, finds each of their lines in the file.
TEST(LogThreadsTest, EveryLineOfEveryThreadIsKept) {
  constexpr int threads = 4, lines = 200;
  // The process id keeps test runs at the same time out of each other's folder.
  const std::string folder = testing::TempDir() + fmt::format("log_threads_{}", getpid());
  ThePaths().cache = folder;
  ConfigureTool::LoadText("LogNeedCollect=1\nLogCollectLevel=3\nLogCollectFrom=3\nLogNeedPrintTrace=0");
  auto& manager = LogManager::Instance();
  manager.SetCacheSize(threads * lines);
  {
    // The jthreads are joined where this block ends, so the Deliver and GetLogFile after it come
    // when no writer is left.
    std::vector<std::jthread> writers;
    for (int i = 0; i < threads; ++i) {
      writers.emplace_back([&manager] {
        for (int line = 0; line < lines; ++line) {
          manager.AddMessageForDebug(LogMessage::FromEngine(Log::Kind::Plain, "a line"));
          if (line % 20 == 0) Log::Info("on the way");
        }
      });
    }
    // Asks for the file while the writers are busy, since a message could get lost between two
    // such calls.
    for (int i = 0; i < 20; ++i) {
      Log::Deliver();
      (void)manager.GetLogFile();
    }
  }
  Log::Deliver();
  const auto file = manager.GetLogFile();
  ASSERT_TRUE(file);
  const std::string text = ReadFile(*file).value_or("");
  int found = 0;
  for (size_t at = text.find("a line"); at != text.npos; at = text.find("a line", at + 1)) ++found;
  EXPECT_EQ(found, threads * lines);
  EndRun();
  std::filesystem::remove_all(folder);
}
