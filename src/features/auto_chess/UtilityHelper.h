#pragma once
#include "base/maths/Vectors.h"
#include "features/auto_chess/field/GridType.h"
#include "framework/effects/CommonEffectResId.h"
#include "protocol/Enumerations.h"

class ACPlayerData;
class CommonAnimCurve;
class CommonEffect;
class Node;

// What pieces of a kind make of each other, see `PlayerEntity::RefreshHeroNumberState`.
enum class HeroEffectType { None, Field2Hero = 2, Field3Chess };

// Small questions and deeds of the board, its views and its pages.
struct UtilityHelper {
  static void Normalize(Node& node);  // to its parent's origin
  static void SetUnused(Node& node, bool active, std::string_view originName);

  // Places on the server are written area * 100 + slot. Slots count from 1; 0 is no cell.
  static GridType GetGridType(msg::AutoChessAreaType area);
  static msg::AutoChessAreaType GetAreaTypeFromPos(int serverPos) { return msg::AutoChessAreaType(serverPos / 100); }
  static GridType GetGridTypeFromPos(int serverPos) { return GridType(serverPos / 100); }
  static int GetClientPosFromServer(int serverPos) { return serverPos % 100; }

  static Vec3 GetShipModelOffset(int shipModelId, bool left);
  static float GetShipScale(int shipModelId);
  static Vec3 GetShipModelHitPos(int shipModelId);
  static Vec3 GetShipModelFireOffset(int shipModelId, bool left);
  static std::string_view GetShipIcon(const ACPlayerData& player);
  static std::string_view GetShipIcon(int shipId);

  static CommonEffectResId GetEffectIdByHeroRare(int heroRare);
  static CommonEffectResId GetEffectIdByHeroRare(HeroEffectType pairing);
  static std::shared_ptr<CommonEffect> PlayEffect(CommonEffectResId resId, Node* root);
  static void PlayUIAudio(std::string_view clipName);
  static void PlayBackGround();

  // The ways of an opponent's ship. Both are one curve, so the first must be over before the second begins; none while
  // the board is not there.
  static CommonAnimCurve* GetComeCurve();
  static CommonAnimCurve* GetLeaveCurve();
};
