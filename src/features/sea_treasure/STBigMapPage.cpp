/*
 * Draws the whole sea map as a picture and lays icons over it for the start point, the player's
 * ship and the monsters' ships other than patrol boats. Opening the page loads the picture in the
 * background and makes icons for the units that exist at that moment. Each icon gets its owner
 * before its unit, because placing it needs the owner's scale. From then on the ship icons follow
 * their units frame by frame, and closing the page gives the picture back.
 */
#include "features/sea_treasure/STBigMapPage.h"

#include <numbers>

#include "assets/AssetManager.h"
#include "assets/AssetPrefixes.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/units/STUnitManager.h"
#include "features/town/minimap/QXMiniMapAtlas.h"
#include "queries/TableSceneBlo.h"

static const Class<STMonsterUIEntity> stMonsterUIEntityEntry{"STMonsterUIEntity"};
static const Class<STPlayerUIEntity> stPlayerUIEntityEntry{"STPlayerUIEntity"};
static const Class<STStartPointUIEntity> stStartPointUIEntityEntry{"STStartPointUIEntity"};
static const PageClass<STBigMapPage> stBigMapPageEntry{"STBigMapPage", PopUp};

// The ships.

void STShipUIEntity::SetData(STUnitBase* unit) {
  STMapUIEntityBase::SetData(unit);
  if (Obj) shipTextureKit = SpriteName();
  // Places and turns the icon at once, not only with the next frame.
  OnFrame();
}

// Who has sunk since the page opened is off the map.
void STShipUIEntity::OnFrame() {
  if (!Obj) return node.rect->SetAnchored(OffTheMap);
  node.rect->SetAnchored(WorldPosToMapUIPos(Obj->Position()));
  const Vec3 way = Obj->behaviourUnit->GetDirection();  // the picture looks to the left
  // The picture already looks along -x, which atan2 calls 180 degrees, so that much is taken off:
  // heading -x gives 180 - 180 = 0, +z gives 90 - 180 = -90, +x gives 0 - 180 = -180.
  const float angle = std::atan2(way.z, way.x) * 180 / std::numbers::pi_v<float> - 180;
  shipTextureKit->node.SetLocalEuler({0, 0, angle});
}

std::string_view STMonsterUIEntity::SpriteName() const {
  const auto* monster = dynamic_cast<const STMonsterUnit*>(Obj.Get());
  return monster ? STCommonMethod::GetMiniMapMonsterSpriteName(monster->shipType) : "";
}

void STStartPointUIEntity::SetupUI() {
  shipTextureKit = "UI_jineng_item_jinengdian";
  node.rect->SetAnchored(WorldPosToMapUIPos(STCommonMethod::GetPlayerStartPos()));
}

// The map.

void STBigMapPage::Sample() {}

void STBigMapPage::DoOpen() {
  QXPage::DoOpen();
  const auto* row = TableSceneBlo::GetTableSceneClient(SeaTreasureManager::MapID());
  if (!row) return Close();
  picture = AssetPrefixes::miniMapPrefix + std::string(row->bigMap);
  AssetManager::Instance().LoadAssetAsync(picture,
                                          [self = Handle(this)](const std::shared_ptr<Asset>& loaded, const Any&) {
                                            // The load may end after the page has gone, hence the
                                            // handle. What isn't a texture is ignored.
                                            const auto texture = std::dynamic_pointer_cast<Texture>(loaded);
                                            if (self && texture) self->entityRoot->SetTexture(texture);
                                          });

  const auto place = [this, row](STMapUIEntityBase& icon, STUnitBase* unit) {
    // Has to come before SetData, which picks the sprite by its name.
    if (!*icon.shipTextureKit->atlas) icon.shipTextureKit->atlas = QXMiniMapAtlas::OwnIcons();
    icon.SetOwner(*this, *entityRoot->node.rect, row);
    icon.SetData(unit);
  };
  const auto& units = STUnitManager::Instance();
  std::vector<STMonsterUnit*> monsters;
  for (const auto& monster : units.unitMList) {
    if (monster->shipType != MonsterShipType::PatrolBoat) monsters.push_back(monster.get());
  }
  mosnterPrefab.Show(monsters, place);
  std::vector<STUnitBase*> own;
  if (units.GetPlayerUnit()) own.push_back(units.GetPlayerUnit());
  playerPrefab.Show(own, place);
  // One dummy element makes one icon. It has no unit to follow, so SetupUI gives it its picture
  // and place.
  startPointPrefab.Show(std::array{0}, [&](STStartPointUIEntity& icon, int) {
    place(icon, nullptr);
    icon.SetupUI();
  });
}

void STBigMapPage::DoClose(bool immediately) {
  // The exchange empties the path, so that a second close doesn't unload the picture again.
  if (!picture.empty()) AssetManager::Instance().UnloadAsset(std::exchange(picture, {}));
  QXPage::DoClose(immediately);
}
