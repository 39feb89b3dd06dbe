#pragma once
#include "base/Object.h"

// What is on the field, as the game knows it. It holds the renderer that shows it, and tells it what has changed.
class BaseUnit : public Object {
 public:
  virtual void DisconnectRenderer() = 0;
  virtual std::string ToString() const = 0;
};
