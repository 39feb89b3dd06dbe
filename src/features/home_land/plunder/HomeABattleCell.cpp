/*
 * Shows one fight of a raid, with the crews, their power and the winner, and requests its replay
 * on a click. The message is kept after filling, because the click handler gets no argument and
 * needs the fightId.
 */
#include "features/home_land/plunder/HomeABattleCell.h"

#include "battle/replays/FightReplayManager.h"
#include "queries/TableHeroBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<HomeABattleCell> homeABattleCellEntry{"HomeABattleCell"};

static void ShowCrew(Cell<TextureKit>& pictures, const std::vector<int>& heroes) {
  pictures.Show(heroes, [](TextureKit& picture, int heroId) {
    ShowFace(picture, FieldOr(TableHeroBlo::GetTableHero(heroId), &TableHero::heroPaint, ""));
  });
}

void HomeABattleCell::SetHomeABattleCell(const msg::Ref<msg::HomeLandClientFightResult>& result) {
  oneResult = result;
  // Any value other than 1 counts as a win for the right, so exactly one side is shown as the
  // winner.
  const bool isLeftBetter = result->win == 1;
  lWinIcon.SetActive(isLeftBetter);
  lFailedIcon.SetActive(!isLeftBetter);
  rWinIcon.SetActive(!isLeftBetter);
  rFailedIcon.SetActive(isLeftBetter);
  leftFightPower = result->leftFightPower;
  rightFightPower = result->rightFightPower;

  const bool hasLeft = !result->leftHeroIds.empty(), hasRight = !result->rightHeroIds.empty();
  leftRoot.SetActive(hasLeft);
  leftNone.SetActive(!hasLeft);
  rightRoot.SetActive(hasRight);
  rightNone.SetActive(!hasRight);
  // A replay is offered only if both sides had heroes; a side without any shows its "none" node
  // instead.
  playbackBtn.SetActive(hasLeft && hasRight);
  ShowCrew(leftHeroIcon, result->leftHeroIds);
  ShowCrew(rightHeroIcon, result->rightHeroIds);
}

void HomeABattleCell::OnClickPlayFight() {
  // A cell that was never filled has no fight to ask for, and the click does nothing.
  if (oneResult) FightReplayManager::Instance().RequestFightReplay(oneResult->fightId);
}
