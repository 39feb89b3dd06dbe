#pragma once
#include <string>

// The player's invitation code, once the channel has told it.
struct ShareQRCode {
  static inline bool isReceivedCodeInfo = false;
  static inline std::string QRCodeInfo;
};
