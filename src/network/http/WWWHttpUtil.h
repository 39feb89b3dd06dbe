#pragma once
#include "network/http/HTTPManager.h"

// Asks the game server over HTTP without anybody waiting for it: any number of requests side by side.
class WWWHttpUtil {
 public:
  ~WWWHttpUtil() { StopAll(); }
  void SetServerAddress(std::string address) { serverAddress = std::move(address); }
  void Send(const Message& message, HttpHandler handler);
  void StopAll();  // no handler is called any more
  void Reset();

 private:
  void Finish(WebRequest& transfer, const HttpHandler& handler);

  std::string serverAddress;
  std::vector<WebRequest> running;
};
