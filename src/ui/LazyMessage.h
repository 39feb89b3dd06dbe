#pragma once
#include <deque>
#include <limits>
#include <string>

#include "base/Callback.h"

enum class TableType { TableText, TableTextFullContent, TableTextModule };  // a key, the text itself, a module's key

// Tips that come in bursts: one at a time, and none twice while it waits. Its owner steps it.
class LazyMessage {
 public:
  void PushMessage(std::string content, TableType readTableType, bool isSystemError = false);
  void PushDebugMessage(std::string message);
  void Update();
  void Clear();

  struct Message {
    std::string content;
    TableType tableType = TableType::TableText;
    bool isSystemError = false;

    bool operator==(const Message&) const = default;
    std::string Text() const;
  };
  const std::deque<Message>& Waiting() const { return messageList; }

  static constexpr size_t mostWaiting = 50;  // the tips of a flood are dropped
  float IntevalTime = 2;                     // seconds between two tips
  Callback<void()> FinishCallback;           // once, when no tip is left

 private:
  std::deque<Message> messageList;
  std::deque<std::string> debugMessageList;
  static constexpr double never = std::numeric_limits<double>::lowest();
  double lastMessageTime = never, lastDebugMessageTime = never;
};
