#pragma once
#include <cstdint>
#include <string>

// The account that logged in, and the role that plays.
struct GameUserData {
  static inline std::string sessionKey;
  static inline int64_t playerId = 0;
  static inline bool isFirstCreated = false;  // the role was made by this login
};
