/*
 * Fills in a side's name, level and two flag pictures, and blanks both flags again on reset.
 */
#include "battle/panels/teams/BattleTeamPanel.h"

#include "queries/TableFlagAssetBlo.h"

void BattleTeamPanel::SetTeam(const std::string& teamName, int flagId, int level) {
  teamNameLabel = teamName;
  teamLevelLabel = level;
  SetTeamFlag(flagId);
}

void BattleTeamPanel::SetTeamFlag(int flagId) {
  const auto show = [&](TextureKit& picture, std::string_view name) {
    picture.Clear();
    picture.SetTextureType(TextureType::FLAG);
    // An id below 1 leaves both pictures cleared, which is how Reset's call with 0 takes an old
    // flag away.
    if (flagId >= 1) picture.SetMain(name);
  };
  show(*flagTexture, TableFlagAssetBlo::GetNameByID(flagId));
  show(*flagBgTexture, TableFlagAssetBlo::GetBgNameByID(flagId));
}

void BattleTeamPanel::Reset() {
  BattleUIBaseModule::Reset();
  SetTeamFlag(0);
}
