/*
 * Shows a hero package that can be opened, bought and put to use. InitItem ties the row to its
 * list once, and RefreshItem redraws it whenever new data comes. Buying and using each ask for
 * confirmation, then send a request; the buttons change with the next refresh and not with the
 * click.
 */
#include "features/auto_chess/pages/shops/ChessPackageItem.h"

#include "data/common/Currencies.h"
#include "network/Talk.h"
#include "protocol/auto_chess.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/ConfirmOnce.h"
#include "ui/scrolling/UIScrollRectMethod.h"

static Class<ChessPackageItem> chessPackageItemEntry{"ChessPackageItem"};

void ChessPackageItem::InitItem(const HeroExtPackage& package, ScrollView& list,
                                Callback<void(std::string_view)> onShown) {
  scrollRect = list;
  onClick = std::move(onShown);
  // The heroes follow the toggle's present state, which may already be on.
  herosRoot.SetActive(toggles->On());
  bgRoot.SetActive(toggles->On());
  RefreshItem(package);
}

void ChessPackageItem::RefreshItem(const HeroExtPackage& package) {
  packageId = package.packageId;
  background = package.packageBg;
  packageIcon = package.packageIcon;
  packageName = std::string(package.packageName);
  if (package.coinItemBase) {
    coinLable = +package.coinItemBase->num;
    coinImage = CommonMethod::GetCoinUIIcon(package.coinItemBase->type);
  }
  int owned = 0;
  heroRoot.Show(package.heros, [&](HeroItem& item, const PackageHero& hero) {
    item.Refresh(hero);
    item.SwtichItemState(package.isGetted, package.isUsed);
    // A hero who is owned adds 1, so the sum is the first number of the count.
    owned += item.IsHeroGet();
  });
  ShowState(package, owned);
  redPoint.SetActive(showRedPoint);
}

void ChessPackageItem::ShowState(const HeroExtPackage& package, int owned) {
  // A package counts as locked while it isn't bought and none of its heroes is owned. With 2 of 5
  // owned it reads "2/5" and offers both buying and using.
  const bool isLocked = owned == 0 && !package.isGetted;
  noHero->Switch(isLocked);
  buyBtn.SetActive(!package.isGetted);
  usedBtn.SetActive(!isLocked && !package.isUsed);
  usedIcon.SetActive(package.isUsed);
  usedCorneMark.SetActive(package.isUsed);
  packageHeroNum = fmt::format("{}/{}", owned, package.heros.size());
}

// The heroes open beside their package, which then stands still in view.
void ChessPackageItem::OnClickPackgageItem(bool isOn) {
  const bool wasOn = herosRoot->Active();
  herosRoot.SetActive(isOn);
  bgRoot.SetActive(isOn);
  // A toggle that goes off without having been open stops here, so it can't release the list while
  // another package holds it still.
  if (!scrollRect || (!isOn && !wasOn)) return;
  // The list is held while the heroes are open and released when they close.
  scrollRect->SetEnabled(!isOn);
  if (!isOn) return;
  onClick(background);
  // The scroll comes 0.1 seconds after the heroes were switched on.
  CallLater(0.1f, {this, &ChessPackageItem::ScrollIntoView});
}

void ChessPackageItem::ScrollIntoView() {
  UIScrollRectMethod::ScrollToItem(scrollRect, &node, UIScrollRectMethod::ScrollRectAutoMoveType::Horizontal);
}

Routine ChessPackageItem::BuyPackage() {
  // A refusal ends the routine before anything is sent.
  if (!co_await ConfirmOnce(isBuyingSilenced, T("Tip"), T("AutoChessBuyExtraPackageInfo"))) co_return;
  // A successful purchase sets the red point, and successful use clears it.
  if (co_await Ask(msg::CSAutoChessBuyPacket{.packetId = packageId})) SetRedPoint(true);
}
Routine ChessPackageItem::UsePackage() {
  if (!co_await ConfirmOnce(isUseSilenced, T("Tip"), T("AutoChessUseExtraPackageInfo"))) co_return;
  if (co_await Ask(msg::CSAutoChessUsePacket{.packetId = packageId})) SetRedPoint(false);
}
