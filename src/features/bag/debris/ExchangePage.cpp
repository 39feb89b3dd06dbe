/*
 * Exchanges the fragments of one item for a reward at a rate that depends on the item's quality.
 * InitPanel runs on opening and again after a successful exchange: it reads the rate, counts the
 * fragments and sets the slider's range. The slider then calls UpdateNumber, which only redraws
 * the two amounts, while the button runs Exchange, which sends the request and relies on the
 * numbers InitPanel left behind.
 */
#include "features/bag/debris/ExchangePage.h"

#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "data/player/StaticData.h"
#include "features/bag/Events.h"
#include "framework/events/EventManager.h"
#include "protocol/hero.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/pictures/ShowPicture.h"

static PageClass<ExchangePage> exchangePageEntry{"ExchangePage", PopUp};

// How many fragments, and what they give: "1;1016,0,5".
static std::string_view RateOf(int quality) {
  // A quality without a rate gives empty text, which InitPanel splits into fewer than two parts
  // and takes as a reason to close.
  switch (quality) {
    case 3: return TableConfig::RCardCombineCfg;
    case 4: return TableConfig::SRCardCombineCfg;
    case 5: return TableConfig::SSRCardCombineCfg;
    default: return {};
  }
}

void ExchangePage::DoOpen() {
  QXPage::DoOpen();
  effect->SetActive(false);
  debrisId = Params().GetOr(ExchagneParam{}).itemID;
  InitPanel();
}

void ExchangePage::InitPanel() {
  const auto* row = TableItemBlo::GetTableItem(debrisId);
  const auto rate = text::Split(RateOf(row ? row->quality : 0), ";");
  if (!row || rate.size() < 2) return Close();  // nobody exchanges this
  debrisNeedCount = text::ParseOr(rate[0], 0);
  Target = CommonMethod::ParseItemBaseOne(rate[1]);
  debrisNum = Root().GetItemCountById(debrisId, msg::ItemBaseType::ITEM);

  ShowPicture(*heroKit, TextureType::ITEM, row->icon);
  debrisName = CommonMethod::GetItemBaseName(debrisId, msg::ItemBaseType::ITEM);
  debrisNumTex = debrisNum;
  targetName = CommonMethod::GetCommonName(Target.id, Target.type);
  targetNum = CommonMethod::GetItemNumByItemBase(Target);
  // With 25 fragments at 10 each, most is 2. With 7 it is 0 and the clamp lifts it to 1, so the
  // slider can stand at an amount the player cannot pay and Exchange has to check again.
  const int64_t most = debrisNeedCount > 0 ? debrisNum / debrisNeedCount : 0;
  count->Init(1, static_cast<int>(std::clamp<int64_t>(most, 1, std::numeric_limits<int>::max())));
  UpdateNumber(1);
}

void ExchangePage::UpdateNumber(int times) {
  const int64_t gain = int64_t{times} * Target.num;
  debrisIcon->InitItem(debrisId, msg::ItemBaseType::ITEM, CommonIcon::NoCount, false);
  debrisIcon->SetNumText(text::Of(int64_t{times} * debrisNeedCount));
  targetIcon->InitItem(Target.id, Target.type, gain, false);
  targetIcon->SetNumText(text::Of(gain));
}

Routine ExchangePage::Exchange() {
  const int times = count->Value();
  if (debrisNum < int64_t{times} * debrisNeedCount) co_return Tip("Not enough fragments!");
  // Stays off until the answer is in and the effect is over, so a second press cannot send the
  // same exchange twice.
  butt->SetInteractable(false);
  // num counts exchanges, not fragments: 3 exchanges at 10 fragments each send 3.
  const auto reply = co_await Ask(msg::CSItemDebrisCombine{.items = {msg::ItemBase{.id = debrisId, .num = times}}});
  if (reply && reply->result == 1) {
    effect->SetActive(true);
    EventManager::TriggerEvent(CommonEvent::BagITemDevrisChangeSucess, debrisId, true);  // the bag lies below
    // debrisNum is only a copy, so it is read anew before the button comes back.
    InitPanel();
    co_await Seconds(2);
    effect->SetActive(false);
  }
  butt->SetInteractable(true);
}
