#pragma once
#include "battle/buffs/IBuffFunctionManager.h"

// One application of a buff: it applies the records that come with it, and carries its shield or its dizziness.
class SingleBuff : public IBuffFunctionManager {
 public:
  void Mount(const OnBuffExport& record) override;
  void UnMount(const OffBuffExport& record) override;

  const FightExports& GetOnExport() const override { return onExport; }
  const FightExports& GetOffExport() const override { return offExport; }
  bool IsContainBuffUid(int64_t uid) const override { return uid == buffUid; }
  const FightBuffArgs* GetFightBuffArgs() const override { return buffArgs ? &*buffArgs : nullptr; }
  bool IsImmediate() const { return isImmediate; }

  int64_t buffUid = 0;
  int index = 0;  // among stacks, from 1

 private:
  void ParseBuffFunctions(const TableBuffView& view) override;

  FightExports onExport, offExport;
  std::optional<FightBuffArgs> buffArgs;
  bool isImmediate = false;
};
