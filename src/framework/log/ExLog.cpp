/*
 * Writes plain lines at once, with an optional channel and colour tag, and hands lines with a
 * level to the LogManager as records. A colour without a code leaves the message untagged.
 */
#include "framework/log/ExLog.h"

#include "framework/log/LogManager.h"

void ExLog::LogV(std::string_view channel, ExLogColor color, std::string_view message) {
  const auto code = LogMessage::GetColor(color);
  Log::Write(Log::Kind::Plain,
             (channel.empty() ? "" : fmt::format("***{}***", channel)) +
                 (code.empty() ? std::string(message) : fmt::format("<color=#{}>{}</color>", code, message)));
}

void ExLog::Add(LogLevel level, std::string_view channel, std::string message) {
  LogManager::Instance().AddMessage(LogMessage::FromGame(level, std::string(channel), std::move(message)));
}
