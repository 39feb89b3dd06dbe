#pragma once
#include <cstdint>
#include <string>

// How long somebody has been away: "2 days ago"; "" if nobody knows.
std::string LastSeen(int64_t lastLoginTime);
