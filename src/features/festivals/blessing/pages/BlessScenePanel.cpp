/*
 * Shows one of two faces of a board, by the type it is opened with, and on a click asks for the
 * change of state that leads to the other page. Its effect is held from DoOpen to DoClose.
 */
#include "features/festivals/blessing/pages/BlessScenePanel.h"

#include "features/festivals/blessing/SpringFestivalBlessingStateChange.h"

static Class<BlessScenePanel> blessScenePanelEntry{"BlessScenePanel"};

void BlessScenePanel::DoOpen(const Any& args) {
  type = args.GetOr(BlessPanelType::FromBlessMain);
  main.SetActive(type == BlessPanelType::FromBlessMain);
  card.SetActive(type == BlessPanelType::FromBlessCard);
  uieffect = UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Bless_BlessPanelOn, effectRoot);
}

void BlessScenePanel::DoClose() {
  // The field is emptied first, so a second close finds nothing to clear.
  if (const auto effect = std::exchange(uieffect, nullptr)) effect->Clear();
}

void BlessScenePanel::OnClickBoard() {
  using State = SpringFestivalBlessingStateChange;
  if (type == BlessPanelType::FromBlessCard) {
    State::Prize2Bless();
  } else {
    State::Bless2Prize();
  }
}
