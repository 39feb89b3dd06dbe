#pragma once
#include "base/Handle.h"
#include "battle/exports/FightExport.h"

class BattleHero;

// A buff on a unit, as it is shown. What it does to the unit's numbers, the server says.
class IBuff : public Object, public std::enable_shared_from_this<IBuff> {
 public:
  virtual void Init(int id) = 0;
  virtual void Mount(const OnBuffExport& record) = 0;
  virtual void UnMount(const OffBuffExport& record) = 0;
  virtual void Effect() = 0;
  virtual void Tick() = 0;

  // The records that came with it, and went with it.
  virtual const FightExports& GetOnExport() const = 0;
  virtual const FightExports& GetOffExport() const = 0;
  virtual bool IsContainBuffUid(int64_t uid) const = 0;
  virtual const FightBuffArgs* GetFightBuffArgs() const { return nullptr; }  // only a single application has any

  int buffId = 0;
  Handle<BattleHero> mounter;
};
