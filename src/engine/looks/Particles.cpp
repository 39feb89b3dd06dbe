#include "engine/looks/Particles.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"

static Class<Particles> particlesEntry{"Particles"};

template <class F>
void Particles::Each(bool belowToo, F&& act) {
  if (!belowToo) return act(*this);
  for (Particles* cloud : node.GetAllBelow<Particles>(true)) act(*cloud);
}

void Particles::Play(bool belowToo) {
  Each(belowToo, [](Particles& cloud) {
    if (!cloud.IsActive() || cloud.IsPlaying()) return;
    if (!cloud.loop && cloud.Time() >= cloud.length) cloud.place = 0;
    cloud.running = true;
    cloud.since = TheClock().time;
  });
}

void Particles::Pause(bool belowToo) {
  Each(belowToo, [](Particles& cloud) {
    cloud.Settle();
    cloud.running = false;
  });
}

void Particles::Stop(bool belowToo) {
  Each(belowToo, [](Particles& cloud) {
    cloud.running = false;
    cloud.place = 0;
  });
}

void Particles::Clear(bool belowToo) {
  Each(belowToo, [](Particles& cloud) {
    cloud.place = 0;
    cloud.since = TheClock().time;
  });
}

void Particles::Simulate(float seconds, bool belowToo, bool restart) {
  Each(belowToo, [=](Particles& cloud) {
    cloud.Settle();
    cloud.place = (restart ? 0 : cloud.place) + seconds;
    cloud.running = false;
  });
}

void Particles::SetSpeed(float value) {
  Settle();
  speed = value;
}

void Particles::SetRate(float value) {
  rate = std::max<float>(rate, value);
  share = rate > 0 ? std::max(value, 0.f) / rate : 1;
}

float Particles::Time() const {
  const double time = place + (running ? (TheClock().time - since) * speed : 0);
  return static_cast<float>(loop ? time : std::min<double>(time, length));
}

bool Particles::IsPlaying() const { return running && (loop || Time() < length); }

void Particles::Settle() {
  place = Time();
  since = TheClock().time;
}

void Particles::OnDisable() {
  Renderer::OnDisable();
  running = false;
}

void Particles::OnEnable() {
  Renderer::OnEnable();
  place = 0;
  if (playOnCreate) Play(false);
}

template ClassInfo& ClassInfo::Of<Particles>();
