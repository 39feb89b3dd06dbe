#pragma once

// The fashion that "DressingRoomPage" opens at.
struct DressingRoomArg {
  int fashionId = 0;
};
