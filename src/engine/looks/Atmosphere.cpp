#include "engine/looks/Atmosphere.h"

#include "base/The.h"
#include "engine/templates/Class.h"

namespace {
Class<Atmosphere> atmosphere{"Atmosphere"};

struct Atmospheres {
  std::vector<const Atmosphere*> active;
};
}

void Atmosphere::Apply() const {
  Surroundings& around = TheSurroundings();
  around.fog = {.on = true, .color = haze, .start = fogStart, .end = fogEnd};
  around.ambient = ambient;
  around.groundAmbient = groundAmbient;
  around.grading = grading;
  around.sky = std::make_shared<Material>(Shader::Find("Sky"));
  around.sky->SetColor("_Zenith", zenith);
  around.sky->SetColor("_Haze", haze);
  around.sky->SetColor("_Horizon", horizon);
}

void Atmosphere::OnEnable() {
  The<Atmospheres>().active.push_back(this);
  Apply();
}

void Atmosphere::OnDisable() {
  auto& active = The<Atmospheres>().active;
  const bool held = !active.empty() && active.back() == this;
  std::erase(active, this);
  if (!held) return;
  TheSurroundings() = {};
  if (!active.empty()) active.back()->Apply();
}
