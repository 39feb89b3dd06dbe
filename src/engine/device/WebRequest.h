#pragma once
#include "base/Callback.h"

enum class Flow { GoOn, Pause, Stop };

// What to ask a web server for: `WebAsk{.address = url, .method = "PUT", .body = picture}`.
struct WebAsk {
  std::string address;  // http, https, or a file, those of the package too
  std::string method = "GET";
  std::vector<std::pair<std::string, std::string>> headers = {};
  std::string body = {};
  int64_t from = 0;                                    // only the bytes from here on
  float timeout = 0;                                   // seconds for the whole request; 0: as long as it takes
  size_t limit = size_t{256} << 20;                    // a longer answer is refused
  bool bare = false;                                   // no header but these, no proxy, no redirection; HTTP/1.1
  std::function<Flow(std::string_view)> receive = {};  // takes the bytes as they come, on another thread
};

struct WebExchange;

// A request under way. It works on a thread of its own and reports at the start of a frame:
//   WebRequest picture = WebRequest::Get(address);
//   co_await picture;
//   if (picture.Error().empty()) Show(picture.Bytes());
// Goes on when nobody holds it any more. Certificates are always checked.
class WebRequest {
 public:
  WebRequest() = default;
  explicit WebRequest(WebAsk ask, Callback<void(WebRequest&)> whenDone = {});
  static WebRequest Get(std::string address) { return WebRequest(WebAsk{.address = std::move(address)}); }

  explicit operator bool() const { return exchange != nullptr; }
  bool Done() const;

  // Once it is done. Everything but a complete answer with a status of 200 to 299 is an error.
  const std::string& Error() const;  // "" if it went well
  int Status() const;                // of HTTP; 0 without an answer
  const std::string& Bytes() const;
  std::string Header(std::string_view name) const;  // of the answer

  int64_t Received() const;  // so far
  int64_t Total() const;     // as announced; 0 while unknown

  void Resume();  // after `receive` asked for a pause
  void Abort();   // nothing is called or received any more once this returns

  static int UnderWay();  // how many have neither reported nor been aborted

  // Also trusts the authorities in this file, as servers of one's own may need.
  static void Trust(std::string certificates);

 private:
  explicit WebRequest(std::shared_ptr<WebExchange> exchange) : exchange(std::move(exchange)) {}
  static void Report(const std::shared_ptr<WebExchange>& exchange);
  friend class WebThread;

  std::shared_ptr<WebExchange> exchange;
};
