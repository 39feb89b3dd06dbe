#pragma once

// The medicine workshop.
struct UIMakeMedicine {
  static inline bool EntrustState = false;  // somebody else does the work, for a price
};
