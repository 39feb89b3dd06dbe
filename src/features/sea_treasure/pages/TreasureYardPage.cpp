/*
 * Opens a yard scene with the page and stands a ship and heroes in it. DoOpen enters the yard;
 * once it is ready, the root for the kits is made and OnYardReady is called. Before that ShowShip
 * and ShowHero do nothing. A kit is made on first use, one for the ship and one for each hero's
 * place, and later calls change its model.
 */
#include "features/sea_treasure/pages/TreasureYardPage.h"

#include "engine/cameras/Camera.h"
#include "features/ships/yard/ShipModelKit.h"
#include "queries/TableSailorModelBlo.h"
#include "queries/TableShipBlo.h"

template <class Kit>
static Kit& MakeYardKit(const std::string& name, Node* parent) {
  Node& made = MakeNode(name, parent);
  MakeNode("modelTrans", &made);
  Kit& kit = made.Add<Kit>();
  kit.fitsRectangle = false;
  kit.defaultAngleY = 0;
  kit.SetDragable(false);
  return kit;
}

void TreasureYardPage::DoOpen() {
  QXPage::DoOpen();
  yard.Enter(*this, [this] {
    kits = MakeNode("TreasureYardKits");
    OnYardReady();
  });
}

void TreasureYardPage::DoClose(bool immediately) {
  // Routines stop first, so none goes on working with models that are being taken down. The models
  // are cleared while the yard still stands, because the hero kits hang from its quay and not from
  // the kits node.
  StopAll();
  if (shipModelKit) shipModelKit->ClearModel();
  for (const auto& [place, kit] : heroModelKits) {
    if (kit) kit->ClearModel();
  }
  heroModelKits.clear();
  if (kits) DestroyNow(kits.Get());
  yard.Leave();
  QXPage::DoClose(immediately);
}

Camera* TreasureYardPage::YardCamera() const {
  Node* camera = yard.Part("CameraRoot/Camera");
  return camera ? camera->Get<Camera>() : nullptr;
}

void TreasureYardPage::ShowShip(int shipId) {
  Node* berth = yard.Part("Models/shipModel/shipTrans");
  if (!berth || !kits) return;
  const auto* ship = TableShipBlo::GetTableShip(shipId);
  const auto* look = ship ? TableShipBlo::GetTableShipModel(ship->modelId) : nullptr;
  // The chain runs from the ship to her model row to the resource. A gap anywhere passes an empty
  // name to SetModel, whereas ShowHero returns early and leaves the old figure.
  const auto* model = look ? TableSailorModelBlo::GetTableSailorModel(look->ModelId) : nullptr;
  if (!shipModelKit) shipModelKit = MakeYardKit<ShipModelKit>("Ship", kits);
  shipModelKit->SetModel(model ? model->ModelRes : std::string_view(), *berth, "_town");
}

void TreasureYardPage::ShowHero(size_t place, int heroId, const Vec3& position, const Vec3& euler) {
  Node* quay = yard.Part("Models/heroModel");
  const auto* model = TableSailorModelBlo::GetTableSailorModelByHeroIdAndAppearence(heroId, 0);
  if (!quay || !model || !kits) return;
  // A new place gets an empty handle here, filled on the next line. Later calls reuse the kit but
  // set position and angle again, so a figure can move.
  auto& kit = heroModelKits[place];
  if (!kit) kit = MakeYardKit<UIModelKit>(fmt::format("Hero_{}", place), quay);
  kit->node.SetLocalPosition(position);
  kit->node.SetLocalEuler(euler);
  kit->SetModel(model->ModelRes, "_town", "Default");
}

UIModelKit* TreasureYardPage::HeroAt(size_t place) const {
  // Looked up with find, so asking about an unused place gives null and adds no entry.
  const auto found = heroModelKits.find(place);
  return found == heroModelKits.end() ? nullptr : found->second.Get();
}
