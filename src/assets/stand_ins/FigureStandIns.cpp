/*
 * Builds templates, controllers and clips for the paths of models, cutscenes and camera flights.
 * The StandInFor objects at the end tie an asset type and the start of a path to the function that
 * makes the asset. Except for camera flights, bare rigs and scene chunks, what is made rests on a
 * ModelChoice. Paths in one model's folder lead to the same choice, so its figure, controller and
 * clips fit each other.
 */
#include "assets/stand_ins/ModelChoice.h"
#include "assets/stand_ins/NameWords.h"
#include "assets/stand_ins/UnitStates.h"
#include "engine/animation/Animator.h"
#include "engine/art/models/Figure.h"
#include "engine/bundles/StandInFor.h"

namespace {
std::shared_ptr<Asset> FigureFor(const std::string& path) {
  form::Node written{.name = LastName(path), .settings = {}, .parts = {}, .children = {}};
  // These get an empty choice, so the template is a single named node without parts or shape.
  const bool isRigOrChunk = path.ends_with("_skill") || text::Lower(path).starts_with("models/scenes/");
  const ModelChoice choice = isRigOrChunk ? ModelChoice() : ModelChoice::ForPath(path);
  if (choice.model) {
    written.parts = {{"Animator", true, {}},
                     {"SailorAnimation", true, {}},
                     {"ModelRenderKit", true, {{"modelId", {int64_t{choice.modelId}}}}}};
  }
  // The nodes are made before the body is put on, because the Animator used below comes from the
  // written parts.
  Node& root = *MakeNodes({written}, path).at(0);
  if (choice.model) {
    art::Embody(root, choice.model, choice.look, choice.height);
    root.Get<Animator>()->SetController(UnitStatesFor(choice));
    root.SetLayerBelow(layers::Models);
  }
  return std::make_shared<Template>(written.name, root);
}

std::shared_ptr<Asset> ControllerFor(const std::string& path) {
  // Camera controllers are told by their ending before the test for fights, which would otherwise
  // give them a unit's states.
  if (path.ends_with("_c")) return CameraStatesFor(ModelChoice::ForPath(path));
  const bool fights = path.contains("_fight") || path.ends_with("_hit_anim") || path.ends_with("_skill_anim");
  return UnitStatesFor(ModelChoice::ForPath(path), fights ? "Idle" : "stand");
}

// That of a cutscene or a page, which names no model.
std::shared_ptr<Asset> PersonsControllerFor(const std::string&) {
  return UnitStatesFor(ModelChoice::ForResource("hero"));
}

std::shared_ptr<Asset> ClipFor(const std::string& path) {
  const auto controller = UnitStatesFor(ModelChoice::ForPath(path));
  const auto named = controller->FindClip(LastName(path));
  // A clip with an unknown name plays as "attack01". That one is used unchecked, so the
  // controllers from UnitStatesFor must have it.
  const Clip& source = named ? *named : *controller->FindClip("attack01");
  // A new clip is filled, so the controller's own stays as it is; fields not set here keep their
  // defaults.
  auto clip = std::make_shared<Clip>();
  clip->length = source.length, clip->loop = source.loop, clip->tracks = source.tracks;
  return clip;
}

// The camera rests for a second, and what waits for its flight goes on.
std::shared_ptr<Asset> CameraFlightFor(const std::string&) {
  auto controller = std::make_shared<Controller>();
  controller->layers.push_back({.states = {{.name = "Show"}}});
  return controller;
}

StandInFor clips{AssetType::Clip, "models/", &ClipFor};
StandInFor cameraFlights{AssetType::Controller, "animator/cameraanim/", &CameraFlightFor};
StandInFor looseControllers{AssetType::Controller, "animcontrollers/", &PersonsControllerFor};
StandInFor cutsceneControllers{AssetType::Controller, "plots/", &PersonsControllerFor};
StandInFor figures{AssetType::Template, "models/", &FigureFor};
StandInFor simpleFigures{AssetType::Template, "simplemodels/", &FigureFor};
StandInFor controllers{AssetType::Controller, "models/", &ControllerFor};
StandInFor simpleControllers{AssetType::Controller, "simplemodels/", &ControllerFor};
}
