#include "features/sea_treasure/views/SeaMysteryHeads.h"

#include "engine/templates/Class.h"

static const Class<SeaMysteryPlayerHead> treasurePlayerHeadEntry{"SeaMysteryPlayerHead"};
static const Class<SeaMysteryMonsterHead> treasureMonsterHeadEntry{"SeaMysteryMonsterHead"};

void SeaMysteryPlayerHead::DoOpen(const Any& args) {
  if (!args.Is<SeaMysteryPlayerHeadArgs>()) return;
  unit = args.Get<SeaMysteryPlayerHeadArgs>().unit;
  if (!unit) return;
  UpdateHp();
  fightPower = unit->FightPower;
}

void SeaMysteryPlayerHead::UpdateHp() {
  if (unit) playerHp->SetProgress(unit->HpPart());
}

void SeaMysteryMonsterHead::DoOpen(const Any& args) {
  if (!args.Is<SeaMysteryMonsterHeadArgs>()) return;
  unit = args.Get<SeaMysteryMonsterHeadArgs>().unit;
  if (!unit) return;
  static constexpr const char* logos[] = {"shenmihaiyu_haijun1", "shenmihaiyu_jinbi", "shenmihaiyu_haidao",
                                          "shenmihaiyu_haijun"};
  logoIcon = logos[std::to_underlying(unit->shipType)];
  UpdateHp();
  shipName = unit->FightPower;
}

void SeaMysteryMonsterHead::UpdateHp() {
  if (unit) shipHp->SetProgress(Clamp01(unit->HpPercentage));
}
