/*
 * Shows how the game ended, reading outcome, steps, percentage and rewards from the manager once,
 * on opening. They must be stored there beforehand, and closing the page resets the game.
 */
#include "features/mini_games/catch_puzzle/CatchResultPage.h"

#include "features/mini_games/catch_puzzle/CatchActionManager.h"
#include "local_servers/state/Things.h"
#include "tables/ItemStrings.h"
#include "ui/effects/UIEffectManager.h"

static PageClass<CatchResultPage> catchResultPageEntry{"CatchResultPage", PopUp};

// Puts a won game into the shared manager, because DoOpen has no other source.
void CatchResultPage::Sample() {
  auto& game = CatchActionManager::Instance();
  game.gameState = CatchActionManager::Caught;
  game.steps = 11;
  game.percent = 63;
  game.gameOverInfo = msg::CatchActionGameOverShowInfo{.getResources = sample::Rewards()};
}

void CatchResultPage::DoOpen() {
  QXPage::DoOpen();
  const auto& game = CatchActionManager::Instance();
  const bool isWon = game.gameState == CatchActionManager::Caught;
  winContent.SetActive(isWon);
  loseContent.SetActive(!isWon);
  if (bkSprite) bkSprite->SetSpriteName(isWon ? "UI_zudui_ite" : "UI_xuezhan_item_black_01");
  // After a loss these texts stay untouched, as they belong to the winning half, which is hidden.
  if (isWon) {
    steps = game.steps;
    percent = fmt::format("{}%", game.percent);
  }
  using namespace UIEffectResId;
  UIEffectManager::PlayEffectImmediate(isWon ? EffectId_CatchAction_Success : EffectId_CatchAction_Fail, effectRoot);
  // Without info the list is set to empty, so there is no null to follow.
  rewardRoot = game.gameOverInfo ? game.gameOverInfo->getResources : ItemList();
}

// However it is left, the game begins anew.
void CatchResultPage::DoClose(bool immediately) {
  CatchActionManager::Instance().Reset(false);
  QXPage::DoClose(immediately);
}
