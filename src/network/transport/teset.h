#pragma once
#include "engine/nodes/Component.h"

// For developers: sends a sample once through signing and encryption, and logs every step.
class teset : public Component {
 public:
  static constexpr const char* byteStream = "10, 30, 9, 0, 0, 0, 0, 0, 0, 8, 64, 21, 0, 0, -128, 64";

  void OnStart() override { AES_Encrypt(); }
  static std::string ParseBytes();                      // the sample
  static std::string Byte2Str(std::string_view bytes);  // "10,30,"
  static void AES_Encrypt();
};
