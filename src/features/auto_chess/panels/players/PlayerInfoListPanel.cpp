/*
 * Lays the players out in a column by rank and slides that column in and out. InitPanel places the
 * rows at once; RefreshRank later lets them glide to their new places.
 */
#include "features/auto_chess/panels/players/PlayerInfoListPanel.h"

#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/panels/AutoChessMainPage.h"

static Class<PlayerInfoListPanel> playerInfoListPanelEntry{"PlayerInfoListPanel"};

// Ranks count from 0. With the default settings rank 2 stands at y = -53 + 2 * -65 = -183.
Vec3 PlayerInfoListPanel::PlaceOf(int rank) const { return *startPos + Vec3(0, *height * static_cast<float>(rank), 0); }

void PlayerInfoListPanel::InitPanel() {
  item.Show(AutoChessManager::Ins().cacheData.GetAllPlayerList(),
            [this](PlayerInfoItemEx& row, const auto& player, int rank) {
              row.StandAt(PlaceOf(rank));
              row.Init(*player);
            });
}

void PlayerInfoListPanel::RefreshRank() {
  for (int rank = 0; const auto& player : AutoChessManager::Ins().cacheData.GetAllPlayerList()) {
    // Matched by guid, since the rows keep the order of InitPanel while the ranking changes.
    for (const auto& row : item.Shown()) {
      if (row->playerGuid != player->guid) continue;
      row->Init(*player);
      row->MoveTo(PlaceOf(rank));
    }
    ++rank;
  }
}

void PlayerInfoListPanel::OpenPanel() {
  isOpen = true;
  tweenCtr->PlayForward();
  if (auto* page = node.GetAbove<AutoChessMainPage>()) page->SwitchCurPanel(ACMainPagePanelType::PlayerListInfo);
}

void PlayerInfoListPanel::ClosePanel() {
  // Closing twice plays the way back only once.
  if (std::exchange(isOpen, false)) tweenCtr->PlayReverse();
}
