#pragma once
#include <curl/curl.h>

#include "engine/device/WebRequest.h"

// Both sides of a request. The thread fills in the answer; the main thread reads it once `done` is set.
struct WebExchange {
  WebAsk ask;
  std::string trusted;

  // The thread's own.
  CURL* transfer = nullptr;
  curl_slist* headers = nullptr;
  char reason[CURL_ERROR_SIZE] = "";

  // The answer.
  std::string error, bytes;
  int status = 0;
  bool isUntrusted = false;                                   // the other end could not prove who it is
  std::vector<std::pair<std::string, std::string>> answered;  // names in lower case
  std::atomic<int64_t> received = 0, total = 0;

  std::mutex receiving;  // held while bytes are handed on
  bool aborted = false;  // under `receiving`
  std::atomic<bool> resume = false;

  // The main thread's own.
  bool done = false;
  Callback<void(WebRequest&)> whenDone;
};

// Runs all transfers side by side on one thread.
class WebThread {
 public:
  WebThread();
  ~WebThread();

  void Begin(std::shared_ptr<WebExchange> exchange);
  void Wake() { curl_multi_wakeup(transfers); }

 private:
  using Exchange = std::shared_ptr<WebExchange>;

  void Run();
  void Start(const Exchange& exchange);
  void ReadLocalFile(const Exchange& exchange);
  void Care();
  void Finish(CURL* transfer, CURLcode code);
  void Remove(WebExchange& exchange);

  CURLM* transfers;
  std::mutex lock;
  std::vector<Exchange> coming;
  bool ending = false;
  std::vector<Exchange> running;  // the thread's own
  std::thread thread;
};
