#include "network/transport/MD5Util.h"

#include "engine/device/Digest.h"

namespace MD5Util {
std::string md5(std::string_view data) { return Md5(data); }
std::string md5Hex(std::string_view data) { return Hex(Md5(data)); }
}
