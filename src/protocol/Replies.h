#pragma once
#include <cstdint>

int32_t ReplyId(int32_t request);  // the message that answers it; 0 where none does
