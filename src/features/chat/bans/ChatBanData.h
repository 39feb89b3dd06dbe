#pragma once
#include <cstdint>

// A mute, as the server tells it, and what lifting one costs.
struct ChatBanData {
  int64_t banTime = 0;  // its end in milliseconds since 1970 UTC; 0: none, below: it has no end
  int banCount = 0;     // how many there were

  bool IsForeverBan() const { return banTime < 0; }
  bool IsBan() const { return IsForeverBan() || GetBanTime() > 0; }
  int64_t GetBanTime() const;  // whole minutes that are left, rounded up
  int64_t GetBanMoney() const;
  int64_t GetClearBanCountMoney() const;
};
