/*
 * Exercises the map on the same node in every frame once that map is initialized. A counter paces
 * the adding and removing of icons, then the existing icons are changed as the settings ask, and
 * last the held keys turn and zoom the map.
 */
#include "scene/minimap/AMMiniMapTest.h"

#include "base/AnyOf.h"
#include "base/Clock.h"
#include "engine/input/Input.h"
#include "scene/minimap/AMMiniMap.h"

static Class<AMMiniMapTest> miniMapTestEntry{"AMMiniMapTest"};

// Takes lower-case letters only: 'e' lies 4 keys after `Key::Letter`.
static bool IsHeld(char letter) { return The<Input>().IsDown(Key(std::to_underlying(Key::Letter) + letter - 'a')); }

void AMMiniMapTest::OnFrame() {
  auto* map = node.Get<AMMiniMap>();
  if (!map || !map->Initialized()) return;
  if (testEntityAddRemove && untilChange.Increase(TheClock().delta)) {
    untilChange.Reset();
    AddOrRemove(*map);
  }
  ChangeIcons(*map);

  const int turn = IsHeld('q') ? -1 : IsHeld('e') ? 1 : 0;
  // One degree per frame, whatever the frame rate; Q wins if both keys are held.
  map->SetAngle(map->Angle() + turn);
  // The factors are inverse, so a frame of R and a frame of F cancel out.
  const float zoom = IsHeld('r') ? 1.1f : IsHeld('f') ? 1 / 1.1f : 1;
  map->SetScale(map->Scale() * zoom);
}

void AMMiniMapTest::AddOrRemove(AMMiniMap& map) {
  constexpr int mostIcons = 48;
  // Once full, the count swings between 48 and 47.
  if (map.EntityCount() >= mostIcons) {
    map.RemoveEntity(AnyOf(map.GetAllEntities())->EntityId);
  } else {
    map.AddEntity(nextId++, "", {}, AMMiniMap::ENTITYLAYER_DEFAULT);
  }
}

void AMMiniMapTest::ChangeIcons(AMMiniMap& map) const {
  constexpr int depths[] = {1500, 2500, 3500};
  const auto& pictures = map.atlasMesh->Atlas()->GetSpriteList();
  for (AMMiniMapEntity* icon : map.GetAllEntities()) {
    if (testChangePosition) icon->SetPosition(icon->Position() + Vec2{Random::Float(-1, 1), Random::Float(-1, 1)});
    if (testChangeDepth) icon->SetDepth(AnyOf(depths));
    // An empty atlas has no picture to pick from.
    if (testChangeSpriteName && !pictures.empty()) icon->SetSpriteName(AnyOf(pictures).name);
  }
}
