#pragma once

class KraShipObj;

namespace msg {
struct SCUseSkill;
}

// What the ships of the open sea do to each other, as the player sees it. Whoever can show it enters it:
//   static const ShipShow show{&PlaySkill, &ShowBuffs};
struct ShipShow {
  using Skill = void (*)(KraShipObj&, const msg::SCUseSkill&);
  using Buffs = void (*)(KraShipObj&);  // which have changed, or have a new model to hang on

  ShipShow(Skill skill, Buffs buffs) : skill(skill), buffs(buffs) { entered = this; }

  const Skill skill;
  const Buffs buffs;
  static inline const ShipShow* entered = nullptr;
};
