#include "platform/HalvoranPlugin.h"

void HalvoranPlugin::OpenWebview(const std::string& url, int top, int left, int bottom, int right, int flag) {
  Call("OpenWebview", fmt::format("{};{};{};{};{};{}", url, top, left, bottom, right, flag));
}
