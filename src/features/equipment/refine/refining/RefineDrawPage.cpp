/*
 * Shows the cards a piece already has, face up, or draws new ones from the server. A draw deals
 * them face down and counts down until one is turned or the time runs out, after which the rest
 * are turned too. The flag isTurnEnd links the steps: it stops the countdown, lets the close
 * button work and makes closing rebuild the refine tab.
 */
#include "features/equipment/refine/refining/RefineDrawPage.h"

#include "battle/results/PopIn.h"
#include "common/Sounds.h"
#include "data/player/PlayerRoleData.h"
#include "features/equipment/refine/RefinePage.h"
#include "features/equipment/refine/refining/RefineTab.h"
#include "tables/TableConfig.h"

static PageClass<RefineDrawPage> refineDrawPageEntry{"RefineDrawPage", SleepingPopUp};

RefineDrawPageParam RefineDrawPage::Sample() {
  return {.equipGuid = FieldOr(First(Role().GetAllEquips(true)), &EquipData::equipUid, 0), .type = 1};
}

void RefineDrawPage::DoOpen() {
  QXPage::DoOpen();
  param = Param<Parameter>();
  cardIndex = 0;
  selectCards.clear();
  const auto piece = param.equipGuid > 0 ? Role().GetEquipByGuid(param.equipGuid, true) : nullptr;
  const bool draws = param.type == 1 && piece;
  isTurnEnd = !draws;
  titleHave.SetActive(!draws);
  titleCountDown.SetActive(draws);
  SetCards(piece && !draws ? piece->refineCardIds : Cards(), false);
  if (draws) Run(Draw());
}

Routine RefineDrawPage::Draw() {
  CommonMethod::PlayUIAudio("Refine_CardBegin");
  const auto reply = co_await Ask(msg::CSGetRefineFailCard{.equipmentGuid = param.equipGuid});
  if (!reply || reply->cards.empty()) {
    isTurnEnd = true;
    Close();
    co_return;
  }
  selectCards = reply->cards;
  if (const auto piece = Role().GetEquipByGuid(param.equipGuid, true)) {
    // The first card can be stored before the player turns anything, because TurnCard hands out
    // ids in list order: whichever view is turned first shows selectCards.front().
    piece->refineCardIds.push_back(selectCards.front());
    piece->refineFailCount = 0;
    if (const auto& record = piece->originalItem; record && record->equip) {  // what lies in the bag is made of it anew
      record->equip->refineCards = piece->refineCardIds;
      record->equip->refineFailCount = 0;
    }
  }
  SetCards(selectCards, true);
  // ShowCard ends this early by setting isTurnEnd. The time is rounded up, so 2.4 seconds left
  // reads 3 and the text does not reach 0 while turning is still possible.
  for (float left = static_cast<float>(TableConfig::refineTurnCardTime); left > 0 && !isTurnEnd;
       left -= TheClock().delta) {
    countDown = ToInt(std::ceil(left));
    co_await NextFrame{};
  }
  if (!isTurnEnd) ShowCard();
}

void RefineDrawPage::SetCards(const Cards& list, bool isNeedTurn) {
  card.Show(list, [&](EquipRefineCard& view, const auto& each, int i) {
    view.turned = [this, self = &view] { TurnCard(*self); };
    view.shown = {this, &RefineDrawPage::ShowCard};
    if (isNeedTurn) {
      view.SetFaceDown();
    } else {
      view.SetCard(each->cardId, i + 1);
    }
    // Scaled to nothing until Deal pops the views in, 0.15 seconds apart.
    view.node.SetLocalScale(Vec3::one * 0);
  });
  Run(Deal());
}

Routine RefineDrawPage::Deal() {
  for (const auto& view : card.Shown()) {
    PopIn(view->node);
    co_await Seconds(0.15f);
  }
}

void RefineDrawPage::TurnCard(EquipRefineCard& view) {
  if (cardIndex >= selectCards.size()) return;
  // The index moves on before it is passed below, so the first card turned takes entry 0 and gets
  // position 1, matching the i + 1 of SetCards.
  const int id = selectCards[cardIndex++]->cardId;
  view.ShowTurnEffect(id, static_cast<int>(cardIndex));
}

void RefineDrawPage::ShowCard() {
  for (const auto& view : card.Shown())
    if (!view->GetIsTurned()) TurnCard(*view);
  isTurnEnd = true;
  titleHave.SetActive(true);
  titleCountDown.SetActive(false);
}

void RefineDrawPage::ClosePage() {
  if (isTurnEnd) Close();
}

void RefineDrawPage::DoClose(bool immediately) {
  QXPage::DoClose(immediately);
  auto* forge = PageManager::Instance().GetPage<RefinePage>();
  auto* tab = forge && forge->IsOpen() ? forge->node.GetBelow<RefineTab>() : nullptr;
  // A draw alters the cards and the failure count, so the tab must load the piece again. Closing
  // before the reveal skips this.
  if (tab && isTurnEnd && param.equipGuid > 0) tab->InitTab(param.equipGuid);
}
