/*
 * Lets tests play a skill or put on a buff without a server. GivenSkill comes first: it fills the
 * tables, sets up the units and readies the battle. For a skill, Use gathers the results made by
 * Change, Comes and Goes into one message, Cast starts it and PlayFor runs it frame by frame.
 * PutOn and TakeOff go around the skill and carry out a single buff record at once.
 */
#pragma once
#include "battle/attacks/SkillCast.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/buffs/global/GlobalBuffMgr.h"
#include "battle/exports/BattleExportUtility.h"
#include "battle/exports/FightSkillExport.h"
#include "battle/OnTheField.h"
#include "battle/packages/ShieldValueManager.h"
#include "queries/TableBuffBlo.h"
#include "queries/TableSailorBlo.h"

// Unit 1 on the left knows one skill. The others stand on the right, each with its place as its uid.
struct Casting : OnTheField {
  // hp and shield are numbers of properties, to be compared with a propId, not amounts.
  static constexpr int skillId = 5, hp = 100, shield = 106;
  using Changes = std::vector<msg::Ref<msg::FightPropertyExport>>;
  using BuffChanges = std::vector<msg::Ref<msg::FightBuffExport>>;

  // The cast was built on a skill of unit 1, so it has to go while the units are still there.
  void TearDown() override {
    cast = nullptr;
    OnTheField::TearDown();
  }

  // The rows need no ids. The skill aims at all foes and lasts a second, unless its look says otherwise.
  void GivenSkill(std::vector<TableSailorSkillRelease> releases, TableSailorSkill look = {.SelectRuleMuti = 6},
                  std::vector<int> foes = {2}) {
    // The look is a copy, so these ids replace whatever the caller wrote without touching his own
    // row.
    look.SkillId = skillId, look.SailorSkillAnimationId = 901, look.ComboCounter = 1;
    if (look.SkillLength == 0) look.SkillLength = 1;
    GivenRows(tableSkillDao, {{.skillId = skillId, .SailorSkillId = skillId}});
    GivenRows(tableSailorSkillDao, {look});
    std::vector<std::string> lines;
    for (auto& release : releases) {
      // Ids count from 1 in the order given, because lines is still one short when the id is made.
      release.ReleaseId = std::ssize(lines) + 1, release.SkillId = skillId;
      lines.push_back(LineOf(tableSailorSkillReleaseDao.Shape(), &release));
    }
    GivenRows(static_cast<RowTable&>(tableSailorSkillReleaseDao), lines);

    std::vector heroes{Fighter(1, 0, 2)};
    heroes[0].skill = {msg::FightHeroSkill{0, 0, skillId, skillId}};
    heroes[0].allSkillInfo = {msg::FightHeroSkillData{skillId}};
    // The place serves as uid too. Foes start with 1000 hp, the number that Change reckons with.
    for (const int place : foes) heroes.emplace_back(Fighter(place, 1, place)).hp = 1000;
    GivenUnits(heroes);
    BattleViewCtrl& battle = *CurrentBattle();
    // The controllers have to exist before the last loop, which reaches each unit through its own.
    battle.InitCtrls();
    battle.globalBuffMgr = std::make_unique<GlobalBuffMgr>();
    for (int place = 1; place <= 12; ++place) battle.allBlocks.emplace_back(place, FightCampEnum::Right);
    for (BattleHero* unit : battle.GetAllBattleHeros()) unit->battleHeroCtrl->Idle();
  }

  // The comparison gives camp 0 to unit 1 and camp 1 to any other uid, as GivenSkill places them.
  static msg::OperateHero Named(int64_t uid) { return {.camp = uid != 1, .uid = uid}; }
  // The new value assumes a foe at full health: a delta of -100 leaves 900. A second change does
  // not build on the first, so its newValue starts from 1000 again. Other properties end at 0.
  static msg::FightPropertyExport Change(int64_t uid, int propId, double delta, std::string external = "") {
    const double left = propId == hp ? 1000 + delta : 0;
    return {.target = Named(uid), .propId = propId, .deltaValue = delta, .external = external, .newValue = left};
  }
  // In the message the uid of the buff stands before its id, the other way round from the
  // parameters here and from the records in PutOn and TakeOff.
  static msg::FightBuffExport Comes(int buffId, int64_t buffUid, int64_t uid = 2) {
    return {.target = Named(uid), .onBuff = {msg::FightHeroBuff{buffUid, buffId}}};
  }
  static msg::FightBuffExport Goes(int buffId, int64_t buffUid, int64_t uid = 2) {
    return {.target = Named(uid), .offBuff = {msg::FightHeroBuff{buffUid, buffId}}};
  }
  // All changes go into one cell aimed at unit 2, even those that name another target.
  static msg::SkillExport Use(Changes changes, BuffChanges buffs = {}, std::vector<int64_t> kills = {}) {
    msg::SkillExport used{.unit = Named(1), .skill = msg::OperateSkill{.skillId = skillId}, .mainTarget = Named(2)};
    used.cellExports = {msg::SkillCellExport{.target = Named(2), .propertyExports = changes, .buffExports = buffs}};
    for (const int64_t uid : kills) used.killUnits.push_back(Named(uid));
    return used;
  }

  static BattleHeroSkill& Skill() { return *Unit().skillManager->GetBattleHeroSkill(skillId); }
  void Cast(const msg::SkillExport& used) {
    cast = std::make_unique<SkillCast>(Skill(), std::make_shared<FightSkillExport>(used));
    cast->DoSkill(true);
  }
  // Stops when the skill is over, which it answers, and settles it.
  bool PlayFor(double seconds) {
    // Needs a Cast before it. A second is 50 frames of 0.02. Rounding keeps the count whole: 0.14
    // * 50 comes out a hair above 7 and would otherwise run an eighth frame.
    for (int frame = 0; frame < std::round(seconds * 50) && cast->IsPlaying(); ++frame) {
      Frames(1, 0.02);
      if (cast->UpdateSkill(false)) cast->DoSkillAfter();
    }
    return !cast->IsPlaying();
  }

  // Each answers how long it takes to show.
  static float PutOn(int buffId, int64_t buffUid, std::optional<std::string> args = {}, int64_t uid = 2) {
    auto record = std::make_shared<OnBuffExport>();
    record->target = {uid, FightCampEnum{uid != 1}}, record->onBuff = {buffId, buffUid};
    // Without args the record has no buffArgs at all, while an empty string would still make some.
    if (args) record->buffArgs = FightBuffArgs{record->onBuff, *args};
    return BattleExportUtility::CalcExport(record).preferViewTime;
  }
  static float TakeOff(int buffId, int64_t buffUid, int64_t uid = 2) {
    auto record = std::make_shared<OffBuffExport>();
    record->target = {uid, FightCampEnum{uid != 1}}, record->offBuff = {buffId, buffUid};
    return BattleExportUtility::CalcExport(record).preferViewTime;
  }
  static std::vector<int> BuffsOf(int64_t uid = 2) { return Each(Unit(uid).buffMgr->GetAllBuffs(), &IBuff::buffId); }

  std::unique_ptr<SkillCast> cast;
};
