/*
 * Turns a stage plan into nodes: light and air first, then land, props and sea below "Models".
 * OnCreate does this once, and OnLateFrame afterwards only moves the sea. Land and props get
 * colliders or shared meshes according to their kind and size. The meshes of props are given their
 * bounds at once and a function that fills them; that function holds the plan, since it reads the
 * props in it.
 */
#include "engine/art/stages/Stage.h"

#include "engine/art/ArtLibrary.h"
#include "engine/art/models/Figure.h"
#include "engine/art/models/MeshBuilder.h"
#include "engine/art/stages/Tile.h"
#include "engine/cameras/Camera.h"
#include "engine/looks/Atmosphere.h"
#include "engine/looks/Light.h"
#include "engine/looks/MeshRenderer.h"
#include "engine/space/MeshCollider.h"

using art::StagePlan;

namespace {
Class<Stage> stageEntry{"Stage"};

constexpr float propGroupSide = 48, seaCell = 2, aloft = 40;

// What is too large to look past.
bool IsHouse(const StagePlan::Prop& prop) {
  constexpr float side = 3.5f, height = 4;
  const Vec2 blocks = prop.model->blocks * prop.scale;
  // The narrower side decides, so a wall of 10 by 1 is no house however high it is.
  return std::min(blocks.x, blocks.y) > side && prop.model->Bounds().max.y * prop.scale > height;
}

Node& Child(Node& parent, const std::string& name) {
  Node* found = parent.Find(name);
  return found ? *found : MakeNode(name, &parent);
}

MeshRenderer& ShowMesh(Node& node, std::shared_ptr<Mesh> mesh) {
  auto& renderer = node.Add<MeshRenderer>();
  renderer.SetMesh(std::move(mesh));
  return renderer;
}

// It opens where it would hide the hero.
MeshRenderer& ShowScenery(Node& node, std::shared_ptr<Mesh> mesh) {
  auto& renderer = ShowMesh(node, std::move(mesh));
  renderer.SetSharedMaterial(std::make_shared<Material>(Shader::Find("Scenery")));
  return renderer;
}

void AddFloor(Node& models, const art::Plot& plot, float height) {
  Node& node = MakeNode("Floor", &models);
  node.SetLayer(layers::Ground);
  auto& collider = node.Add<BoxCollider>();
  // The box is .2 thick and its centre .1 lower, which puts its top exactly at the height.
  collider.SetCenter({plot.Centre().x, height - .1f, plot.Centre().y});
  collider.SetSize({plot.Size().x, .2f, plot.Size().y});
}

// Fine in the middle, and out to the horizon at the rim.
std::shared_ptr<Mesh> SeaMesh() {
  constexpr int half = 36, side = 2 * half + 1;
  constexpr float horizon = 2400;
  return std::make_shared<Mesh>(Box::Around({}, {2 * horizon, 2, 2 * horizon}), [](Mesh& mesh) {
    const auto along = [](int i) {
      // The first part spaces corners evenly, and the ninth power matters only near the rim.
      // Halfway, at i = 54, it adds about 4.5 to 36; at i = 72 it adds 2328 to 72, which is the
      // horizon.
      return float(i - half) * seaCell + std::pow(float(i - half) / half, 9.f) * (horizon - half * seaCell);
    };
    std::vector<Vec3> corners;
    std::vector<int> triangles;
    for (int last = 0; last < side * side; ++last) {
      corners.push_back({along(last % side), 0, along(last / side)});
      // `last` closes a cell and `first` is the corner across from it, one row and one column
      // back. The first row and column close no cell.
      const int first = last - side - 1;
      if (first >= 0 && last % side > 0)
        triangles.insert(triangles.end(), {first, last - 1, last, first, last, first + 1});
    }
    // Before the corners are moved away, as their number is needed here.
    mesh.SetNormals(std::vector(corners.size(), Vec3::up));
    mesh.SetCorners(std::move(corners));
    mesh.SetTriangles(std::move(triangles));
  });
}
}

void Stage::OnCreate() {
  // Ahead of the plan, so that a scene without one still has its light.
  AddWeather();
  Child(node, "SceneTriggerRoot");
  Node& models = Child(node, "Models");
  if (!planName->empty()) plan = TheArt().FindStage(*planName);
  // An empty name and a plan that is not found both lead here. If this one is missing too, the
  // stage stays without land, and OnLateFrame finds no sea to move.
  if (!plan) plan = TheArt().FindStage(Plain);
  if (!plan) return;
  AddLand(models);
  AddProps(models);
  if (plan->sea) AddSea(models);
}

void Stage::AddWeather() {
  node.GetOrAdd<Atmosphere>();
  // A sun that the scene brings itself is left as it is.
  if (node.Find("juese_light")) return;
  Node& sun = MakeNode("juese_light", &node);
  sun.SetLocalEuler({44, 48, 0});
  auto& light = sun.Add<Light>();
  light.SetColor(Color32(0xFF, 0xF2, 0xE0));
  light.SetShadows(Renderer::Shadows::On);
}

void Stage::AddLand(Node& models) {
  for (const art::Tile& tile : art::Tile::Of(plan)) {
    Node& land = MakeNode("Land", &models);
    land.SetLayer(layers::Ground);
    // Three meshes for one tile: the surface is seen, the growth is seen but stops nobody, and the
    // ground is what things collide with.
    ShowMesh(land, tile.Surface());
    ShowScenery(MakeNode("Growth", &models), tile.Scattered());
    land.Add<MeshCollider>().SetMesh(tile.Ground());
  }
  for (const auto& deck : plan->decks) AddFloor(models, deck.area, deck.height);
  // For a walk that sails, a floor without a mesh lies at height 0 over the whole area.
  if (plan->walk && plan->walk->sails) AddFloor(models, plan->walk->area, 0);
}

// A thing of its own, so that it fades as a whole while it hides the hero.
void Stage::AddHouse(Node& models, const StagePlan::Prop& prop) {
  Node& house = MakeNode("House", &models);
  house.SetLayer(layers::Occluders);
  house.SetLocalPosition(prop.place);
  house.SetLocalEuler({0, prop.yaw, 0});
  house.SetLocalScale(Vec3::one * prop.scale);
  const Box& bounds = prop.model->Bounds();
  auto& collider = house.Add<BoxCollider>();
  collider.SetCenter({0, bounds.max.y / 2, 0});
  // As wide and deep as the blocked ground, not as the bounds, which may reach further out. The
  // node's scale applies to it as well.
  collider.SetSize({prop.model->blocks.x, bounds.max.y, prop.model->blocks.y});
  // The node carries place, turn and scale, so bounds and pieces stay in the model's own space,
  // with no pose given. `prop` is a reference into the plan, which `owner` keeps alive.
  ShowScenery(MakeNode("Walls", &house), std::make_shared<Mesh>(bounds, [owner = plan, &prop](Mesh& mesh) {
                art::MeshBuilder builder;
                builder.Add(*prop.model, prop.look, Mat4());
                std::move(builder).Fill(mesh);
              }));
}

// Neighbours are drawn as one.
void Stage::AddProps(Node& models) {
  std::map<std::tuple<bool, int, int>, std::vector<const StagePlan::Prop*>> groups;
  for (const auto& prop : plan->props) {
    if (IsHouse(prop)) {
      AddHouse(models, prop);
    } else if (prop.place.y > aloft) {
      // Everything aloft shares one group wherever it floats, and that group casts no shadows.
      groups[{true, 0, 0}].push_back(&prop);
    } else {
      // Squares of 48 by 48. int cuts towards 0, so x = -40 and x = 40 share column 0, while x =
      // 60 is in column 1.
      groups[{false, int(prop.place.x / propGroupSide), int(prop.place.z / propGroupSide)}].push_back(&prop);
    }
  }
  for (const auto& [key, props] : groups) {
    Box bounds{props[0]->place, props[0]->place};
    // Here one node holds many props, so each pose goes into the mesh and its bounds.
    for (const auto* prop : props) bounds = bounds.With(art::Moved(prop->model->Bounds(), prop->Pose()));
    const auto fill = [owner = plan, props](Mesh& mesh) {
      art::MeshBuilder builder;
      for (const auto* prop : props) builder.Add(*prop->model, prop->look, prop->Pose());
      std::move(builder).Fill(mesh);
    };
    auto& renderer = ShowScenery(MakeNode("Props", &models), std::make_shared<Mesh>(bounds, fill));
    if (std::get<bool>(key)) renderer.SetCastsShadows(Renderer::Shadows::Off);
  }
}

void Stage::AddSea(Node& models) {
  sea = MakeNode("Sea", &models);
  const Vec2 middle = plan->walk ? plan->walk->from : Vec2();
  sea->SetLocalPosition({middle.x, plan->sea->level - seaDrop, middle.y});
  auto water = std::make_shared<Material>(Shader::Find("ocean"));
  water->SetColor("_Shallow", plan->sea->shallow);
  water->SetColor("_Deep", plan->sea->deep);
  auto& renderer = ShowMesh(*sea, SeaMesh());
  renderer.SetSharedMaterial(std::move(water));
  renderer.SetCastsShadows(Renderer::Shadows::Off);
}

// The fine middle of the sea stays under the camera, in whole cells, so that its corners keep their waves.
void Stage::OnLateFrame() {
  // Without a walk the sea stays where AddSea put it.
  const Camera* camera = sea && plan->walk ? MainCamera() : nullptr;
  if (!camera) return;
  const Vec3 eye = node.ToLocal(camera->node.Position()) / seaCell;
  // An eye at x = 7.3 is 3.65 cells out, which rounds to 4 and puts the sea at 8. Each corner thus
  // lands where another was before.
  const Vec3 place{std::round(eye.x) * seaCell, plan->sea->level - seaDrop, std::round(eye.z) * seaCell};
  if (place != sea->LocalPosition()) sea->SetLocalPosition(place);
}
