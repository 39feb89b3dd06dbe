#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/BattleDisplay.h"
#include "protocol/Ref.h"

namespace msg {
struct FightHero;
struct FightHeroSkill;
struct OperateHero;
struct Sequential;
}

// What the server says has happened to the units, as the battle shows it: camps are those on the screen.
// `BattleExportUtility::CalcExport` applies a record:
//   if (const auto* change = record->As<PropertyExport>()) ...

enum class SkillClassType { DefaultSkill, ActiveSkill, UltimateSkill };

struct _SingleHero {
  int64_t uid = 0;
  FightCampEnum camp = FightCampEnum::Left;

  static _SingleHero Of(const msg::Ref<msg::OperateHero>& hero);  // nobody, where it is absent
  auto operator<=>(const _SingleHero&) const = default;
};

struct _SingleSkill {
  SkillClassType skillClass = SkillClassType::DefaultSkill;
  int skillIndex = 0, skillId = 0;
};

// One application of a buff.
struct BuffIdentity {
  int buffId = 0;
  int64_t buffUid = 0;
  bool operator==(const BuffIdentity&) const = default;
};

struct FightBuffArgs : BuffIdentity {
  std::string argsExt;  // each kind of buff reads it in its own way
  int GetRandomDict() const;
};

struct FightExport {
  static constexpr int BySkill = 0, ByBuff = 1;
  int sourceType = BySkill, sourceId = 0;
  int64_t sourceUid = 0;

  virtual ~FightExport() = default;
  bool IsCausedBy(const BuffIdentity& buff) const {
    return sourceType == ByBuff && buff == BuffIdentity{sourceId, sourceUid};
  }
  template <class Kind>
  Kind* As() {
    return dynamic_cast<Kind*>(this);
  }
  template <class Kind>
  const Kind* As() const {
    return dynamic_cast<const Kind*>(this);
  }
};
using FightExports = std::vector<std::shared_ptr<FightExport>>;

struct FightTargetExport : FightExport {
  _SingleHero target;
};

struct PropertyExport : FightTargetExport {
  int propId = 0;
  double deltaValue = 0, newValue = 0;
  std::string external;
};

// A buff comes or goes. One whose target is no unit belongs to the whole field.
struct BuffExport : FightTargetExport {
  FightExports relateExports;  // what it causes, shown together with it
  _SingleHero sourceHero;
  virtual const BuffIdentity& Buff() const = 0;
  void AddRelateExport(std::shared_ptr<FightExport> caused) { relateExports.push_back(std::move(caused)); }
};

struct OnBuffExport : BuffExport {
  BuffIdentity onBuff;
  std::optional<FightBuffArgs> buffArgs;
  bool isBuffImmediate = false;  // the same skill takes it off again
  const BuffIdentity& Buff() const override { return onBuff; }
};

struct OffBuffExport : BuffExport {
  BuffIdentity offBuff;
  const BuffIdentity& Buff() const override { return offBuff; }
};

struct PosChangeExport : FightTargetExport {
  int posChangeResult = 0, newFpId = 0, direct = 0, faceDis = 0;
  FightExports conflictExports;  // what it suffers by running into somebody
  std::string external;
};

struct SummonExport : FightExport {
  static constexpr int Summoned = 1;  // any other state takes the unit away
  msg::Ref<msg::FightHero> summonTarget;
  int64_t summonUid = 0;
  int state = 0;
  msg::Ref<msg::Sequential> seq;
  std::string external;
};

struct TransfigureExport : FightTargetExport {
  int sailorActorId = 0;
  std::vector<msg::Ref<msg::FightHeroSkill>> skills;
  std::string external;
};

struct MissExport : FightTargetExport {
  explicit MissExport(_SingleHero unit) { target = unit; }
};
