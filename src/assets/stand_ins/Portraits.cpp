#include "assets/stand_ins/ModelChoice.h"
#include "assets/stand_ins/NameWords.h"
#include "assets/stand_ins/UnitStates.h"
#include "engine/art/models/Figure.h"
#include "engine/bundles/StandInFor.h"
#include "engine/cameras/Camera.h"
#include "engine/drawing/Display.h"
#include "engine/looks/Texture.h"
#include "tables/TableHero.h"
#include "tables/TableHeroFashion.h"
#include "tables/TableShip.h"

namespace {
struct PortraitView {
  int side;                 // in pixels
  Vec3 aim, euler;          // of the camera; the aim in heights of the model
  float span;               // the heights that it shows
  std::string_view motion;  // whose first pose it takes
};
// PortraitOf compares these views by address and its painting keeps a reference, so they must be
// constants that outlive it, never temporaries.
constexpr PortraitView faceView{128, {0, .785f, 0}, {3, 194, 0}, .56f, "stand"};
constexpr PortraitView bustView{256, {0, .69f, 0}, {4, 198, 0}, .8f, "stand"};
constexpr PortraitView starView{384, {0, .7f, 0}, {4, 198, 0}, 1.15f, "stand"};  // no frame hides where it ends
constexpr PortraitView wholeView{256, {0, .52f, 0}, {8, 200, 0}, 1.35f, "stand"};
constexpr PortraitView shipView{256, {0, .46f, .04f}, {10, 238, 0}, 1.42f, "stand"};
constexpr int studioLayer = 30, oversampling = 2;
constexpr float studioFov = 16;

// The large picture must be oversampling times as wide and high. Each small pixel is the mean of a
// 2 by 2 block, rounded down: alphas of 255, 255, 255 and 0 give 191.
void Shrink(const Surface& large, Surface& small) {
  for (int y = 0; y < small.height; ++y) {
    for (int x = 0; x < small.width; ++x) {
      int r = 0, g = 0, b = 0, a = 0;
      for (int i = 0; i < oversampling * oversampling; ++i) {
        const Color32& pixel = large.At(x * oversampling + i % oversampling, y * oversampling + i / oversampling);
        r += pixel.r, g += pixel.g, b += pixel.b, a += pixel.a;
      }
      constexpr int count = oversampling * oversampling;
      small.At(x, y) = {r / count, g / count, b / count, a / count};
    }
  }
}

void PaintPortrait(const ModelChoice& choice, const PortraitView& view, Surface& picture) {
  Node& studio = MakeNode("Portrait");
  art::Embody(studio, choice.model, choice.look);
  // The clip is used unchecked, so a unit's controller must have the view's motion.
  UnitStatesFor(choice)->FindClip(view.motion)->Pose(studio, 0);
  studio.SetLayerBelow(studioLayer);

  // Hung below the studio, so that it goes when the studio is destroyed.
  Node& eye = MakeNode("Camera", &studio);
  auto& camera = eye.Add<Camera>();
  camera.SetEnabled(false);
  camera.SetMask(1 << studioLayer);
  camera.SetClear(Camera::Clear::Color);
  camera.SetColor(Color::clear);
  camera.SetFov(studioFov);
  // A model without a height of its own is measured by the top of its bounds, as from the ground
  // up.
  const float height = choice.model->height > 0 ? choice.model->height : choice.model->Bounds().max.y;
  eye.SetLocalEuler(view.euler);
  // Needs the angles set first, as Forward follows from them. Half the span over the tangent of
  // half the field of view is the distance: for faceView 0.28 / 0.14, about 2 heights. Multiplying
  // by the height frames small and large models alike.
  eye.SetLocalPosition((view.aim - eye.Forward() * (view.span / 2 / std::tan(ToRadians(studioFov / 2)))) * height);
  Shrink(Photograph(camera, picture.width * oversampling, picture.height * oversampling), picture);
  // Destroyed at once, since the next portrait uses the same layer and would show this model too.
  DestroyNow(&studio);
}

std::shared_ptr<Asset> PortraitOf(const ModelChoice& choice, const PortraitView& wanted) {
  if (!choice.model) return nullptr;
  // Views of faces and busts suit only people. Other models are shown whole, ships from their own
  // side, and a wanted shipView is kept whatever the model is.
  const bool fits = choice.model->name == "person" || &wanted == &shipView;
  const PortraitView& view = fits ? wanted : choice.model->name == "ship" ? shipView : wholeView;
  auto picture = std::make_shared<Texture>(Surface(view.side, view.side));
  picture->paintLater = [choice, &view](Surface& surface) { PaintPortrait(choice, view, surface); };
  return picture;
}

// Fashions are searched before heroes, so an icon found in both shows the fashion's model.
std::optional<ModelChoice> HeroShownBy(std::string_view name) {
  for (const auto* row : tableHeroFashionDao) {
    if (row->icon == name) return ModelChoice::ForModelId(row->modelId);
  }
  for (const auto* row : tableHeroDao) {
    if (row->heroPaint == name) return ModelChoice::ForModelId(row->modelId);
  }
  return {};
}

std::optional<ModelChoice> ShipShownBy(std::string_view name) {
  for (const auto* row : tableShipDao) {
    if (row->shipIcon == name || row->itemInfoIcon == name) return ModelChoice::ForShip(row->modelId);
  }
  return {};
}

std::shared_ptr<Asset> PortraitFor(const std::string& path) {
  const std::string name = LastName(path);
  // Only the folder is compared in lower case; the name keeps its case for the tables.
  const std::string folder = text::Lower(path);
  const bool isOfFilms = folder.starts_with("singletex/videorecruit/");
  const bool isLarge = isOfFilms || folder.starts_with("uipicture/hero2d/");
  const PortraitView& view = isOfFilms ? starView : isLarge ? bustView : faceView;
  if (name.empty()) return nullptr;
  if (const auto hero = HeroShownBy(name)) return PortraitOf(*hero, view);
  if (const auto ship = ShipShownBy(name)) return PortraitOf(*ship, shipView);
  // A small icon that no table knows gets no portrait, while a large one is guessed from its name.
  return isLarge ? PortraitOf(ModelChoice::ForResource(name), view) : nullptr;
}

StandInFor portraits{AssetType::Texture, "uipicture/", &PortraitFor};
StandInFor filmStars{AssetType::Texture, "singletex/videorecruit/", &PortraitFor};
}
