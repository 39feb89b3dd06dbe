#pragma once
#include <functional>

// What other threads have ready for the game: they add it here, and the main thread does it at the start of the
// next frame, in the order of adding. One that throws is logged, and the others go on.
class HandOver {
 public:
  static void Add(std::function<void()> work);  // any thread
  static void Run();                            // main thread
  static bool IsEmpty();                        // nothing waits for it
};
