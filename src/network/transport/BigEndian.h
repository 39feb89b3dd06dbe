#pragma once
#include <bit>
#include <cstring>
#include <string>
#include <string_view>

// Numbers as the game server writes them.
template <std::integral T>
T ReadBig(std::string_view bytes, size_t place = 0) {
  T value;
  std::memcpy(&value, bytes.substr(place, sizeof value).data(), sizeof value);
  return std::byteswap(value);
}

template <std::integral T>
void AppendBig(std::string& bytes, T value) {
  value = std::byteswap(value);
  bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
}
