#pragma once
#include <functional>
#include <string>

// The maker's own plug-in on the device: it starts the client anew and shows web pages on old phones.
struct HalvoranPlugin {
  static constexpr const char* className = "HalvoranPlugin";  // within the maker's package

  // Calls a method of it. None is built in; then nothing happens.
  static inline std::function<void(const std::string& method, const std::string& arguments)> HalvoranPluginObj;

  static void Restart(const std::string& args) { Call("Restart", args); }
  static void OpenWebview(const std::string& url, int top, int left, int bottom, int right, int flag);
  static void CloseWebview(const std::string& args = "") { Call("CloseWebview", args); }

 private:
  static void Call(const char* method, const std::string& arguments) {
    if (HalvoranPluginObj) HalvoranPluginObj(method, arguments);
  }
};
