#include "engine/device/WebRequest.h"

#include "base/The.h"
#include "engine/device/WebThread.h"

namespace {
struct Trusted {
  std::string certificates;
};
struct Requests {
  int underWay = 0;
};
}

int WebRequest::UnderWay() { return The<Requests>().underWay; }

static std::string_view Host(std::string_view address) {
  const size_t begin = address.find("://");
  return begin == address.npos ? address : address.substr(0, address.find_first_of("/?#", begin + 3));
}

void WebRequest::Trust(std::string certificates) { The<Trusted>().certificates = std::move(certificates); }

WebRequest::WebRequest(WebAsk ask, Callback<void(WebRequest&)> whenDone) : exchange(std::make_shared<WebExchange>()) {
  exchange->ask = std::move(ask);
  exchange->whenDone = std::move(whenDone);
  exchange->trusted = The<Trusted>().certificates;
  ++The<Requests>().underWay;
  The<WebThread>().Begin(exchange);
}

void WebRequest::Report(const std::shared_ptr<WebExchange>& exchange) {
  if (exchange->done) return;
  exchange->done = true;
  --The<Requests>().underWay;
  exchange->ask.receive = {};
  if (exchange->isUntrusted) Log::Error("{} is not trusted: {}", Host(exchange->ask.address), exchange->error);
  WebRequest request(exchange);
  std::exchange(exchange->whenDone, {})(request);
}

bool WebRequest::Done() const { return exchange && exchange->done; }

namespace {
const WebExchange& Finished(const std::shared_ptr<WebExchange>& exchange) {
  if (!exchange || !exchange->done) throw InvalidOperation("the request is not done yet");
  if (!exchange->aborted) return *exchange;
  static WebExchange aborted;  // the thread may still write to the real one
  aborted.error = "aborted";
  return aborted;
}
}

const std::string& WebRequest::Error() const { return Finished(exchange).error; }
int WebRequest::Status() const { return Finished(exchange).status; }
const std::string& WebRequest::Bytes() const { return Finished(exchange).bytes; }

std::string WebRequest::Header(std::string_view name) const {
  const auto isNamed = [&](const auto& header) {
    return std::ranges::equal(header.first, name, {}, {}, [](unsigned char c) { return std::tolower(c); });
  };
  const auto& answered = Finished(exchange).answered;
  const auto found = std::ranges::find_if(answered, isNamed);
  return found == answered.end() ? "" : found->second;
}

int64_t WebRequest::Received() const { return exchange ? exchange->received.load() : 0; }
int64_t WebRequest::Total() const { return exchange ? exchange->total.load() : 0; }

void WebRequest::Resume() {
  if (!exchange || exchange->done) return;
  exchange->resume = true;
  The<WebThread>().Wake();
}

void WebRequest::Abort() {
  if (!exchange || exchange->done) return;
  exchange->done = true;
  --The<Requests>().underWay;
  {
    const std::lock_guard hold(exchange->receiving);
    exchange->aborted = true;
    exchange->ask.receive = {};  // closes the file that it may write to
  }
  The<WebThread>().Wake();
}
