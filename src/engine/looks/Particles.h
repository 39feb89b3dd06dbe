#pragma once
#include "engine/looks/Renderer.h"
#include "engine/looks/Speck.h"

class SkinnedRenderer;

// A cloud of small pictures, which moves and scales with its node. Each is a function of its number and of `Time()`,
// so a cloud costs nothing until it is drawn. One that does not loop ends by the scaled clock, with all that it threw.
//   fire  +Particles loop=true rate=30 life=(.5,.9) area=(.4,0,.4) velocity=(0,1.6,0) size=(.4,.6) endSize=.2
//                    colors=[#FFE27AFF, #FF6A1EFF, #80100000]
// A pair (a,b) means anything between the two.
class Particles : public Renderer {
 public:
  enum class From {
    Box,
    Ball,  // anywhere inside
    Shell,
    Disc,  // flat
    Ring   // on the rim; a burst lies evenly along its `arc`
  };
  enum class Facing {
    Camera,
    Ground,   // lies in the node's x and z
    Front,    // stands in the node's x and y
    Upright,  // turns to the camera about the node's y
    Way       // points where it flies
  };

  // When they are thrown.
  Setting<float> delay{this, "delay"};
  Setting<int> burst{this, "burst"};    // at once, and again in each round of a loop
  Setting<float> sweep{this, "sweep"};  // seconds over which a burst is spread, first to last
  Setting<Vec2> life{this, "life", {1, 1}};
  float Rate() const { return rate * share; }  // in a second
  void SetRate(float value);

  // Where they begin and how they move.
  Setting<From> from{this, "from"};
  Setting<Vec3> area{this, "area"};        // the whole size of that shape
  Setting<float> arc{this, "arc", 360.f};  // degrees of a ring, around +z
  Setting<Vec3> velocity{this, "velocity"};
  Setting<Vec2> outward{this, "outward"};  // speed away from the middle
  Setting<float> gravity{this, "gravity"}, drag{this, "drag"};
  Setting<float> swirl{this, "swirl"};                  // degrees a second about y
  SkinnedRenderer* Surface() const { return surface; }  // they begin on its corners, in place of the shape
  void SetSurface(const Handle<SkinnedRenderer>& value) { surface = value; }

  // What they look like.
  Setting<Speck> speck{this, "speck"};  // unless the material has a picture
  Setting<Facing> facing{this, "facing"};
  Setting<Vec2> size{this, "size", {0.3f, 0.3f}};
  Setting<float> endSize{this, "endSize", 1.f}, stretch{this, "stretch", 1.f};  // factors: at the end, of the height
  Setting<Vec2> turn{this, "turn"}, spin{this, "spin"};                         // degrees, and degrees a second
  Setting<std::vector<Color>> colors{this, "colors"};  // evenly over a life, which also fades in and out at its ends
  Setting<float> glow{this, "glow", 0.6f};             // 0 covers what is behind, 1 only adds light
  Setting<int> seed{this, "seed"};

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
  void OnDisable() override;
  Box LocalBounds() const override;
  Box Reach() const override;
  void Fill(Sheet& sheet) const override;

 private:
  class Thrown;

  void Settle();
  template <class F>
  void Each(bool belowToo, F&& act);

  Setting<bool> playOnCreate{this, "playOnCreate", true}, loop{this, "loop"};
  Setting<float> length{this, "length", 5.f}, speed{this, "speed", 1.f};
  Setting<float> rate{this, "rate"};
  float share = 1;  // a lower rate thins the cloud out, so that those in flight stay where they are
  Handle<SkinnedRenderer> surface;
  bool running = false;
  double place = 0, since = 0;  // seconds into it at that time of the clock
};
extern template ClassInfo& ClassInfo::Of<Particles>();
