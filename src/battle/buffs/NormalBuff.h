#pragma once
#include "battle/buffs/BattleBuffBase.h"
#include "battle/buffs/SingleBuff.h"

// A buff that is one application.
class NormalBuff : public BattleBuffBase {
 public:
  // An immediate one goes within the skill that brought it; its row may say that it then shows nothing.
  explicit NormalBuff(bool isImmediate = false) : isImmediate(isImmediate) {}

  void Mount(const OnBuffExport& record) override;
  void UnMount(const OffBuffExport& record) override;
  void Effect() override;

  const FightExports& GetOnExport() const override { return mainBuff->GetOnExport(); }
  const FightExports& GetOffExport() const override { return mainBuff->GetOffExport(); }
  bool IsContainBuffUid(int64_t uid) const override { return uid == buffUid(); }
  const FightBuffArgs* GetFightBuffArgs() const override { return mainBuff->GetFightBuffArgs(); }

  int64_t buffUid() const { return mainBuff->buffUid; }
  SingleBuff* GetMainSingleBuff() const { return mainBuff.get(); }
  bool IsImmediate() const { return isImmediate; }

 private:
  void ParseBuffFunctions(const TableBuffView& view) override;

  std::shared_ptr<SingleBuff> mainBuff = std::make_shared<SingleBuff>();  // a blank one until it is mounted
  bool isImmediate;
};
