#include "features/prison/BountyAssurePage.h"

#include "base/Numbers.h"
#include "data/common/Currencies.h"
#include "data/player/PlayerCoinData.h"
#include "engine/widgets/Theme.h"
#include "protocol/bounty_and_prison.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<BountyAssurePage> bountyAssurePageEntry{"BountyAssurePage", PopUp};

static int CostOf(int minutes) { return minutes * std::max(TableConfig::guaranteeOneMinuteConsumption, 1); }

BountyAssureParam BountyAssurePage::Sample() {
  return {.playerId = 9,
          .playerName = "Black Ida",
          .unionName = "Salt and Thunder",
          .playerIcon = "hero_112001",
          .surplusTime = 5'400'000};
}

void BountyAssurePage::DoOpen() {
  QXPage::DoOpen();
  const auto prisoner = Param<BountyAssureParam>();
  constexpr double minute = 60'000;
  const int most = std::clamp(ToInt(prisoner.surplusTime / minute), 0, std::numeric_limits<int>::max() / CostOf(1));
  ShowFace(*playerIcon, prisoner.playerIcon);
  playerNameText = prisoner.playerName;
  unionNameText = prisoner.unionName.empty() ? T("NoneUnionName") : prisoner.unionName;
  timeOfDetention = T("Minute", most);
  slider->Init(0, most);
}

void BountyAssurePage::OnValueChange(int value) {
  const int cost = CostOf(value);
  costNumText = cost;
  costNumText->SetColor(Coins().GetCoin(msg::ItemBaseType::COIN1) < cost ? theme::Bad : theme::Ink);
}

void BountyAssurePage::OnClickDetainees() {
  const auto prisoner = Param<BountyAssureParam>();
  const int cost = CostOf(slider->Value());
  if (prisoner.playerId == 0) return;
  if (slider->Value() == 0) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("guaranteeValueIsZero");
  const auto pay = [id = prisoner.playerId, cost] { Tell(msg::CSGuaranteeForFriend{.playerId = id, .cost = cost}); };
  MessageBoxManager::CreateMessageBox(
      {.title = T("Guarantee_Confirm"),
       .content = T("Guarantee_Cost", cost, CommonMethod::GetCoinName(msg::ItemBaseType::COIN1), prisoner.playerName),
       .callback = IfConfirmed(pay),
       .boxType = BoxType::TwoButtom});
  Close();
}
