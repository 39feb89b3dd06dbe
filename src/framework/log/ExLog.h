/*
 * Offers two ways into the log. The short LogV overloads fill in an empty channel or no colour and
 * end in the one that writes directly; Log, LogWarning and LogError format their text and give it
 * with a level to Add, which queues it.
 */
#pragma once
#include "base/Format.h"
#include "framework/log/LogMessage.h"

// The game's own log. A line may name its channel (see LogChannel); patterns are those of texts, "{0}".
class ExLog {
 public:
  // At once, and to the engine's log alone.
  static void LogV(std::string_view message) { LogV("", ExLogColor::None, message); }
  static void LogV(std::string_view channel, std::string_view message) { LogV(channel, ExLogColor::None, message); }
  // An ExLogColor does not convert to a string, so a colour in first place cannot be taken for a
  // channel.
  static void LogV(ExLogColor color, std::string_view message) { LogV("", color, message); }
  static void LogV(std::string_view channel, ExLogColor color, std::string_view message);

  // The text is formatted in the calling thread before it is queued, so the arguments need not
  // outlive the call. That work is done even if the queue then refuses the record.
  template <class... A>
  static void Log(std::string_view channel, std::string_view pattern, const A&... arguments) {
    Add(LogLevel::Info, channel, text::Format(pattern, arguments...));
  }
  template <class... A>
  static void LogWarning(std::string_view channel, std::string_view pattern, const A&... arguments) {
    Add(LogLevel::Warning, channel, text::Format(pattern, arguments...));
  }
  // An error record gets a stack trace whatever the configuration says.
  template <class... A>
  static void LogError(std::string_view channel, std::string_view pattern, const A&... arguments) {
    Add(LogLevel::Error, channel, text::Format(pattern, arguments...));
  }

 private:
  static void Add(LogLevel level, std::string_view channel, std::string message);
};

// Channels of the game's log.
namespace LogChannel {
// Channels are plain strings, and nothing checks that a given one stands in this list.
inline constexpr const char *SDKLogin = "SDKLogin", *SDKCharge = "SDKCharge", *SDKBridge = "SDKBridge",
                            *AssetManager = "AssetManager", *Audio = "Audio", *Rendering = "Rendering",
                            *ShaderPreLoad = "ShaderPreLoad", *UI = "UI", *Scene = "Scene", *Plot = "Plot",
                            *Dialog = "Dialog", *Npc = "Npc", *UnionFight = "UnionFight", *Task = "Task",
                            *AutoChess = "AutoChess", *Story = "Story", *WarChessCopy = "WarChessCopy",
                            *CatchAction = "CatchAction";
}
