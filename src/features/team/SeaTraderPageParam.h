#pragma once

// What "SeaTraderPage", the harbour of the mysterious sea, opens with.
struct SeaTraderPageParam {
  bool isFromInvited = false;
  int selectLevel = -1;  // a row of TableMSea
};
