#pragma once

// The crew's morale, which raises or lowers what its heroes are worth.
struct MoraleData {
  int proDecr = 0;    // percent that is missing from every property
  int maxMorale = 0;  // 0 until the server has told
};

MoraleData& Morale();
