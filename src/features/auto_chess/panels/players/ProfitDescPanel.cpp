/*
 * Writes the player's expected gold into five labels and opens the panel with a scale tween.
 */
#include "features/auto_chess/panels/players/ProfitDescPanel.h"

#include "features/auto_chess/ACPlayerData.h"
#include "features/auto_chess/panels/AutoChessMainPage.h"

static Class<ProfitDescPanel> profitDescPanelEntry{"ProfitDescPanel"};

void ProfitDescPanel::RefreshUI(const ACPlayerData& player) {
  // Amounts are matched to labels by position alone, so this order must be that of
  // GetProfitDescNext, which may give five at most.
  Text* const texts[] = {baseGold, interest, winGold, seriseWinGold, seriseLoseGold};
  for (size_t i = 0; const std::string& amount : player.GetProfitDescNext()) texts[i++]->SetText(amount);
}

void ProfitDescPanel::Open() {
  contentRoot.SetActive(true);
  tweenScale->ResetToBeginning();
  tweenScale->PlayForward();
  if (auto* page = node.GetAbove<AutoChessMainPage>()) page->SwitchCurPanel(ACMainPagePanelType::ProfitInfo);
}
