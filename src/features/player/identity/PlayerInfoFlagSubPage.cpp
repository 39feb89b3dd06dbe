/*
 * Shows the flags as cells and sends the chosen one when OK is pressed. The page does not store
 * the new flag itself: PlayerIdentityPage does so on the reply.
 */
#include "features/player/identity/PlayerInfoFlagSubPage.h"

#include "data/player/PlayerData.h"
#include "queries/TableFlagAssetBlo.h"

static Class<PlayerInfoFlagSubPage> playerInfoFlagSubPageEntry{"PlayerInfoFlagSubPage"};

void PlayerInfoFlagSubPage::Init() {
  node.SetActive(true);
  FlagPrefab.Show(TableFlagAssetBlo::GetAllFlagIds(), [this](FlagCell& cell, int id) {
    cell.InitCell(id, {this, &PlayerInfoFlagSubPage::OnFlagClick}, id == Me().FlagID);
  });
}

void PlayerInfoFlagSubPage::OnOKButtonClick() {
  // -1 means that no cell has reported a choice, so OK just closes.
  if (m_selectId != -1) Ask(msg::CSChangeFlag{.flagId = m_selectId});
  Hide();
}

void FlagCell::InitCell(int id, Callback<void(int)> chosen, bool isCurrent) {
  flagId = id;
  onChosen = std::move(chosen);
  m_texture = TableFlagAssetBlo::GetNameByID(id);
  m_bgTexture = TableFlagAssetBlo::GetBgNameByID(id);
  m_currentFlagMark->SetActive(isCurrent);
  // Comes last, since switching the toggle on may call OnChoose, which needs flagId and onChosen.
  if (isCurrent) m_selectMark = true;
}

void FlagCell::OnChoose(bool isOn) {
  if (isOn) onChosen(flagId);
}
