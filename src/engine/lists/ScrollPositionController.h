#pragma once
#include "engine/lists/ScrollMotion.h"
#include "engine/templates/Class.h"
#include "engine/templates/Ui.h"

// Turns drags into a position among items, which comes to rest on one of them.
class ScrollPositionController : public Component {
 public:
  enum class Movement { Free, Elastic, Clamped };  // Free: round and round

  Callback<void(float)> onPosition;  // at each change, in items
  Callback<void(int)> onSettled;     // it has come to rest on an item

  int Count() const { return count; }
  void SetCount(int value);
  float Position() const { return position; }
  bool IsMoving() const { return dragging || velocity != 0 || flight; }
  void ScrollTo(int index, float seconds = 0);  // the short way round, if it is Free

  Movement GetMovement() const { return movement; }
  void SetMovement(Movement value) { movement = value; }

  void OnPotentialDrag(PointerEvent& event) override;
  void OnBeginDrag(PointerEvent& event) override;
  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void OnFrame() override;
  void OnDisable() override;

 private:
  struct Flight {
    float from, to, seconds, passed = 0;
  };
  void MoveTo(float value);
  void Settle();
  int Nearest() const;
  float Over(float at) const;  // how far beyond the first or last item
  std::optional<float> Place(const PointerEvent& event) const;

  Setting<Movement> movement{this, "movement", Movement::Elastic};
  Setting<bool> inertia{this, "inertia", true}, snap{this, "snap", true};
  Setting<float> elasticity{this, "elasticity", 0.1f}, slowdown{this, "slowdown", 0.03f};
  Setting<float> snapsBelow{this, "snapsBelow", 0.5f}, snapSeconds{this, "snapSeconds", 0.3f};  // items a second
  Setting<float> itemsAcross{this, "itemsAcross", 4.f};

  int count = 0;
  float position = 0, velocity = 0, dragFrom = 0, positionFrom = 0, before = 0;
  bool dragging = false;
  std::optional<Flight> flight;
};
extern template ClassInfo& ClassInfo::Of<ScrollPositionController>();
