/*
 * Brings up the boss banner, replays its tweens and fills it from the hero table and the
 * right-hand team's flag.
 */
#include "battle/panels/bosses/BossInfoPanel.h"

#include "battle/flow/BattleViewCtrl.h"
#include "engine/templates/Class.h"
#include "queries/TableFlagAssetBlo.h"
#include "queries/TableHeroBlo.h"
#include "ui/pictures/ShowPicture.h"
#include "ui/tweens/TweenerCtrl.h"

static Class<BossInfoPanel> bossBannerEntry{"BossInfoPanel"};

void BossInfoPanel::Show(int heroId, int level) {
  node.SetActive(true);
  TweenerCtrl::Replay(node);
  levelNum = level;
  const TableHero* hero = TableHeroBlo::GetTableHero(heroId);
  if (!hero) return;
  bossName = std::string(hero->heroName);
  groupName = std::string(hero->heroBossTitle);
  // Without a running battle the flag id is 0.
  const int flag = CurrentBattle() ? CurrentBattle()->GetTeamFlag(FightCampEnum::Right) : 0;
  ShowPicture(*flagTexture, TextureType::FLAG, TableFlagAssetBlo::GetNameByID(flag));
  // A flag that ends up with no texture name is hidden rather than drawn blank.
  flagTexture.SetActive(!flagTexture->TextureName().empty());
}
