#pragma once
#include <string>

// The button of the unions' sea fight, which names its stage.
struct SeaFightSign {
  static bool IsShown();
  static void Hide();
  static std::string Words();
};
