/*
 * Lists what a raid settlement has brought, the drops first and the experience after them.
 */
#include "battle/results/screens/FieldBotResult.h"

#include "engine/templates/Class.h"
#include "protocol/raid.h"
#include "protocol/scene.h"

static Class<FieldBotResult> fieldBotResultEntry{"FieldBotResult"};

void FieldBotResult::SetData(const msg::SCSceneBattleResult& data) {
  if (!data.raidSettleInfo) return;
  const auto& settle = *data.raidSettleInfo;
  const int drops = std::ssize(settle.dropItems), exp = settle.currentExp - settle.beforeExp;
  // Gained experience takes one more cell at the end: 3 drops with experience make 4 cells, and
  // the last has index 3 and a delay of 0.3.
  award.Show(std::views::iota(0, drops + (exp > 0)), [&](RewardItemInfo& cell, int i) {
    if (i < drops) {
      cell.Init(*settle.dropItems[i]);
    } else {
      cell.SetExp(exp);
    }
    cell.SetAniDelay(0.1f * i);
  });
  notAward.SetActive(drops == 0);
}
