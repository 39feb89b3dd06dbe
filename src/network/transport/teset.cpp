#include "network/transport/teset.h"

#include "base/Log.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "engine/templates/Class.h"
#include "framework/time/ServerTimerTool.h"
#include "network/transport/AES.h"
#include "network/transport/DataSign.h"
#include "network/transport/HexUtil.h"

static const Class<teset> tesetEntry{"teset"};

std::string teset::ParseBytes() {
  std::string bytes;
  for (const auto piece : text::Split(std::string_view(byteStream), ","))
    bytes += static_cast<char>(text::ParseOr(piece, 0));
  return bytes;
}

std::string teset::Byte2Str(std::string_view bytes) {
  std::string text;
  for (const unsigned char byte : bytes) text += fmt::format("{},", byte);
  return text;
}

void teset::AES_Encrypt() {
  const int64_t time = ServerTimerTool::CurrentUTCJavaTime();
  const std::string bytes = ParseBytes();
  const auto toSign = [time](std::string_view plain) { return HexUtil::toHexString(plain) + fmt::to_string(time); };
  Log::Info("原始数据：{}", byteStream);
  Log::Info("原始时间：{}", time);
  const auto encrypted = AES::Encrypt(bytes);
  const auto decrypted = encrypted ? AES::Decrypt(*encrypted) : std::nullopt;
  if (!decrypted) return;
  const std::string sign = DataSign::Sign(toSign(bytes));
  Log::Info("加密后：{}", Byte2Str(*encrypted));
  Log::Info("数据Hex：{}", HexUtil::toHexString(bytes));
  Log::Info("数据签名：{}", sign);
  Log::Info("解密后：{}", Byte2Str(*decrypted));
  Log::Info("解密后数据Hex：{}", HexUtil::toHexString(*decrypted));
  Log::Info("解密后数据签名：{}", DataSign::Sign(toSign(*decrypted)));
  Log::Info("解密后数据验证：{}", DataSign::checkSign(toSign(*decrypted), sign) ? "True" : "False");
}
