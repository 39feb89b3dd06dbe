/*
 * Makes log records and turns them into text. FromGame and FromEngine stamp the time, and FromGame
 * may add a stack; ToMessage gives the short form, ToFileMessage the full one. Only the latter
 * looks at level and source in the configuration, so a record kept out of the files can still
 * reach the engine's log.
 */
#include "framework/log/LogMessage.h"

#include <execinfo.h>

#include "framework/log/LogPrinterConfig.h"
#include "framework/time/ServerTimerTool.h"

namespace {
std::string StackTrace() {
  std::array<void*, 32> frames;
  constexpr int own = 3;  // this, the record and the call that made it
  const int count = backtrace(frames.data(), frames.size());
  // The names are one allocated block, so a single free releases them all. It can be null when
  // memory is short, and then the text stays empty.
  const std::unique_ptr<char*, decltype(&free)> names(backtrace_symbols(frames.data(), count), &free);
  std::string text;
  for (int i = own; names && i < count; ++i) text += fmt::format("{}\n", names.get()[i]);
  return text;
}
}

LogMessage LogMessage::FromGame(LogLevel level, std::string channel, std::string content) {
  // The stack has to be taken here, in the calling thread; later, a log thread would find only its
  // own.
  const bool needsStack = level == LogLevel::Error || LogPrinterConfig::GetInstance().needPrintStackTrace;
  return {.logLevel = level,
          .channel = std::move(channel),
          .content = std::move(content),
          .stackTrace = needsStack ? StackTrace() : "",
          .time = Date::FromUnix(ServerTimerTool::ClientJavaTime())};
}

LogMessage LogMessage::FromEngine(Log::Kind kind, std::string content) {
  // Indexed by the number of the kind, so the order must match that of Log::Kind.
  static constexpr LogLevel levels[] = {LogLevel::Info, LogLevel::Warning, LogLevel::Error};
  return {.logLevel = levels[static_cast<int>(kind)],
          .content = std::move(content),
          .time = Date::FromUnix(ServerTimerTool::ClientJavaTime()),
          .source = Source::Engine};
}

std::string LogMessage::ToMessage() const {
  return channel.empty() ? content : fmt::format("***{}***{}", channel, content);
}

std::string LogMessage::ToFileMessage() const {
  const auto& config = LogPrinterConfig::GetInstance();
  // Error needs level 1, Warning 2 and Info 3. With logLevel 2 and logFrom 2, a warning of the
  // game passes, an info fails because 2 < 3, and an engine record fails because 2 & 1 is 0.
  const int needed = static_cast<int>(logLevel) + 1;
  const int from = source == Source::Engine ? 1 : 2;
  if (config.logLevel < needed || (config.logFrom & from) == 0) return "";

  static constexpr std::string_view tags[] = {"Error: ", "Warning: ", ""};
  std::string line = fmt::format("{}: {}: {}", time.Text("yyyy/MM/dd HH:mm:ss.fff"),
                                 source == Source::Engine ? "Enjin" : "ExLog", tags[static_cast<int>(logLevel)]);
  line += channel.empty() ? content : fmt::format("***{}*** {}", channel, content);
  line += "\r\n";
  if (config.needPrintStackTrace || logLevel == LogLevel::Error) line += stackTrace + "\n";
  return line;
}

std::string_view LogMessage::GetColor(ExLogColor color) {
  static constexpr std::string_view codes[] = {"",         "00ffffff", "000000ff", "0000ffff", "a52a2aff", "00ffffff",
                                               "0000a0ff", "ff00ffff", "0080ffff", "808080ff", "add8e6ff", "00ff00ff",
                                               "ff00ffff", "800000ff", "000080ff", "808000ff", "ffa500ff", "800080ff",
                                               "ff0000ff", "c0c0c0ff", "008080ff", "ffffffff", "ffff00ff"};
  // The codes follow the order of ExLogColor. A negative value becomes a huge index and gets ""
  // like any other beyond the table.
  const auto index = static_cast<size_t>(color);
  return index < std::size(codes) ? codes[index] : "";
}
