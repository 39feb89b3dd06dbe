#include "network/http/HttpUtil.h"

#include <arpa/inet.h>
#include <curl/curl.h>

#include "base/Errors.h"
#include "base/Log.h"
#include "platform/QMPlugin.h"

namespace HttpUtil {
namespace {
class Url {
 public:
  explicit Url(const std::string& address) : parts(curl_url(), curl_url_cleanup) {
    if (curl_url_set(parts.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK)
      throw BadArgument(fmt::format("'{}' is no web address", address));
  }
  std::string Get(CURLUPart part, unsigned flags = 0) const {
    char* text = nullptr;
    if (curl_url_get(parts.get(), part, &text, flags) != CURLUE_OK) return {};
    std::string result(text);
    curl_free(text);
    return result;
  }
  void Set(CURLUPart part, const std::string& value) { curl_url_set(parts.get(), part, value.c_str(), 0); }

 private:
  std::unique_ptr<CURLU, void (*)(CURLU*)> parts;
};

bool IsIpv4(const std::string& host) {
  in_addr unused;
  return inet_pton(AF_INET, host.c_str(), &unused) == 1;
}
}

std::string GetUri(const std::string& address) {
  Url url(address);
  const std::string host = url.Get(CURLUPART_HOST);
  if (!IsIpv4(host)) return address;
  const bool isReachable = QMPlugin::IsSupportIpv4(host);
  Log::Info("Ipv4 is supported {}", isReachable ? "True" : "False");
  if (isReachable) return address;
  url.Set(CURLUPART_HOST, fmt::format("[{}]", QMPlugin::GetIpv6(host)));
  const std::string rewritten = url.Get(CURLUPART_URL);
  Log::Info("http Server ip convert to ipv6 : {}", rewritten);
  return rewritten;
}

bool IsPrivate(const std::string& address) {
  const Url url(address);
  const std::string host = url.Get(CURLUPART_HOST);
  return url.Get(CURLUPART_SCHEME) == "https" || host == "localhost" || host == "[::1]" ||
         (IsIpv4(host) && host.starts_with("127."));
}

std::string Origin(const std::string& address) {
  const Url url(address);
  return fmt::format("{}://{}:{}", url.Get(CURLUPART_SCHEME), url.Get(CURLUPART_HOST),
                     url.Get(CURLUPART_PORT, CURLU_DEFAULT_PORT));
}

std::string Encode(std::string_view text) {
  std::string encoded;
  for (const unsigned char letter : text) {
    const bool isPlain = letter < 0x80 && (std::isalnum(letter) || std::string_view("-_.~").contains(char(letter)));
    encoded += isPlain ? std::string(1, char(letter)) : fmt::format("%{:02X}", letter);
  }
  return encoded;
}

WebAsk Post(std::string address, std::string body) {
  return {.address = std::move(address),
          .method = "POST",
          .body = std::move(body),
          .timeout = timeout,
          .limit = longestReply,
          .bare = true};
}
}
