/*
 * Gives a server's hero its camp on the screen, and reads a buff's argument as a number, or 0.
 */
#include "battle/exports/FightExport.h"

#include "base/Parse.h"
#include "protocol/battle.h"

_SingleHero _SingleHero::Of(const msg::Ref<msg::OperateHero>& hero) {
  if (!hero) return {};
  return {hero->uid, CommonMethod::GetSingaledCamp(FightCampEnum(hero->camp), CommonMethod::GetBattleCampSingal())};
}

int FightBuffArgs::GetRandomDict() const { return text::ParseOr(argsExt, 0); }
