#pragma once
#include <functional>
#include <string>

// What the device's own plug-in knows. This one always has IPv4; another may be put in its place.
namespace QMPlugin {
inline std::function<bool(const std::string& ipv4)> IsSupportIpv4 = [](const std::string&) { return true; };
inline std::function<std::string(const std::string& ipv4)> GetIpv6 = [](const std::string& ipv4) { return ipv4; };

void OpenURL(const std::string& url);  // in the player's browser
}
