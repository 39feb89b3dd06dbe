#include "framework/tools/DataMessageTool.h"

#include "base/Log.h"
#include "base/The.h"

void DataMessageTool::AddHandler(int messageType, DataMessageHandler handler) {
  The<DataMessageTool>().handlers[messageType].Add(std::move(handler));
}

void DataMessageTool::RemoveHandler(int messageType, const DataMessageHandler& handler) {
  auto& handlers = The<DataMessageTool>().handlers;
  const auto found = handlers.find(messageType);
  if (found != handlers.end()) found->second.Remove(handler);
}

void DataMessageTool::AddMessage(int message, const Any& factor) {
  const auto& handlers = The<DataMessageTool>().handlers;
  const auto found = handlers.find(message);
  if (found == handlers.end() || found->second.Count() == 0) return Log::Warning("{} dont have handler", message);
  found->second(factor);
}

void DataMessageTool::CleanAllHandler() { The<DataMessageTool>().handlers.clear(); }
