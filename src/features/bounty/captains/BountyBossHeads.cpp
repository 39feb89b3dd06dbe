/*
 * Runs two signs in the scene: a bar with a boss's hit points, and a button that opens its damage
 * page. Both take their values from the arguments they are opened with, and Refresh can move the
 * bar later. The button checks the player's level against the boss's row.
 */
#include "features/bounty/captains/BountyBossHeads.h"

#include "data/player/PlayerData.h"
#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/bounty/captains/BountyHuntCoutParam.h"
#include "tables/TableBountyHuntBoss.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/TextureKit.h"

static Class<BountyBossHp> bountyBossHpEntry{"BountyBossHp"};
static Class<BountyBossDamageDetails> bountyBossDamageDetailsEntry{"BountyBossDamageDetails"};

void BountyBossHp::DoOpen(const Any& args) {
  if (args.Is<BountyBossHpArgs>()) SetBountyBossHp(args.Get<BountyBossHpArgs>());
}

void BountyBossHp::SetBountyBossHp(const BountyBossHpArgs& args) {
  monsterIcon = args.iconName;
  Refresh(args.rateNum);
}

void BountyBossHp::Refresh(int rate) {
  // At 75 the bar is filled to 0.75 and the text reads "75%".
  monsterHp->SetFill(static_cast<float>(rate) / 100);
  hpRate = fmt::format("{}%", rate);
}

void BountyBossDamageDetails::DoOpen(const Any& args) {
  const auto given = args.GetOr(BountyBossDamageDetailsArgs());
  const auto* row = tableBountyHuntBossDao.GetById(given.bossId);
  if (!row) return;
  boss = given;
  _limitLevel = row->limitLevel;
}

void BountyBossDamageDetails::OnClickLookDamage() {
  if (Me().level < _limitLevel) return Tip(T("BountyBossLevelHigh", _limitLevel));
  // uiOpen stays false, so the page shows neither the go button nor the marks for a finished hunt.
  OpenPage("BountyHuntCountPage",
           BountyHuntCoutParam{.bossId = boss.bossId, .bossName = boss.bossName, .level = boss.level});
}
