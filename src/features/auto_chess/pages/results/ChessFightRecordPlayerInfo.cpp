/*
 * Shows one side of a recorded fight: its ship, name, remaining heroes and whether it won.
 */
#include "features/auto_chess/pages/results/ChessFightRecordPlayerInfo.h"

#include "features/auto_chess/UtilityHelper.h"
#include "protocol/auto_chess.h"
#include "protocol/player.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<ChessFightRecordPlayerInfo> chessFightRecordPlayerInfoEntry{"ChessFightRecordPlayerInfo"};

void ChessFightRecordPlayerInfo::Init(const msg::AutoChessFightRecordPlayerInfo& player) {
  // Without this part the icon and name stay as they were, while the hero count and the result
  // below are still set. The server's name is hidden here.
  if (player.information) {
    ShowPicture(*mHeadIcon, TextureType::SHIP, UtilityHelper::GetShipIcon(player.shipId));
    mPlayerName = player.information->nickName;
    mPlayerServer.SetActive(false);
  }
  mRemainHero = T("Chess_HeroNumber");
  mRemainHeroNum = +player.remainHeroNum;
  mWinIcon.SetActive(player.isWin);
  mLoseIcon.SetActive(!player.isWin);
}
