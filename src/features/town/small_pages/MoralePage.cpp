/*
 * Shows the morale kept in MoraleData, its cost in attributes and the item that restores it, and
 * sends the request to recover. Recover changes nothing on the page itself: ShowValues draws the
 * numbers again when UPDATE_MORALE_VALUE arrives, while the rule and attenuation texts are written
 * only by RefreshData.
 */
#include "features/town/small_pages/MoralePage.h"

#include "data/Events.h"
#include "data/items/ItemAmounts.h"
#include "data/player/MoraleData.h"
#include "features/town/small_pages/TableMoraleProDecrBlo.h"
#include "protocol/player.h"

static PageClass<MoralePage> moralePageEntry{"UIMorale", PopUp};

void MoralePage::DoOpen() {
  QXPage::DoOpen();
  RefreshData();
  On(CommonEvent::UPDATE_MORALE_VALUE, &MoralePage::ReceivedMoraleRecover);
}

void MoralePage::RefreshData() {
  ShowValues();
  moralRule = TableTextBlo::GetModuleText("moral_des_rule");
  influence = T("UIMorale_Influence");
  // Counts down because the labels start with the worst: with four of them the ids asked for are
  // 4, 3, 2 and 1.
  for (int step = attributeAttenuations.Count(); const auto& label : attributeAttenuations)
    label->SetText(fmt::format("{} -{}%", T("prop"), TableMoraleProDecrBlo::GetMoraleProDecrById(step--)));
}

void MoralePage::ShowValues() {
  const auto& morale = MoraleData::Instance();
  moraleValue = fmt::format("{}/{}", morale.curMorale, morale.maxMorale);
  proDecr = fmt::format("{}%", morale.proDecr);
  const auto& cost = morale.needItem;
  icon.SetActive(cost != nullptr);
  if (!cost) return needItemNum->SetText("");
  icon->Refresh(*cost, CommonIcon::NoCount, true);
  const bool isEnough = CommonMethod::GetItemNumByItemBase(*cost) >= cost->num;
  needItemNum = fmt::format(fmt::runtime(isEnough ? "{}" : "<color=#D9503F>{}</color>"), cost->num);
}

Routine MoralePage::Recover() {
  const auto& morale = MoraleData::Instance();
  const int missing = morale.maxMorale - morale.curMorale;
  if (missing <= 0) co_return Tip(T("FullOfMorale"));
  const msg::ItemBase cost = morale.needItem ? *morale.needItem : msg::ItemBase();
  if (CommonMethod::GetItemNumByItemBase(cost) < cost.num) co_return Tip(T("songli_itemnotenough_tip"));
  // An id of 0 marks a cost in currency, and only that asks for confirmation; other costs go
  // straight to the request.
  const bool isCurrency = cost.id == 0;
  if (isCurrency && !co_await Confirm({.title = T("RestoreMorale"),
                                       .content = T("ConfirmTheRecoveryOfMorale", cost.num, missing),
                                       .boxType = BoxType::TwoButtom})) {
    co_return;
  }
  Tell(msg::CSMoraleRecover{});
}
