/*
 * Turns the server's messages about a used skill, a round or a cell into the records that the
 * battle applies. Begun and Convert make single records, and BuffsIn splits each buff message into
 * one record per buff. For a skill, the constructor merges all cells and hangs effects under the
 * buffs that caused them, so they can be shown together. Both ExportsOf functions build flat lists
 * instead, where nothing is hung.
 */
#include "battle/exports/FightSkillExport.h"

#include "protocol/battle.h"

namespace {
template <class Record>
using Records = std::vector<msg::Ref<Record>>;
using BuffExports = std::vector<std::shared_ptr<BuffExport>>;

// Fills in what the messages share. The branches are chosen at compile time, since a summon has no
// target field, and a buff record keeps its source hero where the others keep their external text.
template <class Export>
std::shared_ptr<Export> Begun(const auto& record) {
  auto made = std::make_shared<Export>();
  made->sourceType = record.sourceType;
  made->sourceId = record.sourceId;
  made->sourceUid = record.sourceUid;
  if constexpr (std::derived_from<Export, FightTargetExport>) made->target = _SingleHero::Of(record.target);
  if constexpr (std::derived_from<Export, BuffExport>) {
    made->sourceHero = _SingleHero::Of(record.sourceHero);
  } else {
    made->external = record.external;
  }
  return made;
}

// Declared ahead because the conversion of a move calls it for its conflicts, while its body needs
// the Convert functions.
template <class Record>
FightExports Converted(const Records<Record>& records);

auto Convert(const msg::FightPropertyExport& record) {
  auto made = Begun<PropertyExport>(record);
  made->propId = record.propId;
  made->deltaValue = record.deltaValue;
  made->newValue = record.newValue;
  return made;
}

auto Convert(const msg::FightPosChangeExport& record) {
  auto made = Begun<PosChangeExport>(record);
  made->posChangeResult = record.posChangeResult;
  made->newFpId = record.newFpId;
  made->direct = record.direct;
  made->faceDis = record.factDistance;
  made->conflictExports = Converted(record.conflictExports);
  return made;
}

auto Convert(const msg::FightSummonExport& record) {
  auto made = Begun<SummonExport>(record);
  made->summonTarget = record.summonTarget;
  made->summonUid = record.summonUid;
  made->state = record.state;
  made->seq = record.seq;
  return made;
}

auto Convert(const msg::FightTransfigureExport& record) {
  auto made = Begun<TransfigureExport>(record);
  made->sailorActorId = record.sailorActorId;
  made->skills = record.skills;
  return made;
}

template <class Record>
FightExports Converted(const Records<Record>& records) {
  FightExports all;
  for (const auto& record : records) all.push_back(Convert(*record));
  return all;
}

// A buff's argument travels as a record that this buff has caused.
std::vector<FightBuffArgs> ArgumentsIn(const Records<msg::FightBuffExport>& records) {
  std::vector<FightBuffArgs> all;
  for (const auto& record : records) {
    // The source of such a record names the buff that the argument is for: source 7 with uid 42
    // and the text "3" gives buff 7/42 the argument "3".
    if (record->sourceType != FightExport::ByBuff || record->external.empty()) continue;
    all.push_back({{record->sourceId, record->sourceUid}, record->external});
  }
  return all;
}

// The first match wins, and null means there is none. The answer points into the list, so it is
// good only while that list lives unchanged.
const FightBuffArgs* ArgumentsOf(const BuffIdentity& buff, const std::vector<FightBuffArgs>& all) {
  const auto found = std::ranges::find_if(all, [&](const BuffIdentity& each) { return each == buff; });
  return found == all.end() ? nullptr : &*found;
}

BuffExports BuffsIn(const Records<msg::FightBuffExport>& records) {
  // Arguments are gathered from all records first, as the one for a buff may stand in a later
  // record than the buff itself.
  const auto arguments = ArgumentsIn(records);
  BuffExports all;
  for (const auto& record : records) {
    // One message may give several records with the same target and source: two buffs in onBuff
    // and one in offBuff make three.
    for (const auto& buff : record->onBuff) {
      auto on = Begun<OnBuffExport>(*record);
      on->onBuff = {buff->buffId, buff->buffUid};
      if (const auto* found = ArgumentsOf(on->onBuff, arguments)) on->buffArgs = *found;
      all.push_back(on);
    }
    for (const auto& buff : record->offBuff) {
      auto off = Begun<OffBuffExport>(*record);
      off->offBuff = {buff->buffId, buff->buffUid};
      all.push_back(off);
    }
  }
  return all;
}

void Append(auto& list, const auto& more) { list.insert(list.end(), more.begin(), more.end()); }

// True if the sought record is this one or hangs anywhere below it.
bool Holds(const FightExport& record, const FightExport& sought) {
  const auto* buff = record.As<BuffExport>();
  return &record == &sought ||
         (buff && std::ranges::any_of(buff->relateExports, [&](const auto& each) { return Holds(*each, sought); }));
}

// Hangs each under the first buff that has caused it, and answers the rest. Of buffs that name each other as their
// cause one stays, or none of them would be shown.
FightExports Unhung(const auto& records, const BuffExports& buffs) {
  FightExports rest;
  for (const auto& record : records) {
    // Holds keeps the tree free of loops. If A and B name each other, A is hung under B first; at
    // B's turn, B already holds A, so B stays in the rest. A buff that names itself stays there
    // too.
    const auto cause = std::ranges::find_if(
        buffs, [&](const auto& buff) { return record->IsCausedBy(buff->Buff()) && !Holds(*record, *buff); });
    if (cause == buffs.end()) {
      rest.push_back(record);
    } else {
      (*cause)->AddRelateExport(record);
    }
  }
  return rest;
}

// An effect in one cell may come from a buff in another, so the cells are joined before causes are
// sought. Within each kind the order of the cells is kept.
msg::SkillCellExport Merged(const Records<msg::SkillCellExport>& cells) {
  msg::SkillCellExport all;
  for (const auto& cell : cells) {
    Append(all.propertyExports, cell->propertyExports);
    Append(all.buffExports, cell->buffExports);
    Append(all.posChangeExports, cell->posChangeExports);
    Append(all.transfigureExports, cell->transfigureExports);
    Append(all.summonExports, cell->summonExports);
  }
  return all;
}
}

FightSkillExport::FightSkillExport(const msg::SkillExport& used)
    : roundNum(used.roundNum),
      hero(_SingleHero::Of(used.unit)),
      mainTarget(_SingleHero::Of(used.mainTarget)),
      comboTargetNum(used.comboCounter),
      skillCost(Converted(used.skillCost)) {
  if (used.skill) skill = {SkillClassType(used.skill->skillClass), used.skill->skillIndex, used.skill->skillId};
  for (const auto& cell : used.cellExports) {
    if (cell->target) exportTargets.push_back(_SingleHero::Of(cell->target));
  }
  for (const auto& unit : used.killUnits) killUnits.push_back(_SingleHero::Of(unit));

  const auto cells = Merged(used.cellExports);
  buffArgs = ArgumentsIn(cells.buffExports);
  for (const auto& change : cells.propertyExports) {
    // A later change to the same property of the same unit overwrites the earlier one: hp of 80
    // and then 65 leaves 65.
    finalValueCache[_SingleHero::Of(change->target)][change->propId] = change->newValue;
  }

  BuffExports buffs = BuffsIn(cells.buffExports);
  // Buffs that come are put ahead of those that go, with the order inside each group kept. Since
  // Unhung takes the first match, an effect of a buff that this skill both puts on and takes off
  // hangs under its coming.
  std::ranges::stable_partition(buffs, [](const auto& buff) { return buff->template As<OnBuffExport>() != nullptr; });
  allExports = Unhung(Converted(cells.propertyExports), buffs);
  // Worked out before the moves and summons but added after them. That loses nothing, because the
  // records are shared: a buff already in this list, or hung under another, still gathers the
  // effects found later.
  const FightExports topBuffs = Unhung(buffs, buffs);
  Append(allExports, Unhung(Converted(cells.posChangeExports), buffs));
  Append(allExports, Unhung(Converted(cells.summonExports), buffs));
  Append(allExports, topBuffs);
  // These are added without looking for a cause, so they stay at the top and come last.
  Append(allExports, Converted(cells.transfigureExports));
}

// The answer belongs to this object and is null for a buff without an argument.
const FightBuffArgs* FightSkillExport::GetFightBuffArgs(int buffId, int64_t buffUid) const {
  return ArgumentsOf({buffId, buffUid}, buffArgs);
}

// The order of this list differs from a skill's: buffs follow straight after the property changes.
// Effects caused by a buff stand beside it, and its relateExports stay empty.
FightExports ExportsOf(const msg::RoundExport& round) {
  FightExports all = Converted(round.propertyExports);
  Append(all, BuffsIn(round.buffExports));
  Append(all, Converted(round.posChangeExports));
  Append(all, Converted(round.transfigureExports));
  Append(all, Converted(round.summonExport));
  return all;
}

// As for a round, except that transfigures come before moves here.
FightExports ExportsOf(const msg::SkillCellExport& cell) {
  FightExports all = Converted(cell.propertyExports);
  Append(all, BuffsIn(cell.buffExports));
  Append(all, Converted(cell.transfigureExports));
  Append(all, Converted(cell.posChangeExports));
  Append(all, Converted(cell.summonExports));
  return all;
}
