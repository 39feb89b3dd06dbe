#pragma once
#include <string>
#include <string_view>

// The signature that travels with a special socket message.
namespace DataSign {
extern std::string privateKey;  // the salt, 32 lower-case digits, the game server's too; set from the configuration

std::string Sign(std::string_view datas);  // 32 upper-case digits
bool checkSign(std::string_view datas, std::string_view sign);
}
