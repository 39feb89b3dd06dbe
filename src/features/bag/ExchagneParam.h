#pragma once

// The fragment that "ExchangePage" exchanges.
struct ExchagneParam {
  int itemID = 0;
};
