/*
 * Hands out the registered instance, or makes one under the battlefield's centre when there is
 * none.
 */
#include "battle/presentation/FightConfigValue.h"

#include "battle/units/Battlefield.h"
#include "engine/templates/Class.h"

static Class<FightConfigValue> fightConfigEntry{"FightConfigValue"};

FightConfigValue& FightConfigValue::Instance() {
  return instance ? *instance : MakeNode("FightConfigValue", &Battlefield::Centre()).Add<FightConfigValue>();
}
