/*
 * Draws one player's row and lets a press switch the board to them. The row keeps only the
 * player's guid, by which the list finds it again and SwitchHero knows whom to watch.
 */
#include "features/auto_chess/panels/players/PlayerInfoItemEx.h"

#include "data/common/ChatMarkup.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/panels/players/PlayerInfoListPanel.h"
#include "features/auto_chess/panels/players/WatchPlayer.h"
#include "features/auto_chess/UtilityHelper.h"
#include "ui/tweens/UGUITweens.h"

static Class<PlayerInfoItemEx> playerInfoItemExEntry{"PlayerInfoItemEx"};

void PlayerInfoItemEx::Init(const ACPlayerData& player) {
  constexpr float fullHp = 100;
  playerGuid = player.guid;
  shipIcon = UtilityHelper::GetShipIcon(player);
  playerName = ChatMarkup::OfName(player.nickName);
  // The bar takes a share of 100: 84 health fills 0.84 of it.
  slider->SetFill(static_cast<float>(player.hp) / fullHp);
  slider = player.IsSeeSelf() ? theme::Paint::Filled : theme::Paint::FilledBlue;
  outRoot.SetActive(player.IsDeath());
}

void PlayerInfoItemEx::MoveTo(const Vec3& place) {
  constexpr float seconds = 0.4f;
  UGUITweenPosition::Begin(node, seconds, place);
}

void PlayerInfoItemEx::SwitchHero() {
  const auto& watched = AutoChessManager::Ins().cacheData.curPlayerData;
  // A press on the player already watched changes nothing and leaves the list open.
  if (watched && watched->guid == playerGuid) return;
  auto* list = node.GetAbove<PlayerInfoListPanel>();
  // The list closes only if the switch succeeds; a row outside such a list still switches.
  if (WatchPlayer(playerGuid) && list) list->ClosePanel();
}
