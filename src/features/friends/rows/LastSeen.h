#pragma once
#include <cstdint>
#include <string>

// How long somebody has been away: "2 days ago".
std::string LastSeen(int64_t lastLoginTime);
