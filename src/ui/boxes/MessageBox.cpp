#include "ui/boxes/MessageBox.h"

Callback<void(int)> IfConfirmed(Callback<void()> action) {
  return [action = std::move(action)](int pressed) {
    if (pressed == 1) action();
  };
}
