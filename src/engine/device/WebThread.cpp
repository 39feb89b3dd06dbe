#include "engine/device/WebThread.h"

#include "base/Clock.h"
#include "base/HandOver.h"
#include "engine/device/Files.h"

namespace {
constexpr std::string_view fileScheme = "file://";

bool IsLocal(std::string_view address) { return address.starts_with('/') || address.starts_with(fileScheme); }

// Keeps the answer's headers; those of a redirection are forgotten when the next answer begins.
size_t TakeHeader(char* text, size_t, size_t size, void* self) {
  auto& exchange = *static_cast<WebExchange*>(self);
  std::string_view line(text, size);
  if (line.starts_with("HTTP/")) exchange.answered.clear();
  const size_t colon = line.find(':');
  if (colon == line.npos) return size;
  std::string name(line.substr(0, colon));
  std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
  line.remove_prefix(colon + 1);
  const size_t first = line.find_first_not_of(" \t"), last = line.find_last_not_of(" \t\r\n");
  exchange.answered.emplace_back(name, first == line.npos ? "" : line.substr(first, last - first + 1));
  return size;
}

bool IsSuccess(long status) { return status >= 200 && status < 300; }

// Answers whether to go on.
bool Take(WebExchange& exchange, std::string_view bytes) {
  long status = exchange.status;
  if (exchange.transfer) curl_easy_getinfo(exchange.transfer, CURLINFO_RESPONSE_CODE, &status);
  const std::lock_guard hold(exchange.receiving);
  if (exchange.aborted) return false;
  // The text of an error page is no part of what was asked for.
  if (exchange.ask.receive && IsSuccess(status)) {
    const Flow flow = exchange.ask.receive(bytes);
    if (flow == Flow::Pause && exchange.transfer) curl_easy_pause(exchange.transfer, CURLPAUSE_RECV);
    if (flow == Flow::Stop) exchange.error = "stopped by the receiver";
  } else if (exchange.bytes.size() + bytes.size() > exchange.ask.limit) {
    exchange.error = fmt::format("more than {} bytes", exchange.ask.limit);
  } else {
    exchange.bytes.append(bytes);
  }
  exchange.received += static_cast<int64_t>(bytes.size());
  return exchange.error.empty();
}

size_t TakeBytes(char* bytes, size_t, size_t size, void* self) {
  auto& exchange = *static_cast<WebExchange*>(self);
  try {
    return Take(exchange, {bytes, size}) ? size : 0;
  } catch (const std::exception& error) {  // must not reach the library
    exchange.error = error.what();
    return 0;
  }
}

int TakeProgress(void* self, curl_off_t total, curl_off_t, curl_off_t, curl_off_t) {
  static_cast<WebExchange*>(self)->total = total;
  return 0;
}

void SetMethod(CURL* transfer, const WebAsk& ask) {
  if (ask.method == "GET") return;
  curl_easy_setopt(transfer, CURLOPT_POST, 1L);
  curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, ask.body.data());
  curl_easy_setopt(transfer, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(ask.body.size()));
  if (ask.method != "POST") curl_easy_setopt(transfer, CURLOPT_CUSTOMREQUEST, ask.method.c_str());
}

// What would be added where the sender says nothing.
void LeaveOut(WebExchange& exchange, const std::string& name) {
  const auto& headers = exchange.ask.headers;
  const bool given = std::ranges::any_of(headers, [&](const auto& header) { return header.first == name; });
  if (!given) exchange.headers = curl_slist_append(exchange.headers, (name + ":").c_str());
}

void SetBare(WebExchange& exchange) {
  LeaveOut(exchange, "Accept");
  curl_easy_setopt(exchange.transfer, CURLOPT_PROXY, "");
  curl_easy_setopt(exchange.transfer, CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_1_1);
}

void SetUp(WebExchange& exchange) {
  CURL* transfer = exchange.transfer;
  const WebAsk& ask = exchange.ask;
  exchange.headers = curl_slist_append(nullptr, "Expect:");  // some servers never answer to it
  for (const auto& [name, value] : ask.headers) {
    // An empty value needs a semicolon, or the header would be left out.
    const std::string line = value.empty() ? name + ";" : name + ": " + value;
    exchange.headers = curl_slist_append(exchange.headers, line.c_str());
  }
  // A picture would go as a form, of which servers take a few kilobytes only.
  if (ask.bare || ask.method == "PUT") LeaveOut(exchange, "Content-Type");
  if (ask.bare) SetBare(exchange);
  curl_easy_setopt(transfer, CURLOPT_PRIVATE, &exchange);
  curl_easy_setopt(transfer, CURLOPT_URL, ask.address.c_str());
  curl_easy_setopt(transfer, CURLOPT_HTTPHEADER, exchange.headers);
  curl_easy_setopt(transfer, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(transfer, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(transfer, CURLOPT_SSLVERSION, CURL_SSLVERSION_TLSv1_2);  // or newer
  curl_easy_setopt(transfer, CURLOPT_FOLLOWLOCATION, ask.bare ? 0L : 1L);
  curl_easy_setopt(transfer, CURLOPT_MAXREDIRS, 10L);
  curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(transfer, CURLOPT_QUICK_EXIT, 1L);
  const float patience = TheClock().IsDriven() ? 20 : 1;  // a busy machine may take its time over a test
  curl_easy_setopt(transfer, CURLOPT_TIMEOUT_MS, static_cast<long>(ask.timeout * patience * 1000));
  if (ask.from > 0) curl_easy_setopt(transfer, CURLOPT_RANGE, fmt::format("{}-", ask.from).c_str());
  if (!exchange.trusted.empty()) curl_easy_setopt(transfer, CURLOPT_CAINFO, exchange.trusted.c_str());
  curl_easy_setopt(transfer, CURLOPT_ERRORBUFFER, exchange.reason);
  curl_easy_setopt(transfer, CURLOPT_HEADERFUNCTION, TakeHeader);
  curl_easy_setopt(transfer, CURLOPT_HEADERDATA, &exchange);
  curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, TakeBytes);
  curl_easy_setopt(transfer, CURLOPT_WRITEDATA, &exchange);
  curl_easy_setopt(transfer, CURLOPT_NOPROGRESS, 0L);
  curl_easy_setopt(transfer, CURLOPT_XFERINFOFUNCTION, TakeProgress);
  curl_easy_setopt(transfer, CURLOPT_XFERINFODATA, &exchange);
  SetMethod(transfer, ask);
}

std::string WhyNot(const WebExchange& exchange, CURLcode code) {
  if (!exchange.error.empty()) return exchange.error;
  if (code != CURLE_OK) return exchange.reason[0] ? exchange.reason : curl_easy_strerror(code);
  return IsSuccess(exchange.status) ? "" : fmt::format("HTTP status {}", exchange.status);
}
}

WebThread::WebThread() {
  curl_global_init(CURL_GLOBAL_DEFAULT);
  transfers = curl_multi_init();
  curl_multi_setopt(transfers, CURLMOPT_MAX_HOST_CONNECTIONS, 8L);  // more only wait at the server
  thread = std::thread(&WebThread::Run, this);
}

WebThread::~WebThread() {
  {
    std::lock_guard hold(lock);
    ending = true;
  }
  Wake();
  thread.join();
  for (const Exchange& exchange : running) Remove(*exchange);
  curl_multi_cleanup(transfers);
  curl_global_cleanup();
}

void WebThread::Begin(Exchange exchange) {
  {
    std::lock_guard hold(lock);
    coming.push_back(std::move(exchange));
  }
  Wake();
}

void WebThread::Run() {
  while (true) {
    std::vector<Exchange> fresh;
    {
      std::lock_guard hold(lock);
      if (ending) return;
      fresh.swap(coming);
    }
    for (const Exchange& exchange : fresh) Start(exchange);
    Care();
    int active = 0, left = 0;
    curl_multi_perform(transfers, &active);
    while (CURLMsg* message = curl_multi_info_read(transfers, &left)) {
      if (message->msg == CURLMSG_DONE) Finish(message->easy_handle, message->data.result);
    }
    curl_multi_poll(transfers, nullptr, 0, 10'000, nullptr);
  }
}

void WebThread::Start(const Exchange& exchange) {
  if (IsLocal(exchange->ask.address)) return ReadLocalFile(exchange);
  exchange->transfer = curl_easy_init();
  SetUp(*exchange);
  running.push_back(exchange);
  curl_multi_add_handle(transfers, exchange->transfer);
}

void WebThread::ReadLocalFile(const Exchange& exchange) {
  const WebAsk& ask = exchange->ask;
  std::string_view path = ask.address;
  if (path.starts_with(fileScheme)) path.remove_prefix(fileScheme.size());
  if (auto bytes = ReadFile(path, ask.limit)) {
    bytes->erase(0, std::min(bytes->size(), static_cast<size_t>(std::max<int64_t>(0, ask.from))));
    exchange->total = static_cast<int64_t>(bytes->size());
    exchange->status = 200;
    TakeBytes(bytes->data(), 1, bytes->size(), exchange.get());
  } else {
    exchange->error = bytes.error();
  }
  HandOver::Add([exchange] { WebRequest::Report(exchange); });
}

// Carries out what the main thread has asked for meanwhile.
void WebThread::Care() {
  std::erase_if(running, [this](const Exchange& exchange) {
    if (exchange->resume.exchange(false)) curl_easy_pause(exchange->transfer, CURLPAUSE_CONT);
    std::lock_guard hold(exchange->receiving);
    if (exchange->aborted) Remove(*exchange);
    return exchange->aborted;
  });
}

void WebThread::Finish(CURL* transfer, CURLcode code) {
  const auto found = std::ranges::find(running, transfer, &WebExchange::transfer);
  const Exchange exchange = *found;
  running.erase(found);
  long status = 0;
  curl_easy_getinfo(transfer, CURLINFO_RESPONSE_CODE, &status);
  exchange->status = static_cast<int>(status);
  exchange->error = WhyNot(*exchange, code);
  exchange->isUntrusted = code == CURLE_PEER_FAILED_VERIFICATION;
  Remove(*exchange);
  HandOver::Add([exchange] { WebRequest::Report(exchange); });
}

void WebThread::Remove(WebExchange& exchange) {
  curl_multi_remove_handle(transfers, exchange.transfer);
  curl_easy_cleanup(exchange.transfer);
  curl_slist_free_all(exchange.headers);
}
