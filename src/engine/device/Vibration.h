#pragma once

// A phone hums shortly. Other machines cannot, and only count how often they were asked to.
struct Vibration {
  int asked = 0;
  void Once() { ++asked; }
};
