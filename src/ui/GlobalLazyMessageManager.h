/*
 * Holds one shared queue of tips: messages and fatal messages are pushed into the same list, and
 * OnFrame drives the Update that shows them.
 */
#pragma once
#include "framework/core/Singleton_Enjin.h"
#include "ui/LazyMessage.h"

// The tips of whoever has no queue of its own.
class GlobalLazyMessageManager : public Singleton_Enjin<GlobalLazyMessageManager> {
 public:
  void CreateGlobalPopTip(std::string message, TableType readTableType = TableType::TableText) {
    queue.PushMessage(std::move(message), readTableType);
  }
  void CreateFatalMessage(std::string message, TableType readTableType = TableType::TableText) {
    // The last argument marks a system error, which Update shows as a fatal tip.
    queue.PushMessage(std::move(message), readTableType, true);
  }
  const LazyMessage& Queue() const { return queue; }
  void Clear() { queue.Clear(); }

  void OnFrame() override { queue.Update(); }

 private:
  LazyMessage queue;
};
