#pragma once
#include "protocol/login.h"

// The request by which the account that logged in enters the game with the role it chose.
msg::CSPlayerLogin PlayerLogin();
