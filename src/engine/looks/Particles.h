#pragma once
#include "engine/templates/Ui.h"

// A cloud of small pictures. How long an effect lasts the game knows from its tables; here only the state is kept,
// and a cloud that does not loop ends by the scaled clock.
class Particles : public Component {
 public:
  bool PlayOnCreate() const { return playOnCreate; }
  void SetPlayOnCreate(bool value) { playOnCreate = value; }
  bool Loop() const { return loop; }
  void SetLoop(bool value) { loop = value; }
  float Length() const { return length; }
  void SetLength(float value) { length = value; }
  float Speed() const { return speed; }
  void SetSpeed(float value);

  void Play(bool belowToo = true);
  void Pause(bool belowToo = true);
  void Stop(bool belowToo = true);
  void Clear(bool belowToo = true);                                         // what it has thrown so far
  void Simulate(float seconds, bool belowToo = true, bool restart = true);  // jumps there and stands still

  bool IsPlaying() const;
  float Time() const;  // since it began

  void OnEnable() override;
  void OnDisable() override { running = false; }

 private:
  void Settle();
  template <class F>
  void Each(bool belowToo, F&& act);

  Setting<bool> playOnCreate{this, "playOnCreate", true}, loop{this, "loop"};
  Setting<float> length{this, "length", 5.f}, speed{this, "speed", 1.f};
  bool running = false;
  double place = 0, since = 0;  // seconds into it at that time of the clock
};
extern template ClassInfo& ClassInfo::Of<Particles>();
