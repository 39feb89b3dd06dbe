#pragma once
#include "base/Date.h"
#include "base/Log.h"

enum class LogLevel { Error, Warning, Info };

enum class ExLogColor {
  None,
  Aqua,
  Black,
  Blue,
  Brown,
  Cyan,
  Darkblue,
  Fuchsia,
  Green,
  Grey,
  Lightblue,
  Lime,
  Magenta,
  Maroon,
  Navy,
  Olive,
  Orange,
  Purple,
  Red,
  Silver,
  Teal,
  White,
  Yellow
};

// One record on its way to the log.
struct LogMessage {
  enum class Source { Game, Engine };

  LogLevel logLevel = LogLevel::Info;
  std::string channel{}, content{}, stackTrace{};
  Date time;  // on the player's clock face
  Source source = Source::Game;

  static LogMessage FromGame(LogLevel level, std::string channel, std::string content);
  static LogMessage FromEngine(Log::Kind kind, std::string content);

  std::string ToMessage() const;      // as the engine's log shows it
  std::string ToFileMessage() const;  // with its line end; "" where the settings leave it out

  static std::string_view GetColor(ExLogColor color);  // "rrggbbaa"
};
