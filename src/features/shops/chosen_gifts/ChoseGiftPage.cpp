/*
 * Shows the gifts, lets the player fill the places of the selected one and buys it. SCOpen takes
 * the server's list, brings the cache in line with it and has OnSelectGift draw the name, the
 * price and the places. Pressing a place swaps the gift list for its choices through SelectSlot; a
 * pressed choice goes into the cache and leads back to the list. Buy sends the chosen indexes once
 * no place is empty.
 */
#include "features/shops/chosen_gifts/ChoseGiftPage.h"

#include "base/Find.h"
#include "data/items/ItemLooks.h"
#include "features/recharge/Events.h"
#include "features/recharge/gifts/GiftPurchase.h"
#include "features/recharge/PriceText.h"
#include "features/rewards/ShowReceived.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<ChoseGift_Gift> choseGift_GiftEntry{"ChoseGift_Gift"};
static Class<ChoseGiftSlot> choseGiftSlotEntry{"ChoseGiftSlot"};
static Class<ChoseGiftSelectPageItem> choseGiftSelectPageItemEntry{"ChoseGiftSelectPageItem"};
static Class<ChoseGiftPage> choseGiftPageEntry{"ChoseGiftPage"};

// Reaching the limit is enough, so 3 bought of 3 is sold out. A gift with neither a server nor a
// personal limit never is.
static bool IsSoldOut(const msg::ActivityGiftInfo& gift) {
  using enum msg::GiftBuyNumLimitTypeEnum;
  if (gift.buyNumLimitType == SERVER) return gift.serverBuyNum >= gift.serverLimitNum;
  return gift.buyNumLimitType == PERSONAL && gift.personalBuyNum >= gift.limitNum;
}

static std::string_view CurrencyIconOf(const msg::ActivityGiftInfo& gift) {
  using enum msg::GiftCostTypeEnum;
  const int type = gift.costType;
  // Every cost type other than the two diamonds gets the money icon.
  return type == BLUE_DIAMOND ? "UI_icon_bangzuan" : type == COLOR_DIAMOND ? "UI_icon_zhuanshi" : "img_chongzhi_money";
}

// --- its cells

void ChoseGift_Gift::Refresh(const msg::ActivityGiftInfo& gift, bool selected, Callback<void()> onClick) {
  click = std::move(onClick);
  nameText = gift.giftName;
  image = gift.icon;
  selectLight.SetActive(selected);
  const std::string limit = LimitText(gift);
  limitText.SetActive(!limit.empty());
  limitText = limit;
}

std::string ChoseGift_Gift::LimitText(const msg::ActivityGiftInfo& gift) {
  using enum msg::GiftBuyNumLimitTypeEnum;
  const int type = gift.buyNumLimitType;
  // Without such a limit the text is empty, and Refresh hides the label by that.
  if (type != PERSONAL && type != SERVER) return "";
  const int limit = type == SERVER ? gift.serverLimitNum : gift.limitNum;
  const int bought = type == SERVER ? gift.serverBuyNum : gift.personalBuyNum;
  // With a limit of 5 and 2 bought this is "3", shown as "3/5" after the period; at 5 bought it
  // becomes a coloured 0.
  const std::string left = IsSoldOut(gift) ? fmt::format("<color=#{}>0</color>", T("ChoseGift_zero_color"))
                                           : fmt::to_string(std::max(limit - bought, 0));
  const std::string_view period = type == SERVER ? "shop_limit_all_server" : GiftPurchase::LimitText(gift, "buyLimit");
  return fmt::format("{} {}/{}", period.empty() ? "" : T(period), left, limit);
}

void ChoseGiftSlot::Refresh(const ChoseGiftSlotCache& slot, bool isOpen, Callback<void()> onClick) {
  click = std::move(onClick);
  // NO_SELECT_ITEM has to come out as null here, because the lines below tell a filled place from
  // an empty one by it.
  const auto* chosen = At(slot.items, slot.selectItemIndex).get();
  icon.SetActive(chosen);
  if (chosen) icon->Refresh(*chosen, chosen->num, slot.IsFixed());  // else the place is pressed
  empty.SetActive(!chosen);
  // A fixed place is filled but offers no other item, so it gets no sign that it can be changed.
  leftDownCanChangeIcon.SetActive(chosen && !slot.IsFixed());
  selectLightAndArrow.SetActive(isOpen);
}

void ChoseGiftSelectPageItem::Refresh(const msg::ItemBase& item, bool selected, Callback<void()> onClick) {
  click = std::move(onClick);
  // The icon leaves the count out since countText shows it.
  icon->Refresh(item, CommonIcon::NoCount, false);
  nameText = CommonMethod::GetItemBaseNameNew(item.id, item.type);
  countText = fmt::format("×{}", int{item.num});
  select.SetActive(selected);
}

// --- the tab

static ChoseGiftCache& Choices() { return Data<ChoseGiftCache>(); }

void ChoseGiftPage::Open() {
  // Stands before the early return because a page that still holds gifts needs the new answer too.
  On(&ChoseGiftPage::SCOpen);
  if (!gifts.empty()) return;  // which stay until the answer comes
  offer.SetActive(false);
  giftList.SetActive(false);
  selectPage.SetActive(false);
}

void ChoseGiftPage::SCOpen(const msg::SCGetChoosenGiftInfo& info) {
  gifts.assign(info.gifts.begin(), info.gifts.end());
  // Has to run before a gift is selected: it makes the cached list as long as this one and puts
  // the index back to 0 when the gifts have changed.
  Choices().Update(gifts);
  ShowEmpty(gifts.empty());
  offer.SetActive(!gifts.empty());
  if (gifts.empty()) {
    giftList.SetActive(false);
    selectPage.SetActive(false);
  } else {
    OnSelectGift(Choices().selectGiftIndex);
  }
}

// RefreshBuyButton, RefreshSlots and OnSelectGift use the result without a null check, so they may
// run only while there are gifts.
const msg::ActivityGiftInfo* ChoseGiftPage::Gift() const { return At(gifts, Choices().selectGiftIndex).get(); }
// Throws if the index is out of range. The reference points into the cached list and goes stale
// when Update replaces that list.
ChoseGift_GiftCache& ChoseGiftPage::Composed() const {
  return Choices().gifts.at(static_cast<size_t>(Choices().selectGiftIndex));
}

void ChoseGiftPage::OnSelectGift(int index) {
  // Stored first, since Gift and Composed find the gift by it.
  Choices().selectGiftIndex = index;
  GiftDemo.Show(gifts, [this, index](ChoseGift_Gift& each, const auto& gift, int place) {
    each.Refresh(*gift, place == index, [this, place] { OnSelectGift(place); });
  });
  giftName = Gift()->giftName;
  RefreshBuyButton();
  // Closes a place left open from the gift before and draws the places of this one.
  UnSelectSlot();
}

void ChoseGiftPage::RefreshBuyButton() {
  const msg::ActivityGiftInfo& gift = *Gift();
  const bool isSoldOut = IsSoldOut(gift);
  soldOut.SetActive(isSoldOut);
  buy.SetActive(!isSoldOut);
  buyButtonIcon = CurrencyIconOf(gift);
  buyButtonCount = PriceText(gift.price);
}

// Its choices take the place of the gifts. Below 0: none.
void ChoseGiftPage::SelectSlot(int slot) {
  // Set before RefreshSlots, which lights the place with this index.
  selectedSlotIndex = slot;
  RefreshSlots();
  giftList.SetActive(slot < 0);
  selectPage.SetActive(slot >= 0);
  if (slot < 0) return;
  const auto& opened = Composed().slots.at(static_cast<size_t>(slot));
  itemDemo.Show(opened.items, [&](ChoseGiftSelectPageItem& each, const auto& item, int choice) {
    each.Refresh(*item, choice == opened.selectItemIndex, [this, choice] { OnClickSlotItem(choice); });
  });
}

void ChoseGiftPage::RefreshSlots() {
  // A sold-out gift shows no places, so none can be pressed open.
  const auto slots = IsSoldOut(*Gift()) ? std::vector<ChoseGiftSlotCache>() : Composed().slots;
  SlotDemo.Show(slots, [this](ChoseGiftSlot& each, const ChoseGiftSlotCache& slot, int index) {
    each.Refresh(slot, index == selectedSlotIndex, [this, index] { SelectSlot(index); });
  });
}

void ChoseGiftPage::OnClickSlotItem(int choice) {
  // Needs an open place: -1 turns into a huge index and at throws. The write comes before
  // UnSelectSlot, which redraws the places and so shows the new choice.
  Composed().slots.at(static_cast<size_t>(selectedSlotIndex)).selectItemIndex = choice;
  UnSelectSlot();
}

Routine ChoseGiftPage::Buy() {
  // This reference is used only up to the wait below, during which a new answer may replace the
  // list.
  const ChoseGift_GiftCache& gift = Composed();
  if (const int empty = gift.FirstEmptySlotIndex(); empty >= 0) {
    Tip(T("ChoseGift_HaveEmptySlot"));
    // Opens the first place that still lacks a choice, so the player can fill it at once.
    SelectSlot(empty);
    co_return;
  }
  msg::CSBuyChoosenGift purchase{.giftId = gift.giftId};
  // The size before each push serves as the number of the place: choices 2 and 0 are sent as (0,
  // 2) and (1, 0). Fixed places are sent too, with item 0.
  for (const auto& slot : gift.slots) {
    purchase.chooseItems.push_back(msg::ChoosenGiftItemInfo{
        .chooesIndex = static_cast<int>(purchase.chooseItems.size()), .itemIndex = slot.selectItemIndex});
  }
  const auto reply = co_await Ask(std::move(purchase));
  if (!reply) co_return;
  ShowReceived(reply->rewards);
  EventManager::TriggerEvent(CommonEvent::On_RefreshRechargePage);  // the page asks how many are left
}
