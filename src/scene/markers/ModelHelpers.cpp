#include "engine/looks/Renderer.h"
#include "engine/templates/Class.h"

// Small components that scenes and models carry by name.
namespace {
// Shows designers which way its node faces.
class GetDirection : public Component {
 public:
  void OnCreate() override { OnFrame(); }
  void OnFrame() override { Direction = node.Forward(); }

 private:
  Setting<Vec3> Direction{this, "Direction"};
};

// Marks where designers look at the navigation mesh. It does nothing in the game.
class NavMeshLine : public Component {
  Setting<bool> DrawRegion{this, "DrawRegion"}, lastDrawRegion{this, "lastDrawRegion"};
};

// Tells the model's shader how high the ground is that the model stands on.
class UpdateModelPositionY : public Component {
 public:
  void OnFrame() override {
    auto* renderer = node.Get<Renderer>();
    const auto material = renderer ? renderer->Material() : nullptr;
    if (material) material->SetNumber("_ModelY", node.Position().y - node.LocalPosition().y);
  }
};
}

static Class<GetDirection> getDirectionEntry{"GetDirection"};
static Class<NavMeshLine> navMeshLineEntry{"NavMeshLine"};
static Class<UpdateModelPositionY> updateModelPositionYEntry{"UpdateModelPositionY"};
