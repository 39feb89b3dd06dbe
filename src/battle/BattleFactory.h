/*
 * Declares the static makers of battle objects, which hold no state between calls.
 */
#pragma once
#include <memory>
#include <string_view>

#include "battle/presentation/PopupTextType.h"

// Declarations are enough for references, pointers and shared_ptr in signatures, so includers are
// spared the full headers.
class BattleHero;
class BattleHeroFollower;
class GlobalBuff;
class IBuff;
class Material;
class Node;

// Makes what a battle is made of.
struct BattleFactory {
  // Relative paths: CreatePopupText puts "restobundle/" in front.
  static constexpr const char *DAMAGE_TIP_RES_URL = "Prefab/PopupText/DamageTip",
                              *SHIELD_TIP_RES_URL = "Prefab/PopupText/ShieldTip";

  static BattleHero& CreateEmptyBattleHero();
  static BattleHeroFollower& CreateEmptyBattleHeroFollower();
  // Never null: an unknown id gives an empty buff.
  static std::shared_ptr<IBuff> CreateBuff(int buffId, bool isImmediate);
  static std::shared_ptr<GlobalBuff> CreateGlobalBuff(int buffId);
  static Node* CreatePopupText(PopupTextType type);                                   // from the pool
  static std::shared_ptr<Material> GetCommonMaterial(std::string_view materialName);  // none until it is loaded
};
