#pragma once
#include "base/Object.h"
#include "engine/drawing/Display.h"

// Shows every frame on the screen and hands what the player does there to the input.
class Window final : public Display, public Object {
 public:
  static Result<std::unique_ptr<Window>> Open(const std::string& title);
  ~Window() override;

  void Show() override;

 private:
  Window();
  void TakeEvents();
  void TakeSize();

  struct Parts;
  std::unique_ptr<Parts> parts;
};
