#pragma once
#include "engine/device/WebRequest.h"

// How requests go to the publisher's servers.
namespace HttpUtil {
// As this device reaches it: a numeric IPv4 host becomes an IPv6 one where the network has no IPv4. Throws
// BadArgument when it is no whole address.
std::string GetUri(const std::string& address);

// Whether nobody on the way can read along.
bool IsPrivate(const std::string& address);
std::string Origin(const std::string& address);  // "https://host:443"

// As a part of an address that ends nowhere early.
std::string Encode(std::string_view text);

constexpr float timeout = 5;  // seconds for the whole request
constexpr size_t longestReply = 16 << 20;
WebAsk Post(std::string address, std::string body);
}
