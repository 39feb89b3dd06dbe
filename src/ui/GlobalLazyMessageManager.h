#pragma once
#include <string>

// Tips that many places may raise at once: shown one after another, and each only once while it waits.
class GlobalLazyMessageManager {
 public:
  static void CreateFatalMessage(const std::string& text);
};
