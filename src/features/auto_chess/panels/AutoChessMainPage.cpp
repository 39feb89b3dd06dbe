/*
 * Connects the match's events and the page's buttons to the panels that show the game. DoOpen
 * registers the handlers, hands over the shop slots and raises the first refresh events, which
 * come back through those same handlers. Data comes from two places: the match cache holds player
 * records, while EntityManager holds the watched player's units on the field. Handlers that open a
 * panel also call SwitchCurPanel, which closes those that would be in its way. Requests such as
 * selling and levelling go out through AutoChessManager.
 */
#include "features/auto_chess/panels/AutoChessMainPage.h"

#include "common/Sounds.h"
#include "data/player/StaticData.h"
#include "features/auto_chess/actions/ActionQueueCtr.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/ChessFightResultTip.h"
#include "features/auto_chess/Events.h"
#include "features/auto_chess/field/EntityManager.h"
#include "features/auto_chess/field/FieldMap.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/FieldRootRenderer.h"
#include "features/auto_chess/views/MeteorEffect.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/union_fight/pages/UFMultiKillEffect.h"
#include "framework/effects/CommonEffectManager.h"
#include "queries/AutoChessBlo.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/MessageBoxManager.h"

static PageClass<AutoChessMainPage> autoChessMainPageEntry{"AutoChessMainPage", {.showScene = true}};

static AutoChessCacheData& Match() { return AutoChessManager::Ins().cacheData; }
// Null while no player is set, so callers check before use.
static PlayerEntity* Watched() { return EntityManager::Ins().currentPlayer.get(); }

void AutoChessMainPage::DoOpen() {
  QXPage::DoOpen();
  // Must come before the events raised below, or this page would miss its own first
  // UPDATE_PLAYER_INFO and ship HP refresh.
  RegisterMsg();
  // Announces the shop's slots with true. DoClose sends the same slots with false, so the two
  // calls form a pair.
  EventManager::TriggerEvent(CommonEvent::PUSH_SHOP_GRID_ROOT, true, shopGridInfo->Slots());
  // In the closed state the opening tween and the AdjustStart queue are skipped, but the player
  // panels below are still filled.
  if (Match().curServerDataState != msg::AutoChessStateType::AUTO_CHESS_STATE_CLOSED) Begin();
  playerListInfo->InitPanel();
  if (const auto& watched = Match().curPlayerData) {
    EventManager::TriggerEvent(CommonEvent::UPDATE_PLAYER_INFO, watched->guid);
    EventManager::TriggerEvent(CommonEvent::ON_Refresh_Ship_HP_UI, watched->guid);
  }
}

void AutoChessMainPage::Begin() {
  tweeCtr->PlayForward();
  if (auto* field = FieldRootRenderer::Ins()) field->ActionCtr().StartActionQueue(ActionQueueType::AdjustStart);
  if (Watched()) Watched()->RefreshHeroNumberState();
}

void AutoChessMainPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  EventManager::TriggerEvent(CommonEvent::PUSH_SHOP_GRID_ROOT, false, shopGridInfo->Slots());
}

void AutoChessMainPage::RegisterMsg() {
  On(CommonEvent::ON_STATE_TO_CHANGE_BY_SERVER, &Self::OnStateToAdjust);
  On(CommonEvent::SWITCH_AUTO_CHESS_PLAYER, &Self::SwitchOnePlayer);
  On(CommonEvent::UPDATE_PLAYER_INFO, &Self::UpdatePlayerInfo);
  On(CommonEvent::ON_GAMEFIELD_CHESS_UPDATE, &Self::OnInBattleChessUpdate);
  On(CommonEvent::ON_AC_CHECK_CHESS_INFO, &Self::OnCheckChessInfo);
  On(CommonEvent::ON_SET_SHIP_GRID_PANEL, &Self::SetShopPanelState);
  On(CommonEvent::ON_AUTOCHESSS_INCOME, &Self::OnIncomeMsg);
  On(CommonEvent::ON_AUTOCHESS_SELECT_UNIT, &Self::OnSelectChess);
  On(CommonEvent::ON_PLAY_UI_EFFECT, &Self::OnPlayerUIEffect);
  On(CommonEvent::ON_AUTOCHESS_STATE_UPDATE, &Self::OnStateUpdate);
  On(CommonEvent::ON_SHIP_LEVEL_UPGRADES, &Self::OnShipLvUp);
  On(CommonEvent::ON_SHIP_MULITY_KILL, &Self::OnMulityKill);
  On(CommonEvent::ON_PLAYER_LIST_CHANGE, [this] { playerListInfo->RefreshRank(); });
  On(CommonEvent::ON_CLICK_BACK_PANEL, [this] { playerListInfo->ClosePanel(); });
  On(CommonEvent::ON_Refresh_Ship_HP_UI, &Self::OnRefreshUIHP);
  On(CommonEvent::ON_PlayEffect_Meteor, &Self::OnPlayEffectMeteor);
}

// Closes what does not go with the named panel, but opens nothing: that is left to the caller.
// ChessInfo, for example, closes the shop, the group detail and the profit panel and spares the
// piece's own panel. The player list gives way only to Shop, and the whole group panel only to
// PlayerListInfo.
void AutoChessMainPage::SwitchCurPanel(ACMainPagePanelType panel) {
  using enum ACMainPagePanelType;
  if (panel == None) return;
  if (panel == Shop) playerListInfo->ClosePanel();
  if (panel == PlayerListInfo) groupInfo->Close();
  if (panel != Shop) shopGridInfo->CloseShop();
  if (panel != BuffInfo) groupInfo->DetailPanel->Close();
  if (panel != ChessInfo) chessInfo->Close();
  if (panel != ProfitInfo) profitDescInfo->Close();
  EventManager::TriggerEvent(CommonEvent::ON_AUTOCHESS_PROBABILITY);
}

// The watched player.

void AutoChessMainPage::UpdatePlayerInfo(int64_t guid) {
  const auto player = Match().GetPlayerData(guid);
  // An unknown guid leaves the whole page as it was.
  if (!player) return;
  playerInfo->RefreshAllPlayerInfo(*player);
  stateInfo->RefreshState();
  profitDescInfo->RefreshUI(*player);
  RefreshGroupInfo();
  const auto self = Match().GetSelfPlayerData();
  // Looks at the player's own record, whoever is being watched. The button is hidden only while a
  // living player watches their own field. It offers to leave once they are out and otherwise to
  // return, the same split that ReturnOrLeave makes.
  const bool isOut = self && self->IsDeath();
  leaveBtn.SetActive(isOut || !player->IsSeeSelf());
  levelText = T(isOut ? "ChessFieldLeaveBtnText" : "ChessFieldReturnBtnText");
  if (!isOut) sellBtn.SetActive(false);
}

void AutoChessMainPage::SwitchOnePlayer(int64_t guid) {
  UpdatePlayerInfo(guid);
  // During a fight a switch of player does not raise the ship HP event. The panels have been
  // refreshed above in either case.
  if (Match().curServerDataState == msg::AutoChessStateType::AUTO_CHESS_STATE_FIGHTING) return;
  EventManager::TriggerEvent(CommonEvent::ON_Refresh_Ship_HP_UI, guid);
}

void AutoChessMainPage::OnRefreshUIHP(int64_t guid) {
  const auto& player = Match().curPlayerData;
  // The event may name another player, whose HP must not end up in the watched player's panel.
  if (player && player->guid == guid) playerInfo->RefreshPlayerHP(*player);
}

void AutoChessMainPage::RefreshGroupInfo() {
  std::vector<HeroUnit*> fighters;
  if (const auto* watched = Watched()) {
    for (const auto& hero : watched->HeroUnits) {
      // Only units standing on a fight grid count towards the groups. The pointers are borrowed,
      // as HeroUnits keeps the ownership.
      if (hero->mapGrid && hero->mapGrid->gridType == GridType::FightGrid) fighters.push_back(hero.get());
    }
  }
  // With nobody watched the list is empty, and the panel is still told so.
  groupInfo->SetData(fighters);
}

void AutoChessMainPage::OnInBattleChessUpdate(GridType) {
  shopGridInfo->RefreshHeroItems();
  // The field's player data is asked for only when a watched entity exists, and either one missing
  // skips the count.
  if (const auto player = Watched() ? Match().GetCurFieldPlayerData() : nullptr) {
    playerInfo->RefreshFightHeroNumber(*player);
  }
  RefreshGroupInfo();
}

// The course of the match.

void AutoChessMainPage::OnStateToAdjust(msg::AutoChessStateType state) {
  using enum msg::AutoChessStateType;
  if (state == AUTO_CHESS_STATE_ADJUST || state == AUTO_CHESS_STATE_FIGHTING) stateInfo->RefreshState();
  if (state == AUTO_CHESS_STATE_CLOSED) shopGridInfo->CloseShop();
}

void AutoChessMainPage::OnStateUpdate(AutoChessModeState state) {
  // Entering the fight withdraws the offer to sell. OnSelectChess can bring it back for a piece on
  // PreChooseGrid.
  if (state == AutoChessModeState::ShowFightState) sellBtn.SetActive(false);
}

void AutoChessMainPage::OnIncomeMsg(const msg::SCAutoChessGoldIncome& income) {
  shopGridInfo->CloseShop();
  // Zero is shown too: 5 becomes "+5" and 0 becomes "+0", so the tip always gets five entries in
  // the same order.
  const auto plus = [](int gold) { return fmt::format("+{}", gold); };
  MessageBoxManager::CreateAutoChessResultTip(
      {.result = {plus(income.baseGold), plus(income.Interest), plus(income.winGold), plus(income.seriesWin),
                  plus(income.seriesLose)},
       .round = T("ACFightRecordWave", Match().roundNum)});
  OnPlayEffectMeteor();
  UtilityHelper::PlayUIAudio("AC_round");
}

void AutoChessMainPage::OnPlayerUIEffect(CommonEffectResId effect) {
  CommonEffectManager::Instance().PlayEffectImmediate(effect, uiEffectRoot);
}

void AutoChessMainPage::OnPlayEffectMeteor() {
  // The purse's position is converted into this page's local space, because the effect is created
  // on this page's node. Clearing z keeps the end point in the page's plane.
  Vec3 purse = node.ToLocal(coinPos->Position());
  purse.z = 0;
  MeteorEffect::GenMeteorEffect(node, {0, 100, 0}, purse, {300, 0, 0}, true);
}

void AutoChessMainPage::OnShipLvUp(bool isUpgrade) {
  using enum CommonEffectResId;
  auto& effects = CommonEffectManager::Instance();
  effects.PlayEffectImmediate(isUpgrade ? AC_150_zizhouqi_EXPShengji : AC_150_zizhouqi_EXP, lvUpBtnTrans);
  // An upgrade plays a second effect at the HP anchor, on top of the one at the level button.
  if (isUpgrade) effects.PlayEffectImmediate(AC_UI_150_zizhouqi_LVshengji, lvUpHpTrans);
}

void AutoChessMainPage::OnMulityKill(const ACPlayerData& player) {
  static constexpr int celebrated[] = {3, 5, 10};
  // Only a streak of exactly 3, 5 or 10 wins is celebrated. At 4 nothing is queued.
  if (!std::ranges::count(celebrated, player.seriesWin)) return;
  // The effect is queued, so the callback may run after this handler has returned. It therefore
  // captures a copy of the player, not the reference.
  CommonEffectManager::Instance().PlayEffectQueue(
      CommonEffectResId::AC_UI_AutoChess_MulityKill, &UIEffectManager::Instance().node, [player](Node* effect) {
        auto* banner = effect ? effect->GetBelow<UFMultiKillEffect>(true) : nullptr;
        if (banner) banner->SetEffectInfo(player, player.shipLevel, player.seriesWin);
      });
}

// Pieces.

void AutoChessMainPage::SetShopPanelState(bool isOpen) {
  // Closing is obeyed for everyone. Opening requires that the player watches their own field and
  // is still alive.
  if (!isOpen) {
    shopGridInfo->CloseShop();
    chessInfo->Close();
  } else if (const auto& player = Match().curPlayerData; player && player->IsSeeSelf() && !player->IsDeath()) {
    ClickAddHero();
  }
}

void AutoChessMainPage::OnCheckChessInfo(int chessId) {
  chessInfo->SetData(chessId);
  // ChessInfo spares the panel just filled and closes those that compete with it.
  SwitchCurPanel(ACMainPagePanelType::ChessInfo);
}

// Decides from the chosen cell what may stay open and whether the piece can be sold. An empty
// cell, no cell or a shop piece counts as not owned, which closes the piece's panel and hides the
// sell button. A piece of another player hides the button but leaves the piece's panel alone.
void AutoChessMainPage::OnSelectChess(GridUnit* cell) {
  profitDescInfo->Close();
  groupInfo->Close();
  const HeroUnit* hero = cell ? cell->heroUnit.Get() : nullptr;
  const bool isOwned = hero && cell->gridType != GridType::ShopGrid;
  if (!isOwned) chessInfo->Close();
  if (!isOwned || !Watched() || !Watched()->IsSelfPlayer()) return sellBtn.SetActive(false);
  const bool isFight = AutoChessManager::Ins().GetCurrentStateType() == AutoChessModeState::ShowFightState;
  // In a fight, a piece anywhere but on PreChooseGrid does not bring up the sell button.
  if (isFight && cell->gridType != GridType::PreChooseGrid) return;
  sellBtn.SetActive(true);
  const auto* chess = AutoChessBlo::GetChessTable(hero->ChessId);
  // The price falls back to 0 if the piece has no table row.
  sellText = fmt::format("+{}", FieldOr(chess, &TableAutoChessHeroChess::sellPrice, 0));
}

void AutoChessMainPage::OnSellBtn() {
  // The selection is read at the moment of the press, and nothing is sent if no grid is selected.
  if (const GridUnit* chosen = FieldMap::Ins().curSelectGrid) AutoChessManager::SendSellChess(chosen->ServerIndex());
}

// The other buttons.

void AutoChessMainPage::ClickAddHero() {
  shopGridInfo->OpenShop();
  // Shop spares the shop just opened and closes the player list, the piece, the profit and the
  // group detail.
  SwitchCurPanel(ACMainPagePanelType::Shop);
}

void AutoChessMainPage::ClickLevelUp() { AutoChessManager::Ins().SendUpgradeShipBlock(); }

void AutoChessMainPage::ReturnOrLeave() {
  const auto self = Match().GetSelfPlayerData();
  if (!self) return;
  // A player who is out is asked whether to quit. One still alive is taken back to their own
  // field.
  if (self->IsDeath()) return Exist();
  AutoChessManager::Ins().SwitchToPlayer(self->guid);
}

Routine AutoChessMainPage::Leave() {
  const MessageBox question{.title = T("Tip"), .content = T("AutoChessExit"), .boxType = BoxType::TwoButtom};
  // The routine waits for the answer and sends the quit message only if it is yes.
  if (co_await Confirm(question)) AutoChessManager::SendCSAutoChessPlayerQuit();
}

void AutoChessMainPage::ClickVoice() {
  Cover("UIChannelPage", ChannelChatPageParam{.chatType = ChatType::Chanel_AutoChess});
}

void AutoChessMainPage::Cover(const std::string& page, Any param) {
  OpenPage(page, std::move(param));
  // OtherCover matches no panel that SwitchCurPanel spares, so the shop, group detail, piece and
  // profit panels all close.
  SwitchCurPanel(ACMainPagePanelType::OtherCover);
}
