#pragma once
#include <string_view>

#include "base/Callback.h"
#include "base/maths/TInt3.h"

class NavNode;
class STUnitBase;
enum class MonsterShipType;
enum class STBoxType;

// What the treasure map has in common: looks on maps, places, steps.
struct STCommonMethod {
  static Vec3 GetPlayerStartPos();
  static Vec3 GetDirection(std::string_view text);  // "0,0,1"; to the right where it is none

  // Empty where there is no marker.
  static std::string_view GetMiniMapPlayerSpriteName() { return "UI_map_icon_ziji"; }
  static std::string_view GetMiniMapMonsterSpriteName(MonsterShipType shipType);
  static std::string_view GetMiniMapBoxSpriteName(STBoxType boxType);
  static int GetMiniMapObjDepth(const STUnitBase& unit);  // higher lies on top

  // A step straight to the corner, which is not passed. `node` is where the mover was last.
  static TInt3 MovePoint(const TInt3& from, const TInt3& corner, float speed, float seconds, const NavNode*& node);

  // Who opens a chest must lie still for so long.
  static void StartSearch(int millis, Callback<void()> finished = {});
  static void BreakSearch();
};
