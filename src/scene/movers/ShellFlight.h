#pragma once
#include "base/Callback.h"
#include "engine/nodes/Component.h"

// Carries its node along an arc to something that may move, or be gone by then: the shells of all fights at sea.
//   ball.GetOrAdd<ShellFlight>().Shoot({.target = ship, .seconds = 0.5f, .arrived = {this, &Ship::Explode}});
// The node stays where it came down. Another shot begins from there.
class ShellFlight : public Component {
 public:
  using Arc = std::function<Vec3(const Vec3& from, const Vec3& to, float progress)>;
  static Arc Lobbed(float rise = 0.1f);  // by the length of the way

  struct Shot {
    Handle<Node> target{};  // a shell whose target goes flies on to where that was last
    Vec3 aim{};             // how far beside the target it comes down, or without one where
    float seconds = 1;
    Arc arc = Lobbed();
    Callback<void()> arrived{};
  };
  void Shoot(Shot next);
  bool IsFlying() const { return shot.has_value(); }
  Vec3 End() const { return end; }
  void OnFrame() override;

 private:
  std::optional<Shot> shot;
  Vec3 start, end;
  float passTime = 0;
};
