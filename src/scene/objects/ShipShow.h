#pragma once

class KraShipObj;

namespace msg {
struct SCUseSkill;
}

// What the ships of the open sea do to each other and to the water, as the player sees it. Whoever can show it enters
// it: static const ShipShow show{&PlaySkill, &ShowBuffs, &DressShip};
struct ShipShow {
  using Skill = void (*)(KraShipObj&, const msg::SCUseSkill&);
  using Change = void (*)(KraShipObj&);

  ShipShow(Skill skill, Change buffs, Change model) : skill(skill), buffs(buffs), model(model) { entered = this; }

  const Skill skill;
  const Change buffs, model;  // which are new
  static inline const ShipShow* entered = nullptr;
};
