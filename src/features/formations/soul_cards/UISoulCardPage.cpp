/*
 * Draws soul cards into a tray and sets them into the holes of the current hero. cardList holds
 * the tray's cards and pool their widgets, with the same card at the same index; while Deal runs,
 * pool is the shorter one. Clicks only send requests, and the SC handlers change the cards when
 * the server replies. A card is picked first with OnCardSelect, then placed with OnClickHole, and
 * OnEmptyClick takes the pick back.
 */
#include "features/formations/soul_cards/UISoulCardPage.h"

#include "base/Clock.h"
#include "base/Numbers.h"
#include "common/PageShortcuts.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/formations/soul_cards/SoulCards.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/shared_pages/ExplainType.h"

static PageClass<UISoulCardPage> uiSoulCardPageEntry{"SoulBoundPage"};
static Class<SoulCardItem> soulCardItemEntry{"SoulCardItem"};

static void SoulCardTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

static std::string PictureOf(const msg::ItemBase& item) { return fmt::format("item_{}", int(item.id)); }
static int64_t CountOf(const msg::ItemBase& item) { return Root().GetItemCountById(item.id, item.type); }

void UISoulCardPage::DoOpen() {
  QXPage::DoOpen();
  // The handlers are registered before the request below is sent, so its reply finds them.
  On(&UISoulCardPage::SCSoulCardInfo);
  On(&UISoulCardPage::SCGetSoulCard);
  On(&UISoulCardPage::SCInlaySoulCard);
  On(&UISoulCardPage::SCClearSoulCard);
  isDrawed = isCloseCard = false;
  // Until the reply names a hero, Hero() gives null and clicks on holes do nothing.
  currHeroGuid = 0;
  hero->Clear();
  AllowDraws(true);
  overrideTips.SetActive(false);
  EmptyTray();
  ShowTray(false);
  SoulCards::RaiseCurtain();
  Ask(msg::CSSoulCardInfo{});
  SetCostInfo();
}

void UISoulCardPage::DoClose(bool immediately) {
  EmptyTray();
  hero->Clear();
  QXPage::DoClose(immediately);
}

std::shared_ptr<HeroData> UISoulCardPage::Hero() const {
  // Looks the hero up on each call, so callers see the current data and must expect null.
  return currHeroGuid > 0 ? Role().GetHeroDataByGuid(currHeroGuid) : nullptr;
}

void UISoulCardPage::SCSoulCardInfo(const msg::SCSoulCardInfo& reply) {
  // Answers both the opening and a change of hero, so the old tray goes first. It also clears
  // cardList, and must therefore come before the new cards are stored.
  EmptyTray();
  cardList = reply.tempSoulCards;
  for (const auto& card : cardList) CreateCardItem(card, false);
  // Cards left from before mean that the long effect of a first draw is not played.
  if (!cardList.empty()) isDrawed = true;
  ShowTray(!cardList.empty());
  SetTips();
  const auto shown = Role().GetHeroDataByGuid(reply.heroGuid);
  if (!shown) return;
  currHeroGuid = reply.heroGuid;
  hero->Show(*shown, {this, &UISoulCardPage::OnClickHole});
}

// Drawing.

void UISoulCardPage::SetCostInfo() {
  const auto main = CommonMethod::ParseItemBaseOne(TableConfig::soul_card_cost1);
  const auto second = CommonMethod::ParseItemBaseOne(TableConfig::soul_card_cost2);
  const int64_t has = CountOf(main);
  soulCoin1 = has;
  soulCoin2 = CountOf(second);
  soulIcon1 = PictureOf(main);
  soulIcon2 = PictureOf(second);
  // Shows the main currency if it covers all the draws, otherwise the second one. With a price of
  // 1 and 7 owned, one draw shows the main currency and ten draws show the second.
  const auto show = [&](int times, Text& count, TextureKit& icon) {
    const bool isMain = has >= main.num * times;
    count.SetMain((isMain ? main : second).num * times);
    icon.SetMain(PictureOf(isMain ? main : second));
  };
  show(1, *costCount, *costIcon);
  show(10, *costCountTen, *costIconTen);
}

void UISoulCardPage::OnDrawCard(bool isTen) {
  // Ten draws need an empty tray; a single draw needs one free place.
  const bool isFull = isTen ? !cardList.empty() : std::ssize(cardList) >= TableConfig::temp_soul_card_max_num;
  if (isFull) return SoulCardTip("soulCardFull");
  OnEmptyClick();
  const auto hasTen = [](std::string_view cost) { return CountOf(CommonMethod::ParseItemBaseOne(cost)) >= 10; };
  // The two currencies are not added together: 6 of one and 4 of the other do not allow ten draws.
  if (isTen && !hasTen(TableConfig::soul_card_cost1) && !hasTen(TableConfig::soul_card_cost2))
    return SoulCardTip("materialLess");
  Ask(msg::CSGetSoulCard{.heroGuid = currHeroGuid, .times = isTen ? 10 : 1});
}

void UISoulCardPage::SCGetSoulCard(const msg::SCGetSoulCard& reply) {
  std::ranges::copy(reply.soulCards, std::back_inserter(cardList));
  ShowTray(true);
  SetCostInfo();
  SetTips();
  const bool isFirst = !std::exchange(isDrawed, true);
  if (isFirst) UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_SoulCard_First, cardContent);
  AllowDraws(false);
  CallLater(isFirst ? 3.5f : 1.2f, [this] { AllowDraws(true); });
  // A reply can arrive while cards are still being dealt: ten cards take 4.5 s, but the buttons
  // return after 1.2 s. The new Deal carries on from the pool's size, so with 3 widgets and 8
  // cards it starts at index 3.
  dealing.Stop();
  dealing = Run(Deal(isFirst ? 2 : 0));
}

void UISoulCardPage::AllowDraws(bool value) {
  drawBtn->SetInteractable(value);
  drawTenBtn->SetInteractable(value);
}

Routine UISoulCardPage::Deal(float delay) {
  if (delay > 0) co_await Seconds(delay);
  // Both sizes are read again after each wait, because a card may have been set into a hole
  // meanwhile, which shortens both lists.
  while (pool.size() < cardList.size()) {
    ScrollTo(CreateCardItem(cardList[pool.size()], true));
    if (pool.size() < cardList.size()) co_await Seconds(0.5f);
  }
}

// The tray.

SoulCardItem& UISoulCardPage::CreateCardItem(const Card& card, bool isNew) {
  auto& item = soulCardPref.Copy();
  item.SetItem(card, isNew);
  // A card dealt while another is picked gets the same mask as the other unpicked ones.
  item.SetMaskVisible(selectCard != nullptr);
  item.OnCardSelect = {this, &UISoulCardPage::OnCardSelect};
  if (isNew) item.PlayPosTween();
  pool.emplace_back(item);
  // One more card can make the tray long enough for arrows, even if nothing scrolls.
  OnValueChanged(scrollRect->Position());
  return item;
}

void UISoulCardPage::EmptyTray() {
  // The routines stop first, or a running scroll would move the position again after its reset.
  // The pick is undone while the widgets still exist, and the last call hides the arrows, since
  // the pool is then empty.
  dealing.Stop();
  scrolling.Stop();
  scrollRect->SetPosition(Axis::Horizontal, 0);
  OnEmptyClick();
  for (const auto& item : pool) {
    if (item) Destroy(&item->node);
  }
  pool.clear();
  cardList.clear();
  OnValueChanged({});
}

void UISoulCardPage::ShowTray(bool isShown) {
  cardContent.SetActive(isShown);
  BtnInherit.SetActive(!isShown);
}

void UISoulCardPage::SetTips() {
  const int most = TableConfig::temp_soul_card_max_num;
  // With room for 20 and 3 cards in the tray, the text gets 17 and 20.
  Tips = selectCard ? T("SoulCardBack") : T("soulcardLeftCount", most - std::ssize(cardList), most);
}

void UISoulCardPage::OnValueChanged(Vec2 position) {
  // The position runs from 0 at the left to 1 at the right. Arrows need at least 6 cards, and each
  // disappears within a tenth of its own end.
  const bool isLong = pool.size() > 5;
  leftArrow.SetActive(isLong && position.x > 0.1f);
  rightArrow.SetActive(isLong && position.x < 0.9f);
}

void UISoulCardPage::ScrollTo(const SoulCardItem& card) {
  const auto place = std::ranges::find(pool, &card, &Handle<SoulCardItem>::Get) - pool.begin();
  scrolling.Stop();
  // Turns the index into a share of the way: index 4 of 9 cards gives 4 / 8 = 0.5. Up to 4 cards
  // do not scroll.
  if (pool.size() > 4) scrolling = Run(PlayScroll(Ratio(static_cast<double>(place), pool.size() - 1.0)));
}

Routine UISoulCardPage::PlayScroll(float target) {
  for (float pace = 0; pace < 1;) {
    co_await NextFrame();
    // pace grows by 2 per second, so the scroll lasts half a second. Each step blends from the
    // current position, not the starting one, and at pace 1 it lands on the target exactly.
    pace = std::min(pace + 2 * TheClock().delta, 1.f);
    scrollRect->SetPosition(Axis::Horizontal, std::lerp(scrollRect->Position().x, target, pace));
  }
}

// Setting a card in.

static bool IsWhollyIn(const Rect& view, const Rect& card) {
  // Compares only the left and right edges, in the view's own coordinates. A card from 80 to 180
  // in a view from 0 to 150 fails on the right.
  const auto corners = card.Corners();
  const Area area = view.Area();
  return view.FromWorld(corners[0]).x >= area.x && view.FromWorld(corners[2]).x <= area.x + area.width;
}

void UISoulCardPage::OnCardSelect(SoulCardItem& card) {
  if (selectCard) {
    // Clicking another card only puts the first one back, and a further click is needed to pick
    // it. Clicking the picked card changes nothing.
    if (selectCard != &card) OnEmptyClick();
    return;
  }
  selectCard = card;
  card.SetSelectState(true);
  for (const auto& item : pool) item->SetMaskVisible(item != &card);
  if (!IsWhollyIn(scrollRect->Viewport(), *card.node.rect)) ScrollTo(card);
  scrollRect->SetHorizontal(false);  // the picked card stays in view
  SetTips();
  const auto wearer = Hero();
  if (!wearer) return;
  const int kind = SoulCards::KindOf(card.GetCardInfo());
  // Stops at the shorter of the two, as a hero has entries only for open holes.
  for (int i = 0; i < std::min(hero->holes.Count(), static_cast<int>(wearer->soulCards.size())); ++i)
    hero->holes[i].ShowSelectState(kind, SoulCards::WearsKind(*wearer, kind));
}

void UISoulCardPage::OnEmptyClick() {
  if (selectCard) selectCard->SetSelectState(false);
  // Cleared before SetTips, which chooses its text by this pointer. The whole method can run with
  // nothing picked, and other methods use it as a plain reset.
  selectCard = nullptr;
  scrollRect->SetHorizontal(true);
  for (const auto& item : pool) {
    if (item) item->SetMaskVisible(false);
  }
  for (auto& hole : hero->holes) hole->HideSelectState();
  SetTips();
}

void UISoulCardPage::OnClickHole(int posIndex) {
  const auto wearer = Hero();
  if (!selectCard || !wearer) return;
  const auto worn = At(wearer->soulCards, posIndex);
  const auto& picked = selectCard->GetCardInfo();
  const int kind = SoulCards::KindOf(picked), wornKind = SoulCards::KindOf(worn);
  // A hero wears one card of each kind. If kind 3 is picked and worn in another hole, a hole with
  // kind 5 refuses it, but the hole with kind 3 itself goes on to the comparison.
  if (wornKind != kind && SoulCards::WearsKind(*wearer, kind)) return SoulCardTip("soulcardSame");
  if (wornKind == 0) return InlaySoulCard(picked, posIndex);
  overrideTips->SetItem(picked, worn, {this, &UISoulCardPage::InlaySoulCard}, posIndex);
}

void UISoulCardPage::InlaySoulCard(Card card, int pos) {
  // Changes nothing on the page; the card leaves the tray only in SCInlaySoulCard.
  if (card)
    Ask(msg::CSInlaySoulCard{
        .soulCard = card->soulCardId, .propValue = card->propValue, .heroGuid = currHeroGuid, .pos = pos});
}

void UISoulCardPage::SCInlaySoulCard(const msg::SCInlaySoulCard& reply) {
  const auto& worn = reply.heroSoulCardInfo;
  const auto wearer = worn ? Role().GetHeroDataByGuid(worn->heroGuid) : nullptr;
  if (!wearer) return;
  wearer->InitSoulCards(worn->inlaySoulCards);
  if (worn->heroGuid == currHeroGuid) hero->ShowCards(*wearer, {this, &UISoulCardPage::OnClickHole});
  const auto used = std::ranges::find(pool, selectCard);
  if (selectCard && used != pool.end()) {
    // The index must be taken before the pool's erase, which invalidates the iterator. Both lists
    // lose the same place and stay aligned.
    cardList.erase(cardList.begin() + (used - pool.begin()));
    pool.erase(used);
    // The pointer is emptied before the card is destroyed, so OnEmptyClick below does not touch
    // it.
    std::exchange(selectCard, nullptr)->DestroyCard();
  }
  OnEmptyClick();
  if (reply.pos >= 0 && reply.pos < hero->holes.Count()) hero->holes[reply.pos].PlayParticle();
  if (!cardList.empty()) return;
  CallLater(1.1f, [this] {
    // Checked again after the wait, because a new draw may have filled the tray.
    if (cardList.empty()) ShowTray(false);
  });
}

// Clearing the tray, and leaving.

Routine UISoulCardPage::ClearScreen() {
  if (cardList.empty()) co_return SoulCardTip("noSoulCardNeedClear");
  if (!co_await Confirm(T("SoulCardClearTips"))) co_return;
  // Tells the reply handler to leave the empty tray open; ClosePage sets true to hide it.
  isCloseCard = false;
  Ask(msg::CSClearSoulCard{});
}

Routine UISoulCardPage::ClosePage() {
  if (cardList.empty()) {
    // The inherit button is shown just when the tray is hidden. So with an empty tray still open,
    // the first press hides the tray and the next one closes the page.
    if (BtnInherit->node.Active()) co_return Close();
    co_return ShowTray(false);
  }
  if (!co_await Confirm(T("soulCardCloseTips"))) co_return;
  isCloseCard = true;
  Ask(msg::CSClearSoulCard{});
}

void UISoulCardPage::SCClearSoulCard(const msg::SCClearSoulCard&) {
  EmptyTray();
  ShowTray(!isCloseCard);
}

// Other pages.

void UISoulCardPage::SwitchHero() {
  const auto isOther = [this](const HeroData& other) { return other.heroGuid != currHeroGuid; };
  // Only asks the server; currHeroGuid and the display change when SCSoulCardInfo arrives.
  const auto look = [](const std::shared_ptr<HeroData>& chosen) { Ask(msg::CSSoulCardInfo{chosen->heroGuid}); };
  OpenPage("UISwitchHeroPage",
           SoulCards::PickFrom(All(Role().GetSwitchBattleHeros(FormationData(), false), isOther), look));
}

void UISoulCardPage::OnInherit() {
  const auto wearer = Hero();
  if (!wearer || !wearer->IsHaveSoulCard()) return Tip(T("soulcardcannotInherit"));
  OpenPage("SoulCardInheritPage", currHeroGuid);
}

void UISoulCardPage::OnSoulCardMaster() { OpenPage("SoulCardMasterPage", currHeroGuid); }
void UISoulCardPage::ClickExplain() { CommonMethod::OpenExplainPage(ExplainType::SoulCard); }
