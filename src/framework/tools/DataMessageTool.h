#pragma once
#include "base/Any.h"
#include "base/Callbacks.h"

// A bus of its own for messages about data by number; 1 asks the red points to look again.
class DataMessageTool {
 public:
  using DataMessageHandler = Callback<void(const Any& factor)>;

  static void AddHandler(int messageType, DataMessageHandler handler);
  static void RemoveHandler(int messageType, const DataMessageHandler& handler);  // the last equal one
  static void AddMessage(int message, const Any& factor = {});                    // heard within the call
  static void CleanAllHandler();

 private:
  std::unordered_map<int, Callbacks<const Any&>> handlers;
};
