#pragma once
#include "engine/art/stages/StagePlan.h"
#include "engine/templates/Ui.h"

// Builds a stage of `content/builtin/art/stages` below the top node of a scene: `harbour  +Stage plan="harbour"`.
// It adds what every scene has, where the scene does not write it itself: "Models", the sun "juese_light",
// "SceneTriggerRoot" and an Atmosphere.
class Stage : public Component {
 public:
  static constexpr const char* Plain = "meadow";  // takes the place of a plan that is missing or broken

  Setting<std::string> planName{this, "plan"};
  Setting<float> seaDrop{this, "seaDrop"};  // under an ocean of tiles its sea only fills the distance: so much lower

  void OnCreate() override;
  void OnLateFrame() override;

 private:
  void AddWeather();
  void AddLand(Node& models);
  void AddHouse(Node& models, const art::StagePlan::Prop& prop);
  void AddProps(Node& models);
  void AddSea(Node& models);

  std::shared_ptr<const art::StagePlan> plan;
  Handle<Node> sea;
};
