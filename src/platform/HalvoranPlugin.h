#pragma once
#include "base/Log.h"

// The maker's own plug-in on the device.
struct HalvoranPlugin {
  static void OpenWebview(const std::string& /*url*/, int /*top*/, int /*left*/, int /*bottom*/, int /*right*/,
                          int /*flag*/) {
    NOT_BUILT("the device's own web view");
  }
  static void CloseWebview(const std::string& /*args*/ = "") { NOT_BUILT("the device's own web view"); }
};
