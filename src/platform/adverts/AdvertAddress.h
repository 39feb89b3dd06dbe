#pragma once
#include <string>

// Addresses of adverts name the player and the build by "<pid>", "<sid>", "<channelId>" and so on, and prove by "<md5>"
// that the game has filled them in.
namespace AdvertAddress {
std::string ForBrowser(const std::string& address);
std::string ForFullScreen(const std::string& address);
std::string ForShare(const std::string& address);
}
