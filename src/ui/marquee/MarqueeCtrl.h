#pragma once
#include "framework/core/Singleton_Plano.h"
#include "protocol/system.h"

class Node;

// Announcements that wait for their strip, the most urgent first. One is shown at a time.
class MarqueeQueue : public Object {
 public:
  void AddMessage(const msg::SystemMessage& message) {
    InsertMessage(message);
    TrimMessage();
  }
  void InsertMessage(const msg::SystemMessage& message);
  void TrimMessage();  // beyond the most that wait, the oldest of the least urgent goes
  void Update();       // once a frame
  void RollMessageStart();
  void Clear() { messageList.clear(); }
  const std::deque<msg::SystemMessage>& Waiting() const { return messageList; }

  static constexpr size_t MAX_LIST_COUNT = 50;

 protected:
  virtual Node* MakeStrip(Node& parent) const = 0;
  virtual Node* ParentFor(const msg::SystemMessage& message) const = 0;  // none: it is not shown

 private:
  std::deque<msg::SystemMessage> messageList;
  Handle<Node> messagePanel;
};

class MarqueeCtrl : public MarqueeQueue {
 public:
  static MarqueeCtrl& Instance() { return The<MarqueeCtrl>(); }

 private:
  Node* MakeStrip(Node& parent) const override;
  Node* ParentFor(const msg::SystemMessage& message) const override;  // players are heard in town only
};

class MarqueeMedalCtrl : public MarqueeQueue {
 public:
  static MarqueeMedalCtrl& Instance() { return The<MarqueeMedalCtrl>(); }

 private:
  Node* MakeStrip(Node& parent) const override;
  Node* ParentFor(const msg::SystemMessage& message) const override;
};
