#pragma once
#include <array>
#include <string>

// The calls that led to where it was made. Making one is quick; naming them is not, and any thread may do it.
class CallStack {
 public:
  CallStack();
  std::string Text() const;  // each call after a line break

 private:
  std::array<void*, 32> calls;
  int count;
};
