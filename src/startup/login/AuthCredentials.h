#pragma once
#include <string>

#include "base/Callback.h"

struct AuthCredentials {
  std::string userName, passWord;
};

// Where a form hands in the account that the player wants to play with.
using LoginCallback = Callback<void(const std::string& userName, const std::string& passWord)>;
