/*
 * Draws one group of the bracket: the group keeps a copy of its data, hands each player to a cell
 * and shows whether the bouts can be looked at. Show sets all the parts anew, so the same objects
 * can be filled again after an update.
 */
#include "features/pvp/ladder_war/UILadderWarRaceGrp.h"

#include "data/common/Qualities.h"
#include "tables/TableTextBlo.h"

static Class<UII_LadderWarTreeCell> treeCellEntry{"UII_LadderWarTreeCell"};
static Class<UILadderWarRaceGrp> raceGroupEntry{"UILadderWarRaceGrp"};

void UII_LadderWarTreeCell::Show(const LadderWarPlayerData& shown, Chosen onPlayer) {
  player = shown;
  onChoose = std::move(onPlayer);
  const bool isKnown = player.playerId > 0;
  HeadIcon->SetData(isKnown ? player.headIcon : "", TextureType::HERO2D,
                    std::string(CommonMethod::GetFrameNameByItemQuality(1)), "");
  // Only a known player can be clicked, so the callback never gets an undecided or empty place.
  btn->SetEnabled(isKnown);
  UnknownIcon.SetActive(!isKnown);
  BetIcon.SetActive(isKnown && player.isBet);
  Name = player.ShownName();
  Level = T("lv", player.playerLevel);
  Level.SetActive(isKnown);
  ShowWinState();
}

void UII_LadderWarTreeCell::ShowWinState() {
  enum { Won = 1, Lost };
  HeadIcon->SetImageMask(player.winState == Lost);
  winnerLine.SetActive(player.winState == Won);
  // The opposite of the winner line, so one of the two shows even while the bout is undecided.
  normalLine.SetActive(player.winState != Won);
}

void UILadderWarRaceGrp::Show(const LadderWarRaceGrp& shown, bool isNow, const UII_LadderWarTreeCell::Chosen& onPlayer,
                              Callback<void(const LadderWarRaceGrp&)> onCheckGroup) {
  group = shown;
  onCheck = std::move(onCheckGroup);
  // The callback is captured by reference and copied into each cell, so this lambda must not
  // outlive the call.
  cellRes.Show(group->playerData,
               [&](UII_LadderWarTreeCell& cell, const auto& player) { cell.Show(player, onPlayer); });
  checkableBtn.SetActive(group->CanCheck());
  uncheckableBtn.SetActive(!group->CanCheck());
  checkBtnEffect.SetActive(isNow);
}
