#include "network/transport/DataSign.h"

#include "base/Log.h"
#include "network/transport/MD5Util.h"

namespace DataSign {
std::string privateKey;

std::string Sign(std::string_view datas) {
  std::string sign = MD5Util::md5Hex(fmt::format("{}|{}", datas, privateKey));
  for (char& c : sign)
    if (c >= 'a') c = static_cast<char>(c - 'a' + 'A');
  return sign;
}

bool checkSign(std::string_view datas, std::string_view sign) {
  if (sign.empty()) return false;
  const bool equal = Sign(datas) == sign;
  if (!equal) Log::Info("error sign:");  // without the right one: logs leave the device
  return equal;
}
}
